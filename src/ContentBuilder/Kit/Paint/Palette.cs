/*
 * Holds the named colours as linear light, converted once from hex codes when the class is first
 * used. Single colours are plain vectors, while materials with some variety are arrays of shades.
 * Those arrays are shared by all who use them, and readonly protects only the reference, so their
 * elements must not be written to.
 */
namespace Ostrel.ContentBuilder.Kit;

/// <summary>The colours of all places. Muted earth, with teal, amber and crimson kept for what matters.</summary>
public static class Palette
{
    public static Vector3 Hex(int rgb)
    {
        // The mask drops the higher channels that the shift leaves in place. The power undoes the
        // screen's gamma, so light can be added and averaged: 0x80 becomes about 0.22, not 0.5.
        static float Linear(int c) => MathF.Pow((c & 255) / 255f, 2.2f);
        return new(Linear(rgb >> 16), Linear(rgb >> 8), Linear(rgb));
    }

    static Vector3[] Set(params int[] rgb) => [.. rgb.Select(Hex)];

    /// <summary>
    /// The sets differ in length: this one and RustRoof have five shades, the others four, so an
    /// index must be taken from the Length of the set in hand.
    /// </summary>
    public static readonly Vector3[] Stone = Set(0x9a917f, 0x8b8679, 0xa89c85, 0x7d7c76, 0x94866f);
    public static readonly Vector3[] DarkStone = Set(0x6b6a6c, 0x5d5f66, 0x77716c, 0x54565f);
    public static readonly Vector3[] PaleStone = Set(0xc0b49b, 0xb3a88f, 0xcbbfa4, 0xa79f8c);
    /// <summary>
    /// Darker in each channel than all shades of Stone, so joints read as gaps; PaleJoint stands in
    /// the same relation to PaleStone.
    /// </summary>
    public static readonly Vector3 Joint = Hex(0x5f574b);
    public static readonly Vector3 PaleJoint = Hex(0x8c8270);
    public static readonly Vector3 Plaster = Hex(0xe2d3b0);
    public static readonly Vector3 PlasterWarm = Hex(0xdcbf8e);
    public static readonly Vector3 Timber = Hex(0x5a3d29);
    public static readonly Vector3[] Wood = Set(0x8a6541, 0x7a5736, 0x966f49, 0x6d4d31);
    public static readonly Vector3[] GreyWood = Set(0x8b7c68, 0x7c6e5c, 0x988972, 0x6e6153);
    public static readonly Vector3 Iron = Hex(0x3b3d45);
    public static readonly Vector3 Steel = Hex(0xa9b1b8);
    public static readonly Vector3 Bronze = Hex(0xb07a3a);

    public static readonly Vector3[] RustRoof = Set(0xa8502f, 0xb9603a, 0x964529, 0xc07046, 0x8b3f2b);
    public static readonly Vector3[] SlateRoof = Set(0x55626f, 0x4a5664, 0x63707a, 0x5d5f6b);
    public static readonly Vector3[] TealRoof = Set(0x2f7f86, 0x2a6d7a, 0x3b9094, 0x27606f);
    public static readonly Vector3[] StrawRoof = Set(0xb08d4f, 0xa17f45, 0xbf9c5c, 0x8f713f);
    public static readonly Vector3[] AmberRoof = Set(0xc07f35, 0xb27030, 0xcc9144, 0xa5652c);

    public static readonly Vector3 Crimson = Hex(0xa62f35);
    public static readonly Vector3 Cream = Hex(0xefe0bd);
    public static readonly Vector3 Teal = Hex(0x2e8c8c);
    public static readonly Vector3 Amber = Hex(0xe09a35);
    /// <summary>
    /// The linear form is more saturated than the code suggests: red stays 1 while blue, 0x5e,
    /// falls to about 0.11.
    /// </summary>
    public static readonly Vector3 WindowLight = Hex(0xffc25e);
    public static readonly Vector3 WindowDark = Hex(0x5b7885);
    public static readonly Vector3 Ember = Hex(0xff7a22);
    public static readonly Vector3 Rune = Hex(0x4be0d2);

    public static readonly Vector3[] Leaves = Set(0x5f7d33, 0x6d8a39, 0x50702f, 0x7c9440);
    public static readonly Vector3[] AutumnLeaves = Set(0xc08a35, 0xb06f2c, 0xcf9f46, 0xa85a2a);
    public static readonly Vector3[] Needles = Set(0x3d6147, 0x34563f, 0x47704f, 0x2f4f3f);
    public static readonly Vector3 Grass = Hex(0x7f9a46);
    public static readonly Vector3 GrassDry = Hex(0xa8a552);
    public static readonly Vector3 GrassDeep = Hex(0x55793f);
    public static readonly Vector3 Earth = Hex(0xb5946a);
    public static readonly Vector3 EarthDark = Hex(0x8a6c4c);
    public static readonly Vector3 Water = Hex(0x3f7f8a);
}
