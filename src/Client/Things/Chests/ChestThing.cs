/*
 * Carries one thing from a chest through flight, hovering and leaving. Build creates it with its
 * model, if it has one; the owner then calls FlyTo, at whose end OnUpdate takes over and sways it
 * around _home until Leave is called. _arrived is the switch between these states.
 */
using Ostrel.Engine.Space;

namespace Ostrel.Client.Things;

/// <summary>A thing out of a chest. It hovers, and turns a little to both sides.</summary>
public sealed class ChestThing : Component
{
    public const float SecondsToLeave = 0.4f;

    private const float SecondsToFly = 0.6f, Arc = 0.45f, Sway = 0.025f, Turn = 24;

    private Vector3 _home;
    /// <summary>
    /// When the flight ended, on the stage's clock; 0 while the thing is not hovering.
    /// </summary>
    private float _arrived;

    public ChestThingViewData ThingView { get; private set; } = null!;

    public static ChestThing Build(SceneObject on, ChestThingViewData data)
    {
        var thing = on.Add<ChestThing>();
        thing.ThingView = data;
        if (data.Thing3D is { } model) FigureBuilder.Build(on.Stage, model, on, fine: true);
        return thing;
    }

    /// <summary>Grows on its way, which leads over the top of an arc.</summary>
    public void FlyTo(Vector3 from, Vector3 to, float size)
    {
        // With equal ends, as for the preview, the thing grows on the spot without rising.
        var arc = from == to ? 0 : Arc;
        _home = to;
        Object.Count(0, 1, SecondsToFly, time =>
        {
            Transform.LocalScale = new(MathF.Max(0.01f, Ease.Spring(time) * size));
            // The sine is 0 at both ends and 1 half way, so the thing is 0.45 above the straight
            // line in the middle and comes down at its goal.
            Transform.LocalPosition = Vector3.Lerp(from, to, time) + new Vector3(0, MathF.Sin(time * MathF.PI) * arc, 0);
            Transform.LocalDegrees = new(0, (1 - time) * 360, 0);
        }).Then(() => _arrived = (float)Stage.Time.Now);
        // Made tiny at once, so that it is not seen at full size before the first step of the
        // count.
        Transform.LocalScale = new(0.01f);
    }

    /// <summary>Into the player's bag, which is somewhere below.</summary>
    public void Leave(Vector3 to)
    {
        // Stops OnUpdate, which would otherwise put the thing back at _home on every frame,
        // against the move.
        _arrived = 0;
        Object.MoveTo(to, SecondsToLeave).With(Ease.In);
        Object.ScaleTo(0.01f, SecondsToLeave).With(Ease.In);
    }

    protected override void OnUpdate()
    {
        if (_arrived == 0) return;
        // Counted from the arrival, so both sines begin at 0 and hovering starts without a jump
        // from where the flight ended, at _home and 0 degrees.
        var time = (float)Stage.Time.Now - _arrived;
        Transform.LocalPosition = _home + new Vector3(0, MathF.Sin(time * 1.9f) * Sway, 0);
        Transform.LocalDegrees = new(0, MathF.Sin(time * 1.1f) * Turn, 0);
    }
}
