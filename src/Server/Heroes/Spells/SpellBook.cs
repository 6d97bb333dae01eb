namespace Ostrel.Server;

/// <summary>The spells that a hero knows: <c>hero.SpellBook.Learn(16)</c>. Those of the class are there from the start.</summary>
[Saved("spells")]
public sealed class SpellBook
{
    /// <summary>Learned spells, the newest last: so they stand on the panel of a fight, and known ones keep their places.</summary>
    public List<int> Learned { get; init; } = [];

    /// <summary>Spells that the player has taken off the panel of a fight.</summary>
    public SortedSet<int> Hidden { get; init; } = [];
}

public static class SpellsOfHero
{
    extension(Hero hero)
    {
        public SpellBook SpellBook => hero.Get<SpellBook>();

        /// <summary>The ids of all known spells.</summary>
        public IReadOnlyList<int> Spells => [.. hero.World.Tables["classes"].Find((int)hero.Class)!.Numbers("spells").Union(hero.SpellBook.Learned)];

        /// <summary>The ids of all tricks that the hero's level allows.</summary>
        public IReadOnlyList<int> Moves => [.. hero.World.Tables["dodges"].Rows.Where(row => row.Int("level") <= hero.Level).OrderBy(row => row.Int("level")).Select(row => row.Id)];
    }
}
