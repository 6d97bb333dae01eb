/*
 * Builds the party panel: a heading with two buttons above a list of companions. Build wires
 * everything and leaves the panel hidden until Active is set. The rows belong to WidgetManager,
 * which creates them through TroopPanelWidget.Build. Folding is handled here, whereas leaving the
 * party is only announced through ExitFromTroopClickEvent.
 */
namespace Ostrel.Client.World;

/// <summary>The companions at the right edge. The arrow folds the list away, the door leaves the party.</summary>
public sealed class TroopPanelView : Component
{
    public const float Width = 224;

    private const float Head = 28, Gap = 6;

    private Picture _expandCollapseImage = null!;

    public TroopPanelWidgetManager WidgetManager { get; private set; } = null!;

    public event Action? ExitFromTroopClickEvent;

    /// <summary>Whether there is a party to show.</summary>
    public bool Active { get => Object.Child("Panel")!.Active; set => Object.Child("Panel")!.Active = value; }

    public static void Build(SceneObject canvas)
    {
        var skin = canvas.Skin();
        var view = canvas.Add("TroopPanel").Add<TroopPanelView>();
        // The height of 0 is no limit: the plate inside takes its height from its content through
        // the SizeFitter.
        view.Rect().UpperRight(skin.Space, RightEdge.PartyTop(skin), Width, 0);
        var panel = view.Object.Surface("plate", "Panel");
        panel.Rect().AlongTop(0);
        var column = panel.Add<Column>();
        (column.Padding, column.Spacing) = (new(10, Gap), 4);
        panel.Add<SizeFitter>().Height = Fit.Preferred;

        var head = panel.Add("Head");
        head.Add<LayoutItem>().PreferredHeight = Head;
        head.Write(canvas.Stage.Text("troop.panel.caption"), skin.Heading.At(17), name: "CaptionText").Rect().Fill();
        // Both buttons are 24 wide and set 34 apart, which leaves 10 between them.
        view._expandCollapseImage = AddButton(head, skin["chevron-up"], "ExpandCollapseButton", right: 34, view.Fold);
        view._expandCollapseImage.Colour = skin.Gold;
        // The lambda reads the event at the click, so handlers added after Build are called too.
        AddButton(head, skin.Icon("exit"), "ExitFromTroopButton", right: 0, () => view.ExitFromTroopClickEvent?.Invoke());

        var members = panel.Add("PanelsContainer");
        members.Add<Column>().Spacing = Gap;
        view.WidgetManager = members.Add<TroopPanelWidgetManager>();
        view.WidgetManager.WidgetPrefab = TroopPanelWidget.Build;
        panel.Active = false;
    }

    /// <summary>
    /// Returns the icon and not the area that takes the click, because Fold has to change the
    /// icon's sprite. The area is transparent and, at 24 by 28, larger than the icon of 20 by 20.
    /// </summary>
    private static Picture AddButton(SceneObject on, Sprite icon, string name, float right, Action click)
    {
        var area = on.Add(name).Add<Picture>();
        area.Colour = Colour.Clear;
        area.Rect().At(new(1, 0.5f), new(-right, 0), 24, Head);
        area.Object.Add<Button>().Clicked += click;
        var picture = area.Object.Show(icon, "Icon");
        picture.Rect().Middle(20, 20);
        return picture;
    }

    /// <summary>
    /// Switches only the list, so the heading and its buttons remain and the list can be unfolded
    /// again.
    /// </summary>
    private void Fold()
    {
        var members = WidgetManager.Object;
        members.Active = !members.Active;
        _expandCollapseImage.Sprite = this.Skin()[members.Active ? "chevron-up" : "chevron-down"];
    }
}
