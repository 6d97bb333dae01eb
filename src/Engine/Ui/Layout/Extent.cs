namespace Ostrel.Engine.Ui;

public enum Axis { Horizontal, Vertical }

/// <summary>
/// How long something would like to be on one axis: never below the minimum, the preferred length where there is room,
/// and its share of what is left over. Shares of 1 and 2 divide the rest into thirds.
/// </summary>
public readonly record struct Extent(float Minimum, float Preferred, float Share = 0, float Maximum = float.MaxValue)
{
    public static Extent Fixed(float length) => new(length, length);

    /// <summary>
    /// What an object on a canvas asks for: its <see cref="LayoutItem"/> decides, then its texts and groups. One that says
    /// nothing keeps the size it was given.
    /// </summary>
    public static Extent Of(SceneObject at, Axis axis)
    {
        Extent? found = null;
        LayoutItem? item = null;
        foreach (var component in at.ComponentList)
        {
            if (component.IsDestroyed || !component.Enabled) continue;
            if (component is LayoutItem own) item = own;
            else if (component is IMeasured measured) found = Larger(found, measured.Measure(axis));
        }
        var extent = found ?? Fixed(at.Rect().Given(axis));
        return item?.Adjust(axis, extent) ?? extent;
    }

    private static Extent Larger(Extent? one, Extent two) => one is not { } a ? two :
        new(Math.Max(a.Minimum, two.Minimum), Math.Max(a.Preferred, two.Preferred), Math.Max(a.Share, two.Share), Math.Min(a.Maximum, two.Maximum));
}

/// <summary>
/// Tells layouts how large its object would like to be. All widths are settled before the first height is asked for, so a
/// text can answer with the height that it needs at its width.
/// </summary>
public interface IMeasured { Extent Measure(Axis axis); }

/// <summary>Places the children of its object. Called for the whole tree's widths first, then for its heights.</summary>
public interface IArrangesChildren { void Arrange(Axis axis); }

/// <summary>Sets its own object's size. Called before the children are arranged.</summary>
public interface IFitsItself { void Fit(Axis axis); }

/// <summary>Hears, while the canvas is being laid out, that the rectangle's size is another one than before; also once at the start.</summary>
public interface IResizeHandler { void OnResized(); }
