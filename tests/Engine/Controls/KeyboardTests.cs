/*
 * Checks where the keyboard goes and who hears a key, by sending keys through a Player and looking
 * at Pointer.Keys afterwards. xUnit creates a new instance for each test, so _player starts with
 * an empty canvas. Tab and Press give each key a frame of its own and return the control in focus
 * after it, which turns a walk across the screen into a list to compare. Listen registers a
 * Listener for one key, and the order of these registrations decides who is asked first.
 */
using Ostrel.Engine;
using Ostrel.Engine.Input;
using Ostrel.Engine.Ui;

namespace Ostrel.Tests.Controls;

public class KeyboardTests
{
    private readonly Player _player = new();

    [Fact]
    public void Tab_goes_through_a_form_as_one_reads_and_past_what_cannot_be_used()
    {
        // The boxes are made in another order than they are read: y counts upwards, so 200 (left)
        // comes before 195 (right) and 100 (lower).
        var lower = _player.Box<Button>(10, 100, 100, 40);
        var right = _player.Box<Button>(200, 195, 100, 40);
        var left = _player.Box<Button>(10, 200, 100, 40);
        // Stands between left and right in the same line, but cannot be used and explains nothing,
        // so Tab passes it. The fourth Tab wraps from lower to left.
        _player.Box<Button>(120, 200, 50, 40).Usable = false;
        Assert.Equal([left, right, lower, left], Tab(4));
        // Shift turns the direction round: from left, the first, it wraps back to lower, the last.
        _player.Key(Key.Tab, Modifiers.Shift).Turn();
        Assert.True(lower.IsSelected);

        // Whatever a dialog covers is out of reach, also on the same canvas.
        var dialog = _player.Box(0, 0, 1280, 720);
        // The dialog's picture was made after the three buttons and lies over them. With ok as the
        // one control in reach, the second Tab comes back to it.
        var ok = _player.Box<Button>(10, 10, 100, 40, dialog);
        Assert.Equal([ok, ok], Tab(2));
    }

    [Fact]
    public void Tab_scrolls_to_what_is_out_of_view()
    {
        var view = _player.Box(0, 0, 200, 200);
        view.Add<Mask>();
        var content = view.Add("Content");
        content.Rect().AlongTop(1000);
        var area = view.Add<ScrollArea>();
        area.Content = content.Rect();
        _player.Box<Button>(0, 900, 100, 40, content);
        // Lies at the foot of 1000 units of content seen through a view of 200, so it starts 800
        // below the view. Selecting it has to scroll to the very end: position 0, with its lower
        // edge at world height 0.
        var last = _player.Box<Button>(0, 0, 100, 40, content);
        Assert.Equal(last, Tab(2)[1]);
        Assert.Equal((0, 0), (area.Position.Y, last.Rect().ToWorld(Vector2.Zero).Y));
    }

    /// <summary>Two lists side by side below a row of tabs, as in a bag: the first is read to its end before the second begins.</summary>
    [Fact]
    public void Tab_goes_from_list_to_list_and_arrows_go_where_they_point_within_one()
    {
        var (tabs, left, right) = (Group(0, 300, 600, 50), Group(0, 0, 200, 290), Group(300, 0, 300, 290));
        Button[] row = [.. Enumerable.Range(0, 4).Select(i => _player.Box<Button>(i * 100, 0, 90, 40, tabs))];
        Button[] column = [.. Enumerable.Range(0, 3).Select(i => _player.Box<Button>(0, 200 - i * 90, 200, 80, left))];
        // Three cells to a line, by integer division: cell 4 gets x = 4 % 3 * 100 = 100 and y =
        // 150 - 4 / 3 * 100 = 50. The second line has no third cell.
        Button[] cells = [.. Enumerable.Range(0, 5).Select(i => _player.Box<Button>(i % 3 * 100, 150 - i / 3 * 100, 90, 90, right))];
        var entry = row[2];
        // Tab enters a group at its Entry if there is one, here the third button of the row; the
        // other two groups have none and are entered at their first button.
        tabs.Get<KeyGroup>()!.Entry = () => entry.Object;
        Assert.Equal([entry, column[0], cells[0], entry], Tab(4));
        // At the end of the row a further Right stays put, and Up and Down find nothing in this
        // group, although the two lists lie just below it.
        Assert.Equal([row[3], row[3], row[2], row[1], row[1], row[1]], Press(Key.Right, Key.Right, Key.Left, Key.Left, Key.Up, Key.Down));
        Tab(2);
        // Down from cells[2] has nothing straight below and takes cells[4], the nearest of the
        // next line. Left at cells[3] stays, for arrows do not wrap.
        Assert.Equal([cells[1], cells[2], cells[4], cells[3], cells[3], cells[0]], Press(Key.Right, Key.Right, Key.Down, Key.Left, Key.Left, Key.Up));
        _player.Key(Key.Tab, Modifiers.Shift).Turn();
        Assert.Equal([column[1], column[2], column[2]], Press(Key.Down, Key.Down, Key.Down));

        // Makes a box whose children form one stop for Tab. Their places count from its lower left
        // corner, not from that of the canvas.
        SceneObject Group(float x, float y, float width, float height)
        {
            var group = _player.Box(x, y, width, height);
            group.Add<KeyGroup>();
            return group;
        }
    }

    [Fact]
    public void The_keyboard_stops_at_what_cannot_be_used_only_if_somebody_says_why()
    {
        var (silent, closed, open) = (_player.Box<Button>(0, 0, 100, 40), _player.Box<Button>(200, 0, 100, 40), _player.Box<Button>(400, 0, 100, 40));
        silent.Usable = closed.Usable = false;
        // This alone tells closed from silent: neither can be used, but the keyboard stops at the
        // one with an explanation.
        var reason = closed.Object.Add<Reason>();
        Assert.Equal([closed, open], Tab(2));
        Assert.Equal("focus, lost", string.Join(", ", reason.Heard));
        // The button makes itself unusable while it has the focus. The focus stays on it all the
        // same, so the next Tab still knows where to go on from.
        open.Clicked += () => open.Usable = false;
        Assert.Equal([open, closed], Press(Key.Enter, Key.Tab)); // around, and not to the beginning
        open.Usable = true;
        var next = _player.Box<Button>(600, 0, 100, 40);
        // The handler is still attached, so Enter makes open unusable again. Tab goes on from its
        // place to next; starting over would have given closed.
        Assert.Equal([open, open, next], Press(Key.Tab, Key.Enter, Key.Tab));
    }

    [Fact]
    public void Return_clicks_what_the_keyboard_has_selected_but_after_the_mouse_the_dialog_answers_first()
    {
        var (more, confirmed) = (0, 0);
        var button = _player.Box<Button>(0, 0, 100, 40);
        button.Clicked += () => more++;
        // Nobody listens yet, so Enter falls to the button that the mouse has selected: one click
        // by the mouse and one by the key.
        _player.Click(20, 20).Key(Key.Enter).Turn();
        Assert.Equal(2, more);

        Listen(Key.Enter, () => confirmed++);
        // Now there is a listener, and Enter after a mouse click goes to it: more rises by the
        // click alone, from 2 to 3.
        _player.Click(20, 20).Key(Key.Enter).Turn();
        Assert.Equal((3, 1), (more, confirmed));
        // Tab has moved the selection to the keyboard, so the button itself answers to both
        // PadEnter and Space, from 3 to 5.
        _player.Key(Key.Tab).Key(Key.PadEnter).Key(Key.Space).Turn();
        Assert.Equal((5, 1), (more, confirmed));
    }

    /// <summary>
    /// Puts a listener for one key at (300, 0), clear of the controls near the left edge, and
    /// registers it. Its box has a picture of 100 x 100, so a test can also click into it, as at
    /// (310, 20).
    /// </summary>
    private Listener Listen(Key key, Action heard)
    {
        var listener = _player.Box<Listener>(300, 0, 100, 100);
        (listener.Takes, listener.Heard) = (key, heard);
        _player.Pointer.Keys.Listen(listener);
        return listener;
    }

    [Fact]
    public void Return_makes_a_choice_and_once_more_goes_on()
    {
        var confirmed = 0;
        var group = _player.Canvas.Object.Add<ToggleGroup>();
        var (left, right) = (_player.Box<Toggle>(0, 0, 100, 40), _player.Box<Toggle>(200, 0, 100, 40));
        (left.Group, right.Group, left.IsOn) = (group, group, true);
        var form = _player.Box<Listener>(300, 100, 100, 100);
        (form.Takes, form.Heard) = (Key.Enter, () => confirmed++);
        _player.Pointer.Keys.Listen(form);
        _player.Key(Key.Tab).Key(Key.Tab).Turn();
        // The first Enter switches right on and is used up by that. The second finds it on already
        // and passes to the form.
        _player.Key(Key.Enter).Turn();
        Assert.Equal((true, 0), (right.IsOn, confirmed));
        _player.Key(Key.Enter).Turn();
        Assert.Equal((true, 1), (right.IsOn, confirmed));
    }

    [Fact]
    public void The_last_to_listen_is_asked_first_and_who_is_gone_or_hidden_is_not()
    {
        var heard = new List<string>();
        var dialogs = new List<Listener>();
        // Registered in this order, so the box is asked first and the hot keys last.
        foreach (var name in (string[])["hot keys", "window", "box"])
        {
            var made = _player.Box<Listener>(0, 0, 10, 10);
            made.Takes = Key.Escape;
            made.Heard = () => heard.Add(name);
            _player.Pointer.Keys.Listen(made);
            dialogs.Add(made);
        }
        _player.Key(Key.Escape).Turn();
        // The second Escape in one frame belongs to the window below: the box is closing already.
        dialogs[2].Object.Destroy();
        _player.Key(Key.Escape).Turn();
        // Hidden but still registered: the window is passed over and Escape reaches the hot keys.
        dialogs[1].Object.Active = false;
        _player.Key(Key.Escape).Turn();
        Assert.Equal(["box", "window", "hot keys"], heard);
    }

    /// <summary>The window of the field hears Return and Esc, though another one listens since. Whatever takes the cursor gives it back, unless the player has left it.</summary>
    [Fact]
    public void The_field_with_the_cursor_has_all_letters_and_Return_goes_to_its_own_window()
    {
        var heard = new List<string>();
        var hotKeys = Listen(Key.A, () => heard.Add("hot key"));
        var form = Listen(Key.Enter, () => heard.Add("form"));
        var field = _player.Box<TextField>(10, 10, 200, 40, form.Object);
        // The field lies inside the form, so its left edge is at 300 + 10 = 310. All this arrives
        // in one frame and is handled in order: the first A comes before the click and is a hot
        // key, the second is a letter for the field.
        _player.Key(Key.A).Click(310, 20).Key(Key.A).Turn();
        Assert.True(field.IsSelected);
        var other = Listen(Key.Enter, () => heard.Add("other"));
        _player.Key(Key.Enter).Turn();
        _player.Pointer.Keys.TakeOver(other, other.Object);
        // The cursor is with other now, which takes Enter. It leaves A alone, and as no field has
        // the cursor, the hot key hears it again.
        _player.Key(Key.Enter).Key(Key.A).Turn();
        Assert.Equal(["hot key", "form", "other", "hot key"], heard);
        _player.Pointer.Keys.GiveBack(other);
        Assert.True(field.IsSelected);
        // Escape makes the field give up the cursor, so the second GiveBack has nothing to
        // restore.
        _player.Key(Key.Escape).Turn();
        _player.Pointer.Keys.GiveBack(other);
        Assert.False(field.IsSelected);
    }

    /// <summary>A window has opened by itself while the player was writing, and closes after a click into it.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_cursor_comes_back_from_a_window_unless_the_player_has_clicked_elsewhere_before(bool clicksElsewhere)
    {
        var field = _player.Box<TextField>(10, 10, 200, 40);
        _player.Click(20, 20).Turn();
        var window = Listen(Key.Enter, static () => { });
        // Nothing lies at (800, 400). This click takes the cursor from the field before the window
        // is touched, and GiveBack must respect that.
        if (clicksElsewhere) _player.Click(800, 400).Turn();
        _player.Click(310, 20).Turn();
        _player.Pointer.Keys.GiveBack(window);
        Assert.Equal(!clicksElsewhere, field.IsSelected);
    }

    [Fact]
    public void What_is_hidden_gives_up_the_keyboard()
    {
        var clicks = 0;
        var button = _player.Box<Button>(0, 0, 100, 40);
        button.Clicked += () => clicks++;
        _player.Click(20, 20).Turn();
        button.Object.Active = false;
        _player.Key(Key.Enter).Turn();
        // Showing the button again does not bring its selection back: hiding has dropped it, so
        // the second Enter clicks nothing either.
        button.Object.Active = true;
        _player.Key(Key.Enter).Turn();
        Assert.Equal(1, clicks);
        Assert.Null(_player.Pointer.Keys.Selected);
    }

    [Fact]
    public void A_slider_is_dragged_and_stepped_and_tells_what_code_sets()
    {
        var told = new List<float>();
        var slider = _player.Box<Slider>(100, 100, 200, 20);
        (slider.Maximum, slider.Step) = (10, 2);
        slider.Changed += told.Add;
        slider.Value = 99;
        // Over a width of 200 for 0 to 10, x = 203 is 5.15 and snaps to 6, and x = 145 is 2.25 and
        // snaps to 2. The drag goes on at y = 300, far off the slider. The keys then step by 2.
        _player.Press(200, 110).Move(203, 110).Move(145, 300).Release(145, 300).Key(Key.Right).Key(Key.Left).Key(Key.Left).Turn();
        // The first entry comes from code: 99 is cut to the maximum of 10.
        Assert.Equal([10, 6, 2, 4, 2, 0], told);
    }

    private List<Control> Tab(int times) => Press([.. Enumerable.Repeat(Key.Tab, times)]);

    /// <summary>Where the keyboard is after each key.</summary>
    private List<Control> Press(params Key[] keys)
    {
        var seen = new List<Control>();
        foreach (var key in keys)
        {
            // One frame for each key, or Focused would show just the last stop.
            _player.Key(key).Turn();
            // Needs a control in focus after the key; with none the test ends here with a
            // NullReferenceException.
            seen.Add(_player.Pointer.Keys.Focused!.Get<Control>()!);
        }
        return seen;
    }

    private sealed class Reason : Component, IExplanation, IFocusHandler
    {
        public List<string> Heard { get; } = [];
        public bool HasWords => true;
        public void OnFocus() => Heard.Add("focus");
        public void OnFocusLost() => Heard.Add("lost");
    }

    /// <summary>
    /// Takes one key and lets the rest go on to whoever is asked next, by returning false.
    /// </summary>
    private sealed class Listener : Component, IKeyHandler
    {
        public Key Takes { get; set; }
        public Action? Heard { get; set; }

        public bool OnKey(InputEvent e)
        {
            // A key arrives as press and release. The release is let through, so Heard runs once
            // for a key.
            if (e is not KeyPressed pressed || pressed.Key != Takes) return false;
            Heard?.Invoke();
            return true;
        }
    }
}
