using Ostrel.Engine.Ui;

namespace Ostrel.Engine.Space;

/// <summary>What the pointer finds behind the interface: the nearest thing under the main camera that answers it.</summary>
internal sealed class PointerWorld(SpaceSystem space) : IPointerWorld
{
    private const float Reach = 1000;

    public SceneObject? Under(Vector2 at)
    {
        if (space.MainCamera is not { } camera) return null;
        var ray = camera.ToRay(at);
        return Nearest(camera, ray, roomy: false) ?? Nearest(camera, ray, roomy: true);
    }

    private SceneObject? Nearest(Camera camera, Ray ray, bool roomy)
    {
        var (nearest, found) = (Reach, (SceneObject?)null);
        foreach (var collider in space.Rays.Colliders)
        {
            if (collider.IsTrigger || roomy && collider is not MeshCollider { IsRoomy: true }) continue;
            if (!camera.Sees(collider.Object) || !Answers(collider.Object)) continue;
            if (collider.Meet(ray, nearest, box: roomy) is { } distance) (nearest, found) = (distance, collider.Object);
        }
        return found;
    }

    /// <summary>Whoever answers nobody lets the pointer through to what lies behind.</summary>
    private static bool Answers(SceneObject thing)
    {
        for (var at = thing; at is not null; at = at.Parent)
            foreach (var component in at.ComponentList)
                if (component.Running && component is IPressHandler or IClickHandler or IReleaseHandler or IDragHandler or IWheelHandler) return true;
        return false;
    }
}
