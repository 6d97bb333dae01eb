using Ostrel.Engine.Space;

namespace Ostrel.Engine.Window.Space;

/// <summary>Soft dark spots under figures, drawn before these: see <see cref="SoftShadow"/>.</summary>
internal static class Spots
{
    private static readonly Colour Dark = new(0.063f, 0.063f, 0.14f);

    public static void Draw(Tools tools, View view)
    {
        if (view.Shadows.Count == 0) return;
        foreach (var shadow in view.Shadows)
        {
            if (view.Lens.PixelsPerMetre(shadow.Transform.Position) > Body.ShadowScale) continue; // it throws a real one
            var (at, radius) = (shadow.Transform.Position, shadow.Radius * shadow.Transform.Scale.X);
            var light = view.LightAt(at);
            // A little away from the sun, and faint where none shines.
            var aside = new Vector3(-light.Way.X, 0.05f, -light.Way.Z) * (0.45f * radius);
            tools.Air.Brush.Piece(at + aside with { Y = 0.05f }, new(1.2f * radius, 0, 0), new(0, 0, -radius), SpaceBrush.Paint(Dark.Fade(0.5f + 0.4f * light.SunShare)));
        }
        tools.Air.Draw(view.Lens, tools.Soft);
    }
}
