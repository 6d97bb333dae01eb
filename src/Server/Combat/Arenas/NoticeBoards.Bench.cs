namespace Ostrel.Server;

// The bench: companions wait there with their leader, and other local heroes until players take their places.
public sealed partial class NoticeBoards
{
    /// <summary>The time after which another local hero joins those who wait.</summary>
    public static readonly TimeSpan Between = TimeSpan.FromSeconds(8);

    /// <summary>True if a companion who joins a hero now could also fight beside him. A hero who waits for no fight has room for all.</summary>
    public bool HasPlaceBeside(Hero hero) => _notices.Find(notice => notice.Has(hero.UserId)) is not { } notice || notice.FreeOn(notice.SideOf(hero.UserId)) > 0;

    /// <summary>Heroes of the world who have nothing better to do. When too few are up, the noise wakes the others.</summary>
    public IEnumerable<Person> Free()
    {
        var free = Crowd.Locals.Where(local => Crowd.CanBeCalled(local) && !_notices.Exists(notice => notice.Has(local.Id))).ToArray();
        return free.Count(local => !Crowd.IsAsleep(local)) > 2 ? free.Where(local => !Crowd.IsAsleep(local)) : free;
    }

    /// <summary>Hides local heroes who wait for another fight on the same bench.</summary>
    private bool FightsElsewhere(Person who, Hero looks) =>
        _notices.Find(notice => notice.Has(looks.UserId)) is { } own && !own.Has(who.Id) && Crowd.PlaceOf(who) == own.Bench.Id;

    /// <summary>
    /// The id of the place where a local hero stands: the bench of the fight that he has joined, or the board if his leader waits there and
    /// the fight is full. Else null.
    /// </summary>
    private int? PlaceFor(Person local)
    {
        if (_notices.Find(notice => notice.Has(local.Id) && notice.Players.Any()) is { } own) return own.Bench.Id;
        var leader = _world.Part<TroopsPart>().Of(local.Id)?.Leader.Id;
        return _notices.Find(notice => notice.Players.Any(hero => hero.UserId == leader))?.Arena.Id;
    }

    /// <summary>Shows the bench anew after a fighter has joined.</summary>
    private void Gather(Notice notice)
    {
        TellSides(notice);
        foreach (var (who, _) in notice.Fighters.Where(static fighter => fighter.Who.Local is not null).ToArray())
        {
            Crowd.Follow(who); // the first ones only come to the bench when a player does
            Crowd.Show(who);
        }
    }

    /// <summary>Tells the players on the bench who fights on which side, before the others appear.</summary>
    private static void TellSides(Notice notice)
    {
        var sides = new TwoIntMessageList { Item = [.. notice.Fighters.Select(fighter => new TwoIntMessage(fighter.Who.Id, fighter.Side))] };
        foreach (var hero in notice.Players) hero.Player?.Send(TARVO3D_COMBAT_PARTICIPANT_RESPONSE, sides);
    }

    // Companions

    private IEnumerable<Person> CompanionsOf(Hero hero) => _world.Part<TroopsPart>().LedBy(hero);

    /// <summary>The local heroes whom players lead stand on the bench with them while there is room, and fight, too.</summary>
    private void BringCompanions(Notice notice)
    {
        foreach (var (companion, side) in WithoutPlace(notice).ToArray())
            if (notice.FreeOn(side) > 0) notice.Fighters.Add((companion, side));
        Gather(notice);
    }

    /// <summary>Companions of those on the bench who have no place there yet, and the side on which they want one.</summary>
    private IEnumerable<(Person Who, int Side)> WithoutPlace(Notice notice) =>
        from leader in notice.Fighters
        where leader.Who.Hero is not null
        from companion in CompanionsOf(leader.Who.Hero!)
        where !notice.Has(companion.Id)
        select (companion, leader.Side);

    /// <summary>A hero's companions for whom there is no place tell him so.</summary>
    private void TellWhoStays(Notice notice, Hero hero)
    {
        foreach (var (companion, _) in WithoutPlace(notice).Where(one => CompanionsOf(hero).Contains(one.Who)).ToArray())
            _world.Part<TalkPart>().Reply(companion, hero, TroopsPart.NoPlace);
    }

    /// <summary>Takes a local hero who has joined a party out of his other fights, and into the one that its leader waits for.</summary>
    private void GoAlong(Person local, Hero leader)
    {
        foreach (var own in _notices.Where(notice => notice.Has(local.Id) && !notice.Players.Any()).ToArray())
        {
            Cancel(own);
            RefreshBoard(own.Arena);
        }
        if (_notices.Find(notice => notice.Has(leader.UserId)) is not { } waiting) return;
        BringCompanions(waiting);
        TellWhoStays(waiting, leader);
        BeginIfFull(waiting);
    }

    // Heroes of the world

    /// <summary>A player takes the place of a local hero: of one who came by himself, or else of a companion.</summary>
    private void MakeRoom(Notice notice, int side)
    {
        if (notice.FreeOn(side) > 0) return;
        var local = notice.Locals.Where(fighter => fighter.Side == side).MinBy(fighter => LeaderOf(fighter.Who) is not null).Who;
        notice.Fighters.RemoveAll(fighter => fighter.Who == local);
        Crowd.Follow(local);
        if (LeaderOf(local) is { } leader) _world.Part<TalkPart>().Reply(local, leader, TroopsPart.NoPlace);
    }

    private Hero? LeaderOf(Person local) => _world.Part<TroopsPart>().Of(local.Id)?.Leader.Hero;

    /// <summary>Lets another local hero join every few seconds, as long as a player waits.</summary>
    private void Fill(Notice notice)
    {
        if (!_notices.Contains(notice) || !notice.Players.Any()) return;
        _world.Later(Between, () => Fill(notice));
        if (notice.IsFull) return; // the host begins it; until then a fighter may still leave
        BringCompanions(notice);
        AddLocal(notice);
        BeginIfFull(notice);
    }

    /// <summary>Adds a local hero to the weaker side. False if there is no place, or none is free.</summary>
    private bool AddLocal(Notice notice)
    {
        if (notice.Weakest is not { } side || Free().ToArray() is not { Length: > 0 } free) return false;
        if (free.Where(local => !IsAgainstHisClan(notice, local, side)).ToArray() is { Length: > 0 } willing) free = willing;
        var who = free.FirstOrDefault(local => Crowd.PlaceOf(local) == notice.Bench.Id) ?? free[_world.Dice.Next(free.Length)]; // those who stand on the bench already come first
        notice.Fighters.Add((who, side));
        Gather(notice);
        Came?.Invoke(notice, who);
        return true;
    }

    /// <summary>A player of his clan waits on another side.</summary>
    private bool IsAgainstHisClan(Notice notice, Person local, int side) =>
        notice.Fighters.Exists(other => other.Side != side && other.Who.Hero is not null && _world.Get<Clans>().AreTogether(other.Who.Id, local.Id));
}
