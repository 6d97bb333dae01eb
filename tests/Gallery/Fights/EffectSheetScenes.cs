/*
 * Four sheets of effects, each a list that EffectSheetScene lays out on the ruined court and
 * photographs. A sheet supplies only its picture name and pairs of an effect's name and the
 * seconds at which to show it. The base class indexes exactly three moments for each effect, so a
 * shorter array would throw and a longer one would have its tail ignored. Twelve effects fill four
 * rows of nine cells, and the rows are centred for that number.
 */
namespace Ostrel.Tests.Gallery;

public sealed class FightSpellsScene : EffectSheetScene
{
    public override string Name => "fight-effects";

    /// <summary>
    /// Moments of 0.1, 0.25 and 0.45 suit an effect that flies: its way takes half a second, so it
    /// is seen after 20, 50 and 90 percent of it.
    /// </summary>
    protected override (string, float[])[] Effects =>
    [
        ("magic_arrow", [0.1f, 0.25f, 0.45f]), ("magic_arrow_target", [0.03f, 0.1f, 0.22f]), ("heal_target", [0.3f, 0.8f, 1.5f]),
        ("fireBall1", [0.1f, 0.25f, 0.45f]), ("fire_target_sparks", [0.03f, 0.14f, 0.4f]), ("mana_shield", [0.12f, 0.6f, 1.5f]),
        ("acid_arrow", [0.1f, 0.25f, 0.45f]), ("acid_target", [0.04f, 0.2f, 0.8f]), ("stone_skin_target", [0.2f, 0.8f, 1.6f]),
        ("lightningBall1", [0.1f, 0.25f, 0.45f]), ("lightning_target_sparks", [0.03f, 0.12f, 0.3f]), ("lightning1", [0.3f, 0.7f, 1.0f]),
    ];
}

public sealed class FightSpellsSecondScene : EffectSheetScene
{
    public override string Name => "fight-effects-2";

    /// <summary>
    /// Only the first and fourth effects get a height of 1.2 from Above; the other ten stand at the
    /// feet.
    /// </summary>
    protected override (string, float[])[] Effects =>
    [
        ("blood_ritual", [0.1f, 0.25f, 0.45f]), ("blood_ritual_target", [0.3f, 0.8f, 1.3f]), ("fury_target", [0.3f, 0.9f, 1.6f]),
        ("chain_lightning1", [0.1f, 0.25f, 0.45f]), ("silence_target", [0.35f, 0.8f, 1.5f]), ("magic_hit_target", [0.3f, 0.72f, 1.0f]),
        ("corruption_target", [0.3f, 0.9f, 1.6f]), ("vortex_of_souls_target", [0.3f, 0.9f, 1.6f]), ("raise_the_dead_source", [0.3f, 0.9f, 1.5f]),
        ("fiery_sacrifice_preparation", [0.3f, 0.9f, 1.5f]), ("fiery_sacrifice_explosion", [0.06f, 0.25f, 0.6f]), ("flaming_sphere1", [0.2f, 0.8f, 1.4f]),
    ];
}

public sealed class FightMovesScene : EffectSheetScene
{
    public override string Name => "fight-effects-3";

    /// <summary>
    /// Five of these hang over the head and heal_source is at 0.95; the rest are at the feet.
    /// </summary>
    protected override (string, float[])[] Effects =>
    [
        ("power_up", [0.08f, 0.4f, 1.2f]), ("defense", [0.1f, 0.6f, 1.5f]), ("clear_mind", [0.2f, 0.7f, 1.4f]),
        ("counteraction_target", [0.25f, 0.7f, 1.4f]), ("cannibalism_source", [0.1f, 0.8f, 1.4f]), ("distraction_target", [0.4f, 0.9f, 1.5f]),
        ("concentration", [0.3f, 0.9f, 1.5f]), ("mummification_target", [0.4f, 0.9f, 1.8f]), ("weapon_effect_positive", [0.2f, 0.7f, 1.2f]),
        ("resurrect_target", [0.3f, 0.8f, 1.6f]), ("teleport_source", [0.08f, 0.3f, 0.8f]), ("heal_source", [0.2f, 0.5f, 0.9f]),
    ];
}

public sealed class FightBlowsScene : EffectSheetScene
{
    public override string Name => "fight-effects-4";

    /// <summary>
    /// Blows are over quickly, so most moments here are at most 0.5 and their effects start from
    /// age zero.
    /// </summary>
    protected override (string, float[])[] Effects =>
    [
        ("strike", [0.03f, 0.1f, 0.22f]), ("critical", [0.03f, 0.12f, 0.3f]), ("parry", [0.03f, 0.12f, 0.25f]),
        ("evasion", [0.05f, 0.2f, 0.5f]), ("blood_body", [0.05f, 0.15f, 0.35f]), ("fallen", [0.1f, 0.4f, 0.9f]),
        ("stun_target", [0.1f, 0.3f, 0.5f]), ("dizziness_target", [0.1f, 0.3f, 0.5f]), ("flask_drink", [0.15f, 0.6f, 1.0f]),
        ("flask_throw", [0.1f, 0.25f, 0.45f]), ("flask_target_enemy", [0.05f, 0.25f, 0.7f]), ("flask_target_friend", [0.05f, 0.25f, 0.7f]),
    ];
}
