/*
 * Describes recipes and things by what holds for the whole kind, as protobuf messages. A recipe
 * carries the picture, subtype, level and rarity of its result and of each component, so these can
 * be shown from the one message. A thing carries its effects in a nested
 * GeneralThingInfoParamsMessage, which the context hints use again by itself for ParamDeltas. What
 * belongs to a single piece or to its owner, such as wear or a sell price, travels in those hints
 * instead.
 */
namespace Transport.Messages.Responses.Things.Thinginfo.Generalinfo;

/// <summary>A recipe: what it takes, what it makes, and how likely that is in percent.</summary>
[ProtoContract]
public sealed class GeneralPrescriptionInfoMessage
{
    [ProtoMember(1, IsRequired = true)] public int ThingId { get; set; }
    [ProtoMember(2, IsRequired = true)] public int SubType { get; set; }
    [ProtoMember(3)] public string? Image { get; set; }
    [ProtoMember(4, IsRequired = true)] public int Rarity { get; set; }
    [ProtoMember(5, IsRequired = true)] public int Profession { get; set; }
    [ProtoMember(6, IsRequired = true)] public int ProfessionValue { get; set; }
    /// <summary>
    /// Percent and not a fraction: 75 means three successes in four tries, so divide by 100 before
    /// using it as a probability.
    /// </summary>
    [ProtoMember(7, IsRequired = true)] public int SuccessPercent { get; set; }
    [ProtoMember(8, IsRequired = true)] public float Price { get; set; }
    [ProtoMember(9, IsRequired = true)] public int ResultThingId { get; set; }
    [ProtoMember(10)] public string? ResultThingImage { get; set; }
    [ProtoMember(11, IsRequired = true)] public int ResultThingCount { get; set; }
    [ProtoMember(12, IsRequired = true)] public int ResultThingSubtype { get; set; }
    [ProtoMember(13, IsRequired = true)] public int ResultThingLevel { get; set; }
    [ProtoMember(14, IsRequired = true)] public int ResultThingRarity { get; set; }
    /// <summary>
    /// Null is left out of the message, which a reader can tell from a 0 that was sent.
    /// </summary>
    [ProtoMember(15)] public long? RemoveTime { get; set; }
    [ProtoMember(16)] public List<GeneralPrescriptionInfoComponentMessage> Components { get; set; } = [];
    [ProtoMember(17)] public string? Name { get; set; }
    [ProtoMember(18)] public string? Description { get; set; }
    /// <summary>
    /// A float, while ProfessionValue is whole. Rounding it before comparing the two could turn
    /// 49.5 into 50.
    /// </summary>
    [ProtoMember(19, IsRequired = true)] public float CurrentProfValue { get; set; }
}

[ProtoContract]
public sealed class GeneralPrescriptionInfoComponentMessage
{
    [ProtoMember(1, IsRequired = true)] public int ThingId { get; set; }
    [ProtoMember(2)] public string? Image { get; set; }
    /// <summary>
    /// How many the recipe takes. How many the player has comes separately, in ComponentsCount of
    /// ContextInventoryThingHintResponseMessage, paired by thing id.
    /// </summary>
    [ProtoMember(3, IsRequired = true)] public int Count { get; set; }
    [ProtoMember(4, IsRequired = true)] public int Thingsubtype { get; set; }
    [ProtoMember(5, IsRequired = true)] public int Level { get; set; }
    [ProtoMember(6, IsRequired = true)] public int Rarity { get; set; }
}

/// <summary>What is true of every thing of a kind. Durability is that of a new one.</summary>
[ProtoContract]
public sealed class GeneralThingInfoMessage
{
    [ProtoMember(1, IsRequired = true)] public int ThingId { get; set; }
    [ProtoMember(2, IsRequired = true)] public int SubType { get; set; }
    [ProtoMember(3)] public string? Image { get; set; }
    [ProtoMember(4, IsRequired = true)] public int Rarity { get; set; }
    [ProtoMember(5)] public int? Level { get; set; }
    /// <summary>
    /// The state of a single piece is not here but in Wear of
    /// ContextInventoryThingHintResponseMessage.
    /// </summary>
    [ProtoMember(6)] public int? Durability { get; set; }
    [ProtoMember(7)] public long? RemoveTime { get; set; }
    [ProtoMember(8)] public GeneralThingInfoParamsMessage? AddedParams { get; set; }
    [ProtoMember(9)] public int? PreferableClassMask { get; set; }
    [ProtoMember(10)] public int? RecipeLootabilitygroup { get; set; }
    [ProtoMember(11)] public int? RecipeMinProfValue { get; set; }
    [ProtoMember(12)] public string? Name { get; set; }
    [ProtoMember(13)] public string? Description { get; set; }
}

/// <summary>What a thing changes in its wearer. Only what applies is set.</summary>
[ProtoContract]
public sealed class GeneralThingInfoParamsMessage
{
    /// <summary>
    /// ZigZag suits values that can fall below zero: -5 is sent as 9 in one byte, where a plain
    /// negative int takes ten. Changing the format on one side only would spoil the values without
    /// an error, as a plain 9 is read as -5.
    /// </summary>
    [ProtoMember(1, DataFormat = DataFormat.ZigZag)] public int? Strength { get; set; }
    [ProtoMember(2, DataFormat = DataFormat.ZigZag)] public int? Dexterity { get; set; }
    [ProtoMember(3, DataFormat = DataFormat.ZigZag)] public int? Constitution { get; set; }
    [ProtoMember(4, DataFormat = DataFormat.ZigZag)] public int? Intelligence { get; set; }
    [ProtoMember(5, DataFormat = DataFormat.ZigZag)] public int? Wisdom { get; set; }
    [ProtoMember(6, DataFormat = DataFormat.ZigZag)] public int? Luck { get; set; }
    [ProtoMember(7, DataFormat = DataFormat.ZigZag)] public int? Reaction { get; set; }
    [ProtoMember(8, DataFormat = DataFormat.ZigZag)] public int? Armor { get; set; }
    [ProtoMember(9, DataFormat = DataFormat.ZigZag)] public int? AddStamina { get; set; }
    [ProtoMember(10, DataFormat = DataFormat.ZigZag)] public int? WhiteMagicProtection { get; set; }
    [ProtoMember(11, DataFormat = DataFormat.ZigZag)] public int? BlackMagicProtection { get; set; }
    [ProtoMember(12, DataFormat = DataFormat.ZigZag)] public int? AstralMagicProtection { get; set; }
    /// <summary>
    /// This and the next two are plain numbers, not ZigZag like the fields around them. A negative
    /// value would still arrive intact, but takes ten bytes.
    /// </summary>
    [ProtoMember(13)] public int? MinDamage { get; set; }
    [ProtoMember(14)] public int? MaxDamage { get; set; }
    [ProtoMember(15)] public int? Range { get; set; }
    /// <summary>
    /// Signed again, as a difference can go either way: -3 is sent as 5.
    /// </summary>
    [ProtoMember(16, DataFormat = DataFormat.ZigZag)] public int? DeltaDamage { get; set; }
    [ProtoMember(17, DataFormat = DataFormat.ZigZag)] public int? DeltaRange { get; set; }
}
