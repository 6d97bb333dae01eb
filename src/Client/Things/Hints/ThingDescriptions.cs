/*
 * Gives plain things and recipes one shape, so that the cache and the card's head can treat them
 * alike. Both classes wrap a server message and read from it at each call, turning missing texts
 * into empty ones and the numeric subtype into its enum. What a kind doesn't have is null, which
 * the cards take as a line to leave out. ThingHintController looks at the concrete class to choose
 * the card.
 */
namespace Ostrel.Client.Things;

/// <summary>What is true of every piece of a kind of thing.</summary>
public interface IGeneralThingInfoDescription
{
    int ThingId { get; }
    EThingSubType ThingSubType { get; }
    int Rarity { get; }
    string Image { get; }
    string Name { get; }
    string Description { get; }
    /// <summary>
    /// Null for recipes, and for things whose message has none; the card then shows no level.
    /// </summary>
    int? Level { get; }
    int? MaxDurability { get; }
    /// <summary>
    /// One number for several classes, which ThingHintDialog decodes into names. Null leaves the
    /// line out.
    /// </summary>
    int? PreferableClassMask { get; }
    GeneralThingInfoParamsMessage? AddedParams { get; }
    int? Profession { get; }
    int? ProfessionValue { get; }

    /// <summary>How far the hero has come in it.</summary>
    float CurrentProfValue { get; }
}

/// <summary>
/// The description of anything that did not come as a recipe message.
/// </summary>
public sealed class GeneralThingInfoDescription(GeneralThingInfoMessage message) : IGeneralThingInfoDescription
{
    public int ThingId => message.ThingId;
    public EThingSubType ThingSubType => (EThingSubType)message.SubType;
    public int Rarity => message.Rarity;
    public string Image => message.Image ?? "";
    public string Name => message.Name ?? "";
    /// <summary>
    /// Never null, so ThingHintDialog can compare it with "" to hide the description.
    /// </summary>
    public string Description => message.Description ?? "";
    public int? Level => message.Level;
    public int? MaxDurability => message.Durability;
    public int? PreferableClassMask => message.PreferableClassMask;
    public GeneralThingInfoParamsMessage? AddedParams => message.AddedParams;
    public int? Profession => message.RecipeLootabilitygroup;
    public int? ProfessionValue => message.RecipeMinProfValue;
    /// <summary>
    /// The message of a plain thing is not asked for the hero's skill, so this is a fixed 0.
    /// </summary>
    public float CurrentProfValue => 0;
    public long? RemoveTime => message.RemoveTime;
}

/// <summary>A recipe: what it takes, and what it makes.</summary>
public sealed class GeneralPrescriptionInfoDescription(GeneralPrescriptionInfoMessage message) : IGeneralThingInfoDescription
{
    public int ThingId => message.ThingId;
    public EThingSubType ThingSubType => (EThingSubType)message.SubType;
    public int Rarity => message.Rarity;
    public string Image => message.Image ?? "";
    public string Name => message.Name ?? "";
    public string Description => message.Description ?? "";
    /// <summary>
    /// A recipe has no level, durability, classes or parameters of its own to show; what it asks of
    /// the hero is in the profession values.
    /// </summary>
    public int? Level => null;
    public int? MaxDurability => null;
    public int? PreferableClassMask => null;
    public GeneralThingInfoParamsMessage? AddedParams => null;
    public int? Profession => message.Profession;
    public int? ProfessionValue => message.ProfessionValue;
    /// <summary>
    /// Belongs to the hero, not to the recipe, so a stored description grows old when he learns.
    /// ThingHintController then empties the cache.
    /// </summary>
    public float CurrentProfValue => message.CurrentProfValue;
    public long? RemoveTime => message.RemoveTime;

    /// <summary>Of making it once, in silver.</summary>
    public float Price => message.Price;
    public int SuccessPercent => message.SuccessPercent;
    public int ResultThingId => message.ResultThingId;
    public string ResultThingImage => message.ResultThingImage ?? "";
    public int ResultThingCount => message.ResultThingCount;
    public int ResultThingRarity => message.ResultThingRarity;
    /// <summary>
    /// Their order is the order of the places in CraftPicture.
    /// </summary>
    public IReadOnlyList<GeneralPrescriptionInfoComponentMessage> Components => message.Components;
}
