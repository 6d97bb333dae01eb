namespace Ostrel.Server;

// Who waits with a player: companions whom he leads, friends who may still come, and other heroes of the world.
public sealed partial class NoticeBoards
{
    /// <summary>One of the heroes of the world comes so often.</summary>
    public static readonly TimeSpan Between = TimeSpan.FromSeconds(8);

    /// <summary>A fight without a clock keeps places for friends so long.</summary>
    private static readonly TimeSpan ForFriends = TimeSpan.FromSeconds(40);

    /// <summary>A fight with a clock gives them away so long before it begins.</summary>
    private static readonly TimeSpan ForOthers = TimeSpan.FromSeconds(30);

    /// <summary>Whether somebody who joins a hero now could also fight beside him. Whoever waits for no fight has room for everybody.</summary>
    public bool HasPlaceBeside(Hero hero) => _notices.Find(notice => notice.Has(hero.UserId)) is not { } notice || notice.FreeOn(notice.SideOf(hero.UserId)) > 0;

    /// <summary>Heroes of the world who have nothing better to do. When too few are up, the noise wakes the others.</summary>
    public IEnumerable<Person> Free()
    {
        var free = Crowd.Locals.Where(local => Crowd.CanBeCalled(local) && !_notices.Exists(notice => notice.Has(local.Id))).ToArray();
        return free.Count(local => !Crowd.IsAsleep(local)) > 2 ? free.Where(local => !Crowd.IsAsleep(local)) : free;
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

    /// <summary>Somebody new stands on the bench, or a place there has become free for him.</summary>
    private void Gather(Notice notice)
    {
        notice.IsFullAt = FullAt(notice);
        TellSides(notice);
        foreach (var (who, _) in notice.Fighters.Where(static fighter => fighter.Who.Local is not null).ToArray())
        {
            Crowd.Follow(who); // the first ones only come to the bench when a player does
            Crowd.Show(who);
        }
    }

    /// <summary>Who stands on which side. It is known before anybody appears.</summary>
    private static void TellSides(Notice notice)
    {
        var sides = new TwoIntMessageList { Item = [.. notice.Fighters.Select(fighter => new TwoIntMessage(fighter.Who.Id, fighter.Side))] };
        foreach (var hero in notice.Players) hero.Player?.Send(TARVO3D_COMBAT_PARTICIPANT_RESPONSE, sides);
    }

    // Companions

    private IEnumerable<Person> CompanionsOf(Hero hero) => _world.Part<TroopsPart>().LedBy(hero);

    /// <summary>The local heroes whom players lead stand on the bench with them, so they fight, too. But a friend who may still come goes first.</summary>
    private void BringCompanions(Notice notice)
    {
        foreach (var (companion, side) in WithoutPlace(notice).ToArray())
            if (notice.FreeOn(side) > PlacesForFriends(notice)) notice.Fighters.Add((companion, side));
        Gather(notice);
    }

    /// <summary>Companions of those on the bench who have no place there yet, and the side on which they want one.</summary>
    private IEnumerable<(Person Who, int Side)> WithoutPlace(Notice notice) =>
        from leader in notice.Fighters
        where leader.Who.Hero is not null
        from companion in CompanionsOf(leader.Who.Hero!)
        where !notice.Has(companion.Id)
        select (companion, leader.Side);

    /// <summary>For whom there is no place says so. For whose place a friend is awaited, the hero reads it.</summary>
    private void TellWhoStays(Notice notice, Hero hero)
    {
        var friends = Wording.List(FriendsOf(notice).Select(friend => Crowd.Of(friend).Name));
        foreach (var (companion, side) in WithoutPlace(notice).Where(one => CompanionsOf(hero).Contains(one.Who)).ToArray())
            if (notice.FreeOn(side) == 0) _world.Part<TalkPart>().Reply(companion, hero, TroopsPart.NoPlace);
            else _world.Part<ChatPart>().Tell(hero, _world.Words("fight_place_kept", ("hero", friends), ("companion", companion.Name)), lasts: ForFriends);
    }

    /// <summary>Whoever has joined a party wants nothing else any more, and where its leader waits for a fight, he waits, too.</summary>
    private void GoAlong(Person local, Hero leader)
    {
        foreach (var own in _notices.Where(notice => notice.Has(local.Id) && !notice.Players.Any()).ToArray())
        {
            Cancel(own);
            LetRead(own.Arena);
        }
        if (_notices.Find(notice => notice.Has(leader.UserId)) is not { } waiting) return;
        BringCompanions(waiting);
        TellWhoStays(waiting, leader);
        BeginIfFull(waiting);
    }

    // Friends

    /// <summary>Players who travel with somebody on the bench, and may still come.</summary>
    private IEnumerable<Hero> FriendsOf(Notice notice) => notice.Players.SelectMany(hero => _world.Part<TroopsPart>().Of(hero.UserId)?.Members ?? []).Select(static friend => friend.Hero)
        .OfType<Hero>().Distinct().Where(friend => friend.Player is not null && !notice.Has(friend.UserId) && !FightsPart.IsFighting(friend) && notice.Suits(friend.Level));

    /// <summary>So many places stay free for them on each side: they may fight beside their friend or against him, as they like.</summary>
    private int PlacesForFriends(Notice notice) => _world.Now < KeepsPlacesUntil(notice) ? FriendsOf(notice).Count() : 0;

    /// <summary>Whoever calls for help waits for his friends until he begins.</summary>
    private static DateTimeOffset KeepsPlacesUntil(Notice notice) => notice switch
    {
        { Kind: ENotice.Help } => notice.Begins ?? DateTimeOffset.MaxValue,
        { Begins: { } begins } => begins - ForOthers,
        _ => notice.Since + ForFriends,
    };

    /// <summary>Heroes of the world come one after the other, and those who take the place of a friend only when his time is over.</summary>
    private DateTimeOffset FullAt(Notice notice)
    {
        var late = Enumerable.Range(0, notice.Sides).Sum(side => Math.Min(notice.FreeOn(side), PlacesForFriends(notice)));
        return late == 0 ? _world.Now + Between * (notice.Most - notice.Fighters.Count) : notice.Since + ForFriends + Between * (late - 1);
    }

    // Heroes of the world

    /// <summary>Every few seconds somebody joins those who wait.</summary>
    private void Fill(Notice notice)
    {
        if (!_notices.Contains(notice) || !notice.Players.Any()) return;
        _world.Later(Between, () => Fill(notice));
        if (notice.IsFull) return; // its host gives the sign; till then somebody may still leave
        BringCompanions(notice);
        AddLocal(notice);
        BeginIfFull(notice);
    }

    /// <summary>One of them joins the weaker side. Gives false when there is no place for him, or nobody.</summary>
    private bool AddLocal(Notice notice)
    {
        if (notice.WeakestWith(PlacesForFriends(notice)) is not { } side || Free().ToArray() is not { Length: > 0 } free) return false;
        if (free.Where(local => !IsAgainstHisClan(notice, local, side)).ToArray() is { Length: > 0 } willing) free = willing;
        var who = free.FirstOrDefault(local => Crowd.PlaceOf(local) == notice.Bench.Id) ?? free[_world.Dice.Next(free.Length)]; // whoever stands there anyway means to fight
        notice.Fighters.Add((who, side));
        Gather(notice);
        Came?.Invoke(notice, who);
        return true;
    }

    /// <summary>A player of his clan waits on another side.</summary>
    private bool IsAgainstHisClan(Notice notice, Person local, int side) =>
        notice.Fighters.Exists(other => other.Side != side && other.Who.Hero is not null && _world.Get<Clans>().AreTogether(other.Who.Id, local.Id));
}
