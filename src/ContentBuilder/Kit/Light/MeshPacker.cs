/*
 * Sorts the triangles of models into piles and turns each pile into a mesh. Pieces and Ground
 * choose the pile of a triangle by its first corner, set a pile aside once it is full and start
 * another under the same key. Pile numbers the corners anew, so triangles of one model that share
 * a corner share a vertex too. The colours given to Pieces must run parallel to each model's
 * corners.
 */
using Ostrel.Engine.Space;

namespace Ostrel.ContentBuilder.Kit;

/// <summary>
/// What can be clicked stays by itself; everything else is merged, square by square, so that few large meshes are drawn.
/// Indices are 16 bits wide, which limits a mesh.
/// </summary>
static class MeshPacker
{
    public static PlaceMesh[] Pieces((Model Model, Vector3[] Colours)[] lit, float tile)
    {
        var shelf = new Dictionary<(string Name, bool TwoSided, int Column, int Row), Pile>();
        var full = new List<PlaceMesh>();
        foreach (var (model, colours) in lit)
            for (int t = 0; t < model.Triangles.Count; t += 3)
            {
                var at = model.Corners[model.Triangles[t]].Position / tile;
                // The first corner alone decides the square, so a triangle may reach into the next
                // one. Squares are centred on multiples of tile: with tile 10, x = 14 gives 1.4
                // and so column 1.
                var key = model.Clickable ? (model.Name, model.TwoSided, 0, 0) : ("", model.TwoSided, (int)MathF.Round(at.X), (int)MathF.Round(at.Z));
                if (!shelf.TryGetValue(key, out var pile)) pile = shelf[key] = new();
                if (pile.Full) { full.Add(new(pile.Mesh(key.Item1), key.Item1 != "", key.Item2)); pile = shelf[key] = new(); }
                pile.Add(model, t, corner => Colour(colours[corner], model.Corners[corner].Sway));
            }
        return [.. full, .. shelf.Select(p => new PlaceMesh(p.Value.Mesh(p.Key.Name), p.Key.Name != "", p.Key.TwoSided))];
    }

    public static MeshData[] Ground(Model land, float tile)
    {
        var shelf = new Dictionary<(int Column, int Row), Pile>();
        var full = new List<MeshData>();
        for (int t = 0; t < land.Triangles.Count; t += 3)
        {
            var at = land.Corners[land.Triangles[t]].Position / tile;
            var key = ((int)MathF.Round(at.X), (int)MathF.Round(at.Z));
            if (!shelf.TryGetValue(key, out var pile)) pile = shelf[key] = new();
            if (pile.Full) { full.Add(pile.Mesh("ground")); pile = shelf[key] = new(); }
            // White, with the top byte that Colour writes for no sway.
            pile.Add(land, t, _ => 0x80ffffff);
        }
        return [.. full, .. shelf.Values.Select(pile => pile.Mesh("ground"))];
    }

    static uint Colour(Vector3 c, float sway)
    {
        c = Vector3.Clamp(c, Vector3.Zero, Vector3.One) * 255;
        // Sway fills the top byte around a middle of 128: -1 gives 1, 0 gives 128 and 1 gives 255.
        return (uint)c.X | (uint)c.Y << 8 | (uint)c.Z << 16 | (uint)(128 + Math.Clamp(sway, -1, 1) * 127) << 24;
    }

    sealed class Pile
    {
        readonly Dictionary<(Model, int), ushort> _numbers = [];
        readonly List<MeshVertex> _vertices = [];
        readonly List<ushort> _triangles = [];

        /// <summary>
        /// One Add brings at most three vertices and callers test this before it, so a pile ends at
        /// 65003 or fewer, within what a ushort can number.
        /// </summary>
        public bool Full => _vertices.Count > 65000;

        public void Add(Model model, int triangle, Func<int, uint> colour)
        {
            for (int k = 0; k < 3; k++)
            {
                int corner = model.Triangles[triangle + k];
                if (!_numbers.TryGetValue((model, corner), out ushort number))
                {
                    number = _numbers[(model, corner)] = (ushort)_vertices.Count;
                    var from = model.Corners[corner];
                    _vertices.Add(new() { Position = from.Position, Colour = colour(corner), Paint = Pack.Halves(from.Brush) });
                }
                _triangles.Add(number);
            }
        }

        public MeshData Mesh(string name) => new(name, [.. _vertices], [.. _triangles]);
    }
}
