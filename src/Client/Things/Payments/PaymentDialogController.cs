/*
 * Keeps at most one payments dialog open and connects it with the payment service. The dialog
 * reports a chosen tab, which is answered with the offers the service knows, and a pressed offer,
 * which is handed to the service to buy. When offers of a kind become ready later, the open tab is
 * filled again. PaymentAccess gives a purse panel the same way in.
 */
namespace Ostrel.Client.Things;

/// <summary>Opens the payments dialog, and leads there whenever the server says that money is missing.</summary>
public sealed class PaymentDialogController : Controller
{
    /// <summary>
    /// Is not set to null when the dialog closes, so IsAlive has to be asked before it is used.
    /// </summary>
    private PaymentsDialog? _currentPaymentsDialog;

    [Dependency] public IPaymentService PaymentService { get; init; } = null!;

    protected override void OnStarted()
    {
        On<InsufficientCashResponseMessage>(INSUFFICIENT_CASH_RESPONSE, OnInsufficientCashResponse);
        PaymentService.OnPaymentTypeInitialized += OnPaymentTypeInitialized;
        // Without this the service would go on calling the controller after its end.
        AtEnd(() => PaymentService.OnPaymentTypeInitialized -= OnPaymentTypeInitialized);
    }

    /// <summary>Opens the offers for a currency, or those for gold if it isn't sold.</summary>
    public void BeginPurchase(ECurrencyType currency) => CreatePaymentDialog(currency.SoldIn() ?? EPaymentDialogType.DIALOG_TYPE_GOLD);

    public void CreatePaymentDialog(EPaymentDialogType type)
    {
        // While a dialog is open this does nothing, and the type asked for is dropped; whoever
        // wants another tab sets SelectedDialogType.
        if (_currentPaymentsDialog.IsAlive()) return;
        var dialog = _currentPaymentsDialog = Stage.Dialogs().Get<PaymentsDialog>();
        dialog.CloseButtonClicked += dialog.Close;
        dialog.OnTabSelected += tab => Show((EPaymentDialogType)tab.Id);
        dialog.OnPaymentButtonClickEvent += (kind, button) => PaymentService.Purchase(kind, EPaymentSystem.DefaultStore, button);
        // Comes last: showing it selects the first tab, and Show then needs both the handlers and
        // the field set above.
        dialog.ShowDialog(type, ECanvasType.ModalWindow);
    }

    private void OnPaymentTypeInitialized(EPaymentDialogType type)
    {
        // Other tabs need no refresh, as they fetch their offers when they are selected.
        if (_currentPaymentsDialog.IsAlive() && _currentPaymentsDialog.SelectedDialogType == type) Show(type);
    }

    private void Show(EPaymentDialogType type)
    {
        var (dialog, offers) = (_currentPaymentsDialog!, PaymentService.GetButtons(type));
        dialog.UpdateView(type, offers);
        // Only gold waits for a store that can fail. The error is passed as a function, since it
        // may be set only later.
        if (offers is null && type == EPaymentDialogType.DIALOG_TYPE_GOLD) dialog.TellWhenItFails(() => PaymentService.InitializePaymentSystemError);
    }

    private void OnInsufficientCashResponse(InsufficientCashResponseMessage missing)
    {
        // Relies on the order of the enum: everything from Talls to Artcrystal passes, and numbers
        // outside are only logged.
        if ((ECurrencyType)missing.Currency is < ECurrencyType.Talls or > ECurrencyType.Artcrystal)
        {
            Stage.Log.Warning($"Currency {missing.Currency} is missing, and nobody knows it");
            return;
        }
        Stage.Dialogs().ShowInsufficientCash(missing, type =>
        {
            if (_currentPaymentsDialog.IsAlive()) _currentPaymentsDialog.SelectedDialogType = type;
            else CreatePaymentDialog(type);
        });
    }
}

public static class PaymentAccess
{
    /// <summary>A click on silver, gold or crystals leads to where there is more of them.</summary>
    public static void LeadToPayments(this UserCurrencyPanel purse) =>
        purse.OnBuyClick += currency => purse.ResolveController<PaymentDialogController>()?.BeginPurchase(currency);
}
