namespace Transport.Messages.Common.User.Wear;

/// <summary>What a character wears in one place.</summary>
[ProtoContract]
public sealed class InventorySlotMessage
{
    public InventorySlotMessage() { }

    public InventorySlotMessage(int slotId, string? imageSkin, int thingId)
    {
        SlotId = slotId;
        ImageSkin = imageSkin;
        ThingId = thingId;
    }

    [ProtoMember(1, IsRequired = true)] public int SlotId { get; set; }
    [ProtoMember(2)] public string? ImageSkin { get; set; }
    [ProtoMember(6, IsRequired = true)] public int ThingId { get; set; }
    [ProtoMember(3)] public int? InventoryId { get; set; }
    [ProtoMember(4)] public int? Range { get; set; }
    [ProtoMember(5)] public int? Subtype { get; set; }
}
