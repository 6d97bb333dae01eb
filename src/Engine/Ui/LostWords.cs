using Ostrel.Engine.Input;

namespace Ostrel.Engine.Ui;

/// <summary>
/// What is typed where there is no field. Whoever does that believes that he is in one: the Return behind his words is no answer to the
/// window that lies there. A single letter was a hot key. But where his field has gone in the middle of a word, every letter is meant for it,
/// until he pauses.
/// </summary>
internal sealed class LostWords(Stage stage)
{
    private const double SecondsOfWord = 3, SecondsOfPause = 1;

    private string _text = "";
    private int _unheard, _heard;
    private long _fieldComesIn = -1;
    private double _at, _wroteAt = double.MinValue, _cutOffAt = double.MinValue;

    /// <summary>The player is in the middle of them.</summary>
    public bool AreWritten => _unheard > 1 && IsInWord;

    /// <summary>One letter may have been a hot key that nobody has heard. But a space behind it belongs to words.</summary>
    public bool AreBegun => _unheard > 0 && IsInWord;

    /// <summary>What he has typed just now and nobody has heard.</summary>
    public string Unheard => _unheard > 0 && Now < _at + SecondsOfPause && _heard < _text.Length ? _text[_heard..] : "";

    /// <summary>He hasn't noticed yet that his field has gone, or that the next one has no cursor yet.</summary>
    public bool AreCutOff => AwaitsField || Now <= _cutOffAt + SecondsOfPause;

    /// <summary>He has opened a field, and it is about to get the cursor.</summary>
    public bool AwaitsField => stage.FrameNumber <= _fieldComesIn || IsFieldComing();

    public Func<bool> IsFieldComing { get; set; } = static () => false;

    private double Now => stage.Time.Watched;
    private bool IsInWord => Now - _at < SecondsOfWord;

    /// <summary>A field has taken a letter.</summary>
    public void WriteInField() => _wroteAt = Now;

    /// <summary>Return: his word is whole, whatever becomes of the field.</summary>
    public void EndInField() => _wroteAt = _cutOffAt = double.MinValue;

    /// <summary>The field in which he was has gone.</summary>
    public void LoseField()
    {
        if (Now < _wroteAt + SecondsOfPause) _cutOffAt = Now;
    }

    /// <summary>A field gets the cursor in the next frame. That may be a long one.</summary>
    public void AwaitField()
    {
        Forget();
        _fieldComesIn = stage.FrameNumber + 1;
    }

    public void Keep(string letters) => (_text, _at) = (letters, Now);

    /// <summary>He writes on without his field.</summary>
    public void GoOn(KeyPressed key)
    {
        _cutOffAt = Now;
        if (key.IsReturn) _text += '\n';
        else Add(key);
        Miss();
    }

    /// <summary>No field has taken it. A hot key may still do so, but it is the first letter of a word, too.</summary>
    public void Add(KeyPressed key)
    {
        if (key.Modifiers is not (Modifiers.None or Modifiers.Shift)) return;
        if (!IsInWord && !AwaitsField) Forget();
        if (key.Key == Key.Backspace && _text != "") _text = _text[..^1];
        else if (!char.IsControl(key.Written)) _text += key.Written;
        else return;
        _at = Now;
    }

    /// <summary>Nobody at all has heard a letter.</summary>
    public void Miss() => (_unheard, _at) = (_unheard + 1, Now);

    /// <summary>A hot key was one.</summary>
    public void Hear() => (_unheard, _heard) = (0, _text.Length);

    public void Forget() => (_text, _unheard, _heard) = ("", 0, 0);

    /// <summary>Everything that was meant for a field, though it be a single letter. It is there now.</summary>
    public string TakeAll()
    {
        var letters = _text;
        Forget();
        EndInField();
        _fieldComesIn = -1;
        return letters;
    }

    /// <summary>Return was pressed. Gives the words that it ends; null if there are none.</summary>
    public string? End()
    {
        var words = AreWritten ? _text : null;
        Forget();
        return words;
    }
}
