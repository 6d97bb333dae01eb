/*
 * Draws one offer as a row of the list. Build makes the parts once, Show fills them whenever the
 * row gets an item, and Refreshed sets again what depends on the quantity. Show ends by calling
 * Refreshed, which relies on Show having switched the two price amounts on or off. The buy button
 * only calls Buy on the item, and the buying itself is done by whoever listens to its OnBuy.
 */
namespace Ostrel.Client.Things;

/// <summary>One offer: how many, how worn, for how much. What the purse lacks even for one is red.</summary>
public sealed class MarketProposalListItemRowItemRenderer : ItemRenderer<MarketProposalListItemDTO>
{
    public const float ITEM_RENDERER_HEIGHT = 76;

    private Label _unitPrice = null!;

    public InteractiveIcon Icon { get; private set; } = null!;
    public Label SingleLotIndicator { get; private set; } = null!;
    public Label SelllerLoginText { get; private set; } = null!;
    public ThingDurabilityIndicator ThingDurabilityIndicator { get; private set; } = null!;
    public DialogPrice TallPrice { get; private set; } = null!;
    public DialogPrice GoldPrice { get; private set; } = null!;
    public Button BuyButton { get; private set; } = null!;

    public static MarketProposalListItemRowItemRenderer Build(SceneObject on)
    {
        const float cell = 58, key = 112;
        var skin = on.Skin();
        var row = on.Add<MarketProposalListItemRowItemRenderer>();
        var line = on.Spread("line");
        line.Colour = skin.Tone("paper-edge").Fade(0.28f);
        line.Rect().AlongBottom(1);
        row.Icon = on.Cell("Icon");
        row.Icon.Button.TakesTab = false; // keys come to buy
        row.Icon.Rect().At(new(0, 0.5f), new(8, 0), cell, cell);
        row.SelllerLoginText = on.Write("", skin.Letters("card-value").At(16), name: "SelllerLoginText");
        // The login is a player's text, so tags in it are shown as plain letters.
        row.SelllerLoginText.ReadsMarkup = false;
        row.SelllerLoginText.Rect().UpperLeft(82, 12, 210, 24);
        row.ThingDurabilityIndicator = on.Build("ThingDurabilityIndicator", Things.ThingDurabilityIndicator.Build);
        row.ThingDurabilityIndicator.Rect().UpperLeft(82, 40, 210, 22);
        row.AddPrice(on.Add("Price"));
        row.BuyButton = on.Button(on.Stage.Text("gui.market.proposal_list_dialog.buy_button"), Role.Primary, name: "BuyButton");
        row.BuyButton.Rect().At(new(1, 0.5f), new(-8, 0), key, 42);
        // Data is read at the click and not captured here, so this one handler serves whichever
        // offer the row shows by then.
        row.BuyButton.Clicked += () => row.Data?.Buy();
        return row;
    }

    protected override void Show(MarketProposalListItemDTO? data)
    {
        Object.Active = data is not null;
        if (data is null) return;
        Icon.DisplayThing(data.ThingDescription.Image, data.ThingDescription.Rarity, canUse: 0);
        SelllerLoginText.Text = data.SellerLogin;
        ThingDurabilityIndicator.SetThingDurability(data.Wear, data.ThingDescription.MaxDurability);
        // Has to follow SetThingDurability, as it asks whether the indicator is showing. Without
        // one the login moves to the middle of the row: (76 - 24) / 2 = 26.
        SelllerLoginText.Rect().UpperLeft(82, ThingDurabilityIndicator.Object.Active ? 12 : (ITEM_RENDERER_HEIGHT - 24) / 2, 210, 24);
        ShowAmount(TallPrice, ECurrencyType.Talls, data.Price?.Talls);
        ShowAmount(GoldPrice, ECurrencyType.Gold, data.Price?.Gold);
        // Comes last because the check against the purse covers only those amounts that are active
        // by now.
        Refreshed();
    }

    private void AddPrice(SceneObject on)
    {
        var skin = on.Skin();
        on.Rect().UpperRight(132, 0, 190, ITEM_RENDERER_HEIGHT);
        var column = on.Add<Column>();
        (column.AlignX, column.AlignY) = (AlignX.Right, AlignY.Middle);
        var amounts = on.Add("Amounts").Add<Row>();
        (amounts.Spacing, amounts.AlignX) = (12, AlignX.Right);
        TallPrice = amounts.Object.Build("TallPrice", Amount);
        GoldPrice = amounts.Object.Build("GoldPrice", Amount);
        var warning = skin.Letters("card-value").At(13).In(skin.Rarity(5));
        SingleLotIndicator = on.Write(on.Stage.Text("gui.market.proposal_list_dialog.whole_lot"), warning, AlignX.Right, "SingleLotIndicator");
        _unitPrice = on.Write("", skin.Letters("card-body").At(13).In(skin.Ink.Fade(0.7f)), AlignX.Right, "UnitPrice");

        static DialogPrice Amount(SceneObject one) => one.Amount<DialogPrice>(one.Skin().Letters("card-value").At(18));
    }

    /// <summary>
    /// Needs Data to be set; Show gets here only after its check for null.
    /// </summary>
    protected override void Refreshed()
    {
        Icon.SetCounter(Data!.Quantity, forceShow: true);
        // A lot of a single piece is the same as a single piece, so it gets no warning.
        SingleLotIndicator.Object.Active = Data.SingleSlot && Data.Quantity > 1;
        _unitPrice.Object.Active = Data.Quantity > 1;
        // For a lot of 5 at 10 talls this names 2 as the price of one; otherwise it tells how many
        // pieces there are. Gold is named only when the offer has no price in talls.
        _unitPrice.Text = Data.SingleSlot
            ? this.Text("gui.market.proposal_list_dialog.unit_price", ResourceStrings.FloatToString(Data.UnitTalls > 0 ? Data.UnitTalls : Data.UnitGold))
            : this.Text("gui.market.proposal_list_dialog.of_many", Data.Quantity);
        // An offer without a price is compared as an empty sum.
        var price = Data.Price?.Convert() ?? new Cash();
        // The filter stands inside the callback, so each call looks at the amounts that are active
        // at that time.
        PurseWatch.Follow(Object, purse => new[] { TallPrice, GoldPrice }.Where(static amount => amount.Object.Active).ShowMissing(purse, price));
    }

    private static void ShowAmount(DialogPrice price, ECurrencyType type, float? amount)
    {
        const float nothing = 0.001f;
        // A missing amount compares as false, so it is hidden just like one of 0, and amount.Value
        // below is read only when there is one.
        price.Object.Active = amount > nothing;
        if (amount > nothing) price.Initialize(type, amount.Value, addHint: false);
    }
}
