namespace Ostrel.Client.Entry;

/// <summary>Lets a network say who the player is: the service of the device, or a sign-in page inside the game.</summary>
public sealed class SocialAuthorizationHelper(ISocialAuthorizationHelperCallbackReceiver callbackReceiver, Stage stage)
{
    internal const string Error = "messages.errors.authorization.socialloginerror";

    public void OnLoginDefaultPlatformButtonClick()
    {
        callbackReceiver.BeginAuthorization();
        stage.Resolve<ISocialPlatform>().Authenticate((uid, error) =>
        {
            stage.Log.Info($"Default platform authenticated: {uid is not null}");
            if (uid is not null) callbackReceiver.EndAuthorizationWithSuccess(ESocialNetwork.GOOGLE, uid);
            else callbackReceiver.EndAuthorizationWithError(ESocialNetwork.GOOGLE, string.IsNullOrEmpty(error) ? Error : error);
        });
    }

    public void OnLoginVKontakteAccountButtonClick() { }
    public void OnLoginFacebookAccountButtonClick() { }
}
