namespace Ostrel.Server;

/// <summary>What an attack on a camp comes to: who fights beside the hero, against whom, and what a victory brings him.</summary>
/// <param name="Own">The hero's side, himself included.</param>
public sealed record Meeting(Side Own, Side Foes, (int Experience, Price Earnings) Worth)
{
    /// <summary>The companion who fights there already, and whom the hero would join; null when the hero would begin a fight.</summary>
    public Hero? Companion { get; private init; }

    /// <summary>The fight of a companion, as a hero would find it now.</summary>
    public static Meeting In(Hero companion, Hero hero)
    {
        Combatant[] own = [.. FightsPart.SideOf(companion)], foes = [.. FightsPart.FoesOf(companion)];
        Combatant[] standing = [.. own.Where(static who => !who.Fighter.IsDown)];
        return new(new() { Heroes = [hero, .. standing.Select(static who => who.Hero).OfType<Hero>()], Locals = [.. standing.Where(static who => who.Hero is null).Select(static who => who.Row!)] },
            Side.Of([.. foes.Where(static who => !who.Fighter.IsDown).Select(static who => who.Fighter.Monster!)]),
            Spoils.Worth(hero, foes.Select(static who => who.Fighter.Monster!), own.Count(static who => !who.HasCome))) { Companion = companion };
    }

    public IEnumerable<Person> FriendsOf(Hero hero) =>
        Own.Heroes.Where(other => other != hero).Select(static other => new Person(other)).Concat(Own.Locals.Select(static local => new Person(local)));

    /// <summary>
    /// True if both mean the same fight to the hero. Those who still stand in a running fight don't count, since they change by themselves.
    /// </summary>
    public bool IsSameFight(Meeting other) => Companion == other.Companion && (Companion is not null
        || Own.Heroes.ToHashSet().SetEquals(other.Own.Heroes) && Own.Locals.ToHashSet().SetEquals(other.Own.Locals)
        && Foes.Monsters.Select(static foe => (foe.Id, foe.IsOld)).SequenceEqual(other.Foes.Monsters.Select(static foe => (foe.Id, foe.IsOld))));
}
