namespace Ostrel.Client.World;

/// <summary>While this lies over the thing at which the arrow of the first steps points, it is only a shade, and clicks go through it.</summary>
public sealed class FadesOverGoal : Component
{
    private const float Shade = 0.25f, Near = 40;

    /// <summary>The part that can be seen.</summary>
    public CanvasTransform Part { get; set; } = null!;

    protected override void OnUpdate()
    {
        var isOver = this.Resolve<HelperFactory>().Goal is { } goal && Covers(Part.FromWorld(goal));
        var group = Object.Need<Group>();
        (group.Opacity, group.TakesInput) = (isOver ? Shade : 1, !isOver);
    }

    private bool Covers(Vector2 point) => point.X > -Near && point.Y > -Near && point.X < Part.Width + Near && point.Y < Part.Height + Near;
}
