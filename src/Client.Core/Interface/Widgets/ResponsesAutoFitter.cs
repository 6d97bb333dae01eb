using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>
/// Gives a scrolling list in a dialog as much height as it needs, as long as the dialog stays below 70 % of the screen. It
/// stands on the view of the list, whose last line is shown after every change.
/// </summary>
public sealed class ResponsesAutoFitter : Component
{
    private const float MostOfScreen = 0.7f;

    private (float Content, float Screen) _fitted;

    /// <summary>The whole dialog.</summary>
    public CanvasTransform DialogTransform { get; set; } = null!;

    /// <summary>Says how high the list is.</summary>
    public LayoutItem ScrollLayoutElement { get; set; } = null!;

    protected override void OnLateUpdate()
    {
        if (Object.Get<ScrollArea>() is not { Content: { } content } area || Canvas.Of(Object) is not { } canvas) return;
        if (_fitted == (content.Height, canvas.Rect().Height)) return;
        _fitted = (content.Height, canvas.Rect().Height);
        var others = DialogTransform.Height - ScrollLayoutElement.Rect().Height;
        ScrollLayoutElement.PreferredHeight = Math.Min(_fitted.Content, _fitted.Screen * MostOfScreen - others);
        Run(ShowEnd(area));
    }

    private static IEnumerator<Wait> ShowEnd(ScrollArea area)
    {
        yield return Wait.EndOfFrame;
        area.Position = Vector2.Zero;
    }
}

/// <summary>A column that shows its children from the last to the first.</summary>
public sealed class ReverseVerticalLayoutGroup : Column
{
    protected override void Gather()
    {
        base.Gather();
        Items.Reverse();
    }
}
