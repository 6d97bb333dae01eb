namespace Ostrel.Engine.Space;

/// <summary>Gives an object a body that rays and the pointer meet. It moves, turns and grows with the object.</summary>
public abstract class Collider : Component
{
    /// <summary>For code that looks for it only: the pointer passes through.</summary>
    public bool IsTrigger { get; set; }

    /// <summary>The corners of the box around it, in the object's own measures.</summary>
    public abstract (Vector3 Low, Vector3 High) Bounds { get; }

    /// <summary>The middle of that box in the world.</summary>
    public Vector3 Middle => Transform.ToWorld((Bounds.Low + Bounds.High) / 2);

    /// <summary>How far along the ray it is met.</summary>
    /// <param name="box">Counts the whole box around it as solid.</param>
    public float? Meet(Ray ray, float reach, bool box = false)
    {
        if (!Matrix4x4.Invert(Transform.World, out var back)) return null;
        var way = Vector3.TransformNormal(ray.Way, back);
        var stretch = way.Length(); // what a metre of the world is here
        if (stretch < 1e-9f) return null;
        var local = new Ray(Vector3.Transform(ray.From, back), way / stretch);
        return (box ? BoxCollider.Meet(Bounds, local, reach * stretch) : MeetLocal(local, reach * stretch)) / stretch;
    }

    protected abstract float? MeetLocal(Ray ray, float reach);

    protected internal override void OnEnabled() => SpaceSystem.Of(Stage).Rays.Add(this);
    protected internal override void OnDisabled() => SpaceSystem.Of(Stage).Rays.Remove(this);
}
