namespace Ostrel.Client.Interface;

/// <summary>Who has opened a window. Keys belong to whoever asked for them.</summary>
public enum EOpenedBy
{
    /// <summary>The player, with the last thing that he did, though the world may have answered first: Return and Esc are meant for it at once.</summary>
    Player,

    /// <summary>
    /// The player, a while ago: the end of his journey, a new level, a task that is done. It is the same, once he has had the time to see it;
    /// but if he writes or looks at another window by then, it has come by itself.
    /// </summary>
    PlayerBefore,

    /// <summary>Somebody else: an invitation, a message. Keys are not meant for it before the player has clicked into it or has come to it by Tab.</summary>
    Others,
}

/// <summary>What every dialog offers its owner.</summary>
public interface IDialog
{
    /// <summary>It vanishes at the end of the frame.</summary>
    void Close();

    /// <summary>It is gone, whoever closed it: the player, its owner or a change of scene.</summary>
    event Action? OnDialogDestroy;

    SceneObject SceneObject { get; }

    /// <summary>Set before it is shown.</summary>
    EOpenedBy OpenedBy { set; }

    /// <summary>Whether Esc and Return are meant for it now, rather than for a window below.</summary>
    bool HearsKeys { get; }

    /// <summary>The player writes elsewhere now: it says which key leads back.</summary>
    void ShowWay();
}
