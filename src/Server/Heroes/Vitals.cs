namespace Ostrel.Server;

/// <summary>Life, mana and energy that are left. They grow by themselves up to the hero's most.</summary>
public readonly record struct Condition(float Life, float Mana, float Energy)
{
    /// <summary>In whole points, as players read it.</summary>
    public Condition ToWhole() => new(MathF.Round(Life), MathF.Round(Mana), MathF.Round(Energy));
}

/// <summary>How quickly a hero's <see cref="Condition"/> grows.</summary>
public enum Rest { OnTheWay, InTown, Fighting }

/// <summary>A condition as it was at some moment.</summary>
public sealed class Vitals
{
    public float Life { get; set; }
    public float Mana { get; set; }
    public float Energy { get; set; }

    /// <summary>A new hero's is long ago: everything has grown to the full.</summary>
    public DateTimeOffset At { get; set; }
    public Rest Rest { get; set; } = Rest.InTown;

    /// <summary>How much faster, in 100, than for others.</summary>
    public int Recovery { get; set; }
}
