namespace Ostrel.Engine.Ui;

/// <summary>Collects what a canvas shows, as quads for the surface.</summary>
public sealed class Painter
{
    /// <summary>Opacity of all groups above the graphic that is being painted.</summary>
    public float Opacity { get; internal set; } = 1;

    public void Sprite(Sprite? sprite, Picture on) { }
}
