namespace Ostrel.Engine.Ui;

/// <summary>Fades everything on and below its object together, or keeps the pointer from it.</summary>
public sealed class Group : Component
{
    private float _opacity = 1;
    private bool _usable = true;

    /// <summary>From 0 to 1. Groups in groups multiply.</summary>
    public float Opacity
    {
        get => _opacity;
        set
        {
            if (_opacity == value) return;
            _opacity = value;
            Redraw();
        }
    }

    /// <summary>Off: all controls below are disabled.</summary>
    public bool Usable
    {
        get => _usable;
        set
        {
            if (_usable == value) return;
            _usable = value;
            Control.DressBelow(Object);
        }
    }

    /// <summary>Off: the pointer goes through everything below, to what lies behind.</summary>
    public bool TakesInput { get; set; } = true;

    /// <summary>Whether no group above an object, or on it, disables its controls.</summary>
    public static bool Allows(SceneObject at)
    {
        for (var above = at; above != null; above = above.Parent)
            if (above.Get<Group>() is { Enabled: true, Usable: false }) return false;
        return true;
    }

    protected internal override void OnEnabled() => Switched();
    protected internal override void OnDisabled() => Switched();

    private void Switched()
    {
        Redraw();
        if (!_usable) Control.DressBelow(Object);
    }

    private void Redraw()
    {
        Canvas.Of(Object)?.Redraw();
        Stage.Optional<CanvasSystem>()?.RedrawBelow(Object);
    }
}
