namespace Ostrel.Client.Things;

/// <summary>Which folder of the web site has a thing's picture when no atlas has it.</summary>
public enum EImageLoaderSelector { Thing, Gift }

/// <summary>A thing that the player has, or a stack of them, in one cell of a grid.</summary>
public sealed class InventoryThingTabContentDto : AbstractTabContentItem, IComparable<InventoryThingTabContentDto>, IEquatable<InventoryThingTabContentDto>
{
    private const int Common = 1;

    public InventoryThingTabContentDto() { }

    public InventoryThingTabContentDto(ThingItemMessage thing, InventoryItemMessage inventory)
        : this(inventory.InventoryId, thing.ThingId, thing.SubType, thing.Image, thing.Rarity, inventory.Quantity, inventory.CanUse ?? 0, thing.Level) =>
        Name = thing.Name;

    public InventoryThingTabContentDto(InventoryWearResponseMessageItem worn)
        : this(worn.InventoryId, worn.ThingId, worn.Subtype, worn.Image, worn.Rarity, 1, 0, worn.Level) { }

    public InventoryThingTabContentDto(ChangesInTabMessage change)
        : this(change.Id, change.ThingId, change.SubType, change.Image, change.Rarity, change.Quantity, change.CanUseMask, change.Level) { }

    public InventoryThingTabContentDto(GeneralPrescriptionInfoComponentMessage component)
        : this(0, component.ThingId, component.Thingsubtype, component.Image, Common, component.Count, 0, component.Level) { }

    private InventoryThingTabContentDto(int id, int thingId, int subtype, string? image, int rarity, int quantity, int canUse, int? level)
    {
        (InventoryId, ThingId, SubType, Image, Rarity, Level) = (id, thingId, (EThingSubType)subtype, image ?? "", rarity, level);
        (Quantity, CanUse) = (quantity, canUse);
    }

    /// <summary>Each piece or stack has its own, also when the things are the same.</summary>
    public int InventoryId { get; init; }
    public int ThingId { get; init; }
    public EThingSubType SubType { get; init; }
    public int Rarity { get; init; } = Common;
    public int? Level { get; init; }
    public string Image { get; init; } = "";
    public EImageLoaderSelector ImageLoaderSelector { get; init; }
    public string? Name { get; init; }
    public override int Quantity { get; set; }
    public override int CanUse { get; set; }

    public bool Equals(InventoryThingTabContentDto? other) => other?.InventoryId == InventoryId;
    public override bool Equals(object? obj) => Equals(obj as InventoryThingTabContentDto);
    public override int GetHashCode() => InventoryId;

    /// <summary>
    /// The greater one comes first: what can be used, weapons, relics, what else can be worn, and the rest by its kind. That is the order in which the server
    /// sends them, to the last of two equal ones: so a thing that comes back into an open bag still lies there when the bag is opened again.
    /// </summary>
    public int CompareTo(InventoryThingTabContentDto? other) => other is null ? 1 : Rank.CompareTo(other.Rank);

    private (bool, bool, bool, bool, int, int, int, int) Rank =>
        (CanUse != 0, ThingsHelper.IsWeapon(SubType), SubType == EThingSubType.RELIQUIAE, ThingsHelper.CanThingBeWorn(SubType), -(int)SubType, Level ?? 0, -ThingId, -InventoryId);
}
