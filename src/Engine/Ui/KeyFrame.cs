namespace Ostrel.Engine.Ui;

/// <summary>The frame around the control or window on which the keyboard is.</summary>
internal sealed class KeyFrame
{
    private const float WithinList = 7;

    private SceneObject? _frame;

    public Sprite? Sprite { get; set; }

    /// <param name="around">Null while the player doesn't move about by keys.</param>
    public void Show(SceneObject? around)
    {
        if (_frame.IsAlive())
        {
            _frame.Active = false;
            _frame.Destroy();
        }
        _frame = null;
        if (Sprite is null || around is not { Transform: CanvasTransform } on || on.Get<Control>() is { ShowsFocus: true }) return;
        _frame = on.Add("Focus");
        _frame.Rect().Fill(on.Get<Control>() is { FrameMargin: var margin } && margin != default ? margin : new Edges(IsRow(on) ? WithinList : 0));
        _frame.Add<LayoutItem>().LeftOut = true;
        var picture = _frame.Add<Picture>();
        (picture.Sprite, picture.TakesInput) = (Sprite, false);
    }

    /// <summary>As high as a row of a list, which cuts off whatever reaches beyond it.</summary>
    private static bool IsRow(SceneObject on)
    {
        if (on.GetAbove<ScrollArea>()?.Content?.Object is not { } list || !on.IsWithin(list) || on == list) return false;
        var row = on;
        while (row.Parent != list) row = row.Parent!;
        return on.Rect().Height >= row.Rect().Height - 2 * WithinList;
    }
}
