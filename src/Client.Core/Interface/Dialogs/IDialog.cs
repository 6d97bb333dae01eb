namespace Ostrel.Client.Interface;

/// <summary>What every dialog offers its owner.</summary>
public interface IDialog
{
    /// <summary>It vanishes at the end of the frame.</summary>
    void Close();

    /// <summary>It is gone, whoever closed it: the player, its owner or a change of scene.</summary>
    event Action? OnDialogDestroy;

    SceneObject SceneObject { get; }
}
