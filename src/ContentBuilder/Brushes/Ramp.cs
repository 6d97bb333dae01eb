namespace Ostrel.ContentBuilder.Brushes;

/// <summary>A material: its colour in full light, at rest and in shadow.</summary>
readonly record struct Ramp(SKColor Light, SKColor Mid, SKColor Dark)
{
    public Ramp(string light, string mid, string dark) : this(SKColor.Parse(light), SKColor.Parse(mid), SKColor.Parse(dark)) { }

    /// <summary>From -1 (in shadow) over 0 (at rest) to 1 (in full light).</summary>
    public SKColor At(float light) => light >= 0 ? Mid.Mix(Light, light) : Mid.Mix(Dark, -light);

    public Ramp Brighter(float amount) => new(Light.Mix(SKColors.White, amount), Mid.Mix(Light, amount), Dark.Mix(Mid, amount));

    public Ramp Darker(float amount) => new(Light.Mix(Mid, amount), Mid.Mix(Dark, amount), Dark.Mix(SKColors.Black, amount));
}

static class Colours
{
    public static SKColor Mix(this SKColor a, SKColor b, float t) => new(
        (byte)(a.Red + (b.Red - a.Red) * t), (byte)(a.Green + (b.Green - a.Green) * t),
        (byte)(a.Blue + (b.Blue - a.Blue) * t), (byte)(a.Alpha + (b.Alpha - a.Alpha) * t));

    public static SKColor Fade(this SKColor color, float alpha) => color.WithAlpha((byte)(255 * alpha));
}
