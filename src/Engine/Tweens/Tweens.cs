using Ostrel.Engine.Ui;

namespace Ostrel.Engine;

/// <summary>What can be changed over time.</summary>
public static class Tweens
{
    private static readonly TweenTarget
        Opacity = new(static on => new(on.Need<Group>().Opacity), static (on, value) => on.Need<Group>().Opacity = value.X),
        Place = new(static on => new(on.Transform.LocalPosition, 0), static (on, value) => on.Transform.LocalPosition = Three(value)),
        Anchored = new(static on => new(on.Rect().AnchoredPosition, 0, 0), static (on, value) => on.Rect().AnchoredPosition = new(value.X, value.Y)),
        Size = new(static on => new(on.Rect().Size, 0, 0), static (on, value) => on.Rect().Size = new(value.X, value.Y)),
        Scale = new(static on => new(on.Transform.LocalScale, 0), static (on, value) => on.Transform.LocalScale = Three(value)),
        Degrees = new(static on => new(on.Transform.LocalDegrees, 0), static (on, value) => on.Transform.LocalDegrees = Three(value));

    /// <summary>Fades the object and all below it.</summary>
    public static Tween FadeTo(this SceneObject on, float opacity, float seconds) => on.Run(new(Opacity, new(opacity), seconds));

    /// <summary>Moves within the parent.</summary>
    public static Tween MoveTo(this SceneObject on, Vector3 localPosition, float seconds) => on.Run(new(Place, new(localPosition, 0), seconds));

    /// <summary>Moves on the canvas, to this distance from the anchors.</summary>
    public static Tween MoveTo(this SceneObject on, Vector2 anchoredPosition, float seconds) => on.Run(new(Anchored, new(anchoredPosition, 0, 0), seconds));

    public static Tween SizeTo(this SceneObject on, Vector2 size, float seconds) => on.Run(new(Size, new(size, 0, 0), seconds));
    public static Tween ScaleTo(this SceneObject on, float scale, float seconds) => on.Run(new(Scale, new(scale), seconds));

    /// <summary>Turns by so many degrees about x, y and z; a whole turn is 360.</summary>
    public static Tween TurnBy(this SceneObject on, Vector3 degrees, float seconds) => on.Run(new(Degrees, new(degrees, 0), seconds, adds: true));

    /// <summary>Counts from one number to another, as long as the object is there.</summary>
    public static Tween Count(this SceneObject on, float from, float to, float seconds, Action<float> show) =>
        on.Run(new(new(_ => new(from), (_, value) => show(value.X)), new(to), seconds));

    /// <summary>Trembles around wherever it is, less and less; the strength is its first swing.</summary>
    public static Tween Shake(this SceneObject on, float strength, float seconds)
    {
        var away = Vector3.Zero;
        return on.Count(0, 1, seconds, time =>
        {
            var now = strength * (1 - time) * new Vector3(MathF.Sin(time * seconds * 71), MathF.Sin(time * seconds * 53), 0);
            on.Transform.LocalPosition += now - away;
            away = now;
        }).With(Ease.Linear);
    }

    private static Tween Run(this SceneObject on, Tween tween) => on.Need<Tweener>().Run(tween);

    private static Vector3 Three(Vector4 value) => new(value.X, value.Y, value.Z);
}
