namespace Ostrel.Engine.Ui;

/// <summary>
/// The words in which layouts are written. Distances count inwards from the named edges, so that a layout reads like a
/// sketch: <c>panel.Rect().Fill(16)</c>, <c>button.Rect().LowerRight(40, 40, 380, 60)</c>.
/// </summary>
public static class Rects
{
    public static CanvasTransform Rect(this SceneObject on) =>
        on.Transform as CanvasTransform ?? throw new InvalidOperationException($"\"{on}\" does not lie on a canvas.");

    public static CanvasTransform Rect(this Component on) => on.Object.Rect();

    /// <summary>Covers the whole parent but for these margins.</summary>
    public static CanvasTransform Fill(this CanvasTransform r, Edges margins = default)
    {
        (r.AnchorMin, r.AnchorMax) = (Vector2.Zero, Vector2.One);
        (r.OffsetMin, r.OffsetMax) = (new(margins.Left, margins.Bottom), new(-margins.Right, -margins.Top));
        return r;
    }

    public static CanvasTransform Fill(this CanvasTransform r, float margin) => r.Fill(new Edges(margin));

    public static CanvasTransform UpperLeft(this CanvasTransform r, float left, float top, float width, float height) => r.At(new(0, 1), new(left, -top), width, height);
    public static CanvasTransform UpperRight(this CanvasTransform r, float right, float top, float width, float height) => r.At(new(1, 1), new(-right, -top), width, height);
    public static CanvasTransform LowerLeft(this CanvasTransform r, float left, float bottom, float width, float height) => r.At(new(0, 0), new(left, bottom), width, height);
    public static CanvasTransform LowerRight(this CanvasTransform r, float right, float bottom, float width, float height) => r.At(new(1, 0), new(-right, bottom), width, height);
    public static CanvasTransform Upper(this CanvasTransform r, float top, float width, float height) => r.At(new(0.5f, 1), new(0, -top), width, height);
    public static CanvasTransform Lower(this CanvasTransform r, float bottom, float width, float height) => r.At(new(0.5f, 0), new(0, bottom), width, height);
    public static CanvasTransform Middle(this CanvasTransform r, float width, float height) => r.At(new(0.5f), Vector2.Zero, width, height);

    /// <summary>As wide as the parent, at its upper edge.</summary>
    public static CanvasTransform AlongTop(this CanvasTransform r, float height, float top = 0, float left = 0, float right = 0) => r.Along(top: true, height, top, left, right);

    /// <summary>As wide as the parent, at its lower edge.</summary>
    public static CanvasTransform AlongBottom(this CanvasTransform r, float height, float bottom = 0, float left = 0, float right = 0) => r.Along(top: false, height, bottom, left, right);

    /// <summary>As high as the parent, at its left edge.</summary>
    public static CanvasTransform AlongLeft(this CanvasTransform r, float width, float left = 0)
    {
        (r.AnchorMin, r.AnchorMax, r.Pivot) = (Vector2.Zero, new(0, 1), new(0, 0.5f));
        (r.OffsetMin, r.OffsetMax) = (new(left, 0), new(left + width, 0));
        return r;
    }

    /// <summary>Anchor and pivot are the same share, so the rectangle keeps its distance from that edge or corner.</summary>
    public static CanvasTransform At(this CanvasTransform r, Vector2 share, Vector2 position, float width, float height)
    {
        r.AnchorMin = r.AnchorMax = r.Pivot = share;
        r.ExtraSize = new(width, height);
        r.AnchoredPosition = position;
        return r;
    }

    /// <summary>The same, but its middle stands there, around which it turns and grows.</summary>
    public static CanvasTransform Around(this CanvasTransform r, Vector2 share, Vector2 position, float width, float height)
    {
        r.At(share, position, width, height).Pivot = new(0.5f);
        return r;
    }

    private static CanvasTransform Along(this CanvasTransform r, bool top, float height, float edge, float left, float right)
    {
        var y = top ? 1 : 0;
        (r.AnchorMin, r.AnchorMax, r.Pivot) = (new(0, y), new(1, y), new(0.5f, y));
        r.ExtraSize = new(-left - right, height);
        r.AnchoredPosition = new((left - right) / 2, top ? -edge : edge);
        return r;
    }
}
