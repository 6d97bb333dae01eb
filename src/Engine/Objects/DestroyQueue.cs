namespace Ostrel.Engine;

/// <summary>
/// What goes at the end of the frame. Hooks run while an object is still under its parent; what they destroy goes in the
/// same emptying.
/// </summary>
internal sealed class DestroyQueue(Stage stage)
{
    private readonly Queue<Living> _now = new();
    private readonly List<(double Time, Living Thing)> _later = [];

    public void Add(Living thing, float after)
    {
        if (after > 0) _later.Add((stage.Time.Now + after, thing));
        else _now.Enqueue(thing);
    }

    public void Empty()
    {
        for (var i = 0; i < _later.Count; i++)
        {
            if (_later[i].Time > stage.Time.Now) continue;
            _later[i].Thing.IsEnding = true;
            _now.Enqueue(_later[i].Thing);
            _later.RemoveAt(i--);
        }
        while (_now.TryDequeue(out var thing))
        {
            if (thing.IsDestroyed) continue;
            if (thing is Component component)
            {
                stage.End(component);
                component.Object.Remove(component);
            }
            else if (thing is SceneObject root)
            {
                End(root);
                root.Detach();
            }
        }
    }

    private void End(SceneObject at)
    {
        foreach (var component in at.Components.ToArray()) stage.End(component);
        // Hooks may still add, move or remove children.
        for (var i = 0; i < at.Children.Count;)
            if (at.Children[i].IsDestroyed) i++;
            else End(at.Children[i]);
        at.IsDestroyed = true;
    }
}
