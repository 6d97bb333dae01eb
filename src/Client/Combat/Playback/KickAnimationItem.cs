/*
 * Plays the acting fighter's part of a step as a small state machine that Advance moves on until
 * it returns true. It waits until both fighters rest, turns the source, loads the effects and
 * plays the movement. Begin registers this item with the events of source and target before
 * anything moves, and Animate runs once the effects are loaded, or at once without them. The end
 * also depends on the wounds still pending in the group.
 */
using Ostrel.Client.World;

namespace Ostrel.Client.Combat;

/// <summary>A fighter's own movement: he turns to his target, then strikes, casts, drinks or shows a trick. It is over when he rests again.</summary>
public sealed class KickAnimationItem(AnimationStep step) : AnimationItem(step)
{
    private enum ItemState { WaitForIdle, Rotating, Loading, Playing }

    /// <summary>The one movement of casters that means that nothing came of it.</summary>
    private const string FailedCast = "cast";

    /// <summary>A staff doesn't strike from afar: it throws a spark.</summary>
    private const string StaffBlow = "cast_4";

    /// <summary>Seconds for which an arrow may still fly after its bow rests again. Then the blow goes on without it.</summary>
    private const double LongestFlight = 1.5;

    private ItemState _state;
    /// <summary>
    /// Set once, when the source is first found at rest after the movement; the time limit for late
    /// arrows counts from here.
    /// </summary>
    private double? _restsSince;
    private VisualEffectHandler? _visualEffectHandler;

    /// <summary>Null in a fight without effects.</summary>
    public VisualEffectHandler? VisualEffectHandler => _visualEffectHandler ??= Ground.Effects is { } effects ? new(LookOf(Step), AnimationName, Step.SubId, effects) : null;

    private bool HasTarget => Target is { Initialized: true };

    public override bool Advance()
    {
        // Without a usable source there is nothing to wait for, so the item counts as finished and
        // doesn't hold up the script.
        if (Source is not { Initialized: true } source) return true;
        if (_state == ItemState.WaitForIdle && (!HasTarget || (IsIdle(source) && IsIdle(Target))))
        {
            if (HasTarget) Face(source, Target!);
            _state = ItemState.Rotating;
        }
        // Not an else: if the source needs no turn, waiting and beginning happen in the same call.
        if (_state == ItemState.Rotating && source.MoverState == MoverState.Idle)
        {
            _state = ItemState.Loading; // the movement may have to wait for its effects
            // Must follow the change to Loading: without effects Animate sets Playing before Begin
            // returns, and setting Loading afterwards would leave the item stuck.
            Begin(source);
            return false;
        }
        if (_state != ItemState.Playing || !IsIdle(source)) return false;
        source.Events?.EndAction();
        _restsSince ??= Ground.Now;
        // No wounds pending means over at once. Otherwise, with rest since 10.0, it ends when the
        // wounds are gone or the time has passed 11.5.
        return Group.Wounds is not { Count: > 0 } || Ground.Now - _restsSince > LongestFlight;
    }

    /// <summary>
    /// The first arm takes only right-hand blows named "cast_4" without a visual effect; the same
    /// movement in another action gets the plain look.
    /// </summary>
    private static EffectLook LookOf(AnimationStep step) => step.VisualEffect switch
    {
        null when step is { Group.ActionType: ActionType.RIGHTHANDKICK, Animation: StaffBlow } => SpellLooks.Of(SpellLooks.MAGIC_ARROW),
        EAnimationVisualEffect.ACTIVATE_DODGE => MoveLooks.Dodge(step.SubId),
        EAnimationVisualEffect.SPELL => SpellLooks.Of(step.SubId),
        EAnimationVisualEffect.ENCHANTMENT_EFFECT => SpellLooks.Of(step.SubId, isEnchantment: true),
        EAnimationVisualEffect.DRINK => MoveLooks.Drink,
        EAnimationVisualEffect.THROW => MoveLooks.ThrownFlask(step.SubId),
        EAnimationVisualEffect.RESURECT => MoveLooks.Rise,
        _ => MoveLooks.Plain,
    };

    private void Face(AbstractCharacter source, AbstractCharacter target)
    {
        if (AnimationName == FailedCast) Ground.ShowEffectText(source, "combat.cast.error");
        else if (CaptionKey() is { } key) Ground.ShowEffectText(target, key);
        // Checked after the captions, so that a skill used on oneself still shows its name, but
        // nobody turns towards himself.
        if (AbstractCharacter.IsCharacterGameObjectsIdentical(source, target)) return;
        // The height is dropped, so a target on higher ground changes only the heading, which is
        // cut to whole degrees.
        var way = target.position - source.position;
        source.RotateTo((int)Angles.DegreesOf(Angles.Looking(way with { Y = 0 })).Y);
    }

    private string? CaptionKey() => Step.VisualEffect switch
    {
        EAnimationVisualEffect.ACTIVATE_SKILL => $"abilities.ability{Step.SubId}.name",
        EAnimationVisualEffect.ACTIVATE_DODGE => $"dodges.dodge{Step.SubId}.name",
        _ => null,
    };

    private void Begin(AbstractCharacter source)
    {
        // Only blows and ripostes choose a weapon; other actions leave the last one in place.
        if (source is PlayerCharacter player && source.Events is { } events)
            events.SourceWeapon = Group.ActionType switch
            {
                ActionType.RIGHTHANDKICK or ActionType.RIPOSTE => player.RightHandWeapon,
                ActionType.LEFTHANDKICK => player.LeftHandWeapon,
                _ => events.SourceWeapon,
            };
        source.Events?.CurrentItem = this;
        if (HasTarget) Target!.Events?.CurrentItem = this;
        if (Step.VisualEffect == EAnimationVisualEffect.RESURECT) source.ClearAnimatorDeathFlag();
        // The handler's name for the movement is read only when the callback runs, after loading.
        if (VisualEffectHandler is { } handler) handler.Preload(() => Animate(source, handler.AnimationName));
        else Animate(source, AnimationName);
    }

    private void Animate(AbstractCharacter source, string? animation)
    {
        _state = ItemState.Playing;
        // Several targets replace the single one; unknown or uninitialized fighters are skipped.
        foreach (var target in Step.AdditionalTargets ?? [Target])
            if (target is { Initialized: true }) VisualEffectHandler?.AttachAnimationToTarget(target);
        if (Step.VisualEffect == EAnimationVisualEffect.ENCHANTMENT_EFFECT && HasTarget) VisualEffectHandler?.AttachParticles(Target!);
        if (Step.VisualEffect == EAnimationVisualEffect.RESURECT && Target is { IsBot: true }) Target.PlayRiseAnimation();
        // If the animator lacks the movement, nothing is set, but the state is already Playing, so
        // the item still ends once the source rests.
        if (!string.IsNullOrEmpty(animation) && source.CharacterAnimator is { } animator && animator.Has(animation)) animator.Set(animation, true);
    }
}
