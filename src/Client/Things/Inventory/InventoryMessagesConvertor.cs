namespace Ostrel.Client.Things;

public static class InventoryMessagesConvertor
{
    /// <summary>A worn thing as a figure puts it on.</summary>
    public static InventorySlotMessage InventoryWearResponseMessageItemToInventorySlotMessage(InventoryWearResponseMessageItem item) =>
        new(item.SlotId, item.Skin, item.ThingId) { InventoryId = item.InventoryId, Subtype = item.Subtype };
}
