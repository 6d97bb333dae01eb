namespace Ostrel.Server;

/// <summary>The spells that a hero knows: <c>hero.SpellBook.Learn(16)</c>. Those of his class he has from the start.</summary>
[Saved("spells")]
public sealed class SpellBook
{
    /// <summary>What he was taught, in this order: a new one comes last on the panel of a fight, so that keys which chose another one still do.</summary>
    public List<int> Learned { get; init; } = [];

    /// <summary>What he doesn't want to see on the panel of a fight.</summary>
    public SortedSet<int> Hidden { get; init; } = [];
}

public static class SpellsOfHero
{
    extension(Hero hero)
    {
        public SpellBook SpellBook => hero.Get<SpellBook>();

        /// <summary>The ids of all spells that he knows.</summary>
        public IReadOnlyList<int> Spells => [.. hero.World.Tables["classes"].Find((int)hero.Class)!.Numbers("spells").Union(hero.SpellBook.Learned)];

        /// <summary>The ids of all moves that he can do: each level brings its own.</summary>
        public IReadOnlyList<int> Moves => [.. hero.World.Tables["dodges"].Rows.Where(row => row.Int("level") <= hero.Level).OrderBy(row => row.Int("level")).Select(row => row.Id)];
    }
}
