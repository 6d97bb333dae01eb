namespace Ostrel.Client.Things;

/// <summary>A store outside of the game, where gold costs real money.</summary>
public interface IExternalStore
{
    /// <summary>Whether it can sell something, and otherwise why not.</summary>
    event Action<bool, string?>? OnInitialize;

    void Initialize();
    bool IsInitialized();

    /// <summary>What the packs of gold cost, by their buttons.</summary>
    IReadOnlyDictionary<int, StorePriceInfo> GetPrices();

    void Purchase(EPaymentSystem system, int buttonId);

    /// <summary>Called when a hero has entered the world.</summary>
    void MakeOnline();

    /// <summary>Presents the server with everything that was paid and not credited yet.</summary>
    void HandleNonConsummatedProducts();

    /// <summary>Called when the server has credited a purchase.</summary>
    void ConsumeByExternalStore(string sku);
}
