/*
 * Builds the messages that tell the client how one action of a fight runs, from a few numbers. The
 * public methods put together a group from three kinds of items made by the private ones: an act
 * of the source, a reaction of the target, and a change of a value. Where the target reacts to a
 * loss, the change lies inside the reaction; where it doesn't react, the change stands beside the
 * act in the group. Nothing is kept between calls.
 */
using Ostrel.Client.Combat;

namespace Ostrel.Tests.Gallery;

/// <summary>Actions as the server writes them into its scripts.</summary>
public static class Scripts
{
    /// <summary>
    /// The loss is given as a positive number and its sign turned here: a life of 12 becomes a
    /// change_life of -12 within the wound. A critical hit differs only in the reaction's effect, 1
    /// instead of null.
    /// </summary>
    public static AnimationGroupMessage Hit(int who, int whom, int life, string blow = "attack1", bool critical = false, int hand = 2) => new()
    {
        ActionType = hand,
        Items = [Act(who, whom, blow), React(who, whom, "wound", critical ? 1 : null, Change(who, whom, "change_life", -life))],
    };

    /// <summary>
    /// Holds no change, so the target's life stays as it is.
    /// </summary>
    public static AnimationGroupMessage Block(int who, int whom, string blow = "attack1") => new() { ActionType = 2, Items = [Act(who, whom, blow), React(who, whom, "block", 4)] };
    public static AnimationGroupMessage Evade(int who, int whom, string blow = "attack1") => new() { ActionType = 2, Items = [Act(who, whom, blow), React(who, whom, "evade", 2)] };

    /// <param name="life">What the target loses; below zero it gains.</param>
    public static AnimationGroupMessage Cast(int who, int whom, int spell, int life, string movement = "cast_4") => new()
    {
        ActionType = 1,
        Items = life > 0 ? [Act(who, whom, movement, 8, spell), React(who, whom, "wound", null, Change(who, whom, "change_life", -life))]
            : [Act(who, whom, movement, 8, spell), Change(who, whom, "change_life", -life)],
    };

    /// <summary>
    /// Plays the wound whatever the life is; there is no healing branch as in Cast.
    /// </summary>
    public static AnimationGroupMessage Flask(int who, int whom, int flask, int life) =>
        new() { ActionType = 1, Items = [Act(who, whom, "throw_flask", 10, flask), React(who, whom, "wound", null, Change(who, whom, "change_life", -life))] };

    /// <summary>
    /// The sign stays here, unlike in Hit, Cast and Flask: a life of 30 gives 30.
    /// </summary>
    public static AnimationGroupMessage Raise(int who, int whom, int life) =>
        new() { ActionType = 1, Items = [Act(who, whom, "ability1", 14), Change(who, whom, "change_life", life)] };

    /// <summary>
    /// Source and target are the same fighter, and nobody reacts.
    /// </summary>
    public static AnimationGroupMessage Dodge(int who, int dodge) => new() { ActionType = 4, Items = [Act(who, who, "ability1", 3, dodge)] };

    private static AnimationItemMessage Act(int who, int whom, string movement, int? effect = null, int? id = null) =>
        new() { Type = 1, SourceUserId = who, TargetUserId = whom, Animation = movement, VisualEffect = effect, VisualEffectSubId = id };

    /// <summary>
    /// Without further items the list is empty, not null.
    /// </summary>
    private static AnimationItemMessage React(int who, int whom, string movement, int? effect, params AnimationItemMessage[] items) =>
        new() { Type = 4, SourceUserId = who, TargetUserId = whom, Animation = movement, VisualEffect = effect, Items = [.. items] };

    private static AnimationItemMessage Change(int who, int whom, string what, int by) => new() { Type = 2, SourceUserId = who, TargetUserId = whom, Animation = what, Value = by };
}
