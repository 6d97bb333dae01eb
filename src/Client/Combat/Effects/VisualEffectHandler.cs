using Ostrel.Client.World;
using Ostrel.Engine.Space;

namespace Ostrel.Client.Combat;

/// <summary>Shows what belongs to one action of a fight, at the moments that the movement of the acting fighter names.</summary>
public sealed class VisualEffectHandler(EffectLook look, string? animationName, int subId, EffectPlacements placements)
{
    private static readonly string[] CastGlimmers = ["cast", "cast_1", "cast_2", "cast_4", "cast_6"];

    public int SubId => subId;
    public EffectLook Look => look;

    /// <summary>What the acting fighter does; null or empty: nothing.</summary>
    public string? AnimationName => look.Animation ?? animationName;

    private string? Glimmer => look.OnActor is null && AnimationName is { } name && CastGlimmers.Contains(name) ? name : null;

    /// <summary>Makes sure that all its effects are there by then.</summary>
    public void Preload(Action afterDone) => placements.Templates.Preload([.. look.Needed, .. Glimmer is { } glimmer ? [glimmer] : Array.Empty<string>()], afterDone);

    public void AttachAnimationToTarget(AbstractCharacter target)
    {
        Show(target, look.OnTarget);
        if (look == SpellLooks.Other) placements.ShowSign(target, subId);
    }

    /// <summary>On the acting fighter.</summary>
    public void AttachParticles(AbstractCharacter actor) => Show(actor, look.OnActor ?? (Glimmer is { } glimmer ? new PlacedEffect(glimmer, EffectSpot.BothHands) : null));

    /// <summary>What appears in the hand, if anything. The left one casts: the other holds a weapon.</summary>
    public Effect? ShowEffect(AbstractCharacter actor)
    {
        if (look.InHand is null) return null;
        var isFlask = look.InHand.StartsWith("flask", StringComparison.Ordinal);
        var effect = placements.AttachToHand(actor, look.InHand, isFlask ? SlotType.RIGHTHANDSLOT : SlotType.LEFTHANDSLOT);
        if (isFlask) effect?.Dye = MoveLooks.LiquidOf(subId);
        return effect;
    }

    public Effect? ShowImpact(Vector3 at) => look.Impact is null ? null : placements.PlaceAt(at, look.Impact);

    private void Show(AbstractCharacter on, PlacedEffect? effect)
    {
        if (effect is not var (name, spot)) return;
        switch (spot)
        {
            case EffectSpot.Top: placements.AttachToTop(on, name); break;
            case EffectSpot.Hips: placements.AttachToHips(on, name); break;
            case EffectSpot.Ground: placements.PlaceAt(on.position, name, on.rotation); break;
            case EffectSpot.BothHands:
                placements.AttachToHand(on, name, SlotType.LEFTHANDSLOT);
                placements.AttachToHand(on, name, SlotType.RIGHTHANDSLOT);
                break;
            default: placements.AttachToBottom(on, name, turned: spot == EffectSpot.TurnedBottom); break;
        }
    }
}
