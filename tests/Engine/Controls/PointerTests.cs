/*
 * Follows presses, moves, releases and wheel turns from the Player to the objects that should hear
 * them, on the canvas or in the world behind it. Most tests count clicks or gather names in a
 * list, because the order and the number of calls are what matters. Whether events share a frame
 * or are parted by a Turn is often the point of a test. Recorder and Lamp write down the handler
 * calls they get, and World stands in for a scene under the pointer.
 */
using Ostrel.Engine;
using Ostrel.Engine.Input;
using Ostrel.Engine.Ui;

namespace Ostrel.Tests.Controls;

public class PointerTests
{
    private readonly Player _player = new();

    [Fact]
    public void Twenty_clicks_shorter_than_a_frame_are_twenty_clicks()
    {
        var clicks = 0;
        _player.Box<Button>(100, 100, 80, 40).Clicked += () => clicks++;
        // Twenty presses and releases wait for a single Turn, so reading just the state of the
        // button once a frame would miss nearly all of them.
        for (var i = 0; i < 20; i++) _player.Click(120, 120);
        _player.Turn();
        Assert.Equal(20, clicks);
    }

    [Fact]
    public void A_double_click_on_the_way_forward_is_one_step()
    {
        var steps = new List<string>();
        var first = _player.Box<Button>(0, 0, 100, 100);
        // Made later at the same place, so once active it lies above first and gets what follows.
        var next = _player.Box<Button>(0, 0, 100, 100);
        (first.TakesDoubleClickAsOne, next.TakesDoubleClickAsOne, next.Object.Active) = (true, true, false);
        first.Clicked += () => { steps.Add("first"); next.Object.Active = true; };
        next.Clicked += () => steps.Add("next");
        // The first click uncovers next, and the second, in the same frame, lands on it. As it
        // carries a count of 2 and next takes a double click as one, it is dropped.
        _player.Click(50, 50).Click(50, 50, clicks: 2).Turn();
        Assert.Equal(["first"], steps);
        _player.Click(50, 50, clicks: 3).Turn();
        Assert.Equal(["first"], steps);
        // A count of 1 begins a new series, and next answers.
        _player.Click(50, 50).Turn();
        Assert.Equal(["first", "next"], steps);
    }

    [Fact]
    public void What_follows_a_quick_click_is_not_meant_for_what_it_has_uncovered()
    {
        var visits = 0;
        _player.Box<Button>(0, 0, 400, 400).Clicked += () => visits++;
        var close = _player.Box<Button>(10, 10, 50, 50);
        close.Clicked += () => close.Object.Destroy();
        _player.Click(20, 20).Turn();
        // The close button is gone and the large one lies under the pointer, but this click
        // belongs to a series that began on another object.
        _player.Click(20, 20, clicks: 2).Turn();
        Assert.Equal(0, visits);
        _player.Click(20, 20, clicks: 3).Turn();
        Assert.Equal(0, visits);
        _player.Click(20, 20).Turn();
        Assert.Equal(1, visits);
        // Here both clicks meet the same button, and it does not take a double click as one: two
        // more visits, from 1 to 3.
        _player.Click(200, 200).Click(200, 200, clicks: 2).Turn();
        Assert.Equal(3, visits);
    }

    [Fact]
    public void Whoever_listens_to_double_clicks_hears_them_also_below_what_the_first_click_has_opened()
    {
        var opened = 0;
        var thing = _player.Box<Button>(0, 0, 100, 100);
        var probe = thing.Object.Add<DoubleClickProbe>();
        var card = _player.Box<Button>(0, 0, 400, 400);
        card.Object.Active = false;
        // True just for the first click, as opened is compared before it is raised. Later clicks
        // leave the card closed.
        thing.Clicked += () => card.Object.Active = opened++ == 0;
        _player.Click(50, 50).Turn();
        _player.Click(50, 50, clicks: 2).Turn();
        // The second click lies on the card, yet the probe below hears it, since the series began
        // there. The button is not clicked again, so opened stays 1.
        Assert.Equal((1, 1), (opened, probe.Heard));
        card.Object.Active = false;
        // With a double-click handler on the object, the second click goes to it and is no further
        // click for the button: opened rises by one, not two.
        _player.Click(50, 50).Click(50, 50, clicks: 2).Turn(); // in one frame, and nothing opens
        Assert.Equal((2, 2), (opened, probe.Heard));
    }

    private sealed class DoubleClickProbe : Component, IDoubleClickHandler
    {
        public int Heard { get; private set; }
        void IDoubleClickHandler.OnDoubleClick(PointerEvent e) => Heard++;
    }

    [Fact]
    public void The_upper_of_two_canvases_takes_the_click_and_of_two_pictures_the_later()
    {
        var clicked = new List<string>();
        Listen(_player.Box<Button>(0, 0, 200, 200), "below");
        Listen(_player.Box<Button>(100, 0, 200, 200), "later");
        var upper = Canvas.Create(_player.Stage, "Upper", 5);
        Listen(_player.Box<Button>(0, 0, 50, 50, upper.Object), "upper");
        // The place 150 lies in both lower buttons, where the later wins; 20 is under the upper
        // canvas; 60 is beyond both upper and later.
        _player.Click(150, 20).Click(20, 20).Click(60, 20).Turn();
        Assert.Equal(["later", "upper", "below"], clicked);

        // The canvas stays visible, but clicks pass through it to the button below.
        upper.TakesInput = false;
        _player.Click(20, 20).Turn();
        Assert.Equal("below", clicked[^1]);

        void Listen(Button button, string name) => button.Clicked += () => clicked.Add(name);
    }

    [Fact]
    public void A_click_needs_press_and_release_on_the_same_object()
    {
        var clicks = 0;
        _player.Box<Button>(0, 0, 100, 100).Clicked += () => clicks++;
        _player.Box<Button>(100, 0, 100, 100).Clicked += () => clicks++;
        _player.Press(50, 50).Release(150, 50).Turn();
        Assert.Equal(0, clicks);
        // Leaving the button with the mouse held down does not spoil the click, as long as the
        // release is back on it.
        _player.Press(50, 50).Move(300, 300).Move(55, 50).Release(55, 50).Turn();
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void A_drag_cancels_the_click_but_a_trembling_hand_does_not()
    {
        var list = _player.Box<Recorder>(0, 0, 400, 400);
        var clicks = 0;
        _player.Box<Button>(0, 0, 400, 100, list.Object).Clicked += () => clicks++;
        // A way of 3 across and 2 up is still a click.
        _player.Drag(50, 50, 53, 52).Turn();
        Assert.Equal(1, clicks);
        _player.Drag(50, 50, 50, 90).Turn();
        Assert.Equal(1, clicks);
        // The button does not handle drags, so its parent does. The two moves of one frame arrive
        // as a single drag of 40, positive because y counts upwards. It ends over the button,
        // whose object is named Box.
        Assert.Equal(["start", "drag 0;40", "end on Box"], list.Heard);
    }

    [Fact]
    public void A_click_that_destroys_its_own_window_takes_nothing_else_with_it()
    {
        var below = 0;
        _player.Box<Button>(0, 0, 400, 400).Clicked += () => below++;
        var window = _player.Box(0, 0, 400, 400);
        var closed = 0;
        _player.Box<Button>(10, 10, 50, 50, window).Clicked += () => { closed++; window.Destroy(); };
        // Both clicks arrive in one frame. The first destroys the window; the second reaches
        // neither the closed window nor the button below. That one answers from the next frame on.
        _player.Click(20, 20).Click(20, 20).Turn();
        Assert.Equal((1, 0), (closed, below));
        _player.Click(20, 20).Turn();
        Assert.Equal((1, 1), (closed, below));
        Assert.Empty(_player.Errors);
    }

    [Fact]
    public void All_components_of_the_nearest_handler_hear_a_click_even_after_one_has_failed()
    {
        var row = _player.Box<Recorder>(0, 0, 400, 100);
        // Covers the place of the click but handles nothing, so the click climbs to the row.
        var picture = _player.Box(0, 0, 50, 50, row.Object);
        var button = row.Object.Add<Button>();
        button.Clicked += () => throw new InvalidOperationException("out of order");
        // Added after the button that throws: it hears the click only if the exception is caught
        // and logged for that one component.
        var second = row.Object.Add<Recorder>();
        _player.Click(20, 20, PointerButton.Left, clicks: 2).Turn();
        Assert.Equal(["click 2"], row.Heard);
        Assert.Equal(["click 2"], second.Heard);
        Assert.Single(_player.Errors);
        Assert.NotNull(picture);
    }

    [Fact]
    public void A_row_stays_lit_while_the_pointer_is_on_its_button_and_a_drag_lights_nothing_on_its_way()
    {
        var row = _player.Box<Lamp>(0, 0, 400, 100);
        _player.Box<Button>(0, 0, 50, 50, row.Object);
        var other = _player.Box<Lamp>(500, 0, 100, 100);
        _player.Move(200, 50).Turn();
        // The button is a child of the row, so moving onto it does not count as leaving the row.
        _player.Move(20, 20).Turn();
        Assert.Equal("on ", row.Heard);
        _player.Press(20, 20).Turn();
        // While the mouse is held down, the row goes dark but other stays dark too; the release
        // lights it.
        _player.Move(550, 50).Turn();
        Assert.Equal(("on off ", ""), (row.Heard, other.Heard));
        _player.Release(550, 50).Turn();
        Assert.Equal("on ", other.Heard);
    }

    [Fact]
    public void Behind_the_interface_the_world_is_touched_panned_and_pinched()
    {
        var house = _player.Stage.Create("House").Add<Recorder>();
        _player.Stage.Provide<IPointerWorld>(new World(house.Object));
        _player.Box(0, 0, 100, 100);
        var pans = new List<Vector2>();
        var pinches = 0;
        _player.Pointer.Panned += e => pans.Add(e.Moved);
        _player.Pointer.Pinched += _ => pinches++;

        // The drag begins on the box and ends outside it. Where it began decides, so the world
        // feels nothing of it.
        _player.Click(50, 50).Drag(50, 50, 300, 50).Wheel(50, 50, 1).Turn();
        Assert.Empty(house.Heard);
        Assert.Empty(pans);
        Assert.Equal(0, pinches);

        // Out here the same input reaches the house. The wheel counts as a pinch, and the press is
        // held for the pan of 30 that follows.
        _player.Click(500, 500).Wheel(500, 500, 1).Press(500, 500).Turn();
        _player.Move(530, 500).Turn();
        Assert.False(_player.Pointer.IsOverInterface);
        Assert.Contains("click 1", house.Heard);
        Assert.Equal([new(30, 0)], pans);
        Assert.Equal(1, pinches);
    }

    [Theory]
    [InlineData(0.6, 5, 1)]
    [InlineData(0.3, 5, 0)]
    [InlineData(0.6, 100, 0)]
    public void A_long_press_is_one_that_lasts_half_a_second_and_stays_where_it_is(double seconds, float moved, int times)
    {
        var held = 0;
        var press = _player.Box<LongPress>(0, 0, 300, 300);
        press.Held += _ => held++;
        _player.Press(20, 20).Turn();
        // Whole frames only: 0.3 / 0.04 is cut to 7 frames, or 0.28 seconds. A move of 5 is still
        // held in place, one of 100 is not.
        _player.Move(20 + moved, 20).Turn((int)(seconds / 0.04));
        // Another 0.8 seconds after the release show that the time does not run on.
        _player.Release(20 + moved, 20).Turn(20);
        Assert.Equal(times, held);
        Assert.Equal(times > 0, press.WasHeld);
    }

    [Fact]
    public void The_pointer_tells_what_a_click_would_do()
    {
        _player.Box<Button>(0, 0, 50, 50);
        _player.Box<TextField>(100, 0, 50, 50);
        _player.Box<Button>(200, 0, 50, 50).Usable = false;
        var seen = new List<PointerShape>();
        foreach (var x in new[] { 20, 120, 220, 320 })
        {
            _player.Move(x, 20).Turn();
            seen.Add(_player.Shape);
        }
        // A button that cannot be used gives the same arrow as the empty place at 320.
        Assert.Equal([PointerShape.Hand, PointerShape.Text, PointerShape.Arrow, PointerShape.Arrow], seen);
    }

    /// <summary>
    /// Gives the same object for each place, so whatever passes the interface hits it.
    /// </summary>
    private sealed class World(SceneObject thing) : IPointerWorld
    {
        public SceneObject? Under(Vector2 at) => thing;
    }
}

/// <summary>Writes down what it hears.</summary>
internal sealed class Recorder : Component, IClickHandler, IDragHandler
{
    public List<string> Heard { get; } = [];
    public void OnClick(PointerEvent e) => Heard.Add($"click {e.Clicks}");
    public void OnDragStart(PointerEvent e) => Heard.Add("start");
    public void OnDrag(PointerEvent e) => Heard.Add($"drag {e.Moved.X};{e.Moved.Y}");
    /// <summary>
    /// Over may be null, which leaves the name empty.
    /// </summary>
    public void OnDragEnd(PointerEvent e) => Heard.Add($"end on {e.Over?.Name}");
}

/// <summary>
/// Appends to one text, so it shows the order and number of visits; each word ends with a space.
/// </summary>
internal sealed class Lamp : Component, IHoverHandler
{
    public string Heard { get; private set; } = "";
    public void OnEnter(PointerEvent e) => Heard += "on ";
    public void OnLeave(PointerEvent e) => Heard += "off ";
}
