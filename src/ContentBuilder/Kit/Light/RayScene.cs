/*
 * Flattens the models into one list of triangles and keeps a colour, glow, normal and centre for
 * each, so one triangle number fits all four arrays. The constructor fills everything once;
 * Blocked and Trace then only ask the tree, which is built from the same corners in the same
 * order. Airy models are left out, so they neither stop rays nor have a number here.
 */
using Ostrel.Engine.Space;

namespace Ostrel.ContentBuilder.Kit;

/// <summary>All triangles of a place with what light needs to know of them.</summary>
public sealed class RayScene
{
    readonly RayTree _tree;

    public Vector3[] Colours { get; }
    public Vector3[] Normals { get; }
    public Vector3[] Glows { get; }
    public Vector3[] Centres { get; }

    public RayScene(IEnumerable<Model> models, float lampStrength)
    {
        var corners = new List<Vector3>();
        var colours = new List<Vector3>();
        var glows = new List<Vector3>();
        foreach (var model in models.Where(m => !m.Airy))
            for (int i = 0; i < model.Triangles.Count; i += 3)
            {
                var (a, b, c) = (model.Corners[model.Triangles[i]], model.Corners[model.Triangles[i + 1]], model.Corners[model.Triangles[i + 2]]);
                corners.AddRange([a.Position, b.Position, c.Position]);
                colours.Add((a.Colour + b.Colour + c.Colour) / 3);
                // Unlike the colour, the glow is read from the first corner alone; Fire and Lamp
                // of the other two have no effect.
                glows.Add(a.Fire + a.Lamp * lampStrength);
            }
        (Colours, Glows) = ([.. colours], [.. glows]);
        (Normals, Centres) = (new Vector3[Colours.Length], new Vector3[Colours.Length]);
        for (int i = 0; i < Colours.Length; i++)
        {
            Vector3 a = corners[i * 3], b = corners[i * 3 + 1], c = corners[i * 3 + 2];
            // The order of the corners decides where the normal points: (0,0,0), (1,0,0), (0,1,0)
            // gives +Z.
            Normals[i] = Vector3.Normalize(Vector3.Cross(b - a, c - a));
            Centres[i] = (a + b + c) / 3;
        }
        _tree = new([.. corners]) { Least = 0.002f };
    }

    public bool Blocked(Vector3 origin, Vector3 way, float reach) => _tree.Blocked(origin, way, reach);

    public bool Trace(Vector3 origin, Vector3 way, float reach, out RayHit hit) => _tree.Trace(origin, way, reach, false, out hit);
}
