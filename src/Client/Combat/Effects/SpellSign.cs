/*
 * Animates a sign from its own age: OnStarted notes the height and sets the end, so the sign must
 * be in place before, and OnLateUpdate then lifts, turns, sizes and fades it.
 */
using Ostrel.Engine.Space;

namespace Ostrel.Client.Combat;

/// <summary>Jumps up over a head, looks at the player for a moment, and fades.</summary>
public sealed class SpellSign : Component
{
    private const float Width = 0.9f, Above = 0.6f, Jump = 0.22f, Stays = 1.8f, Fade = 0.3f;

    private float _age, _from;

    protected override void OnStarted()
    {
        _from = Transform.Position.Y;
        Object.Destroy(after: Stays);
    }

    protected override void OnLateUpdate()
    {
        _age += Stage.Time.Frame;
        if (Camera.Main(Stage) is not { } camera || Object.Get<WorldSprite>() is not { Sprite: { } picture } sprite) return;
        // Counted from the starting height, or the lift would add up with each frame.
        Transform.Position = Transform.Position with { Y = _from + Above * Ease.Spring(MathF.Min(1, _age / Jump)) };
        Transform.Turn = Angles.Looking(camera.Transform.Position - Transform.Position);
        sprite.UnitsPerMetre = picture.Size.X / Width;
        // Full until 1.5, half at 1.65, gone at 1.8.
        sprite.Colour = sprite.Colour with { Opacity = MathF.Min(1, (Stays - _age) / Fade) };
    }
}
