using Ostrel.Engine.Input;

namespace Ostrel.Engine.Ui;

/// <summary>
/// What is typed where there is no field: hot keys, or words. Words are meant by whoever was in the middle of one when his field went, or whose
/// field is still coming. Whoever talks may write on at any moment: a letter with another one right behind it is no hot key, so it has to wait
/// for that moment, and one that is a word by itself has to be pressed twice. For all others hot keys answer at once, and it takes three letters
/// to make a word.
/// </summary>
public sealed class LostWords
{
    private const double ShortestWait = 0.2, LongestWait = 0.4, SecondsOfPause = 1, SecondsOfWord = 3, SecondsOfThought = 10, Never = double.MinValue;

    /// <summary>Letters that are whole words, in the languages of the game. Behind them one may think for a while.</summary>
    private const string LetterWords = "aiавикосуя";

    private readonly Stage _stage;
    private readonly List<InputEvent> _held = [];
    private string _text = "";
    private int _heard;
    private bool _meansKeys;
    private double _typedAt = Never, _heldAt = Never, _inFieldAt = Never, _wordAt = Never, _pace;

    internal LostWords(Stage stage) => _stage = stage;

    /// <summary>Whether the player may write at any moment. Asked with the key that may begin a word.</summary>
    public Func<Key, bool> MayWrite { get; set; } = static _ => false;

    /// <summary>Whether he is in the middle of a talk.</summary>
    public Func<bool> IsTalking { get; set; } = static () => false;

    public Func<bool> IsFieldComing { get; set; } = static () => false;

    /// <summary>Hears words that may be written. A line feed stands for Return.</summary>
    public Action<string>? Typed { get; set; }

    /// <summary>He has pressed a letter alone that is a word, too. No for a hot key that he means even so; else he may be told how to use it.</summary>
    public Func<Key, bool> Doubt { get; set; } = static _ => true;

    /// <summary>What no hot key has heard.</summary>
    public string Letters => _heard < _text.Length ? _text[_heard..] : "";

    /// <summary>The player is in the middle of them. One letter may have been a hot key that nobody has heard.</summary>
    public bool AreWritten => IsInWord && Letters[(Letters.LastIndexOf('\n') + 1)..].Count(char.IsLetterOrDigit) > 1;

    /// <summary>But a space behind it belongs to words.</summary>
    internal bool AreBegun => (IsInWord || IsThinking) && Letters.Any(char.IsLetterOrDigit);

    /// <summary>He has left a field, and the Return for what he has written there is still to come.</summary>
    public bool AreUnsaid => Now < _inFieldAt + SecondsOfWord;

    private double Now => _stage.Time.Watched;
    private bool IsInWord => Now < _typedAt + SecondsOfWord;

    /// <summary>About what comes behind "I".</summary>
    private bool IsThinking => IsLetterWord(Letters) && IsTalking() && Now < _typedAt + SecondsOfThought;

    private bool IsInMiddle => IsFieldComing() || Now <= _wordAt + SecondsOfPause;
    private bool IsFromField => Now < _inFieldAt + SecondsOfPause;

    /// <summary>Whether the key belongs to words, or has to wait until that is known.</summary>
    /// <param name="press">Hears what was no word after all.</param>
    internal bool Take(InputEvent e, Action<InputEvent> press)
    {
        if (e is not KeyPressed key) return e is KeyReleased && (_held.Count > 0 ? Hold(e) : IsInMiddle); // with Shift it was a capital
        if (char.IsUpper(key.Written) && Letters is [var alone] && char.IsLower(alone)) Forget(); // it begins a sentence, and what came before was a hot key in vain
        if (key.Key is not (Key.Escape or Key.Tab))
        {
            if (IsWord(key)) return TakeWord(key);
            if (MayBecomeWord(key)) return Hold(e);
        }
        Release(press);
        return false;
    }

    /// <summary>Whoever is in the middle of words goes on with them, and a letter right behind another one is no hot key.</summary>
    private bool IsWord(KeyPressed key)
    {
        if (IsInMiddle) return true;
        if (key.IsReturn) return _held.Count > 0 && AreUnsaid;
        var mayWrite = MayWrite(key.Key);
        if (mayWrite && IsFromField && IsWritten(key)) return true;
        if (!mayWrite && _held.Count == 0) return false;
        var least = IsTalking() ? 1 : 2;
        return key.IsLetterOrDigit
            ? Beginning.Count(other => other != key.Written) >= least // twice the same key opens and closes something
            : _held.Count == 0 && (IsThinking || Beginning.Length >= least) && IsWritten(key); // a space behind letters that were no hot keys
    }

    /// <summary>What comes right behind it will tell.</summary>
    private bool MayBecomeWord(KeyPressed key) => _held.Count == 0
        ? key.IsLetterOrDigit && IsTalking() && MayWrite(key.Key)
        : key.Repeated || IsWritten(key) || key.Key is Key.LeftShift or Key.RightShift;

    /// <summary>Behind the keys of each frame: nothing has followed a letter, so it was a hot key.</summary>
    internal void ReleaseLate(Action<InputEvent> press)
    {
        if (_held.Count > 0 && Now > _heldAt + Math.Clamp(2 * _pace, ShortestWait, LongestWait)) Release(press);
    }

    /// <summary>A field has taken a letter. Whoever types slowly has his hot keys a little later.</summary>
    internal void WriteInField()
    {
        const double frame = 0.02, share = 0.2;
        if (Now - _inFieldAt is > frame and < SecondsOfPause and var between) _pace += (between - _pace) * share;
        (_inFieldAt, _wordAt, _meansKeys) = (Now, Never, false);
    }

    /// <summary>Return or Esc: his word is whole, whatever becomes of the field.</summary>
    /// <param name="leaves">He wants his hot keys back.</param>
    internal void EndInField(bool leaves)
    {
        _inFieldAt = _wordAt = Never;
        _meansKeys |= leaves;
    }

    /// <summary>The field in which he was has gone.</summary>
    internal void LoseField()
    {
        if (IsFromField) _wordAt = Now;
    }

    /// <summary>A hot key may still take it, but it is the first letter of a word, too.</summary>
    internal void Add(KeyPressed key)
    {
        if (!IsWritten(key) && key.Key != Key.Backspace) return;
        if (!IsInWord && !IsFieldComing()) Forget();
        if (IsWritten(key)) _text += key.Written;
        else if (_text != "") _text = _text[..^1];
        _typedAt = Now;
    }

    /// <summary>A hot key was one.</summary>
    internal void Hear(InputEvent e)
    {
        _heard = _text.Length;
        _meansKeys |= e is KeyPressed key && IsLetterWord($"{key.Written}");
    }

    internal void Forget() => (_text, _heard) = ("", 0);

    /// <summary>They come before all that he types until there is a field.</summary>
    public void Keep(string words) => (_text, _heard, _typedAt) = (words, 0, Now);

    /// <summary>Everything that was meant for a field, though it be a single letter. It is there now.</summary>
    public string TakeAll()
    {
        var letters = Letters;
        PutInField(letters);
        return letters;
    }

    /// <summary>Return was pressed. Tells whether it has ended words.</summary>
    internal bool End()
    {
        if (!AreWritten)
        {
            if (!_text.Contains('\n')) Forget();
            return false;
        }
        HandOver(); // without the Return: he may have meant hot keys
        return true;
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
        if (!MayWrite(Key.None)) Forget();
        else if (Typed is { } find)
        {
            var words = _text;
            PutInField(words);
            find(words);
        }
    }

    /// <summary>They are in a field now.</summary>
    private void PutInField(string words)
    {
        Forget();
        (_inFieldAt, _wordAt) = words.EndsWith('\n') ? (Never, Never) : (Now, _wordAt);
    }

    private static bool IsWritten(KeyPressed key) => key.Modifiers is Modifiers.None or Modifiers.Shift && !char.IsControl(key.Written);

    /// <summary>What he has typed just now: letters that nobody has heard, and those that wait.</summary>
    private string Beginning => (IsFieldComing() || Now < _typedAt + (IsTalking() ? SecondsOfWord : SecondsOfPause) ? Letters : "")
        + string.Concat(_held.OfType<KeyPressed>().Select(static key => key.Written).Where(static written => written >= ' '));

    private bool TakeWord(KeyPressed key)
    {
        Keep(_held.Count > 0 ? Beginning : IsThinking ? Letters : IsInWord && !IsTalking() ? _text : Beginning); // its first letter may have been taken for a hot key
        _held.Clear();
        (_wordAt, _meansKeys) = (Now, false);
        if (key.IsReturn) _text += '\n';
        else Add(key);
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
            else if (e is KeyPressed letter && IsDoubtful(letter) && Doubt(letter.Key)) Add(letter);
            else press(e);
        }
    }

    /// <summary>"A" alone: he may still think about what comes behind it. Pressed once more it is no word, and none any more until he speaks again.</summary>
    private bool IsDoubtful(KeyPressed key) => IsTalking() && !_meansKeys && MayWrite(key.Key) && IsLetterWord($"{key.Written}") && !(IsThinking && Letters == $"{key.Written}");

    private static bool IsLetterWord(string text) => text.Length == 1 && LetterWords.Contains(char.ToLowerInvariant(text[0]));
}
