/*
 * Shows the offers for one thing in a modal window: the thing and the purse on top, then column
 * captions, then a scrolling list. Build lays out the parts that are the same for every thing, and
 * InitializeDialog later fills them from the params and sets the height. The params hold the list
 * object itself, which the grid takes as its data provider. MarketProposals passes in the list it
 * goes on changing. Rows are drawn by MarketProposalListItemRowItemRenderer, and a click in one
 * goes through its item and not through this dialog.
 */
namespace Ostrel.Client.Things;

public sealed record MarketProposalListDialogParams(
    IGeneralThingInfoDescription GeneralThingInfoDescription, ListWrapper<MarketProposalListItemDTO> Proposals)
{
    /// <summary>The best offer first.</summary>
    public static MarketProposalListDialogParams Of(IGeneralThingInfoDescription thing, IEnumerable<ProposalsResponceResponseItemMessage> proposals) =>
        new(thing, new([.. proposals.Select(proposal => new MarketProposalListItemDTO(proposal, thing)).Order()]));
}

/// <summary>All offers of one kind of thing, the cheapest on top. The dialog is as high as the list, up to five rows.</summary>
public sealed class MarketProposalListDialog : BaseModalDialogWithCloseButton<MarketProposalListDialogParams>
{
    private const int MostRows = 5;
    /// <summary>
    /// RowHeight is taken from the renderer, so the grid's cells and the height of the window
    /// follow one number.
    /// </summary>
    private const float Width = 700, Head = 92, Columns = 30, RowHeight = MarketProposalListItemRowItemRenderer.ITEM_RENDERER_HEIGHT;

    private SceneObject _window = null!;
    private Label _note = null!;

    public InteractiveIcon ThingImage { get; private set; } = null!;
    public Label ThingNameText { get; private set; } = null!;
    public Grid<MarketProposalListItemDTO> Grid { get; private set; } = null!;

    public static MarketProposalListDialog Build(SceneObject on)
    {
        var dialog = on.Add<MarketProposalListDialog>();
        on.Rect().Fill();
        DialogGround.AddTo(on);
        var window = on.Window(on.Stage.Text("gui.market.proposal_list_dialog.caption"));
        (dialog._window, dialog.CloseButton) = (window.Object, window.Close);
        dialog.AddHead(window.Inside);
        AddColumns(window.Inside);
        // The list begins 122 below the top, under the head (92) and the captions (30).
        // InitializeDialog adds the same two numbers to the height, so they must change together.
        dialog.Grid = window.Inside.PaperList(new Edges(0, Head + Columns, 0, 0), new(0, RowHeight), MarketProposalListItemRowItemRenderer.Build);
        return dialog;
    }

    protected override bool IsAutoCloseDialog() => true;

    protected override void InitializeDialog(MarketProposalListDialogParams dialogParams)
    {
        const float frame = 76 + 20 + 14;
        // An empty list still takes the room of one row: 0 offers give 1, 3 give 3 and 9 give 5.
        var (thing, rows) = (dialogParams.GeneralThingInfoDescription, Math.Clamp(dialogParams.Proposals.Count, 1, MostRows));
        // The fixed part is 110 + 92 + 30 = 232, and each row adds 76: 308 for one row, 460 for
        // three, 612 for five or more.
        _window.Rect().Middle(Width, frame + Head + Columns + rows * RowHeight);
        ThingImage.DisplayThing(thing.Image, thing.Rarity, canUse: 0);
        ThingNameText.Text = thing.Name;
        Grid.DataProvider = dialogParams.Proposals;
        _note.Text = this.Text(dialogParams.Proposals.Count > 0 ? "gui.market.proposal_list_dialog.note" : "gui.market.proposal_list_dialog.gone");
    }

    private void AddHead(SceneObject on)
    {
        const float cell = 76;
        var skin = on.Skin();
        ThingImage = on.Cell("ThingImage");
        ThingImage.Button.TakesTab = false;
        ThingImage.Rect().UpperLeft(0, 0, cell, cell);
        ThingNameText = on.Write("", skin.Heading.At(23), name: "ThingNameText");
        // The 250 kept free at the end leaves room for the purse, which is 240 wide in the upper
        // right corner.
        ThingNameText.Rect().AlongTop(30, 10, cell + 18, 250);
        var purse = on.Build("UserCurrencyPanel", UserCurrencyPanel.BuildMoney);
        purse.Object.Get<Row>()!.AlignX = AlignX.Right;
        purse.Rect().UpperRight(0, 6, 240, 34);
        _note = on.Write("", skin.Body.In(skin.Soft), name: "Note");
        _note.Rect().AlongTop(24, 42, cell + 18, 0);
    }

    /// <summary>
    /// The captions have offsets of their own, not derived from the row renderer's. Whoever moves a
    /// column there has to move its caption here.
    /// </summary>
    private static void AddColumns(SceneObject on)
    {
        const string texts = "gui.market.proposal_list_dialog.columns.";
        var small = on.Skin().Body.At(14).In(on.Skin().Muted);
        on.Write(on.Stage.Text(texts + "lot"), small, name: "LotLabelText").Rect().UpperLeft(16, Head, 74, 26);
        on.Write(on.Stage.Text(texts + "sellerlogin"), small, name: "SellerLoginText").Rect().UpperLeft(90, Head, 200, 26);
        on.Write(on.Stage.Text(texts + "price"), small, AlignX.Right, "PriceLabelText").Rect().UpperRight(172, Head, 200, 26);
    }
}
