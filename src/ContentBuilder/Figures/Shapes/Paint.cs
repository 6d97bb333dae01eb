namespace Ostrel.ContentBuilder.Figures;

/// <summary>How a surface answers light. The shader reads the number.</summary>
public enum Surface { Cloth = 0, Metal = 1, Skin = 2, Eye = 3, Hair = 4, Glow = 5 }

/// <summary>
/// Colour of one vertex. Tint 0 keeps the colour as painted; tints 1 to 3 are multiplied
/// by a colour chosen at run time, so their paint is a light grey that carries only shading.
/// </summary>
public readonly record struct Paint(Vector3 Color, int Tint, Surface Surface)
{
    public static Paint Of(string hex, Surface surface = Surface.Cloth) => new(Hex(hex), 0, surface);
    public static Paint Dye(int slot, float shade = 1f, Surface surface = Surface.Cloth) =>
        new(new Vector3(shade), slot, surface);

    public static Vector3 Hex(string hex)
    {
        int rgb = Convert.ToInt32(hex.TrimStart('#'), 16);
        return new Vector3(rgb >> 16 & 255, rgb >> 8 & 255, rgb & 255) / 255f;
    }

    public Paint Darker(float factor) => this with { Color = Vector3.Clamp(Color * factor, Vector3.Zero, Vector3.One) };
    public Paint Toward(Vector3 other, float amount) =>
        this with { Color = Vector3.Lerp(Color, other, Math.Clamp(amount, 0, 1)) };
}
