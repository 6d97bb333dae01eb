/*
 * Asks for a quantity before something is bought and keeps the shown price in step with it.
 * InitializeDialog fills the box, each change of the field runs ShowPrice, and OnButtonClick hands
 * the result and the quantity to QuantityHandler. The params pass null as the base's own handler,
 * so the answer comes by QuantityHandler alone.
 */
namespace Ostrel.Client.Things;

/// <param name="Cash">Of one, or of all when <paramref name="NeedCashQuantityMultiply"/> is off.</param>
/// <param name="QuantityHandler">Gets how many.</param>
public sealed record PriceQuantityConfirmMessageBoxParams(string Caption, Action<EMessageBoxResult, int> QuantityHandler, ICash Cash, bool NeedCashQuantityMultiply,
    IGeneralThingInfoDescription ThingDescription, int MinValue, int? MaxValue, int InitialValue, string? Message, object?[] MessageArgs)
    : MessageBoxShowDialogParams(Caption, null, Message, MessageArgs);

/// <summary>Asks how many of a thing are to be bought, and tells what that costs and what it leaves in the purse.</summary>
public sealed class PriceQuantityConfirmMessageBox : BasePriceConfirmMessageBox<PriceQuantityConfirmMessageBoxParams>
{
    private PriceQuantityConfirmMessageBoxParams _params = null!;
    private Label _thingName = null!;

    public InteractiveIcon ThingIcon { get; private set; } = null!;
    public IntegerInputField QuantityInputField { get; private set; } = null!;

    protected override TextField FirstField => QuantityInputField.ValueInputField;

    /// <summary>Null while it is no number that is allowed.</summary>
    public int? GetValue() => QuantityInputField.GetValue();

    public static PriceQuantityConfirmMessageBox Build(SceneObject on)
    {
        const float width = 430, quantity = 66;
        var box = on.Add<PriceQuantityConfirmMessageBox>();
        var inside = on.Box(box, width);
        (box.ThingIcon, box._thingName, box.ContentText) = inside.ThingHead();
        box.QuantityInputField = inside.IntegerField("QuantityInputField");
        box.QuantityInputField.Object.Add<LayoutItem>().PreferredHeight = quantity;
        box.AddPrice(inside);
        return box;
    }

    protected override void InitializeDialog(PriceQuantityConfirmMessageBoxParams dialogParams)
    {
        base.InitializeDialog(dialogParams);
        // Has to be set before the field is touched, because ShowPrice reads it.
        _params = dialogParams;
        var thing = dialogParams.ThingDescription;
        ThingIcon.DisplayThing(thing.Image, thing.Rarity, canUse: 0);
        _thingName.Text = thing.Name;
        // Attached before Initialize, so a change raised while the field is being filled already
        // reaches ShowPrice.
        QuantityInputField.OnValueChanged += ShowPrice;
        QuantityInputField.Initialize("messages.shop.quantity", dialogParams.MinValue, dialogParams.MaxValue, dialogParams.InitialValue);
    }

    protected override void OnButtonClick(EMessageBoxResult result)
    {
        // Only OK needs a proper quantity. Without one the box stays open and the handler hears
        // nothing.
        if (result == EMessageBoxResult.MB_OK && GetValue() is null)
        {
            Stage.ShowErrorNotification("messages.errors.things.invalid_quantity");
            return;
        }
        // Any other button may pass 0 for an unreadable quantity, so the handler must look at the
        // result first.
        _params.QuantityHandler(result, GetValue() ?? 0);
        base.OnButtonClick(result);
    }

    /// <summary>
    /// At 2 for one, 5 pieces show 10; the price of a whole lot stays the same whatever the
    /// quantity.
    /// </summary>
    private void ShowPrice(int quantity) => UpdatePrice(_params.NeedCashQuantityMultiply ? _params.Cash.Times(quantity) : _params.Cash);
}
