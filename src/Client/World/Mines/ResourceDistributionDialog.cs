/*
 * Shows how a mine's yield is divided, with a row for each member, or a note when there is nothing
 * to divide. Build lays out the list, the note, the explanation and the OK button, which closes
 * the dialog. InitializeDialog then chooses between rows and note, and the grid hands each
 * DistributionMessage to a ResourceDistributionItem.
 */
namespace Ostrel.Client.World;

/// <summary>Lists how much of a mine's yield each member of the clan gets, and tells what that is good for.</summary>
public sealed class ResourceDistributionDialog : BaseModalDialog<ResourceDistributionResponseMessage>
{
    private const float Width = 460, ListHeight = 260, HowHeight = 44, Row = 40, ButtonWidth = 160;

    private Grid<DistributionMessage> _rows = null!;
    private Button _okButton = null!;
    private SceneObject _nothing = null!;

    public static ResourceDistributionDialog Build(SceneObject on)
    {
        var skin = on.Skin();
        on.Rect().Fill();
        var dialog = on.Add<ResourceDistributionDialog>();
        DialogGround.AddTo(on);
        var frame = on.Window(on.Stage.Text("gui.resourcedistribution.caption"), hasCross: false);
        // The fixed parts add up to 260 + 44 + 76 + 20 = 400; the skin's gap, button height and
        // space come on top. A change to the list or the explanation carries through its constant.
        frame.Object.Rect().Middle(Width, ListHeight + skin.Gap + HowHeight + 76 + skin.ButtonHeight + skin.Space + 20);
        var list = frame.Inside.Add("Content");
        list.Rect().AlongTop(ListHeight);
        dialog._rows = list.Grid(new(0, Row), new(0, 4), ResourceDistributionItem.Build);
        dialog._nothing = list.WriteNothing("gui.resourcedistribution.nothing", "tea cup").Object;
        var how = frame.Inside.WriteLong(on.Stage.Text("gui.resourcedistribution.how"), skin.Body.In(skin.Soft), AlignX.Middle, "How");
        how.Rect().AlongTop(HowHeight, ListHeight + skin.Gap);
        dialog._okButton = frame.Inside.Button(on.Stage.Text("dialog.button.ok"), Role.Primary, name: "OkButton");
        dialog._okButton.Rect().Lower(0, ButtonWidth, skin.ButtonHeight);
        return dialog;
    }

    protected override Button? MainButton => _okButton;

    protected override void OnCreated() => _okButton.Clicked += Close;

    protected override void InitializeDialog(ResourceDistributionResponseMessage message)
    {
        // All is also true for an empty list, so no members and only zero counts both bring up the
        // note. Counts of 0 and 5 show both rows, the zero included.
        _nothing.Active = message.Distr.All(static share => share.Count == 0); // the mine has just been taken
        // The grid gets an empty list while the note is up, because both occupy the same area.
        _rows.DataProvider = new(_nothing.Active ? [] : message.Distr);
    }
}

/// <summary>A hero and his crystals.</summary>
public sealed class ResourceDistributionItem : ItemRenderer<DistributionMessage>
{
    private Label _loginText = null!, _amountText = null!;

    public static ResourceDistributionItem Build(SceneObject on)
    {
        var skin = on.Skin();
        var item = on.Add<ResourceDistributionItem>();
        on.SurfaceOf("row");
        item._loginText = on.Write("", skin.Strong, name: "LoginText");
        // A login is shown letter for letter, so markup characters in it cannot change how the row
        // looks.
        item._loginText.ReadsMarkup = false;
        item._loginText.Rect().Fill(new Edges(16, 0, 120, 0));
        item._amountText = on.Write("", skin.Letters("number").At(17).In(skin.Gold), AlignX.Right, "AmountText");
        // The 46 on the right keeps the number clear of the crystal, which takes 14 + 24 = 38 and
        // leaves a gap of 8.
        item._amountText.Rect().Fill(new Edges(200, 0, 46, 0));
        on.Show(skin.Icon("crystal"), "Crystal").Rect().At(new(1, 0.5f), new(-14, 0), 24, 24);
        return item;
    }

    protected override void Show(DistributionMessage? data)
    {
        // A renderer without data hides its whole row.
        Object.Active = data is not null;
        if (data is not null) (_loginText.Text, _amountText.Text) = (data.Login ?? "", $"{data.Count}");
    }
}
