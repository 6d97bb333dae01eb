namespace Ostrel.Client;

public sealed class SystemPriceRequest(EPriceKey priceKey)
    : BaseRequest<SystemPriceResponseMessage>(SYSTEM_PRICE_REQUEST, SYSTEM_PRICE_RESPONSE, new SingleIntMessage((int)priceKey));

/// <summary>Asks what something costs that is done to these: to repair these things.</summary>
public sealed class SystemPriceWithListRequest(EPriceKey priceKey, IReadOnlyList<int> ids)
    : BaseRequest<SystemPriceResponseMessage>(SYSTEM_PRICE_WITH_LIST_REQUEST, SYSTEM_PRICE_RESPONSE, new KeyListIntMessage((int)priceKey) { Value = [.. ids] });
