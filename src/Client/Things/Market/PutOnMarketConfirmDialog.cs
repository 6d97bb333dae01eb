/*
 * Asks for quantity, manner of sale and price before a thing goes on the market, and shows what
 * the sale would bring. InitializeDialog sets the fields to the limits it is given, then attaches
 * the handlers. A change of quantity or of the checkbox runs ShowPrices, which rescales the limits
 * of both price fields and ends in ShowIncome; a change of price runs ShowIncome alone.
 * OnButtonClick lets OK through only when all values are valid. The params carry no chosen values,
 * so they are read from the dialog's own getters.
 */
namespace Ostrel.Client.Things;

public sealed record PutOnMarketConfirmDialogParams(string Caption, Action<EMessageBoxResult>? Handler, string? Message, object?[] MessageArgs,
    IGeneralThingInfoDescription ThingDescription, MarketPriceRestrictionMessage MarketPriceRestrictionMessage)
    : MessageBoxShowDialogParams(Caption, Handler, Message, MessageArgs);

/// <summary>Puts a thing up for sale: how many, one by one or all together, and for how much.</summary>
public sealed class PutOnMarketConfirmDialog : BaseConfirmMessageBox<PutOnMarketConfirmDialogParams>
{
    private const string Texts = "messages.confirmsprice.market.put_on_market.elements.";
    private const float Nothing = 0.001f;

    private PricePanel _income = null!;

    public InteractiveIcon ThingIcon { get; private set; } = null!;
    public Label ThingName { get; private set; } = null!;
    public Toggle SingleLotCheckBox { get; private set; } = null!;
    public IntegerInputField QuantityInputField { get; private set; } = null!;
    public Label PriceCaptionText { get; private set; } = null!;
    public PutOnMarketCurrencyInputField TallPriceInputField { get; private set; } = null!;
    public PutOnMarketCurrencyInputField GoldPriceInputField { get; private set; } = null!;
    public SceneObject GoldPriceWrapper => GoldPriceInputField.Object;

    /// <summary>
    /// Null while the field holds no allowed number; the code below treats that as 0 pieces or as
    /// an error.
    /// </summary>
    public int? GetQuantity => QuantityInputField.GetValue();
    public float? GetTallPrice => TallPriceInputField.GetValue();
    public float? GetGoldPrice => GoldPriceInputField.GetValue();
    /// <summary>
    /// A missing quantity compares as false, and a single piece is never a lot, even with the box
    /// ticked.
    /// </summary>
    public bool IsSingleSlot => GetQuantity >= 2 && SingleLotCheckBox.IsOn;

    public static PutOnMarketConfirmDialog Build(SceneObject on)
    {
        const float width = 480;
        var dialog = on.Add<PutOnMarketConfirmDialog>();
        var inside = on.Box(dialog, width);
        (dialog.ThingIcon, dialog.ThingName, dialog.ContentText) = inside.ThingHead();
        dialog.AddQuantity(inside.Add("Quantity"));
        dialog.AddPrices(inside.Add("Prices"));
        dialog.AddIncome(inside.Surface("well", "Income"));
        return dialog;
    }

    protected override void InitializeDialog(PutOnMarketConfirmDialogParams dialogParams)
    {
        base.InitializeDialog(dialogParams);
        var (thing, limits) = (dialogParams.ThingDescription, dialogParams.MarketPriceRestrictionMessage);
        ThingIcon.DisplayThing(thing.Image, thing.Rarity, canUse: 0);
        ThingName.Text = thing.Name;
        QuantityInputField.Initialize("messages.shop.quantity", 1, limits.MaxQuantity, 1);
        // With at most one piece to sell, the whole row is hidden and the quantity stays at the 1
        // set above.
        QuantityInputField.Object.Parent!.Active = SingleLotCheckBox.Object.Active = limits.MaxQuantity > 1; // one needs no question
        var (least, most, usual) = (limits.MinPrice, limits.MaxPrice, limits.CurrentPrice);
        // A missing least or usual price becomes 0, but a missing greatest one is passed on as
        // null, since the field tells null from 0.
        TallPriceInputField.Initialize(ECurrencyType.Talls, least?.Talls ?? 0, most?.Talls, usual?.Talls ?? 0);
        // Gold can be asked only when its greatest price is above 0. Otherwise the field is hidden
        // and never initialized, and its GetValue then gives 0, so OnButtonClick does not take it
        // for an error.
        GoldPriceWrapper.Active = most?.Gold > Nothing;
        if (GoldPriceWrapper.Active) GoldPriceInputField.Initialize(ECurrencyType.Gold, least?.Gold ?? 0, most?.Gold, usual?.Gold ?? 0);
        // The handlers come after the first values, and ShowPrices below then brings everything in
        // line once.
        QuantityInputField.OnValueChanged += _ => ShowPrices();
        SingleLotCheckBox.Changed += _ => ShowPrices();
        // Changed is a plain property holding a delegate, so this assignment replaces whatever was
        // set before.
        TallPriceInputField.Changed = GoldPriceInputField.Changed = ShowIncome;
        ShowPrices();
    }

    /// <summary>
    /// The quantity is checked before the prices, and one error is shown at a time. The box then
    /// stays open with what was typed.
    /// </summary>
    protected override void OnButtonClick(EMessageBoxResult result)
    {
        var error = result != EMessageBoxResult.MB_OK ? null
            : GetQuantity is null ? "messages.errors.things.invalid_quantity"
            : GetTallPrice is null || GetGoldPrice is null ? "messages.errors.things.invalid_price" : null;
        if (error is null) base.OnButtonClick(result);
        else Stage.ShowErrorNotification(error);
    }

    private void AddQuantity(SceneObject on)
    {
        var row = on.Add<Row>();
        (row.Spacing, row.AlignY, row.StretchesAcross) = (20, AlignY.Bottom, false);
        QuantityInputField = on.IntegerField("QuantityInputField");
        // The quantity has a fixed width of 176, and the checkbox takes the rest of the row.
        var size = QuantityInputField.Object.Add<LayoutItem>();
        (size.MinimumWidth, size.PreferredWidth, size.PreferredHeight) = (176, 176, 66);
        SingleLotCheckBox = on.CheckBox(on.Stage.Text(Texts + "single_lot"), "SingleLotCheckBox");
        var box = SingleLotCheckBox.Object.Add<LayoutItem>();
        (box.ShareOfWidth, box.PreferredHeight) = (1, on.Skin().FieldHeight);
    }

    private void AddPrices(SceneObject on)
    {
        var skin = on.Skin();
        on.Add<Column>().Spacing = skin.Gap;
        PriceCaptionText = on.Write("", skin.Body.In(skin.Muted), name: "PriceCaptionText");
        TallPriceInputField = on.Build("TallPriceInputField", PutOnMarketCurrencyInputField.Build);
        GoldPriceInputField = on.Build("GoldPriceInputField", PutOnMarketCurrencyInputField.Build);
    }

    private void AddIncome(SceneObject on)
    {
        var row = on.Add<Row>();
        (row.Padding, row.AlignY) = (new(14, 0), AlignY.Middle);
        on.Add<LayoutItem>().PreferredHeight = 46;
        on.Write(on.Stage.Text("messages.shop.cost_sell"), on.Skin().Body.In(on.Skin().Muted));
        _income = on.Price();
        _income.Object.Add<LayoutItem>().ShareOfWidth = 1;
    }

    /// <summary>What was typed stays, whatever it is now the price of.</summary>
    private void ShowPrices()
    {
        // For a lot of 5 the limits of one piece are multiplied by 5; for single sale they stay as
        // they are. An invalid quantity makes them 0. This must precede ShowIncome, because the
        // price fields check their text against these limits.
        TallPriceInputField.Quantity = GoldPriceInputField.Quantity = SingleLotCheckBox.IsOn ? GetQuantity ?? 0 : 1;
        PriceCaptionText.Text = this.Text(Texts + (SingleLotCheckBox.IsOn ? "lotprice" : "singleprice"));
        ShowIncome();
    }

    private void ShowIncome()
    {
        // The price of a lot is already for all of it. With 5 pieces and a price of 10, a lot
        // brings 10 and single sale 50.
        var times = IsSingleSlot ? 1 : GetQuantity ?? 0;
        // A price that is not allowed counts as 0 here; only OnButtonClick reports it.
        _income.UpdatePrice(new Cash(Talls: (GetTallPrice ?? 0) * times, Gold: (GetGoldPrice ?? 0) * times));
    }
}
