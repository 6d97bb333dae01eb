namespace Ostrel.Client;

/// <summary>Forgets the player when a session is over. What has to be forgotten is in <see cref="CleanUps.ApplicationState"/>.</summary>
public sealed class ApplicationStateCleaner
{
    private const string LastingKey = "u_";

    [Dependency] public CleanUps CleanUps { get; init; } = null!;
    [Dependency] public PlayerPrefsUtils Prefs { get; init; } = null!;

    public void ClearApplicationState()
    {
        CleanUps.ApplicationState.Run();
        // Only a player who chose to stay signed in has a key that outlives the session.
        if (Prefs.GetGameKey() is { } key && !key.StartsWith(LastingKey, StringComparison.Ordinal)) Prefs.DeleteGameKey();
    }
}
