using Ostrel.Engine.Space;
using Ostrel.Engine.Ui;

namespace Ostrel.ContentBuilder.Effects;

/// <summary>The few colours of all effects. Each school, and each kind of help or harm, keeps to its own.</summary>
static class Inks
{
    /// <summary>Shines, and still keeps its colour on a bright floor.</summary>
    private const float Glowing = 0.55f;

    private static readonly Dictionary<string, Ink> All = new()
    {
        ["plain"] = Ink.Plain, ["white"] = Glow("FFFFFF"), ["cream"] = Paint("FFF3D6"),
        ["gold"] = Glow("FFC44D"), ["amber"] = Glow("FF9A2E"), ["fire"] = Glow("FF6A1F"), ["ember"] = Paint("E2401E"),
        ["teal"] = Glow("35E0CF"), ["deep-teal"] = Paint("1B9C98"), ["blue"] = Glow("5AB4FF"), ["ice"] = Paint("CFE9FF"),
        ["violet"] = Glow("B47CFF"), ["deep-violet"] = Paint("6B3FB0"),
        ["green"] = Glow("A6F03C"), ["deep-green"] = Paint("5FA826"), ["red"] = Glow("FF4A44"), ["blood"] = Paint("C2242E"), ["wine"] = Paint("7A1A2C"),
        ["stone"] = Paint("B9B6AC"), ["slate"] = Paint("6B7280"), ["soot"] = Paint("3A3440"), ["crust"] = Paint("D89A4E"), ["dust"] = Paint("C9BFA6"),
    };

    /// <summary>A name or "#RRGGBB", and how strong it is: "gold*0.5". Null for an unknown name.</summary>
    public static Ink? Find(string text)
    {
        var parts = text.Split('*');
        var strength = 1f;
        if (parts.Length > 2 || (parts.Length == 2 && !float.TryParse(parts[1], System.Globalization.CultureInfo.InvariantCulture, out strength))) return null;
        if (All.TryGetValue(parts[0], out var known)) return known * strength;
        return parts[0].StartsWith('#') && Colour.TryParse(parts[0], out _) ? Paint(parts[0]) * strength : null;
    }

    private static Ink Paint(string colour) => Of(colour, 1);
    private static Ink Glow(string colour) => Of(colour, Glowing);

    private static Ink Of(string colour, float cover)
    {
        var parsed = Colour.Parse(colour);
        return new(new(parsed.Red, parsed.Green, parsed.Blue), 1, cover);
    }
}
