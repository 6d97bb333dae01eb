using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>Lets a round button be hit only within its circle. Its pictures must not take input themselves.</summary>
public sealed class RoundButton : Graphic
{
    public override bool Covers(Vector2 point)
    {
        var size = this.Rect().Size;
        return Vector2.Distance(point, size * this.Rect().Pivot) <= Math.Min(size.X, size.Y) / 2;
    }

    protected override void Paint(Painter painter) { }
}
