namespace Ostrel.Client.Things;

/// <summary>Asks who sells a kind of thing, and for how much.</summary>
public sealed class MarketProposalListRequest(int thingId)
    : BaseRequest<ProposalsResponceResponseMessage>(PROPOSALS_REQUEST, PROPOSALS_RESPONCE, new SingleIntMessage(thingId));

/// <summary>Asks within which limits the hero may price one of his things.</summary>
public sealed class GetMarketPriceRestrictionRequest(int inventoryId)
    : BaseRequest<MarketPriceRestrictionMessage>(GET_MARKET_PRICE_RESTRICTION_REQUEST, GET_MARKET_PRICE_RESTRICTION_RESPONSE, new SingleIntMessage(inventoryId));
