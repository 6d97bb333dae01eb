namespace Ostrel.Engine.Space;

/// <summary>A band through the air, laid from point to point. It turns its broad side to the player.</summary>
/// <param name="step">How much of the picture each piece takes; 0 for bands that look the same everywhere.</param>
internal struct Band(SpaceBrush brush, Vector2 corner, Vector2 cell, float step)
{
    private Vector3 _last, _left, _right;
    private float _width, _along;
    private uint _tint;
    private int _count;

    public void To(Vector3 at, float width, in Ink ink)
    {
        var tint = ink.Tint;
        if (_count++ > 0)
        {
            var ahead = at - _last;
            if (ahead.LengthSquared() < 1e-8f) return;
            if (_count == 2) (_left, _right) = Sides(_last, ahead, _width);
            var (left, right) = Sides(at, ahead, width);
            Lay(left, right, tint);
            (_left, _right) = (left, right);
        }
        (_last, _width, _tint) = (at, width, tint);
    }

    private readonly (Vector3 Left, Vector3 Right) Sides(Vector3 at, Vector3 ahead, float width)
    {
        var side = Vector3.Normalize(Vector3.Cross(ahead, brush.Lens.Eye - at)) * (width / 2);
        return (at + side, at - side);
    }

    private void Lay(Vector3 left, Vector3 right, uint tint)
    {
        // A picture that is repeated has to end with a piece: pieces never reach over its edge.
        var (from, to) = step == 0 ? (0.5f, 0.5f) : (_along % 1, MathF.Min(1, _along % 1 + step));
        _along += step;
        float x0 = corner.X + cell.X * from, x1 = corner.X + cell.X * to, y0 = corner.Y + cell.Y * 0.02f, y1 = corner.Y + cell.Y * 0.98f;
        brush.Corners(new(_left, new(x0, y0), _tint), new(left, new(x1, y0), tint), new(right, new(x1, y1), tint), new(_right, new(x0, y1), _tint));
    }
}
