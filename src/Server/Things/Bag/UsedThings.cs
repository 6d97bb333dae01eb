namespace Ostrel.Server;

/// <summary>
/// What things do when they are used outside fights, by the words of their "gives". Whoever knows what a word means teaches it:
/// <code>world.Part&lt;BagPart&gt;().Uses.Add("pace", (hero, strength) => ...);</code>
/// </summary>
public sealed class UsedThings
{
    private readonly Dictionary<string, Action<Hero, int>> _uses = new()
    {
        ["life"] = (hero, life) => Restore(hero, life, 0),
        ["mana"] = (hero, mana) => Restore(hero, 0, mana),
        ["rest"] = (hero, share) => Restore(hero, hero.Most.Life * share / 100, 0),
    };

    /// <param name="use">Refuses what is of no use now: the thing is kept then.</param>
    public void Add(string word, Action<Hero, int> use) => _uses.Add(word, use);

    /// <summary>Worn things give the same words, but all the time.</summary>
    public bool Has(ThingKind kind) => !ThingsHelper.CanThingBeWorn(kind.Subtype) && kind.Gives.Keys.Any(_uses.ContainsKey);

    public void Use(Hero hero, ThingKind kind)
    {
        foreach (var (word, strength) in kind.Gives)
            if (_uses.TryGetValue(word, out var use)) use(hero, strength);
    }

    private static void Restore(Hero hero, float life, float mana)
    {
        var (now, most) = (hero.Condition, hero.Most);
        var (newLife, newMana) = (MathF.Min(most.Life, now.Life + life), MathF.Min(most.Mana, now.Mana + mana));
        if (newLife - now.Life < 1 && newMana - now.Mana < 1) throw new Refusal("thing_no_need");
        hero.Condition = now with { Life = newLife, Mana = newMana };
    }
}
