/*
 * Gathers textured quads in drawing order and sends them to the graphics card in one piece. Add
 * appends vertices and notes runs of equal page and clip; Draw uploads the vertices once and makes
 * its calls run by run. Draw doesn't empty the batch: Clear does, so IsAsBefore has to be asked
 * before Clear.
 */
using System.Runtime.InteropServices;

namespace Ostrel.Engine.Window.Drawing;

/// <summary>Collects flat pictures and draws them with one transfer and as few calls as pages and clips allow.</summary>
internal sealed class FlatBatch : IDisposable
{
    private readonly GL _gl;
    private readonly ShaderProgram _program;
    private readonly Mesh<Vertex2D> _mesh;
    private List<Vertex2D> _vertices = [], _verticesBefore = [];
    private List<Run> _runs = [], _runsBefore = [];

    public FlatBatch(GL gl)
    {
        (_gl, _program) = (gl, new(gl, "flat"));
        _mesh = new(gl, VertexInput.Floats(2), VertexInput.Floats(2), VertexInput.Colour);
        _mesh.SetTriangles(Shapes.Quads);
    }

    public bool IsEmpty => _runs.Count == 0;

    /// <summary>
    /// Only the last run can grow, which keeps the order of overlapping pictures. After 8 and then
    /// 4 vertices with the same page and clip there is one run of 12; another page then starts a
    /// run at vertex 12. Each quad must bring four vertices, since Draw divides by 4.
    /// </summary>
    public void Add(ReadOnlySpan<Vertex2D> quads, int page, Clip clip)
    {
        if (_runs.Count > 0 && _runs[^1] is var last && last.Page == page && last.Clip == clip)
            _runs[^1] = last with { Vertices = last.Vertices + quads.Length };
        else
            _runs.Add(new(page, clip, _vertices.Count, quads.Length));
        _vertices.AddRange(quads);
    }

    public bool Uses(int page)
    {
        foreach (var run in _runs)
            if (run.Page == page) return true;
        return false;
    }

    /// <summary>Whether exactly this was collected the last time.</summary>
    public bool IsAsBefore() =>
        MemoryMarshal.AsBytes(CollectionsMarshal.AsSpan(_vertices)).SequenceEqual(MemoryMarshal.AsBytes(CollectionsMarshal.AsSpan(_verticesBefore))) &&
        CollectionsMarshal.AsSpan(_runs).SequenceEqual(CollectionsMarshal.AsSpan(_runsBefore));

    public void Draw(FrameBuffer onto, Dictionary<int, FrameBuffer> pages)
    {
        if (IsEmpty) return;
        onto.UseFlat();
        Pass.Flat(_gl);
        // Has to follow Pass.Flat, which switches the scissor test off.
        _gl.Enable(EnableCap.ScissorTest);
        _mesh.StreamVertices(CollectionsMarshal.AsSpan(_vertices));
        _program.Use();
        _program.Set("size", onto.Size);
        var whole = new Clip(0, 0, onto.Colour.Width, onto.Colour.Height);
        foreach (var run in _runs)
        {
            var clip = run.Clip.Meet(whole);
            if (clip.IsEmpty) continue;
            _gl.Scissor(clip.Left, clip.Top, (uint)(clip.Right - clip.Left), (uint)(clip.Bottom - clip.Top));
            pages[run.Page].Colour.Use();
            // The run's first vertex is added to each index, so the same short index list serves
            // quads anywhere in the batch.
            _mesh.DrawQuads(run.Vertices / 4, run.First);
        }
    }

    /// <summary>Begins anew, and keeps what was collected for <see cref="IsAsBefore"/>.</summary>
    public void Clear()
    {
        (_vertices, _verticesBefore, _runs, _runsBefore) = (_verticesBefore, _vertices, _runsBefore, _runs);
        // After the swap these are the lists from two rounds ago; emptying them keeps their memory
        // for reuse.
        _vertices.Clear();
        _runs.Clear();
    }

    public void Dispose()
    {
        _program.Dispose();
        _mesh.Dispose();
    }

    /// <summary>Quads that need no change of texture or clip between them.</summary>
    private readonly record struct Run(int Page, Clip Clip, int First, int Vertices);
}
