/*
 * Connects the mine to the rest of the world: mornings, arrivals, conquests and finished buildings
 * come in as events, players' wishes as requests. Share books each morning's splinters in the
 * saved Mine, and HandOut pays them when a hero asks. NeedHolder guards what belongs to the
 * holders by throwing a Refusal. The building itself is left to Builders, whose progress TellOwner
 * reports to players at the mine.
 */
namespace Ostrel.Server;

/// <summary>What the mine yields, who gets how much of it, and who may fight for it.</summary>
public sealed class MinePart : IWorldPart
{
    /// <summary>The mine's place, and what comes out of it.</summary>
    public const int Place = 94, Splinter = 1112;

    /// <summary>
    /// Yield is the splinters of one morning before the buildings add theirs. Owner is the flag
    /// that TellOwner sends to members of the holding clan.
    /// </summary>
    private const int Yield = 30, Owner = 1;
    private static readonly TimeSpan UntilNextMorning = TimeSpan.FromDays(1);

    private readonly World _world;

    /// <summary>Members of the clan that has taken the mine, until each of them has been there.</summary>
    private readonly HashSet<int> _winners = [];

    public MinePart(World world)
    {
        _world = world;
        Builders = new(world);
        // MorningPart has to be in the world by now, which is why AddLand adds it before this
        // part.
        world.Part<MorningPart>().Came += Share;
        world.Part<PlacesPart>().Settled += player => { if (world.Part<PlacesPart>().PlaceOf(player.Hero).Id == Place) Welcome(player); };
        // The new step changes what each player at the mine sees, whatever his clan. The news goes
        // to the holders of this moment, who needn't be those who began the work.
        Builders.Finished += building =>
        {
            foreach (var player in world.Part<CrowdPart>().PlayersIn(Place)) TellOwner(player);
            if (Clans.Find(Clans.MineHolder) is { } clan) new ClanHall(world).Tell(clan, "building_done", clan, words: ("building", building.Said("name")));
        };
        world.Part<ClanAttacksPart>().Wars.MineTaken += winner =>
        {
            // Earlier winners who haven't come yet lose their welcome. The members are copied, so
            // whoever joins the clan later gets none.
            _winners.Clear();
            _winners.UnionWith(winner.Members.Keys);
            foreach (var player in world.Part<CrowdPart>().PlayersIn(Place)) TellOwner(player);
        };
    }

    public Builders Builders { get; }

    private Clans Clans => _world.Get<Clans>();

    public void Answer(RequestTable requests)
    {
        requests.On<EmptyMessage>(ATTACK_RESOURCES_REQUEST, (player, _, _) =>
        {
            if (_world.Part<ClanAttacksPart>().Fight(player.Hero) is { } news) player.Send(MESSAGE_RESPONCE, new TextMessage(news.In(player.Language)));
        }).At("mine").NotInFights().RefusedBy(STANDARD_RESPONCE);
        requests.On<EmptyMessage>(GET_RESOURCES_REQUEST, (player, _, _) => HandOut(player)).At("mine").RefusedBy(STANDARD_RESPONCE);
        requests.On<EmptyMessage>(CASTLE_BUILDINGS_REQUEST, (player, _, reply) =>
        {
            // Throws for anyone outside the holding clan, so the list is always reckoned with the
            // holders' treasury.
            var clan = NeedHolder(player);
            var mayBuild = clan.May(player.UserId, ClanRight.Build);
            reply(CASTLE_BUILDINGS_RESPONCE, new ResourceBuildingsResponseMessage { CanBuild = mayBuild, Buildings = [.. Builders.ListFor(clan, mayBuild, player.Language)] });
        }).RefusedBy(STANDARD_RESPONCE);
        requests.On<SingleIntMessage>(BUILD_REQUEST, (player, building, reply) =>
        {
            var clan = NeedHolder(player);
            // Both checks throw before Begin takes anything from the treasury.
            Clans.Need(player.UserId, ClanRight.Build);
            Builders.Begin(clan, building.Value, player.Language);
            reply(BUILD_RESPONCE, new BooleanStringMessage(true));
            // Progress reads the work that Begin has just stored, so it must come after it.
            player.Send(MESSAGE_RESPONCE, new TextMessage(Builders.Progress(player.Language)));
        }).At("mine").RefusedBy(BUILD_RESPONCE);
        requests.Do<SingleIntMessage>(USE_CASTLE_BONUS_REQUEST, CASTLE_BONUS_RESPONCE, (player, building) =>
        {
            // Called only for its refusal: the buildings help the holders' members alone.
            NeedHolder(player);
            Builders.Help(player.Hero, building.Value);
        }).At("mine");
    }

    /// <summary>The emblem of the mine's holders, for travel maps.</summary>
    public MinesInfoResponseMessage Holders => new() { Mines = [new() { LocationId = Place, OwnerIconCode = Clans.Find(Clans.MineHolder)?.Emblem }] };

    private void Welcome(Player player)
    {
        TellOwner(player);
        // Remove is true just once for each winner, so the welcome isn't repeated on later visits.
        if (_winners.Remove(player.UserId)) player.Send(MESSAGE_RESPONCE, new TextMessage(_world.Words(player.Language, "mine_welcome")));
    }

    private void TellOwner(Player player) =>
        player.Send(SIMPLE_CASTLE_INFO_RESPONCE, new TwoIntMessage(Builders.Steps, Clans.Of(player.UserId)?.Id == Clans.MineHolder ? Owner : 0));

    /// <summary>The player's clan, if the mine is its own.</summary>
    private Clan NeedHolder(Player player)
    {
        var clan = Clans.Of(player.UserId) ?? throw new Refusal("mine_no_clan");
        // The refusal names the holders, or has an empty name when nobody holds the mine.
        return clan.Id == Clans.MineHolder ? clan : throw new Refusal("mine_shares_elsewhere", ("clan", Clans.Find(Clans.MineHolder)?.Name.In(player.Language) ?? ""));
    }

    /// <summary>Every morning the holders get equal shares. Local members put theirs, and what is left over, into the treasury.</summary>
    private void Share()
    {
        if (Clans.Find(Clans.MineHolder) is not { Members.Count: > 0 } clan) return;
        // Whole splinters only. With 35 for 4 members, one of them local, the share is 8: three
        // players get 24 and the treasury 11, which is the local's 8 and the remaining 3. With
        // more members than splinters the share is 0 and all goes to the treasury.
        var (mine, all) = (_world.Get<Mine>(), Yield + Mine.Gives(_world, "splinters"));
        var share = all / clan.Members.Count;
        // Shares is replaced each morning, while Due adds up until it is fetched.
        mine.Shares = clan.Members.Keys.ToDictionary(member => member, _ => share);
        var players = clan.Members.Keys.Where(member => !Person.IsLocal(member)).ToArray();
        foreach (var member in players)
        {
            mine.Due[member] = mine.Due.GetValueOrDefault(member) + share;
            // The share is already booked here, so a member whose hero isn't found misses only the
            // count of mornings and the message.
            if (_world.HeroOf(member) is not { } hero) continue;
            hero.Get<Deeds>().Mornings++;
            // Tells the whole sum waiting, not just today's share.
            _world.Part<ChatPart>().Tell(hero, _world.Words("mine_morning", ("count", mine.Due[member])), EChatMessageType.MSG_CLAN, UntilNextMorning);
        }
        clan.Earn(_world, crystals: all - share * players.Length);
    }

    /// <summary>Gives a hero the splinters due to him, also when his clan has lost the mine since then.</summary>
    private void HandOut(Player player)
    {
        var mine = _world.Get<Mine>();
        var due = mine.Due.GetValueOrDefault(player.UserId);
        if (due > 0)
        {
            player.Hero.Things.Give(Splinter, due);
            player.Send(MESSAGE_RESPONCE, new TextMessage(_world.Words(player.Language, "mine_share", ("count", due))));
        }
        // Cleared before NeedHolder can throw, or a former member could fetch the same splinters
        // again.
        mine.Due.Remove(player.UserId);
        // Whoever has just been paid but isn't a holder leaves without a refusal. With nothing due
        // he goes on to NeedHolder and is told why.
        if (due > 0 && Clans.Of(player.UserId)?.Id != Clans.MineHolder) return;
        var (clan, crowd) = (NeedHolder(player), _world.Part<CrowdPart>());
        player.Send(DISTR_INFO_RESPONCE, new ResourceDistributionResponseMessage
        {
            Distr = [.. clan.Members.Keys.Select(crowd.Find).OfType<Person>()
                .Select(member => new DistributionMessage { Login = member.Name.In(player.Language), Count = mine.Shares.GetValueOrDefault(member.Id) })],
        });
    }
}
