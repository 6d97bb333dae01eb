namespace Ostrel.Engine.Ui;

/// <summary>Collects what a canvas shows, as quads for the surface. Lengths are canvas units, places count from the graphic's lower left corner.</summary>
public sealed class Painter
{
    /// <summary>Opacity of all groups above the graphic that is being painted.</summary>
    public float Opacity { get; internal set; } = 1;

    /// <summary>Pixels to a unit.</summary>
    public float Scale { get; internal set; } = 1;

    /// <summary>The rectangle of the graphic that is being painted.</summary>
    public Area Whole { get; internal set; }

    /// <summary>A plain colour.</summary>
    public void Fill(Area area, Colour colour) { }

    /// <summary>A sprite stretched over an area, its cuts keeping their shape.</summary>
    public void Sprite(Sprite sprite, Area area, Colour colour, bool hollow = false) { }
}
