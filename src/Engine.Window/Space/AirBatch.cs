using System.Runtime.InteropServices;
using Ostrel.Engine.Space;
using Ostrel.Engine.Window.Drawing;

namespace Ostrel.Engine.Window.Space;

/// <summary>
/// Draws thin things: smoke, halos, sparks, signs. Solid things hide them; they hide nothing. The <see cref="Brush"/>
/// collects them; <see cref="Draw"/> draws all at once, with parts of one picture.
/// </summary>
internal sealed class AirBatch : IDisposable
{
    private const int Most = (ushort.MaxValue + 1) / 4;

    private readonly GL _gl;
    private readonly Mesh<ThinVertex> _mesh;
    private readonly ShaderProgram _program;

    public AirBatch(GL gl)
    {
        (_gl, _program) = (gl, new(gl, "air"));
        _mesh = new(gl, VertexInput.Floats(3), VertexInput.Floats(2), VertexInput.Colour);
        _mesh.SetTriangles(Shapes.TrianglesOf(Most));
    }

    public SpaceBrush Brush { get; } = new();

    public void Draw(in Lens lens, GlTexture picture)
    {
        var vertices = Brush.Vertices;
        if (vertices.Count == 0) return;
        Pass.Space(_gl, blend: true, writesDepth: false, bothSides: true);
        _program.Use();
        _program.Set("view", lens.Matrix * Pass.Upright);
        picture.Use();
        _mesh.StreamVertices(CollectionsMarshal.AsSpan(vertices));
        for (var done = 0; done < vertices.Count; done += Most * 4) _mesh.Draw(0, Math.Min(vertices.Count - done, Most * 4) / 4 * 6, done);
        vertices.Clear();
    }

    public void Dispose()
    {
        _mesh.Dispose();
        _program.Dispose();
    }
}
