using Ostrel.Engine.Input;

namespace Ostrel.Engine.Ui;

/// <summary>
/// What is typed where there is no field: hot keys, or words?
/// - Whoever is in the middle of words goes on with them, though his field has gone or is still to come.
/// - A capital letter begins words. Nobody holds Shift for a hot key.
/// - So do two letters of somebody who talks, unless both are hot keys. Therefore a letter waits a moment for the next one.
/// - So do three letters of anybody else. He has his hot keys after an instant, in which only somebody who writes presses another key.
/// </summary>
public sealed class LostWords
{
    private const double SecondsToWait = 0.4, Instant = 0.12, Shortest = 0.2, SecondsOfPause = 1, SecondsOfWord = 3, Never = double.MinValue;

    private readonly Stage _stage;
    private readonly TypingPace _pace = new();

    /// <summary>Keys that wait until it is known whether they are hot keys or words, and when the first and the last of them were pressed.</summary>
    private readonly List<InputEvent> _waiting = [];
    private double _waitsSince = Never, _pressedAt = Never;

    /// <summary>What he has typed without a field, when he did so last, and how many letters at its beginning were hot keys.</summary>
    private string _text = "";
    private double _typedAt = Never;
    private int _hotKeys;

    /// <summary>When he last wrote into a field, and when he was last in the middle of words without one.</summary>
    private double _inFieldAt = Never, _inWordsAt = Never;

    internal LostWords(Stage stage) => _stage = stage;

    /// <summary>Whether the player may write at any moment. Asked with the key that may begin a word.</summary>
    public Func<Key, bool> MayWrite { get; set; } = static _ => false;

    /// <summary>Whether he is in the middle of a talk.</summary>
    public Func<bool> IsTalking { get; set; } = static () => false;

    public Func<bool> IsFieldComing { get; set; } = static () => false;

    /// <summary>Whether the key has a meaning here, though it may be in vain just now.</summary>
    public Func<Key, bool> IsHotKey { get; set; } = static _ => false;

    /// <summary>Whether the key leads to the field: right before his words it is none of their letters.</summary>
    public Func<Key, bool> LeadsToField { get; set; } = static _ => false;

    /// <summary>Hears words that may be written. A line feed stands for Return.</summary>
    public Action<string>? Typed { get; set; }

    /// <summary>What he has typed since his last hot key.</summary>
    public string Letters => _hotKeys < _text.Length ? _text[_hotKeys..] : "";

    /// <summary>He is in the middle of them, or a letter waits for the next one.</summary>
    internal bool AreGoingOn => _waiting.Count > 0 || IsInWords;

    /// <summary>The player is in the middle of them: a single letter is no word yet.</summary>
    public bool AreWritten => IsRecent && Letters[(Letters.LastIndexOf('\n') + 1)..].Count(char.IsLetterOrDigit) > 1;

    /// <summary>But a space behind a single letter belongs to words.</summary>
    internal bool AreBegun => IsRecent && Letters.Any(char.IsLetterOrDigit);

    /// <summary>He has left a field, and the Return for what he has written there is still to come.</summary>
    public bool AreUnsaid => Now < _inFieldAt + SecondsOfWord;

    private double Now => _stage.Time.Watched;
    private double Patience => !IsTalking() ? Instant
        : WaitingLetters.LastOrDefault() is { } last && IsSpace(last) ? SecondsToWait // between two words he thinks
        : Math.Clamp(_pace.LongestPause, Shortest, SecondsToWait);
    private bool IsRecent => Now < _typedAt + SecondsOfWord;

    // Hot keys or words?

    /// <summary>Whether the key belongs to words, or has to wait until that is known.</summary>
    /// <param name="press">Hears what was no word after all.</param>
    internal bool Take(InputEvent e, Action<InputEvent> press)
    {
        if (e is KeyReleased) return _waiting.Count > 0 ? Wait(e) : IsInWords;
        if (e is not KeyPressed key) return false;
        if (HaveWaitedFor(key) || IsCapital(key) && !WaitingLetters.Any(one => IsSpace(one) || LeadsToField(one.Key))) Release(press);
        if (key.Key is not (Key.Escape or Key.Tab))
        {
            if (IsWord(key)) return TakeWord(key);
            if (MayBecomeWord(key)) return Wait(key);
        }
        Release(press);
        return false;
    }

    private bool IsWord(KeyPressed key)
    {
        if (IsInWords) return true;
        if (!IsWritten(key) || !MayWrite(IsCapital(key) ? Key.None : key.Key)) return false;
        return IsFromField || (key.IsLetterOrDigit ? IsCapital(key) || IsInLetters(key) || BeginsWords(key) : IsBehindWord || IsAnswer(key));
    }

    /// <summary>Every key belongs to them, also Return.</summary>
    private bool IsInWords => IsFieldComing() || AreBlind;

    /// <summary>He is in the middle of them, and sees no cursor.</summary>
    public bool AreBlind => Now <= _inWordsAt + SecondsOfPause;

    private bool IsFromField => Now < _inFieldAt + SecondsOfPause;

    private static bool IsCapital(KeyPressed letter) => letter.Modifiers == Modifiers.Shift && char.IsUpper(letter.Written);

    /// <summary>Nobody looks for the field right behind another letter.</summary>
    private bool IsInLetters(KeyPressed key) => LeadsToField(key.Key) && !IsTalking()
        && (Now < _typedAt + Shortest ? _text + WaitingText : WaitingText) is [.., var before] && before != key.Written;

    /// <summary>Words begin with two letters when he talks, and else with three: so many come before the one that makes them words.</summary>
    private int LettersBefore => IsTalking() ? 1 : 2;

    /// <summary>Twice the same letter is none: that opens and closes something. Nor is a number alone: it may be an amount.</summary>
    private bool BeginsWords(KeyPressed letter) => (Beginning + letter.Written).Any(char.IsLetter) && Beginning.Count(other => other != letter.Written) >= LettersBefore
        && !((IsTalking() || _waiting.Count > 0) && WaitingLetters.Append(letter).All(one => IsHotKey(one.Key)));

    /// <summary>The space behind "I", which was no hot key.</summary>
    private bool IsBehindWord => _waiting.Count == 0 && Beginning.Length >= LettersBefore;

    /// <summary>"?", "+" and ":)" say enough.</summary>
    private bool IsAnswer(KeyPressed sign) => sign.Written > ' ' && _waiting.Count == 0 && IsTalking() && !IsHotKey(sign.Key);

    /// <summary>The next key will tell: a letter of somebody who talks, and what comes right behind it.</summary>
    private bool MayBecomeWord(KeyPressed key) => _waiting.Count == 0
        ? key.IsLetterOrDigit && MayWrite(key.Key)
        : IsWritten(key) || key.Key is Key.LeftShift or Key.RightShift;

    /// <summary>The last key that waits was pressed so long before this one that it was a hot key, though both have come in one frame.</summary>
    private bool HaveWaitedFor(KeyPressed next) => _waiting.OfType<KeyPressed>().LastOrDefault() is { At: > 0 and var before } && next.At > before + Patience;

    private static bool IsSpace(KeyPressed key) => key.Written == ' ';

    private static bool IsWritten(KeyPressed key) => key.Modifiers is Modifiers.None or Modifiers.Shift && !char.IsControl(key.Written);

    private IEnumerable<KeyPressed> WaitingLetters => _waiting.OfType<KeyPressed>().Where(IsWritten);

    /// <summary>What he has typed just now: letters that were no hot keys, and those that wait.</summary>
    private string Beginning => (IsFieldComing() || Now < _typedAt + (IsTalking() ? SecondsOfWord : SecondsOfPause) ? Letters : "") + WaitingText;

    private string WaitingText => string.Concat(WaitingLetters.Select(static key => key.Written));

    private bool Wait(InputEvent e)
    {
        if (_waiting.Count == 0) _waitsSince = Now;
        if (e is KeyPressed) _pressedAt = Now;
        _waiting.Add(e);
        return true;
    }

    /// <summary>Behind the keys of each frame: nothing has followed a letter, so it was a hot key.</summary>
    internal void ReleaseLate(Action<InputEvent> press)
    {
        if (Now > _pressedAt + Patience) Release(press);
    }

    /// <summary>Whatever waits was no word.</summary>
    internal void Release(Action<InputEvent> press)
    {
        InputEvent[] released = [.. _waiting];
        _waiting.Clear();
        foreach (var e in released)
        {
            // "I" was no hot key, so the space behind it is none either, though he hesitates before the next word.
            if (e is KeyPressed { IsLetterOrDigit: false } key && IsWord(key)) TakeWord(key);
            else press(e);
        }
    }

    private bool TakeWord(KeyPressed key)
    {
        if (IsCapital(key) && _waiting.Count == 0 && !IsInWords) Forget(); // what came before were hot keys
        Keep(WereLettersHotKeys ? _text + WaitingText : Beginning);
        _waiting.Clear();
        _inWordsAt = Now;
        if (key.IsReturn) _text += '\n';
        else Add(key);
        if (_text is [var first, var second, ..] && char.IsLower(first) && char.IsUpper(second)) _text = _text[1..]; // "cI am here": he thinks that the chat's key leads there
        HandOver();
        return true;
    }

    /// <summary>Whoever doesn't talk has his hot keys at once, so the first letters of his word may have been taken for some.</summary>
    private bool WereLettersHotKeys => !IsTalking() && (_waiting.Count == 0 ? IsRecent : _waitsSince < _typedAt + Shortest);

    /// <summary>A letter was pressed, wherever it goes.</summary>
    internal void HearPace(KeyPressed letter) => _pace.Hear(letter);

    // In a field

    /// <summary>A field has taken a letter.</summary>
    internal void WriteInField() => (_inFieldAt, _inWordsAt) = (Now, Never);

    /// <summary>Return or Esc: his word is whole, whatever becomes of the field.</summary>
    internal void EndInField() => _inFieldAt = _inWordsAt = Never;

    /// <summary>The field in which he was has gone.</summary>
    internal void LoseField()
    {
        if (IsFromField) _inWordsAt = Now;
    }

    // Without one

    /// <summary>It may be the first letter of a word, though a hot key takes it.</summary>
    internal void Add(KeyPressed key)
    {
        if (!IsWritten(key) && key.Key != Key.Backspace) return;
        var wereHotKeys = Letters == "" && Now > _typedAt + SecondsOfPause; // he has opened something by them, and looked at it
        if ((!IsRecent || wereHotKeys) && !IsFieldComing()) Forget();
        if (IsWritten(key)) _text += key.Written;
        else if (_text != "") _text = _text[..^1];
        _typedAt = Now;
        if ((IsHotKey(key.Key) || LeadsToField(key.Key)) && !IsInWords) WereHotKeys();
    }

    /// <summary>All that he has typed so far.</summary>
    internal void WereHotKeys() => _hotKeys = _text.Length;

    internal void Forget() => (_text, _hotKeys) = ("", 0);

    /// <summary>They come before all that he types until there is a field.</summary>
    public void Keep(string words) => (_text, _hotKeys, _typedAt) = (words, 0, Now);

    /// <summary>Everything that was meant for a field, though it be a single letter. It is there now.</summary>
    public string TakeAll()
    {
        var letters = Letters;
        Forget();
        if (letters.EndsWith('\n')) EndInField();
        else _inFieldAt = Now;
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
}
