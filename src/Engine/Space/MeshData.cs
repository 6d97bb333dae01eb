using System.Runtime.InteropServices;

namespace Ostrel.Engine.Space;

/// <summary>A corner of any mesh in the game: 36 bytes, as the graphics card reads them.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct MeshVertex
{
    public Vector3 Position;
    /// <summary>Three signed bytes, x first.</summary>
    public uint Normal;
    /// <summary>0xAABBGGRR. Alpha is openness to light, from 0 in a deep fold to 255 in the open.</summary>
    public uint Colour;
    /// <summary>Place on the texture: two half floats.</summary>
    public uint Paint;
    /// <summary>Bytes: tint slot, surface (skin, cloth, metal...), least openness, and 1 for what clothes never hide.</summary>
    public uint Surface;
    /// <summary>Up to four bones, a byte each, as numbers in <see cref="MeshData.Bones"/>.</summary>
    public uint Bones;
    /// <summary>Weights of the bones, a byte each, 255 together.</summary>
    public uint Weights;

    public readonly Vector3 Way => Vector3.Normalize(new((sbyte)Normal, (sbyte)(Normal >> 8), (sbyte)(Normal >> 16)));
}

/// <summary>A mesh as it is built, stored and handed to the graphics card.</summary>
public sealed record MeshData(string Name, MeshVertex[] Vertices, ushort[] Triangles)
{
    /// <summary>Names of the bones that the vertices count; empty for what never bends.</summary>
    public string[] Bones { get; init; } = [];
}

/// <summary>Bones stand unrotated in the rest pose, so a rest matrix is only a shift. Parents come before their children.</summary>
/// <param name="Parents">Of the root: -1.</param>
/// <param name="Rest">Where each bone lies in the figure, not from its parent.</param>
public sealed record SkeletonData(string[] Names, int[] Parents, Vector3[] Rest);

/// <summary>A movement baked into tracks: for each frame one turn for each bone, and where the root bone is.</summary>
/// <param name="Turns">Against the parent bone.</param>
/// <param name="Roots">In the figure, as <see cref="SkeletonData.Rest"/>.</param>
public sealed record ClipData(string Name, float FramesPerSecond, bool Loops, Quaternion[][] Turns, Vector3[] Roots, ClipEvent[] Events)
{
    public float Length => (Turns.Length - 1) / FramesPerSecond;
}

/// <summary>Raised exactly once when the clip passes the time, also when a frame jumps over it.</summary>
public readonly record struct ClipEvent(float Time, string Name);
