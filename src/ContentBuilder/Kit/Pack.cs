namespace Ostrel.ContentBuilder.Kit;

/// <summary>Numbers in the short forms that a mesh keeps them in.</summary>
public static class Pack
{
    public static uint Halves(Vector2 v) => BitConverter.HalfToUInt16Bits((Half)v.X) | (uint)BitConverter.HalfToUInt16Bits((Half)v.Y) << 16;

    /// <summary>A direction as three signed bytes.</summary>
    public static uint Way(Vector3 v) => Signed(v.X) | Signed(v.Y) << 8 | Signed(v.Z) << 16;

    /// <summary>Numbers from 0 to 1 as bytes.</summary>
    public static uint Bytes(Vector4 v)
    {
        v = Vector4.Clamp(v, Vector4.Zero, Vector4.One) * 255 + new Vector4(0.5f);
        return (uint)v.X | (uint)v.Y << 8 | (uint)v.Z << 16 | (uint)v.W << 24;
    }

    static uint Signed(float value) => (byte)(sbyte)MathF.Round(Math.Clamp(value, -1, 1) * 127);
}
