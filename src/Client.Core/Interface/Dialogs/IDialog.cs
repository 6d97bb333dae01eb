namespace Ostrel.Client.Interface;

/// <summary>What has opened a window. This decides from when on the window hears keys.</summary>
public enum EOpenedBy
{
    /// <summary>The player, with his last click or key, though the world may have answered first. The window hears keys at once.</summary>
    Player,

    /// <summary>The player, a while ago: the end of his journey, a new level, a reward. The window hears no key in its first second.</summary>
    PlayerBefore,

    /// <summary>
    /// Not the player: an invitation, a message. The window hears no key before the player has clicked into it or has come there by Tab.
    /// </summary>
    Others,
}

/// <summary>What every dialog offers its owner.</summary>
public interface IDialog
{
    /// <summary>Lets it vanish at the end of the frame.</summary>
    void Close();

    /// <summary>Raised when it is gone, by the player, its owner or a change of scene.</summary>
    event Action? OnDialogDestroy;

    SceneObject SceneObject { get; }

    /// <summary>Its window, without the ground behind it. Null if it has none.</summary>
    SceneObject? Window { get; }

    /// <summary>Set before it is shown.</summary>
    EOpenedBy OpenedBy { set; }

    /// <summary>Whether Esc and Return are meant for it, if it is the topmost.</summary>
    bool HearsKeys { get; }
}
