/*
 * Describes as data each value of an artefact that points can buy: its price, its ceiling, and how
 * to read and write it in the message. Four static tables hold the entries, and the private
 * methods at the end supply what the entries of a group share. Get and Set work on the message
 * passed in, so callers can loop over qualities without knowing its fields. An entry holds no
 * artefact's state.
 */
using Info = Transport.Messages.Responses.Artworkshop.ArtefactInfoResponseMessage;

namespace Ostrel.Client.Things;

/// <summary>A value of an artefact that points are spent on.</summary>
/// <param name="Label">The key of its name.</param>
/// <param name="Most">The highest value that this artefact can have.</param>
public sealed record ArtQuality(string Name, string Label, ECharacterParamType Kind, int Cost,
    Func<Info, int> Most, Func<Info, int?> Get, Action<Info, int> Set)
{
    /// <summary>For armour: what is worn on that part of the body.</summary>
    public EThingSubType? Garment { get; private init; }

    /// <summary>
    /// ArtAdvice finds its favourites here by Name with First, which throws when there is no match,
    /// so a name must be changed in both places. The order matters too: MinBy keeps the first of
    /// equal values, so among these seven, all at 0 and all affordable, Strength is advised first.
    /// </summary>
    public static readonly ArtQuality[] Params =
    [
        Param("Strength", "strength", ECharacterParamType.STRENGTH, static info => info.Strength, static (info, value) => info.Strength = value),
        Param("Dexterity", "dexterity", ECharacterParamType.DEXTERITY, static info => info.Dexterity, static (info, value) => info.Dexterity = value),
        Param("Intelligence", "intelligence", ECharacterParamType.INTELLIGENCE, static info => info.Intelligence, static (info, value) => info.Intelligence = value),
        Param("Luck", "luck", ECharacterParamType.LUCK, static info => info.Luck, static (info, value) => info.Luck = value),
        Param("Reaction", "reaction", ECharacterParamType.REACTION, static info => info.Reaction, static (info, value) => info.Reaction = value),
        Param("Wisdom", "wisdom", ECharacterParamType.WISDOM, static info => info.Wisdom, static (info, value) => info.Wisdom = value),
        Param("Constitution", "constitution", ECharacterParamType.CONSTITUTION, static info => info.Constitution, static (info, value) => info.Constitution = value),
    ];

    /// <summary>
    /// Both hands share GLOVE, so Garment does not tell the entries apart; Name does.
    /// </summary>
    public static readonly ArtQuality[] Armor =
    [
        Part("HeadArmor", "head", EThingSubType.HELMET, static info => info.HeadArmor, static (info, value) => info.HeadArmor = value),
        Part("BodyArmor", "body", EThingSubType.ARMOR, static info => info.BodyArmor, static (info, value) => info.BodyArmor = value),
        Part("LeftHandArmor", "lefthand", EThingSubType.GLOVE, static info => info.LeftHandArmor, static (info, value) => info.LeftHandArmor = value),
        Part("RightHandArmor", "righthand", EThingSubType.GLOVE, static info => info.RightHandArmor, static (info, value) => info.RightHandArmor = value),
        Part("LegsArmor", "legs", EThingSubType.BOOT, static info => info.LegsArmour, static (info, value) => info.LegsArmour = value),
    ];

    /// <summary>
    /// Astral protection costs PARAM_COST and the other two PROTECTION_COST, which is why Magic
    /// takes the cost as an argument. ToGiveBack searches this table before Params, so a point is
    /// taken from protection first.
    /// </summary>
    public static readonly ArtQuality[] Protection =
    [
        Magic("BlackMagicProtection", "black", ECharacterParamType.BLACK_MAGIC_PROTECTION, ArtefactConsts.PROTECTION_COST,
            static info => info.Bmp, static (info, value) => info.Bmp = value),
        Magic("WhiteMagicProtection", "white", ECharacterParamType.WHITE_MAGIC_PROTECTION, ArtefactConsts.PROTECTION_COST,
            static info => info.Wmp, static (info, value) => info.Wmp = value),
        Magic("AstralMagicProtection", "astral", ECharacterParamType.ASTRAL_MAGIC_PROTECTION, ArtefactConsts.PARAM_COST,
            static info => info.Amp, static (info, value) => info.Amp = value),
    ];

    /// <summary>
    /// A table of one, so that SpentOn can join it to the others. ArtAdvice neither suggests energy
    /// nor gives it back.
    /// </summary>
    public static readonly ArtQuality[] Energy =
    [
        new("Energy", "character.params.name.stamina", ECharacterParamType.STAMINA, ArtefactConsts.ENERGY_COST,
            static info => info.MaxPointsByEnergy, static info => info.Energy, static (info, value) => info.Energy = value),
    ];

    /// <summary>All points that have been spent on an artefact so far.</summary>
    public static int SpentOn(Info info) =>
        ((ArtQuality[])[.. Params, .. Armor, .. Protection, .. Energy]).Sum(quality => quality.Cost * (quality.Get(info) ?? 0));

    /// <summary>
    /// The ceiling is read from the message at each call, so one entry serves artefacts with
    /// different limits.
    /// </summary>
    private static ArtQuality Param(string name, string key, ECharacterParamType type, Func<Info, int?> get, Action<Info, int> set) =>
        new(name, $"character.params.name.{key}", type, ArtefactConsts.PARAM_COST, static info => info.MaxPointsByParam, get, set);

    /// <summary>
    /// Kind is ARMOR for each part, so it cannot choose a picture; ArtQualityInput goes by Garment
    /// instead.
    /// </summary>
    private static ArtQuality Part(string name, string key, EThingSubType garment, Func<Info, int?> get, Action<Info, int> set) =>
        new(name, $"things.armor.{key}", ECharacterParamType.ARMOR, ArtefactConsts.ARMOR_COST, static info => info.MaxPointsByArmor, get, set)
        {
            Garment = garment,
        };

    /// <summary>
    /// The kinds of protection share one limit, but each value is measured against it on its own,
    /// not their sum.
    /// </summary>
    private static ArtQuality Magic(string name, string key, ECharacterParamType type, int cost, Func<Info, int?> get, Action<Info, int> set) =>
        new(name, $"character.params.name.protection.{key}", type, cost, static info => info.MaxPpointsByMagicProtection, get, set);
}
