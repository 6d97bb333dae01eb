namespace Ostrel.Engine.Ui;

/// <summary>The way of the Tab key: all controls that can be reached, line by line as one reads.</summary>
internal static class TabOrder
{
    public static SceneObject? Next(CanvasSystem canvases, SceneObject? from, int step)
    {
        var all = Reachable(canvases);
        if (all.Count == 0) return null;
        var now = all.FindIndex(control => control.Object == from);
        if (now < 0) return all[step > 0 ? 0 : ^1].Object;
        return all[(now + step + all.Count) % all.Count].Object;
    }

    /// <summary>One canvas after the other, the highest first. What a dialog covers is left out.</summary>
    private static List<Control> Reachable(CanvasSystem canvases)
    {
        var (all, found) = (new List<Control>(), new List<Control>());
        foreach (var canvas in canvases.Canvases.Reverse())
        {
            found.Clear();
            canvas.Object.GetAllInTree(found);
            found.RemoveAll(control => all.Contains(control) || IsPart(control) || !control.Running || !control.TakesTab || !control.IsUsable || IsCovered(canvases, control));
            all.AddRange(InLines(found));
        }
        return all;
    }

    /// <summary>The picture in a row does what the row does: one stop is enough.</summary>
    private static bool IsPart(Control control) => control is Button { Clicked: null } && control.Object.Parent?.GetAbove<Control>() is { TakesTab: true };

    /// <summary>What has been scrolled away counts as reachable if its scroll area is.</summary>
    private static bool IsCovered(CanvasSystem canvases, Control control)
    {
        var seen = control.Object.GetAbove<ScrollArea>()?.Object ?? control.Object;
        var hit = canvases.Find(Middle(seen));
        while (hit != null && hit != seen) hit = hit.Parent;
        return hit is null;
    }

    private static List<Control> InLines(List<Control> controls)
    {
        var left = controls.OrderByDescending(control => Middle(control.Object).Y).ToList();
        var order = new List<Control>();
        while (left.Count > 0)
        {
            var foot = left[0].Rect().ToWorld(Vector2.Zero).Y;
            var line = left.TakeWhile(control => control == left[0] || Middle(control.Object).Y > foot).ToList();
            left.RemoveRange(0, line.Count);
            order.AddRange(line.OrderBy(control => Middle(control.Object).X));
        }
        return order;
    }

    private static Vector2 Middle(SceneObject on) => on.Rect().ToWorld(on.Rect().Size / 2);
}
