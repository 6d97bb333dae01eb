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
        var lower = _player.Box<Button>(10, 100, 100, 40);
        var right = _player.Box<Button>(200, 195, 100, 40);
        var left = _player.Box<Button>(10, 200, 100, 40);
        _player.Box<Button>(120, 200, 50, 40).Usable = false;
        Assert.Equal([left, right, lower, left], Tab(4));
        _player.Key(Key.Tab, Modifiers.Shift).Turn();
        Assert.True(lower.IsSelected);

        // Whatever a dialog covers is out of reach, also on the same canvas.
        var dialog = _player.Box(0, 0, 1280, 720);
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
        Button[] cells = [.. Enumerable.Range(0, 5).Select(i => _player.Box<Button>(i % 3 * 100, 150 - i / 3 * 100, 90, 90, right))];
        var entry = row[2];
        tabs.Get<KeyGroup>()!.Entry = () => entry.Object;
        Assert.Equal([entry, column[0], cells[0], entry], Tab(4));
        Assert.Equal([row[3], row[3], row[2], row[1], row[1], row[1]], Press(Key.Right, Key.Right, Key.Left, Key.Left, Key.Up, Key.Down));
        Tab(2);
        Assert.Equal([cells[1], cells[2], cells[4], cells[3], cells[3], cells[0]], Press(Key.Right, Key.Right, Key.Down, Key.Left, Key.Left, Key.Up));
        _player.Key(Key.Tab, Modifiers.Shift).Turn();
        Assert.Equal([column[1], column[2], column[2]], Press(Key.Down, Key.Down, Key.Down));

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
        var reason = closed.Object.Add<Reason>();
        Assert.Equal([closed, open], Tab(2));
        Assert.Equal("focus, lost", string.Join(", ", reason.Heard));
        open.Clicked += () => open.Usable = false;
        Assert.Equal([open, closed], Press(Key.Enter, Key.Tab)); // around, and not to the beginning
        open.Usable = true;
        var next = _player.Box<Button>(600, 0, 100, 40);
        Assert.Equal([open, open, next], Press(Key.Tab, Key.Enter, Key.Tab));
    }

    [Fact]
    public void Return_clicks_what_the_keyboard_has_selected_but_after_the_mouse_the_dialog_answers_first()
    {
        var (more, confirmed) = (0, 0);
        var button = _player.Box<Button>(0, 0, 100, 40);
        button.Clicked += () => more++;
        _player.Click(20, 20).Key(Key.Enter).Turn();
        Assert.Equal(2, more);

        Listen(Key.Enter, () => confirmed++);
        _player.Click(20, 20).Key(Key.Enter).Turn();
        Assert.Equal((3, 1), (more, confirmed));
        _player.Key(Key.Tab).Key(Key.PadEnter).Key(Key.Space).Turn();
        Assert.Equal((5, 1), (more, confirmed));
    }

    [Fact]
    public void Return_after_a_word_that_no_field_got_answers_nothing_unless_Tab_has_led_on()
    {
        var (answered, clicked) = (0, 0);
        _player.Box<Button>(0, 0, 100, 40).Clicked += () => clicked++;
        Listen(Key.Enter, () => answered++);
        _player.Key(Key.H).Key(Key.I).Key(Key.Enter).Turn();
        Assert.Equal(0, answered);
        _player.Key(Key.Enter).Turn();
        Assert.Equal(1, answered);
        _player.Key(Key.H).Key(Key.I).Turn(20, seconds: 0.5);
        _player.Key(Key.Enter).Turn();
        Assert.Equal(2, answered); // that was long ago
        foreach (var letter in "эх") _player.Do(new KeyPressed(Key.Comma, ',', Modifiers.None, false) { Written = letter });
        _player.Key(Key.Enter).Turn();
        Assert.Equal(2, answered);
        _player.Key(Key.H).Key(Key.I).Key(Key.Tab).Key(Key.Enter).Turn();
        Assert.Equal((2, 1), (answered, clicked));
    }

    /// <summary>A fight begins while he writes to a friend: "Yes, both!" is no four commands.</summary>
    [Fact]
    public void Whoever_loses_his_field_in_the_middle_of_a_word_gives_no_commands()
    {
        var (commands, words) = (0, "");
        Listen(Key.Space, () => commands++);
        Talk(typed => words += typed);
        var field = _player.Box<TextField>(10, 10, 200, 40);
        _player.Click(20, 20).Key(Key.Y).Turn();
        field.Object.Destroy();
        _player.Turn();
        _player.Key(Key.E).Key(Key.S).Key(Key.Space).Turn(20);
        _player.Key(Key.O).Key(Key.K).Key(Key.Enter).Turn();
        Assert.Equal((0, "es ok\n"), (commands, words.ToLowerInvariant()));
        _player.Key(Key.Space).Turn();
        Assert.Equal(1, commands);
    }

    /// <summary>He has clicked elsewhere meanwhile. "I" alone is no hot key, and after a moment it could be one; the space behind it is none all the same.</summary>
    [Theory]
    [InlineData("i", 0, 0, "i do", 0)]
    [InlineData("i", 0.4, 0, "i do", 0)]
    [InlineData("i", 0, 0.5, "i do", 0)]
    [InlineData("i", 0.4, 0.5, "i do", 0)]
    [InlineData("i,", 0, 0.5, "i, do", 0)]
    [InlineData("i", 2, 0, "i do", 0)]
    [InlineData("i", 4, 0, "do", 1)]
    public void Whoever_talks_gives_no_commands_by_words(string first, double pause, double pauseBehindSpace, string expected, int expectedCommands)
    {
        var (commands, words) = (0, "");
        Listen(Key.Space, () => commands++);
        Talk(typed => words += typed);
        foreach (var letter in first) _player.Key(letter == ',' ? Key.Comma : Key.I);
        _player.Turn(frames: 60, seconds: pause / 60);
        _player.Key(Key.Space).Turn(frames: 10, seconds: pauseBehindSpace / 10);
        _player.Key(Key.D).Key(Key.O).Turn();
        Assert.Equal((expected, expectedCommands), (words.ToLowerInvariant(), commands));
    }

    /// <summary>He has just spoken to his friends, and fights on by keys, however quick he is. Words have letters that are none.</summary>
    [Theory]
    [InlineData("a ", 0.02, "a ", "")]
    [InlineData("qw", 0.02, "qw", "")]
    [InlineData(" a aq", 0.02, " a aq", "")]
    [InlineData("was a duel", 0.02, "", "was a duel")]
    [InlineData("so a duel", 0.02, "", "so a duel")]
    [InlineData("what a duel", 0.34, "", "what a duel")] // he looks for each letter
    [InlineData("a quick duel", 0.34, "", "a quick duel")]
    public void In_a_fight_keys_right_behind_each_other_are_words_only_if_one_is_no_hot_key(string typed, double pace, string expectedCommands, string expectedWords)
    {
        var (commands, words) = ("", "");
        Talk(hear => words += hear);
        _player.Pointer.Keys.Words.IsHotKey = key => key is Key.A or Key.Q or Key.W or Key.Space;
        foreach (var (key, letter) in (ReadOnlySpan<(Key, char)>)[(Key.A, 'a'), (Key.Q, 'q'), (Key.W, 'w'), (Key.Space, ' ')]) Listen(key, () => commands += letter);
        foreach (var letter in typed) _player.Key(letter == ' ' ? Key.Space : (Key)((int)Key.A + letter - 'a')).Turn(10, seconds: pace / 10);
        _player.Turn(20, seconds: 0.1);
        Assert.Equal((expectedCommands, expectedWords), (commands, words.ToLowerInvariant()));
    }

    /// <summary>All within the long frame in which he has left his field: each letter comes as a key, and as text.</summary>
    [Fact]
    public void A_word_that_leads_back_into_the_field_has_no_letter_twice()
    {
        var field = _player.Box<TextField>(10, 10, 200, 40);
        Talk(typed =>
        {
            field.Text += typed;
            field.GoOn();
        });
        foreach (var letter in "the tongs") _player.Do(new KeyPressed(letter == ' ' ? Key.Space : (Key)((int)Key.A + letter - 'a'), letter, Modifiers.None, false) { Written = letter }).Do(new TextTyped($"{letter}"));
        _player.Turn();
        Assert.Equal("the tongs", field.Text);
    }

    /// <summary>He has opened his bag by "b", and tells what he finds there. Only right behind it the letter was the beginning of a word.</summary>
    [Theory]
    [InlineData(2, "look")]
    [InlineData(0.1, "blook")]
    public void A_hot_key_is_no_letter_of_what_is_said_later(double pause, string expected)
    {
        var words = "";
        Talk(typed => words += typed, isTalking: false);
        _player.Pointer.Keys.Words.IsHotKey = static key => key == Key.B;
        Listen(Key.B, static () => { });
        _player.Key(Key.B).Turn(frames: 60, seconds: pause / 60);
        foreach (var key in (Key[])[Key.L, Key.O, Key.O, Key.K]) _player.Key(key).Turn();
        Assert.Equal(expected, words.ToLowerInvariant());
    }

    /// <summary>He has wanted a hot key too early, and says something instead.</summary>
    [Fact]
    public void A_hot_key_in_vain_begins_no_sentence()
    {
        var words = "";
        Talk(typed => words += typed);
        _player.Pointer.Keys.Words.IsHotKey = static key => key == Key.Q;
        _player.Key(Key.Q).Turn(10, seconds: 0.05);
        _player.Key(Key.I).Key(Key.Space).Turn(10, seconds: 0.1);
        Assert.Equal("i ", words.ToLowerInvariant());
    }

    /// <summary>He types an amount and clicks on "Buy" at once.</summary>
    [Fact]
    public void A_click_comes_after_the_key_before_it()
    {
        var heard = "";
        Talk(static _ => { });
        Listen(Key.Digit2, () => heard += "2");
        _player.Box<Button>(0, 0, 100, 40).Clicked += () => heard += " bought";
        _player.Key(Key.Digit2).Click(50, 20).Turn();
        Assert.Equal("2 bought", heard);
    }

    /// <summary>He strikes, and then says something. Both come in one long frame, but the keyboard knows better.</summary>
    [Fact]
    public void A_long_frame_makes_no_hot_key_part_of_a_sentence()
    {
        var (blows, words) = (0, "");
        Talk(typed => words += typed);
        _player.Pointer.Keys.Words.IsHotKey = static key => key == Key.A;
        Listen(Key.A, () => blows++);
        foreach (var (letter, at) in (ReadOnlySpan<(char, double)>)[('a', 7), ('t', 7.6), ('a', 7.7), ('k', 7.9), ('e', 8)])
            _player.Do(new KeyPressed((Key)((int)Key.A + letter - 'a'), letter, Modifiers.None, false) { Written = letter, At = at });
        _player.Turn(2);
        Assert.Equal((1, "take"), (blows, words));
    }

    /// <summary>Somebody strikes and comments on it at once. Whoever types slowly waits as long in the middle of a word.</summary>
    [Theory]
    [InlineData(0.04, "a blow, take")]
    [InlineData(0.15, "atake", 0.15)]
    [InlineData(0.04, "atake", 0.15)] // he hunts for a letter
    [InlineData(0.25, "atake")]
    public void Whoever_types_fast_has_his_hot_keys_sooner(double pause, string expected, double behindFirst = 0.3)
    {
        var heard = "";
        Talk(typed => heard += typed);
        _player.Pointer.Keys.Words.IsHotKey = static key => key == Key.A;
        Listen(Key.A, () => heard += "a blow, ");
        var field = _player.Box<TextField>(0, 0, 300, 40);
        field.Select();
        var at = 1.0;
        foreach (var letter in "he speaks before the blow as he always does") Press(letter, pause);
        _player.Turn();
        _player.Pointer.Keys.Select(null);
        _player.Turn(40, seconds: 0.1);
        at += 4;
        Press('a', 1);
        Press('t', behindFirst);
        foreach (var letter in "ake") Press(letter, pause);
        _player.Turn();
        Assert.Equal(expected, heard);

        void Press(char letter, double before)
        {
            at += before;
            _player.Turn(seconds: before);
            _player.Do(new KeyPressed(letter == ' ' ? Key.Space : (Key)((int)Key.A + letter - 'a'), letter, Modifiers.None, false) { Written = letter, At = at });
        }
    }

    /// <summary>The cursor still stands in the field for the amount when he says something to a friend.</summary>
    [Fact]
    public void Words_typed_into_a_number_are_for_others()
    {
        var (words, bought) = ("", 0);
        var chat = _player.Box<TextField>(0, 300, 300, 40);
        Talk(typed =>
        {
            words += typed;
            chat.Select();
        });
        var number = _player.Box<TextField>(0, 0, 300, 40);
        (number.Accepts, number.Text) = (char.IsAsciiDigit, "1");
        Listen(Key.Enter, () => bought++);
        _player.Click(20, 20).Turn();
        _player.Do(new KeyPressed(Key.Digit5, '5', Modifiers.None, false) { Written = '5' }).Do(new TextTyped("5")).Turn();
        foreach (var letter in "no cheese") _player.Do(new KeyPressed(letter == ' ' ? Key.Space : (Key)((int)Key.A + letter - 'a'), letter, Modifiers.None, false) { Written = letter }).Do(new TextTyped($"{letter}"));
        _player.Turn();
        Assert.Equal(("5", "no cheese", 0), (number.Text, words + chat.Text, bought));
    }

    [Fact]
    public void A_question_mark_is_an_answer()
    {
        var words = "";
        Talk(typed => words += typed);
        _player.Do(new KeyPressed(Key.Slash, '/', Modifiers.Shift, false) { Written = '?' }).Key(Key.Enter).Turn(5);
        Assert.Equal("?\n", words);
    }

    /// <summary>A blow that isn't possible, and the end of the phase right behind it, are no words. But whoever writes at once presses no hot key by that.</summary>
    [Fact]
    public void Whoever_does_not_talk_has_his_commands_after_an_instant()
    {
        var (commands, words) = (0, "");
        var place = Listen(Key.Space, () => commands++);
        Talk(typed => words += typed, isTalking: false);
        _player.Key(Key.A).Key(Key.Space).Turn(8, seconds: 0.03);
        Assert.Equal((1, ""), (commands, words));
        place.Takes = Key.B;
        _player.Key(Key.B).Turn(8, seconds: 0.03);
        Assert.Equal((2, ""), (commands, words));
        _player.Turn(20, seconds: 0.2);
        _player.Key(Key.B).Key(Key.E).Key(Key.S).Key(Key.T).Key(Key.Space).Key(Key.B).Turn();
        Assert.Equal((2, "best b"), (commands, words.ToLowerInvariant()));
    }

    private Listener Listen(Key key, Action heard)
    {
        var listener = _player.Box<Listener>(300, 0, 100, 100);
        (listener.Takes, listener.Heard) = (key, heard);
        _player.Pointer.Keys.Listen(listener);
        return listener;
    }

    private void Talk(Action<string> hear, bool isTalking = true)
    {
        var words = _player.Pointer.Keys.Words;
        (words.MayWrite, words.IsTalking, words.Typed) = (static _ => true, () => isTalking, hear);
    }

    /// <summary>Something asks by itself while he goes through another window by keys, or is gone as he comes.</summary>
    [Fact]
    public void Tab_leads_to_what_asks_by_itself_only_after_a_pause_and_Return_presses_nothing_else_instead()
    {
        var (yes, other) = (0, 0);
        var (first, second) = (_player.Box<Button>(0, 0, 100, 40), _player.Box<Button>(200, 0, 100, 40));
        first.Clicked += () => other++;
        second.Clicked += () => other++;
        var question = _player.Box<Listener>(500, 300, 300, 200);
        var answer = _player.Box<Button>(10, 10, 100, 40, question.Object);
        answer.Clicked += () => yes++;
        _player.Pointer.Keys.ListenWhenEntered(question, question.Object, answer.Object);
        _player.Turn(30);
        Assert.Equal([answer], Press(Key.Tab)); // he has seen it, and comes
        question.Object.Destroy();
        _player.Turn(30);

        Assert.Equal([first], Press(Key.Tab));
        var late = _player.Box<Listener>(500, 300, 300, 200);
        _player.Box<Button>(10, 10, 100, 40, late.Object).Clicked += () => yes++;
        _player.Pointer.Keys.ListenWhenEntered(late, late.Object);
        Assert.Equal([second, first, second], Tab(3)); // he was on his way
        _player.Turn(30);
        late.Object.Destroy();
        _player.Turn();
        _player.Key(Key.Tab).Key(Key.Enter).Turn();
        Assert.Equal((0, 0), (yes, other));
        _player.Key(Key.Enter).Turn();
        Assert.Equal((0, 1), (yes, other));
    }

    /// <summary>He looks before he presses: however long ago it has opened, his next Tab is for the window in which he is.</summary>
    [Fact]
    public void What_asks_by_itself_comes_behind_the_last_control_of_whoever_goes_through_a_window()
    {
        var (first, second) = (_player.Box<Button>(0, 0, 100, 40), _player.Box<Button>(200, 0, 100, 40));
        Assert.Equal([first], Press(Key.Tab));
        var question = _player.Box<Listener>(500, 300, 300, 200);
        var answer = _player.Box<Button>(10, 10, 100, 40, question.Object);
        _player.Pointer.Keys.ListenWhenEntered(question, question.Object, answer.Object);
        _player.Turn(300);
        Assert.False(_player.Pointer.Keys.LeadsOut);
        Assert.Equal([second, answer], Tab(2));
    }

    /// <summary>It may stay for a reason of its own, and Space was meant for what lies below.</summary>
    [Fact]
    public void Whoever_sends_away_what_has_opened_by_itself_presses_nothing_there_with_the_next_key()
    {
        var (yes, escapes) = (0, 0);
        var question = _player.Box<Listener>(500, 300, 300, 200);
        (question.Takes, question.Heard) = (Key.Escape, () => escapes++);
        var answer = _player.Box<Button>(10, 10, 100, 40, question.Object);
        answer.Clicked += () => yes++;
        _player.Pointer.Keys.ListenWhenEntered(question, question.Object, answer.Object);
        _player.Turn(300);
        _player.Key(Key.Escape).Turn();
        _player.Key(Key.Space).Turn();
        Assert.Equal((0, 1), (yes, escapes));
        Assert.Equal([answer], Press(Key.Tab));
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
        dialogs[1].Object.Active = false;
        _player.Key(Key.Escape).Turn();
        Assert.Equal(["box", "window", "hot keys"], heard);
    }

    /// <summary>Something opens in the middle of a word: it gets no key, and the field's own window hears Return.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Return_goes_from_the_field_to_its_own_window(bool isTyping)
    {
        var heard = new List<string>();
        var form = Listen("form", 0);
        var field = _player.Box<TextField>(10, 10, 200, 40, form.Object);
        _player.Pointer.Keys.Listen(form);
        _player.Click(20, 20).Turn();
        if (isTyping) _player.Key(Key.A).Turn();
        var other = Listen("other", 400);
        _player.Pointer.Keys.TakeOver(other, other.Object);
        _player.Key(Key.Enter).Turn();
        Assert.Equal((isTyping ? "form" : "other", isTyping), (heard.Single(), field.IsSelected));
        _player.Click(420, 20).Key(Key.Enter).Turn();
        Assert.Equal("other", heard[^1]);

        Listener Listen(string name, float x)
        {
            var made = _player.Box<Listener>(x, 0, 300, 200);
            (made.Takes, made.Heard) = (Key.Enter, () => heard.Add(name));
            return made;
        }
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
        _player.Press(200, 110).Move(203, 110).Move(145, 300).Release(145, 300).Key(Key.Right).Key(Key.Left).Key(Key.Left).Turn();
        Assert.Equal([10, 6, 2, 4, 2, 0], told);
    }

    private List<Control> Tab(int times) => Press([.. Enumerable.Repeat(Key.Tab, times)]);

    /// <summary>Where the keyboard is after each key.</summary>
    private List<Control> Press(params Key[] keys)
    {
        var seen = new List<Control>();
        foreach (var key in keys)
        {
            _player.Key(key).Turn();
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

    private sealed class Listener : Component, IKeyHandler
    {
        public Key Takes { get; set; }
        public Action? Heard { get; set; }

        public bool OnKey(InputEvent e)
        {
            if (e is not KeyPressed pressed || pressed.Key != Takes) return false;
            Heard?.Invoke();
            return true;
        }
    }
}
