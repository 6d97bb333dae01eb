namespace Ostrel.Client.Things;

/// <summary>Repairs everything that the hero has, or only what he wears.</summary>
public sealed class RepairAllThingsRequest(bool repairDressed) : BaseRequest(REPAIR_ALL_THINGS_REQUEST, new SingleBoolMessage(repairDressed));

/// <summary>Puts the choices of the hero's skills again.</summary>
/// <param name="race">Another race to begin anew with.</param>
public sealed class RepartitionRequest(bool gold, int? race = null)
    : BaseRequest(REPARTITION_REQUEST, new RepartitionRequestMessage { Gold = gold, Race = race });

/// <summary>Repairs what broke in a fight, and puts it on again.</summary>
public sealed class RepairSomeInventoryWithDressOnRequest() : BaseRequest(REPAIR_SOME_INVENTORY_WITH_DRESS_ON_REQUEST)
{
    private readonly List<TwoIntMessage> _items = [];

    /// <param name="slotId">Where it was worn.</param>
    public void AddItem(int? inventoryId, int? slotId) => _items.Add(new(inventoryId ?? 0, slotId ?? 0));

    public override object GenerateMessage() => new TwoIntMessageList { Item = [.. _items] };
}
