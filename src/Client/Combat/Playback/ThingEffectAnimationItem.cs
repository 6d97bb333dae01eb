/*
 * Shows the effect of a worn thing on its target: the first Advance starts loading, and later
 * calls return false until the effect is attached.
 */
namespace Ostrel.Client.Combat;

/// <summary>Something that a fighter wears does him good.</summary>
public sealed class ThingEffectAnimationItem(AnimationStep step) : AnimationItem(step)
{
    private VisualEffectHandler? _handler;
    private bool _done;

    public override bool Advance()
    {
        if (Ground.Effects is not { } effects || Target is not { } target) return true;
        if (_handler is not null) return _done;
        _handler = new(MoveLooks.Thing, "", 0, effects);
        _handler.Preload(() =>
        {
            _handler.AttachAnimationToTarget(target);
            _done = true;
        });
        // Already true if Preload has called back at once.
        return _done;
    }
}
