namespace Ostrel.Engine.Ui;

/// <summary>Places the children of its object. Derive from <see cref="Row"/>, <see cref="Column"/> or <see cref="Tiles"/> to change their order.</summary>
public abstract class LayoutGroup : Component, IMeasured, IArrangesChildren, ITransformWatcher
{
    [NotCopied] private readonly Extent[] _measured = new Extent[2];
    [NotCopied] private readonly int[] _measuredIn = new int[2];
    private Edges _padding;
    private AlignX _alignX;
    private AlignY _alignY;

    public Edges Padding { get => _padding; set => Set(ref _padding, value); }

    /// <summary>Where the children lie when there is more room than they take.</summary>
    public AlignX AlignX { get => _alignX; set => Set(ref _alignX, value); }
    public AlignY AlignY { get => _alignY; set => Set(ref _alignY, value); }

    /// <summary>The children that take part, in the order in which they are placed.</summary>
    [field: NotCopied] protected List<CanvasTransform> Items { get; } = [];

    /// <summary>Fills <see cref="Items"/>. A group of your own may put them into another order, or take others.</summary>
    protected virtual void Gather()
    {
        foreach (var child in Object.ChildList)
            if (child.Active && !child.IsDestroyed && child.Transform is CanvasTransform transform && child.Get<LayoutItem>() is not { Enabled: true, LeftOut: true }) Items.Add(transform);
    }

    protected abstract Extent MeasureItems(Axis axis);
    protected abstract void ArrangeItems(Axis axis);

    public Extent Measure(Axis axis)
    {
        var pass = Stage.Layouts.Pass;
        if (pass != 0 && _measuredIn[(int)axis] == pass) return _measured[(int)axis];
        GatherAnew();
        _measuredIn[(int)axis] = pass;
        return _measured[(int)axis] = MeasureItems(axis);
    }

    public void Arrange(Axis axis)
    {
        GatherAnew();
        if (Items.Count > 0) ArrangeItems(axis);
    }

    private void GatherAnew()
    {
        Items.Clear();
        Gather();
    }

    /// <summary>The room between the paddings.</summary>
    protected float Inside(Axis axis) =>
        axis == Axis.Horizontal ? Math.Max(0, this.Rect().Width - Padding.Width) : Math.Max(0, this.Rect().Height - Padding.Height);

    /// <summary>The share of unused room that lies before the children: left of them, or above.</summary>
    protected float Before(Axis axis) => (axis == Axis.Horizontal ? (int)AlignX : (int)AlignY) / 2f;

    protected float PaddingBefore(Axis axis) => axis == Axis.Horizontal ? Padding.Left : Padding.Top;
    protected float PaddingOf(Axis axis) => axis == Axis.Horizontal ? Padding.Width : Padding.Height;

    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Object.AskForLayout();
    }

    protected internal override void OnEnabled() => Object.AskForLayout();
    protected internal override void OnDisabled() => Object.AskForLayout();
    public void SizeChanged() => Stage.Layouts.GroupResized(Object);
    public void ChildrenChanged() => Object.AskForLayout();
}
