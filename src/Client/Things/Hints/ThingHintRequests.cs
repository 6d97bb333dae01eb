namespace Ostrel.Client.Things;

/// <summary>Asks what is always true of a kind of thing.</summary>
public sealed class GeneralThingHintRequest(int thingId) : BaseRequest(GENERAL_THING_HINT_REQUEST, new SingleIntMessage(thingId));

/// <summary>Asks what the player can do here with a kind of thing that he does not have.</summary>
public sealed class ContextThingHintRequest(int thingId, EThingContextWindow window)
    : BaseRequest<ContextThingHintResponseMessage>(CONTEXT_THING_HINT_REQUEST, CONTEXT_THING_HINT_RESPONSE, new ContextHintRequestMessage((int)EHintType.THING, thingId, (int)window));

/// <summary>Asks what the player can do here with a piece in the bag or on the hero.</summary>
public sealed class ContextInventoryThingHintRequest(int inventoryId, EThingContextWindow window)
    : BaseRequest<ContextInventoryThingHintResponseMessage>(CONTEXT_INVENTORY_THING_HINT_REQUEST, CONTEXT_INVENTORY_THING_HINT_RESPONSE, new ContextHintRequestMessage((int)EHintType.THING, inventoryId, (int)window));

/// <summary>Asks what the player can do with a thing in the treasury of the clan.</summary>
public sealed class ContextClanTreasuryThingHintRequest(int inventoryId)
    : BaseRequest<ContextInventoryThingHintResponseMessage>(CONTEXT_CLAN_TREASURY_THING_HINT_REQUEST, CONTEXT_CLAN_TREASURY_THING_HINT_RESPONSE, new SingleIntMessage(inventoryId));
