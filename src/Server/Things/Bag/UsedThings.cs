namespace Ostrel.Server;

/// <summary>
/// What things do when they are used outside fights, by the words of their "gives". Another part adds a word with its meaning:
/// <code>world.Part&lt;BagPart&gt;().Uses.Add("go", (hero, kind) => ...);</code>
/// </summary>
public sealed class UsedThings
{
    private readonly Dictionary<string, Action<Hero, ThingKind>> _uses = new()
    {
        ["life"] = (hero, kind) => Restore(hero, kind.Gives["life"], 0),
        ["mana"] = (hero, kind) => Restore(hero, 0, kind.Gives["mana"]),
        ["rest"] = (hero, kind) => Restore(hero, hero.Most.Life * kind.Gives["rest"] / 100, 0),
        ["pace"] = (hero, kind) => Last(hero, kind, "pace", TimeSpan.FromMinutes(30)),
        ["experience"] = (hero, kind) => Last(hero, kind, "experience", TimeSpan.FromHours(1)),
    };

    private readonly HashSet<string> _lasting = [];

    /// <param name="use">Refuses what is of no use now: the thing is kept then.</param>
    /// <param name="lasts">True if such a thing can be used again and again.</param>
    public void Add(string word, Action<Hero, ThingKind> use, bool lasts = false)
    {
        _uses.Add(word, use);
        if (lasts) _lasting.Add(word);
    }

    public bool IsReusable(ThingKind kind) => kind.Gives.Keys.Any(_lasting.Contains);

    /// <summary>Worn things and mounts give the same words, but all the time.</summary>
    public bool Has(ThingKind kind) => !ThingsHelper.CanThingBeWorn(kind.Subtype) && !ThingsHelper.IsMount(kind.Subtype) && kind.Gives.Keys.Any(_uses.ContainsKey);

    public void Use(Hero hero, ThingKind kind)
    {
        foreach (var word in kind.Gives.Keys)
            if (_uses.TryGetValue(word, out var use)) use(hero, kind);
    }

    /// <summary>A second one adds its time to what is left of the first.</summary>
    private static void Last(Hero hero, ThingKind kind, string word, TimeSpan time)
    {
        var effects = hero.World.Part<EffectsPart>();
        if (effects.Of(new(hero)).FirstOrDefault(effect => effect.Group == kind.Id) is { } first) time += first.Until - hero.World.Now;
        effects.Lay(hero, kind.Id, time, $"{word}+{kind.Gives[word]}%");
    }

    private static void Restore(Hero hero, float life, float mana)
    {
        var (now, most) = (hero.Condition, hero.Most);
        var (newLife, newMana) = (MathF.Min(most.Life, now.Life + life), MathF.Min(most.Mana, now.Mana + mana));
        if (newLife - now.Life < 1 && newMana - now.Mana < 1) throw new Refusal("thing_no_need");
        hero.Condition = now with { Life = newLife, Mana = newMana };
    }
}
