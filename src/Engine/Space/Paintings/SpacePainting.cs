using Ostrel.Engine.Ui;

namespace Ostrel.Engine.Space;

/// <summary>Which thin things lie above which others.</summary>
public enum SortingLayer { Default, Sprites, Buildings }

/// <summary>
/// Something thin in the world that is painted anew in each frame: derive from it for effects, ribbons and marks on the
/// ground. Solid things in front hide it; it comes after all of them.
/// </summary>
public abstract class SpacePainting : Component
{
    public SortingLayer Layer { get; set; }

    /// <summary>Within its layer: higher ones lie on top.</summary>
    public int Order { get; set; }

    /// <summary>True for a painting that never changes, and lies below all that does. It is kept with the picture of its place.</summary>
    public virtual bool IsStill => false;

    /// <summary>What its pieces are cut from; without one they are plain colours.</summary>
    public abstract Texture? Texture { get; }

    public abstract void Paint(SpaceBrush brush);

    protected internal override void OnEnabled() => SpaceSystem.Of(Stage).Paintings.Add(this);
    protected internal override void OnDisabled() => SpaceSystem.Of(Stage).Paintings.Remove(this);
}
