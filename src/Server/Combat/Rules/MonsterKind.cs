namespace Ostrel.Server;

/// <summary>A kind of monster, as the table describes it, or an old one of its kind: two levels above, a quarter stronger.</summary>
public sealed class MonsterKind(TableRow row, bool isOld = false)
{
    public const int Marrow = 35, ActingKing = 36, Bowman = 32;
    private const double OldStrength = 1.25;
    private readonly string[] _habits = row.List("habit");

    public TableRow Row => row;
    public int Id => row.Id;
    public bool IsOld => isOld;

    /// <summary>How much an old one has more of life, harm, armour and reward.</summary>
    public double Strength => isOld ? OldStrength : 1;
    public int Level => row.Int("level") + (isOld ? 2 : 0);

    /// <summary>The part of the body that half of its blows go to, and the one where it has half its armour.</summary>
    public int Aims => row.Int("aims");
    public int Open => row.Int("open");
    public int Steps => row.Int("steps");

    /// <summary>True if the monster stops before the hero would fall.</summary>
    public bool GivesUp { get; init; }

    /// <summary>Shoots from where it stands.</summary>
    public bool IsFar => Is("far");

    /// <summary>What it throws from afar comes out of a staff, not from a bow.</summary>
    public bool HasStaff => row["look"].Contains("staff", StringComparison.Ordinal);

    /// <summary>Bites harder after two steps.</summary>
    public bool Leaps => Is("leap");

    /// <summary>Every third blow hurts half as much again.</summary>
    public bool IsHeavy => Is("heavy");

    /// <summary>Strikes harder below half of its life.</summary>
    public bool HasRage => Is("rage");

    /// <summary>True if enemies next to it can't walk away.</summary>
    public bool HoldsEnemies => Is("hold");

    /// <summary>Each blow also takes 1 pluck.</summary>
    public bool Taxes => Is("tax");

    /// <summary>What may be found on it, with the odds, and the profession that it takes; 0 for none.</summary>
    public IEnumerable<(int Thing, int Odds, int Profession)> Loot => row.List("loot")
        .Select(entry => entry.Split(':').Select(int.Parse).ToArray()).Select(entry => (entry[0], entry[1], entry.ElementAtOrDefault(2)));

    private bool Is(string habit) => _habits.Contains(habit);
}
