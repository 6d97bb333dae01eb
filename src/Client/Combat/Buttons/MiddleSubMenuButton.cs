namespace Ostrel.Client.Combat;

/// <summary>A group in a fan, such as a school of magic. It opens the next fan, away from the middle of its own.</summary>
public sealed class MiddleSubMenuButton : SubMenuButton
{
    private SectorSelector _fan = null!;
    private SectorSelector? _next;
    private float _turn;

    /// <param name="at">Where it stands in its fan.</param>
    public static MiddleSubMenuButton Build(SceneObject on, SectorSelector fan, Vector2 at)
    {
        var button = Fill(on, on.Add<MiddleSubMenuButton>());
        (button._fan, button._turn) = (fan, MathF.Atan2(at.Y, at.X) * 180 / MathF.PI);
        return button;
    }

    public void OpenMenu()
    {
        ShowChosen(true);
        Object.Index = Object.Parent!.Children.Count - 1; // above its neighbours
        _next = SectorSelector.Open(Object, ((ComplexSubButtonView)View).SubButtons, _turn, isNext: true);
    }

    public void CloseMenu()
    {
        ShowChosen(false);
        _next?.CloseMenu();
        _next = null;
    }

    protected override void Click() => _fan.Choose(this);
}
