/*
 * Finds the EffectLook of a spell by its number. Of looks in one table and falls back to Other, so
 * a spell without an entry still shows something. The one exception is SACRIFICE, which has a
 * second look for the moment when the spell cast before takes effect. The looks only name effects;
 * loading and placing them is done elsewhere.
 */
namespace Ostrel.Client.Combat;

/// <summary>What spells look like, by their numbers. All others look alike, but for their signs.</summary>
public static class SpellLooks
{
    public const int MAGIC_ARROW = 10, CHAIN_LIGHTNING = 12, SACRIFICE = 57;

    /// <summary>
    /// Kept above the table, which copies these references while the static fields are set in
    /// order. Drain has an Impact but nothing InHand, for what flies back from the foe. FireBall
    /// names no movement and so takes the server's. Sacrificed isn't in the table and is reached
    /// only through Of.
    /// </summary>
    private static readonly EffectLook
        Drain = new() { Animation = "cast_6", OnTarget = new("blood_ritual_target"), Impact = "blood_ritual" },
        FireBall = new() { OnTarget = new("flaming_sphere1"), InHand = "fireBall1", Impact = "fire_target_sparks" },
        Acid = new() { Animation = "cast_4", InHand = "acid_arrow", Impact = "acid_target" },
        Sacrificed = new() { OnActor = new("fiery_sacrifice_explosion") };

    /// <summary>
    /// Spells that share an entry change together. An entry made by "with" is a copy: 64 has the
    /// flight and impact of Acid but moves by cast_2, while 17 keeps cast_4.
    /// </summary>
    private static readonly Dictionary<int, EffectLook> All = new()
    {
        [MAGIC_ARROW] = new() { Animation = "cast_4", InHand = "magic_arrow", Impact = "magic_arrow_target" },
        [11] = Drain, [27] = Drain, [95] = Drain,
        [CHAIN_LIGHTNING] = new() { Animation = "cast_4", InHand = "chain_lightning1", Impact = "lightning_target_sparks" },
        [13] = new() { OnTarget = new("lightning1") },
        [14] = new() { OnTarget = new("heal_target"), OnActor = new("heal_source", EffectSpot.BothHands) },
        [16] = FireBall, [47] = FireBall, [75] = FireBall,
        [17] = Acid, [64] = Acid with { Animation = "cast_2" },
        [18] = new() { OnTarget = new("stone_skin_target") },
        [19] = new() { Animation = "cast_1", OnTarget = new("mana_shield") },
        [26] = new() { Animation = "cast_4", InHand = "fireBall1", Impact = "fire_target_sparks" },
        [30] = new() { OnTarget = new("fury_target", EffectSpot.TurnedBottom) },
        [31] = new() { OnTarget = new("raise_the_dead_source"), OnActor = new("raise_the_dead_target") },
        [35] = new() { Animation = "cast_4", InHand = "lightningBall1", Impact = "lightning_target_sparks" },
        [52] = new() { OnTarget = new("silence_target") },
        [53] = new() { OnTarget = new("corruption_target", EffectSpot.TurnedBottom) },
        [SACRIFICE] = new() { OnActor = new("fiery_sacrifice_preparation") },
        [82] = new() { Animation = "cast_5", OnTarget = new("magic_hit_target"), OnActor = new("magic_hit_source", EffectSpot.Ground) },
        [85] = new() { Animation = "cast_5", OnTarget = new("vortex_of_souls_target"), OnActor = new("vortex_of_souls_source") },
    };

    /// <summary>A quiet light, and the spell's own sign over the head.</summary>
    public static readonly EffectLook Other = new() { OnTarget = new("spell_target") };

    /// <param name="isEnchantment">True if the spell was cast before, and takes effect now.</param>
    public static EffectLook Of(int spell, bool isEnchantment = false) =>
        spell == SACRIFICE && isEnchantment ? Sacrificed : All.GetValueOrDefault(spell, Other);
}
