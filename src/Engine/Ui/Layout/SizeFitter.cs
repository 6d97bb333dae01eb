/*
 * Sets its object's width, height or both to the minimum or preferred length that Extent.Of finds.
 * LayoutQueue calls Fit for widths before heights, and before the children are arranged, so a
 * height is asked for at the width already settled. A changed setting or an outside resize asks
 * for a new layout.
 */
namespace Ostrel.Engine.Ui;

public enum Fit { None, Minimum, Preferred }

/// <summary>Gives its own rectangle the size that its contents ask for.</summary>
public sealed class SizeFitter : Component, IFitsItself, ITransformWatcher
{
    private Fit _width, _height;
    private float _maximumHeight = float.MaxValue;
    private bool _fitting;

    public Fit Width { get => _width; set { if (_width != value) { _width = value; Object.AskForLayout(); } } }
    public Fit Height { get => _height; set { if (_height != value) { _height = value; Object.AskForLayout(); } } }
    public float MaximumHeight { get => _maximumHeight; set { if (_maximumHeight != value) { _maximumHeight = value; Object.AskForLayout(); } } }

    void IFitsItself.Fit(Axis axis)
    {
        var fit = axis == Axis.Horizontal ? Width : Height;
        if (fit == Fit.None) return;
        var extent = Extent.Of(Object, axis);
        var length = fit == Fit.Minimum ? extent.Minimum : extent.Preferred;
        // Marks the resize as its own, so that a SizeChanged raised while FitTo runs does not ask
        // for yet another layout.
        _fitting = true;
        this.Rect().FitTo(axis, axis == Axis.Vertical ? Math.Min(length, MaximumHeight) : length);
        _fitting = false;
    }

    protected internal override void OnEnabled() => Object.AskForLayout();
    protected internal override void OnDisabled() => Object.AskForLayout();

    /// <summary>A text that became narrower may need more lines.</summary>
    public void SizeChanged()
    {
        if (!_fitting) Object.AskForLayout();
    }
}
