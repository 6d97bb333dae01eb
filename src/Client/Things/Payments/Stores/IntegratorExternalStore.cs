/*
 * Sells packs of gold through web pages, with prices that come from the server. Initialize
 * subscribes OnPrices to the price answer and MakeOnline requests it, so Initialize has to come
 * first or the answer finds no listener. OnPrices then fills the price table that GetPrices hands
 * out. A purchase is a separate exchange: the request carries the button's id, and OnAnswer opens
 * the page whose address comes back.
 */
namespace Ostrel.Client.Things;

/// <summary>Sells gold on the web pages of a payment service. The server knows its prices, and hears from it what was paid.</summary>
public abstract class AbstractIntegratorExternalStore : IExternalStore
{
    /// <summary>
    /// Decimal keeps the fraction: 1299 cents become 12.99, where whole numbers would give 12.
    /// </summary>
    private const decimal CentsInOne = 100;

    private IReadOnlyDictionary<int, StorePriceInfo> _prices = new Dictionary<int, StorePriceInfo>();
    private bool _initialized;

    [Dependency] public INetworkConnection Connection { get; init; } = null!;
    [Dependency] public ResourceStrings Texts { get; init; } = null!;

    public event Action<bool, string?>? OnInitialize;

    public void Initialize() =>
        new MessageListeners(Connection).On<Tarvo3DGetIntegratorsGoldPricesResponseMessage>(TARVO3D_GET_INTEGRATORS_GOLD_PRICES_RESPONSE, OnPrices);

    public bool IsInitialized() => _initialized;
    public IReadOnlyDictionary<int, StorePriceInfo> GetPrices() => _prices;
    public void MakeOnline() => Connection.SendRequest(new Tarvo3DGetIntegratorsGoldPricesRequest(GetSteamId()));
    public void HandleNonConsummatedProducts() { }
    public void ConsumeByExternalStore(string sku) { }

    public abstract void Purchase(EPaymentSystem system, int buttonId);
    protected abstract ulong GetSteamId();

    private void OnPrices(Tarvo3DGetIntegratorsGoldPricesResponseMessage answer)
    {
        // The first price of a button wins; without DistinctBy a repeated ButtonId would make
        // ToDictionary throw.
        _prices = answer.Prices.DistinctBy(static price => price.ButtonId).ToDictionary(static price => price.ButtonId, price =>
            new StorePriceInfo(price.ButtonId, null, Texts.PaymentToString(price.PriceInCents / CentsInOne, price.CurrencyCode ?? ""), price.CurrencyCode ?? ""));
        // Set before the event, so that handlers which ask IsInitialized or GetPrices already see
        // the new state.
        _initialized = true;
        OnInitialize?.Invoke(true, null);
    }
}

/// <summary>The payment service that this game uses.</summary>
public sealed class InterkassaExternalStore : AbstractIntegratorExternalStore
{
    [Dependency] public Stage Stage { get; init; } = null!;
    [Dependency] public IProgram Program { get; init; } = null!;

    public override void Purchase(EPaymentSystem system, int buttonId)
    {
        Stage.Log.Info("Send purchase request to interkassa");
        new ResponseCallbackContext(Connection).Ask(new BuyGoldByInterkassaTarvo3DRequest(buttonId), OnAnswer, disableTwiceSendValue: buttonId);
    }

    protected override ulong GetSteamId() => 0;

    /// <summary>Where nothing has to be paid there is no page.</summary>
    private void OnAnswer(BooleanStringMessage answer)
    {
        // Message has three uses: the error after a refusal, nothing when no page is needed, or
        // the page's address. Only absolute http and https addresses are opened; other text ends
        // in the general error.
        if (!answer.Success) Stage.ShowErrorNotification(answer.Message);
        else if (string.IsNullOrEmpty(answer.Message)) return;
        else if (Uri.TryCreate(answer.Message, UriKind.Absolute, out var page) && (page.Scheme == Uri.UriSchemeHttps || page.Scheme == Uri.UriSchemeHttp))
            Program.OpenAddress(page.AbsoluteUri);
        else Stage.ShowErrorNotification("messages.errors.paymentsystem.payment_system_unknow_error");
    }
}
