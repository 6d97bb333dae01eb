namespace Ostrel.Engine.Ui;

/// <summary>Children side by side, from left to right.</summary>
public class Row : Line
{
    protected override Axis Along => Axis.Horizontal;
}

/// <summary>Children below one another, the first on top.</summary>
public class Column : Line
{
    protected override Axis Along => Axis.Vertical;
}

/// <summary>
/// What <see cref="Row"/> and <see cref="Column"/> share. Along the line each child gets what it prefers; when that is too
/// much, all shrink towards their minimum; what is left over goes to those that ask for a share.
/// </summary>
public abstract class Line : LayoutGroup
{
    private float _spacing;
    private bool _stretchesAcross = true, _stretchesAlong, _keepsSizes;

    public float Spacing { get => _spacing; set => Set(ref _spacing, value); }

    /// <summary>Children are as high as the row, or as wide as the column. Off: as they prefer.</summary>
    public bool StretchesAcross { get => _stretchesAcross; set => Set(ref _stretchesAcross, value); }

    /// <summary>Children divide the room that is left over, also when none asks for it.</summary>
    public bool StretchesAlong { get => _stretchesAlong; set => Set(ref _stretchesAlong, value); }

    /// <summary>Children are only moved: each keeps the size it was given.</summary>
    public bool KeepsSizes { get => _keepsSizes; set => Set(ref _keepsSizes, value); }

    protected abstract Axis Along { get; }

    protected override Extent MeasureItems(Axis axis)
    {
        var (minimum, preferred, share) = (0f, 0f, 0f);
        foreach (var item in Items)
        {
            var extent = Ask(item, axis);
            if (axis == Along) (minimum, preferred, share) = (minimum + extent.Minimum, preferred + extent.Preferred, share + extent.Share);
            else (minimum, preferred, share) = (Math.Max(minimum, extent.Minimum), Math.Max(preferred, extent.Preferred), Math.Max(share, extent.Share));
        }
        var more = PaddingOf(axis) + (axis == Along ? Gaps : 0);
        return new(minimum + more, preferred + more, share);
    }

    protected override void ArrangeItems(Axis axis)
    {
        if (axis == Along) PlaceAlong(axis);
        else PlaceAcross(axis);
    }

    private float Gaps => Spacing * Math.Max(0, Items.Count - 1);

    private Extent Ask(CanvasTransform item, Axis axis) => KeepsSizes ? Extent.Fixed(item.Given(axis)) : Extent.Of(item.Object, axis);

    private void PlaceAcross(Axis axis)
    {
        var inside = Inside(axis);
        foreach (var item in Items)
        {
            var extent = Ask(item, axis);
            var stretches = !KeepsSizes && (StretchesAcross || extent.Share > 0);
            var length = KeepsSizes ? extent.Preferred : Math.Clamp(stretches ? inside : Math.Min(extent.Preferred, inside), Math.Min(extent.Minimum, extent.Maximum), extent.Maximum);
            item.Span(axis, PaddingBefore(axis) + (inside - length) * Before(axis), length);
        }
    }

    private void PlaceAlong(Axis axis)
    {
        var (minimum, preferred, shares) = (0f, 0f, 0f);
        foreach (var item in Items)
        {
            var extent = Ask(item, axis);
            (minimum, preferred, shares) = (minimum + extent.Minimum, preferred + extent.Preferred, shares + ShareOf(extent));
        }
        var room = Inside(axis) - Gaps;
        var towardsPreferred = preferred > minimum ? Math.Clamp((room - minimum) / (preferred - minimum), 0, 1) : 1;
        var rest = Math.Max(0, room - preferred);
        var at = PaddingBefore(axis) + (shares > 0 ? 0 : Math.Max(0, room - preferred) * Before(axis));
        foreach (var item in Items)
        {
            var extent = Ask(item, axis);
            var length = extent.Minimum + (extent.Preferred - extent.Minimum) * towardsPreferred;
            if (shares > 0)
            {
                var own = Math.Min(rest * ShareOf(extent) / shares, extent.Maximum - length);
                // What a capped child leaves goes to those after it.
                (rest, shares, length) = (rest - own, shares - ShareOf(extent), length + own);
            }
            item.Span(axis, at, length);
            at += length + Spacing;
        }
    }

    private float ShareOf(Extent extent) => KeepsSizes ? 0 : StretchesAlong ? Math.Max(1, extent.Share) : extent.Share;
}
