namespace Ostrel.Engine.Window.Drawing;

/// <summary>How a field of a vertex reaches its shader: so many values, and whether whole numbers become 0 to 1 (or -1 to 1).</summary>
public readonly record struct VertexInput(int Count, VertexAttribPointerType Type, int Bytes, bool Shares = false)
{
    /// <summary>Four bytes from 0 to 1: colours, weights.</summary>
    public static readonly VertexInput Colour = new(4, VertexAttribPointerType.UnsignedByte, 4, Shares: true);

    /// <summary>Four signed bytes from -1 to 1: directions.</summary>
    public static readonly VertexInput Direction = new(4, VertexAttribPointerType.Byte, 4, Shares: true);

    /// <summary>Four bytes as the numbers 0 to 255: bones, kinds of surface.</summary>
    public static readonly VertexInput Numbers = new(4, VertexAttribPointerType.UnsignedByte, 4);

    /// <summary>Two half floats: a place on a texture.</summary>
    public static readonly VertexInput Halves = new(2, VertexAttribPointerType.HalfFloat, 4);

    public static VertexInput Floats(int count) => new(count, VertexAttribPointerType.Float, count * 4);
}
