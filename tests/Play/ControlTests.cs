/*
 * Tries buttons, scroll areas, lists and text fields with clicks and keys that pass through the X
 * server. Each test builds its controls inside Screen.Do, which runs between two frames on the
 * game's thread, acts through Hands, which doesn't wait for the game, and then polls with
 * Screen.Until. All tests share one window and stage, so the constructor adds a canvas and two
 * frame parts, and Dispose takes them away again.
 */
using Ostrel.ContentBuilder.Letters;

namespace Ostrel.Tests.Play;

/// <summary>Controls under a real mouse and keyboard, at 25 frames a second.</summary>
public sealed class ControlTests : PlayTest
{
    private readonly SceneObject _canvas;
    private readonly IFramePart[] _parts;

    public ControlTests(GameScreen screen) : base(screen) => (_canvas, _parts) = Screen.Do(loop =>
    {
        var stage = Screen.Stage;
        stage.Provide(new Typefaces(TypefaceFiles.All));
        IFramePart[] parts = [new PointerSystem(stage, loop.Window), new CanvasSystem(stage, loop.Surface)];
        stage.Parts.AddRange(parts);
        return (Canvas.Create(stage, "Canvas", 0).Object, parts);
    });

    /// <summary>
    /// The canvas goes first, and a frame passes while both parts still run; only then are they
    /// removed. The base comes last because it asserts that no error was logged, so errors from
    /// this cleanup count too.
    /// </summary>
    public override void Dispose()
    {
        Screen.Do(_ => _canvas.Destroy());
        Screen.Wait(1);
        Screen.Do(_ => Screen.Stage.Parts.RemoveAll(_parts.Contains));
        base.Dispose();
    }

    /// <summary>Places are pixels of a window of 1280 x 720 from its upper left corner.</summary>
    private static T Make<T>(SceneObject on, float x, float y, float width, float height) where T : Component, new()
    {
        var made = on.Add(typeof(T).Name);
        made.Rect().UpperLeft(x, y, width, height);
        made.Add<Picture>().Colour = new(0.2f, 0.3f, 0.4f);
        return made.Add<T>();
    }

    [Fact]
    public void Twenty_very_short_clicks_are_twenty_clicks()
    {
        var clicks = 0;
        Screen.Do(_ => Make<Button>(_canvas, 100, 100, 200, 60).Clicked = () => clicks++);
        Screen.Wait(1);
        for (var i = 0; i < 20; i++) Hands.Click(new(150 + i, 130));
        Screen.Until("20 clicks", () => clicks >= 20);
        // Until is content with twenty or more, so three further frames give a surplus click time
        // to show before the exact count.
        Screen.Wait(3);
        Assert.Equal(20, clicks);
    }

    [Fact]
    public void The_upper_of_two_windows_takes_the_click_and_a_drag_cancels_it()
    {
        var heard = "";
        Screen.Do(_ =>
        {
            Make<Button>(_canvas, 100, 100, 300, 300).Clicked = () => heard += "lower ";
            var upper = Make<ScrollArea>(_canvas, 200, 200, 300, 300);
            upper.Content = upper.Object.Add("Content").Rect().AlongTop(2000);
            Make<Button>(upper.Content.Object, 0, 0, 300, 2000).Clicked = () => heard += "upper ";
        });
        Screen.Wait(1);
        // This point lies in both windows, which cover 100 to 400 and 200 to 500, so the click
        // shows which one wins. The press after it starts at the same point.
        Hands.Click(new(300, 300));
        Hands.Press();
        Screen.Wait(1); // a window manager may hold back a move that comes with the press
        Hands.Move(new(300, 250));
        Hands.Release();
        Hands.Click(new(150, 150));
        // The click at (150, 150) meets the lower button alone and marks the end: when it is
        // heard, the drag has been dealt with. A drag taken for a click would give "upper upper
        // lower ".
        Screen.Until("the last click", () => heard.EndsWith("lower ", StringComparison.Ordinal));
        Assert.Equal("upper lower ", heard);
    }

    [Fact]
    public void Ten_thousand_rows_scroll_with_only_those_in_view_alive()
    {
        var list = Screen.Do(_ =>
        {
            var made = Make<RecyclingList>(_canvas, 100, 100, 300, 400);
            made.Object.Add<Mask>();
            made.Row = made.Object.Add("Row");
            made.Row.Rect().AlongTop(39.5f);
            made.Row.Add<Label>();
            made.Fill = (row, item) => row.Get<Label>()!.Text = $"Row {item}";
            made.Count = 10_000;
            return made;
        });
        Screen.Wait(1);
        Hands.Move(new(200, 300));
        Hands.Turn(-40);
        Screen.Until("40 steps down", () => list.Area.Offset.Y >= 40 * list.Area.WheelStep - 1);
        Assert.Equal((60, "Row 60"), Screen.Do(_ => (list.First, list.Shown[0].Get<Label>()!.Text)));
        // A view of 400 holds about 10.1 rows of 39.5, so 11 or 12 are at least partly visible;
        // the range leaves room for one more, far from the ten thousand.
        Assert.InRange(Screen.Do(_ => list.Area.Content!.Object.Children.Count), 11, 13);
    }

    /// <summary>Some or all of it arrives in the frame of the click, when the system has not yet been asked for text.</summary>
    [Fact]
    public void Whoever_types_right_behind_his_click_loses_no_letter()
    {
        var field = Screen.Do(_ => Make<TextField>(_canvas, 100, 100, 300, 40));
        for (var times = 1; times <= 10; times++)
        {
            Screen.Wait(2);
            Hands.Click(new(200, 120));
            Hands.Type("Hello, Ann ");
            Screen.Until("all letters", () => field.Text == "Hello, Ann ");
            // Empties the field and deselects it, so that the next round's click has to start the
            // editing anew.
            Screen.Do(_ => { field.Text = ""; Screen.Stage.Service<PointerSystem>().Keys.Select(null); });
        }
    }

    [Fact]
    public void Both_alphabets_are_typed_fast_copied_and_pasted()
    {
        var (first, second) = Screen.Do(_ => (Make<TextField>(_canvas, 100, 100, 300, 40), Make<TextField>(_canvas, 100, 200, 300, 40)));
        Screen.Wait(1);
        Hands.Click(new(200, 120));
        // Here the selection is awaited before typing, unlike in the test above.
        Screen.Until("the field is edited", () => first.IsSelected);
        // Type changes the layout on the way, from Russian to English at the comma, and ends in
        // English, so the shortcuts below are pressed in that layout.
        Hands.Type("Привет, Ann");
        Screen.Until("all letters", () => first.Text == "Привет, Ann");
        Hands.Press(Key.LeftControl, Key.A);
        Hands.Press(Key.LeftControl, Key.C);
        // Tab has to move the selection to the second field, or the paste would not land there.
        Hands.Press(Key.Tab);
        Hands.Press(Key.LeftControl, Key.V);
        Screen.Until("the text arrives in the second field", () => second.Text == "Привет, Ann");
    }
}
