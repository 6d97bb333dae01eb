namespace Ostrel.Client;

/// <summary>Shows and hides two objects, for buttons and animations that have nothing else to do.</summary>
public sealed class ObjectHider : Component
{
    /// <summary>The object to show and hide, not the one that this component belongs to.</summary>
    public new SceneObject? Object { get; set; }

    public SceneObject? Object2 { get; set; }

    public void ShowObject() => Object?.Active = true;
    public void HideObject() => Object?.Active = false;
    public void ShowObject2() => Object2?.Active = true;
    public void HideObject2() => Object2?.Active = false;
}
