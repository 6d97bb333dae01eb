namespace Ostrel.Server;

/// <summary>
/// The boards of the arenas and the benches behind them: who joins, who waits with whom, and when it begins. What the fights are
/// like is said by <see cref="ArenaFights"/>.
/// </summary>
public sealed partial class NoticeBoards : IWorldPart
{
    private const string Arena = "arena", Bench = "wait";
    private const int Gone = 0;

    /// <summary>Fights that no player has called begin so long after the first one has come: those in which a local hero wants help, and those of teams.</summary>
    private static readonly TimeSpan UntilHelp = TimeSpan.FromSeconds(30), UntilTeams = TimeSpan.FromSeconds(40);

    private readonly World _world;
    private readonly List<Notice> _notices = [];

    public NoticeBoards(World world)
    {
        _world = world;
        Crowd.BusyAt.Insert(0, PlaceFor); // before the party's place, which is the leader's
        Crowd.Screens.Add(FightsElsewhere);
        Crowd.Footings.Add(local => _notices.Find(notice => notice.Has(local.Id))?.Footing);
        Places.Settled += Settle;
        world.Part<TroopsPart>().Joined += GoAlong;
    }

    /// <summary>Raised when a player opens a board, before he sees it: missing notices are put up now.</summary>
    public event Action<Player, TableRow>? Read;

    /// <summary>Enough have come, or it is time.</summary>
    public event Action<Notice>? Begun;

    /// <summary>A notice hangs there, for all to read.</summary>
    public event Action<Notice>? Hung;

    /// <summary>A player's hero has joined those who wait.</summary>
    public event Action<Notice, Hero>? Joined;

    /// <summary>Raised when a local hero has joined those who wait.</summary>
    public event Action<Notice, Person>? Came;

    public IReadOnlyList<Notice> Notices => _notices;

    private CrowdPart Crowd => _world.Part<CrowdPart>();
    private PlacesPart Places => _world.Part<PlacesPart>();

    public void Answer(RequestTable requests)
    {
        requests.On<SingleIntMessage>(FIGHT_JOIN_REQUEST, (player, id, _) =>
        {
            var notice = _notices.Find(notice => id.Value >= notice.Id && id.Value < notice.Id + notice.Sides) ?? throw new Refusal("fight_begun");
            Join(notice, player.Hero, id.Value - notice.Id);
        }).NotInFights().Refused((_, _, why, reply) => reply(FIGHT_JOIN_RESPONCE, new TextMessage(why)));
        requests.On<EmptyMessage>(START_TEAMCOMBAT_REQUEST, (player, _, _) =>
        {
            if (_notices.Find(notice => notice.Kind == ENotice.Help && notice.Host?.Id == player.UserId) is { } notice) Begin(notice);
        });
    }

    /// <summary>Takes a player off the bench whose connection is lost.</summary>
    public void Left(Player player) => Release(player.Hero);

    public int NewId()
    {
        var last = _notices.Count == 0 ? 0 : _notices.Max(notice => notice.Id + notice.Sides);
        return last + 1;
    }

    /// <summary>A hero calls others to a fight, and waits for them on the bench.</summary>
    public void Announce(Notice notice, Hero host)
    {
        if (_notices.Exists(other => other.Has(host.UserId))) return; // a second click
        Join(notice, host, 0);
        Hang(notice);
        BeginIfFull(notice); // the host's party may fill it at once
    }

    /// <summary>Puts up a notice, and shows it to all who read the board.</summary>
    public void Hang(Notice notice)
    {
        _notices.Add(notice);
        Show(notice);
        if (notice.Begins is { } begins) BeginAfter(notice, begins - _world.Now);
        Hung?.Invoke(notice);
    }

    private void BeginAfter(Notice notice, TimeSpan time)
    {
        notice.Begins = _world.Now + time;
        _world.Later(time, () => Begin(notice));
    }

    /// <summary>Takes down notices that no player has joined.</summary>
    public void TakeDown(Func<Notice, bool> which)
    {
        foreach (var notice in _notices.Where(notice => !notice.Players.Any() && which(notice)).ToArray()) Cancel(notice);
    }

    private void Join(Notice notice, Hero hero, int side)
    {
        if (notice.Has(hero.UserId)) return; // a second click
        if (Places.PlaceOf(hero) != notice.Arena) throw new Refusal("not_here");
        if (!notice.Suits(hero.Level)) throw new Refusal("fight_level", ("from", notice.From), ("to", notice.To));
        if (!notice.HasRoom(side)) throw new Refusal("fight_full");
        var isFirst = !notice.Players.Any();
        if (isFirst && notice.Host is { Hero: null } host && Crowd.IsBusy(host)) throw new Refusal("fight_called_off");
        Release(hero);
        MakeRoom(notice, side);
        notice.Fighters.Add((new(hero), side));
        BringCompanions(notice);
        TellWhoStays(notice, hero);
        Places.Enter(hero, notice.Bench.Id);
        TellSides(notice);
        if (isFirst) _world.Later(Between, () => Fill(notice));
        if (isFirst && notice.Host?.Hero is null) BeginAfter(notice, notice.Host is null ? UntilTeams : UntilHelp);
        if (!notice.HasRoom(side)) Show(notice);
        Joined?.Invoke(notice, hero);
        BeginIfFull(notice);
    }

    /// <summary>Those who stand before a board see what hangs there now.</summary>
    private void RefreshBoard(TableRow arena)
    {
        foreach (var player in Crowd.PlayersIn(arena.Id).ToArray()) Read?.Invoke(player, arena);
    }

    /// <summary>All who read the board see what has become of it.</summary>
    private void Show(Notice notice)
    {
        foreach (var player in Crowd.PlayersIn(notice.Arena.Id)) Show(notice, player);
    }

    /// <summary>Shows a notice to a reader, or removes it from his board if there is no room.</summary>
    private void Show(Notice notice, Player player)
    {
        var hangs = _notices.Contains(notice);
        for (var side = 0; side < notice.Sides; side++)
            player.Send(UPDATE_FIGHT_ANONCE, hangs && notice.HasRoom(side) ? notice.Describe(side, player) : new FightAnnounce { Id = notice.Id + side, Type = Gone });
    }

    /// <summary>Called when a player sees his place: shows him the board or bench there, and takes him off any other bench.</summary>
    private void Settle(Player player)
    {
        var place = Places.PlaceOf(player.Hero);
        if (FightsPart.IsFighting(player.Hero)) return;
        if (place["kind"] != Bench) Release(player.Hero);
        if (place["kind"] == Arena)
        {
            foreach (var notice in _notices.Where(notice => notice.Arena == place)) Show(notice, player);
            Read?.Invoke(player, place);
        }
        else if (_notices.Find(notice => notice.Has(player.UserId)) is { } waiting) player.Send(UPDATE_FIGHT_ANONCE, waiting.Describe(0, player, fromBench: true));
        else if (place["kind"] == Bench) Places.Enter(player.Hero, place.Numbers("neighbours")[0]);
    }

    /// <summary>
    /// A player's heap begins at once, but he who calls for help gives the sign himself. A fight that no player has called waits for its time,
    /// unless all who stand there have come together.
    /// </summary>
    private void BeginIfFull(Notice notice)
    {
        var isReady = notice.Host?.Hero is not null ? notice.Kind != ENotice.Help : notice.Locals.All(fighter =>
            _world.Part<TroopsPart>().Of(fighter.Who.Id) is { } party && party.Members.All(friend => friend.Hero is null || notice.Has(friend.Id)));
        if (notice.IsFull && isReady) Begin(notice);
    }

    /// <summary>Begins the fight, without those who have been called into another one meanwhile.</summary>
    private void Begin(Notice notice)
    {
        notice.Fighters.RemoveAll(fighter => _world.Part<FightsPart>().IsFighting(fighter.Who));
        if (!notice.Players.Any() || !_notices.Contains(notice)) return;
        while (notice.Host?.Hero is null && AddLocal(notice)) { } // as many as the board has promised
        if (!notice.HasOpponents) CallOff(notice);
        else if (Remove(notice))
        {
            Begun?.Invoke(notice);
            RefreshBoard(notice.Arena); // who came too late for this one finds another
        }
    }

    /// <summary>Takes a hero off the bench. Without its host, or without any player, the fight is called off.</summary>
    private void Release(Hero hero)
    {
        foreach (var notice in _notices.Where(notice => notice.Has(hero.UserId)).ToArray())
        {
            notice.Fighters.RemoveAll(fighter => fighter.Who.Id == hero.UserId || CompanionsOf(hero).Any(companion => companion.Id == fighter.Who.Id));
            var isOff = notice.Host?.Id == hero.UserId;
            if (isOff || !notice.Players.Any()) CallOff(notice);
            else Show(notice); // there is a free place
        }
    }

    private void CallOff(Notice notice)
    {
        if (!Cancel(notice)) return;
        foreach (var hero in notice.Players.Where(hero => !FightsPart.IsFighting(hero)).ToArray())
        {
            Places.Enter(hero, notice.Arena.Id);
            hero.Player?.Send(SHOW_MESSAGE_BOX_RESPONSE, new ShowMessageBoxMessage
            {
                Caption = $"location.caption.{notice.Arena.Id}", Message = _world.Words(hero.Player.Language, "fight_called_off"),
            });
        }
    }

    private bool Remove(Notice notice)
    {
        if (!_notices.Remove(notice)) return false;
        Show(notice);
        return true;
    }

    /// <summary>Removes a notice without a fight, and lets its local heroes go.</summary>
    private bool Cancel(Notice notice)
    {
        if (!Remove(notice)) return false;
        foreach (var (who, _) in notice.Fighters) if (who.Local is not null) Crowd.Follow(who);
        return true;
    }
}
