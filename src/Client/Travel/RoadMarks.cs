/*
 * Paints the hero's way on the map: dots along the road, a waving flag and an arrow over his head.
 * RoadMarks receives its points through Show, measures how far the Walker has come, and leaves out
 * the dots up to there. The three painters work out their motion from the stage's clock in every
 * Paint, so they keep no animation state between frames.
 */
using Ostrel.Engine.Space;

namespace Ostrel.Client.Travel;

/// <summary>The way that still lies before the hero: dots on the road, over which a light runs toward its end.</summary>
public sealed class RoadMarks : SpacePainting
{
    private const float Pitch = 1.65f, Radius = 0.5f, Rim = 0.72f, Solid = 0.7f, Above = 0.4f, WaveSpeed = 7, WaveLength = 16;
    private const int Corners = 8;

    /// <summary>
    /// Kept as it was handed over, not copied. Fewer than two points paint nothing, since there is
    /// no leg between them.
    /// </summary>
    private Vector3[] _way = [];

    /// <summary>The hero, who leaves no dots behind him.</summary>
    public SceneObject? Walker { get; set; }

    public override Texture? Texture => null;

    /// <summary>How large the map is built: 1 for a land, less for cellars.</summary>
    public float Size { get; set; } = 1;

    public void Show(Vector3[] way) => _way = way;
    public void Clear() => _way = [];

    public override void Paint(SpaceBrush brush)
    {
        var (skin, pitch, gone, left) = (this.Skin(), Pitch * Size, 0f, LengthToWalker());
        for (var i = 1; i < _way.Length; i++)
        {
            var (from, leg) = (_way[i - 1], _way[i] - _way[i - 1]);
            var length = leg.Length();
            // Points that coincide give a leg without direction, and placing a dot on it would
            // divide by zero.
            if (length < 1e-3f) continue;
            // Carries the spacing over the bends. With a pitch of 1.65 and 4 already behind, 0.7
            // of a step is used up, so the first dot comes at 0.95, which is 4.95 or three whole
            // steps from the start. The outer remainder turns a full pitch into 0 when a leg
            // begins just on a step.
            for (var at = (pitch - gone % pitch) % pitch; at < length; at += pitch)
            {
                var far = gone + at;
                // Keeps one pitch free before the hero. Without a walker, left is 0, and just the
                // dot at the very start is dropped.
                if (far < left + pitch) continue;
                // Crests lie 16 apart and move 7 a second, both in units of Size, so one passes a
                // dot about every 2.3 seconds. The fourth power narrows them: halfway down the
                // cosine, 0.5 becomes 0.06.
                var shine = MathF.Pow(0.5f + 0.5f * MathF.Cos((far / Size - (float)Stage.Time.Now * WaveSpeed) / WaveLength * MathF.Tau), 4);
                var spot = from + leg * (at / length) + new Vector3(0, Above * Size, 0);
                AddDot(brush, spot, Rim, skin.Tone("night").Fade(0.75f));
                AddDot(brush, spot + new Vector3(0, 0.03f, 0), Radius, skin.Material("amber").Light.Mix(Colour.White, shine));
            }
            gone += length;
        }
    }

    /// <summary>Adds a dot with a soft edge: a sharp one would flicker while the camera moves.</summary>
    private void AddDot(SpaceBrush brush, Vector3 at, float radius, Colour colour)
    {
        var (full, clear) = (SpaceBrush.Paint(colour), SpaceBrush.Paint(colour.Fade(0)));
        for (var i = 0; i < Corners; i++)
        {
            var (a, b) = (On(i) * radius * Size, On(i + 1) * radius * Size);
            // The doubled centre makes a triangle of the four corners. The next call adds the ring
            // from 0.7 of the radius outward, fading to clear.
            brush.Corners(new(at, default, full), new(at, default, full), new(at + b * Solid, default, full), new(at + a * Solid, default, full));
            brush.Corners(new(at + a * Solid, default, full), new(at + b * Solid, default, full), new(at + b, default, clear), new(at + a, default, clear));
        }

        static Vector3 On(int i) => new(MathF.Cos(i * MathF.Tau / Corners), 0, MathF.Sin(i * MathF.Tau / Corners));
    }

    /// <summary>How much of the way is done: up to the point next to the hero.</summary>
    private float LengthToWalker()
    {
        if (Walker.OrNull() is not { } walker) return 0;
        var (gone, best, nearest) = (0f, 0f, float.MaxValue);
        for (var i = 1; i < _way.Length; i++)
        {
            var leg = _way[i] - _way[i - 1];
            var length = leg.Length();
            // Projects the hero onto the leg and clamps to its ends. On a leg from (0, 0, 0) to
            // (10, 0, 0), a hero at (4, 0, 3) is 4 along and, squared, 9 away.
            var along = length > 0 ? Math.Clamp(Vector3.Dot(walker.Transform.Position - _way[i - 1], leg) / length, 0, length) : 0;
            // Compared on the ground plane, so a difference in height doesn't make another leg
            // seem nearer.
            var away = Vector2.DistanceSquared(Flat(walker.Transform.Position), Flat(_way[i - 1] + leg * (length > 0 ? along / length : 0)));
            if (away < nearest) (nearest, best) = (away, gone + along);
            gone += length;
        }
        return best;
    }

    private static Vector2 Flat(Vector3 point) => new(point.X, point.Z);
}

/// <summary>The end of the way: a flag that waves.</summary>
public sealed class WayPointSelection : SpacePainting
{
    private const float Pole = 5.2f, Cloth = 2.5f;
    private const int Folds = 8;

    public float Size { get; set; } = 1;
    public override Texture? Texture => null;

    public override void Paint(SpaceBrush brush)
    {
        var (skin, at, lens) = (this.Skin(), Transform.Position, brush.Lens);
        var time = (float)Stage.Time.Now;
        var (up, right) = (new Vector3(0, Pole * Size, 0), lens.Right * Size);
        brush.Piece(at + up / 2, right * 0.15f, up / 2, SpaceBrush.Paint(skin.Material("bronze").Dark));
        for (var i = 0; i < Folds; i++)
        {
            var (a, b) = (Edge(i), Edge(i + 1));
            var light = SpaceBrush.Paint(skin.Material("crimson").Middle.Mix(skin.Material("crimson").Light, 0.5f + 0.5f * MathF.Sin(time * 5 - i * 0.9f)));
            brush.Corners(new(a.Upper, default, light), new(b.Upper, default, light), new(b.Lower, default, light), new(a.Lower, default, light));
        }

        (Vector3 Upper, Vector3 Lower) Edge(int i)
        {
            // From 0 at the pole to 1 at the free end: the cloth stays fixed at the pole, swings
            // most at its end, and narrows there to 0.45 of its height.
            var share = (float)i / Folds;
            var wave = MathF.Sin(time * 5 - i * 0.9f) * 0.16f * share;
            var middle = at + up * 0.8f + right * (0.1f + Cloth * share) + new Vector3(0, wave * Size, 0);
            var half = new Vector3(0, Pole * 0.17f * Size * (1 - share * 0.55f), 0);
            return (middle + half, middle - half);
        }
    }
}

/// <summary>An arrow over the hero's head: a small figure is soon lost in a large land.</summary>
public sealed class HeroArrow : SpacePainting
{
    private const float Width = 0.26f, Height = 0.34f, Rim = 1.5f, Sway = 0.07f;

    /// <summary>How high it hangs over the hero's feet, in his own measure.</summary>
    public float Above { get; set; } = 2.2f;

    public override Texture? Texture => null;

    public override void Paint(SpaceBrush brush)
    {
        var tip = Transform.ToWorld(new Vector3(0, Above + Sway * MathF.Sin((float)Stage.Time.Now * 4), 0));
        Add(Rim, this.Skin().Tone("night"), 0);
        Add(1, this.Skin().Gold, 0.1f);

        void Add(float size, Colour colour, float nearer)
        {
            var (right, up) = (brush.Lens.Right * Width * size * Transform.Scale.X, brush.Lens.Up * Height * size * Transform.Scale.X);
            // The rim is half as large again, so its tip starts lower and the dark shows below the
            // gold as well as above. The gold is shifted against the view direction to lie before
            // it.
            var (at, tint) = (tip - up * (size - 1) / 2 - brush.Lens.Ahead * nearer, SpaceBrush.Paint(colour));
            brush.Corners(new(at, default, tint), new(at, default, tint), new(at + up + right, default, tint), new(at + up - right, default, tint));
        }
    }
}
