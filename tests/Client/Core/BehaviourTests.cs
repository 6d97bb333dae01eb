/*
 * Tests timers, delayed destruction, detaching and the stopwatch on a bare stage without a client.
 * The tests add components to scene objects, let time go by through Pass, and then look at what
 * was called, moved or destroyed.
 */
using Ostrel.Client;
using Ostrel.Engine;

namespace Ostrel.Tests.Core;

/// <summary>Small components that buttons, clips and controllers share.</summary>
public sealed class BehaviourTests
{
    private readonly TestLog _log = new();
    private readonly Stage _stage;

    public BehaviourTests()
    {
        _stage = new(_log.Log);
        _stage.AddScene("next", _ => { });
    }

    /// <summary>
    /// Pass moves in steps of 0.01, so a timeout of 0 is still silent after one step and has called
    /// by the later check.
    /// </summary>
    [Theory]
    [InlineData(0, 0.02)]
    [InlineData(1.5f, 1.5)]
    public void A_timer_calls_once(float timeout, double due)
    {
        var calls = 0;
        var timer = _stage.Create("Timer").Add<CoroutineTimer>();
        timer.timeout = timeout;
        timer.ActionEvent += () => calls++;
        Pass(due - 0.01);
        Assert.Equal(0, calls);
        Pass(0.1);
        Pass(5);
        Assert.Equal(1, calls);
    }

    [Fact]
    public void What_ends_after_a_while_ends_in_the_next_scene_too()
    {
        var smoke = _stage.Create("Smoke");
        smoke.Add<DelayedDestructor>().delay = 2;
        // The delay of 2 counts across the scene change: alive at 1.5 seconds, gone by 2.5.
        Pass(1);
        _stage.LoadScene("next");
        Pass(0.5);
        Assert.True(smoke.IsAlive());
        Pass(1);
        Assert.False(smoke.IsAlive());
    }

    [Fact]
    public void What_was_left_behind_ends_with_its_owner()
    {
        var owner = _stage.Create("Cart");
        var detacher = owner.Add<ObjectDetacher>();
        detacher.Detach(); // nothing yet
        var wheel = _stage.Create("Wheel", owner);
        (owner.Transform.Position, detacher.ObjectTransform) = (new(3, 0, 0), wheel.Transform);
        // The wheel loses its parent but keeps its place, so it stays at 3 when the cart moves to
        // 9. The detacher still ends it with the cart.
        detacher.Detach();
        owner.Transform.Position = new(9, 0, 0);
        Assert.Equal((null, 3), (wheel.Parent, wheel.Transform.Position.X));
        owner.Add<destroyThis>().destroy();
        Pass(0.1);
        Assert.False(wheel.IsAlive());
    }

    [Fact]
    public void A_stopwatch_tells_its_name_and_its_time()
    {
        StopWatchHelper.Start("map");
        Assert.Throws<ArgumentException>(() => StopWatchHelper.Start("map"));
        // The first Stop forgets the name, so the second finds nothing and logs an error instead
        // of throwing.
        StopWatchHelper.Stop("map", _log.Log);
        StopWatchHelper.Stop("map", _log.Log);
        Assert.Matches(@"Info: Stopwatch map stoped by \d+ ms", _log.Lines[0]);
        Assert.Equal("Error: Stopwatch map not found ", _log.Lines[1]);
    }

    private void Pass(double seconds)
    {
        // The last step is cut to what remains: 0.025 becomes 0.01, 0.01 and 0.005.
        for (; seconds > 0; seconds -= 0.01) _stage.Turn(Math.Min(seconds, 0.01));
    }
}
