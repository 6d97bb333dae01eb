namespace Ostrel.Client;

/// <summary>The program around the client, as far as the client needs it. A test has one of its own.</summary>
public interface IProgram
{
    /// <summary>Two letters: "en", "ru", "uk".</summary>
    string SystemLanguage { get; }

    /// <summary>Nobody can see the game: its window is minimised, or others cover it.</summary>
    bool IsHidden { get; }

    /// <summary>The graphics card and what drives it, for the log.</summary>
    string DescribeGraphics();

    /// <summary>Shows a page in the system's browser. Only http and https are opened.</summary>
    void OpenAddress(string address);

    void Quit();

    /// <summary>Ends the client, and begins it anew in the same window.</summary>
    void StartAgain();
}
