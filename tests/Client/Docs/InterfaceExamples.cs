using Ostrel.Client;
using Ostrel.Client.Interface;
using Ostrel.Engine;
using Ostrel.Engine.Ui;

// What docs/dialogs.md and docs/interface.md show. DocsTests hold both together.
namespace Ostrel.Tests.Docs;

public sealed record Clan(string Motto);

#region dialogs.md
public sealed class ClanDialog : BaseModalDialogWithCloseButton<Clan>
{
    private Label _motto = null!;

    public static ClanDialog Build(SceneObject on)
    {
        var dialog = on.Add<ClanDialog>();
        DialogGround.AddTo(on);                                          // what was there before, blurred; it stops the pointer
        var window = on.Window(on.Stage.Text("gui.clans.caption")).Grow();    // as high as what is in it, one thing below the other
        window.Object.Rect().Middle(480, 0);
        dialog.CloseButton = window.Close;
        dialog._motto = window.Inside.WriteLong("", on.Skin().Body);
        return dialog;
    }

    protected override bool IsAutoCloseDialog() => true;
    protected override void InitializeDialog(Clan clan) => _motto.Text = Markup.Escape(clan.Motto);
}
#endregion

public sealed class ClanDialogFeature : IFeature
{
    #region dialogs.md
    public void Boot(Stage stage) => stage.Prefabs().Add(ClanDialog.Build);
    #endregion
}

public static class ClanDialogs
{
    #region dialogs.md
    public static ClanDialog ShowClanDialog(this DialogFactory dialogs, Clan clan) => dialogs.Show<ClanDialog, Clan>(clan);
    #endregion
}

public static class ClanWindow
{
    #region interface.md
    public static SceneObject Build(SceneObject canvas, string text, Action close)
    {
        var skin = canvas.Skin();
        var window = canvas.Window(canvas.Stage.Text("gui.clans.caption"));          // frame, title, cross
        window.Close!.Clicked += close;
        window.Object.Rect().Middle(640, 420);                                       // or Fill(40), LowerRight(16, 16, 380, 60), AlongTop(46)...

        var rows = window.Inside.Add<Column>();                                      // what is below is placed one under the other
        rows.Spacing = skin.Gap;
        window.Inside.WriteLong(text, skin.Body);                                    // as high as its lines
        var line = window.Inside.Add("Price");
        line.Add<Row>().Spacing = skin.Gap;
        line.Write("Price", skin.Body).Object.Add<LayoutItem>().ShareOfWidth = 1;    // takes what the others leave
        line.Write("12 450", skin.Strong);
        return window.Object;
    }
    #endregion
}

#region dialogs.md
public sealed class GuestRow : ItemRenderer<string>
{
    private Label _name = null!;

    public static GuestRow Build(SceneObject on)
    {
        var row = on.Add<GuestRow>();
        row._name = on.Write("", on.Skin().Body);
        row._name.Object.Rect().Fill();                                  // as wide as the row
        return row;
    }

    protected override void Show(string? name) => _name.Text = Markup.Escape(name ?? "");    // null: the row is free
}
#endregion

public static class Guests
{
    public static void Show(WindowFrame window)
    {
        #region dialogs.md
        Grid<string> guests = window.Inside.Grid(new(0, 36), Vector2.Zero, GuestRow.Build);    // 0: as wide as there is room
        guests.DataProvider = new ListWrapper<string>(["Alda", "Pip"]);
        #endregion
    }
}
