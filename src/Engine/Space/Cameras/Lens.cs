namespace Ostrel.Engine.Space;

/// <summary>How a point of the world falls onto a picture. Pixels are counted from the lower left corner.</summary>
public readonly struct Lens
{
    private readonly Matrix4x4 _look, _backLook;
    private readonly Vector2 _half;
    private readonly bool _flat;

    /// <param name="half">Half the width and height of what is seen: at a distance of 1, or everywhere when <paramref name="flat"/>.</param>
    private Lens(Vector3 eye, Quaternion turn, Vector2 half, bool flat, Vector2 size, float near, float far)
    {
        (Eye, _half, _flat, Size) = (eye, half, flat, size);
        Ahead = Vector3.Transform(Vector3.UnitZ, turn);
        _look = Matrix4x4.CreateLookAt(eye, eye + Ahead, Vector3.Transform(Vector3.UnitY, turn));
        Matrix4x4.Invert(_look, out _backLook);
        var depth = far - near;
        var glass = flat
            ? new Matrix4x4(1 / half.X, 0, 0, 0, 0, 1 / half.Y, 0, 0, 0, 0, -2 / depth, 0, 0, 0, -(far + near) / depth, 1)
            : new Matrix4x4(1 / half.X, 0, 0, 0, 0, 1 / half.Y, 0, 0, 0, 0, -(far + near) / depth, -1, 0, 0, -2 * far * near / depth, 0);
        Matrix = _look * glass;
    }

    /// <param name="field">Degrees from the lower to the upper edge.</param>
    public static Lens Perspective(Vector3 eye, Quaternion turn, float field, Vector2 size, float near = 1, float far = 900)
    {
        // Places are built for 16:9. A wider picture sees less height instead of the world's end.
        var high = MathF.Tan(field * MathF.PI / 360) * MathF.Min(1, 16f / 9 * size.Y / size.X);
        return new(eye, turn, new(high * size.X / size.Y, high), flat: false, size, near, far);
    }

    /// <param name="halfHeight">Half of what is seen from the lower to the upper edge.</param>
    public static Lens Orthographic(Vector3 eye, Quaternion turn, float halfHeight, Vector2 size, float near = 1, float far = 900) =>
        new(eye, turn, new(halfHeight * size.X / size.Y, halfHeight), flat: true, size, near, far);

    public Vector3 Eye { get; }
    public Vector3 Ahead { get; }

    /// <summary>The picture in pixels.</summary>
    public Vector2 Size { get; }

    /// <summary>From the world to OpenGL's cube, whose depths go from -1 to 1.</summary>
    public Matrix4x4 Matrix { get; }

    /// <summary>To the right and up on the picture, as ways in the world.</summary>
    public Vector3 Right => new(_backLook.M11, _backLook.M12, _backLook.M13);
    public Vector3 Up => new(_backLook.M21, _backLook.M22, _backLook.M23);

    /// <summary>Pixels and, as z, how far in front of the eye the point lies: below zero it is behind.</summary>
    public Vector3 ToScreen(Vector3 point)
    {
        var seen = Vector3.Transform(point, _look);
        var away = -seen.Z;
        var share = new Vector2(seen.X, seen.Y) / _half / (_flat ? 1 : MathF.Max(MathF.Abs(away), 1e-6f));
        return new((share + Vector2.One) / 2 * Size, away);
    }

    /// <summary>What lies behind a pixel.</summary>
    public Ray ToRay(Vector2 pixel)
    {
        var at = (pixel / Size * 2 - Vector2.One) * _half;
        return _flat
            ? new(Vector3.Transform(new Vector3(at, 0), _backLook), Ahead)
            : new(Eye, Vector3.Normalize(Vector3.TransformNormal(new Vector3(at, -1), _backLook)));
    }

    /// <summary>Pixels that a metre takes at this point.</summary>
    public float PixelsPerMetre(Vector3 point) =>
        Size.Y / 2 / _half.Y / (_flat ? 1 : MathF.Max(Vector3.Dot(point - Eye, Ahead), 0.01f));

    /// <summary>Whether any of a ball can be on the picture.</summary>
    public bool Sees(Vector3 middle, float radius)
    {
        var at = Vector3.Transform(middle, _look);
        if (-at.Z < -radius) return false;
        var room = _flat ? _half : _half * -at.Z;
        var edge = _flat ? Vector2.One : new(MathF.Sqrt(1 + _half.X * _half.X), MathF.Sqrt(1 + _half.Y * _half.Y));
        return MathF.Abs(at.X) <= room.X + radius * edge.X && MathF.Abs(at.Y) <= room.Y + radius * edge.Y;
    }
}
