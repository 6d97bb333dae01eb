/*
 * Checks the movement that LivingFace and Swaying add on top of a clip. No clip is played: before
 * each turn a test writes the bone turns that a clip would have set, then reads what the component
 * made of them. The constructor grows the bones before a test adds its component.
 */
using Ostrel.Engine;
using Ostrel.Engine.Space;

namespace Ostrel.Tests.Space;

public sealed class LivingFigureTests : IDisposable
{
    private static readonly SkeletonData Skeleton = new(["hips", "lids", "cloak", "hem"], [-1, 0, 0, 2], [Vector3.UnitY, new(0, 1.7f, 0.1f), new(0, 1.5f, -0.1f), new(0, 0.8f, -0.1f)]);

    private readonly TestStage _stage = new();
    private readonly SceneObject _figure;
    private readonly Bones _bones;

    public LivingFigureTests()
    {
        _figure = _stage.Stage.Create("dobrush");
        _bones = _figure.Add<Bones>();
        _bones.Grow(Skeleton);
    }

    /// <summary>
    /// Fails the test if an error was logged and not taken.
    /// </summary>
    public void Dispose() => _stage.Dispose();

    [Fact]
    public void Eyes_blink_every_few_seconds_and_stay_closed_when_a_clip_closed_them()
    {
        _figure.Add<LivingFace>().Data = new("lids", "", "", "", default);
        var blinks = 0;
        // 600 turns of 0.033 seconds are nearly 20 seconds.
        for (var i = 0; i < 600; i++)
        {
            _bones["lids"]!.Transform.LocalTurn = Quaternion.Identity;
            _stage.Turn(1, 0.033);
            // Counts frames with closed lids, not blinks, so one blink can add several.
            if (Closed > 30) blinks++;
        }
        Assert.InRange(blinks, 6, 30);

        for (var i = 0; i < 200; i++)
        {
            _bones["lids"]!.Transform.LocalTurn = Quaternion.CreateFromAxisAngle(Vector3.UnitX, MathF.PI / 3);
            _stage.Turn(1, 0.033);
            // A blink must not add its own angle to lids that are already at 60 degrees.
            Assert.InRange(Closed, 59, 63);
        }
    }

    [Fact]
    public void A_cloak_flies_while_its_owner_runs_and_comes_back_to_the_clip()
    {
        _figure.Add<Swaying>().Data = [new("cloak", Vector2.One, default), new("hem", -Vector2.One, Vector2.One)];
        var flying = Lift(speed: 4);
        // Goes on with the cloak still flying, so it has 90 turns, about 3 seconds, to come down.
        var hanging = Lift(speed: 0);
        Assert.InRange(flying, 25, 60);
        Assert.InRange(hanging, -1, 8);
    }

    /// <summary>
    /// Degrees about X: a turn of 60 has X = 0.5 and W = 0.866, and twice their arc tangent is 60
    /// again.
    /// </summary>
    private float Closed => 2 * MathF.Atan2(_bones["lids"]!.Transform.LocalTurn.X, _bones["lids"]!.Transform.LocalTurn.W) * 180 / MathF.PI;

    private float Lift(float speed)
    {
        for (var i = 0; i < 90; i++)
        {
            _bones["cloak"]!.Transform.LocalTurn = _bones["hem"]!.Transform.LocalTurn = Quaternion.Identity;
            _figure.Transform.LocalPosition += new Vector3(0, 0, speed * 0.033f);
            _stage.Turn(1, 0.033);
        }
        var hem = _bones["cloak"]!.Transform.ToWorld(-Vector3.UnitY) - _bones["cloak"]!.Transform.Position;
        // Zero is straight down, and positive is towards -z, behind an owner who runs to +z.
        return MathF.Atan2(-hem.Z, -hem.Y) * 180 / MathF.PI;
    }
}
