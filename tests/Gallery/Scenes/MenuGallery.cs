/*
 * Shows a window of friends with the context menu open on one row. MenuGallery opens
 * FriendsDialog, which fills its grid from the people table and gives it a FriendMenu to ask for
 * menu items; FriendRow draws each person. A click then sets the menu going: BeginGetItems marks
 * the row and returns, and the items follow through OnItemsReady a moment later. The waits and the
 * points in the steps depend on that delay and on the layout of the dialog.
 */
using Ostrel.Server;

namespace Ostrel.Tests.Gallery.Scenes;

/// <summary>What can be done with a friend: the menu opens to the left of his row, and its items come a moment later.</summary>
public sealed class MenuGallery : DialogGallery
{
    public override string Name => "menu";
    public override bool AlsoLarge => true;

    protected override IEnumerator<Wait> Open(GalleryStage on)
    {
        var window = on.Stage.Prefabs().Make<FriendsDialog>();
        window.ShowDialog(on.World, ECanvasType.ModalWindow);
        yield return Wait.Seconds(0.4);
        // The points are fixed, so they hold only for the layout made in FriendsDialog.Build: a
        // window of 440 by 404, moved 132 from the middle, with rows 52 high. Change one of these
        // and the click may land elsewhere. Without a Hand the steps still run, but nothing is
        // pressed.
        on.Hand?.Click(772, 380);
        // Must stay longer than the 0.3 seconds that FriendMenu.Answer waits, or the pointer moves
        // before there are items to point at.
        yield return Wait.Seconds(0.5);
        on.Hand?.Point(514, 284);
    }
}

public sealed class FriendsDialog : BaseModalDialogWithCloseButton<World>
{
    private Grid<TableRow> _friends = null!;

    public static FriendsDialog Build(SceneObject on)
    {
        const float row = 52;
        var dialog = on.Add<FriendsDialog>();
        on.Rect().Fill();
        DialogGround.AddTo(on);
        var frame = on.Window(on.Stage.Text("messages.userinfo.tabs.friends"));
        frame.Object.Rect().Middle(440, 404).AnchoredPosition = new(132, 0);
        dialog.CloseButton = frame.Close;
        dialog._friends = frame.Inside.Grid(new(0, row), new(0, 8), FriendRow.Build);
        return dialog;
    }

    protected override bool IsAutoCloseDialog() => true;

    protected override void InitializeDialog(World dialogParams)
    {
        _friends.Selectable = true;
        // The menu does not know the grid. It gets this callback instead, so that the row whose
        // menu is asked for also becomes the selected one.
        _friends.ContextMenuResolver = new FriendMenu(Stage, row => _friends.SelectedItem = row);
        _friends.DataProvider = new([.. Tables.Read()["people"].Rows.Where(row => row.Id > 9000)]);
    }
}

public sealed class FriendRow : ItemRenderer<TableRow>, IGridItemSelection
{
    private Picture _plate = null!, _face = null!, _class = null!;
    private Label _name = null!, _level = null!;

    public static FriendRow Build(SceneObject on)
    {
        var skin = on.Skin();
        var row = on.Add<FriendRow>();
        row._plate = on.Add<Picture>();
        on.Add<Button>().Wear(row._plate, skin.Looks.Row);
        row._face = on.Show(null, "Face");
        row._face.KeepsShape = true;
        row._face.Rect().At(new(0, 0.5f), new(12, 0), 36, 36);
        // Added after the face, and larger: it begins at 10 and is 40 wide, while the face begins
        // at 12 and is 36 wide, so the ring reaches 2 beyond the face on both sides.
        on.Show(skin["portrait-small"], "Ring").Rect().At(new(0, 0.5f), new(10, 0), 40, 40);
        row._name = on.Write("", skin.Strong, name: "Name");
        row._name.Rect().Fill(new Edges(62, 0, 120, 0));
        row._level = on.Write("", skin.Body.In(skin.Muted), AlignX.Right, "Level");
        // Keeps 52 free at the end of the row, because the class icon takes 40 there: 26 for
        // itself and 14 to the edge.
        row._level.Rect().Fill(new Edges(200, 0, 52, 0));
        row._class = on.Show(null, "Class");
        row._class.KeepsShape = true;
        row._class.Rect().At(new(1, 0.5f), new(-14, 0), 26, 26);
        return row;
    }

    /// <summary>
    /// The unselected look is the same one that Build puts on, so a row that loses the selection
    /// looks as it did when new.
    /// </summary>
    public void SetSelection(bool selected) => Object.Get<Button>()!.Wear(_plate, selected ? new(new(this.Skin()["row-selected"])) : this.Skin().Looks.Row);

    protected override void Show(TableRow? data)
    {
        // A row without data is hidden and keeps its old pictures and texts; they are replaced
        // when data comes again.
        Object.Active = data is not null;
        if (data is null) return;
        var atlases = this.Resolve<AtlasUtils>();
        (_face.Sprite, _class.Sprite) = (atlases.GetRaceRoundAvatar(data.Key), atlases.GetSmallClassIcon((ERPGClass)data.Int("class")));
        _name.Text = data.Said("name", this.Resolve<GameSettings>().ClientLanguage);
        _level.Text = $"{this.Text("things.level")} {data["level"]}";
    }
}

/// <summary>A menu whose actions are asked for, and come late.</summary>
public sealed class FriendMenu(Stage stage, Action<TableRow> choose) : IAsyncContextMenuResolver
{
    /// <summary>
    /// Wraps a table row so that it can travel as menu data. Convert makes it and the other methods
    /// cast it back, so this menu only works for grids of TableRow; another kind of object throws
    /// in the cast.
    /// </summary>
    private sealed record Friend(TableRow Row) : IContextMenuData;

    public event Action<IReadOnlyList<ContextMenuItemDto>>? OnItemsReady;

    public IContextMenuData Convert(object obj) => new Friend((TableRow)obj);
    public string? GetMenuCaption(IContextMenuData contextData) => ((Friend)contextData).Row.Said("name", stage.Resolve<GameSettings>().ClientLanguage);
    /// <summary>
    /// Carries out no action: the name of the chosen item is shown as a notification.
    /// </summary>
    public void DoContextMenuActionCallback(IContextMenuData contextMenuData, ContextMenuItemDto menuItemDto) => stage.ShowInformationNotification(menuItemDto.Name);

    public void BeginGetItems(IContextMenuData contextData)
    {
        choose(((Friend)contextData).Row);
        stage.Prefabs().Run(Answer());
    }

    private IEnumerator<Wait> Answer()
    {
        yield return Wait.Seconds(0.3);
        (string Text, string Picture)[] items = [("send_message", "Message"), ("user_info", "Info"), ("invite", "TeamInvite"),
            ("sendgift", "SendGift"), ("removefriend", "RemoveFriend")];
        // The id of an item is its place in the list, from 0 for send_message to 4 for
        // removefriend, so a new order changes the ids. The text key is put together from the
        // first name: "invite" gives gui.contextmenu.usercontextmenu.invite. With no subscriber
        // the items are not even made.
        OnItemsReady?.Invoke([.. items.Select((item, id) => new ContextMenuItemDto(id,
            stage.Text($"gui.contextmenu.usercontextmenu.{item.Text}"), stage.Resolve<AtlasUtils>().GetUserContextMenuSprite(item.Picture)))]);
    }
}
