namespace Ostrel.Client.Things;

/// <summary>Which places on the body can be seen on a figure.</summary>
public static class ESlots
{
    /// <summary>In the order in which they are put on.</summary>
    public static readonly IReadOnlyList<SlotType> VisualSlots =
    [
        SlotType.HELMETSLOT, SlotType.OVERSLEEVESLOT, SlotType.ARMORSLOT, SlotType.GLOVESLOT,
        SlotType.LEFTHANDSLOT, SlotType.RIGHTHANDSLOT, SlotType.KNEECAPSSLOT, SlotType.BOOTSLOT,
    ];

    public static bool IsVisualSlot(SlotType slotId) => VisualSlots.Contains(slotId);
}
