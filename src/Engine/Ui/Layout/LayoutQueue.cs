namespace Ostrel.Engine.Ui;

/// <summary>
/// What has to be laid out anew. A change asks for its nearest object only; laid out is the topmost one whose group it
/// can reach, widths before heights.
/// </summary>
internal sealed class LayoutQueue(Log log)
{
    private const int MostRounds = 30;

    private readonly List<SceneObject> _asked = [], _round = [];
    private readonly List<CanvasTransform> _resized = [], _told = [];
    private SceneObject? _walked;

    /// <summary>Counts the walks over a tree, so that nothing is measured twice in one. 0 outside of them.</summary>
    public int Pass { get; private set; }
    private int _lastPass;

    public void Ask(SceneObject at)
    {
        if (at.Transform is not CanvasTransform) return;
        var top = Top(at);
        if (((CanvasTransform)top.Transform).AskedForLayout) return;
        ((CanvasTransform)top.Transform).AskedForLayout = true;
        _asked.Add(top);
    }

    /// <summary>A group that is resized by the present walk is arranged in it, too.</summary>
    public void GroupResized(SceneObject at)
    {
        if (_walked == null || Top(at) != _walked) Ask(at);
    }

    /// <summary>A child that says nothing else about its size has been given another one.</summary>
    public void GivenSize(SceneObject at)
    {
        if (at.Parent?.Get<IArrangesChildren>() != null) Ask(at);
    }

    public void Resized(CanvasTransform transform)
    {
        if (transform.AskedForResize) return;
        transform.AskedForResize = true;
        _resized.Add(transform);
    }

    /// <summary>Tells the size once more, for a new listener.</summary>
    public void AskForSize(CanvasTransform transform)
    {
        transform.ToldSize = new(float.NaN);
        Resized(transform);
    }

    /// <summary>Lays out until nothing is left to do.</summary>
    public void Settle()
    {
        for (var round = 0; _asked.Count > 0 || _resized.Count > 0; round++)
        {
            if (round == MostRounds)
            {
                log.Error($"The layout of \"{(_asked.Count > 0 ? _asked[0] : _resized[0].Object)}\" changes without end.");
                Forget();
                return;
            }
            _round.AddRange(_asked);
            _asked.Clear();
            foreach (var top in _round) ((CanvasTransform)top.Transform).AskedForLayout = false;
            foreach (var top in _round)
                if (top.ActiveInTree) LayOut(top);
            _round.Clear();
            TellResized();
        }
    }

    private void LayOut(SceneObject top)
    {
        _walked = top;
        try
        {
            foreach (var axis in (ReadOnlySpan<Axis>)[Axis.Horizontal, Axis.Vertical])
            {
                Pass = ++_lastPass;
                Walk(top, axis);
            }
        }
        catch (Exception error) { log.Exception(error, $"Laying out \"{top}\""); }
        Pass = 0;
        _walked = null;
    }

    private static void Walk(SceneObject at, Axis axis)
    {
        var goesOn = false;
        for (var i = 0; i < at.Components.Count; i++)
            if (at.Components[i] is { Enabled: true } and IFitsItself fitter) fitter.Fit(axis);
        for (var i = 0; i < at.Components.Count; i++)
            if (at.Components[i] is { Enabled: true } and IArrangesChildren group)
            {
                group.Arrange(axis);
                goesOn = true;
            }
        if (!goesOn) return;
        for (var i = 0; i < at.Children.Count; i++)
            if (at.Children[i] is { Active: true, Transform: CanvasTransform } child) Walk(child, axis);
    }

    private void TellResized()
    {
        _told.AddRange(_resized);
        _resized.Clear();
        foreach (var transform in _told)
        {
            transform.AskedForResize = false;
            if (!transform.Object.ActiveInTree || transform.Size == transform.ToldSize) continue;
            transform.ToldSize = transform.Size;
            for (var i = 0; i < transform.Object.Components.Count; i++)
                if (transform.Object.Components[i] is { Enabled: true, IsDestroyed: false } and IResizeHandler) Tell(transform.Object.Components[i]);
        }
        _told.Clear();
    }

    private void Tell(Component handler)
    {
        try { ((IResizeHandler)handler).OnResized(); }
        catch (Exception error) { log.Exception(error, $"{handler.GetType().Name} on \"{handler.Object}\", resizing"); }
    }

    private void Forget()
    {
        foreach (var top in _asked) ((CanvasTransform)top.Transform).AskedForLayout = false;
        foreach (var transform in _resized) transform.AskedForResize = false;
        _asked.Clear();
        _resized.Clear();
    }

    private static SceneObject Top(SceneObject at)
    {
        while (at.Parent is { } parent && parent.Get<IArrangesChildren>() is Component { Enabled: true }) at = parent;
        return at;
    }
}

public static class Layouts
{
    /// <summary>Has the groups around an object work it out anew before the next drawing: when what it measures has changed.</summary>
    public static void AskForLayout(this SceneObject at) => at.Stage.Layouts.Ask(at);
}
