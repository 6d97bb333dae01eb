namespace Ostrel.Client.Settings;

/// <summary>How far the player has got: it decides what the dialog offers.</summary>
public enum ESetupDialogStatus
{
    /// <summary>Not signed in.</summary>
    WithoutAuthorization,
    /// <summary>Signed in, and choosing a character.</summary>
    CharacterList,
    /// <summary>Playing.</summary>
    Logged,
}

public sealed record SetupDialogParams(ESetupDialogStatus Status);
