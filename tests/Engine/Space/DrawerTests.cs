/*
 * Checks what drawers hand to the drawing side: the joined shape of a dressed figure with its
 * bones and tints, the lifetime of data kept between frames, and the choice of bodies. The figure
 * test reads its drawer directly, without a turn. The other two hook World.Drawing, which runs
 * inside a turn, and compare what it saw afterwards.
 */
using Ostrel.Engine.Space;

namespace Ostrel.Tests.Space;

public class DrawerTests
{
    private readonly World _world = new();

    /// <summary>
    /// The numbers are each bone's parent, -1 for the root, and the points are rest places in the
    /// figure's space, not relative to the parent.
    /// </summary>
    private static readonly SkeletonData Skeleton = new(["hips", "arm", "hand"], [-1, 0, 1], [new(0, 1, 0), new(0, 1.5f, 0), new(0.5f, 1.5f, 0)]);

    /// <summary>One triangle that hangs on the first of these bones, in the second of its material's colours.</summary>
    private static Layer Part(Vector3 at, Material material, params string[] bones) => new(
        new("part", [.. Enumerable.Range(0, 3).Select(i => new MeshVertex { Position = at + Vector3.UnitX * i, Surface = 2, Weights = 255 })], [0, 1, 2]) { Bones = bones }, material);

    [Fact]
    public void Clothes_are_joined_by_the_names_of_their_bones_and_recoloured_while_worn()
    {
        var figure = _world.Stage.Create("figure");
        figure.Add<Bones>().Grow(Skeleton);
        var drawer = figure.Add<FigureDrawer>();
        Material red = new() { Second = Vector3.UnitX }, blue = new() { Second = Vector3.UnitZ };
        // The second part lists its bones in another order than the skeleton, so its bone 0 has to
        // become the skeleton's bone 2, the hand.
        drawer.Dress(Part(default, red, "hips"), Part(new(0.5f, 1.5f, 0), blue, "hand", "hips"));

        var shape = drawer.Shape!;
        // The second part's corners 0, 1, 2 move up by the three vertices of the first.
        Assert.Equal([0, 1, 2, 3, 4, 5], shape.Triangles);
        Assert.Equal(0u, shape.Vertices[0].Bones);
        Assert.Equal(2u, shape.Vertices[3].Bones);

        figure.Transform.Position = new(10, 0, 0);
        figure.Get<Bones>()!["arm"]!.Transform.LocalDegrees = new(0, 180, 0);
        var rows = new Vector4[9];
        // Each of the three bones takes three rows.
        Assert.Equal(9, drawer.CopyBones(rows));
        // At rest the hand is 0.5 to the right of the arm. Half a turn of the arm puts it at -0.5,
        // and the figure's 10 makes 9.5.
        Assert.Equal(new(9.5f, 1.5f, 0), Through(rows, 2, Skeleton.Rest[2])); // the arm points the other way now

        var tints = new Vector3[7];
        drawer.CopyTints(tints);
        // Both parts use surface 2, so joining must renumber them, or they would share one tint.
        Assert.Equal([Vector3.UnitX, Vector3.UnitZ], [tints[(int)shape.Vertices[0].Surface], tints[(int)shape.Vertices[3].Surface]]);
        // The material changes without a new Dress, so CopyTints has to read it again.
        blue.Second = Vector3.UnitY;
        drawer.CopyTints(tints);
        Assert.Equal(Vector3.UnitY, tints[(int)shape.Vertices[3].Surface]);
    }

    /// <summary>
    /// Moves a point by one bone's rows; the 1 in the fourth place lets each row add its shift.
    /// Rounding to three decimals allows an exact comparison.
    /// </summary>
    private static Vector3 Through(Vector4[] rows, int bone, Vector3 point)
    {
        var p = new Vector4(point, 1);
        var at = new Vector3(Vector4.Dot(rows[bone * 3], p), Vector4.Dot(rows[bone * 3 + 1], p), Vector4.Dot(rows[bone * 3 + 2], p));
        return new(MathF.Round(at.X, 3), MathF.Round(at.Y, 3), MathF.Round(at.Z, 3));
    }

    [Fact]
    public void What_the_drawing_side_keeps_goes_with_the_scene()
    {
        var kept = new List<Kept>();
        _world.Drawing = view =>
        {
            // Makes data once for the view and once for the place. Later frames find it there, so
            // a second turn still leaves two.
            view.DrawingData ??= Make();
            view.Place!.DrawingData ??= Make();
        };
        foreach (var name in (string[])["town", "smithy"])
            _world.Stage.AddScene(name, stage => PlaceBuilder.Build(stage, new(name, new(new(0, 1, 5), default, 36), default)));
        _world.Stage.LoadScene("town");
        _world.Turn();
        _world.Turn();
        Assert.Equal(2, kept.Count(thing => !thing.IsGone));
        _world.Stage.LoadScene("smithy");
        _world.Turn();
        // The turn that follows the load leaves nothing of the town alive, and the smithy's own
        // two come with the turn after it.
        Assert.DoesNotContain(kept, thing => !thing.IsGone);
        _world.Turn();
        Assert.Equal(2, kept.Count(thing => !thing.IsGone));

        Kept Make()
        {
            kept.Add(new());
            return kept[^1];
        }
    }

    /// <summary>
    /// Remembers its disposal, so that the list can tell living data from dropped data.
    /// </summary>
    private sealed class Kept : IDisposable
    {
        public bool IsGone { get; private set; }
        public void Dispose() => IsGone = true;
    }

    [Fact]
    public void Bodies_off_the_screen_or_on_another_layer_are_not_drawn()
    {
        var camera = _world.Camera(at: new(0, 1, 10), target: new(0, 1, 0));
        var seen = new List<string>();
        _world.Drawing = view => seen = [.. view.Bodies.Select(body => body.Object.Name)];
        Box("near", new(0, 1, 0));
        Box("aside", new(60, 1, 0));
        Box("behind", new(0, 1, 30));
        // Stands exactly where "near" does, so the layer alone decides between them.
        Box("framed", new(0, 1, 0)).Layer = Camera.PortraitLayer;
        _world.Turn();
        Assert.Equal(["near"], seen);
        // Layers is a mask with one bit for each layer, so this leaves out the layer of "near".
        camera.Layers = 1u << Camera.PortraitLayer;
        _world.Turn();
        Assert.Equal(["framed"], seen);

        Ostrel.Engine.SceneObject Box(string name, Vector3 at)
        {
            var drawer = _world.Stage.Create(name).Add<MeshDrawer>();
            // The corners span -1 to 1, which keeps "aside" and "behind" wholly out of sight.
            drawer.Mesh = new(name, [new() { Position = -Vector3.One }, new() { Position = Vector3.One }, new() { Position = Vector3.UnitX }], [0, 1, 2]);
            drawer.Transform.Position = at;
            return drawer.Object;
        }
    }
}
