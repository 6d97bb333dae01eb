namespace Ostrel.Engine.Ui;

/// <summary>
/// Letters that nobody hears. Whoever writes where there is no field believes that he is in the chat: his Return is no answer to the window
/// that lies over it. A single letter was a hot key.
/// </summary>
internal sealed class LostWords(Stage stage)
{
    private const double SecondsOfWord = 3;

    private int _letters;
    private double _lastAt;

    /// <summary>The last letter is a moment ago.</summary>
    private bool GoesOn => stage.Time.RealNow - _lastAt < SecondsOfWord;

    public void Add() => (_letters, _lastAt) = (GoesOn ? _letters + 1 : 1, stage.Time.RealNow);

    public void Forget() => _letters = 0;

    /// <summary>For Return: whether it ends such a word.</summary>
    public bool End()
    {
        var ends = _letters > 1 && GoesOn;
        Forget();
        return ends;
    }
}
