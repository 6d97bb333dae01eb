/*
 * Brings together the server, the store outside of the game and the model that holds the offers.
 * At login it asks the server for the offers, while the store reports its prices in its own time;
 * both go into the model, and then an event says which kinds can be shown. Purchase sends gold to
 * the store and the rest to the server. The server's notification of a payment finally leads to a
 * box with thanks or an error.
 */
namespace Ostrel.Client.Things;

public interface IPaymentService
{
    /// <summary>The offers of this kind can be shown.</summary>
    event Action<EPaymentDialogType>? OnPaymentTypeInitialized;

    /// <summary>Why no gold can be bought; null while nothing is wrong.</summary>
    string? InitializePaymentSystemError { get; }

    /// <summary>Null while the server has not told them.</summary>
    IReadOnlyList<PaymentDialogButtonMessage>? GetButtons(EPaymentDialogType type);

    void Purchase(EPaymentDialogType type, EPaymentSystem system, int buttonId);
}

/// <summary>
/// Buys what is sold for money. Gold comes through a store outside of the game, everything else from the server. Whether a
/// payment has come through, the server alone decides.
/// </summary>
public sealed class PaymentService : IPaymentService, IDependent
{
    [Dependency] public Stage Stage { get; init; } = null!;
    [Dependency] public INetworkConnection Connection { get; init; } = null!;
    [Dependency] public SessionController Session { get; init; } = null!;
    [Dependency] public IUserData UserData { get; init; } = null!;
    [Dependency] public IPaymentDialogModel PaymentDialogModel { get; init; } = null!;
    [Dependency] public IExternalStore ExternalStore { get; init; } = null!;

    public event Action<EPaymentDialogType>? OnPaymentTypeInitialized;

    /// <summary>
    /// Written each time the store reports on its start, so a later success clears an earlier
    /// error. Nobody is told of a change; the dialog asks for it again and again.
    /// </summary>
    public string? InitializePaymentSystemError { get; private set; }

    public void OnInjected()
    {
        var listeners = new MessageListeners(Connection);
        listeners.On<QuickPaymentNotificationResponseMessage>(PAYMENT_NOTIFICATION_RESPONSE, OnPaymentNotificationResponse);
        listeners.On<PaymentDialogsResponseMessage>(PAYMENT_DIALOGS_RESPONSE, OnPaymentDialogsResponse);
        listeners.On<ConsumePurchaseResponseMessage>(STORE_CONSUME_PURCHASE_RESPONSE, OnConsumeResponse);
        Session.BecameOnline += MakeOnline;
        ExternalStore.OnInitialize += ExternalStoreOnInitialize;
        // Comes after the subscription, so that a store which reports at once is still heard.
        ExternalStore.Initialize();
    }

    public IReadOnlyList<PaymentDialogButtonMessage>? GetButtons(EPaymentDialogType type) => PaymentDialogModel.GetPaymentDialogButtons(type);

    public void Purchase(EPaymentDialogType type, EPaymentSystem system, int buttonId)
    {
        if (type == EPaymentDialogType.DIALOG_TYPE_GOLD) ExternalStore.Purchase(system, buttonId);
        else Connection.SendRequest(new PayByPaymentDialogRequest(type, buttonId));
    }

    /// <summary>
    /// Runs whenever the session comes online. The store is brought online before it is asked to
    /// handle purchases that were paid but not yet consumed.
    /// </summary>
    private void MakeOnline()
    {
        Connection.SendRequest(new PaymentDialogsRequest());
        ExternalStore.MakeOnline();
        ExternalStore.HandleNonConsummatedProducts();
    }

    private void ExternalStoreOnInitialize(bool success, string? error)
    {
        InitializePaymentSystemError = success ? null : error;
        // A failure raises no event, as there is nothing to show; only the error above tells of
        // it.
        if (!success) return;
        // The model has to know the prices before the event, because listeners read the offers
        // straight away. If the server hasn't named its offers yet, GetButtons still gives null
        // for gold and the dialog goes on waiting.
        PaymentDialogModel.UpdatePrices(ExternalStore.GetPrices());
        OnPaymentTypeInitialized?.Invoke(EPaymentDialogType.DIALOG_TYPE_GOLD);
    }

    private void OnPaymentDialogsResponse(PaymentDialogsResponseMessage offers)
    {
        PaymentDialogModel.Update(offers);
        OnPaymentTypeInitialized?.Invoke(EPaymentDialogType.DIALOG_TYPE_TALLS);
        OnPaymentTypeInitialized?.Invoke(EPaymentDialogType.DIALOG_TYPE_CRYSTALS);
        OnPaymentTypeInitialized?.Invoke(EPaymentDialogType.DIALOG_TYPE_PREMIUM);
        // Gold also needs the store's prices. If the store isn't ready yet,
        // ExternalStoreOnInitialize announces gold later.
        if (ExternalStore.IsInitialized()) OnPaymentTypeInitialized?.Invoke(EPaymentDialogType.DIALOG_TYPE_GOLD);
    }

    /// <summary>What the server has not credited stays with the store, which offers it again at the next login.</summary>
    private void OnConsumeResponse(ConsumePurchaseResponseMessage purchase)
    {
        // Consumes only when the server confirms it and names the pack; a missing Sku counts like
        // a refusal.
        if (purchase is { Result: true, Sku: { } sku }) ExternalStore.ConsumeByExternalStore(sku);
    }

    private void OnPaymentNotificationResponse(QuickPaymentNotificationResponseMessage payment)
    {
        // A notification without any result counts as failed and gets the general error text.
        if (payment.Result is not { Success: true })
        {
            Stage.Dialogs().ShowErrorMessageBox(payment.Result?.Message ?? "messages.errors.paymentsystem.payment_system_unknow_error");
            return;
        }
        // An unknown kind is only logged. The thanks still follow, but without an amount, since
        // Bought gives null for it.
        if (!Enum.IsDefined((EPaymentDialogType)payment.PaymentDialogType)) Stage.Log.Warning($"Nobody knows the payment {payment.PaymentDialogType}");
        // Marks the premium in the data held here, and does nothing while no user is loaded.
        if (payment.PaymentDialogType == (int)EPaymentDialogType.DIALOG_TYPE_PREMIUM && UserData.UserInfo is { } user) user.Vip = true;
        Stage.Dialogs().ShowPaymentSuccess(payment);
    }
}
