namespace Ostrel.Client.Things;

public interface IPaymentDialogModel
{
    /// <summary>Takes over the offers that the server names; what is known of the others still holds.</summary>
    void Update(PaymentDialogsResponseMessage offers);

    /// <summary>Takes over what the store asks for gold.</summary>
    void UpdatePrices(IReadOnlyDictionary<int, StorePriceInfo> prices);

    /// <summary>Null while something is still missing: the offers, or for gold the prices of the store.</summary>
    IReadOnlyList<PaymentDialogButtonMessage>? GetPaymentDialogButtons(EPaymentDialogType type);

    StorePriceInfo? GetPriceInfo(int buttonId);
}

/// <summary>All that is sold for money. The server names the offers, and a store outside of the game what gold costs.</summary>
public sealed class PaymentDialogModel : IPaymentDialogModel
{
    private readonly Dictionary<EPaymentDialogType, PaymentDialogMessage> _paymentDialogsCache = [];
    private IReadOnlyDictionary<int, StorePriceInfo>? _goldPrices;

    public void Update(PaymentDialogsResponseMessage offers)
    {
        foreach (var dialog in offers.Items) _paymentDialogsCache[(EPaymentDialogType)dialog.DialogType] = dialog;
        RefreshGoldPrices();
    }

    public void UpdatePrices(IReadOnlyDictionary<int, StorePriceInfo> prices)
    {
        foreach (var offer in GetPaymentDialogButtons(EPaymentDialogType.DIALOG_TYPE_GOLD) ?? [])
            if (GetPriceInfo(offer.ButtonId) is not null) offer.StrPrice = null; // the store may have no more of it
        _goldPrices = prices;
        RefreshGoldPrices();
    }

    public IReadOnlyList<PaymentDialogButtonMessage>? GetPaymentDialogButtons(EPaymentDialogType type) =>
        type == EPaymentDialogType.DIALOG_TYPE_GOLD && _goldPrices is null ? null : _paymentDialogsCache.GetValueOrDefault(type)?.Buttons;

    public StorePriceInfo? GetPriceInfo(int buttonId) => _goldPrices?.GetValueOrDefault(buttonId);

    /// <summary>A pack that the store doesn't know keeps the price that the server has named.</summary>
    private void RefreshGoldPrices()
    {
        foreach (var offer in GetPaymentDialogButtons(EPaymentDialogType.DIALOG_TYPE_GOLD) ?? [])
        {
            if (GetPriceInfo(offer.ButtonId) is not { } price) continue;
            offer.StrPrice = price.PriceValue;
            price.PriceInUsdCentsForAnalytics = offer.PriceInUSDCentsForAnalytics;
        }
    }
}
