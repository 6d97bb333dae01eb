using System.Runtime.CompilerServices;

namespace Ostrel.Engine.Window.Drawing;

/// <summary>
/// Triangles on the graphics card. The inputs tell how the fields of a vertex are read, in their order; the shader
/// numbers its own in the same order with <c>layout(location = ...)</c>.
/// </summary>
public sealed unsafe class Mesh<T> : IDisposable where T : unmanaged
{
    private readonly GL _gl;
    private readonly uint _state, _vertices, _triangles;
    private int _room;

    public Mesh(GL gl, params ReadOnlySpan<VertexInput> inputs)
    {
        (_gl, _state, _vertices, _triangles) = (gl, gl.GenVertexArray(), gl.GenBuffer(), gl.GenBuffer());
        gl.BindVertexArray(_state);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, _vertices);
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, _triangles);
        var offset = 0;
        for (var i = 0; i < inputs.Length; offset += inputs[i++].Bytes)
        {
            gl.EnableVertexAttribArray((uint)i);
            gl.VertexAttribPointer((uint)i, inputs[i].Count, inputs[i].Type, inputs[i].Shares, (uint)sizeof(T), (void*)offset);
        }
        if (offset != sizeof(T)) throw new ArgumentException($"The inputs cover {offset} of the {sizeof(T)} bytes of {typeof(T).Name}.", nameof(inputs));
    }

    /// <summary>How many numbers <see cref="SetTriangles"/> was given.</summary>
    public int Corners { get; private set; }

    public void SetVertices(ReadOnlySpan<T> vertices)
    {
        _gl.BindBuffer(BufferTargetARB.ArrayBuffer, _vertices);
        _gl.BufferData(BufferTargetARB.ArrayBuffer, vertices, BufferUsageARB.StaticDraw);
    }

    /// <summary>For vertices that change with each frame: the card may still draw the old ones while these arrive.</summary>
    public void StreamVertices(ReadOnlySpan<T> vertices)
    {
        _gl.BindBuffer(BufferTargetARB.ArrayBuffer, _vertices);
        if (vertices.Length > _room) _room = (int)System.Numerics.BitOperations.RoundUpToPowerOf2((uint)vertices.Length);
        _gl.BufferData(BufferTargetARB.ArrayBuffer, (nuint)(_room * Unsafe.SizeOf<T>()), null, BufferUsageARB.StreamDraw);
        _gl.BufferSubData(BufferTargetARB.ArrayBuffer, 0, vertices);
    }

    /// <summary>Three numbers of vertices for each triangle.</summary>
    public void SetTriangles(ReadOnlySpan<ushort> corners)
    {
        _gl.BindVertexArray(_state); // it remembers which triangles it draws
        _gl.BufferData(BufferTargetARB.ElementArrayBuffer, corners, BufferUsageARB.StaticDraw);
        Corners = corners.Length;
    }

    public void Draw() => Draw(0, Corners);

    public void Draw(int firstCorner, int corners, int firstVertex = 0)
    {
        _gl.BindVertexArray(_state);
        _gl.DrawElementsBaseVertex(PrimitiveType.Triangles, (uint)corners, DrawElementsType.UnsignedShort, (void*)(firstCorner * sizeof(ushort)), firstVertex);
    }

    /// <summary>
    /// Quads, with the triangles of <see cref="Shapes.Quads"/>. Software OpenGL fills upright ones several times as fast once it has
    /// seen what they are, and it looks only while few come at once.
    /// </summary>
    public void DrawQuads(int count, int firstVertex = 0)
    {
        for (var done = 0; done < count; done += Shapes.QuadsAtOnce) Draw(0, Math.Min(count - done, Shapes.QuadsAtOnce) * 6, firstVertex + done * 4);
    }

    public void Dispose()
    {
        _gl.DeleteVertexArray(_state);
        _gl.DeleteBuffers([_vertices, _triangles]);
    }
}
