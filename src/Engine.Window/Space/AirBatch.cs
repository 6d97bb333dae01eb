using System.Runtime.InteropServices;
using Ostrel.Engine.Space;
using Ostrel.Engine.Window.Drawing;

namespace Ostrel.Engine.Window.Space;

/// <summary>
/// Soft pictures in the air: smoke, halos, sparks. Solid things hide them; they hide nothing. Collect some, then lay them
/// down with one picture.
/// </summary>
internal sealed class AirBatch : IDisposable
{
    private const int Most = (ushort.MaxValue + 1) / 4;

    private readonly GL _gl;
    private readonly Mesh<Vertex> _mesh;
    private readonly ShaderProgram _program;
    private readonly List<Vertex> _vertices = [];

    public AirBatch(GL gl)
    {
        (_gl, _program) = (gl, new(gl, "air"));
        _mesh = new(gl, VertexInput.Floats(3), VertexInput.Floats(2), VertexInput.Colour);
        _mesh.SetTriangles(QuadTriangles(Most));
    }

    /// <summary>A picture that always faces the camera.</summary>
    public void Face(in Lens lens, Vector3 at, float size, uint tint) => Add(at, lens.Right * (size / 2), lens.Up * (size / 2), tint);

    /// <summary>A picture around a point, as far to both sides as told.</summary>
    public void Add(Vector3 at, Vector3 right, Vector3 up, uint tint) => Add(at, right, up, tint, new(0, 0), new(1, 1));

    /// <param name="from">Upper left corner of a part of the picture, as shares of it.</param>
    public void Add(Vector3 at, Vector3 right, Vector3 up, uint tint, Vector2 from, Vector2 to)
    {
        _vertices.Add(new(at - right + up, from, tint));
        _vertices.Add(new(at + right + up, new(to.X, from.Y), tint));
        _vertices.Add(new(at + right - up, to, tint));
        _vertices.Add(new(at - right - up, new(from.X, to.Y), tint));
    }

    public void Draw(in Lens lens, GlTexture picture)
    {
        if (_vertices.Count == 0) return;
        Pass.Space(_gl, blend: true, writesDepth: false, bothSides: true);
        _program.Use();
        _program.Set("view", lens.Matrix * Pass.Upright);
        picture.Use();
        _mesh.StreamVertices(CollectionsMarshal.AsSpan(_vertices));
        for (var done = 0; done < _vertices.Count; done += Most * 4) _mesh.Draw(0, Math.Min(_vertices.Count - done, Most * 4) / 4 * 6, done);
        _vertices.Clear();
    }

    public void Dispose()
    {
        _mesh.Dispose();
        _program.Dispose();
    }

    /// <summary>A colour that covers what lies behind it.</summary>
    public static uint Paint(Vector3 colour, float opacity) => Bytes(colour * opacity, opacity);

    /// <summary>A colour that is only added to what lies behind it.</summary>
    public static uint Light(Vector3 colour, float strength) => Bytes(colour * strength, 0);

    private static uint Bytes(Vector3 colour, float opacity)
    {
        var c = Vector4.Clamp(new(colour, opacity), Vector4.Zero, Vector4.One) * 255;
        return (uint)c.X | (uint)c.Y << 8 | (uint)c.Z << 16 | (uint)c.W << 24;
    }

    public static ushort[] QuadTriangles(int quads)
    {
        var corners = new ushort[quads * 6];
        ReadOnlySpan<int> order = [0, 1, 2, 0, 2, 3];
        for (var i = 0; i < corners.Length; i++) corners[i] = (ushort)(i / 6 * 4 + order[i % 6]);
        return corners;
    }

    private readonly record struct Vertex(Vector3 Position, Vector2 Paint, uint Tint);
}
