using Ostrel.Client.World;

namespace Ostrel.Client.Combat;

/// <summary>What an action does to its target: he staggers, blocks, or is elsewhere. Or something happens to him that can only be read.</summary>
public sealed class SimpleAnimationItem(AnimationStep step) : AnimationItem(step)
{
    /// <summary>Seconds for which a fighter staggers before he falls.</summary>
    private const float Stagger = 0.2f;

    /// <summary>The name of the step that announces a heavy blow. Its mark stays until the blow has fallen.</summary>
    private const string HeavyBlow = "heavy";

    private static readonly string[] Happenings = ["dazed", "distracted", "warded", "fizzle", "rage"];

    private bool _started, _told;

    private bool IsCritical => Step.VisualEffect == EAnimationVisualEffect.CRITICAL_HIT;

    /// <summary>True for a blow with a weapon. Spells bring their own light.</summary>
    private bool IsSteel => Group.ActionType is ActionType.RIGHTHANDKICK or ActionType.LEFTHANDKICK or ActionType.RIPOSTE;

    public override bool Advance()
    {
        if (_started)
        {
            if (!IsIdle(Target)) return false;
            Tell();
            return true;
        }
        _started = true;
        if (Target is not { } target) return false;
        if (Step.Type == AnimationItemType.EFFECT) Tell();
        if (AnimationName is { } name && target.CharacterAnimator is { } animator && animator.Has(name)) animator.Set(name, true);
        Source?.Events?.CurrentItem = this;
        target.Events?.CurrentItem ??= this;
        ShowMeeting(target);
        return false;
    }

    /// <summary>Shows the word over the target's head. "Blocked" belongs to the moment in which the blow arrives.</summary>
    public void Tell()
    {
        if (_told || Target is not { } target) return;
        _told = true;
        if (AnimationName == HeavyBlow) Ground.AnnounceHeavyBlow(target);
        else if (TextKey is { } key) Ground.ShowEffectText(target, key);
    }

    private string? TextKey => Step.VisualEffect switch
    {
        null when Happenings.Contains(AnimationName) => $"combat.effect.{AnimationName}",
        EAnimationVisualEffect.EVADE => "combat.effect.evade",
        EAnimationVisualEffect.BLOCK or EAnimationVisualEffect.SHIELD_BLOCK => "combat.effect.block",
        EAnimationVisualEffect.DEFLECT_ARROWS => "combat.effect.deflect",
        EAnimationVisualEffect.UVOROT => "combat.effect.uvorot",
        _ => null,
    };

    /// <summary>The light of the blow, and how much it took: both have to be seen in the moment in which steel arrives.</summary>
    private void ShowMeeting(AbstractCharacter target)
    {
        if (IsCritical) Ground.ShowEffectText(target, "combat.effect.critical", Step.SubId);
        if (AnimationName?.StartsWith(EVADE, StringComparison.Ordinal) == true) Ground.Effects?.PlaceAt(target.position, "evasion", Source?.rotation);
        if (AnimationName != WOUND) return;
        Ground.Effects?.AttachToBottom(target, "wound");
        if (IsSteel) Ground.Effects?.PlaceAt(EffectPlacements.FrontOf(target, Source), IsCritical ? "critical" : "strike");
        foreach (var change in Items.OfType<ChangeLifeAnimationItem>()) change.Show();
        var harm = Items.Where(item => item.AnimationName == CHANGE_LIFE_ANIMATION && item.Step.TargetUserId == Step.TargetUserId).Sum(item => item.Step.Value);
        if (target.Indicators.CurrentLife + harm <= 0) target.CharacterAnimator?.Run(Fall(target));
    }

    /// <summary>Lets the target stagger, and then fall.</summary>
    private static IEnumerator<Wait> Fall(AbstractCharacter target)
    {
        yield return Wait.Seconds(Stagger);
        target.PlayDeathAnimation();
    }
}
