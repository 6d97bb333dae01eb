using System.Runtime.InteropServices;

namespace Ostrel.ContentBuilder.Kit;

/// <summary>One corner of a triangle. Colours are linear; light is added later by the baker.</summary>
public struct Corner
{
    public Vector3 Position;
    public Vector3 Normal;
    public Vector3 Colour;
    /// <summary>Light of its own, by day and night (embers, runes).</summary>
    public Vector3 Fire;
    /// <summary>Light of its own in the evening only (windows, lanterns).</summary>
    public Vector3 Lamp;
    /// <summary>How far off the surface light is gathered. Leaves need more than stone, or they shade themselves black.</summary>
    public float Lift;
    public Vector2 Brush;
    /// <summary>How far it moves while the game runs: above zero in the wind, below zero as fire does.</summary>
    public float Sway;
}

/// <summary>
/// A named thing made of many small jittered pieces, all merged into one mesh.
/// Pieces are placed in nested frames: <c>using (model.At(...)) { ... }</c>.
/// </summary>
public sealed class Model(string name, int seed = 1)
{
    public string Name { get; set; } = name;
    public List<Corner> Corners { get; } = [];
    public List<int> Triangles { get; } = [];
    public Random Dice { get; } = new(seed);

    /// <summary>The player can point at it and click it.</summary>
    public bool Clickable { get; init; }
    public bool TwoSided { get; init; }

    /// <summary>Seen, but no hindrance to light: the bright day behind a window.</summary>
    public bool Airy { get; init; }

    /// <summary>Light that pieces added from now on give off: always, or from dusk on.</summary>
    public Vector3 Fire { get; set; }
    public Vector3 Lamp { get; set; }
    public float Lift { get; set; } = 0.03f;
    public float Sway { get; set; }

    Matrix4x4 _frame = Matrix4x4.Identity;

    public Frame At(float x, float y, float z, float turn = 0, float scale = 1, float lean = 0, float pitch = 0) =>
        At(new Vector3(x, y, z), turn, scale, lean, pitch);

    /// <summary>Angles are in degrees: turn about the vertical, lean sideways, pitch forwards.</summary>
    public Frame At(Vector3 position, float turn = 0, float scale = 1, float lean = 0, float pitch = 0)
    {
        var before = _frame;
        const float rad = MathF.PI / 180;
        _frame = Matrix4x4.CreateScale(scale)
            * Matrix4x4.CreateRotationX(pitch * rad)
            * Matrix4x4.CreateRotationZ(lean * rad)
            * Matrix4x4.CreateRotationY(turn * rad)
            * Matrix4x4.CreateTranslation(position)
            * before;
        return new Frame(this, before);
    }

    public readonly struct Frame(Model model, Matrix4x4 before) : IDisposable
    {
        public void Dispose() => model._frame = before;
    }

    public Vector3 ToWorld(Vector3 local) => Vector3.Transform(local, _frame);

    public float Between(float low, float high) => low + (high - low) * Dice.NextSingle();

    /// <summary>A value near one, for uneven sizes and tints.</summary>
    public float Uneven(float by) => 1 + (Dice.NextSingle() * 2 - 1) * by;

    public Vector3 Jitter(float by) => new(Between(-by, by), Between(-by, by), Between(-by, by));

    public Vector3 Pick(Vector3[] colours) => colours[Dice.Next(colours.Length)] * Uneven(0.09f);

    /// <summary>Corners run counter-clockwise as seen from outside.</summary>
    public void Quad(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector3 ca, Vector3 cb, Vector3 cc, Vector3 cd)
    {
        a = ToWorld(a); b = ToWorld(b); c = ToWorld(c); d = ToWorld(d);
        var normal = Vector3.Cross(c - a, d - b);
        if (normal.LengthSquared() < 1e-12f) return;
        normal = Vector3.Normalize(normal);
        int first = Corners.Count;
        Add(a, normal, ca); Add(b, normal, cb); Add(c, normal, cc); Add(d, normal, cd);
        KeepBrushNear(first);
        Triangles.AddRange([first, first + 1, first + 2, first, first + 2, first + 3]);
    }

    public void Quad(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector3 low, Vector3 high) => Quad(a, b, c, d, low, low, high, high);

    public void Triangle(Vector3 a, Vector3 b, Vector3 c, Vector3 ca, Vector3 cb, Vector3 cc)
    {
        a = ToWorld(a); b = ToWorld(b); c = ToWorld(c);
        var normal = Vector3.Cross(b - a, c - a);
        if (normal.LengthSquared() < 1e-12f) return;
        normal = Vector3.Normalize(normal);
        int first = Corners.Count;
        Add(a, normal, ca); Add(b, normal, cb); Add(c, normal, cc);
        KeepBrushNear(first);
        Triangles.AddRange([first, first + 1, first + 2]);
    }

    /// <summary>A triangle with normals of the caller's choice, for soft shapes such as foliage.</summary>
    public void SoftTriangle(Vector3 a, Vector3 b, Vector3 c, Vector3 na, Vector3 nb, Vector3 nc, Vector3 ca, Vector3 cb, Vector3 cc)
    {
        int first = Corners.Count;
        Add(ToWorld(a), Turn(na), ca); Add(ToWorld(b), Turn(nb), cb); Add(ToWorld(c), Turn(nc), cc);
        KeepBrushNear(first);
        Triangles.AddRange([first, first + 1, first + 2]);
    }

    /// <summary>The brush tile repeats, so whole tiles may be left out: small numbers are kept more exactly.</summary>
    void KeepBrushNear(int first)
    {
        var shift = new Vector2(MathF.Round(Corners[first].Brush.X), MathF.Round(Corners[first].Brush.Y));
        foreach (ref var corner in CollectionsMarshal.AsSpan(Corners)[first..]) corner.Brush -= shift;
    }

    Vector3 Turn(Vector3 normal) => Vector3.Normalize(Vector3.TransformNormal(normal, _frame));

    void Add(Vector3 position, Vector3 normal, Vector3 colour)
    {
        var flat = Vector3.Abs(normal);
        var brush = flat.Y > flat.X && flat.Y > flat.Z ? new Vector2(position.X, position.Z)
            : flat.X > flat.Z ? new Vector2(position.Z, position.Y) : new Vector2(position.X, position.Y);
        Corners.Add(new Corner
        {
            Position = position, Normal = normal, Colour = colour,
            Fire = Fire, Lamp = Lamp, Lift = Lift, Brush = brush * 0.31f, Sway = Sway,
        });
    }
}
