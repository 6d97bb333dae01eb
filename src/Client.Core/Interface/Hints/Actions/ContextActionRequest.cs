namespace Ostrel.Client.Interface;

/// <summary>Does something with a thing or a spell.</summary>
public sealed class ContextActionRequest(int id, EThingActionButton button, EThingContextWindow window, int? tabId, int? quantity)
    : BaseRequest<ThingContextActionResponseMessage>(CONTEXT_ACTION_REQUEST, THING_CONTEXT_ACTION_RESPONSE)
{
    private UserCashMessage? _cash;
    private bool? _singleLot;
    private int? _additionalInt;

    /// <summary>The same with a price for buyers, or with the id of the player who gets the thing.</summary>
    public ContextActionRequest(
        int id, EThingActionButton button, EThingContextWindow window, int? tabId, int? quantity, float tallPrice, float goldPrice, bool singleLot, int additionalInt)
        : this(id, button, window, tabId, quantity) =>
        (_cash, _singleLot, _additionalInt) = (new() { Talls = tallPrice, Gold = goldPrice }, singleLot, additionalInt);

    public override object GenerateMessage() => new ThingContextActionRequestMessage
    {
        Id = id, ButtonId = (int)button, WindowId = (int)window, TabId = tabId ?? 0, Quantity = quantity,
        Cash = _cash, SingleLot = _singleLot, AdditionalInt = _additionalInt,
    };
}

/// <summary>Asks for the members of the player's clan in this place, to whom a thing could be given.</summary>
public sealed class Tarvo3dGetSameClanOnLocationListRequest()
    : BaseRequest<ListIntStringMessage>(TARVO3D_GET_SOME_CLAN_ON_LOCATION_LIST_REQUEST, TARVO3D_GET_SOME_CLAN_ON_LOCATION_LIST_RESPONSE);
