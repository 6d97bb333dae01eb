namespace Ostrel.Client;

/// <summary>The program around the client, as far as the client needs it. A test has one of its own.</summary>
public interface IProgram
{
    /// <summary>Two letters: "en", "ru", "uk".</summary>
    string SystemLanguage { get; }

    /// <summary>True while the game can't be seen: its window is minimised, or others cover it.</summary>
    bool IsHidden { get; }

    /// <summary>The graphics card and what drives it, for the log.</summary>
    string DescribeGraphics();

    /// <summary>Shows a page in the system's browser. Only http and https are opened. False when there is no browser.</summary>
    bool OpenAddress(string address);

    /// <summary>
    /// How much of the program's own content has been made, from 0 to 1, while this package is still missing; null if it isn't in the
    /// making.
    /// </summary>
    float? ShareMade(string package) => null;

    /// <summary>The same for all that the game can't begin without.</summary>
    float? ShareReady => null;

    /// <summary>Why content can't be made; empty as long as all is well.</summary>
    string ContentFault => "";

    void Quit();

    /// <summary>Ends the client, and begins it anew in the same window.</summary>
    void StartAgain();
}
