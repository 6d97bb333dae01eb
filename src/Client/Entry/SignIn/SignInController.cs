/*
 * Turns the player's choice on the sign-in form into requests to the server and the answers into a
 * stored game key. Platform and network choices go through SocialAuthorizationHelper, which
 * reports back by the EndAuthorization methods; e-mail and registration send their requests
 * directly. OnSocialAuthorizationResponse handles the server's verdict, and Finish stores the key
 * and raises SignedIn. The fields for the way chosen and for the pending steps are set before a
 * request goes out and read when its answer comes.
 */
using Ostrel.Client.Pages;

namespace Ostrel.Client.Entry;

/// <summary>
/// Signs the player in, in the way that he has chosen, and gets his game key. The key is stored on this device; then
/// <see cref="SignedIn"/> is raised with it.
/// </summary>
public sealed class SignInController : Controller, ISocialAuthorizationHelperCallbackReceiver
{
    private enum EAuthorizationType
    {
        DefaultPlatform, EmailAccount, FacebookAccount, VKontakteAccount, DeviceUniqueIdentifier, Registration, GooglePlusAccount, SteamAccount,
    }

    private SocialAuthorizationHelper _socialAuthorizationHelper = null!;
    private RegistrationAccountDialog? _registrationDialog;
    /// <summary>
    /// The answer doesn't say which kind of request it belongs to, so the last way chosen is
    /// remembered here.
    /// </summary>
    private EAuthorizationType _authorizationType;
    /// <summary>
    /// The first says that the key in the next answer must still be stored by a second request, the
    /// second that a failed platform sign-in goes on with the device id.
    /// </summary>
    private bool _needSocialAuthorizationStoreGamekey, _fallsBackToDevice;

    [Dependency] public PlayerPrefsUtils Prefs { get; init; } = null!;
    [Dependency] public ClientSettings Settings { get; init; } = null!;
    [Dependency] public LaunchSceneView View { get; init; } = null!;

    public event Action<string>? SignedIn;

    private string DeviceUid => Prefs.GetDeviceUID();

    protected override void OnStarted()
    {
        _socialAuthorizationHelper = new(this, Stage);
        On<BooleanStringMessage>(SOCIAL_AUTHORIZATION_RESPONSE, OnSocialAuthorizationResponse);
        On<TextMessage>(SOCIAL_AUTHORIZATION_STORE_GAMEKEY_RESPONSE, key => Finish(key.Value));
        View.LoginMade += login =>
        {
            login.OnLoginButtonClick += OnLoginButtonClick;
            login.OnEmailAcountAuthorization += OnEmailAcountAuthorization;
        };
    }

    public void BeginAuthorization() => View.Loading();

    public void EndAuthorizationWithSuccess(ESocialNetwork network, string uid)
    {
        // This way skips OnSocialAuthorizationResponse: the answer to the store request goes
        // directly to Finish.
        if (network is ESocialNetwork.VKONTAKTE or ESocialNetwork.FACEBOOK)
        {
            Send(new SocialAuthorizationStoreGamekeyRequest(uid, DeviceUid)); // these pages have given a game key, not an id
            return;
        }
        _needSocialAuthorizationStoreGamekey = true;
        // The saved id is sent only while it isn't linked: an unlinked "A" goes out as "A", a
        // linked or missing one as an empty string.
        var saved = Prefs.GetSavedDeviceUidInfo(out var isLinked);
        Send(new ClientSocialAuthorizationRequest(network, uid, isLinked ? "" : saved ?? "", DeviceUid));
    }

    public void EndAuthorizationWithError(ESocialNetwork network, string message)
    {
        // On the fallback the message is not shown, as the sign-in is still going on.
        if (_fallsBackToDevice) AuthorizationByDeviceUid();
        else Refuse(message);
    }

    private void OnLoginButtonClick(ELoginComponentButton button)
    {
        // Set at each press, so that a later choice does not inherit the fallback of an earlier
        // play button.
        _fallsBackToDevice = button == ELoginComponentButton.PlayButton;
        switch (button)
        {
            case ELoginComponentButton.PlayButton or ELoginComponentButton.DefaultPlatformButton:
                _authorizationType = EAuthorizationType.DefaultPlatform;
                _socialAuthorizationHelper.OnLoginDefaultPlatformButtonClick();
                break;
            case ELoginComponentButton.FacebookAccountButton:
                _authorizationType = EAuthorizationType.FacebookAccount;
                _socialAuthorizationHelper.OnLoginFacebookAccountButtonClick();
                break;
            case ELoginComponentButton.VKontakteAccountButton:
                _authorizationType = EAuthorizationType.VKontakteAccount;
                _socialAuthorizationHelper.OnLoginVKontakteAccountButtonClick();
                break;
            case ELoginComponentButton.RegistrationNewEmailAccount:
                _authorizationType = EAuthorizationType.Registration;
                OpenRegistration();
                break;
            case ELoginComponentButton.ForgotPasswordButton:
                Stage.Dialogs().ShowPage("messages.confirms.emaildialog.forgotpassword", Settings.WebSite + "/index/rememberpassword");
                break;
        }
    }

    /// <summary>Signs in without an account, by the id that this device has made up.</summary>
    private void AuthorizationByDeviceUid()
    {
        (_needSocialAuthorizationStoreGamekey, _authorizationType) = (false, EAuthorizationType.DeviceUniqueIdentifier);
        // The saved id is sent only when it differs: with device id "B", a saved "A" goes out,
        // while a saved "B" or none becomes an empty string. The flag is cleared above because
        // this key needs no store request.
        var saved = Prefs.GetSavedDeviceUidInfo(out _);
        Send(new ClientSocialAuthorizationRequest(ESocialNetwork.ANDROID_DEVICE, DeviceUid, saved is null || saved == DeviceUid ? "" : saved, DeviceUid));
    }

    private void OnEmailAcountAuthorization(string account, string password, bool stayLogged)
    {
        _authorizationType = EAuthorizationType.EmailAccount;
        BeginAuthorization();
        Send(new AuthorizationByInternalAccountRequest(account, password, DeviceUid, stayLogged));
    }

    private void OpenRegistration()
    {
        CloseRegistration();
        // The handler reads the field when the player answers, by which time Show has returned and
        // the field is set.
        _registrationDialog = Stage.Dialogs().ShowRegistrationAccountDialog(answer =>
        {
            if (answer != EMessageBoxResult.MB_OK || _registrationDialog is not { } dialog) return;
            // It stays, out of sight, until the server has answered.
            dialog.Object.Active = false;
            BeginAuthorization();
            Send(new CreateEmailAccountTarvo3DRequest(dialog.Email, dialog.Password, DeviceUid));
        });
    }

    private void CloseRegistration()
    {
        _registrationDialog.OrNull()?.Close();
        _registrationDialog = null;
    }

    private void OnSocialAuthorizationResponse(BooleanStringMessage answer)
    {
        // The form must hear of a refusal too, so this comes before the early return below.
        if (_authorizationType == EAuthorizationType.EmailAccount) View.LoginComponent.SetEmailAcountAuthorizationResult(answer.Success);
        // Success without a message counts as a refusal, because the message is the key.
        if (answer is not { Success: true, Message: { } key })
        {
            _registrationDialog.OrNull()?.ShowAgain();
            Refuse(answer.Message ?? SocialAuthorizationHelper.Error);
            return;
        }
        Stage.Log.Info($"Success authorization by {_authorizationType}");
        // E-mail sign-in and registration leave the saved device id as it is.
        if (_authorizationType is EAuthorizationType.DeviceUniqueIdentifier or EAuthorizationType.DefaultPlatform)
            Prefs.SaveDeviceUid(DeviceUid, attachToDefaultPlatform: _authorizationType == EAuthorizationType.DefaultPlatform);
        CloseRegistration();
        if (!_needSocialAuthorizationStoreGamekey) Finish(key);
        else
        {
            // Cleared before sending, so the next sign-in starts without it; Finish runs when the
            // store request is answered.
            _needSocialAuthorizationStoreGamekey = false;
            Prefs.SaveGameKey(key);
            Send(new SocialAuthorizationStoreGamekeyRequest(key, DeviceUid));
        }
    }

    private void Finish(string? key)
    {
        // Both the direct and the two-step way end here. A null key is neither stored nor
        // announced; any other is stored first, so listeners of SignedIn find it saved.
        if (key is null) return;
        Prefs.SaveGameKey(key);
        SignedIn?.Invoke(key);
    }

    private void Refuse(string message)
    {
        // Takes back the loading state that BeginAuthorization has shown, so the player can try
        // again.
        View.ShowLoginControls();
        Stage.Dialogs().ShowErrorMessageBox(message);
    }
}
