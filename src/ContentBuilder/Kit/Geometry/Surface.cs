namespace Ostrel.ContentBuilder.Kit;

/// <summary>
/// A wall or roof side as a mapping: u runs to the right as seen from outside, v runs up, both from 0 to 1,
/// and "outwards" is in metres. Stones, shingles and timbers are laid on the mapping,
/// so that the same small functions build flat walls, round towers, gables and bent roofs.
/// </summary>
public sealed record Surface(Func<float, float, float, Vector3> At, float Bottom, float Top, float Height)
{
    public float WidthAt(float v) => Bottom + (Top - Bottom) * v;

    public static Surface Wall(Vector3 corner, Vector3 along, float height)
    {
        var outwards = Vector3.Normalize(Vector3.Cross(along, Vector3.UnitY));
        float length = along.Length();
        return new((u, v, o) => corner + along * u + Vector3.UnitY * (v * height) + outwards * o, length, length, height);
    }

    /// <summary>The four walls of a rectangle about the origin: front, right, back, left.</summary>
    public static Surface[] Walls(float width, float depth, float from, float to, float batter = 0)
    {
        float x = width / 2, z = depth / 2, h = to - from;
        Surface Side(Vector3 corner, Vector3 along)
        {
            var right = Vector3.Normalize(along);
            var outwards = Vector3.Cross(right, Vector3.UnitY);
            float length = along.Length();
            // Batter pulls the top in, which makes a wall look heavy and hand-built.
            return new((u, v, o) => corner + right * (length / 2 + (u - 0.5f) * (length - 2 * batter * v))
                + Vector3.UnitY * (v * h) + outwards * (o - batter * v), length, length - 2 * batter, h);
        }
        return
        [
            Side(new(-x, from, z), new(width, 0, 0)),
            Side(new(x, from, z), new(0, 0, -depth)),
            Side(new(x, from, -z), new(-width, 0, 0)),
            Side(new(-x, from, -z), new(0, 0, depth)),
        ];
    }

    /// <summary>The triangle under a roof, standing on the line from corner along the given way.</summary>
    public static Surface Gable(Vector3 corner, Vector3 along, float height)
    {
        var outwards = Vector3.Normalize(Vector3.Cross(along, Vector3.UnitY));
        return new((u, v, o) => corner + along * (0.5f + (u - 0.5f) * (1 - v)) + Vector3.UnitY * (v * height) + outwards * o,
            along.Length(), 0, height);
    }

    /// <summary>A cylinder, cone or anything between; the profile gives the radius at each height, bend moves the axis.</summary>
    public static Surface Round(float from, float to, Func<float, float> radius, Func<float, Vector2>? bend = null, float start = 0, float sweep = 360)
    {
        const float rad = MathF.PI / 180;
        float slope = (radius(0) - radius(1)) / (to - from);
        var tilt = Vector2.Normalize(new Vector2(1, slope));
        return new((u, v, o) =>
        {
            float angle = (start + sweep * u) * rad, r = radius(v) + o * tilt.X;
            var shift = bend?.Invoke(v) ?? Vector2.Zero;
            return new(MathF.Sin(angle) * r + shift.X, from + (to - from) * v + o * tilt.Y, MathF.Cos(angle) * r + shift.Y);
        }, radius(0) * sweep * rad, radius(1) * sweep * rad, MathF.Sqrt((to - from) * (to - from) + (radius(0) - radius(1)) * (radius(0) - radius(1))));
    }

    /// <summary>A round wall seen from inside; start is the middle of what is seen, in degrees.</summary>
    public static Surface Inside(float from, float to, float radius, float start = 180, float sweep = 240)
    {
        const float rad = MathF.PI / 180;
        return new((u, v, o) =>
        {
            float angle = (start + sweep * (0.5f - u)) * rad, r = radius - o;
            return new(MathF.Sin(angle) * r, from + (to - from) * v, MathF.Cos(angle) * r);
        }, radius * sweep * rad, radius * sweep * rad, to - from);
    }

    /// <summary>
    /// The roof side that looks towards +z, ridge along x. Flare lifts the eaves outwards, sag lets the ridge hang:
    /// both together turn a box with a lid into a storybook house.
    /// </summary>
    public static Surface RoofSide(float length, float run, float eave, float ridge, float flare = 0.3f, float sag = 0.25f, float ridgeLength = -1)
    {
        float rise = ridge - eave, top = ridgeLength < 0 ? length : ridgeLength;
        var outwards = Vector3.Normalize(new Vector3(0, run, rise));
        return new((u, v, o) =>
        {
            float y = eave + rise * (v + flare * (v * v - v)) - sag * 4 * u * (1 - u) * (0.25f + 0.75f * v);
            return new Vector3((u - 0.5f) * (length + (top - length) * v), y, run * (1 - v)) + outwards * o;
        }, length, top, MathF.Sqrt(run * run + rise * rise));
    }
}
