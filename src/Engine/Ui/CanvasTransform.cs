namespace Ostrel.Engine.Ui;

/// <summary>
/// The place of a canvas object: a rectangle tied to that of its parent. Anchors are shares of the parent from its lower
/// left corner, everything else is canvas units with y upwards.
/// </summary>
public sealed class CanvasTransform : Transform
{
    private Vector2 _anchorMin = new(0.5f), _anchorMax = new(0.5f), _pivot = new(0.5f), _anchored, _extra, _given;
    [NotCopied] private Vector2 _size;
    [NotCopied] private bool _sizeStale = true;
    private float _depth;

    public Vector2 AnchorMin { get => _anchorMin; set { if (_anchorMin != value) { _anchorMin = value; Resized(); } } }
    public Vector2 AnchorMax { get => _anchorMax; set { if (_anchorMax != value) { _anchorMax = value; Resized(); } } }

    /// <summary>The point of the rectangle that is moved, turned and scaled: a share of its own size.</summary>
    public Vector2 Pivot { get => _pivot; set { if (_pivot != value) { _pivot = value; Resized(); } } }

    /// <summary>How far the pivot lies from its share of the anchors' area.</summary>
    public Vector2 AnchoredPosition { get => _anchored; set { if (_anchored != value) { _anchored = value; Moved(); } } }

    /// <summary>By how much the rectangle is larger than the anchors' area; its whole size when the anchors are one point.</summary>
    public Vector2 ExtraSize
    {
        get => _extra;
        set
        {
            if (_extra == value) return;
            _given = new(value.X == _extra.X ? _given.X : value.X, value.Y == _extra.Y ? _given.Y : value.Y);
            _extra = value;
            Resized();
            Object.Stage.Layouts.GivenSize(Object);
        }
    }

    /// <summary>From the lower left corner of the anchors' area to that of the rectangle.</summary>
    public Vector2 OffsetMin
    {
        get => _anchored - _extra * _pivot;
        set { var max = OffsetMax; ExtraSize = max - value; AnchoredPosition = value + _extra * _pivot; }
    }

    /// <summary>From the upper right corner of the anchors' area to that of the rectangle. Both offsets at zero fill the area.</summary>
    public Vector2 OffsetMax
    {
        get => _anchored + _extra * (Vector2.One - _pivot);
        set { var min = OffsetMin; ExtraSize = value - min; AnchoredPosition = min + _extra * _pivot; }
    }

    public Vector2 Size
    {
        get
        {
            if (!_sizeStale) return _size;
            _size = (_anchorMax - _anchorMin) * ParentSize + _extra;
            _sizeStale = false;
            return _size;
        }
        set => ExtraSize = value - (_anchorMax - _anchorMin) * ParentSize;
    }

    public float Width { get => Size.X; set => Size = Size with { X = value }; }
    public float Height { get => Size.Y; set => Size = Size with { Y = value }; }

    /// <summary>The lower left corner, seen from the pivot.</summary>
    public Vector2 Corner => -Size * _pivot;

    public override Vector3 LocalPosition
    {
        get
        {
            var point = (_anchorMin + (_anchorMax - _anchorMin) * _pivot) * ParentSize + _anchored;
            return new(point - ParentPivot * ParentSize, _depth);
        }
        set
        {
            _depth = value.Z;
            AnchoredPosition = new Vector2(value.X, value.Y) + ParentPivot * ParentSize - (_anchorMin + (_anchorMax - _anchorMin) * _pivot) * ParentSize;
            Moved();
        }
    }

    private Vector2 ParentSize => Object.Parent?.Transform is CanvasTransform parent ? parent.Size : Vector2.Zero;
    private Vector2 ParentPivot => Object.Parent?.Transform is CanvasTransform parent ? parent.Pivot : Vector2.Zero;

    /// <summary>Where it lies in the window, in pixels from the lower left corner.</summary>
    public Area InWindow
    {
        get
        {
            var (low, high) = (ToWorld(Vector2.Zero), ToWorld(Size));
            return new(low.X, low.Y, high.X - low.X, high.Y - low.Y);
        }
    }

    /// <summary>Whether a point of the world (pixels on an overlay canvas, y upwards) lies in the rectangle.</summary>
    public bool Contains(Vector2 world)
    {
        var at = FromWorld(world);
        return at.X >= 0 && at.Y >= 0 && at.X < Width && at.Y < Height;
    }

    /// <summary>A point of the world in units from the lower left corner.</summary>
    public Vector2 FromWorld(Vector2 world)
    {
        var local = ToLocal(new(world, Position.Z));
        return new Vector2(local.X, local.Y) - Corner;
    }

    /// <summary>A point in units from the lower left corner, as a point of the world.</summary>
    public Vector2 ToWorld(Vector2 own)
    {
        var world = ToWorld(new Vector3(own + Corner, 0));
        return new(world.X, world.Y);
    }

    // Layout

    /// <summary>The size last set from outside, whatever groups have made of it since.</summary>
    internal float Given(Axis axis) => axis == Axis.Horizontal ? _given.X : _given.Y;

    [NotCopied] internal bool AskedForLayout, AskedForResize;
    [NotCopied] internal Vector2 ToldSize = new(float.NaN);

    /// <summary>Lies so far from the parent's left or upper edge, and is so long.</summary>
    internal void Span(Axis axis, float from, float length)
    {
        if (axis == Axis.Horizontal) Arrange(axis, anchor: 0, length, from + length * _pivot.X);
        else Arrange(axis, anchor: 1, length, -from - length * (1 - _pivot.Y));
    }

    /// <summary>Takes this length around its pivot. Its anchors on this axis become one.</summary>
    internal void FitTo(Axis axis, float length)
    {
        if (axis == Axis.Horizontal) Arrange(axis, _anchorMin.X, length, _anchored.X);
        else Arrange(axis, _anchorMin.Y, length, _anchored.Y);
    }

    private void Arrange(Axis axis, float anchor, float length, float at)
    {
        var (min, max, extra, anchored) = axis == Axis.Horizontal
            ? (_anchorMin with { X = anchor }, _anchorMax with { X = anchor }, _extra with { X = length }, _anchored with { X = at })
            : (_anchorMin with { Y = anchor }, _anchorMax with { Y = anchor }, _extra with { Y = length }, _anchored with { Y = at });
        var resized = extra != _extra || min != _anchorMin || max != _anchorMax;
        if (!resized && anchored == _anchored) return;
        (_anchorMin, _anchorMax, _extra, _anchored) = (min, max, extra, anchored);
        if (resized) Resized();
        else Moved();
    }

    /// <summary>Size and place are worked out anew when next asked for, here and below. Nothing below is fresh while this is stale.</summary>
    internal void Resized()
    {
        if (_sizeStale) return;
        _sizeStale = true;
        base.Moved();
        Object.SizeChanged();
        foreach (var child in Object.ChildList)
            if (child.Transform is CanvasTransform transform) transform.Resized();
    }

    internal override void Reparented()
    {
        Resized();
        Moved();
    }
}
