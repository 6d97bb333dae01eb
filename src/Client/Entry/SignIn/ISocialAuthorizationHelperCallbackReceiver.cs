namespace Ostrel.Client.Entry;

/// <summary>Whoever wants to know how a sign-in at a network went: the first screen to sign in, the settings to link an account.</summary>
public interface ISocialAuthorizationHelperCallbackReceiver
{
    /// <summary>It has begun: show that something is being waited for.</summary>
    void BeginAuthorization();

    /// <summary>The network vouches for somebody.</summary>
    void EndAuthorizationWithSuccess(ESocialNetwork network, string uid);

    /// <param name="message">The key of a text.</param>
    void EndAuthorizationWithError(ESocialNetwork network, string message);
}
