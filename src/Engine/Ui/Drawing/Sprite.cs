namespace Ostrel.Engine.Ui;

/// <summary>A rectangle of a texture in pixels from the upper left, and how many of its pixels make a canvas unit.</summary>
public readonly record struct SpritePart(Texture Texture, int X, int Y, int Width, int Height, float Scale);

/// <summary>
/// A small picture for canvases, kept at one or several scales; the one that fits the screen is drawn. Cuts are the
/// margins that never stretch. Outside is room for shadow and glow that reaches over the rectangle it fills.
/// All lengths are canvas units.
/// </summary>
public sealed class Sprite(string name, params SpritePart[] parts) : Living
{
    public string Name { get; } = name;
    public IReadOnlyList<SpritePart> Parts { get; } = parts;
    public Edges Cuts { get; init; }
    public Edges Outside { get; init; }

    /// <summary>A whole texture as a sprite.</summary>
    public static Sprite Of(Texture texture, float pixelsPerUnit = 1) => new("", new SpritePart(texture, 0, 0, texture.Width, texture.Height, pixelsPerUnit));

    /// <summary>
    /// The finest part as a picture of its own, for whatever shows it in the world. Canvases copy their sprites to shared pages;
    /// the world would take the whole sheet to the graphics card, which may be a hundred times as large.
    /// </summary>
    public Texture Alone => field ??= CutOut(Parts[^1]);

    /// <summary>The sprite's own size, without what lies outside.</summary>
    public Vector2 Size => new(Parts[0].Width / Parts[0].Scale - Outside.Width, Parts[0].Height / Parts[0].Scale - Outside.Height);

    /// <summary>The smallest part that is fine enough for so many pixels to a unit, else the finest.</summary>
    public SpritePart At(float pixelsPerUnit)
    {
        var best = Parts[0];
        foreach (var part in Parts)
            if (best.Scale < pixelsPerUnit - 0.01f ? part.Scale > best.Scale : part.Scale >= pixelsPerUnit - 0.01f && part.Scale < best.Scale) best = part;
        return best;
    }

    private static Texture CutOut(in SpritePart part)
    {
        var (width, height, rgba) = Pixels.CutFrom(part);
        return new(width, height, rgba);
    }
}
