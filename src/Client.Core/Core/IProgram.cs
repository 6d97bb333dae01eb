namespace Ostrel.Client;

/// <summary>The program around the client, as far as the client needs it. A test has one of its own.</summary>
public interface IProgram
{
    /// <summary>Two letters: "en", "ru", "uk".</summary>
    string SystemLanguage { get; }

    /// <summary>Nobody can see the game: its window is minimised, or others cover it.</summary>
    bool IsHidden { get; }

    /// <summary>Machine and graphics, a line each, for the log.</summary>
    string Describe();

    /// <summary>Shows a page in the system's browser. Only http and https are opened.</summary>
    void OpenAddress(string address);

    void Quit();

    /// <summary>Ends the client, and begins it anew in the same window.</summary>
    void StartAgain();
}
