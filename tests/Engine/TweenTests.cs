/*
 * Checks tweens on a flat panel: their values over time, their callbacks, and what happens when
 * they are replaced, hidden, destroyed or disturbed. Each test starts tweens and then turns the
 * stage by hand, so a value is known from the seconds passed. Where a value in mid-course matters,
 * the test asks for linear easing.
 */
using Ostrel.Engine;
using Ostrel.Engine.Ui;

namespace Ostrel.Tests;

public class TweenTests
{
    private readonly Stage _stage = new(new Log());
    private readonly SceneObject _panel;

    public TweenTests() => _panel = _stage.CreateFlat("Panel");

    [Fact]
    public void Tweens_run_side_by_side_and_call_back_in_the_order_they_were_begun()
    {
        var ended = new List<string>();
        _panel.FadeTo(0, 0.2f).With(Ease.Linear).Then(() => ended.Add("faded")).Then(() => ended.Add("and told"));
        _panel.ScaleTo(2, 0.2f).With(Ease.Linear).Then(() => ended.Add("grown"));
        Turn(0.1);
        Assert.Equal((0.5f, 1.5f), (_panel.Get<Group>()!.Opacity, _panel.Transform.LocalScale.X));
        Assert.Empty(ended);
        // The 0.25 seconds so far go past the end at 0.2, and the values must stop exactly on
        // their targets.
        Turn(0.15);
        Assert.Equal((0f, 2f), (_panel.Get<Group>()!.Opacity, _panel.Transform.LocalScale.X));
        Assert.Equal(["faded", "and told", "grown"], ended);
    }

    [Fact]
    public void A_routine_waits_for_one_after_the_other()
    {
        var told = new List<float>();
        _panel.Add<Host>().Run(Steps());
        // 1.2 seconds leave room for two moves of 0.3 and the frames between them.
        for (var i = 0; i < 12; i++) Turn(0.1);
        Assert.Equal([100, 0], told);

        IEnumerator<Wait> Steps()
        {
            // A tween can be yielded as a wait: the routine goes on when the move has ended, so
            // the place read next is the target.
            yield return _panel.MoveTo(new Vector2(100, 0), 0.3f);
            told.Add(_panel.Rect().AnchoredPosition.X);
            yield return _panel.MoveTo(Vector2.Zero, 0.3f);
            told.Add(_panel.Rect().AnchoredPosition.X);
        }
    }

    [Fact]
    public void The_last_order_counts_once_it_begins()
    {
        var first = false;
        _panel.MoveTo(new Vector2(100, 0), 1).With(Ease.Linear).Then(() => first = true);
        // Waits for half a second and leaves the first move alone until then, hence 40 after 0.4
        // seconds.
        _panel.MoveTo(new Vector2(0, 0), 0.5f).With(Ease.Linear).After(0.5f);
        Turn(0.4);
        Assert.Equal(40, _panel.Rect().AnchoredPosition.X, 0.01f);
        for (var i = 0; i < 10; i++) Turn(0.1);
        Assert.Equal(0, _panel.Rect().AnchoredPosition.X);
        // The second move took over at 0.5, so the first never finished and must not call back.
        Assert.False(first);
    }

    [Fact]
    public void What_is_destroyed_calls_nobody_and_what_is_hidden_waits()
    {
        var called = 0;
        _panel.FadeTo(0, 0.2f).Then(() => called++);
        _panel.Active = false;
        // Longer than the whole fade, yet time doesn't count for a hidden panel.
        Turn(1);
        Assert.Equal(0, called);
        _panel.Active = true;
        Turn(1);
        Assert.Equal(1, called);
        _panel.FadeTo(1, 0.2f).Then(() => called++);
        _panel.Destroy();
        Turn(0.1);
        Turn(1);
        Assert.Equal(1, called);
    }

    [Fact]
    public void A_shaken_panel_ends_where_it_was_moved_to_meanwhile()
    {
        _panel.Shake(20, 0.5f);
        var farthest = 0f;
        for (var i = 0; i < 20; i++)
        {
            Turn(0.03);
            farthest = Math.Max(farthest, Math.Abs(_panel.Rect().AnchoredPosition.Y));
            // Moves the panel in the middle of the shaking. The shake may take back its own offset
            // but not these 50.
            if (i == 5) _panel.Rect().AnchoredPosition += new Vector2(50, 0);
        }
        Assert.InRange(farthest, 5, 20);
        Assert.Equal(50, _panel.Rect().AnchoredPosition.X, 0.01f);
        Assert.Equal(0, _panel.Rect().AnchoredPosition.Y, 0.01f);
    }

    [Fact]
    public void A_running_tween_makes_no_garbage()
    {
        _panel.FadeTo(0, 100);
        _panel.MoveTo(new Vector2(5, 5), 100);
        // Lets first-use allocations happen before the measuring. At 100 seconds each, the tweens
        // are still running afterwards.
        for (var i = 0; i < 200; i++) Turn(0.01);
        // Counts this thread alone, so tests that run beside this one don't disturb it.
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++) Turn(0.01);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    private void Turn(double seconds) => _stage.Turn(seconds);

    /// <summary>
    /// Routines are run by a component, and this one has nothing else to do.
    /// </summary>
    private sealed class Host : Component;
}
