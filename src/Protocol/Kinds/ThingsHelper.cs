/*
 * Answers questions about a thing from its subtype, and about requirements and classes from bit
 * masks, without any state. Hand type and wearability rest on the slots that ESlots lists, so a
 * change there changes what counts as a weapon or can be worn. The class masks pack ERPGClass
 * values into the low six bits.
 */
namespace Ostrel.Protocol;

public enum EHandType { NOT_WEAPON, ONE_HAND_WEAPON, TWO_HAND_WEAPON }

/// <summary>What can be told of a thing by its kind alone.</summary>
public static class ThingsHelper
{
    private const ERequiredUseThingConditions Qualities =
        ERequiredUseThingConditions.STRENGTH_REQUIRED | ERequiredUseThingConditions.DEXTERITY_REQUIRED | ERequiredUseThingConditions.CONSTITUTION_REQUIRED |
        ERequiredUseThingConditions.WISDOM_REQUIRED | ERequiredUseThingConditions.INTELLIGENCE_REQUIRED | ERequiredUseThingConditions.LUCK_REQUIRED |
        ERequiredUseThingConditions.REACTION_REQUIRED;

    /// <summary>
    /// The left hand is asked first because one-handed things fit the right hand too: a dagger has
    /// both and is ONE_HAND_WEAPON, a bow has only the right and is TWO_HAND_WEAPON.
    /// </summary>
    public static EHandType GetHandType(EThingSubType subtype) => ESlots.GetSlotsByThingSubtype(subtype) switch
    {
        var slots when slots.Contains(SlotType.LEFTHANDSLOT) => EHandType.ONE_HAND_WEAPON,
        var slots when slots.Contains(SlotType.RIGHTHANDSLOT) => EHandType.TWO_HAND_WEAPON,
        _ => EHandType.NOT_WEAPON,
    };

    /// <summary>Whatever is held in a hand, a shield too.</summary>
    public static bool IsWeapon(EThingSubType subtype) => GetHandType(subtype) != EHandType.NOT_WEAPON;

    public static bool CanThingBeWorn(EThingSubType subtype) => ESlots.GetSlotsByThingSubtype(subtype).Count > 0;

    public static bool IsMount(EThingSubType subtype) => subtype is >= EThingSubType.RIDEABLE_ANIMAL_1 and <= EThingSubType.RIDEABLE_ANIMAL_5
        or >= EThingSubType.RIDEABLE_ANIMAL_6 and <= EThingSubType.RIDEABLE_ANIMAL_15 or EThingSubType.RIDEABLE_ANIMAL_16;

    /// <summary>Whether the hero lacks any of these.</summary>
    public static bool IsRequired(int mask, params ReadOnlySpan<ERequiredUseThingConditions> conditions)
    {
        foreach (var condition in conditions)
            if ((mask & (int)condition) != 0) return true;
        return false;
    }

    public static bool IsLevelRequired(int mask) => IsRequired(mask, ERequiredUseThingConditions.LEVEL_REQUIRED);
    /// <summary>
    /// One missing quality out of the seven is enough.
    /// </summary>
    public static bool IsClassRequired(int mask) => IsRequired(mask, Qualities);
    public static bool IsProfessionRequired(int mask) => IsRequired(mask, ERequiredUseThingConditions.PROFESSION_REQUIRED);
}

/// <summary>Several classes in one number, a bit for each.</summary>
public static class ERPGClassExtension
{
    private const int Classes = 6;

    /// <summary>
    /// Bit 0 stands for class 1: mask 5 has bits 0 and 2 and gives RANGER and SHIELD_MASTER. Null
    /// gives an empty list, and bits from 6 on are ignored.
    /// </summary>
    public static IReadOnlyList<ERPGClass> DecodeClassMask(int? mask) =>
        [.. Enumerable.Range(0, Classes).Where(bit => ((mask ?? 0) & 1 << bit) != 0).Select(bit => (ERPGClass)(bit + 1))];

    /// <summary>
    /// The reverse of DecodeClassMask: true, false, true gives 1 + 4 = 5. Flags after the sixth are
    /// dropped.
    /// </summary>
    public static int BuildMaskByArray(IReadOnlyList<bool> flags) => flags.Take(Classes).Select((on, bit) => on ? 1 << bit : 0).Sum();
}
