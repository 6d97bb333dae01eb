using Ostrel.Engine.Space;

namespace Ostrel.Client.World;

/// <summary>Where things are in the window, whether they lie on a canvas or stand in the world.</summary>
internal static class Targets
{
    /// <summary>In pixels. Null for what has no body, or when there is no camera.</summary>
    public static Area? AreaOf(SceneObject thing)
    {
        if (thing.Transform is CanvasTransform rect) return Around([rect.ToWorld(Vector2.Zero), rect.ToWorld(rect.Size)]);
        if (thing.GetInTree<Collider>() is not { } body || Camera.Main(thing.Stage) is not { } camera) return null;
        var (low, high) = body.Bounds;
        return Around([.. from x in new[] { low.X, high.X } from y in new[] { low.Y, high.Y } from z in new[] { low.Z, high.Z }
                          select camera.ToScreen(body.Transform.ToWorld(new Vector3(x, y, z))) into corner select new Vector2(corner.X, corner.Y)]);
    }

    /// <summary>The list in which a control has been scrolled out of sight.</summary>
    public static CanvasTransform? ListThatHides(SceneObject control) =>
        control.Parent?.GetAbove<ScrollArea>()?.Rect() is { } list && !list.Contains(MiddleOf(control.Rect())) ? list : null;

    public static Vector2 MiddleOf(CanvasTransform rect) => rect.ToWorld(rect.Size / 2);

    private static Area Around(Vector2[] points)
    {
        var (low, high) = (points.Aggregate(Vector2.Min), points.Aggregate(Vector2.Max));
        return new(low.X, low.Y, high.X - low.X, high.Y - low.Y);
    }
}
