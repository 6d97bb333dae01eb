/*
 * Checks an animator on a small figure of three bones: its states, the clip events it raises and
 * the pose it gives the bones. The constructor grows the bones, adds a Listener that collects
 * event names, and gives the animator three clips and a table of states and transitions. Tests set
 * parameters or call Play, turn the world by chosen times, then read State, the collected names or
 * the places of bones. Idle plays breathe, whose own event "in" some tests filter out.
 */
using Ostrel.Engine;
using Ostrel.Engine.Space;

namespace Ostrel.Tests.Space;

public class AnimatorTests
{
    private readonly World _world = new();
    private readonly Listener _heard;
    private readonly Animator _animator;

    public AnimatorTests()
    {
        var figure = _world.Stage.Create("figure");
        figure.Add<Bones>().Grow(Skeleton);
        _heard = figure.Add<Listener>();
        _animator = figure.Add<Animator>();
        _animator.Clips =
        [
            Clip("breathe", 1, true, 0, new ClipEvent(0.5f, "in")),
            Clip("swing", 0.4f, false, 90, new(0.1f, "start"), new(0.2f, "hit"), new(0.4f, "end")),
            Clip("stride", 0.5f, true, 45, new(0, "left"), new(0.25f, "right")),
        ];
        // A transition names its origins, its goal, the fade in seconds, whether it waits for the
        // clip's end, and its conditions. So attack1 returns to idle on attack_break or, without a
        // condition, when swing is over.
        _animator.Data = new("fighter",
            [new("run", ParameterKind.Switch), new("attack1", ParameterKind.Trigger), new("attack_break", ParameterKind.Trigger), new("weapon", ParameterKind.Number)],
            [new("idle", "breathe", "idle"), new("run", "stride"), new("attack1", "swing"), new("armed", "breathe", "idle")],
            [
                new(["idle", "run", "armed"], "attack1", 0.1f, false, [new("attack1", Comparison.Is, 1)]),
                new(["attack1"], "idle", 0.1f, false, [new("attack_break", Comparison.Is, 1)]),
                new(["attack1"], "idle", 0.1f, true, []),
                new(["idle"], "run", 0.1f, false, [new("run", Comparison.Is, 1)]),
                new(["run"], "idle", 0.1f, false, [new("run", Comparison.Is, 0)]),
                new(["idle"], "armed", 0, false, [new("weapon", Comparison.Is, 3)]),
            ]);
    }

    /// <summary>
    /// Parents are given by index, -1 for the root. Places are measured from the figure, not from
    /// the parent: hand lies 0.5 ahead of arm at the same height.
    /// </summary>
    private static readonly SkeletonData Skeleton = new(["hips", "arm", "hand"], [-1, 0, 1], [new(0, 1, 0), new(0, 1.5f, 0), new(0, 1.5f, 0.5f)]);

    /// <summary>The arm turns about x by so many degrees from beginning to end.</summary>
    private static ClipData Clip(string name, float length, bool loops, float degrees, params ClipEvent[] events)
    {
        const int frames = 10;
        var turns = new Quaternion[frames + 1][];
        // Ten intervals need eleven poses, so that the last has the full angle: swing stands at 45
        // degrees in pose 5 and at 90 in pose 10.
        for (var i = 0; i <= frames; i++) turns[i] = [Quaternion.Identity, Angles.FromDegrees(new(degrees * i / frames, 0, 0)), Quaternion.Identity];
        return new(name, frames / length, loops, turns, [.. Enumerable.Repeat(Skeleton.Rest[0], frames + 1)], events);
    }

    [Fact]
    public void An_action_is_done_once_and_ends_where_it_began()
    {
        _world.Turn();
        Assert.Equal(("idle", "idle"), (_animator.State, _animator.Tag));
        _animator.Set("attack1", true);
        _world.Turn();
        Assert.Equal("attack1", _animator.State);
        Assert.True(_animator.IsInTransition);
        // Using the trigger resets it; otherwise the blow would begin again after the return to
        // idle.
        Assert.Equal(0, _animator.Get("attack1"));
        for (var i = 0; i < 20; i++) _world.Turn();
        Assert.Equal("idle", _animator.State);
        Assert.False(_animator.IsInTransition);
        Assert.Equal(["start", "hit", "end"], _heard.Names.Where(name => name != "in"));
    }

    [Fact]
    public void A_new_figure_appears_in_the_state_that_it_was_asked_for()
    {
        _animator.Set("run", true);
        _world.Turn(0.01);
        // The fade of 0.1 from idle to run is skipped in the first turn.
        Assert.Equal(("run", false), (_animator.State, _animator.IsInTransition));
    }

    [Theory]
    [InlineData(0.01)]
    [InlineData(0.13)]
    [InlineData(0.5)] // jumps over the whole blow
    public void Events_come_once_and_in_order_however_long_a_frame_is(double frame)
    {
        _animator.Set("attack1", true);
        for (double time = 0; time < 1.1; time += frame) _world.Turn(frame);
        Assert.Equal(["start", "hit", "end"], _heard.Names.Where(name => name != "in"));
    }

    [Fact]
    public void A_loop_raises_its_events_in_every_round()
    {
        _animator.Set("run", true);
        _world.Turn(0.01);
        _world.Turn(0.01);
        // The clip gets to about 1.2 seconds: left comes at 0, 0.5 and 1, right at 0.25 and 0.75,
        // and the next right at 1.25 is not reached.
        _world.Turn(1.2);
        Assert.Equal(["left", "right", "left", "right", "left"], _heard.Names);
        _animator.Set("run", false);
        _world.Turn(0.01);
        Assert.Equal("idle", _animator.State);
    }

    [Fact]
    public void A_clip_that_was_left_raises_nothing_more()
    {
        _animator.Set("attack1", true);
        _world.Turn(0.01);
        _world.Turn(0.11);
        _animator.Set("attack_break", true);
        _world.Turn(0.01);
        Assert.Equal("idle", _animator.State);
        // Had swing gone on, it would have passed "hit" at 0.2 in this time. Breathe has not yet
        // reached 0.5, so "in" is missing as well.
        _world.Turn(0.3);
        Assert.Equal(["start"], _heard.Names);
    }

    [Fact]
    public void An_action_that_the_present_state_has_no_use_for_does_not_happen_later()
    {
        _animator.Set("attack_break", true);
        // Idle has no use for the trigger, so this turn drops it; kept, it would send attack1
        // straight back to idle.
        _world.Turn();
        _animator.Set("attack1", true);
        _world.Turn();
        _world.Turn();
        Assert.Equal("attack1", _animator.State);
    }

    [Fact]
    public void Bones_are_objects_that_carry_what_hangs_on_them_from_one_movement_into_the_next()
    {
        var hand = _animator.Object.Get<Bones>()!["hand"]!;
        var sword = hand.Add("sword");
        sword.Transform.LocalPosition = new(0, 0, 1);
        _world.Turn();
        Assert.Equal(1.5f, sword.Transform.Position.Z, 0.001);
        _animator.Play("attack1");
        _world.Turn(0.4);
        Assert.Equal(0, sword.Transform.Position.Z, 0.001); // the arm turned from ahead to straight down
        Assert.Equal(0, sword.Transform.Position.Y, 0.001);

        _animator.Play("idle", fade: 0.2f);
        _world.Turn(0.1);
        // Half of the fade leaves the arm at 45 degrees with the sword 1.5 away from it, and 1.5
        // times the cosine of 45 degrees is about 1.06.
        Assert.Equal(1.5f * MathF.Sqrt(0.5f), sword.Transform.Position.Z, 0.01); // half way
        _world.Turn(0.2);
        Assert.Equal(1.5f, sword.Transform.Position.Z, 0.001);
    }

    [Fact]
    public void A_copy_moves_its_own_bones()
    {
        var template = _animator.Object;
        var copy = template.Copy();
        copy.Get<Animator>()!.Play("attack1");
        _world.Turn(0.4);
        // The copy's arm has turned by 90 degrees, while the template's is still in the idle pose.
        Assert.NotEqual(template.FindInTree("arm")!.Transform.Turn, copy.FindInTree("arm")!.Transform.Turn);
        Assert.Same(copy.FindInTree("arm"), copy.Get<Bones>()!["arm"]);
    }

    private sealed class Listener : Component, IClipListener
    {
        public List<string> Names { get; } = [];
        public void OnClipEvent(string name) => Names.Add(name);
    }
}
