/*
 * Tests a ScrollArea by wheel, hand, bar and code. The constructor leaves 1000 - 200 = 800 units
 * to scroll, and the tests compare two measures of that: Position.Y runs from 1 at the top to 0 at
 * the bottom, Offset.Y from 0 to 800 units. Movement takes time, so wheel and release are followed
 * by many frames before the result is read.
 */
using Ostrel.Engine.Ui;

namespace Ostrel.Tests.Controls;

public class ScrollAreaTests
{
    private readonly Player _player = new();
    private readonly ScrollArea _area;
    private readonly ScrollBar _bar;

    /// <summary>A view of 200 x 200 on 1000 units of content, with a bar of 20 beside it.</summary>
    public ScrollAreaTests()
    {
        var view = _player.Box(0, 0, 200, 200);
        view.Add<Mask>();
        var content = view.Add("Content");
        content.Rect().AlongTop(1000);
        _bar = _player.Box<ScrollBar>(200, 0, 20, 200);
        _bar.Handle = _bar.Object.Add("Handle").Rect().Fill();
        _area = view.Add<ScrollArea>();
        _area.Content = content.Rect();
        _area.VerticalBar = _bar;
        // Lets one frame pass, so that sizes and the bar are settled before a test starts.
        _player.Turn();
    }

    [Fact]
    public void One_is_the_top_and_zero_the_bottom()
    {
        var told = new List<float>();
        _area.Changed += at => told.Add(at.Y);
        Assert.Equal(1, _area.Position.Y);
        _area.Position = new(0, 0);
        Assert.Equal((800, 0f, 1f), (_area.Offset.Y, _area.Content!.ToWorld(Vector2.Zero).Y, _bar.Value));
        _area.Position = new(0, 0.5f);
        Assert.Equal([0, 0.5f], told);
        // The share in view: 200 of 1000.
        Assert.Equal(0.2f, _bar.Share);
    }

    [Fact]
    public void The_wheel_moves_by_steps_and_stops_at_the_end()
    {
        // Two steps in one frame add up; 30 frames are 1.2 seconds for the content to arrive.
        _player.Wheel(100, 100, -1).Wheel(100, 100, -1).Turn(30);
        Assert.Equal(2 * _area.WheelStep, _area.Offset.Y, 0.01f);
        _player.Wheel(100, 100, -100).Turn(30);
        Assert.Equal(0, _area.Position.Y);
        _player.Wheel(100, 100, 100).Turn(30);
        Assert.Equal(1, _area.Position.Y);
    }

    [Fact]
    public void Content_follows_the_hand_glides_on_and_comes_back_from_beyond_its_end()
    {
        _player.Press(100, 50).Turn();
        // Seven moves up to y = 150, 100 above the press. Up to 20 of that may be missing from the
        // offset.
        for (var y = 60; y <= 150; y += 15) _player.Move(100, y).Turn();
        var let = _area.Offset.Y;
        Assert.InRange(let, 80, 100);
        _player.Release(100, 150).Turn(60);
        Assert.InRange(_area.Offset.Y, let + 30, 700);

        _area.Position = new(0, 1);
        // Pulled down by 100 at the top, the content goes beyond its end, but by 60 at most. After
        // the release it returns to exactly 0.
        _player.Press(100, 150).Move(100, 50).Turn();
        Assert.InRange(_area.Offset.Y, -60, -10);
        _player.Release(100, 50).Turn(60);
        Assert.Equal(0, _area.Offset.Y);
    }

    [Fact]
    public void The_bar_moves_the_content_and_hides_when_all_is_in_view()
    {
        // The handle is 0.2 * 200 = 40 high, which leaves 160 to move: 80 down is one half.
        _player.Drag(210, 190, 210, 110).Turn();
        Assert.Equal(0.5f, _area.Position.Y, 0.001f);
        _player.Click(210, 5).Turn();
        Assert.Equal(0, _area.Position.Y);

        // Shorter than the view of 200, so there is nothing to scroll, and a drag must leave the
        // offset at 0.
        _area.Content!.Height = 150;
        _player.Turn();
        Assert.False(_bar.Object.Active);
        Assert.Equal((1, 0), (_area.Position.Y, _area.Offset.Y));
        _player.Drag(100, 50, 100, 150).Turn(5);
        Assert.Equal(0, _area.Offset.Y);

        _area.Content.Height = 400;
        _player.Turn();
        Assert.True(_bar.Object.Active);
    }

    [Fact]
    public void Where_nothing_scrolls_the_wheel_moves_what_lies_around_it()
    {
        // Fills the top 200 of the outer content, so both areas lie under the pointer. With 100
        // units of content it cannot scroll and leaves the wheel to the outer one.
        var inner = _player.Box<ScrollArea>(0, 800, 200, 200, _area.Content!.Object);
        inner.Content = inner.Object.Add("Short").Rect().AlongTop(100);
        _player.Turn();
        _player.Wheel(100, 100, -1).Turn(30);
        Assert.Equal(_area.WheelStep, _area.Offset.Y, 0.01f);
        // Now the inner area can scroll and takes the wheel; the outer one stays at its single
        // step.
        inner.Content.Height = 500;
        _player.Turn();
        _player.Wheel(100, 100, -1).Turn(30);
        Assert.Equal((_area.WheelStep, inner.WheelStep), (MathF.Round(_area.Offset.Y), MathF.Round(inner.Offset.Y)));
    }

    [Fact]
    public void Content_that_shrinks_under_the_view_is_followed_to_its_end()
    {
        _area.Position = new(0, 0);
        // The offset was 800, but 300 units leave just 100 to scroll. The view stays at the
        // bottom, at position 0.
        _area.Content!.Height = 300;
        _player.Turn();
        Assert.Equal((0, 100), (_area.Position.Y, _area.Offset.Y));
    }
}
