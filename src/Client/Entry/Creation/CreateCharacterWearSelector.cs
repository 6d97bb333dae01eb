/*
 * Keeps a table of starting outfits, built once, with a gender and a class as the key. Outfits
 * makes two entries for each class, the shared suit followed by the weapons of that gender.
 * CharacterPreview looks up its choice with GetWear and passes the list to the wear engine.
 */
namespace Ostrel.Client.Entry;

/// <summary>
/// A record struct compares by value, so a key made on the spot finds the entry.
/// </summary>
public readonly record struct WearKey(EGender Gender, ERPGClass RpgClass);

/// <summary>What each class starts with: a suit that all share, and weapons for men and for women.</summary>
public static class CreateCharacterWearSelector
{
    /// <summary>
    /// Must stay above Slots: static fields are initialised in the order they are written, and
    /// Outfits reads this one while Slots is being built. The pieces are the first half of skin
    /// names, so their spelling counts.
    /// </summary>
    private static readonly (SlotType Slot, string Piece)[] Suit =
    [
        (SlotType.HELMETSLOT, "helm"), (SlotType.ARMORSLOT, "armor"), (SlotType.GLOVESLOT, "glovse"),
        (SlotType.OVERSLEEVESLOT, "oversleeve"), (SlotType.KNEECAPSSLOT, "kneecaps"), (SlotType.BOOTSLOT, "boots"),
    ];

    /// <summary>
    /// A class listed twice would give a duplicate key, and the dictionary's constructor throws on
    /// that. A pair of weapons is the same skin in both hands.
    /// </summary>
    private static readonly Dictionary<WearKey, InventorySlotMessage[]> Slots = new([
        .. Outfits(ERPGClass.RANGER, "0037",
            [Right("bow_0004", EThingSubType.BOW)],
            [Right("knuckle_0004", EThingSubType.DAGGER), Left("knuckle_0004", EThingSubType.DAGGER)]),
        .. Outfits(ERPGClass.BARBARIAN, "0038",
            [Right("axe_0008", EThingSubType.AXE_ONE_HAND), Left("axe_0008", EThingSubType.AXE_ONE_HAND)],
            [Right("spear_0004", EThingSubType.SPEAR_TWO_HAND_SPLIT)]),
        .. Outfits(ERPGClass.SHIELD_MASTER, "0042",
            [Right("sword_0005", EThingSubType.SWORD_ONE_HAND_CUT), Left("shield_0004", EThingSubType.SHIELD)],
            [Right("dagger_0004", EThingSubType.THROW_DAGGER), Left("shield_0004", EThingSubType.SHIELD)]),
        .. Outfits(ERPGClass.JUGGERNAUT, "0041",
            [Right("sword_0010", EThingSubType.SWORD_TWO_HAND)],
            [Right("sword_0011", EThingSubType.SWORD_ONE_HAND_CUT), Left("sword_0011", EThingSubType.SWORD_ONE_HAND_CUT)]),
        .. Outfits(ERPGClass.PRIEST, "0039",
            [Right("hammer_0008", EThingSubType.HAMMER_ONE_HAND), Left("hammer_0008", EThingSubType.HAMMER_ONE_HAND)],
            [Right("hammer_0007", EThingSubType.HAMMER_TWO_HAND)]),
        .. Outfits(ERPGClass.MAGE, "0040",
            [Right("staff_0004", EThingSubType.STAFF)],
            [Right("wand_0004", EThingSubType.WAND), Left("wand_0004", EThingSubType.WAND)]),
    ]);

    /// <summary>What a new hero of a class wears; null for an unknown class.</summary>
    public static IReadOnlyList<InventorySlotMessage>? GetWear(WearKey key) => Slots.GetValueOrDefault(key);

    private static IEnumerable<KeyValuePair<WearKey, InventorySlotMessage[]>> Outfits(
        ERPGClass rpgClass, string armour, InventorySlotMessage[] maleWeapons, InventorySlotMessage[] femaleWeapons)
    {
        // Joins piece and armour: "helm" and "0037" give "helm_0037". ToArray makes the six
        // messages once for both genders.
        var suit = Suit.Select(part => new InventorySlotMessage((int)part.Slot, $"{part.Piece}_{armour}", 0)).ToArray();
        yield return new(new(EGender.MALE, rpgClass), [.. suit, .. maleWeapons]);
        yield return new(new(EGender.FEMALE, rpgClass), [.. suit, .. femaleWeapons]);
    }

    private static InventorySlotMessage Right(string skin, EThingSubType subtype) => Weapon(SlotType.RIGHTHANDSLOT, skin, subtype);
    private static InventorySlotMessage Left(string skin, EThingSubType subtype) => Weapon(SlotType.LEFTHANDSLOT, skin, subtype);
    /// <summary>
    /// Only weapons set a Subtype; the parts of the suit leave it at its default.
    /// </summary>
    private static InventorySlotMessage Weapon(SlotType slot, string skin, EThingSubType subtype) => new((int)slot, skin, 0) { Subtype = (int)subtype };
}
