/*
 * Defines a protobuf message with three numbers that are written even when zero and six optional
 * details that are left out when null.
 */
namespace Transport.Messages.Common.Descriptions.Dialogs;

/// <summary>A line of a dialog that shows a result or a reward. What Id means depends on ItemType.</summary>
[ProtoContract]
public sealed class DialogDescriptionItemMessage
{
    /// <summary>
    /// protobuf-net creates the object with this one and then sets the members.
    /// </summary>
    public DialogDescriptionItemMessage() { }

    /// <summary>
    /// Leaves the members from Frame on null; set them afterwards where the line needs them.
    /// </summary>
    public DialogDescriptionItemMessage(int id, int itemType, double value, string? image)
    {
        Id = id;
        ItemType = itemType;
        Value = value;
        Image = image;
    }

    [ProtoMember(1, IsRequired = true)] public int Id { get; set; }
    [ProtoMember(2, IsRequired = true)] public int ItemType { get; set; }
    [ProtoMember(3, IsRequired = true)] public double Value { get; set; }
    [ProtoMember(4)] public string? Image { get; set; }
    [ProtoMember(5)] public int? Frame { get; set; }
    [ProtoMember(6)] public int? Thingsubtype { get; set; }
    [ProtoMember(7)] public int? Thinglevel { get; set; }
    [ProtoMember(8)] public int? InventoryId { get; set; }
    [ProtoMember(9)] public int? SlotId { get; set; }
}
