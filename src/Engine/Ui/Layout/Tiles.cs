/*
 * Lays children out in a grid of equal tiles, filling each line before the next. Both measuring
 * and arranging take the column count from Across, which without fixed Columns depends on the
 * rectangle's present width, so widths must be settled before heights are measured.
 */
namespace Ostrel.Engine.Ui;

/// <summary>Children of one size, from left to right and then downwards.</summary>
public class Tiles : LayoutGroup
{
    private Vector2 _tile = new(100), _spacing;
    private int _columns;

    public Vector2 Tile { get => _tile; set => Set(ref _tile, value); }
    public Vector2 Spacing { get => _spacing; set => Set(ref _spacing, value); }

    /// <summary>How many stand side by side; 0 means as many as there is room for.</summary>
    public int Columns { get => _columns; set => Set(ref _columns, value); }

    protected override Extent MeasureItems(Axis axis)
    {
        if (axis == Axis.Vertical) return Extent.Fixed(Taken(axis, (Items.Count + Across - 1) / Across) + PaddingOf(axis));
        var most = Taken(axis, Columns > 0 ? Columns : Items.Count) + PaddingOf(axis);
        // Without fixed Columns one tile's width is enough, as the rest can wrap; an empty group
        // asks for its padding only.
        return new(Columns > 0 ? most : Math.Min(most, Tile.X + PaddingOf(axis)), most);
    }

    protected override void ArrangeItems(Axis axis)
    {
        var across = Across;
        // Rounds up: 7 children at 3 across make 3 lines.
        var lines = axis == Axis.Horizontal ? Math.Min(across, Items.Count) : (Items.Count + across - 1) / across;
        var start = PaddingBefore(axis) + Math.Max(0, Inside(axis) - Taken(axis, lines)) * Before(axis);
        var (length, pitch) = axis == Axis.Horizontal ? (Tile.X, Tile.X + Spacing.X) : (Tile.Y, Tile.Y + Spacing.Y);
        for (var i = 0; i < Items.Count; i++)
            Items[i].Span(axis, start + pitch * (axis == Axis.Horizontal ? i % across : i / across), length);
    }

    /// <summary>
    /// At 320 inside, tiles of 100 and spacing 10, 330.01 / 110 gives 3; the 0.01 keeps rounding
    /// from losing a column that just fits.
    /// </summary>
    private int Across => Columns > 0 ? Columns :
        Math.Max(1, (int)((Inside(Axis.Horizontal) + Spacing.X + 0.01f) / Math.Max(1, Tile.X + Spacing.X)));

    private float Taken(Axis axis, int count) =>
        axis == Axis.Horizontal ? count * Tile.X + Math.Max(0, count - 1) * Spacing.X : count * Tile.Y + Math.Max(0, count - 1) * Spacing.Y;
}
