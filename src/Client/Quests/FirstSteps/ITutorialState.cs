namespace Ostrel.Client.Quests;

/// <summary>One lesson of a newcomer. It may be shown many times: in every place, and after every window that lay over it.</summary>
public interface ITutorialState
{
    /// <summary>Raised when the player has done what the lesson asks.</summary>
    event Action? OnComplete;

    /// <summary>Whether the player who has done it never begins before the next one again.</summary>
    bool IsPersistent { get; }

    /// <summary>The lesson after this one; -1 for the one with the next number.</summary>
    int GetNextStateIndex();

    /// <summary>Begins the lesson.</summary>
    void Init();

    /// <summary>The same, as soon as there is a place.</summary>
    void AfterSceneLoadCompleteInit();

    /// <summary>Says and shows what to do here and now.</summary>
    void Show();

    void Hide();

    /// <summary>Ends the lesson, and with it all that it listened to and locked.</summary>
    void Destroy();
}
