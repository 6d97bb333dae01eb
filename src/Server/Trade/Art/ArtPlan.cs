/*
 * Turns the level of an artefact, and the shop thing it is modelled on, into a budget of points
 * and a cap for each quality, and checks a player's choice against both. One static table ties
 * every word to its cost, its field in the request, its field in the answer and its cap, so Spent,
 * Tell and Read walk the same rows. WorkshopPart builds a plan for the level asked for: Describe
 * shows the caps, and Shape keeps what Read returns as the Gives of the new kind.
 */
namespace Ostrel.Server;

/// <summary>
/// What the points of an artefact can become: its qualities, what one more of each costs, and how many of them it can have. An
/// artefact keeps them as <see cref="ThingKind.Gives"/>, by these words.
/// </summary>
public sealed class ArtPlan(ThingKind model, int level)
{
    /// <summary>
    /// At level 18 the budget is 36 points, just what one stamina costs, so nothing else fits
    /// beside it; only higher levels have points left over.
    /// </summary>
    private const int LevelOfEnergy = 18;

    /// <summary>
    /// Most takes the plan as an argument because the table is shared by all plans, while the caps
    /// depend on the level and model of one.
    /// </summary>
    private sealed record Quality(string Word, int Cost, Func<ArtefactCreateRequestMessage, int?> Asked, Action<ArtefactInfoResponseMessage, int?> Tell, Func<ArtPlan, int> Most);

    /// <summary>
    /// The words are the keys in Gives: after a renaming, Spent would count an artefact made before
    /// as having none of that quality, and Tell would send null for it.
    /// </summary>
    private static readonly Quality[] Qualities =
    [
        new("strength", 3, static asked => asked.Strength, static (info, value) => info.Strength = value, static plan => plan.MostOfTrait),
        new("dexterity", 3, static asked => asked.Dexterity, static (info, value) => info.Dexterity = value, static plan => plan.MostOfTrait),
        new("constitution", 3, static asked => asked.Constitution, static (info, value) => info.Constitution = value, static plan => plan.MostOfTrait),
        new("intelligence", 3, static asked => asked.Intelligence, static (info, value) => info.Intelligence = value, static plan => plan.MostOfTrait),
        new("wisdom", 3, static asked => asked.Wisdom, static (info, value) => info.Wisdom = value, static plan => plan.MostOfTrait),
        new("reaction", 3, static asked => asked.Reaction, static (info, value) => info.Reaction = value, static plan => plan.MostOfTrait),
        new("luck", 3, static asked => asked.Luck, static (info, value) => info.Luck = value, static plan => plan.MostOfTrait),
        new("armour_head", 1, static asked => asked.HeadArmor, static (info, value) => info.HeadArmor = value, static plan => plan.MostOfArmour),
        new("armour_body", 1, static asked => asked.BodyArmor, static (info, value) => info.BodyArmor = value, static plan => plan.MostOfArmour),
        new("armour_left", 1, static asked => asked.LeftHandArmor, static (info, value) => info.LeftHandArmor = value, static plan => plan.MostOfArmour),
        new("armour_right", 1, static asked => asked.RightHandArmor, static (info, value) => info.RightHandArmor = value, static plan => plan.MostOfArmour),
        new("armour_legs", 1, static asked => asked.LegsArmour, static (info, value) => info.LegsArmour = value, static plan => plan.MostOfArmour),
        new("ward_white", 2, static asked => asked.Wmp, static (info, value) => info.Wmp = value, static plan => plan.MostOfWard),
        new("ward_black", 2, static asked => asked.Bmp, static (info, value) => info.Bmp = value, static plan => plan.MostOfWard),
        new("ward_astral", 3, static asked => asked.Amp, static (info, value) => info.Amp = value, static plan => plan.MostOfWard),
        new("stamina", 36, static asked => asked.Energy, static (info, value) => info.Energy = value, static plan => plan.MostOfEnergy),
    ];

    public int Points => PointsOf(level);
    /// <summary>
    /// Rounded down: level 7 allows 3 of each trait, which cost 9 of its 14 points.
    /// </summary>
    public int MostOfTrait => level / 2;
    public int MostOfWard => level;
    /// <summary>
    /// A model without armour has a cap of 0, so Read refuses armour for it in any place.
    /// </summary>
    public int MostOfArmour => model.Armour > 0 ? 2 * level : 0;
    public int MostOfEnergy => level >= LevelOfEnergy && model.Subtype is EThingSubType.EARING or EThingSubType.RELIQUIAE ? 1 : 0;

    public static int PointsOf(int level) => 2 * level;

    /// <summary>The points that an artefact was made of.</summary>
    public static int Spent(ThingKind artefact) => Qualities.Sum(quality => quality.Cost * artefact.Gives.GetValueOrDefault(quality.Word));

    /// <summary>Says what an artefact has of everything.</summary>
    public static void Tell(ThingKind artefact, ArtefactInfoResponseMessage info)
    {
        foreach (var quality in Qualities) quality.Tell(info, artefact.Gives.TryGetValue(quality.Word, out var value) ? value : null);
    }

    /// <summary>What the player has made of the points. They have to come out even.</summary>
    public Dictionary<string, int> Read(ArtefactCreateRequestMessage asked)
    {
        // Null counts as zero, and zeros are dropped, so Gives holds only what the artefact really
        // has. WorkshopPart relies on this when it compares old and new qualities by their count.
        var gives = Qualities.Select(quality => (Quality: quality, Value: quality.Asked(asked) ?? 0)).Where(static one => one.Value != 0).ToArray();
        // The caps are checked first, so a negative value can't pay for others in the sum. At
        // level 6, 3 strength and 3 head armour make 9 + 3 = 12 points and pass, if the model has
        // armour; one point less is refused as well.
        if (gives.Any(one => one.Value < 0 || one.Value > one.Quality.Most(this)) || gives.Sum(static one => one.Value * one.Quality.Cost) != Points) throw new Refusal("artefact_points");
        return gives.ToDictionary(static one => one.Quality.Word, static one => one.Value);
    }
}
