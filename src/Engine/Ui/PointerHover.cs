namespace Ostrel.Engine.Ui;

/// <summary>Keeps track of the objects that the pointer is over: the one it points at and all above that.</summary>
internal sealed class PointerHover(PointerSender sender)
{
    private List<SceneObject> _over = [], _before = [];

    public void Update(PointerEvent e, PointerPress? held)
    {
        (_before, _over) = (_over, _before);
        _over.Clear();
        for (var at = e.Over; at != null; at = at.Parent)
            if (held is null || held.Hit?.IsWithin(at) == true) _over.Add(at);
        foreach (var left in _before)
            if (!_over.Contains(left)) sender.Send<IHoverHandler>(left, e, static (on, e) => on.OnLeave(e));
        for (var i = _over.Count - 1; i >= 0; i--)
            if (!_before.Contains(_over[i])) sender.Send<IHoverHandler>(_over[i], e, static (on, e) => on.OnEnter(e));
    }
}
