using Ostrel.Engine.Space;
using Ostrel.Engine.Window.Drawing;

namespace Ostrel.Engine.Window.Space;

/// <summary>
/// Meshes on the graphics card, found by the data they were made from. One that nobody draws for a while is thrown away;
/// it comes back by itself when it is drawn again.
/// </summary>
internal sealed class MeshStore(GL gl) : IDisposable
{
    private const long Unused = 300; // frames

    private readonly Dictionary<MeshData, Entry> _meshes = new(ReferenceEqualityComparer.Instance);
    private readonly List<MeshData> _old = [];
    private long _frame;

    public Mesh<MeshVertex> Get(MeshData data)
    {
        if (!_meshes.TryGetValue(data, out var entry)) _meshes[data] = entry = new(Tools.Upload(gl, data));
        entry.LastUsed = _frame;
        return entry.Mesh;
    }

    /// <summary>Once a frame.</summary>
    public void Tidy()
    {
        if (++_frame % Unused != 0) return;
        foreach (var (data, entry) in _meshes)
            if (_frame - entry.LastUsed > Unused) _old.Add(data);
        foreach (var data in _old)
            if (_meshes.Remove(data, out var entry)) entry.Mesh.Dispose();
        _old.Clear();
    }

    public void Dispose()
    {
        foreach (var entry in _meshes.Values) entry.Mesh.Dispose();
        _meshes.Clear();
    }

    private sealed class Entry(Mesh<MeshVertex> mesh)
    {
        public Mesh<MeshVertex> Mesh => mesh;
        public long LastUsed { get; set; }
    }
}
