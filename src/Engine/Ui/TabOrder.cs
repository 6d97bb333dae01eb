namespace Ostrel.Engine.Ui;

/// <summary>
/// Where keys can go. Tab follows the eye: through one part of a window after the other, in each from line to line, and past whole lists and
/// rows of tabs. Arrows lead on within these.
/// </summary>
internal static class TabOrder
{
    /// <summary>The next stop, or the one before; behind the last comes the first.</summary>
    public static SceneObject? Next(CanvasSystem canvases, SceneObject? from, int step)
    {
        var stops = Stops(Reachable(canvases, from));
        if (stops.Count == 0) return null;
        var now = stops.FindIndex(stop => stop.Exists(control => control.Object == from));
        return Entry(stops[now < 0 ? step > 0 ? 0 : ^1 : (now + step + stops.Count) % stops.Count]);
    }

    /// <summary>The nearest control in this direction, of the same list or row, or of those that belong to none.</summary>
    public static SceneObject? Beside(CanvasSystem canvases, SceneObject from, Vector2 way)
    {
        var (group, canvas, start) = (GroupOf(from), CanvasOf(from), Bounds.Of(from));
        return Reachable(canvases, from)
            .Where(control => control.Object != from && GroupOf(control.Object) == group && CanvasOf(control.Object) == canvas)
            .Select(control => (control.Object, Way: start.WayTo(Bounds.Of(control.Object), way)))
            .Where(static one => one.Way is not null).OrderBy(static one => one.Way).FirstOrDefault().Object;
    }

    /// <summary>
    /// All controls on which the keyboard may stand, the highest canvas first. What a dialog covers is left out. Where it stands now counts
    /// also if that has just turned grey: one goes on from there.
    /// </summary>
    private static List<Control> Reachable(CanvasSystem canvases, SceneObject? now)
    {
        var (all, found) = (new List<Control>(), new List<Control>());
        foreach (var canvas in canvases.Canvases.Reverse())
        {
            if (canvas.Object.Parent?.GetAbove<Canvas>() is not null) continue; // it comes with the one that holds it
            found.Clear();
            canvas.Object.GetAllInTree(found);
            found.RemoveAll(control => IsPictureInRow(control) || !control.Running || !control.TakesTab || control.Object != now && !CanStopAt(control) || IsCovered(canvases, control));
            all.AddRange(found);
        }
        return all;
    }

    private static bool CanStopAt(Control control) => control.IsUsable || control.Object.Components.Any(static one => one is IExplanation { HasWords: true } && one.Running);

    /// <summary>The picture in a row does what the row does: one stop is enough.</summary>
    private static bool IsPictureInRow(Control control) => control is Button { Clicked: null } && control.Object.Parent?.GetAbove<Control>() is { TakesTab: true };

    /// <summary>What has been scrolled away counts as reachable if its scroll area is.</summary>
    private static bool IsCovered(CanvasSystem canvases, Control control) =>
        !canvases.IsSeen(control.Object) && !(control.Object.GetAbove<ScrollArea>() is { } area && canvases.IsSeen(area.Object));

    /// <summary>Each control by itself, but those of a group together. A canvas on which all is of little weight comes after the others.</summary>
    private static List<List<Control>> Stops(List<Control> all) => [.. all.GroupBy(static control => CanvasOf(control.Object))
        .Select(static canvas => InOrder([.. canvas], null).OrderBy(IsLast).ToList()).OrderBy(static stops => stops.TrueForAll(IsLast)).SelectMany(static stops => stops)];

    private static bool IsLast(List<Control> stop) => GroupOf(stop[0].Object) is { IsLast: true };

    private static List<List<Control>> InOrder(List<Control> controls, SceneObject? within)
    {
        var parts = controls.GroupBy(control => PartOf(control.Object, within)).ToDictionary(static part => part.Key, static part => part.ToList());
        return [.. Reading.Order([.. parts.Keys.Select(static part => (part, Bounds.Of(part)))])
            .SelectMany(part => IsStop(part, parts[part]) ? [parts[part]] : InOrder(parts[part], part))];
    }

    /// <summary>Where arrows write or choose, Tab has to lead out of each control.</summary>
    private static bool IsStop(SceneObject part, List<Control> controls) =>
        controls.Count == 1 || part.Get<KeyGroup>() is { StopsAtEach: false } && !controls.Exists(static control => control is IKeyHandler);

    /// <summary>The largest part that is read as a whole: a group, or what can be scrolled. Else the control itself.</summary>
    private static SceneObject PartOf(SceneObject control, SceneObject? within)
    {
        var part = control;
        for (var above = control; above is not null && above != within; above = above.Parent)
            if (above.Get<KeyGroup>() is not null || above.Get<ScrollArea>() is not null) part = above;
        return part;
    }

    private static KeyGroup? GroupOf(SceneObject control) => control.GetAbove<KeyGroup>();

    private static Canvas? CanvasOf(SceneObject control)
    {
        Canvas? canvas = null;
        for (var above = control; above is not null; above = above.Parent) canvas = above.Get<Canvas>() ?? canvas;
        return canvas;
    }

    private static SceneObject Entry(List<Control> stop)
    {
        if (stop.Count == 1) return stop[0].Object;
        var wanted = GroupOf(stop[0].Object)?.Entry?.Invoke();
        var order = Reading.Order([.. stop.Select(static control => (control, Bounds.Of(control.Object)))]);
        return (order.Find(control => control.Object == wanted) ?? order.Find(static control => control is Toggle { IsOn: true, IsUsable: true }) ??
            order.Find(static control => control.IsUsable) ?? order[0]).Object;
    }
}
