/*
 * Signs the player in by one of three buttons and reports the outcome to the callback receiver.
 * The default button asks the platform service directly. The other two open an address on the
 * game's own site in the web portal, naming the network's return page as redirect, and wait until
 * the portal reaches a page that begins with Success or Fail. A successful page must carry the
 * account's id in its query, which becomes the uid. If the player closes the portal earlier, the
 * receiver is told nothing.
 */
using System.Text.RegularExpressions;
using Ostrel.Client.Pages;

namespace Ostrel.Client.Entry;

/// <summary>Lets a network say who the player is: the service of the device, or a sign-in page inside the game.</summary>
public sealed partial class SocialAuthorizationHelper(ISocialAuthorizationHelperCallbackReceiver callbackReceiver, Stage stage)
{
    public const string Error = "messages.errors.authorization.socialloginerror";
    private const string Success = "/common/authorization/mobile/success", Fail = "/common/authorization/mobile/fail";

    private ClientSettings Settings => stage.Resolve<ClientSettings>();

    public void OnLoginDefaultPlatformButtonClick()
    {
        callbackReceiver.BeginAuthorization();
        stage.Resolve<ISocialPlatform>().Authenticate((uid, error) =>
        {
            stage.Log.Info($"Default platform authenticated: {uid is not null}");
            // The uid alone decides: an error that comes along with one is ignored, and a null or
            // empty error becomes the general text key.
            if (uid is not null) callbackReceiver.EndAuthorizationWithSuccess(ESocialNetwork.GOOGLE, uid);
            else callbackReceiver.EndAuthorizationWithError(ESocialNetwork.GOOGLE, string.IsNullOrEmpty(error) ? Error : error);
        });
    }

    public void OnLoginVKontakteAccountButtonClick() => SignInAt(ESocialNetwork.VKONTAKTE, "gui.webportal.captions.vkontakteauth",
        "/social/vk/authorize", $"client_id={Settings.VKontakteClient}&scope=0&display=mobile", "/social/oauth/vkweb");

    public void OnLoginFacebookAccountButtonClick() => SignInAt(ESocialNetwork.FACEBOOK, "gui.webportal.captions.facebookauth",
        "/social/fb/authorize", $"client_id={Settings.FacebookClient}&display=touch", "/social/oauth/fbweb/");

    /// <summary>A page of the game's own site asks the network, and tells who the player is.</summary>
    private void SignInAt(ESocialNetwork network, string caption, string page, string query, string back)
    {
        // The return address has a query of its own, so it is escaped to stay one value of
        // redirect_uri: "?r=5" turns into "%3Fr%3D5".
        var redirect = Uri.EscapeDataString($"{Settings.WebSite}{back}?r=5");
        stage.Dialogs().ShowWebPortal(caption, new Uri($"{Settings.WebSite}{page}?{query}&response_type=code&redirect_uri={redirect}"), (portal, path, address) =>
        {
            portal.Close();
            OnSocialAuthorization(network, path, address);
        }, Success, Fail);
    }

    private void OnSocialAuthorization(ESocialNetwork network, string path, Uri address)
    {
        if (path == Success)
        {
            callbackReceiver.BeginAuthorization();
            if (GuidRegex().Match(address.Query) is { Success: true } found)
            {
                callbackReceiver.EndAuthorizationWithSuccess(network, found.Groups[1].Value);
                return;
            }
            // What follows the path may hold codes that let others in.
            stage.Log.Error($"Error in Web Auth: url [{address.GetLeftPart(UriPartial.Path)}] names no account");
        }
        // Reached from the Fail page, and from a Success page without an id. In the second case
        // BeginAuthorization has already been called, and this call ends it.
        callbackReceiver.EndAuthorizationWithError(network, Error);
    }

    /// <summary>
    /// The id must be a whole parameter of 8-4-4-4-12 characters: "?r=5&amp;id=..." matches,
    /// "?uid=..." does not, nor does a longer value.
    /// </summary>
    [GeneratedRegex(@"[?&]id=(\w{8}(?:-\w{4}){3}-\w{12})(?:&|$)", RegexOptions.IgnoreCase)]
    private static partial Regex GuidRegex();
}
