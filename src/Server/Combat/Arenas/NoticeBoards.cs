namespace Ostrel.Server;

/// <summary>
/// The boards of the arenas and the benches behind them: who joins, who waits with whom, and when it begins. What the fights are
/// like is said by <see cref="ArenaFights"/>.
/// </summary>
public sealed class NoticeBoards : IWorldPart
{
    private const string Arena = "arena", Bench = "wait";
    private const int Gone = 0;

    /// <summary>One of the heroes of the world comes so often.</summary>
    public static readonly TimeSpan Between = TimeSpan.FromSeconds(8);

    /// <summary>Heroes of the world who want help begin so soon after somebody has come.</summary>
    private static readonly TimeSpan AfterHeCame = TimeSpan.FromSeconds(30);

    /// <summary>A fight that fills up keeps places for those who travel with a player so long, and one with a clock until so shortly before it begins.</summary>
    private static readonly TimeSpan ForFriends = TimeSpan.FromSeconds(40), ForOthers = TimeSpan.FromSeconds(30);

    private readonly World _world;
    private readonly List<Notice> _notices = [];

    public NoticeBoards(World world)
    {
        _world = world;
        Crowd.Holds.Insert(0, PlaceFor); // before his party, which stands where its leader does
        Crowd.Screens.Add(FightsElsewhere);
        Crowd.FightsAt.Add(local => _notices.Find(notice => notice.Has(local.Id))?.Players.FirstOrDefault()?.Level);
        Places.Settled += Settle;
        world.Part<TroopsPart>().Joined += GoAlong;
    }

    /// <summary>Somebody reads a board: who has to see something there, hangs it up now.</summary>
    public event Action<Player, TableRow>? Read;

    /// <summary>Enough have come, or it is time.</summary>
    public event Action<Notice>? Begun;

    /// <summary>A notice hangs there, for all to read.</summary>
    public event Action<Notice>? Hung;

    /// <summary>A player's hero has joined those who wait.</summary>
    public event Action<Notice, Hero>? Joined;

    /// <summary>One of the heroes of the world has joined those who wait.</summary>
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

    /// <summary>Whoever loses his line leaves the bench.</summary>
    public void Left(Player player) => Release(player.Hero);

    public int NewId()
    {
        var last = _notices.Count == 0 ? 0 : _notices.Max(notice => notice.Id + notice.Sides);
        return last + 1;
    }

    /// <summary>A hero calls others to a fight, and waits for them on the bench.</summary>
    public void Announce(Notice notice, Hero host)
    {
        if (_notices.Exists(other => other.Has(host.UserId))) return; // he has clicked twice
        Join(notice, host, 0);
        Hang(notice);
        Full(notice); // he may have brought them all
    }

    /// <summary>Everybody who reads the board sees it.</summary>
    public void Hang(Notice notice)
    {
        _notices.Add(notice);
        foreach (var player in Crowd.PlayersIn(notice.Arena.Id)) Show(notice, player);
        if (notice.Begins is { } begins) BeginAfter(notice, begins - _world.Now);
        Hung?.Invoke(notice);
    }

    private void BeginAfter(Notice notice, TimeSpan time)
    {
        notice.Begins = _world.Now + time;
        _world.Later(time, () => Begin(notice));
    }

    /// <summary>Takes down what nobody has joined.</summary>
    public void TakeDown(Func<Notice, bool> which)
    {
        foreach (var notice in _notices.Where(notice => !notice.Players.Any() && which(notice)).ToArray()) Cancel(notice);
    }

    private void Join(Notice notice, Hero hero, int side)
    {
        if (notice.Has(hero.UserId)) return; // he has clicked twice
        if (Places.PlaceOf(hero) != notice.Arena) throw new Refusal("not_here");
        if (hero.Level < notice.From || hero.Level > notice.To) throw new Refusal("fight_level", ("from", notice.From), ("to", notice.To));
        if (notice.CountOn(side) >= notice.MostOnASide) throw new Refusal("fight_full");
        var isFirst = !notice.Players.Any();
        if (isFirst && notice.Host is { Hero: null } host && Crowd.IsBusy(host)) throw new Refusal("fight_called_off");
        Release(hero);
        notice.Fighters.Add((new(hero), side));
        if (isFirst) notice.Since = _world.Now;
        BringCompanions(notice);
        TellWhoStays(notice, hero);
        Places.Enter(hero, notice.Bench.Id);
        TellSides(notice);
        if (isFirst) _world.Later(Between, () => Fill(notice));
        if (isFirst && notice.Host?.Local is not null) BeginAfter(notice, AfterHeCame);
        Joined?.Invoke(notice, hero);
        Full(notice);
    }

    /// <summary>Several fights may have the same bench: whoever waits there sees those with whom he fights.</summary>
    private bool FightsElsewhere(Person who, Hero looks) =>
        _notices.Find(notice => notice.Has(looks.UserId)) is { } own && !own.Has(who.Id) && Crowd.PlaceOf(who) == own.Bench.Id;

    /// <summary>Whoever waits for a fight stands on its bench. He for whom it has no place stays at the board while his leader waits.</summary>
    private int? PlaceFor(Person local)
    {
        if (_notices.Find(notice => notice.Has(local.Id) && notice.Players.Any()) is { } own) return own.Bench.Id;
        var leader = _world.Part<TroopsPart>().Of(local.Id)?.Leader.Id;
        return _notices.Find(notice => notice.Players.Any(hero => hero.UserId == leader))?.Arena.Id;
    }

    private IEnumerable<Person> CompanionsOf(Hero hero) => _world.Part<TroopsPart>().LedBy(hero);

    /// <summary>The local heroes whom players lead stand on the bench with them, so they fight, too. But a friend who may still come goes first.</summary>
    private void BringCompanions(Notice notice)
    {
        foreach (var (companion, side) in Waiting(notice).ToArray())
            if (notice.FreeOn(side) > PlacesForFriends(notice)) notice.Fighters.Add((companion, side));
        Gather(notice);
    }

    /// <summary>Everybody who waits for it stands on its bench, also those who were there before anybody saw them.</summary>
    private void Gather(Notice notice)
    {
        notice.IsFullAt = FullAt(notice);
        TellSides(notice);
        foreach (var (who, _) in notice.Fighters.Where(static fighter => fighter.Who.Local is not null).ToArray())
        {
            Crowd.Follow(who);
            Crowd.Show(who);
        }
    }

    /// <summary>Companions of those on the bench who have no place there yet, and the side on which they want one.</summary>
    private IEnumerable<(Person Who, int Side)> Waiting(Notice notice) => notice.Fighters.Where(static fighter => fighter.Who.Hero is not null)
        .SelectMany(leader => CompanionsOf(leader.Who.Hero!).Select(companion => (companion, leader.Side))).Where(waiting => !notice.Has(waiting.companion.Id));

    /// <summary>For whom there is no place says so. For whose place a friend is awaited, the hero reads it.</summary>
    private void TellWhoStays(Notice notice, Hero hero)
    {
        foreach (var (companion, side) in Waiting(notice).Where(waiting => CompanionsOf(hero).Contains(waiting.Who)).ToArray())
            if (notice.FreeOn(side) == 0) _world.Part<TalkPart>().Reply(companion, hero, TroopsPart.NoPlace);
            else _world.Part<ChatPart>().Tell(hero, _world.Words("fight_place_kept", ("hero", Wording.List(FriendsOf(notice).Select(friend => Crowd.Of(friend).Name))), ("companion", companion.Name)), lasts: ForFriends);
    }

    /// <summary>Whether somebody who joins a hero now could also fight beside him. Whoever waits for no fight has room for everybody.</summary>
    public bool HasPlaceBeside(Hero hero) => _notices.Find(notice => notice.Has(hero.UserId)) is not { } notice || notice.CountOn(notice.SideOf(hero.UserId)) < notice.MostOnASide;

    /// <summary>Whoever has joined a party wants nothing else any more, and where its leader waits for a fight, he waits, too.</summary>
    private void GoAlong(Person local, Hero leader)
    {
        foreach (var own in _notices.Where(notice => notice.Has(local.Id) && !notice.Players.Any()).ToArray())
        {
            Cancel(own);
            foreach (var player in Crowd.PlayersIn(own.Arena.Id).ToArray()) Read?.Invoke(player, own.Arena);
        }
        if (_notices.Find(notice => notice.Has(leader.UserId)) is not { } waiting) return;
        BringCompanions(waiting);
        TellWhoStays(waiting, leader);
        Full(waiting);
    }

    private void Show(Notice notice, Player player)
    {
        for (var side = 0; side < notice.Sides; side++) player.Send(UPDATE_FIGHT_ANONCE, notice.Describe(side, player));
    }

    /// <summary>A place stands before a player's eyes.</summary>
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

    /// <summary>Who stands on which side. It is known before anybody appears.</summary>
    private static void TellSides(Notice notice)
    {
        var sides = new TwoIntMessageList { Item = [.. notice.Fighters.Select(fighter => new TwoIntMessage(fighter.Who.Id, fighter.Side))] };
        foreach (var hero in notice.Players) hero.Player?.Send(TARVO3D_COMBAT_PARTICIPANT_RESPONSE, sides);
    }

    private void Fill(Notice notice)
    {
        if (!_notices.Contains(notice) || notice.IsFull || !notice.Players.Any()) return;
        BringCompanions(notice);
        AddLocal(notice);
        _world.Later(Between, () => Fill(notice));
        Full(notice);
    }

    /// <summary>One of the heroes of the world joins the weaker side. Gives false when there is no place for him, or nobody.</summary>
    private bool AddLocal(Notice notice)
    {
        if (notice.WeakestWith(PlacesForFriends(notice)) is not { } side || Free().ToArray() is not { Length: > 0 } free) return false;
        var who = free.FirstOrDefault(local => Crowd.PlaceOf(local) == notice.Bench.Id) ?? free[_world.Dice.Next(free.Length)]; // whoever stands there anyway means to fight
        notice.Fighters.Add((who, side));
        Gather(notice);
        Came?.Invoke(notice, who);
        return true;
    }

    /// <summary>
    /// So many places stay free on each side for players who travel with somebody on the bench, and may still come: beside him or against
    /// him, as they like. Whoever calls for help waits for them until he begins.
    /// </summary>
    private int PlacesForFriends(Notice notice)
    {
        var isTime = notice.Begins is { } begins ? begins - _world.Now <= (notice.Kind == ENotice.Help ? TimeSpan.Zero : ForOthers)
            : notice.Kind != ENotice.Help && _world.Now - notice.Since > ForFriends;
        return isTime ? 0 : FriendsOf(notice).Count();
    }

    private IEnumerable<Hero> FriendsOf(Notice notice) => notice.Players.SelectMany(hero => _world.Part<TroopsPart>().Of(hero.UserId)?.Members ?? []).Select(static friend => friend.Hero)
        .OfType<Hero>().Distinct().Where(friend => friend.Player is not null && !notice.Has(friend.UserId) && !FightsPart.IsFighting(friend) && friend.Level >= notice.From && friend.Level <= notice.To);

    /// <summary>Heroes of the world come one after the other, and those who take the place of a friend only when his time is over.</summary>
    private DateTimeOffset FullAt(Notice notice)
    {
        var late = Enumerable.Range(0, notice.Sides).Sum(side => Math.Min(notice.FreeOn(side), PlacesForFriends(notice)));
        return late == 0 ? _world.Now + Between * (notice.Most - notice.Fighters.Count) : notice.Since + ForFriends + Between * late;
    }

    /// <summary>Heroes of the world who have nothing better to do. When too few are up, the noise wakes the others.</summary>
    public IEnumerable<Person> Free()
    {
        var free = Crowd.Locals.Where(local => Crowd.CanBeCalled(local) && !_notices.Exists(notice => notice.Has(local.Id))).ToArray();
        return free.Count(local => !Crowd.IsAsleep(local)) > 2 ? free.Where(local => !Crowd.IsAsleep(local)) : free;
    }

    /// <summary>A player who calls for help gives the sign himself.</summary>
    private void Full(Notice notice)
    {
        if (notice.IsFull && (notice.Kind != ENotice.Help || notice.Host?.Hero is null)) Begin(notice);
    }

    /// <summary>Whoever was fetched from the bench into another fight misses this one.</summary>
    private void Begin(Notice notice)
    {
        notice.Fighters.RemoveAll(fighter => _world.Part<FightsPart>().IsFighting(fighter.Who));
        if (!notice.Players.Any() || !_notices.Contains(notice)) return;
        notice.Begins = _world.Now;
        BringCompanions(notice); // no friend comes any more
        while (notice.Host?.Local is not null && AddLocal(notice)) { } // as many as he has promised
        if (!notice.HasOpponents) CallOff(notice);
        else if (Remove(notice))
        {
            Begun?.Invoke(notice);
            foreach (var player in Crowd.PlayersIn(notice.Arena.Id).ToArray()) Read?.Invoke(player, notice.Arena); // who came too late for this one finds another
        }
    }

    /// <summary>A hero waits no longer. Without its host a fight is off, and everybody goes back.</summary>
    private void Release(Hero hero)
    {
        foreach (var notice in _notices.Where(notice => notice.Has(hero.UserId)).ToArray())
        {
            notice.Fighters.RemoveAll(fighter => fighter.Who.Id == hero.UserId || CompanionsOf(hero).Any(companion => companion.Id == fighter.Who.Id));
            var isOff = notice.Host?.Id == hero.UserId;
            if (isOff || !notice.Players.Any()) CallOff(notice);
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
        foreach (var player in Crowd.PlayersIn(notice.Arena.Id))
            for (var side = 0; side < notice.Sides; side++) player.Send(UPDATE_FIGHT_ANONCE, new FightAnnounce { Id = notice.Id + side, Type = Gone });
        return true;
    }

    /// <summary>There is no fight, and the heroes of the world go their ways.</summary>
    private bool Cancel(Notice notice)
    {
        if (!Remove(notice)) return false;
        foreach (var (who, _) in notice.Fighters) if (who.Local is not null) Crowd.Follow(who);
        return true;
    }
}
