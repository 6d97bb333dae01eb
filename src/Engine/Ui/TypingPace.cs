using Ostrel.Engine.Input;

namespace Ostrel.Engine.Ui;

/// <summary>How fast the player types: the usual pause between two of his letters.</summary>
internal sealed class TypingPace
{
    /// <summary>After a longer pause he has thought, or begun something else.</summary>
    private const double SecondsToThink = 0.5;

    private const double Step = 1.15, Slowest = 3;

    private double _writtenAt, _pause = 0.15;

    /// <summary>In the middle of a word he hardly ever waits longer.</summary>
    public double LongestPause => _pause * Slowest;

    public void Hear(KeyPressed letter)
    {
        if (letter.At <= 0 || letter.Repeated || !letter.IsLetterOrDigit) return;
        var pause = letter.At - _writtenAt;
        _writtenAt = letter.At;
        if (pause < SecondsToThink) _pause *= pause > _pause ? Step : 1 / Step;
    }
}
