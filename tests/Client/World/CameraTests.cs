/*
 * Drives a camera control by pans, pinches and direct placing, and checks that it stays within its
 * constraint. The constructor puts the camera into one room and counts its events, and each test
 * then reads the position back through the flip to the coordinates of the constraint. Pinching
 * needs a floor collider on the stage, which only the test about tilting creates.
 */
using Ostrel.Client.World;
using Ostrel.Engine;
using Ostrel.Engine.Space;

namespace Ostrel.Tests;

/// <summary>A free camera in its room. Positions are those of <see cref="CameraConstraint"/>: z counts into the picture.</summary>
public sealed class CameraTests
{
    /// <summary>
    /// The limits depend on height: between 10 and 30 the reach to each side changes from one pair
    /// of corners to the other, 20 in the lower pair and 10 in the other.
    /// </summary>
    private static readonly CameraConstraint Room = new(new(0, 20, 0), new(45, 0, 0), MinAngle: 30, MaxAngle: 60)
    {
        LowerMinPos = new(-20, 10, -20), LowerMaxPos = new(20, 30, 20), MinPos = new(-10, 10, -10), MaxPos = new(10, 30, 10),
    };

    private readonly Stage _stage = new(new Log());
    private readonly CameraControl _camera;
    private int _moved, _tilted;

    public CameraTests()
    {
        _camera = _stage.Create("camera").Add<CameraControl>();
        // The counters are attached before the room is set, so a turn told by SetConstraint would
        // be counted too; a later test relies on there being none.
        _camera.CameraPositionChangedEvent += () => _moved++;
        _camera.CameraRotationChangedEvent += () => _tilted++;
        _camera.SetConstraint(Room);
    }

    private Vector3 At => CameraConstraint.Flip(_camera.Transform.Position);

    [Fact]
    public void The_ground_follows_the_pointer_until_the_room_ends()
    {
        // Fifty steps of the pointer move the camera by one, against the pointer, so that the
        // ground seems to go along with it.
        _camera.Pan(new(50, -100));
        Near(new(-1, 20, 2), At);
        _camera.SetCameraPosition(100, 20, 0);
        Near(new(15, 20, 0), At); // half way between both rooms
        // This would lead to 16, beyond the limit of 15 at this height, so the camera stays.
        _camera.Pan(new(-50, 0));
        Near(new(15, 20, 0), At);
        _camera.Pan(new(50, 0));
        Near(new(14, 20, 0), At);
        // Three of the calls change the place but only two events are counted, so a listener is
        // not told of each change.
        Assert.Equal((2, 0), (_moved, _tilted));
    }

    [Fact]
    public void Coming_closer_tilts_the_view_about_the_point_of_the_floor_it_looks_at()
    {
        var floor = _stage.Create("the floor").Add<BoxCollider>();
        floor.Size = new(1000, 0.001f, 1000);
        _camera.Pinch(0.1f);
        var (tilt, ahead) = (_camera.Transform.Degrees.X, _camera.Transform.Forward);
        Assert.Equal(45 - 0.9f, tilt, 0.001f);
        // Three steps forward along the old line of sight, which met the floor 20 ahead.
        var eye = _camera.Transform.Position;
        // Follows the new line of sight down to height zero. It must still meet the floor at the
        // old point, which is -20 here because the stage counts z the other way round.
        Near(new(0, 0, -20), eye - ahead * (eye.Y / ahead.Y), 0.01f);
        Assert.Equal((1, 1), (_moved, _tilted));

        // Far more pinches than the room has space for, first away and then closer, so both the
        // angle and the height must stop at their limits.
        for (var i = 0; i < 50; i++) _camera.Pinch(-0.3f);
        Assert.InRange(_camera.Transform.Degrees.X, 30, 60);
        Assert.InRange(At.Y, 10, 30);
        for (var i = 0; i < 50; i++) _camera.Pinch(0.3f);
        Assert.InRange(_camera.Transform.Degrees.X, 30, 60);
        Assert.InRange(At.Y, 10, 30);
    }

    [Fact]
    public void Nothing_moves_without_a_floor_a_room_or_permission()
    {
        // There is no floor on this stage, so the pinch has no point to turn about and the tilt
        // stays at 45.
        _camera.Pinch(0.1f);
        Assert.Equal((45, 0), (_camera.Transform.Degrees.X, _tilted), (a, b) => MathF.Abs(a.Item1 - b.Item1) < 0.001f && a.Item2 == b.Item2);
        var before = At;
        _camera.Active = false;
        _camera.Pan(new(50, 50));
        _camera.Pinch(0.1f);
        _camera.Active = true;
        _camera.Pinch(float.NaN);
        _camera.SetConstraint(null);
        Assert.Equal(before, At);

        // A camera that never got a constraint takes no orders, neither a pan nor a direct
        // position.
        var free = _stage.Create("free").Add<CameraControl>();
        free.Pan(new(50, 50));
        free.SetCameraPosition(1, 2, 3);
        Assert.Equal(default, free.Transform.Position);
    }

    [Fact]
    public void A_room_without_height_is_no_division_by_nothing()
    {
        // Lowest and highest point are both 20, so the share of the height between them would be 0
        // / 0. The wider limits of 20 have to apply then.
        _camera.SetConstraint(Room with { MinPos = new(-10, 20, -10), MaxPos = new(10, 20, 10), LowerMinPos = new(-20, 20, -20), LowerMaxPos = new(20, 20, 20) });
        _camera.SetCameraPosition(100, 50, 100);
        Near(new(20, 20, 20), At);
    }

    private static void Near(Vector3 expected, Vector3 actual, float by = 0.0001f) => Assert.True(Vector3.Distance(expected, actual) <= by, $"{actual} instead of {expected}");
}
