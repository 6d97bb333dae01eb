using Ostrel.Engine.Space;

namespace Ostrel.Client.Combat;

/// <summary>Lies between the fingers and the bow, whatever the arms do.</summary>
public sealed class NockedArrow : Component
{
    public SceneObject Bow { get; set; } = null!;

    protected override void OnLateUpdate()
    {
        var fingers = Object.Parent!.Transform.Position;
        Transform.Position = fingers + Vector3.Normalize(Bow.Transform.Position - fingers) * ArrowShape.HalfLength;
        Transform.LookAt(Bow.Transform.Position);
    }
}

/// <summary>A plain arrow along z, for bows that come without one. It is thicker than life, so that it can be seen in flight.</summary>
public static class ArrowShape
{
    public const float HalfLength = 0.5f;

    private const uint Wood = 0xFF3E5E86, Steel = 0xFFD8D4CC, Feather = 0xFFE8F0FF;

    private static readonly MeshData Mesh = Make();

    public static void Build(SceneObject on) => on.Add<MeshDrawer>().Mesh = Mesh;

    private static MeshData Make()
    {
        var vertices = new List<MeshVertex>();
        foreach (var side in (Vector3[])[new(1, 0, 0), new(0, 1, 0)])
        {
            Strip(vertices, side, -0.5f, 0.42f, 0.022f, 0.022f, Wood);
            Strip(vertices, side, 0.42f, 0.56f, 0.05f, 0, Steel);
            Strip(vertices, side, -0.52f, -0.28f, 0.075f, 0.03f, Feather);
        }
        return new("arrow", [.. vertices], [.. Enumerable.Range(0, vertices.Count / 4).SelectMany(i => new[] { 0, 1, 2, 0, 2, 3 }.Select(corner => (ushort)(i * 4 + corner)))]);
    }

    /// <summary>Flat, and seen from both sides: two of them crossed look round.</summary>
    private static void Strip(List<MeshVertex> to, Vector3 side, float from, float until, float half, float halfThere, uint colour)
    {
        var normal = Vector3.Cross(side, Vector3.UnitZ) * 127;
        var packed = (byte)(sbyte)normal.X | (uint)(byte)(sbyte)normal.Y << 8;
        foreach (var (z, wide) in ((float, float)[])[(from, -half), (from, half), (until, halfThere), (until, -halfThere)])
            to.Add(new() { Position = side * wide + new Vector3(0, 0, z), Normal = packed, Colour = colour });
    }
}
