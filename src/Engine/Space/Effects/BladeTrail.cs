using Ostrel.Engine.Ui;

namespace Ostrel.Engine.Space;

/// <summary>
/// The sweep of a blade: a smooth ribbon through the last places of an edge, thinner toward the oldest. It ends by itself
/// once it was told to stop.
/// </summary>
public sealed class BladeTrail : SpacePainting
{
    private const int Most = 24, Between = 3; // pieces for each remembered step

    [NotCopied] private readonly (float Time, Vector3 Near, Vector3 Far)[] _places = new (float, Vector3, Vector3)[Most];
    private int _count;
    private float _now;

    public EffectSheet? Sheet { get; set; }
    public (Ink Edge, Ink Body) Inks { get; set; }

    /// <summary>The edge of the blade in its own measures.</summary>
    public (Vector3 Near, Vector3 Far) Edge { get; set; }

    /// <summary>How long each place can be seen.</summary>
    public float Life { get; set; } = 0.16f;

    /// <summary>False: what there is fades, and nothing is added.</summary>
    public bool Emits { get; set; } = true;

    public override Texture? Texture => Sheet?.Texture;

    protected internal override void OnLateUpdate()
    {
        var seconds = Stage.Time.Frame * (Object.GetAbove<Animator>()?.Speed ?? 1); // who stands still in the middle of a blow keeps its trail
        _now += seconds;
        if (Emits && seconds > 0) Add(Transform.ToWorld(Edge.Near), Transform.ToWorld(Edge.Far));
        else if (!Emits && (_count == 0 || _now - _places[_count - 1].Time > Life)) Destroy();
    }

    public override void Paint(SpaceBrush brush)
    {
        if (Sheet is null) return;
        var (edge, body) = (Sheet.Find("band"), Sheet.Find("plain"));
        for (var i = 0; i < (_count - 1) * Between; i++)
        {
            var (a, b) = (At((float)i / Between), At((i + 1f) / Between));
            var (old, fresh) = (Math.Clamp(1 - (_now - a.Time) / Life, 0, 1), 1 - (_now - b.Time) / Life);
            if (fresh <= 0) continue;
            // The inner edge moves outward with age, so that the ribbon ends in a point.
            Piece(brush, body, a.Far, b.Far, Vector3.Lerp(b.Far, b.Near, fresh), Vector3.Lerp(a.Far, a.Near, old), Inks.Body * (old * 0.85f), Inks.Body * (fresh * 0.85f));
            Vector3 aside = (a.Far - a.Near) * 0.1f, bside = (b.Far - b.Near) * 0.1f;
            Piece(brush, edge, a.Far + aside, b.Far + bside, b.Far - bside, a.Far - aside, Inks.Edge * old, Inks.Edge * fresh);
        }
    }

    private void Add(Vector3 near, Vector3 far)
    {
        if (_count == Most) Array.Copy(_places, 1, _places, 0, --_count);
        _places[_count++] = (_now, near, far);
    }

    private void Piece(SpaceBrush brush, int picture, Vector3 a, Vector3 b, Vector3 c, Vector3 d, in Ink old, in Ink fresh)
    {
        var (upper, cell) = (Sheet!.CornerOf(picture) + new Vector2(Sheet.Cell.X / 2, Sheet.Cell.Y * 0.02f), new Vector2(0, Sheet.Cell.Y * 0.96f));
        brush.Corners(new(a, upper, old.Tint), new(b, upper, fresh.Tint), new(c, upper + cell, fresh.Tint), new(d, upper + cell, old.Tint));
    }

    /// <summary>A place between the remembered ones, on a curve through them.</summary>
    private (float Time, Vector3 Near, Vector3 Far) At(float index)
    {
        var i = Math.Min((int)index, _count - 1);
        var (p, a, b, q) = (_places[Math.Max(i - 1, 0)], _places[i], _places[Math.Min(i + 1, _count - 1)], _places[Math.Min(i + 2, _count - 1)]);
        var t = index - i;
        return (a.Time + (b.Time - a.Time) * t, Curves.Through(p.Near, a.Near, b.Near, q.Near, t), Curves.Through(p.Far, a.Far, b.Far, q.Far, t));
    }
}
