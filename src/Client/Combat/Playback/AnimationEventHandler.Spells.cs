using Ostrel.Client.World;
using Ostrel.Engine.Space;

namespace Ostrel.Client.Combat;

// What is cast or thrown appears in the hand first, and flies from there.
public sealed partial class AnimationEventHandler
{
    private const float SlowSpeed = 10, ArchShare = 0.2f;

    private Effect? _currentMagicEffect;

    private void AttachParticles()
    {
        if (_action is { Source: { } source }) _action.VisualEffectHandler?.AttachParticles(source);
    }

    private void ShowEffect()
    {
        if (Character is { } character) _currentMagicEffect = _action?.VisualEffectHandler?.ShowEffect(character);
    }

    /// <summary>
    /// Sends a spell straight to the target. Chain lightning goes on to all others whom it hurts, and all of them react at the end.
    /// </summary>
    private void Shoot()
    {
        if (_action is not { Target: { } target } action || Release() is not { } flight) return;
        StartBlock(); // what a staff throws can be blocked like a blow
        var victims = new Queue<AbstractCharacter>();
        if (action.Step.SubId == SpellLooks.CHAIN_LIGHTNING)
            foreach (var victim in action.Group.FindVictims().Select(item => item.Target!).Where(victim => victim != target)) victims.Enqueue(victim);
        flight.Begin(EffectPlacements.BodyCentreOf(target), Flight.Fast, Arrive);

        void Arrive()
        {
            action.VisualEffectHandler?.ShowImpact(flight.Target);
            if (victims.TryDequeue(out var next)) flight.Begin(EffectPlacements.BodyCentreOf(next), Flight.Fast, Arrive);
            else Land(action);
        }
    }

    private void ShootInArch()
    {
        if (_action is not { Target: { } target } action || Release() is not { } flight) return;
        var to = EffectPlacements.BodyCentreOf(target);
        flight.Begin(to, SlowSpeed, () =>
        {
            action.VisualEffectHandler?.ShowImpact(to);
            Land(action);
        }, arch: Vector3.Distance(flight.Transform.Position, to) * ArchShare);
    }

    /// <summary>Draws something out of the target, which flies to the caster.</summary>
    private void DrawOut()
    {
        if (_action is not { Source: { } source, Target: { } target } action) return;
        if (action.VisualEffectHandler?.ShowImpact(EffectPlacements.BodyCentreOf(target)) is not { } effect) return;
        effect.Object.Add<Flight>().Begin(EffectPlacements.BodyCentreOf(source), Flight.Drawn, () => Land(action));
    }

    private Flight? Release()
    {
        if (_currentMagicEffect.OrNull() is not { } effect) return null;
        _currentMagicEffect = null;
        effect.Object.SetParent(null, keepWorldPlace: true);
        return effect.Object.Add<Flight>();
    }
}
