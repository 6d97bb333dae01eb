namespace Ostrel.Client;

/// <summary>Why the game could not go on.</summary>
public enum EFatalErrorType
{
    Disconnected = 0,
    ConnectError = 1,
    OldVersionError = 2,
    UpdateFilesError = 3,
    IdleError = 4,
    SceneNotLoaded = 5,
}
