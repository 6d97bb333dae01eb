using Ostrel.Engine.Ui;

namespace Ostrel.Engine.Space;

/// <summary>What the pointer finds behind the interface: the nearest thing under the main camera that answers it.</summary>
internal sealed class PointerWorld(SpaceSystem space) : IPointerWorld
{
    private const float Reach = 1000;

    /// <summary>How far beside a thing a click still counts, as a share of the window's height: lanterns are thin, and stalls have gaps.</summary>
    private const float NearMiss = 0.014f;
    private static readonly Vector2[] Around = [new(0, 1), new(0, -1), new(1, 0), new(-1, 0), new(0.7f, 0.7f), new(-0.7f, 0.7f), new(0.7f, -0.7f), new(-0.7f, -0.7f)];

    public SceneObject? Under(Vector2 at)
    {
        if (space.MainCamera is not { } camera) return null;
        var ray = camera.ToRay(at);
        if ((Nearest(camera, ray, roomy: false) ?? Nearest(camera, ray, roomy: true)) is { } met) return met;
        foreach (var way in Around)
            if (Nearest(camera, camera.ToRay(at + way * NearMiss * space.WindowSize.Y), roomy: false) is { } near) return near;
        return null;
    }

    private SceneObject? Nearest(Camera camera, Ray ray, bool roomy)
    {
        var (nearest, found) = (Reach, (SceneObject?)null);
        foreach (var collider in space.Rays.Colliders)
        {
            if (collider.IsTrigger || roomy && collider is not MeshCollider { CatchesWholeBox: true }) continue;
            if (!camera.Sees(collider.Object) || !Answers(collider.Object)) continue;
            if (collider.Meet(ray, nearest, box: roomy) is { } distance) (nearest, found) = (distance, collider.Object);
        }
        return found;
    }

    /// <summary>False for a thing without a handler: the pointer goes through it to what lies behind.</summary>
    private static bool Answers(SceneObject thing)
    {
        for (var at = thing; at is not null; at = at.Parent)
            foreach (var component in at.ComponentList)
                if (component.Running && component is IPressHandler or IClickHandler or IReleaseHandler or IDragHandler or IWheelHandler) return true;
        return false;
    }
}
