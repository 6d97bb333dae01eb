using Ostrel.Engine.Input;

namespace Ostrel.Engine.Ui;

/// <summary>
/// What is typed where there is no field: hot keys, or words. Whoever is in the middle of words goes on with them, though his field has gone or is
/// still to come. Whoever talks begins with two letters, unless all are hot keys, and so a letter waits a moment for the next one. All others have
/// their hot keys at once, and begin with three letters.
/// </summary>
public sealed class LostWords
{
    private const double SecondsToWait = 0.25, SecondsOfPause = 1, SecondsOfWord = 3, Never = double.MinValue;

    private readonly Stage _stage;
    private readonly List<InputEvent> _held = [];
    private string _text = "";
    private int _heard;
    private double _typedAt = Never, _heldAt = Never, _inFieldAt = Never, _wordAt = Never;

    internal LostWords(Stage stage) => _stage = stage;

    /// <summary>Whether the player may write at any moment. Asked with the key that may begin a word.</summary>
    public Func<Key, bool> MayWrite { get; set; } = static _ => false;

    /// <summary>Whether he is in the middle of a talk.</summary>
    public Func<bool> IsTalking { get; set; } = static () => false;

    public Func<bool> IsFieldComing { get; set; } = static () => false;

    /// <summary>Whether the key has a meaning here, though it may be in vain just now.</summary>
    public Func<Key, bool> IsHotKey { get; set; } = static _ => false;

    /// <summary>Hears words that may be written. A line feed stands for Return.</summary>
    public Action<string>? Typed { get; set; }

    /// <summary>What was no hot key.</summary>
    public string Letters => _heard < _text.Length ? _text[_heard..] : "";

    /// <summary>The player is in the middle of them.</summary>
    public bool AreWritten => IsInWord && Letters[(Letters.LastIndexOf('\n') + 1)..].Count(char.IsLetterOrDigit) > 1;

    /// <summary>A space behind a single letter belongs to words, too.</summary>
    internal bool AreBegun => IsInWord && Letters.Any(char.IsLetterOrDigit);

    /// <summary>He has left a field, and the Return for what he has written there is still to come.</summary>
    public bool AreUnsaid => Now < _inFieldAt + SecondsOfWord;

    private double Now => _stage.Time.Watched;
    private bool IsInWord => Now < _typedAt + SecondsOfWord;
    private bool IsInMiddle => IsFieldComing() || Now <= _wordAt + SecondsOfPause;
    private bool IsFromField => Now < _inFieldAt + SecondsOfPause;

    /// <summary>Whether the key belongs to words, or has to wait until that is known.</summary>
    /// <param name="press">Hears what was no word after all.</param>
    internal bool Take(InputEvent e, Action<InputEvent> press)
    {
        if (e is not KeyPressed key) return e is KeyReleased && (_held.Count > 0 ? Hold(e) : IsInMiddle);
        if (key.Key is not (Key.Escape or Key.Tab))
        {
            if (IsWord(key)) return TakeWord(key);
            if (_held.Count > 0 ? IsWritten(key) || key.Key is Key.LeftShift or Key.RightShift : key.IsLetterOrDigit && IsTalking() && MayWrite(key.Key)) return Hold(e);
        }
        Release(press);
        return false;
    }

    private bool IsWord(KeyPressed key)
    {
        if (IsInMiddle) return true;
        if (!IsWritten(key) || !MayWrite(key.Key)) return false;
        if (IsFromField) return true;
        var (before, least) = (Beginning, IsTalking() ? 1 : 2);
        if (!key.IsLetterOrDigit) return _held.Count == 0 && before.Length >= least; // a space behind "I"
        return before.Count(other => other != key.Written) >= least // twice the same key opens and closes something
            && !(IsTalking() && _held.OfType<KeyPressed>().Where(IsWritten).Append(key).All(one => IsHotKey(one.Key)));
    }

    /// <summary>Behind the keys of each frame: nothing has followed a letter, so it was a hot key.</summary>
    internal void ReleaseLate(Action<InputEvent> press)
    {
        if (_held.Count > 0 && Now > _heldAt + SecondsToWait) Release(press);
    }

    /// <summary>A field has taken a letter.</summary>
    internal void WriteInField() => (_inFieldAt, _wordAt) = (Now, Never);

    /// <summary>Return or Esc: his word is whole, whatever becomes of the field.</summary>
    internal void EndInField() => _inFieldAt = _wordAt = Never;

    /// <summary>The field in which he was has gone.</summary>
    internal void LoseField()
    {
        if (IsFromField) _wordAt = Now;
    }

    /// <summary>It may be the first letter of a word, though a hot key takes it.</summary>
    internal void Add(KeyPressed key)
    {
        if (!IsWritten(key) && key.Key != Key.Backspace) return;
        if (!IsInWord && !IsFieldComing()) Forget();
        if (IsWritten(key)) _text += key.Written;
        else if (_text != "") _text = _text[..^1];
        _typedAt = Now;
        if (IsHotKey(key.Key) && !IsInMiddle) Hear();
    }

    /// <summary>What was typed so far were hot keys.</summary>
    internal void Hear() => _heard = _text.Length;

    internal void Forget() => (_text, _heard) = ("", 0);

    /// <summary>They come before all that he types until there is a field.</summary>
    public void Keep(string words) => (_text, _heard, _typedAt) = (words, 0, Now);

    /// <summary>Everything that was meant for a field, though it be a single letter. It is there now.</summary>
    public string TakeAll()
    {
        var letters = Letters;
        Forget();
        (_inFieldAt, _wordAt) = letters.EndsWith('\n') ? (Never, Never) : (Now, _wordAt);
        return letters;
    }

    /// <summary>Return was pressed. Tells whether it has ended words.</summary>
    internal bool End()
    {
        var areWritten = AreWritten;
        if (areWritten) HandOver(); // without the Return: he may have meant hot keys
        else if (!_text.Contains('\n')) Forget();
        return areWritten;
    }

    /// <summary>Return was pressed, and nobody else has taken it: it ends what stands in the field that he has left.</summary>
    internal void EndLate()
    {
        Keep("\n");
        HandOver();
    }

    /// <summary>Gives them to whoever finds a field for them. Between two places there is nobody, and they wait.</summary>
    private void HandOver()
    {
        if (IsFieldComing()) return;
        if (MayWrite(Key.None)) Typed?.Invoke(TakeAll());
        else Forget();
    }

    private static bool IsWritten(KeyPressed key) => key.Modifiers is Modifiers.None or Modifiers.Shift && !char.IsControl(key.Written);

    /// <summary>What he has typed just now: letters that were no hot keys, and those that wait.</summary>
    private string Beginning => (IsFieldComing() || Now < _typedAt + (IsTalking() ? SecondsOfWord : SecondsOfPause) ? Letters : "")
        + string.Concat(_held.OfType<KeyPressed>().Where(IsWritten).Select(static key => key.Written));

    private bool TakeWord(KeyPressed key)
    {
        Keep(_held.Count == 0 && IsInWord && !IsTalking() ? _text : Beginning); // its first letter may have been taken for a hot key
        _held.Clear();
        _wordAt = Now;
        if (key.IsReturn) _text += '\n';
        else Add(key);
        if (_text is [var first, var second, ..] && char.IsLower(first) && char.IsUpper(second)) _text = _text[1..]; // "cI am here": he thinks that the chat's key leads there
        HandOver();
        return true;
    }

    private bool Hold(InputEvent e)
    {
        if (e is KeyPressed) _heldAt = Now;
        _held.Add(e);
        return true;
    }

    private void Release(Action<InputEvent> press)
    {
        InputEvent[] held = [.. _held];
        _held.Clear();
        foreach (var e in held)
        {
            // "I" was no hot key, so the space behind it is none either, though he hesitates before the next word.
            if (e is KeyPressed { IsLetterOrDigit: false } key && IsWord(key)) TakeWord(key);
            else press(e);
        }
    }
}
