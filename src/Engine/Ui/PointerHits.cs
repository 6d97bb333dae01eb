/*
 * Searches a canvas's objects depth first, children from last to first and before their parent, so
 * the first graphic found to cover the point wins.
 */
namespace Ostrel.Engine.Ui;

/// <summary>Finds what lies under a point, by the rules of drawing: last drawn is first hit.</summary>
internal static class PointerHits
{
    public static SceneObject? Find(Canvas canvas, Vector2 point)
    {
        // The search below starts at the canvas itself, so a group above it that refuses input has
        // to be found here.
        for (var above = canvas.Object.Parent; above != null; above = above.Parent)
            if (above.Get<Group>() is { Enabled: true, TakesInput: false }) return null;
        return Find(canvas.Object, point, canvas);
    }

    private static SceneObject? Find(SceneObject at, Vector2 point, Canvas canvas)
    {
        if (!at.Active || at.IsDestroyed || at.Transform is not CanvasTransform transform) return null;
        var hit = false;
        foreach (var component in at.ComponentList)
        {
            if (!component.Enabled || component.IsDestroyed) continue;
            switch (component)
            {
                case Canvas other when other != canvas: return null;
                case Group { TakesInput: false }: return null;
                // Null drops the whole branch, children included, even if a graphic earlier in the
                // list was already hit.
                case Mask when !transform.Contains(point): return null;
                case Graphic { TakesInput: true } graphic: hit |= transform.Contains(point) && graphic.Covers(transform.FromWorld(point)); break;
            }
        }
        // Without a mask children may reach outside their parent, so they are searched even when
        // it was not hit.
        for (var i = at.Children.Count - 1; i >= 0; i--)
            if (Find(at.Children[i], point, canvas) is { } found) return found;
        return hit ? at : null;
    }
}
