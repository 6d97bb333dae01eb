namespace Ostrel.Engine.Ui;

/// <summary>
/// The root of interface objects. Overlay canvases lie over the world, sorted by <see cref="Order"/>. Their unit is
/// 1/1280 of the window's width (or 1/800 of its height when <see cref="FitsHeight"/>); a point of their world is a pixel.
/// </summary>
public sealed class Canvas : Component
{
    public const float Width = 1280, Height = 800;

    public int Order { get; set; }
    public bool FitsHeight { get; set; }

    /// <summary>Whether the pointer sees what lies on it.</summary>
    public bool TakesInput { get; set; } = true;

    /// <summary>Pixels to a canvas unit.</summary>
    public float Scale { get; internal set; } = 1;

    /// <summary>The canvas on which an object lies.</summary>
    public static Canvas? Of(SceneObject at) => at.GetAbove<Canvas>();

    /// <summary>Makes a root object with a canvas on it.</summary>
    public static Canvas Create(Stage stage, string name, int order)
    {
        var canvas = stage.Create(name, null, new RectPlace()).Add<Canvas>();
        canvas.Order = order;
        return canvas;
    }

    public void Redraw() { }
}
