namespace Ostrel.Client.Entry;

/// <summary>Is told how a sign-in at a network went: by the first screen to sign in, by the settings to link an account.</summary>
public interface ISocialAuthorizationHelperCallbackReceiver
{
    /// <summary>Called when signing in has begun: shows that something is being waited for.</summary>
    void BeginAuthorization();

    /// <summary>The network has confirmed the player. <paramref name="uid"/> is the player's name there.</summary>
    void EndAuthorizationWithSuccess(ESocialNetwork network, string uid);

    /// <param name="message">The key of a text.</param>
    void EndAuthorizationWithError(ESocialNetwork network, string message);
}
