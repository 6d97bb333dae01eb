/*
 * Turns rows of the "things" table into the messages and view objects that gallery scenes show in
 * place of a server's answers. The table is read once into a static field, and Row is the way in
 * by number, for the methods here and for TradeSamples. Bag and Worn build what the hero owns,
 * Describe builds the full description of a thing, and CanUse judges a thing against the hero's
 * fixed level and class. Cells left empty mostly become null, so that a missing quality differs
 * from a zero.
 */
using Ostrel.Client.Things;
using Ostrel.Server;

namespace Ostrel.Tests.Gallery.Scenes;

/// <summary>Things of the world as the server would tell of them to a mage of level 4.</summary>
internal static class ThingSamples
{
    private const int HeroLevel = 4, HeroClass = 6;
    private static readonly Table Things = Tables.Read()["things"];

    /// <summary>
    /// The number must be in the table: the "!" only quiets the compiler, and an unknown one fails
    /// later, where the row is used.
    /// </summary>
    public static TableRow Row(int id) => Things.Find(id)!;

    /// <summary>
    /// Gives 0 when nothing stands in the way, otherwise the flags joined. A level 5 thing for
    /// class 6 gives LEVEL_REQUIRED alone.
    /// </summary>
    public static int CanUse(TableRow thing)
    {
        var lacks = thing.Int("level") > HeroLevel ? ERequiredUseThingConditions.LEVEL_REQUIRED : 0;
        // A thing that lists no classes is open to all of them. Classes are compared as text, so 6
        // is looked up as "6".
        if (thing.List("classes") is { Length: > 0 } classes && !classes.Contains($"{HeroClass}")) lacks |= ERequiredUseThingConditions.STRENGTH_REQUIRED;
        return (int)lacks;
    }

    /// <summary>What lies in a tab of the bag.</summary>
    public static List<InventoryThingTabContentDto> Bag(Func<TableRow, bool> which) =>
        [.. Things.Rows.Where(which).Select(thing => new InventoryThingTabContentDto(Item(thing), new() { InventoryId = thing.Id, Quantity = thing["wear"] == "" ? 1 + thing.Id * 7 % 16 : 1, CanUse = CanUse(thing) }))];

    /// <summary>Each in the first place that is free for it.</summary>
    public static Dictionary<SlotType, InventoryWearResponseMessageItem> Worn(params int[] things)
    {
        Dictionary<SlotType, InventoryWearResponseMessageItem> worn = [];
        foreach (var thing in things.Select(Row))
        {
            // The order of the numbers decides who gets the first slot. First throws when a
            // subtype has no free slot left, so don't pass more things of a kind than can be worn.
            var slot = ESlots.GetSlotsByThingSubtype((EThingSubType)thing.Int("subtype")).First(slot => !worn.ContainsKey(slot));
            worn[slot] = new(thing.Id, thing.Id, (int)slot, thing.Int("subtype"), thing.Int("rarity"), thing.Key, thing["skin"], thing.Int("level"));
        }
        return worn;
    }

    public static GeneralThingInfoDescription Describe(GalleryStage on, int id)
    {
        var thing = Row(id);
        // A level of 0 becomes null. The class mask has bit n-1 for class n, as the minus binds
        // tighter than the shift: classes 4, 5 and 6 give 8 + 16 + 32 = 56.
        return new(new()
        {
            ThingId = id, SubType = thing.Int("subtype"), Image = thing.Key, Rarity = thing.Int("rarity"), Level = thing.Int("level") is > 0 and var level ? level : null,
            Durability = Number(thing, "wear"), Name = Say(on, thing, "name"), Description = Say(on, thing, "about"), AddedParams = Params(thing),
            PreferableClassMask = thing.List("classes") is { Length: > 0 } classes ? classes.Sum(one => 1 << int.Parse(one) - 1) : null,
        });
    }

    public static string Say(GalleryStage on, TableRow row, string column) => row.Said(column, on.Russian ? "ru" : "en");

    private static ThingItemMessage Item(TableRow thing) =>
        new() { ThingId = thing.Id, SubType = thing.Int("subtype"), Image = thing.Key, Rarity = thing.Int("rarity"), Level = thing.Int("level") };

    private static GeneralThingInfoParamsMessage Params(TableRow thing) => new()
    {
        Strength = Given(thing, "strength"), Dexterity = Given(thing, "dexterity"), Constitution = Given(thing, "constitution"), Luck = Given(thing, "luck"),
        Intelligence = Given(thing, "intelligence"), Wisdom = Given(thing, "wisdom"), Reaction = Given(thing, "reaction"), AddStamina = Given(thing, "stamina"),
        Armor = Number(thing, "armour"), MinDamage = Number(thing, "hit_min"), MaxDamage = Number(thing, "hit_max"), Range = Number(thing, "reach"),
    };

    /// <summary>
    /// The number follows the name directly in the entry: "strength3" gives 3 for "strength". The
    /// first match counts, and no match gives null.
    /// </summary>
    private static int? Given(TableRow thing, string quality) =>
        thing.List("gives").FirstOrDefault(gift => gift.StartsWith(quality, StringComparison.Ordinal)) is { } gift ? int.Parse(gift[quality.Length..]) : null;

    private static int? Number(TableRow thing, string column) => thing[column] == "" ? null : thing.Int(column);
}
