namespace Ostrel.Engine.Ui;

/// <summary>Hides what reaches over its rectangle, and keeps the pointer from it. Masks in masks show what lies in all of them.</summary>
public sealed class Mask : Component, ITransformWatcher
{
    private Edges _room;

    /// <summary>How far things may reach over the edges all the same: room for shadow and glow.</summary>
    public Edges Room { get => _room; set { if (_room != value) { _room = value; Redraw(); } } }

    protected internal override void OnEnabled() => Redraw();
    protected internal override void OnDisabled() => Redraw();
    public void TransformChanged() => Redraw();

    private void Redraw() => Canvas.Of(Object)?.Redraw();
}
