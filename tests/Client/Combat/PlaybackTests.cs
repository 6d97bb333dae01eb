/*
 * Plays recorded steps through the animation processor and compares the order in which they begin
 * and end. Tests queue groups with Add, then Run drives the processor to its end on a clock that
 * only the test moves. Recorded items write their names into the shared _played list, and
 * _finished collects what the end event passes. xUnit makes a new instance for each case, so the
 * lists start empty.
 */
using Ostrel.Client.Combat;
using Ostrel.Engine;

namespace Ostrel.Tests.Combat;

public sealed class PlaybackTests
{
    private readonly AnimationProcessor _processor = new();
    private readonly List<string> _played = [];
    private readonly List<int> _finished = [];
    private readonly FightGround _ground;
    private double _now = 100;

    public PlaybackTests()
    {
        // The ground gets a function, not a number, so it reads the new time whenever Run moves
        // _now on.
        _ground = new(() => _now, new Log());
        _processor.AnimationFinishedEvent += _finished.Add;
    }

    [Fact]
    public void Groups_play_side_by_side_unless_they_want_the_same_fighter()
    {
        // Groups a and b share no fighter and start together; b ends on its first poll, a on its
        // third. Fighter 2 belongs to both a and c, so c waits for a. The end is announced once,
        // not once for each group.
        Add(1, [1, 2], Step("a", 3));
        Add(1, [3, 4], Step("b", 1));
        Add(1, [2, 5], Step("c", 1));
        Run();
        Assert.Equal(["a", "b", "b over", "a over", "c", "c over"], _played);
        Assert.Equal([0], _finished);
    }

    [Fact]
    public void The_longest_group_comes_first_and_equal_ones_keep_their_order()
    {
        // The second group has two steps and goes first; the other two have one each and stay in
        // the order they were added.
        Add(1, [1], Step("short", 1));
        Add(1, [1], Step("long", 1), Step("long too", 1));
        Add(1, [1], Step("last", 1));
        _processor.SortGroups();
        Run();
        Assert.Equal(["long", "long too", "short", "last"], _played.Where(entry => !entry.EndsWith("over", StringComparison.Ordinal)));
    }

    [Fact]
    public void What_comes_of_a_step_waits_for_all_that_was_there_before()
    {
        var first = Step("first", 1);
        // The child hangs on the first step, yet it begins only after "second", which was already
        // in the queue.
        first.Items.Add(Step("its child", 1));
        Add(1, [1], first, Step("second", 1));
        Run();
        Assert.Equal(["first", "second", "its child"], _played.Where(entry => !entry.EndsWith("over", StringComparison.Ordinal)));
    }

    [Fact]
    public void A_step_that_never_ends_is_left_behind_after_ten_seconds()
    {
        // The clock moves 0.1 seconds a step, so ten seconds pass in about a hundred steps without
        // any real waiting.
        Add(1, [1], Step("stuck", int.MaxValue), Step("after it", 1));
        Run();
        Assert.Contains("after it over", _played);
    }

    [Fact]
    public void Wounds_are_seen_even_when_nobody_could_strike()
    {
        Add(1, [1], Step("blow", 1), Step("wound", 1, AnimationItemType.TARGET_USER_CHANGE_STANCE));
        Run();
        Assert.Equal(["blow", "blow over", "wound", "wound over"], _played);
    }

    /// <summary>
    /// Side 1 lies around zero, so both 0 and 320 degrees belong to it; 50 and 90 fall to side 3,
    /// 200 and 310 to side 2.
    /// </summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(50, 3)]
    [InlineData(90, 3)]
    [InlineData(200, 2)]
    [InlineData(310, 2)]
    [InlineData(320, 1)]
    public void A_shield_goes_to_the_side_of_the_blow(float degrees, int side) => Assert.Equal(side, AnimationEventHandler.SideOf(degrees));

    private void Add(int round, int[] fighters, params Recorded[] items)
    {
        var group = new AnimationGroup(ActionType.RIGHTHANDKICK, round, _ground) { Items = items };
        foreach (var fighter in fighters) group.Involve(fighter);
        _processor.AddGroup(group);
    }

    private Recorded Step(string name, int polls, AnimationItemType type = AnimationItemType.SOURCE_USER_CHANGE_STANCE) =>
        new(new(new(ActionType.SPELL, 1, _ground), 0, 0) { Animation = name, Type = type }, polls, _played);

    private void Run()
    {
        // Nothing here limits the loop: it ends only when the processor has no more to do, so a
        // processor that waited forever would hang the test.
        for (var steps = _processor.StartGroupProcessing(); steps.MoveNext();) _now += 0.1;
    }

    private sealed class Recorded(AnimationStep step, int polls, List<string> to) : AnimationItem(step)
    {
        private int _polls;

        public override bool Advance()
        {
            // With 3 polls the calls return false, false, true. With 1 the step begins and ends
            // within the same call, so both entries are written at once.
            if (_polls++ == 0) to.Add(Step.Animation!);
            if (_polls < polls) return false;
            to.Add(Step.Animation + " over");
            return true;
        }
    }
}
