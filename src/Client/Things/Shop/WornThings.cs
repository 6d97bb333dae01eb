/*
 * Asks the server once for the hero's worn things and gives shop items a comparison with what
 * stands in their place. Items offered before the answer wait in a list; the answer fills the map
 * of slots, then serves the list. Later items are compared at once. The owner must dispose it to
 * end the listening.
 */
using Ostrel.Client.World;

namespace Ostrel.Client.Things;

/// <summary>Knows what the hero wears while he looks around in a shop, and compares it with what he could wear instead.</summary>
internal sealed class WornThings : IDisposable
{
    private readonly MessageListeners _listeners;
    private readonly GeneralThingInfoDescriptionManager _descriptions;
    private readonly List<ShopTradeItemDto> _waiting = [];
    /// <summary>
    /// Null until the first answer for this hero, which is what sends items to the waiting list.
    /// </summary>
    private Dictionary<SlotType, int>? _thingBySlot;

    public WornThings(Stage stage)
    {
        _descriptions = stage.Resolve<GeneralThingInfoDescriptionManager>();
        var (connection, user) = (stage.Resolve<INetworkConnection>(), stage.Resolve<IUserData>());
        _listeners = new(connection);
        _listeners.On<InventoryWearResponseMessage>(INVENTORY_WEAR_RESPONSE, worn =>
        {
            // Answers about another user's clothes are ignored, so they can't fill the map.
            if (worn.UserId != user.UserInfo?.UserId) return;
            // Slot ids must differ within one answer, since ToDictionary throws on a repeated key.
            // The map must be set before the loop, because the private Compare reads it without a
            // null check.
            _thingBySlot = worn.Items.ToDictionary(item => (SlotType)item.SlotId, item => item.ThingId);
            foreach (var item in _waiting) Compare(item);
            _waiting.Clear();
        });
        connection.SendRequest(new InventoryWearRequest());
    }

    /// <summary>They get their arrows as soon as all is known.</summary>
    public void Compare(IEnumerable<IThingTradeItem> items)
    {
        foreach (var item in items.OfType<ShopTradeItemDto>())
        {
            // Without parameters there is nothing to compare, and the private Compare relies on
            // both being present.
            if (item.ThingInfo?.AddedParams is null) continue;
            if (_thingBySlot is null) _waiting.Add(item);
            else Compare(item);
        }
    }

    public void Dispose() => _listeners.Dispose();

    private void Compare(ShopTradeItemDto item)
    {
        var offered = item.ThingInfo!;
        var slots = ESlots.GetSlotsByThingSubtype(offered.ThingSubType).Where(static slot => !ESlots.IsAdditionalSlot(slot)).ToArray();
        if (slots.Length == 0) return;
        // Jewels find an empty place first; arms take that of the hand which leads.
        var isArm = ThingsHelper.IsWeapon(offered.ThingSubType);
        var place = offered.ThingSubType == EThingSubType.SHIELD ? SlotType.LEFTHANDSLOT : slots[0];
        // Takes the first slot that is not in the map, or slots[0] when all are taken: with two
        // places and one filled, the thing is compared with nothing.
        if (!isArm) place = slots.FirstOrDefault(slot => !_thingBySlot!.ContainsKey(slot), slots[0]);
        // Only the worn thing's id is known here, so its description is fetched and the comparison
        // is made in the callback.
        if (_thingBySlot!.TryGetValue(place, out var worn)) _descriptions.Get(worn, old => Show(old.AddedParams));
        else Show(null);

        void Show(GeneralThingInfoParamsMessage? old)
        {
            item.Comparison = ThingComparison.Between(offered.AddedParams!, old);
            item.Refresh();
        }
    }
}
