namespace Ostrel.Client.World;

// Which packages a hero is made of.
public sealed partial class PlayerCharacter
{
    /// <summary>All that can be seen, in the order in which it is put on.</summary>
    public IEnumerable<BodyPart> BodyParts => HasOwnFigure ? [] :
        from slot in ESlots.VisualSlots
        let package = GetBodyPart(slot)
        where package is not null
        select new BodyPart(slot, package, slot == SlotType.LEFTHANDSLOT ? LeftHandWeapon : slot == SlotType.RIGHTHANDSLOT ? RightHandWeapon : null);

    /// <summary>The body with its movements: "characters/orc/orc_man_characterbase.assetbundle".</summary>
    public static string GetCharacterBase(ERaces race, EGender gender)
    {
        var name = GetRaceFolderName(race);
        return $"characters/{name}/{name}_{GetGenderName(gender)}_characterbase.assetbundle";
    }

    /// <summary>What is to be seen there: the thing that is worn, or the bare body. Null for an empty hand.</summary>
    public string? GetBodyPart(SlotType slot) =>
        _dressedThings.GetValueOrDefault(slot)?.ImageSkin is { Length: > 0 } skin
            ? GetBodyPart((ERaces)Race, Gender, slot, skin)
            : GetDefaultBodyPart((ERaces)Race, Gender, slot);

    /// <summary>A worn thing. Helmets are made for each race, weapons for each hand.</summary>
    public static string GetBodyPart(ERaces race, EGender gender, SlotType slot, string thingAssetName)
    {
        var fitting = slot switch
        {
            SlotType.LEFTHANDSLOT => "left",
            SlotType.RIGHTHANDSLOT => "right",
            SlotType.HELMETSLOT => $"{GetGenderName(gender)}_{GetRaceFolderName(race)}",
            _ => GetGenderName(gender),
        };
        return $"things/{GetSlotFolderName(slot)}/{thingAssetName.Trim()}_{fitting}.assetbundle";
    }

    /// <summary>The bare body; null where there is none.</summary>
    public static string? GetDefaultBodyPart(ERaces race, EGender gender, SlotType slot)
    {
        var part = slot switch
        {
            SlotType.HELMETSLOT => "head",
            SlotType.ARMORSLOT => "body",
            SlotType.GLOVESLOT => "hands",
            SlotType.OVERSLEEVESLOT => "arms",
            SlotType.KNEECAPSSLOT => "legs",
            SlotType.BOOTSLOT => "feets",
            _ => null,
        };
        var name = GetRaceFolderName(race);
        return part is null ? null : $"characters/{name}/parts/{name}_{part}_{GetGenderName(gender)}.assetbundle";
    }

    public static string GetSlotFolderName(SlotType slotType) => slotType switch
    {
        SlotType.HELMETSLOT => "helms",
        SlotType.ARMORSLOT => "armors",
        SlotType.GLOVESLOT => "gloves",
        SlotType.OVERSLEEVESLOT => "oversleeves",
        SlotType.LEFTHANDSLOT or SlotType.RIGHTHANDSLOT => "weapons",
        SlotType.KNEECAPSSLOT => "kneecaps",
        SlotType.BOOTSLOT => "boots",
        _ => throw new ArgumentException($"Invalid slot {slotType}"),
    };

    public static string GetGenderName(EGender gender) => gender switch
    {
        EGender.MALE => "man",
        EGender.FEMALE => "woman",
        _ => throw new ArgumentException($"Invalid gender {gender}"),
    };

    public static string GetRaceFolderName(ERaces race) => race switch
    {
        ERaces.RACE_ORK => "orc",
        ERaces.RACE_TROLL => "troll",
        ERaces.RACE_VAMPIRE => "vampire",
        ERaces.RACE_DWARF => "gnome",
        ERaces.RACE_ELF => "elves",
        ERaces.RACE_HUMAN => "human",
        _ => throw new ArgumentException($"Invalid race {race}"),
    };
}
