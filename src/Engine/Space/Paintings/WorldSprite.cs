using Ostrel.Engine.Ui;

namespace Ostrel.Engine.Space;

/// <summary>A small picture that stands in the world, in the plane of its object. Turned by 90 degrees about x it lies on the ground.</summary>
public sealed class WorldSprite : SpacePainting
{
    public Sprite? Sprite { get; set; }
    public Colour Colour { get; set; } = Colour.White;

    /// <summary>How many canvas units of the sprite make a metre.</summary>
    public float UnitsPerMetre { get; set; } = 100;

    /// <summary>The width and height in the world.</summary>
    public Vector2 Size => Sprite.IsAlive() ? Sprite.Size / UnitsPerMetre * new Vector2(Transform.Scale.X, Transform.Scale.Y) : Vector2.Zero;

    public override Texture? Texture => Sprite.IsAlive() ? Sprite.Alone : null;

    public override void Paint(SpaceBrush brush)
    {
        if (!Sprite.IsAlive()) return;
        var half = Size / 2;
        // Seen from its front, the object's own x points to the left.
        brush.Piece(Transform.Position, Transform.Right * -half.X, Transform.Up * half.Y, SpaceBrush.Paint(Colour));
    }
}
