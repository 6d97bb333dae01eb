/*
 * Shows the complaints of a server answer as a grid of clickable rows, or a notice in its place
 * when there are none. Build creates the window and the empty grid, OnCreated passes clicks on
 * rows to OnClickEvent, and InitializeDialog fills in the data. The grid creates its rows with
 * AssassinationItem.Build, and each row draws its complaint in Show. The dialog sends nothing
 * itself: whoever opens it listens to OnClickEvent.
 */
namespace Ostrel.Client.World;

/// <summary>All open complaints with their rewards. The player selects one to take it on.</summary>
public sealed class AssassinationsListDialog : BaseModalDialogWithCloseButton<AssassinationListResponseMessage>
{
    private const float Width = 560, Height = 520, AboutHeight = 40;

    private Label _about = null!, _nothing = null!;

    public Grid<Assassination> AssassinationsList { get; private set; } = null!;

    /// <summary>Raised with the complaint that was chosen.</summary>
    public event Action<Assassination>? OnClickEvent;

    public static AssassinationsListDialog Build(SceneObject on)
    {
        var skin = on.Skin();
        on.Rect().Fill();
        var dialog = on.Add<AssassinationsListDialog>();
        DialogGround.AddTo(on);
        var frame = on.Window(on.Stage.Text("dialogs.assassinationlist.caption"));
        frame.Object.Rect().Middle(Width, Height);
        dialog.CloseButton = frame.Close;
        dialog._about = frame.Inside.WriteLong(on.Stage.Text("dialogs.assassinationlist.about"), skin.Body.In(skin.Soft), AlignX.Middle, "About");
        dialog._about.Rect().AlongTop(AboutHeight);
        var list = frame.Inside.Add("List");
        // Starts below the introductory text, whose height is AboutHeight, plus one gap; both use
        // the same constant so that they don't overlap.
        list.Rect().Fill(new Edges(0, AboutHeight + skin.Gap, 0, 0));
        dialog.AssassinationsList = list.Grid(new(0, PlayerRow.Height), new(0, 6), AssassinationItem.Build);
        dialog._nothing = frame.Inside.WriteNothing("dialogs.assassinationlist.nothing", "quill");
        return dialog;
    }

    protected override bool IsAutoCloseDialog() => true;

    protected override void OnCreated()
    {
        base.OnCreated();
        // A row without data raises nothing, so listeners always get a complaint.
        AssassinationsList.OnItemClick += item => { if (item.Data is { } contract) OnClickEvent?.Invoke(contract); };
    }

    protected override void InitializeDialog(AssassinationListResponseMessage? message)
    {
        // A missing message counts as an empty list.
        AssassinationsList.DataProvider = new(message?.Assassinations ?? []);
        // The pattern also fails for a null message: null or 0 complaints show the notice, 1 or
        // more show the introduction instead.
        _nothing.Object.Active = message is not { Assassinations.Count: > 0 };
        _about.Object.Active = !_nothing.Object.Active;
    }
}

/// <summary>A row of the list: the hero whom the complaint is about, and its price.</summary>
public sealed class AssassinationItem : ItemRenderer<Assassination>
{
    private const float PriceWidth = 56;

    private PlayerRow _userRow = null!;
    private DialogPrice _price = null!;

    public static AssassinationItem Build(SceneObject on)
    {
        var item = on.Add<AssassinationItem>();
        on.Add<Button>().Wear(on.Add<Picture>(), on.Skin().Looks.Row);
        item._userRow = on.Build("UserRow", PlayerRow.Build);
        item._userRow.Rect().Fill();
        item._price = item._userRow.Right.Build("Price", one => one.Amount<DialogPrice>(one.Skin().Letters("number").At(18).In(one.Skin().Gold)));
        (item._price.Text.AlignX, item._price.Text.Object.Add<LayoutItem>().PreferredWidth) = (AlignX.Right, PriceWidth);
        return item;
    }

    protected override void Show(Assassination? data)
    {
        // Set in both directions, so a row hidden for lack of a victim appears again when it is
        // given a complaint that has one.
        Object.Active = data?.Victim is not null;
        if (data?.Victim is not { } victim) return;
        _userRow.Show(victim);
        _price.Initialize(ECurrencyType.Talls, (float)data.Cost, addHint: false);
    }
}
