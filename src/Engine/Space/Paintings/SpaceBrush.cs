using Ostrel.Engine.Ui;

namespace Ostrel.Engine.Space;

/// <summary>A corner of something thin. The colour is 0xAABBGGRR and multiplied by its opacity: with opacity 0 it only adds light.</summary>
public readonly record struct ThinVertex(Vector3 Position, Vector2 Paint, uint Tint);

/// <summary>Collects what thin things show in one frame: signs, sparks, ribbons. They don't stop light and throw no shadow.</summary>
public sealed class SpaceBrush
{
    /// <summary>Four for each piece, in a round.</summary>
    public List<ThinVertex> Vertices { get; } = [];

    /// <summary>How the world is seen at this moment, for pieces that face the player.</summary>
    public Lens Lens { get; set; }

    /// <summary>The middle of a piece, and the ways from there to its right and upper edge.</summary>
    /// <param name="from">Upper left corner of a part of the picture, as shares of it; <paramref name="to"/> is the lower right one.</param>
    public void Piece(Vector3 at, Vector3 right, Vector3 up, uint tint, Vector2 from, Vector2 to)
    {
        Vertices.Add(new(at - right + up, from, tint));
        Vertices.Add(new(at + right + up, new(to.X, from.Y), tint));
        Vertices.Add(new(at + right - up, to, tint));
        Vertices.Add(new(at - right - up, new(from.X, to.Y), tint));
    }

    public void Piece(Vector3 at, Vector3 right, Vector3 up, uint tint) => Piece(at, right, up, tint, new(0, 0), new(1, 1));

    /// <summary>A piece that always faces the player.</summary>
    public void Facing(Vector3 at, float size, uint tint) => Piece(at, Lens.Right * (size / 2), Lens.Up * (size / 2), tint);

    /// <summary>Any four corners, in a round: a piece of a ribbon, a cell of a fighting ground.</summary>
    public void Corners(in ThinVertex a, in ThinVertex b, in ThinVertex c, in ThinVertex d) => Vertices.AddRange([a, b, c, d]);

    /// <summary>A colour that covers what lies behind it.</summary>
    public static uint Paint(Colour colour) => colour.Tint();

    /// <summary>A colour that is only added to what lies behind it.</summary>
    public static uint Light(Colour colour) => colour.Tint() & 0xFFFFFF;
}
