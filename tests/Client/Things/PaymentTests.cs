/*
 * Checks that the gold offers appear only when both the server's offers and the store's prices are
 * there. The model is updated with one, must still give null, and gives the buttons after the
 * other.
 */
using Ostrel.Client;
using Ostrel.Client.Things;
using Transport.Messages.Responses.Payments;
using Transport.Messages.Responses.Payments.Stores.Common;

namespace Ostrel.Tests.Things;

public sealed class PaymentTests
{
    /// <summary>
    /// The store knows pack 1 only. Pack 7 in Gold brings its own price, which must survive the
    /// update.
    /// </summary>
    private static readonly Dictionary<int, StorePriceInfo> Prices = new() { [1] = new(1, null, "1.99 USD", "USD") };

    private static PaymentDialogsResponseMessage Gold() => new()
    {
        Items = [new() { DialogType = (int)EPaymentDialogType.DIALOG_TYPE_GOLD, Buttons = [new() { ButtonId = 1 }, new() { ButtonId = 7, StrPrice = "3.00 EUR" }] }],
    };

    /// <summary>The offers and the store's prices come in any order; a pack that the store doesn't know keeps the price it had.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Gold_waits_for_its_prices(bool offersFirst)
    {
        var model = new PaymentDialogModel();
        if (offersFirst) model.Update(Gold());
        else model.UpdatePrices(Prices);
        // Null means that the offers are not ready yet, which callers must tell from an empty
        // list.
        Assert.Null(model.GetPaymentDialogButtons(EPaymentDialogType.DIALOG_TYPE_GOLD));
        if (offersFirst) model.UpdatePrices(Prices);
        else model.Update(Gold());
        Assert.Equal(["1.99 USD", "3.00 EUR"], model.GetPaymentDialogButtons(EPaymentDialogType.DIALOG_TYPE_GOLD)!.Select(offer => offer.StrPrice));
    }
}
