namespace Ostrel.Engine.Space;

/// <summary>A soft dark spot on the ground around its object: what a small figure needs to stand on its feet.</summary>
public sealed class SoftShadow : Component
{
    /// <summary>In metres, before the scale of the object.</summary>
    public float Radius { get; set; } = 0.55f;

    protected internal override void OnEnabled() => SpaceSystem.Of(Stage).Shadows.Add(this);
    protected internal override void OnDisabled() => SpaceSystem.Of(Stage).Shadows.Remove(this);
}
