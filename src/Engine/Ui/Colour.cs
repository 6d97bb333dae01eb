using System.Globalization;

namespace Ostrel.Engine.Ui;

/// <summary>Red, green, blue and opacity, each from 0 to 1 and not multiplied.</summary>
public readonly record struct Colour(float Red, float Green, float Blue, float Opacity = 1)
{
    public static readonly Colour White = new(1, 1, 1), Black = new(0, 0, 0), Clear = new(1, 1, 1, 0);

    /// <summary>Reads "RRGGBB" or "RRGGBBAA", with or without "#". False for anything else.</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out Colour colour)
    {
        colour = White;
        text = text.TrimStart('#');
        if (text.Length is not (6 or 8) || !uint.TryParse(text, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var bits)) return false;
        if (text.Length == 6) bits = bits << 8 | 0xFF;
        colour = new((bits >> 24) / 255f, (bits >> 16 & 255) / 255f, (bits >> 8 & 255) / 255f, (bits & 255) / 255f);
        return true;
    }

    public static Colour Parse(string text) => TryParse(text, out var colour) ? colour : throw new FormatException($"\"{text}\" is no colour.");

    /// <summary>As light, which the world reckons with: twice the number is twice as bright.</summary>
    public Vector3 Linear => new(MathF.Pow(Red, 2.2f), MathF.Pow(Green, 2.2f), MathF.Pow(Blue, 2.2f));

    public Colour Fade(float opacity) => this with { Opacity = Opacity * opacity };

    public Colour Times(Colour other) => new(Red * other.Red, Green * other.Green, Blue * other.Blue, Opacity * other.Opacity);

    public Colour Mix(Colour other, float share) => new(
        Red + (other.Red - Red) * share, Green + (other.Green - Green) * share,
        Blue + (other.Blue - Blue) * share, Opacity + (other.Opacity - Opacity) * share);

    /// <summary>0xAABBGGRR, multiplied by its opacity and by one more.</summary>
    public uint Tint(float opacity = 1)
    {
        var a = Math.Clamp(Opacity * opacity, 0, 1);
        return Byte(a) << 24 | Byte(Blue * a) << 16 | Byte(Green * a) << 8 | Byte(Red * a);
    }

    private static uint Byte(float share) => (uint)(Math.Clamp(share, 0, 1) * 255 + 0.5f);
}
