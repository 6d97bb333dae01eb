/*
 * Tells how a round of crafting went: successes out of tries as text and as a bar, then the things
 * that came of it as cells on a paper. Build lays out an empty window with AddResults;
 * InitializeDialog fills it from the message and makes the item widgets transparent;
 * OnAnimationComplite starts Drop, which brings them in one after another. The order counts: the
 * widgets are there to be hidden after AddItems, and Drop fades in what InitializeDialog has
 * hidden.
 */
using System.Globalization;

namespace Ostrel.Client.Things;

/// <summary>What has become of the hero's work. Each thing drops onto the paper as if fresh from the bench.</summary>
public sealed class CraftResultDialog : BaseModalDialog<CraftResultDialogResponseMessage>
{
    /// <summary>
    /// A thing starts at 1.5 times its size and settles in 0.22 seconds, while the next one starts
    /// after 0.12, so neighbours overlap. Three things start at 0, 0.12 and 0.24 seconds, and the
    /// last settles at about 0.46.
    /// </summary>
    private const float Width = 470, Cell = 72, Pop = 1.5f, SecondsToPop = 0.22f, Pause = 0.12f;

    private ProgressBar _share = null!;
    private Label _nothing = null!, _practice = null!;

    public Label CaptionText { get; private set; } = null!;
    public Button CloseButton { get; private set; } = null!;
    public Label SuccessMessage { get; private set; } = null!;
    public Label ResultContainerCaption { get; private set; } = null!;
    public DialogDescriptionItemWidgetManager DescriptionItemWidgetManager { get; private set; } = null!;

    public static CraftResultDialog Build(SceneObject on)
    {
        var skin = on.Skin();
        var dialog = on.Add<CraftResultDialog>();
        on.Rect().Fill();
        DialogGround.AddTo(on);
        var window = on.Window("", hasCross: false).Grow();
        window.Object.Rect().Middle(Width, 0);
        dialog.CaptionText = window.Title;
        dialog.SuccessMessage = window.Inside.Write("", skin.Strong.At(20), AlignX.Middle, "SuccessMessage");
        dialog._share = window.Inside.Bar(Liquid.Green, thin: true);
        dialog._share.Object.Add<LayoutItem>().PreferredHeight = 8;
        // This sets the result caption, the item manager and the two notes, which InitializeDialog
        // uses without a null check.
        dialog.AddResults(window.Inside.Surface("paper", "Results"));
        dialog.CloseButton = window.Inside.Button(on.Stage.Text("dialog.button.ok"), Role.Primary, name: "CloseButton");
        dialog.CloseButton.Object.Add<LayoutItem>().PreferredHeight = 52;
        return dialog;
    }

    protected override void InitializeDialog(CraftResultDialogResponseMessage message)
    {
        CloseButton.Clicked += Close;
        CaptionText.Text = this.Text("professions.craft.dialog.caption");
        SuccessMessage.Text = this.Text("professions.craft.dialog.successmessage", message.SuccessCreatedCount, message.TryCount);
        ResultContainerCaption.Text = this.Text("professions.craft.dialog.resultcaption");
        _share.Show(message.SuccessCreatedCount, message.TryCount);
        // Either this line or the caption with the tiles is seen: both tests look at the same
        // count, so they can't show together.
        _nothing.Object.Active = message.DialogItems.Count == 0;
        DescriptionItemWidgetManager.Object.Active = ResultContainerCaption.Object.Active = message.DialogItems.Count > 0;
        DescriptionItemWidgetManager.AddItems(message.DialogItems);
        // Finds the first entry about a profession, or null if the work taught nothing. The entry
        // stays in the list, so it also gets a cell.
        var practice = message.DialogItems.Find(static item => item.ItemType == (int)EDialogDescriptionItemType.ITEM_TYPE_PROFESSION);
        _practice.Object.Active = practice is not null;
        // The format keeps at most two decimals and, whatever the player's language, a point:
        // 1.256 becomes "1.26", 0.5 stays "0.5" and 2 has no decimals.
        if (practice is not null) _practice.Text = this.Text("professions.craft.dialog.practice", this.Text($"professions.id{practice.Id}.name"), practice.Value.ToString("0.##", CultureInfo.InvariantCulture));
        // Has to follow AddItems, which fills Widgets. Without it the things would be in full view
        // before Drop lets them fall.
        foreach (var item in DescriptionItemWidgetManager.Widgets) item.Object.Need<Group>().Opacity = 0;
    }

    protected override void OnAnimationComplite() => Run(Drop());

    protected override Button? MainButton => CloseButton;

    private void AddResults(SceneObject on)
    {
        var skin = on.Skin();
        var column = on.Add<Column>();
        (column.Padding, column.Spacing) = (new(18, 14, 18, 18), 10);
        ResultContainerCaption = on.Write("", skin.Letters("card-name"), AlignX.Middle, "ResultContainerCaption");
        var tiles = on.Add("Items").Add<Tiles>();
        (tiles.Tile, tiles.Spacing, tiles.AlignX) = (new(Cell), new(12), AlignX.Middle);
        DescriptionItemWidgetManager = tiles.Object.Add<DialogDescriptionItemWidgetManager>();
        // Set while the dialog is built, so that it is in place when InitializeDialog adds the
        // items.
        DescriptionItemWidgetManager.WidgetPrefab = static one =>
        {
            one.Rect().Size = new(Cell); // pictures find their margins before there is a layout
            var widget = one.Add<DialogDescriptionItemWidget>();
            widget.InteractiveIcon = Cells.FillCell(one);
            return widget;
        };
        _practice = on.WriteLong("", skin.Paper, AlignX.Middle, "Practice");
        _nothing = on.WriteLong(on.Stage.Text("professions.craft.dialog.nothing"), skin.Paper, AlignX.Middle, "Nothing");
    }

    private IEnumerator<Wait> Drop()
    {
        // The copy lets the list change during the pauses between things without breaking the
        // loop.
        foreach (var item in DescriptionItemWidgetManager.Widgets.ToArray())
        {
            item.Object.Transform.LocalScale = new(Pop, Pop, 1);
            // Growing smaller and fading in run side by side. Nothing waits for them to end; the
            // pause alone sets the pace.
            item.Object.ScaleTo(1, SecondsToPop);
            item.Object.FadeTo(1, SecondsToPop);
            yield return Wait.Seconds(Pause);
        }
    }
}
