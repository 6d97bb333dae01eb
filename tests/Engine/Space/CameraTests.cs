/*
 * Checks how a camera turns pixels into rays and points into pixels, and which camera a turn draws
 * with. The mapping tests call ToRay and ToScreen directly and need no turn. The last test turns
 * the stage and reads World.Drawn, which is emptied at the start of each turn.
 */
using Ostrel.Engine.Space;

namespace Ostrel.Tests.Space;

public class CameraTests
{
    private readonly World _world = new();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_pixel_and_the_ray_behind_it_agree_in_both_projections(bool orthographic)
    {
        var camera = _world.Camera(at: new(3, 12, 20), target: new(1, 0, -4));
        camera.IsOrthographic = orthographic;
        foreach (var pixel in (Vector2[])[new(0, 0), new(640, 360), new(1200, 80), new(30, 700)])
        {
            // Going out 17 along the ray and back again ties the two methods to each other, at a
            // depth that doesn't matter.
            var seen = camera.ToScreen(camera.ToRay(pixel).At(17));
            Assert.Equal(pixel.X, seen.X, 0.01);
            Assert.Equal(pixel.Y, seen.Y, 0.01);
            Assert.True(seen.Z > 0);
        }
    }

    [Fact]
    public void Up_and_right_on_the_screen_are_up_and_right_in_the_world()
    {
        var camera = _world.Camera(at: new(0, 5, 10), target: new(0, 5, 0));
        var middle = camera.ToScreen(new(0, 5, 0));
        Assert.Equal(640, middle.X, 0.01);
        Assert.Equal(360, middle.Y, 0.01);
        Assert.True(camera.ToScreen(new(1, 5, 0)).X > middle.X);
        // Screen Y grows upwards, so a higher point has the larger Y.
        Assert.True(camera.ToScreen(new(0, 6, 0)).Y > middle.Y);
        Assert.True(camera.ToScreen(new(0, 5, 20)).Z < 0, "behind the camera");
    }

    [Fact]
    public void A_question_for_the_other_projection_leaves_the_camera_alone()
    {
        var camera = _world.Camera(at: new(0, 0, 10));
        camera.HalfHeight = 5;
        // A half height of 5 puts 10 units on 720 pixels, 72 for each, so one unit up is 360 + 72.
        Assert.Equal(360 + 72, camera.ToScreen(new(0, 1, 0), asOrthographic: true).Y, 0.01);
        Assert.False(camera.IsOrthographic);
        Assert.NotEqual(360 + 72, camera.ToScreen(new(0, 1, 0)).Y, 0.01);
    }

    [Fact]
    public void The_first_enabled_main_camera_counts_and_the_next_one_when_it_is_switched_off()
    {
        var portrait = _world.Camera("portrait");
        portrait.IsMain = false;
        var scene = _world.Camera("scene");
        _world.Camera("map");
        _world.Turn();
        Assert.Equal(["scene"], _world.Drawn);

        // An inactive object takes its camera out of the choice, and its earlier place returns
        // with it.
        scene.Object.Active = false;
        _world.Turn();
        Assert.Equal(["map"], _world.Drawn);

        scene.Object.Active = true;
        _world.Turn();
        Assert.Equal(["scene"], _world.Drawn);
        scene.Object.Destroy();
        _world.Turn();
        Assert.Equal("map", Camera.Main(_world.Stage)?.Object.Name);
    }
}
