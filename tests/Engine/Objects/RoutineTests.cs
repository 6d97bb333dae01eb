/*
 * Checks how routines run, wait and end. Each test hands an iterator of waits to Run on _owner,
 * turns the stage by some frames and compares what was written into _story. _owner is a Teller
 * that keeps its hooks in a list of its own, so they do not mix with these lines.
 */
using Ostrel.Engine;

namespace Ostrel.Tests.Objects;

public sealed class RoutineTests : IDisposable
{
    private readonly TestStage _on = new();
    private readonly List<string> _story = [];
    private readonly Teller _owner;

    public RoutineTests() => _owner = Teller.Put(_on.Stage.Create("Owner"));

    public void Dispose() => _on.Dispose();

    [Fact]
    public void Its_first_stretch_runs_inside_the_call_and_each_wait_lasts_as_long_as_it_says()
    {
        _owner.Run(Steps());
        Assert.Equal(["begun"], _story);
        _on.Turn(1, 0.05);
        Assert.Equal("next frame", _story[^1]);
        // Nine frames make 0.45 seconds, short of the half; the last is a shade longer than 0.05
        // so that rounding cannot leave the sum below 0.5.
        _on.Turn(9, 0.05);
        Assert.Equal("next frame", _story[^1]);
        _on.Turn(1, 0.0501);
        Assert.Equal("half a second later", _story[^1]);

        IEnumerator<Wait> Steps()
        {
            _story.Add("begun");
            yield return Wait.Frame;
            _story.Add("next frame");
            yield return Wait.Seconds(0.5);
            _story.Add("half a second later");
        }
    }

    public static TheoryData<string> Ends => ["itself", "all of its owner's", "the handle", "the object's end", "an error"];

    [Theory]
    [MemberData(nameof(Ends))]
    public void Whatever_ends_it_its_last_words_are_said_once(string by)
    {
        // Steps captures this variable, and it is still null during the first stretch, which runs
        // before Run returns; hence Steps waits a frame before it uses it.
        Routine? routine = null;
        routine = _owner.Run(Steps());
        _on.Turn();
        if (by == "the handle") routine.Stop();
        if (by == "the object's end") _owner.Object.Destroy();
        // Further frames would bring out a second "end" or a step that comes after it.
        _on.Turn(3);
        Assert.Equal(["step", "end"], _story);
        Assert.False(routine.IsRunning);
        Assert.Equal(by == "an error" ? 1 : 0, _on.TakeErrors().Length);

        IEnumerator<Wait> Steps()
        {
            try
            {
                yield return Wait.Frame;
                _story.Add("step");
                // After a stop from inside, the code still runs on to its next yield, and the
                // finally block comes then.
                if (by == "itself") routine!.Stop();
                if (by == "all of its owner's") _owner.StopRoutines();
                if (by == "an error") throw new InvalidOperationException("ouch");
                yield return Wait.EndOfFrame;
                yield return Wait.Seconds(10);
                _story.Add("never");
            }
            finally { _story.Add("end"); }
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void It_goes_on_while_its_owner_is_switched_off(bool wasSeen)
    {
        if (wasSeen) _owner.Run(Steps());
        _owner.Object.Active = false;
        // Begun on an inactive object, it must advance just like one begun before the switch.
        if (!wasSeen) _owner.Run(Steps());
        _on.Turn(2);
        _owner.Object.Destroy();
        _on.Turn(2);
        Assert.Equal(["step", "end"], _story);

        IEnumerator<Wait> Steps()
        {
            try
            {
                yield return Wait.Frame;
                _story.Add("step");
                yield return Wait.Seconds(10);
            }
            finally { _story.Add("end"); }
        }
    }

    [Fact]
    public void The_end_of_the_frame_comes_after_drawing()
    {
        _on.Stage.Parts.Add(new Screen(_story));
        _owner.Run(Steps());
        // One turn is enough, because the wait ends in the same frame, behind Draw.
        _on.Turn();
        Assert.Equal(["drawn", "after drawing"], _story);

        IEnumerator<Wait> Steps()
        {
            yield return Wait.EndOfFrame;
            _story.Add("after drawing");
        }
    }

    private sealed class Screen(List<string> story) : IFramePart
    {
        public void Draw() => story.Add("drawn");
    }
}
