namespace Ostrel.Client.Interface;

/// <summary>What every dialog offers its owner.</summary>
public interface IDialog
{
    /// <summary>It vanishes at the end of the frame.</summary>
    void Close();

    /// <summary>It is gone, whoever closed it: the player, its owner or a change of scene.</summary>
    event Action? OnDialogDestroy;

    SceneObject SceneObject { get; }

    /// <summary>Set before it is shown: nobody has asked for it.</summary>
    bool IsUnasked { set; }

    /// <summary>Whether Esc and Return are meant for it now, rather than for a window below.</summary>
    bool HearsKeys { get; }
}
