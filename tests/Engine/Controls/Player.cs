/*
 * Lets tests drive the engine without a real window, by being the IScreen that the PointerSystem
 * reads. Calls such as Click or Key just put events into _events; a Turn runs the Stage, and
 * TakeEvents hands them over in the order of the calls. The input calls return the player, so they
 * can be chained. What the engine asks of the window, such as the pointer shape or text input, is
 * kept in properties for tests to read.
 */
using System.Numerics;
using Ostrel.Engine;
using Ostrel.Engine.Input;
using Ostrel.Engine.Ui;

namespace Ostrel.Tests.Controls;

/// <summary>
/// A player in front of a window of 1280 x 720 who points, clicks and types. Places are canvas units from the lower left corner, which are
/// pixels here. His input arrives with the next frame; several calls before it arrive together.
/// </summary>
internal sealed class Player : IScreen
{
    /// <summary>
    /// Loading typefaces is shared by the players of one thread; each thread gets its own set.
    /// </summary>
    private static readonly ThreadLocal<Typefaces> Faces = new(() => new(ContentBuilder.Letters.TypefaceFiles.All));
    private readonly BlindSurface _surface = new();
    private readonly List<InputEvent> _events = [];

    public Player()
    {
        var log = new Log();
        // Gathers errors and exceptions that the engine logs, so a test can claim that there were
        // none.
        log.Written += entry => { if (entry.Kind is LogKind.Error or LogKind.Exception) Errors.Add(entry.Message); };
        // A fixed start in UTC keeps the stage's clock the same in each run.
        Stage = new(log, new DateTime(2030, 1, 1, 0, 0, 0, DateTimeKind.Utc));
        Stage.Parts.Add(Pointer = new(Stage, this));
        Stage.Parts.Add(new CanvasSystem(Stage, _surface));
        Stage.Provide(Faces.Value!);
        Canvas = Canvas.Create(Stage, "Canvas", 0);
    }

    public Stage Stage { get; }
    public PointerSystem Pointer { get; }
    public Canvas Canvas { get; }
    public List<string> Errors { get; } = [];

    /// <summary>A picture of this size with its lower left corner here.</summary>
    public SceneObject Box(float x, float y, float width, float height, SceneObject? on = null)
    {
        // With a parent given, x and y count from that parent's corner.
        var made = (on ?? Canvas.Object).Add("Box");
        made.Rect().LowerLeft(x, y, width, height);
        made.Add<Picture>();
        return made;
    }

    public T Box<T>(float x, float y, float width, float height, SceneObject? on = null) where T : Component, new() =>
        Box(x, y, width, height, on).Add<T>();

    /// <summary>
    /// At 0.04 seconds a frame, 25 frames make a second.
    /// </summary>
    public void Turn(int frames = 1, double seconds = 0.04)
    {
        for (var i = 0; i < frames; i++) Stage.Turn(seconds);
    }

    public Player Move(float x, float y) => Do(new PointerMoved(At(x, y)));
    /// <summary>
    /// Nothing here counts clicks: a test that means the second click of a double click has to pass
    /// 2 itself.
    /// </summary>
    public Player Press(float x, float y, PointerButton button = PointerButton.Left, int clicks = 1) => Do(new PointerPressed(At(x, y), button, clicks));
    public Player Release(float x, float y, PointerButton button = PointerButton.Left) => Do(new PointerReleased(At(x, y), button));
    public Player Click(float x, float y, PointerButton button = PointerButton.Left, int clicks = 1) => Press(x, y, button, clicks).Release(x, y, button);
    public Player Wheel(float x, float y, float steps) => Do(new WheelTurned(At(x, y), new(0, steps)));
    /// <summary>
    /// Goes by way of the middle, so there are two moves between press and release.
    /// </summary>
    public Player Drag(float x, float y, float toX, float toY) => Press(x, y).Move((x + toX) / 2, (y + toY) / 2).Move(toX, toY).Release(toX, toY);

    /// <summary>Presses a key as a keyboard does: what it prints arrives as text, but only while text is wanted.</summary>
    public Player Key(Key key, Modifiers with = Modifiers.None)
    {
        // Relies on A to Z following one another in the enum: C is two after A and gives 'c'.
        // Other keys have no letter, and Shift does not change it.
        var letter = key is >= Engine.Input.Key.A and <= Engine.Input.Key.Z ? (char)('a' + (key - Engine.Input.Key.A)) : '\0';
        return Do(new KeyPressed(key, letter, with, false) { Written = key switch { Engine.Input.Key.Space => ' ', Engine.Input.Key.Comma => ',', _ => letter } }).Do(new KeyReleased(key));
    }

    /// <summary>
    /// Sends the text alone, one event for each char, without any key being pressed.
    /// </summary>
    public Player Type(string text)
    {
        foreach (var letter in text) Do(new TextTyped(letter.ToString()));
        return this;
    }

    public Player Do(InputEvent e)
    {
        _events.Add(e);
        return this;
    }

    /// <summary>
    /// The window counts y from the top: with a height of 720, y = 100 becomes 620.
    /// </summary>
    private Vector2 At(float x, float y) => new(x, Size.Y - y);

    // The window

    public Vector2 Size { get => _surface.Size; set => _surface.Size = value; }
    public float Density => 96;
    public string Clipboard { get; set; } = "";
    public bool FullScreen { get; set; }
    public bool EditsText { get; private set; }
    public PointerShape Shape { get; private set; }
    public void ShowPointer(PointerShape shape) => Shape = shape;
    public string LabelOf(Key key) => key.ToString();
    public Vector2 Caret { get; private set; }
    /// <summary>
    /// Remembers that text is wanted and where; the line height is not used.
    /// </summary>
    public void EditText(Vector2 caret, float lineHeight) => (EditsText, Caret) = (true, caret);
    public void EndText() => EditsText = false;

    public void TakeEvents(List<InputEvent> events)
    {
        // Adds to the engine's list and then empties its own, so an event arrives once.
        events.AddRange(_events);
        _events.Clear();
    }
}
