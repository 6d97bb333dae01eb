/*
 * Drives a text field as a player would, with simulated clicks, keys and typing, and checks its
 * text, shown letters, caret, clipboard and events. The constructor places one field, writes down
 * what its Changed event tells and takes a first turn. Tests then chain input calls and end the
 * chain with Turn before they read the result. Many call Focus first, because typing goes to the
 * field being edited.
 */
using Ostrel.Engine;
using Ostrel.Engine.Input;
using Ostrel.Engine.Ui;

namespace Ostrel.Tests.Controls;

public class TextFieldTests
{
    private const Modifiers Control = Modifiers.Control, Shift = Modifiers.Shift;

    private readonly Player _player = new();
    private readonly TextField _field;
    private readonly List<string> _told = [];

    public TextFieldTests()
    {
        // The field covers 100 to 300 across and 100 to 140 upwards; fixed points in the tests,
        // such as 110, 120, rely on that.
        _field = _player.Box<TextField>(100, 100, 200, 40);
        _field.Changed += _told.Add;
        _player.Turn();
    }

    private void Focus() => _player.Click(110, 120).Turn();

    [Fact]
    public void What_is_typed_fast_is_copied_and_pasted_in_both_alphabets()
    {
        var other = _player.Box<TextField>(100, 200, 200, 40);
        _player.Click(110, 120).Type("Привет, Ann").Key(Key.A, Control).Key(Key.C, Control).Click(110, 220).Key(Key.V, Control).Type("!").Turn();
        Assert.Equal(("Привет, Ann", "Привет, Ann!"), (_field.Text, other.Text));
        // One change for each letter makes eleven. The paste adds none, because _told listens to
        // this field and not to the other.
        Assert.Equal((11, "П", "Привет, Ann"), (_told.Count, _told[0], _told[^1]));
        Assert.Equal("Привет, Ann", _player.Clipboard);
    }

    [Fact]
    public void A_field_that_was_selected_while_its_window_appeared_takes_the_first_letter_behind_what_stands_there()
    {
        var group = _field.Object.Need<Group>();
        group.Usable = false;
        _field.Text = "Who wants to";
        // Selected while its group is unusable, the field does not edit yet, but the wish is kept
        // until the group is usable. The caret then stands at the end, so typing adds to the text
        // and does not replace it.
        _field.Select();
        _player.Turn();
        Assert.False(_player.EditsText);
        group.Usable = true;
        _player.Turn();
        Assert.True(_player.EditsText);
        _player.Type(" come?").Turn();
        Assert.Equal("Who wants to come?", _field.Text);
    }

    [Theory]
    [InlineData("left", "один два |три")]
    [InlineData("left left", "один |два три")]
    [InlineData("home right", "один |два три")]
    [InlineData("backspace", "один два |")]
    [InlineData("left backspace", "один |три")]
    [InlineData("home delete", "|два три")]
    public void Control_jumps_and_deletes_by_words(string keys, string expected)
    {
        Focus();
        _player.Type("один два три");
        // Control is held for Home too. With "left backspace" the caret goes before три, then the
        // word behind it goes together with its space, which leaves один три.
        foreach (var key in keys.Split(' ')) _player.Key(Enum.Parse<Key>(key, ignoreCase: true), Control);
        _player.Type("|").Turn();
        Assert.Equal(expected, _field.Text);
    }

    [Fact]
    public void Shift_and_the_mouse_select_and_typing_replaces_what_is_selected()
    {
        Focus();
        _player.Type("abcdef").Key(Key.Left, Shift).Key(Key.Left, Shift).Type("X").Turn();
        Assert.Equal("abcdX", _field.Text);
        _player.Key(Key.Home).Key(Key.End, Shift).Key(Key.X, Control).Turn();
        Assert.Equal(("", "abcdX"), (_field.Text, _player.Clipboard));

        _field.Text = "some words here";
        // Place 7 lies before the r of words: a double click there takes the whole word, a drag
        // past the right edge takes rds here, and Shift with a click takes some wo from the start.
        var middle = _field.Page.Letters.PlaceOf(7);
        var x = _field.Page.Letters.Rect().ToWorld(new Vector2(middle.X, 0)).X;
        _player.Click(x, 120).Click(x, 120, clicks: 2).Key(Key.C, Control).Turn();
        Assert.Equal("words", _player.Clipboard);
        _player.Click(x, 120, clicks: 3).Key(Key.C, Control).Turn();
        Assert.Equal("some words here", _player.Clipboard);
        _player.Drag(x, 120, 600, 300).Key(Key.C, Control).Turn();
        Assert.Equal("rds here", _player.Clipboard);
        // Click is given no modifiers, so Shift has to be pressed as a key beforehand.
        _player.Click(105, 120).Do(new KeyPressed(Key.LeftShift, '\0', Shift, false)).Click(x, 120).Key(Key.Backspace).Turn();
        Assert.Equal("rds here", _field.Text);
    }

    [Fact]
    public void Undo_takes_back_what_was_typed_in_one_go()
    {
        Focus();
        _player.Type("hello").Key(Key.Backspace).Key(Key.Backspace).Type("p").Turn();
        Assert.Equal("help", _field.Text);
        var seen = new List<string>();
        foreach (var key in new[] { Key.Z, Key.Z, Key.Z, Key.Z, Key.Y, Key.Y })
        {
            _player.Key(key, Control).Turn();
            seen.Add(_field.Text);
        }
        // The five letters are one step and the two Backspaces another. The third undo empties the
        // field, the fourth finds nothing to undo, and redo climbs the same steps again.
        Assert.Equal(["hel", "hello", "", "", "hello", "hel"], seen);
    }

    [Fact]
    public void A_password_shows_stars_and_is_never_copied()
    {
        _field.Password = true;
        Focus();
        _player.Type("two words").Key(Key.A, Control).Key(Key.C, Control).Key(Key.X, Control).Turn();
        Assert.Equal(("two words", "•••••••••", ""), (_field.Text, _field.Page.Letters.Text, _player.Clipboard));
        // Control and Left goes to the very start despite the space inside, so the jump does not
        // give away where a word begins.
        _player.Key(Key.Left, Control).Type("1").Turn();
        Assert.Equal("1two words", _field.Text);
    }

    [Theory]
    [InlineData(5, false, "12345", "12345")]
    [InlineData(3, false, "1a2b3c4", "123")]
    [InlineData(9, true, "5", "")]
    public void Limits_hold_for_what_is_typed_and_pasted(int limit, bool readOnly, string entered, string expected)
    {
        (_field.Limit, _field.ReadOnly, _field.Accepts) = (limit, readOnly, char.IsAsciiDigit);
        Focus();
        _player.Type(entered).Turn();
        Assert.Equal(expected, _field.Text);
        _player.Clipboard = entered;
        // The paste replaces the whole selection, so a full field has room again. Refused
        // characters go before the limit counts: 1a2b3c4 gives 123, where cutting to three first
        // would give 12.
        _player.Key(Key.A, Control).Key(Key.V, Control).Turn();
        Assert.Equal(expected, _field.Text);
    }

    [Fact]
    public void A_letter_of_several_characters_is_never_parted()
    {
        Focus();
        _player.Type("a").Type("👍🏽").Type("é").Key(Key.Left).Key(Key.Backspace).Turn();
        Assert.Equal("aé", _field.Text);
        // The limit counts UTF-16 units, not letters: one thumb takes two, and the single unit
        // left over must not be filled with half of the second.
        _field.Limit = 3;
        _player.Clipboard = "👍👍";
        _player.Key(Key.A, Control).Key(Key.V, Control).Turn();
        Assert.Equal("👍", _field.Text);
    }

    [Fact]
    public void Setting_the_text_from_code_tells_of_it_and_a_handler_may_correct_it()
    {
        _field.Changed += text => { if (text.Length > 3) _field.Text = "999"; };
        _field.Text = "12";
        _field.Text = "12";
        _field.Text = "1234";
        // Told are 12, 1234 and the handler's 999; the repeated 12 is no change. The nested call
        // ends there, as 999 is not longer than three.
        Assert.Equal(("999", 3), (_field.Text, _told.Count));
        Assert.Equal("999", _field.Page.Letters.Text);
    }

    [Fact]
    public void Letters_Return_and_Escape_belong_to_the_field_that_is_edited()
    {
        var hotKeys = _player.Box<KeyLog>(0, 0, 10, 10);
        _player.Pointer.Keys.Listen(hotKeys);
        Focus();
        _player.Key(Key.W).Type("w").Key(Key.F1).Key(Key.Enter).Turn();
        Assert.Equal([Key.F1], hotKeys.Heard);
        _field.Submitted = _ => { };
        // Enter and Escape are kept from the listener, but the W after them reaches it, because by
        // then the field has given up the keyboard.
        _player.Key(Key.Enter).Key(Key.Escape).Key(Key.W).Turn();
        Assert.Equal([Key.F1, Key.W], hotKeys.Heard);
    }

    [Fact]
    public void A_field_in_a_destroyed_dialog_gives_up_the_keyboard()
    {
        Focus();
        Assert.True(_player.EditsText);
        _field.Object.Destroy();
        _player.Turn();
        Assert.False(_player.EditsText);
        Assert.Null(_player.Pointer.Keys.Selected);
        _player.Type("x").Key(Key.Backspace).Turn();
        Assert.Empty(_player.Errors);
    }

    [Fact]
    public void Tab_leaves_one_field_and_edits_the_next_with_its_text_selected()
    {
        var ended = new List<string>();
        _field.Ended += ended.Add;
        var next = _player.Box<TextField>(100, 50, 200, 40);
        next.Text = "old";
        Focus();
        _player.Type("one").Key(Key.Tab).Type("new").Turn();
        Assert.Equal(("one", "new"), (ended.Single(), next.Text));
    }

    [Fact]
    public void A_long_line_moves_so_that_the_caret_stays_in_view()
    {
        Focus();
        _player.Type(new string('ш', 60)).Turn();
        Assert.InRange(CaretX, 280, 290);
        _player.Key(Key.Home).Turn();
        Assert.Equal(113, CaretX);
        // The sixty letters are one word, so this empties the field, and the line has to move back
        // to its beginning.
        _player.Key(Key.End).Key(Key.Backspace, Control).Turn();
        Assert.Equal(113, CaretX);
    }

    private float CaretX => _player.Caret.X;

    [Fact]
    public void Unfinished_text_of_an_input_method_stands_at_the_caret_but_is_not_yet_entered()
    {
        Focus();
        // The composed ni is shown between a and b but left out of Text, and Backspace meanwhile
        // must not take the a.
        _player.Type("ab").Key(Key.Left).Do(new TextComposed("ni")).Key(Key.Backspace).Turn();
        Assert.Equal(("anib", "ab"), (_field.Page.Letters.Text, _field.Text));
        _player.Do(new TextTyped("你")).Turn();
        Assert.Equal(("a你b", "a你b"), (_field.Page.Letters.Text, _field.Text));
    }

    [Fact]
    public void A_page_has_lines_to_move_between_and_scrolls_by_the_wheel()
    {
        _field.Object.Rect().LowerLeft(100, 100, 200, 100);
        _field.Multiline = true;
        _player.Turn();
        Focus();
        // The long line is broken into rows, so the first Up stays within it and the second
        // reaches the end of the shorter line above.
        _player.Type("first").Key(Key.Enter).Type("second line that is long enough to be broken").Key(Key.Up).Key(Key.Up).Type("|").Turn();
        Assert.StartsWith("first|\n", _field.Text);
        _player.Key(Key.Home).Type(">").Key(Key.Down).Key(Key.Home).Type(">").Turn();
        Assert.Equal(">", _field.Text[..1]);
        Assert.Contains("\n>second", _field.Text);

        // Twenty breaks make the text higher than the box of 100 and leave the caret at the
        // bottom, so there is room to scroll back.
        for (var i = 0; i < 20; i++) _player.Key(Key.Enter);
        _player.Turn();
        var before = _field.Page.Letters.Rect().AnchoredPosition.Y;
        _player.Wheel(150, 150, 1).Turn();
        Assert.Equal(60, before - _field.Page.Letters.Rect().AnchoredPosition.Y);
    }

    private sealed class KeyLog : Component, IKeyHandler
    {
        public List<Key> Heard { get; } = [];

        public bool OnKey(InputEvent e)
        {
            if (e is KeyPressed pressed) Heard.Add(pressed.Key);
            return false;
        }
    }
}
