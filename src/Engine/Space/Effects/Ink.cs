namespace Ostrel.Engine.Space;

/// <summary>
/// What a piece of an effect does to the picture behind it: paint covers it, light is added to it, and anything between. Both go
/// through one way of blending, so that smoke and sparks can follow each other without a switch.
/// </summary>
/// <param name="Cover">1 for paint, 0 for light. Pure light is lost on a bright floor.</param>
public readonly record struct Ink(Vector3 Colour, float Strength, float Cover)
{
    /// <summary>The sheet's own colours.</summary>
    public static readonly Ink Plain = new(Vector3.One, 1, 1);

    /// <summary>As the graphics card wants it: see <see cref="ThinVertex"/>.</summary>
    public uint Tint
    {
        get
        {
            var strength = Math.Clamp(Strength, 0, 1) * 255;
            var colour = Vector3.Clamp(Colour * strength, Vector3.Zero, new(255));
            return (uint)colour.X | (uint)colour.Y << 8 | (uint)colour.Z << 16 | (uint)(strength * Cover) << 24;
        }
    }

    public static Ink operator *(Ink ink, float strength) => ink with { Strength = ink.Strength * strength };

    public static Ink Mix(in Ink a, in Ink b, float share) =>
        new(Vector3.Lerp(a.Colour, b.Colour, share), a.Strength + (b.Strength - a.Strength) * share, a.Cover + (b.Cover - a.Cover) * share);
}
