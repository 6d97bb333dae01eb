using Ostrel.Engine.Ui;

namespace Ostrel.Engine.Space;

/// <summary>
/// The sweep of a blade: a smooth ribbon through the last places of an edge, thinner toward the oldest. A quick blow turns by a
/// quarter of a circle from one frame to the next: between them the blade turns around its grip. It ends by itself once it was
/// told to stop.
/// </summary>
public sealed class BladeTrail : SpacePainting
{
    private const int Most = 24, Between = 6; // pieces for each remembered step

    [NotCopied] private readonly (float Time, Vector3 Grip, Quaternion Turn)[] _places = new (float, Vector3, Quaternion)[Most];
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
        if (Emits && seconds > 0) Add();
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
            // The inner edge is air, and moves outward with age, so that the ribbon ends in a point.
            Piece(brush, body, a.Far, b.Far, Vector3.Lerp(b.Far, b.Near, fresh), Vector3.Lerp(a.Far, a.Near, old), Inks.Body * old, Inks.Body * fresh, inner: 0);
            Vector3 aside = (a.Far - a.Near) * 0.1f, bside = (b.Far - b.Near) * 0.1f;
            Piece(brush, edge, a.Far + aside, b.Far + bside, b.Far - bside, a.Far - aside, Inks.Edge * old, Inks.Edge * fresh, inner: 1);
        }
    }

    private void Add()
    {
        if (_count == Most) Array.Copy(_places, 1, _places, 0, --_count);
        _places[_count++] = (_now, Transform.Position, Transform.Turn);
    }

    private void Piece(SpaceBrush brush, int picture, Vector3 a, Vector3 b, Vector3 c, Vector3 d, in Ink old, in Ink fresh, float inner)
    {
        var (upper, cell) = (Sheet!.CornerOf(picture) + new Vector2(Sheet.Cell.X / 2, Sheet.Cell.Y * 0.02f), new Vector2(0, Sheet.Cell.Y * 0.96f));
        brush.Corners(new(a, upper, old.Tint), new(b, upper, fresh.Tint), new(c, upper + cell, (fresh * inner).Tint), new(d, upper + cell, (old * inner).Tint));
    }

    /// <summary>A place between the remembered ones, on a curve through them.</summary>
    private (float Time, Vector3 Near, Vector3 Far) At(float index)
    {
        var i = Math.Min((int)index, _count - 1);
        var (p, a, b, q) = (_places[Math.Max(i - 1, 0)], _places[i], _places[Math.Min(i + 1, _count - 1)], _places[Math.Min(i + 2, _count - 1)]);
        var t = index - i;
        var (grip, turn) = (Curves.Through(p.Grip, a.Grip, b.Grip, q.Grip, t), Quaternion.Slerp(a.Turn, b.Turn, t));
        return (a.Time + (b.Time - a.Time) * t, grip + Vector3.Transform(Edge.Near * Transform.Scale, turn), grip + Vector3.Transform(Edge.Far * Transform.Scale, turn));
    }
}
