/*
 * Lists the things a user wears, one item for each, together with the id of that user. Items can
 * be filled through the long constructor or, as the serializer does when reading, made empty and
 * then set member by member.
 */
namespace Transport.Messages.Responses.User.Inventory;

[ProtoContract]
public sealed class InventoryWearResponseMessage
{
    [ProtoMember(1)] public List<InventoryWearResponseMessageItem> Items { get; set; } = [];
    [ProtoMember(2, IsRequired = true)] public int UserId { get; set; }
}

[ProtoContract]
public sealed class InventoryWearResponseMessageItem
{
    /// <summary>
    /// The serializer needs it to make an item while reading; the constructor below would otherwise
    /// suppress the default one.
    /// </summary>
    public InventoryWearResponseMessageItem() { }

    /// <summary>
    /// The first five arguments are all int, so swapped ones still compile.
    /// </summary>
    public InventoryWearResponseMessageItem(int inventoryId, int thingId, int slotId, int subtype, int rarity, string? image, string? skin, int level)
    {
        InventoryId = inventoryId;
        ThingId = thingId;
        SlotId = slotId;
        Subtype = subtype;
        Rarity = rarity;
        Image = image;
        Skin = skin;
        Level = level;
    }

    [ProtoMember(1, IsRequired = true)] public int InventoryId { get; set; }
    [ProtoMember(2, IsRequired = true)] public int ThingId { get; set; }
    [ProtoMember(3, IsRequired = true)] public int SlotId { get; set; }
    [ProtoMember(4, IsRequired = true)] public int Subtype { get; set; }
    [ProtoMember(5, IsRequired = true)] public int Rarity { get; set; }
    [ProtoMember(6)] public string? Image { get; set; }
    [ProtoMember(7)] public string? Skin { get; set; }
    [ProtoMember(8, IsRequired = true)] public int Level { get; set; }
}
