namespace Ostrel.Engine.Ui;

/// <summary>A component that can be seen on a canvas.</summary>
public abstract class Graphic : Component, ITransformWatcher
{
    private Colour _colour = Colour.White;

    public Colour Colour { get => _colour; set { if (_colour != value) { _colour = value; Redraw(); } } }

    /// <summary>Whether it stops the pointer, seen or not. What lies behind then gets no click.</summary>
    public bool TakesInput { get; set; } = true;

    /// <summary>Asks for being painted anew: call it whenever anything that <see cref="Paint"/> reads has changed.</summary>
    public void Redraw() => Canvas.Of(Object)?.Redraw();

    /// <summary>Adds its pieces to the painter. Called only when the canvas has changed.</summary>
    protected internal abstract void Paint(Painter painter);

    /// <summary>Lets a shape other than a rectangle refuse a point (units from the lower left corner).</summary>
    public virtual bool Covers(Vector2 point) => true;

    protected internal override void OnEnabled() => Redraw();
    protected internal override void OnDisabled() => Redraw();
    public virtual void TransformChanged() => Redraw();
    public virtual void ChildrenChanged() { }
}
