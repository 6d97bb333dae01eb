namespace Ostrel.Engine.Space;

/// <summary>Where a ray met something.</summary>
public readonly record struct Hit(Collider Collider, float Distance, Vector3 Point)
{
    public SceneObject Object => Collider.Object;
}

/// <summary>Finds the colliders of a stage that lie on a line.</summary>
public sealed class Rays
{
    private readonly List<Collider> _colliders = [];

    internal List<Collider> Colliders => _colliders;

    /// <summary>The first thing that the ray meets, but for triggers.</summary>
    public Hit? Nearest(Ray ray, float reach = 1000)
    {
        Hit? nearest = null;
        foreach (var collider in _colliders)
            if (!collider.IsTrigger && collider.Meet(ray, nearest?.Distance ?? reach) is { } distance)
                nearest = new(collider, distance, ray.At(distance));
        return nearest;
    }

    /// <summary>Everything on the way, the nearest first, triggers included.</summary>
    public void All(Ray ray, List<Hit> into, float reach = 1000)
    {
        into.Clear();
        foreach (var collider in _colliders)
            if (collider.Meet(ray, reach) is { } distance) into.Add(new(collider, distance, ray.At(distance)));
        into.Sort(static (a, b) => a.Distance.CompareTo(b.Distance));
    }

    internal void Add(Collider collider) => _colliders.Add(collider);
    internal void Remove(Collider collider) => _colliders.Remove(collider);
}
