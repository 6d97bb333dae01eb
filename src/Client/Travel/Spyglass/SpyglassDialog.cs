/*
 * Shows the players of a spyglass answer as rows in a window, or a note when there are none. Build
 * assembles the window, and InitializeDialog later hands the message's users to the grid, whose
 * rows come from SpyglassWidget.Build and are filled by Show. A click on a row opens a menu
 * through SpyglassContextMenuResolver, which closes this dialog before it turns to the chat.
 */
using Ostrel.Client.Social;

namespace Ostrel.Client.Travel;

/// <summary>Lists the players who travel in the same land. A click on one of them offers to write to him.</summary>
public sealed class SpyglassDialog : BaseModalDialogWithCloseButton<SpyGlassResponseMessage>
{
    private const float Width = 560, ListHeight = 364, ButtonWidth = 180;

    private Label _nobody = null!;

    public Grid<SpyGlassInfoMessage> Users { get; private set; } = null!;
    public Button GreenButton { get; private set; } = null!;

    public static SpyglassDialog Build(SceneObject on)
    {
        var skin = on.Skin();
        on.Rect().Fill();
        var dialog = on.Add<SpyglassDialog>();
        DialogGround.AddTo(on);
        var frame = on.Window(on.Stage.Text("gui.spyglassdialog.headercaption"));
        // The height grows with the skin's button and spacing, so taller buttons lengthen the
        // window while the list keeps its 364.
        frame.Object.Rect().Middle(Width, ListHeight + 76 + skin.ButtonHeight + skin.Space + 20);
        dialog.CloseButton = frame.Close;
        frame.Object.Show(skin.Icon("spyglass"), "CaptionImage").Rect().UpperLeft(20, 10, 40, 40);
        var list = frame.Inside.Add("Users");
        list.Rect().AlongTop(ListHeight);
        dialog.Users = list.Grid(new(0, PlayerRow.Height), new(0, 6), SpyglassWidget.Build);
        dialog._nobody = list.WriteNothing("gui.spyglassdialog.nobody", "spyglass");
        dialog.GreenButton = frame.Inside.Button(on.Stage.Text("commons.buttons.close"), name: "GreenButton");
        dialog.GreenButton.Rect().Lower(0, ButtonWidth, skin.ButtonHeight);
        return dialog;
    }

    protected override bool IsAutoCloseDialog() => true;
    protected override Button? MainButton => GreenButton;

    protected override void OnCreated()
    {
        base.OnCreated();
        // Build must have set GreenButton before this runs, since the click is bound here.
        GreenButton.Clicked += Close;
    }

    protected override void InitializeDialog(SpyGlassResponseMessage data)
    {
        Users.DataProvider = new(data.Users);
        // Set on every call, both ways, so that the note of an empty list does not stay over a
        // later full one.
        _nobody.Object.Active = data.Users.Count == 0;
    }
}

/// <summary>A player, whether he fights, and whether he has company.</summary>
public sealed class SpyglassWidget : ItemRenderer<SpyGlassInfoMessage>
{
    private const float Icon = 28;

    private PlayerRow _player = null!;
    private Picture _inCombatImage = null!, _groupImage = null!;

    public static SpyglassWidget Build(SceneObject on)
    {
        var skin = on.Skin();
        var widget = on.Add<SpyglassWidget>();
        var button = on.Add<Button>();
        button.Wear(on.Add<Picture>(), skin.Looks.Row);
        button.Clicked += widget.ShowMenu;
        widget._player = on.Build("Player", PlayerRow.Build);
        widget._player.Rect().Fill();
        widget._inCombatImage = widget.AddMark("InCombatImage", skin.Icon("fight"), "gui.spyglassdialog.fights");
        // Picture and hint are left out here because both depend on the player; Show sets them.
        widget._groupImage = widget.AddMark("GroupImage", null, null);
        widget._player.AddRank();
        return widget;
    }

    private void ShowMenu()
    {
        // Data is read at the click, not at building, so the menu belongs to whomever the row
        // shows at that moment.
        if (Data?.User is { } user) ContextMenu.ShowContextMenu(Object, new SpyglassContextMenuResolver(Stage), new UserContextMenuData(user.UserId, user.Login ?? ""), EContextMenuSide.Left);
    }

    protected override void Show(SpyGlassInfoMessage? data)
    {
        // Set before the early return: a row without a user is hidden with its old contents, and
        // comes back once it gets a user.
        Object.Active = data?.User is not null;
        if (data?.User is not { } user) return;
        _player.Show(user);
        _inCombatImage.Object.Active = data.InCombat;
        // One picture serves both cases, so icon and hint must change together: "friends" with
        // team, "hero" with alone.
        _groupImage.Sprite = this.Skin().Icon(data.HasTeam ? "friends" : "hero");
        _groupImage.Object.Explain(data.HasTeam ? "gui.spyglassdialog.team" : "gui.spyglassdialog.alone");
    }

    private Picture AddMark(string name, Sprite? sprite, string? hint)
    {
        var mark = _player.Right.Show(sprite, name);
        (mark.KeepsShape, mark.TakesInput) = (true, true);
        mark.Object.Fix(Icon);
        if (hint is not null) mark.Object.Explain(hint);
        return mark;
    }
}
