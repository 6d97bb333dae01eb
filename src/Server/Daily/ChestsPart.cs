using System.Globalization;

namespace Ostrel.Server;

/// <summary>A chest for each day in a row, richer until the fifth. After a missed day the row begins anew. Each chest can be emptied once.</summary>
public sealed class ChestsPart(World world) : IWorldPart
{
    private readonly TableRow[] _chests = [.. world.Tables["daily"].Rows.Where(static row => row["kind"] == "chest").OrderBy(static row => row.Int("count"))];

    [Saved("chests")]
    private sealed class Series
    {
        /// <summary>From 1 to 5.</summary>
        public int Day { get; set; }
        public DateOnly Came { get; set; }
        public DateOnly Emptied { get; set; }
    }

    public void Answer(RequestTable requests) =>
        requests.On<EmptyMessage>(TARVO3D_GET_DAILY_REWARD_REQUEST, Open)
            .RefusedBy(TARVO3D_SHOW_DAILY_REWARD_SCENE_RESPONSE);

    public void Arrived(Player player) => Announce(player);

    /// <summary>Offers the next chest in the morning to players who are still there.</summary>
    public void TurnEnds()
    {
        foreach (var player in world.Players.Where(IsOfYesterday)) BeginDay(player);
    }

    /// <summary>A chest that wasn't emptied yesterday stays, and its clock runs on.</summary>
    private void BeginDay(Player player)
    {
        var series = player.Hero.Get<Series>();
        if (series.Emptied == series.Came) Announce(player);
        else series.Came = world.Today;
    }

    private bool IsOfYesterday(Player player) => player.Hero.Get<Series>().Came != world.Today;

    private void Announce(Player player)
    {
        var series = CountDay(player.Hero);
        if (series.Emptied != world.Today) player.Send(LOGON_CONTINUOS_DAY_RESPONSE, new SingleIntMessage(series.Day));
    }

    private Series CountDay(Hero hero)
    {
        var series = hero.Get<Series>();
        if (series.Came != world.Today) series.Day = series.Came.AddDays(1) == world.Today ? series.Day % _chests.Length + 1 : 1;
        series.Came = world.Today;
        return series;
    }

    /// <summary>A chest shows its first thing beforehand, so only the others are named with it.</summary>
    private void Open(Player player, EmptyMessage request, Reply reply)
    {
        if (IsOfYesterday(player)) BeginDay(player); // it has become morning this moment
        var series = player.Hero.Get<Series>();
        if (series.Emptied == world.Today) throw new Refusal("chest_empty");
        var gifts = _chests.Select(static chest => new DailyGift(chest)).ToArray();
        var today = gifts[series.Day - 1];
        today.GiveTo(player.Hero);
        reply(TARVO3D_SHOW_DAILY_REWARD_SCENE_RESPONSE, new BooleanStringMessage { Success = true, Message = TellMoney(today, player.Language) });
        player.Send(TARVO3D_GET_DAILY_REWARD_RESPONSE, new GetDailyRewardResponseMessage
        {
            PreviewItems = [.. gifts.Select(static gift => Show(gift.Things[0]))], CurrentChestItems = [.. today.Things.Skip(1).Select(Show)],
        });
        series.Emptied = world.Today;
    }

    /// <summary>Money is no thing, and can't be seen in the chest.</summary>
    private string? TellMoney(DailyGift gift, string language) => gift.Currency is not { } currency ? null
        : world.Words(language, "chest_money", ("currency", world.Tables["currencies"].Find((int)currency)!.Said("name", language).ToLower(CultureInfo.InvariantCulture)), ("count", gift.Amount));

    private static TwoIntMessage Show((int Thing, int Count) gift) => new(gift.Thing, gift.Count);
}
