namespace Ostrel.ContentBuilder.Kit;

/// <summary>A time of day is a palette: who lights, with what colour, and what the distance fades into.</summary>
public sealed record Daylight
{
    public required Vector3 Sun { get; init; }
    public required Vector3 SunColour { get; init; }
    public required Vector3 Zenith { get; init; }
    public required Vector3 Horizon { get; init; }
    public required Vector3 Fog { get; init; }
    public float LampStrength { get; init; }
    public float Exposure { get; init; } = 1;
    /// <summary>Share of skylight that reaches every surface a ray can bounce off. Nearly nothing indoors.</summary>
    public float Ambient { get; init; } = 0.35f;
    /// <summary>Let lamps light the surfaces that rays bounce off. Slow, and needed only indoors.</summary>
    public bool LampBounce { get; init; }
    /// <summary>How much bright spots bleed into their surroundings.</summary>
    public float Glow { get; init; } = 0.28f;
    public float FogStart { get; init; } = 40;
    public float FogEnd { get; init; } = 260;

    public Vector3 Sky(Vector3 way) => way.Y < 0 ? Horizon * 0.12f : Vector3.Lerp(Horizon, Zenith, MathF.Sqrt(way.Y));

    /// <summary>Warm sun from the left front, blue shadows.</summary>
    public static readonly Daylight Noon = new()
    {
        Sun = Vector3.Normalize(new(-0.62f, 0.78f, 0.5f)),
        SunColour = new Vector3(1.0f, 0.83f, 0.58f) * 1.75f,
        Zenith = new Vector3(0.36f, 0.56f, 0.95f) * 0.85f,
        Horizon = new Vector3(0.78f, 0.86f, 0.95f) * 0.72f,
        Fog = Palette.Hex(0xb9d3dd),
    };

    /// <summary>The last red light lies along the ground; windows and lanterns take over.</summary>
    public static readonly Daylight Dusk = new()
    {
        Sun = Vector3.Normalize(new(-0.88f, 0.36f, -0.18f)),
        SunColour = new Vector3(1.0f, 0.42f, 0.2f) * 0.8f,
        Zenith = new Vector3(0.16f, 0.2f, 0.5f) * 0.62f,
        Horizon = new Vector3(0.62f, 0.36f, 0.5f) * 0.42f,
        Fog = Palette.Hex(0x8a6a86),
        LampStrength = 1, Glow = 0.8f,
        FogStart = 30, FogEnd = 230,
    };

    /// <summary>Little sky, many lamps: light comes from fires and bounces off walls.</summary>
    public static readonly Daylight Indoors = new()
    {
        Sun = Vector3.Normalize(new(-0.7f, 0.66f, -0.36f)),
        SunColour = new Vector3(0.86f, 0.95f, 1.0f) * 4.5f,
        Zenith = new Vector3(0.45f, 0.66f, 1.0f) * 2.6f,
        Horizon = new Vector3(0.6f, 0.78f, 1.0f) * 2.6f,
        Fog = Palette.Hex(0x2a2226), FogStart = 60, FogEnd = 200,
        Ambient = 0.012f, LampStrength = 1, LampBounce = true, Glow = 0.5f,
    };
}
