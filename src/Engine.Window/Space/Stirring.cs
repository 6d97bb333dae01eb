using Ostrel.Engine.Window.Drawing;

namespace Ostrel.Engine.Window.Space;

/// <summary>
/// The parts of a still where leaves, fire or water are. Only these are drawn anew, and of the slow ones a third in each
/// frame: a machine without a graphics card has better things to do.
/// </summary>
internal sealed class Stirring : IDisposable
{
    private const int Tile = 32, Least = 5;

    /// <summary>Shaders by what moves: the first bit is for leaves, then fire, then water.</summary>
    private static readonly string?[] Kinds = [null, "leaves", "fire", "stirring", "water", "stirring", "stirring", "stirring"];

    private const int Turns = 3;

    private readonly Tools _tools;
    private readonly List<Group> _groups = [];
    private int _turn;

    /// <param name="motion">A coarse picture: red sways, green burns, blue flows.</param>
    public Stirring(Tools tools, FrameBuffer motion, Vector2 size)
    {
        _tools = tools;
        var pixels = motion.Read();
        var tiles = new Dictionary<(string Shader, int Turn), List<Vector2>>();
        int columns = (int)MathF.Ceiling(size.X / Tile), rows = (int)MathF.Ceiling(size.Y / Tile);
        for (var i = 0; i < columns * rows; i++)
        {
            Vector2 from = new Vector2(i % columns, i / columns) * Tile / size, to = Vector2.Min(from + new Vector2(Tile) / size, Vector2.One);
            if (Kinds[KindOf(pixels, motion.Size, from, to)] is not { } shader) continue;
            var key = (shader, shader is "leaves" or "water" ? (i % columns + i / columns) % Turns : -1);
            if (!tiles.TryGetValue(key, out var corners)) tiles[key] = corners = [];
            corners.AddRange([from, new(to.X, from.Y), to, new(from.X, to.Y)]);
        }
        foreach (var ((shader, turn), corners) in tiles)
        {
            var mesh = new Mesh<Vector2>(tools.Gl, VertexInput.Floats(2));
            mesh.SetVertices([.. corners]);
            mesh.SetTriangles(Shapes.TrianglesOf(corners.Count / 4));
            _groups.Add(new(shader, turn, mesh));
        }
    }

    public void Draw(GlTexture still, GlTexture motion, GlTexture glow, float time, float strength)
    {
        Pass.Flat(_tools.Gl, blend: false);
        _turn = (_turn + 1) % Turns;
        foreach (var group in _groups)
        {
            if (group.Turn >= 0 && group.Turn != _turn && !_tools.IsPatient) continue;
            var program = _tools.UseFlat("stirring", group.Shader, ["still", "motion", "glow"], still, motion, glow);
            program.Set("time", time);
            program.Set("stir", strength);
            group.Tiles.Draw();
        }
    }

    public void Dispose()
    {
        foreach (var group in _groups) group.Tiles.Dispose();
    }

    private static int KindOf(byte[] pixels, Vector2 size, Vector2 from, Vector2 to)
    {
        var kind = 0;
        // One pixel more on each side: the picture is read softly.
        int left = Math.Max((int)(from.X * size.X) - 1, 0), right = Math.Min((int)(to.X * size.X) + 1, (int)size.X - 1);
        int top = Math.Max((int)(from.Y * size.Y) - 1, 0), bottom = Math.Min((int)(to.Y * size.Y) + 1, (int)size.Y - 1);
        for (var y = top; y <= bottom; y++)
            for (var x = left; x <= right; x++)
                for (var channel = 0; channel < 3; channel++)
                    if (pixels[(y * (int)size.X + x) * 4 + channel] > Least) kind |= 1 << channel;
        return kind;
    }

    /// <param name="Turn">In which of the turns it is drawn; -1 for all.</param>
    private sealed record Group(string Shader, int Turn, Mesh<Vector2> Tiles);
}
