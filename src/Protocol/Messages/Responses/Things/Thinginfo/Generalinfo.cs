namespace Transport.Messages.Responses.Things.Thinginfo.Generalinfo;

/// <summary>
/// GENERAL_RECIPE_HINT_RESPONSE: The general description of a recipe: the recipe thing (id, sub-type, picture, rarity),
/// the profession that uses it and the profession value that it needs, the chance of success in percent, its price, the
/// thing that it produces (id, picture, count, sub-type, level, rarity), its removal time where it has one, its
/// components, its name and description, and the player's current value in that profession.
/// </summary>
[ProtoContract]
public sealed class GeneralPrescriptionInfoMessage
{
    [ProtoMember(1, IsRequired = true)] public int ThingId { get; set; }
    [ProtoMember(2, IsRequired = true)] public int SubType { get; set; }
    [ProtoMember(3)] public string? Image { get; set; }
    [ProtoMember(4, IsRequired = true)] public int Rarity { get; set; }
    [ProtoMember(5, IsRequired = true)] public int Profession { get; set; }
    [ProtoMember(6, IsRequired = true)] public int ProfessionValue { get; set; }
    [ProtoMember(7, IsRequired = true)] public int SuccessPercent { get; set; }
    [ProtoMember(8, IsRequired = true)] public float Price { get; set; }
    [ProtoMember(9, IsRequired = true)] public int ResultThingId { get; set; }
    [ProtoMember(10)] public string? ResultThingImage { get; set; }
    [ProtoMember(11, IsRequired = true)] public int ResultThingCount { get; set; }
    [ProtoMember(12, IsRequired = true)] public int ResultThingSubtype { get; set; }
    [ProtoMember(13, IsRequired = true)] public int ResultThingLevel { get; set; }
    [ProtoMember(14, IsRequired = true)] public int ResultThingRarity { get; set; }
    [ProtoMember(15)] public long? RemoveTime { get; set; }
    [ProtoMember(16)] public List<GeneralPrescriptionInfoComponentMessage> Components { get; set; } = [];
    [ProtoMember(17)] public string? Name { get; set; }
    [ProtoMember(18)] public string? Description { get; set; }
    [ProtoMember(19, IsRequired = true)] public float CurrentProfValue { get; set; }
}

/// <summary>
/// One component of a recipe: the thing id, its picture, the count needed, its sub-type, level and rarity.
/// </summary>
[ProtoContract]
public sealed class GeneralPrescriptionInfoComponentMessage
{
    [ProtoMember(1, IsRequired = true)] public int ThingId { get; set; }
    [ProtoMember(2)] public string? Image { get; set; }
    [ProtoMember(3, IsRequired = true)] public int Count { get; set; }
    [ProtoMember(4, IsRequired = true)] public int Thingsubtype { get; set; }
    [ProtoMember(5, IsRequired = true)] public int Level { get; set; }
    [ProtoMember(6, IsRequired = true)] public int Rarity { get; set; }
}

/// <summary>
/// GENERAL_THING_HINT_RESPONSE: The general description of one thing: its id, sub-type, picture name and rarity; where
/// they apply, its level, its durability (the maximum against which an entry's wear is shown), the time left until it is
/// removed (in milliseconds), the parameters that it adds, the mask of the classes that prefer it, the loot group and the
/// minimal profession value of a recipe; its name and its description. Rarity is an EThingRarity value.
/// </summary>
[ProtoContract]
public sealed class GeneralThingInfoMessage
{
    [ProtoMember(1, IsRequired = true)] public int ThingId { get; set; }
    [ProtoMember(2, IsRequired = true)] public int SubType { get; set; }
    [ProtoMember(3)] public string? Image { get; set; }
    [ProtoMember(4, IsRequired = true)] public int Rarity { get; set; }
    [ProtoMember(5)] public int? Level { get; set; }
    [ProtoMember(6)] public int? Durability { get; set; }
    [ProtoMember(7)] public long? RemoveTime { get; set; }
    [ProtoMember(8)] public GeneralThingInfoParamsMessage? AddedParams { get; set; }
    [ProtoMember(9)] public int? PreferableClassMask { get; set; }
    [ProtoMember(10)] public int? RecipeLootabilitygroup { get; set; }
    [ProtoMember(11)] public int? RecipeMinProfValue { get; set; }
    [ProtoMember(12)] public string? Name { get; set; }
    [ProtoMember(13)] public string? Description { get; set; }
}

/// <summary>
/// A set of character parameters of which only those that apply are present: strength, dexterity, constitution,
/// intelligence, wisdom, luck, reaction, armour, additional stamina, white, black and astral magic protection, minimum
/// and maximum damage, range, and the changes of damage and of range.
/// </summary>
[ProtoContract]
public sealed class GeneralThingInfoParamsMessage
{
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
    [ProtoMember(13)] public int? MinDamage { get; set; }
    [ProtoMember(14)] public int? MaxDamage { get; set; }
    [ProtoMember(15)] public int? Range { get; set; }
    [ProtoMember(16, DataFormat = DataFormat.ZigZag)] public int? DeltaDamage { get; set; }
    [ProtoMember(17, DataFormat = DataFormat.ZigZag)] public int? DeltaRange { get; set; }
}
