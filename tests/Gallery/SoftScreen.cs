using Ostrel.Engine.Input;

namespace Ostrel.Tests.Gallery;

/// <summary>A window that isn't shown, and the hand of a player in it. Places are canvas units of 1280 x 720 from the upper left corner.</summary>
public sealed class SoftScreen(ISurface surface) : IScreen
{
    private readonly List<InputEvent> _events = [];
    private bool _hasField, _writes;

    public void Point(float x, float y) => _events.Add(new PointerMoved(At(x, y)));
    public void Press(float x, float y, int clicks = 1) => _events.Add(new PointerPressed(At(x, y), PointerButton.Left, clicks));
    public void Release(float x, float y) => _events.Add(new PointerReleased(At(x, y), PointerButton.Left));
    public void Turn(float x, float y, float steps) => _events.Add(new WheelTurned(At(x, y), new(0, steps)));
    public void Type(string text) => _events.Add(new TextTyped(text));

    /// <summary>Key by key, as a person does it: letters come as text, too, if there is a field when they are heard.</summary>
    /// <param name="words">Letters of both alphabets and spaces; a line feed is Return.</param>
    public void Write(string words)
    {
        _writes = true;
        foreach (var letter in words)
        {
            if (letter == '\n') Push(Key.Enter);
            else if (char.IsUpper(letter)) PushWithShift(KeyOf(char.ToLowerInvariant(letter)), letter);
            else Push(KeyOf(letter), letter: letter);
        }
    }

    public void Push(Key key, Modifiers with = Modifiers.None, char? letter = null)
    {
        _events.Add(new KeyPressed(key, '\0', with, false) { Written = letter ?? WrittenBy(key) });
        if (letter is not null) Type($"{letter}");
        _events.Add(new KeyReleased(key));
    }

    public void PushWithShift(Key key, char? letter = null)
    {
        _events.Add(new KeyPressed(Key.LeftShift, '\0', Modifiers.Shift, false) );
        Push(key, Modifiers.Shift, letter);
        _events.Add(new KeyReleased(Key.LeftShift));
    }

    private static char WrittenBy(Key key) => key is >= Key.A and <= Key.Z ? (char)('a' + (key - Key.A)) : key switch
    {
        >= Key.Digit1 and <= Key.Digit9 => (char)('1' + (key - Key.Digit1)),
        Key.Digit0 => '0',
        Key.Space => ' ',
        _ => '\0',
    };

    private static Key KeyOf(char letter) => letter switch
    {
        ' ' => Key.Space,
        '?' => Key.Slash,
        '0' => Key.Digit0,
        >= '1' and <= '9' => (Key)((int)Key.Digit1 + letter - '1'),
        >= 'a' and <= 'z' => (Key)((int)Key.A + letter - 'a'),
        _ => RussianKeys["йцукенгшщзхъфывапролджэячсмитьбю".IndexOf(letter)],
    };

    private static readonly Key[] RussianKeys =
    [
        Key.Q, Key.W, Key.E, Key.R, Key.T, Key.Y, Key.U, Key.I, Key.O, Key.P, Key.LeftBracket, Key.RightBracket,
        Key.A, Key.S, Key.D, Key.F, Key.G, Key.H, Key.J, Key.K, Key.L, Key.Semicolon, Key.Quote,
        Key.Z, Key.X, Key.C, Key.V, Key.B, Key.N, Key.M, Key.Comma, Key.Period,
    ];

    /// <param name="clicks">2 for the second half of a double click.</param>
    public void Click(float x, float y, int clicks = 1)
    {
        Press(x, y, clicks);
        Release(x, y);
    }

    public void RightClick(float x, float y) =>
        _events.AddRange([new PointerMoved(At(x, y)), new PointerPressed(At(x, y), PointerButton.Right, 1), new PointerReleased(At(x, y), PointerButton.Right)]);

    private Vector2 At(float x, float y) => new Vector2(x, y) * surface.Size.X / Canvas.Width;

    public Vector2 Size => surface.Size;
    public float Density => 96;
    public string Clipboard { get; set; } = "";
    public bool FullScreen { get; set; }
    public string LabelOf(Key key) => key.ToString();
    public void EditText(Vector2 caret, float lineHeight) => _hasField = true;
    public void EndText() => _hasField = false;
    public bool GivesText { get; private set; } = true;

    public void TakeEvents(List<InputEvent> events)
    {
        GivesText = _hasField || !_writes; // no system gives text where there is no field
        if (!GivesText) _events.RemoveAll(static e => e is TextTyped);
        _writes = false;
        events.AddRange(_events);
        _events.Clear();
    }
}
