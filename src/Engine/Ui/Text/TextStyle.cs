namespace Ostrel.Engine.Ui;

public enum AlignX { Left, Middle, Right }
public enum AlignY { Top, Middle, Bottom }

/// <summary>How letters look: typeface ("text", "text-medium", "text-semibold", "text-bold", "title"), size in canvas units, colour.</summary>
public sealed record TextStyle(string Face, float Size, Colour Colour)
{
    /// <summary>From one line's foot to the next, as a share of the size.</summary>
    public float LineHeight { get; init; } = 1.42f;

    /// <summary>A soft dark edge below the letters; not for paper.</summary>
    public bool Shadow { get; init; } = true;

    /// <summary>A line of this colour around every letter.</summary>
    public Colour? Rim { get; init; }

    /// <summary>Letters fade from this colour at their top to their own at the foot.</summary>
    public Colour? Upper { get; init; }

    /// <summary>All figures are equally wide, so that a number that changes does not tremble.</summary>
    public bool EvenFigures { get; init; }

    public TextStyle In(Colour colour) => this with { Colour = colour };
    public TextStyle At(float size) => this with { Size = size };
}
