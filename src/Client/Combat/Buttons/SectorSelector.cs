using Ostrel.Engine.Input;

namespace Ostrel.Client.Combat;

/// <summary>
/// A fan of buttons that springs out of another one. Its shade lifts it off the fighting ground. Arrows go around in it, ring by ring, and
/// Return to the first.
/// </summary>
public sealed class SectorSelector : Component, IKeyHandler
{
    private const float Size = 62, Away = 62, NextAway = 40, Shade = 190;

    /// <summary>Between buttons, and between groups, whose names are wider than they are.</summary>
    private const float Gap = 10, GroupGap = 40;

    /// <summary>Units by which the fan is raised, so that prices at both ends stand above the panel.</summary>
    private const float Higher = 16;

    private const float SecondsToOpen = 0.22f, SecondsBetween = 0.015f;

    private MiddleSubMenuButton? _openGroup;

    /// <summary>All that its buttons cover, down to the lower edge of the window. Null for an empty fan.</summary>
    public SceneObject? Area { get; private set; }

    /// <param name="turn">The middle of the fan in degrees: 90 is upwards.</param>
    public static SectorSelector Open(SceneObject from, IReadOnlyList<SubButtonView> views, float turn, bool isNext = false)
    {
        var root = isNext ? from.Add("SubButtonRoot") : AddBelow(from);
        var fan = root.Add<SectorSelector>();
        var gap = views.Any(static view => view is ComplexSubButtonView) ? GroupGap : Gap;
        var places = new SectorLayout(Size / 2, (isNext ? NextAway : Away) + Gap - gap, gap, TurnDegrees: turn).Places(views.Count);
        if (isNext) root.Rect().Middle(0, 0);
        else fan.AddShade(places);
        foreach (var (i, view) in views.Index()) fan.Add(view, places[i], SecondsBetween * i);
        if (places.Count > 0) fan.KeepFree(places);
        from.Stage.Optional<PointerSystem>()?.Keys.Listen(fan);
        return fan;
    }

    public void CloseMenu()
    {
        Object.Active = false;
        Object.Destroy();
    }

    bool IKeyHandler.OnKey(InputEvent e)
    {
        if (e is not KeyPressed { Key: Key.Left or Key.Right or Key.Up or Key.Down or Key.Enter or Key.PadEnter } pressed) return false;
        var buttons = Object.Children.Where(static child => child.Get<SubMenuButton>() is not null);
        Stage.Service<PointerSystem>().Keys.Step([.. buttons], pressed.Key is Key.Left or Key.Down ? -1 : 1);
        return true;
    }

    /// <summary>Of all groups one is open; a click on that one closes it.</summary>
    internal void Choose(MiddleSubMenuButton group)
    {
        var before = _openGroup;
        before?.CloseMenu();
        _openGroup = before == group ? null : group;
        _openGroup?.OpenMenu();
    }

    /// <summary>The panel of the button lies above the fan and its shade.</summary>
    private static SceneObject AddBelow(SceneObject from)
    {
        var (canvas, panel) = (Canvas.Of(from)!.Object, from);
        while (panel.Parent != canvas) panel = panel.Parent!;
        var root = canvas.Add("SubButtonRoot");
        root.Index = panel.Index;
        root.Rect().LowerLeft(0, 0, 0, 0);
        root.Transform.Position = new(from.Rect().ToWorld(from.Rect().Size / 2 + new Vector2(0, Higher)), 0);
        return root;
    }

    private void Add(SubButtonView view, Vector2 at, float delay)
    {
        SubMenuButton button = view is ComplexSubButtonView
            ? Object.Build($"{view.Id}", on => MiddleSubMenuButton.Build(on, this, at)) : Object.Build($"{view.Id}", SubMenuButton.Build);
        button.Rect().Middle(Size, Size);
        button.Object.Need<Canvas>().Order = Stage.Canvases().GetOrderBelow(ECanvasType.ModalWindow); // the chat may lie there, too
        button.View = view;
        button.Transform.LocalScale = new(0.3f);
        button.Object.ScaleTo(1, SecondsToOpen).With(Ease.Spring).After(delay);
        button.Object.MoveTo(at, SecondsToOpen).With(Ease.Spring).After(delay);
    }

    /// <summary>What a button does is read above the whole fan, so that no other button is covered.</summary>
    private void KeepFree(IReadOnlyList<Vector2> places)
    {
        const float downToTheEdge = 400, half = Size / 2;
        var area = Area = Object.Add("Area");
        area.Rect().Middle(0, 0);
        area.Rect().OffsetMin = new(places.Min(static place => place.X) - half, -downToTheEdge);
        area.Rect().OffsetMax = new(places.Max(static place => place.X) + half, places.Max(static place => place.Y) + half);
        foreach (var child in Object.Children) child.Get<HintHolder>()?.KeepsFree = area;
    }

    private void AddShade(IReadOnlyList<Vector2> places)
    {
        var farthest = places.Count == 0 ? 0 : places.Max(static place => place.Length());
        var shade = Object.Show(this.Skin()["glow"], "Shade");
        (shade.KeepsShape, shade.Colour) = (false, this.Skin().Tone("night").Fade(0.85f));
        shade.Rect().Middle(2 * (farthest + Shade), 2 * (farthest + Shade));
    }
}
