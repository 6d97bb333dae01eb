/*
 * Checks what rays and the pointer meet in a world of colliders. The first tests ask Rays directly
 * for distances and order; the others go through IPointerWorld, which needs a main camera to turn
 * a pixel into a ray. Objects answer the pointer once they carry a click handler, here the empty
 * Bell. None of the tests turns the stage, so colliders have to be found right after they are
 * placed.
 */
using Ostrel.Engine;
using Ostrel.Engine.Space;
using Ostrel.Engine.Ui;

namespace Ostrel.Tests.Space;

public class RayTests
{
    private readonly World _world = new();
    private Rays Rays => SpaceSystem.Of(_world.Stage).Rays;

    private T Make<T>(string name, Vector3 at) where T : Collider, new()
    {
        var made = _world.Stage.Create(name).Add<T>();
        made.Transform.Position = at;
        return made;
    }

    /// <summary>A square of one metre that looks to +z.</summary>
    private static MeshData Pane(string name) => new(name,
        [new() { Position = new(-0.5f, -0.5f, 0) }, new() { Position = new(0.5f, -0.5f, 0) }, new() { Position = new(0.5f, 0.5f, 0) }, new() { Position = new(-0.5f, 0.5f, 0) }],
        [0, 1, 2, 0, 2, 3]);

    [Fact]
    public void Each_shape_is_met_where_it_is_however_it_is_turned_and_scaled()
    {
        // Four long and turned along z, the box reaches from -8 to -12, so a ray from zero meets
        // it at 8.
        var box = Make<BoxCollider>("box", new(0, 0, -10));
        box.Transform.LocalScale = new(4, 1, 1);
        box.Transform.Degrees = new(0, 90, 0); // its long side now lies along the ray
        var rod = Make<CapsuleCollider>("rod", new(20, 0, -10));
        (rod.Height, rod.Radius, rod.Axis) = (6, 1, CapsuleAxis.Z);
        var pane = Make<MeshCollider>("pane", new(40, 0, -10));
        pane.Take(Pane("pane"));
        pane.Transform.LocalScale = new(3);

        Assert.Equal(8, Distance(0, 0), 0.001);
        // Unturned, the box would reach to x = 2 and be hit here; turned, it ends at 0.5.
        Assert.Null(Rays.Nearest(new(new(1, 0, 0), -Vector3.UnitZ)));
        // The height of 6 includes the round ends, so the rod starts at -7.
        Assert.Equal(7, Distance(20, 0), 0.001);
        // The end's centre is at a depth of 8. Half a unit off the axis, its surface is the root
        // of 1 - 0.25, about 0.866, nearer: 7.134.
        Assert.Equal(7 + 1 - MathF.Sqrt(0.75f), Distance(20.5f, 0), 0.001); // the round end
        // 0.8 both ways is 1.13 from the axis, outside the radius of 1 but inside a box around the
        // rod.
        Assert.Null(Rays.Nearest(new(new(20.8f, 0.8f, 0), -Vector3.UnitZ)));
        // Scaled by 3, the pane reaches 1.5 from its middle: 41.4 is on it and 41.6 beside it.
        Assert.Equal(10, Distance(41.4f, 1.4f), 0.001);
        Assert.Null(Rays.Nearest(new(new(41.6f, 0, 0), -Vector3.UnitZ)));

        float Distance(float x, float y) => Rays.Nearest(new(new(x, y, 0), -Vector3.UnitZ))!.Value.Distance;
    }

    [Fact]
    public void All_hits_come_in_order_with_triggers_and_the_nearest_leaves_these_out()
    {
        Make<BoxCollider>("far", new(0, 0, -30));
        Make<BoxCollider>("middle", new(0, 0, -20));
        Make<BoxCollider>("door", new(0, 0, -10)).IsTrigger = true;
        // The nearest of the four, but inactive, so neither question may find it.
        Make<BoxCollider>("hidden", new(0, 0, -5)).Object.Active = false;
        var hits = new List<Hit>();
        Rays.All(new(default, -Vector3.UnitZ), hits);
        Assert.Equal(["door", "middle", "far"], hits.Select(hit => hit.Object.Name));
        Assert.Equal("middle", Rays.Nearest(new(default, -Vector3.UnitZ))!.Value.Object.Name);
        // Within 15 there is just the door, a trigger, and the middle box starts at 19.5.
        Assert.Null(Rays.Nearest(new(default, -Vector3.UnitZ), reach: 15));
    }

    [Fact]
    public void The_pointer_finds_the_nearest_thing_that_answers_it()
    {
        _world.Camera(at: new(0, 0, 10));
        // Stands before "near" without a handler, so it must not block the pointer.
        Make<BoxCollider>("bush", new(0, 0, 2));
        Make<BoxCollider>("near", new(0, 0, 0)).Object.Add<Bell>();
        Make<BoxCollider>("behind", new(0, 0, -5)).Object.Add<Bell>();
        var pointer = _world.Stage.Service<IPointerWorld>();
        Assert.Equal("near", pointer.Under(new(640, 360))?.Name);
        Assert.Null(pointer.Under(new(10, 10)));

        // A click just beside a thing counts, too, unless it hits another one.
        var edge = Camera.Main(_world.Stage)!.ToScreen(new(0.5f, 0, 0.5f)).X;
        Assert.Equal("near", pointer.Under(new(edge + 7, 360))?.Name);
        // The margin is in pixels: 7 beside the edge still counts, 25 no longer does.
        Assert.Null(pointer.Under(new(edge + 25, 360)));
        // This box begins at x = 0.5, where "near" ends, so the same pixel now hits it squarely,
        // and that goes before a near miss.
        Make<BoxCollider>("beside", new(1, 0, 0)).Object.Add<Bell>();
        Assert.Equal("beside", pointer.Under(new(edge + 7, 360))?.Name);
    }

    [Fact]
    public void Things_of_a_place_are_objects_with_their_names_and_light_up_when_a_click_means_something()
    {
        var eye = new Eye(new(0, 0, 10), default, 36);
        var place = new PlaceData("town", eye, default)
        {
            Pieces = [new(Pane("shop"), true, false), new(Pane("shop"), true, true), new(Pane("fence"), false, false)],
            Ground = [Pane("ground")],
        };
        var root = PlaceBuilder.Build(_world.Stage, place);
        // A piece with both flags false gets no object of its own.
        Assert.Null(root.FindInTree("fence"));
        Assert.Equal(new(0, 0, 10), Camera.Main(_world.Stage)!.Transform.Position);

        var (shop, pointer) = (_world.Stage.Find("shop")!, _world.Stage.Service<IPointerWorld>());
        // The shop is under the pointer but has no click handler yet.
        Assert.Null(pointer.Under(new(640, 360)));
        shop.Add<Bell>();
        Assert.Same(shop, pointer.Under(new(640, 360)));
        // The hover handler was put there by the builder or came with the click handler; the test
        // calls it by hand, as no pointer moves here.
        shop.Get<IHoverHandler>()!.OnEnter(new());
        Assert.Equal("shop", root.Get<PlaceDrawer>()!.Pointed);
        shop.Get<IHoverHandler>()!.OnLeave(new());
        Assert.Null(root.Get<PlaceDrawer>()!.Pointed);
    }

    private sealed class Bell : Component, IClickHandler
    {
        public void OnClick(PointerEvent e) { }
    }
}
