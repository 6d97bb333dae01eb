namespace Ostrel.Engine.Ui;

/// <summary>Says how its object is to be treated by the group that holds it. What is not set is left to the object's own contents.</summary>
public sealed class LayoutItem : Component
{
    private float? _minimumWidth, _preferredWidth, _maximumWidth, _shareOfWidth, _minimumHeight, _preferredHeight, _maximumHeight, _shareOfHeight;
    private bool _leftOut;

    public float? MinimumWidth { get => _minimumWidth; set => Set(ref _minimumWidth, value); }
    public float? PreferredWidth { get => _preferredWidth; set => Set(ref _preferredWidth, value); }
    public float? MaximumWidth { get => _maximumWidth; set => Set(ref _maximumWidth, value); }
    public float? MinimumHeight { get => _minimumHeight; set => Set(ref _minimumHeight, value); }
    public float? PreferredHeight { get => _preferredHeight; set => Set(ref _preferredHeight, value); }
    public float? MaximumHeight { get => _maximumHeight; set => Set(ref _maximumHeight, value); }

    /// <summary>The item's share of the width that all others leave.</summary>
    public float? ShareOfWidth { get => _shareOfWidth; set => Set(ref _shareOfWidth, value); }
    public float? ShareOfHeight { get => _shareOfHeight; set => Set(ref _shareOfHeight, value); }

    /// <summary>The group places its other children as if this one were not there.</summary>
    public bool LeftOut
    {
        get => _leftOut;
        set { if (_leftOut != value) { _leftOut = value; Object.AskForLayout(); } }
    }

    internal Extent Adjust(Axis axis, Extent own)
    {
        var (minimum, preferred, share, maximum) = axis == Axis.Horizontal
            ? (_minimumWidth, _preferredWidth, _shareOfWidth, _maximumWidth)
            : (_minimumHeight, _preferredHeight, _shareOfHeight, _maximumHeight);
        var most = maximum ?? own.Maximum;
        // A preferred length below the contents' own minimum is meant: the contents are then cut or scrolled.
        var least = Math.Min(minimum ?? Math.Min(own.Minimum, preferred ?? float.MaxValue), most);
        return new(least, Math.Clamp(preferred ?? own.Preferred, least, most), share ?? own.Share, most);
    }

    private void Set(ref float? field, float? value)
    {
        if (field == value) return;
        field = value;
        Object.AskForLayout();
    }

    protected internal override void OnEnabled() => Object.AskForLayout();
    protected internal override void OnDisabled() => Object.AskForLayout();
}
