using Ostrel.Engine.Input;

namespace Ostrel.Engine.Ui;

/// <summary>
/// Whoever talks types on though he has clicked elsewhere meanwhile. A letter with another one right behind it begins a word, and no hot key
/// is meant; so while he talks, a letter waits for that moment.
/// </summary>
internal sealed class WordOrKey(Stage stage, LostWords lostWords)
{
    private const double SecondsBetweenLetters = 0.25;

    private readonly List<InputEvent> _held = [];
    private double _heldAt;

    public Func<bool> IsTalking { get; set; } = static () => false;

    /// <summary>Whether the key has to wait, or has begun a word.</summary>
    /// <param name="begin">Hears the first letters of a word.</param>
    /// <param name="press">Hears what was no word after all.</param>
    public bool Takes(InputEvent e, Action<string> begin, Action<InputEvent> press)
    {
        if (e is not KeyPressed { Repeated: false } pressed) return _held.Count > 0 && Hold(e);
        if (e.IsLetterOrDigit && (_held.Count > 0 || IsTalking()))
        {
            var before = string.Concat(_held.OfType<KeyPressed>().Select(static held => held.Written).Where(static letter => !char.IsControl(letter)));
            if (before == "") before = lostWords.Unheard;
            if (before.All(letter => letter == pressed.Written)) return Hold(e); // twice the same key opens and closes something
            _held.Clear();
            begin(before + pressed.Written);
            return true;
        }
        if (_held.Count > 0 && pressed is { Written: >= ' ', Modifiers: Modifiers.None or Modifiers.Shift } or { Key: Key.LeftShift or Key.RightShift }) return Hold(e);
        Release(press);
        return false;
    }

    /// <summary>Nothing has followed: the keys were no word.</summary>
    public void ReleaseLate(Action<InputEvent> press)
    {
        if (_held.Count > 0 && stage.Time.Watched > _heldAt + SecondsBetweenLetters) Release(press);
    }

    private void Release(Action<InputEvent> press)
    {
        InputEvent[] held = [.. _held];
        _held.Clear();
        foreach (var e in held) press(e);
    }

    private bool Hold(InputEvent e)
    {
        if (e is KeyPressed) _heldAt = stage.Time.Watched;
        _held.Add(e);
        return true;
    }
}
