/*
 * Maps the numbers of dodges and flasks to the EffectLook that describes their movement and
 * effects. Nothing is played or loaded here: the looks hold only names, which EffectLook.Needed
 * gathers so that they can be loaded before EffectTemplates.Find is asked for them. The looks
 * can't be changed once made, so several numbers share one.
 */
namespace Ostrel.Client.Combat;

/// <summary>The effects of dodges, flasks and rare events: a sign over the head or a ring at the feet, to tell them from spells.</summary>
public static class MoveLooks
{
    private const int FriendlyFlask = 5;

    /// <summary>
    /// These must stay above Dodges: static fields are set in the order of the text, and the table
    /// would otherwise take up nulls.
    /// </summary>
    private static readonly EffectLook
        Attack = new() { Animation = "ability2", OnTarget = new("power_up", EffectSpot.Top) },
        Defence = new() { Animation = "ability1", OnTarget = new("defense") },
        Nothing = new() { Animation = "" };

    private static readonly Dictionary<int, EffectLook> Dodges = new()
    {
        [1] = Attack, [9] = Attack, [2] = Defence, [10] = Defence,
        [3] = new() { Animation = "ability1", OnTarget = new("clear_mind", EffectSpot.Top) },
        [4] = Mutual("counteraction", new("counteraction_target", EffectSpot.Top)),
        [5] = new() { Animation = "ability3", OnActor = new("cannibalism_source") },
        [6] = Mutual("distraction", new("distraction_target", EffectSpot.Top)),
        [8] = new() { Animation = "ability1", OnTarget = new("concentration", EffectSpot.Top) },
        [18] = Mutual("mummification", new("mummification_target", EffectSpot.Hips)),
    };

    /// <summary>
    /// Thing and Rise leave the movement to the server, as Plain does, and add only an effect on
    /// the target.
    /// </summary>
    public static readonly EffectLook
        Drink = new() { Animation = "drink", InHand = "flask_drink" }, Thing = new() { OnTarget = new("weapon_effect_positive") },
            Rise = new() { OnTarget = new("resurrect_target") };

    /// <summary>Only the movement that the server names.</summary>
    public static readonly EffectLook Plain = new();

    /// <summary>
    /// A number that isn't in the table, such as 7, gets Nothing instead of an exception.
    /// </summary>
    public static EffectLook Dodge(int id) => Dodges.GetValueOrDefault(id, Nothing);

    public static EffectLook ThrownFlask(int flask) => new() { Animation = "throw_flask", InHand = "flask_throw",
        Impact = flask == FriendlyFlask ? "flask_target_friend" : "flask_target_enemy" };

    /// <summary>What a flask holds.</summary>
    public static Vector3 LiquidOf(int flask) => flask switch
    {
        2 => new(0, 0.1f, 1), 3 => new(1, 0.92f, 0.016f), 4 => new(0, 1, 0), FriendlyFlask => new(90 / 255f, 207 / 255f, 1), 6 => Vector3.Zero, _ => new(1, 0, 0),
    };

    /// <summary>
    /// The actor's effect is built from the name, so "distraction" needs an effect called
    /// "distraction_source". The target's is passed whole because its spot differs: over the head
    /// or at the hips.
    /// </summary>
    private static EffectLook Mutual(string name, PlacedEffect onTarget) =>
        new() { Animation = "ability3", OnTarget = onTarget, OnActor = new(name + "_source", EffectSpot.BothHands) };
}
