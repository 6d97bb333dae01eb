/*
 * Checks the input events themselves, before any control makes something of them. A Listener among
 * the stage's parts moves them from the screen into _events on the game's thread, while the tests
 * send input through Hands and wait until the list holds what they expect. Each test starts with
 * an empty list and removes its listener at the end.
 */
namespace Ostrel.Tests.Play;

public sealed class InputTests : PlayTest
{
    private readonly List<InputEvent> _events = [];
    private readonly Listener _listener;

    public InputTests(GameScreen screen) : base(screen)
    {
        _listener = new(screen.Stage, _events);
        Screen.Do(_ => Screen.Stage.Parts.Add(_listener));
        // Moves the pointer to a known spot and gives its events two frames to arrive, so that the
        // clearing below removes them along with older ones.
        Hands.Move(new(5, 5));
        Screen.Wait(2);
        Screen.Do(_ => _events.Clear());
    }

    public override void Dispose()
    {
        Screen.Do(_ => Screen.Stage.Parts.Remove(_listener));
        base.Dispose();
    }

    [Fact]
    public void Very_short_clicks_all_arrive_in_their_places()
    {
        for (var i = 0; i < 20; i++) Hands.Click(new(100 + i * 30, 200));
        Screen.Until("20 releases", () => _events.OfType<PointerReleased>().Count() >= 20);
        Screen.Wait(2); // a window manager may bring some twice
        var presses = Screen.Do(_ => _events.OfType<PointerPressed>().ToArray());
        // Places run from x = 100 to 670 in steps of 30. Order, place and button must match, and
        // each press must count as a single click, however quickly it follows the last.
        Assert.Equal(Enumerable.Range(0, 20).Select(i => new PointerPressed(new(100 + i * 30, 200), PointerButton.Left, Clicks: 1)), presses);
    }

    [Fact]
    public void Fast_typing_in_two_layouts_arrives_whole()
    {
        // Opens text input without a field, since letters arrive as TextTyped only while text is
        // edited. They may come in several pieces, so the pieces are joined before comparing.
        Screen.Do(loop => loop.Window.EditText(default, 20));
        Hands.Type("Привет, Ann");
        Screen.Until("all letters", () => string.Concat(_events.OfType<TextTyped>().Select(typed => typed.Text)) == "Привет, Ann");
        Screen.Do(loop => loop.Window.EndText());
    }

    /// <summary>Where there is no field, no letters arrive as text. What is typed there is found by its keys. For shortcuts they are Latin.</summary>
    [Fact]
    public void A_key_tells_what_it_would_write_in_the_players_alphabet()
    {
        Hands.UseLayout(Hands.Russian);
        Screen.Until("the Russian layout", () => Screen.Stage.Service<IScreen>().LabelOf(Key.Q) == "Й");
        Hands.Press(Key.LeftShift, Key.G);
        Hands.Press(Key.H);
        // With Shift, G writes "П", and H alone writes "р". Keys leaves out the press of Shift
        // itself, so index 1 is H, whose Letter stays Latin.
        Screen.Until("both letters", () => Keys().Select(static key => key.Written) .SequenceEqual("Пр"));
        Assert.Equal('h', Keys()[1].Letter);
        Hands.UseLayout(Hands.English);

        KeyPressed[] Keys() => [.. _events.OfType<KeyPressed>().Where(static pressed => pressed.Key != Key.LeftShift)];
    }

    private sealed class Listener(Stage stage, List<InputEvent> events) : IFramePart
    {
        public void TakeInput() => stage.Service<IScreen>().TakeEvents(events);
    }
}
