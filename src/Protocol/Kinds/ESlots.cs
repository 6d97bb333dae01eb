namespace Ostrel.Protocol;

/// <summary>Which things belong to which places on the body, and which places can be seen on a figure.</summary>
public static class ESlots
{
    private static readonly EThingSubType[] OneHand =
    [
        EThingSubType.DAGGER, EThingSubType.SWORD_ONE_HAND_CUT, EThingSubType.SHIELD, EThingSubType.HAMMER_ONE_HAND, EThingSubType.AXE_ONE_HAND,
        EThingSubType.SWORD_ONE_HAND_SPLIT, EThingSubType.WAND, EThingSubType.KNUCKLEDUSTER, EThingSubType.THROW_DAGGER,
    ];

    private static readonly EThingSubType[] RightHand =
    [
        .. OneHand, EThingSubType.SPEAR_TWO_HAND_SPLIT, EThingSubType.AXE_TWO_HAND, EThingSubType.BOW, EThingSubType.STAFF,
        EThingSubType.HAMMER_TWO_HAND, EThingSubType.SWORD_TWO_HAND, EThingSubType.SPEAR_TWO_HAND_CUT,
    ];

    /// <summary>In the order in which a thing looks for its place: a sword goes into the right hand first.</summary>
    private static readonly (SlotType Slot, EThingSubType[] Things)[] Places =
    [
        (SlotType.HELMETSLOT, [EThingSubType.HELMET]), (SlotType.ARMORSLOT, [EThingSubType.ARMOR]), (SlotType.GLOVESLOT, [EThingSubType.GLOVE]),
        (SlotType.OVERSLEEVESLOT, [EThingSubType.OVERSLEEVE]), (SlotType.RIGHTHANDSLOT, RightHand), (SlotType.ADDITIONALRIGHTHANDSLOT, RightHand),
        (SlotType.LEFTHANDSLOT, OneHand), (SlotType.ADDITIONALLEFTHANDSLOT, OneHand), (SlotType.BOOTSLOT, [EThingSubType.BOOT]),
        (SlotType.KNEECAPSSLOT, [EThingSubType.KNEECAPS]), (SlotType.NECKLACESLOT, [EThingSubType.NECKLACE]), (SlotType.BELTSLOT, [EThingSubType.BELT]),
        .. Several(SlotType.RINGSLOT1, 4, EThingSubType.RING), .. Several(SlotType.RELICSLOT1, 4, EThingSubType.RELIQUIAE),
        .. Several(SlotType.ADDITIONALRELICSLOT1, 4, EThingSubType.RELIQUIAE), .. Several(SlotType.EARINGSLOT1, 2, EThingSubType.EARING),
    ];

    private static readonly ILookup<EThingSubType, SlotType> SlotsBySubtype =
        Places.SelectMany(place => place.Things.Select(thing => (thing, place.Slot))).ToLookup(pair => pair.thing, pair => pair.Slot);

    /// <summary>In the order in which they are put on.</summary>
    public static readonly IReadOnlyList<SlotType> VisualSlots =
    [
        SlotType.HELMETSLOT, SlotType.OVERSLEEVESLOT, SlotType.ARMORSLOT, SlotType.GLOVESLOT,
        SlotType.LEFTHANDSLOT, SlotType.RIGHTHANDSLOT, SlotType.KNEECAPSSLOT, SlotType.BOOTSLOT,
    ];

    public static bool IsVisualSlot(SlotType slotId) => VisualSlots.Contains(slotId);

    /// <summary>Belongs to the second set of weapons and relics.</summary>
    public static bool IsAdditionalSlot(SlotType slotId) => slotId is >= SlotType.ADDITIONALLEFTHANDSLOT and <= SlotType.ADDITIONALRELICSLOT4;

    /// <summary>Empty for what can't be worn.</summary>
    public static IReadOnlyList<SlotType> GetSlotsByThingSubtype(EThingSubType subtype) => [.. SlotsBySubtype[subtype]];

    public static IReadOnlyList<EThingSubType> GetThingSubtypesBySlot(SlotType slotId) => Places.FirstOrDefault(place => place.Slot == slotId).Things ?? [];

    private static IEnumerable<(SlotType, EThingSubType[])> Several(SlotType first, int count, EThingSubType thing) =>
        Enumerable.Range((int)first, count).Select(slot => ((SlotType)slot, (EThingSubType[])[thing]));
}
