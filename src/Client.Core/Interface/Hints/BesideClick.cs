using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>
/// Keeps a card beside what the player has clicked, so that he still sees it: to its right where there is room, else to its left.
/// The cell of a thing is lit as long as its card is open.
/// </summary>
public sealed class BesideClick : Component, IResizeHandler
{
    private const float Gap = 12, Margin = 10, LargestThing = 120, Finger = 20;

    private (Vector2 Low, Vector2 High)? _clicked;
    private InteractiveIcon? _lit;
    private SceneObject? _cell;

    /// <summary>Where the upper left corner of a card belongs. All lengths are pixels, y upwards.</summary>
    public static Vector2 PlaceFor(Vector2 low, Vector2 high, Vector2 card, Vector2 window, float scale)
    {
        var (gap, margin) = (Gap * scale, Margin * scale);
        var right = high.X + gap;
        var x = right + card.X + margin <= window.X ? right : Math.Max(margin, low.X - gap - card.X);
        // Its head is level with the thing, as far as the window allows.
        return new(x, Math.Clamp(high.Y + gap, Math.Min(card.Y + margin, window.Y - margin), window.Y - margin));
    }

    /// <summary>
    /// Passes a click beside the card, which closes it, on to another cell or tab below: one click is enough to look at the next thing.
    /// </summary>
    public void PassOn() => Stage.Prefabs().Run(PassOn(Stage.Service<PointerSystem>(), besides: _cell));

    private static IEnumerator<Wait> PassOn(PointerSystem pointer, SceneObject? besides)
    {
        yield return Wait.Frame; // now the card is gone
        if (CellOf(pointer.UnderPoint(pointer.LastPressedAt)) is { } cell && cell != besides) pointer.Click(cell);
    }

    /// <summary>The row or cell of a list, the slot for a thing, or the tab, to which this belongs.</summary>
    private static SceneObject? CellOf(SceneObject? part)
    {
        SceneObject? cell = null;
        for (; part is not null; part = part.Parent)
            if (part.Components.Any(static one => one is IItemRenderer<object> or InteractiveIcon or TabButton or Toggle { Group: not null })) cell = part;
        return cell;
    }

    void IResizeHandler.OnResized() => Arrange();

    protected override void OnCreated() => _clicked = Clicked();

    protected override void OnStarted() => Arrange();

    protected override void OnDestroyed()
    {
        if (_lit.IsAlive()) _lit.ClearSelection();
    }

    /// <summary>The cell that was clicked, or that on which the keyboard is; of something larger only the point itself.</summary>
    private (Vector2, Vector2)? Clicked()
    {
        if (Stage.Optional<PointerSystem>() is not { } pointer || (pointer.Keys.Focused ?? pointer.LastPressed) is not { Transform: CanvasTransform thing }) return null;
        _cell = CellOf(thing.Object);
        var scale = Canvas.Of(thing.Object)?.Scale ?? 1;
        if (thing.Object.Get<InteractiveIcon>() is { IsSelected: false } cell) (_lit = cell).SetSelection();
        return Math.Max(thing.Width, thing.Height) <= LargestThing
            ? (thing.ToWorld(Vector2.Zero), thing.ToWorld(thing.Size))
            : (pointer.LastPressedAt - new Vector2(Finger * scale), pointer.LastPressedAt + new Vector2(Finger * scale));
    }

    private void Arrange()
    {
        if (Canvas.Of(Object) is not { } canvas || this.Rect().Height <= 0 || _clicked is not var (low, high)) return;
        var place = PlaceFor(low, high, this.Rect().Size * canvas.Scale, Stage.Service<CanvasSystem>().WindowSize, canvas.Scale);
        this.Rect().Pivot = new(0, 1);
        this.Rect().Position = new(place, 0);
    }
}
