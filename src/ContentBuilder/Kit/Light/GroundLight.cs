/*
 * Lights the painting of the ground: Ground.Painting builds one instance, then calls At from
 * parallel rows, which works because nothing changes once the constructor returns. The constructor
 * runs three stages in order: Gather fills _soft and _known from coarse to fine, Whole adds sun
 * and lamps, and Smooth blurs the sum into _map. Ground.Mesh must have run before, since Spot
 * reads mesh heights that only Mesh fills.
 */
namespace Ostrel.ContentBuilder.Kit;

/// <summary>
/// The light that lies on the ground, as a square map over it. Shadows of sun and lamps are sharp and worked out for every
/// spot. Soft light is first gathered on a coarse grid; finer spots in between ask again only where their neighbours differ.
/// </summary>
sealed class GroundLight
{
    /// <summary>
    /// A power of two, so that halving ends at 1 and each finer grid contains the coarser one.
    /// </summary>
    const int Coarsest = 8;

    readonly Ground _ground;
    readonly Baker _baker;
    readonly Outlook _view;
    readonly int _size;
    readonly Vector3[] _soft, _map;
    readonly bool[] _known;

    public GroundLight(Ground ground, Baker baker, Outlook view)
    {
        (_ground, _baker, _view, _size) = (ground, baker, view, ground.LightSize);
        (_soft, _known) = (new Vector3[_size * _size], new bool[_size * _size]);
        // Each pass finishes before the next begins, so Between reads only neighbours settled
        // earlier, while parallel lines write only their own cells.
        for (int step = Coarsest; step > 0; step /= 2)
            Parallel.For(0, (_size + step - 1) / step, line =>
            {
                for (int column = 0; column < _size; column += step) Gather(column, line * step, step);
            });
        _map = Smooth(Whole());
    }

    /// <param name="share">0 to 1 across, 0 to 1 from back to front.</param>
    public Vector3 At(Vector2 share)
    {
        // Samples sit at cell centres, hence the half. The upper limit keeps the next column and
        // row inside the map: at size 768, share 1 gives 766.999, which blends cells 766 and 767.
        float x = Math.Clamp(share.X * _size - 0.5f, 0, _size - 1.001f), y = Math.Clamp(share.Y * _size - 0.5f, 0, _size - 1.001f);
        int ix = (int)x, iy = (int)y, at = iy * _size + ix;
        return Vector3.Lerp(Vector3.Lerp(_map[at], _map[at + 1], x - ix), Vector3.Lerp(_map[at + _size], _map[at + _size + 1], x - ix), y - iy);
    }

    Vector3 Spot(int column, int row)
    {
        var share = new Vector2((column + 0.5f) / _size, (row + 0.5f) / _size);
        var spot = _ground.Spot(share);
        return new(spot.X, _ground.MeshHeight(share) + 0.05f + _ground.Rough * 0.2f, spot.Y);
    }

    Vector3 Normal(Vector3 spot) => _ground.Normal(spot.X, spot.Z, 0.4f);

    void Gather(int column, int row, int step)
    {
        // Points of the coarser grid were tried in an earlier pass and are not asked again, even
        // if they stayed unknown.
        if (step < Coarsest && (row % (step * 2) == 0 && column % (step * 2) == 0 || Between(column, row, step))) return;
        int at = row * _size + column;
        var spot = Spot(column, row);
        if (_view.Holds(spot, 2.5f)) _known[at] = _baker.Soft(spot, Normal(spot), (uint)at * 7919u, out _soft[at]);
    }

    /// <summary>Takes the light between four neighbours that are much alike.</summary>
    bool Between(int column, int row, int step)
    {
        // The wider the gap, the more alike the four corners must be before rays are saved.
        float alike = step == 4 ? 0.08f : step == 2 ? 0.2f : 0.6f;
        // Past the far rim a corner falls back to the near one: at size 768 and step 4, column 764
        // would need 768, so both are 760.
        int wide = step * 2, c0 = column / wide * wide, r0 = row / wide * wide, c1 = c0 + wide < _size ? c0 + wide : c0, r1 = r0 + wide < _size ? r0 + wide : r0;
        int a = r0 * _size + c0, b = r0 * _size + c1, c = r1 * _size + c0, d = r1 * _size + c1, at = row * _size + column;
        if (!(_known[a] && _known[b] && _known[c] && _known[d] && Difference(_soft[a], _soft[b], _soft[c], _soft[d]) < alike)) return false;
        float x = (column - c0) / (float)wide, y = (row - r0) / (float)wide;
        _soft[at] = Vector3.Lerp(Vector3.Lerp(_soft[a], _soft[b], x), Vector3.Lerp(_soft[c], _soft[d], x), y);
        return _known[at] = true;
    }

    static float Difference(Vector3 a, Vector3 b, Vector3 c, Vector3 d)
    {
        float p = a.X + a.Y + a.Z, q = b.X + b.Y + b.Z, r = c.X + c.Y + c.Z, s = d.X + d.Y + d.Z;
        float most = MathF.Max(MathF.Max(p, q), MathF.Max(r, s));
        // Sums of 1, 0.95, 0.97 and 0.9 differ by 0.1: too much at step 4, alike enough at step 2.
        return most <= 0 ? 0 : 1 - MathF.Min(MathF.Min(p, q), MathF.Min(r, s)) / most;
    }

    Vector3[] Whole()
    {
        var whole = new Vector3[_soft.Length];
        Parallel.For(0, _size, row =>
        {
            for (int column = 0; column < _size; column++)
            {
                int at = row * _size + column;
                if (!_known[at]) continue;
                var spot = Spot(column, row);
                if (_view.Holds(spot, 2)) whole[at] = _soft[at] + _baker.Hard(spot, Normal(spot), (uint)at * 7919u);
            }
        });
        return whole;
    }

    /// <summary>A small blur hides the grain of few rays; buried spots borrow from their neighbours.</summary>
    Vector3[] Smooth(Vector3[] light)
    {
        var smooth = new Vector3[light.Length];
        Parallel.For(0, _size, row =>
        {
            for (int column = 0; column < _size; column++)
            {
                var sum = Vector3.Zero; float weight = 0;
                for (int y = Math.Max(0, row - 1); y <= Math.Min(_size - 1, row + 1); y++)
                    for (int x = Math.Max(0, column - 1); x <= Math.Min(_size - 1, column + 1); x++)
                    {
                        if (!_known[y * _size + x]) continue;
                        float w = x == column && y == row ? 3 : 1;
                        sum += light[y * _size + x] * w; weight += w;
                    }
                // Without a known spot among the nine, a dim grey stands in and avoids dividing by
                // zero.
                smooth[row * _size + column] = weight > 0 ? sum / weight : new Vector3(0.12f);
            }
        });
        return smooth;
    }
}
