/*
 * Extends DialogFactory with the boxes shown around a payment: the offer of premium, the thanks
 * for money that arrived, and the notice that money is missing. Each one chooses its texts and
 * picture from the message it is given and leaves the buying itself to a callback.
 * PaymentDialogButton, PaymentService and PaymentDialogController call them.
 */
namespace Ostrel.Client.Things;

/// <summary>What is told and asked when money comes, or is missing.</summary>
public static class PaymentBoxes
{
    /// <param name="amount">"30 days".</param>
    public static BuyPremiumDialog ShowBuyPremiumDialog(this DialogFactory dialogs, string amount, Cash price, Action buy)
    {
        var dialog = dialogs.Get<BuyPremiumDialog>();
        dialog.ShowOffer(amount, price);
        dialog.ShowDialog(buy, ECanvasType.ModalWindow);
        return dialog;
    }

    /// <summary>Thanks for a payment that has come through, and shows what it has brought.</summary>
    public static MessageBoxWithHeader ShowPaymentSuccess(this DialogFactory dialogs, QuickPaymentNotificationResponseMessage payment)
    {
        var type = (EPaymentDialogType)payment.PaymentDialogType;
        var message = type == EPaymentDialogType.DIALOG_TYPE_PREMIUM ? "premium.success.message" : "success.message";
        var last = payment.Sandbox == true ? "finalizetext_sandbox" : "finalizetext";
        var box = dialogs.ShowMessageBoxWithHeader("messages.paymentsystem.success.caption", dialogs.Atlases.GetDialogHeader(EDialogHeaderType.GoldHeader), null,
            $"messages.paymentsystem.{message}", $"messages.paymentsystem.success.{last}");
        box.ContentText!.AlignX = AlignX.Middle;
        // Premium and unknown kinds buy no currency, so their box ends here with its texts alone.
        if (type.Bought() is not { } currency) return box;
        var content = box.ContentText.Object.Parent!;
        var amount = content.Build("Amount", static one => one.Amount<DialogPrice>(one.Skin().Strong.At(34)));
        amount.IconImage.Rect().Size = new(44);
        amount.Object.Get<Row>()!.AlignX = AlignX.Middle;
        amount.Initialize(currency, (int)payment.Amount, addHint: true);
        // The row is built after the box is complete, so it takes over the index of the closing
        // text to stand there in the order.
        amount.Object.Index = box.FinalizeText.Object.Index;
        return box;
    }

    /// <summary>Tells the player that he can't pay. Where the missing money is sold the box leads there; some can only be won.</summary>
    public static void ShowInsufficientCash(this DialogFactory dialogs, InsufficientCashResponseMessage missing, Action<EPaymentDialogType> buyMore)
    {
        const string caption = "messages.paymentsystem.insufficient_cash.caption";
        var currency = (ECurrencyType)missing.Currency;
        // The name ends the key of the text: Gold gives
        // "messages.paymentsystem.insufficient_cash.messages.gold". Renaming a member of the enum
        // therefore changes the key that is looked up.
        var name = currency == ECurrencyType.Talls ? "talls" : currency.ToString().ToLowerInvariant();
        var (icon, message) = (dialogs.Atlases.GetMessageBoxIcon(EMessageBoxIcon.PAYMENT), $"messages.paymentsystem.insufficient_cash.messages.{name}");
        // Only MB_OK calls buyMore, with the tab that sells the currency; any other answer leaves
        // everything as it is.
        if (currency.SoldIn() is { } type)
            dialogs.ShowConfirmMessageBox(caption, icon, answer => { if (answer == EMessageBoxResult.MB_OK) buyMore(type); }, message, ResourceStrings.FloatToString(missing.InsufficientCash));
        else dialogs.ShowMessageBox(caption, icon, null, message, ResourceStrings.FloatToString(missing.InsufficientCash));
    }
}
