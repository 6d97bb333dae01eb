namespace Ostrel.Server;

/// <summary>
/// Makes up the two sides of a battle between clans: players, the local heroes who come with them, and others who fill the free places.
/// </summary>
internal sealed class ClanSides(World world)
{
    public const int Most = 6;

    /// <summary>
    /// Fills the smaller side with local heroes until both are equal, members of the clan first. Members of the other clan don't come.
    /// </summary>
    public (Side, Side) Muster(Clan clan, Hero[] heroes, Clan enemy, Hero[] foes)
    {
        Person[] friends = CompanionsOf(heroes, enemy), others = CompanionsOf(foes, clan);
        var count = Math.Max(heroes.Length + friends.Length, foes.Length + others.Length);
        var free = world.Part<CrowdPart>().Locals.Except(friends).Except(others).ToArray();
        return (Fill(heroes, friends, clan, enemy), Fill(foes, others, enemy, clan));

        Side Fill(Hero[] players, Person[] companions, Clan own, Clan against) =>
            new() { Heroes = players, Locals = [.. companions.Concat(StandIns(free, own, against)).Take(count - players.Length).Select(static local => local.Local!)] };
    }

    /// <summary>A local hero who can join a clan's fight that goes on already; null if none is free.</summary>
    public Person? StandIn(Clan own, Clan against) => StandIns(world.Part<CrowdPart>().Locals.Where(local => !world.Part<CrowdPart>().IsBusy(local)), own, against).FirstOrDefault();

    private IEnumerable<Person> StandIns(IEnumerable<Person> free, Clan own, Clan against) => free.Where(local => !against.Has(local.Id))
        .OrderByDescending(world.Part<CrowdPart>().CanBeCalled).ThenByDescending(local => own.Has(local.Id)).ThenBy(_ => world.Dice.Next());

    private Person[] CompanionsOf(Hero[] heroes, Clan against) =>
        [.. heroes.SelectMany(world.Part<TroopsPart>().LedBy).Where(local => !against.Has(local.Id)).Take(Most - heroes.Length)];
}
