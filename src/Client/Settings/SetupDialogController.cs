/*
 * Stands between the settings dialog, the server and the session. ShowSetupDialog opens the dialog
 * in the state that UserData gives and subscribes to its events; the handlers then ask for
 * confirmation, open the letter form or link a network. Every link ends in Attach, whether an
 * outside network or the e-mail dialog supplied the identity, and the server's reply comes back
 * later to OnAttached. The two dialog fields let such late replies find what is still open.
 */
using Ostrel.Client.Entry;
using Ostrel.Client.World;

namespace Ostrel.Client.Settings;

/// <summary>Opens the settings, and does what takes more than the dialog itself: all that concerns server, account and session.</summary>
public sealed class SetupDialogController : IDependent, ISocialAuthorizationHelperCallbackReceiver
{
    private const string Confirms = "initialize_game.messages.confirms.";

    private SocialAuthorizationHelper _socialAuthorizationHelper = null!;
    /// <summary>
    /// Not cleared when the dialog closes. Replies can come after that, so an earlier dialog is
    /// reached through OrNull.
    /// </summary>
    private SetupDialog? _setupDialog;
    private RegistrationAccountDialog? _registrationAccountDialog;

    [Dependency] public Stage Stage { get; init; } = null!;
    [Dependency] public INetworkConnection Connection { get; init; } = null!;
    [Dependency] public IUserData UserData { get; init; } = null!;
    [Dependency] public SessionController SessionController { get; init; } = null!;
    [Dependency] public PlayerPrefsUtils Prefs { get; init; } = null!;
    [Dependency] public Feedback Feedback { get; init; } = null!;

    private DialogFactory Dialogs => Stage.Dialogs();

    /// <summary>
    /// The helper and the listeners need Stage and Connection, which are there only once injection
    /// is done.
    /// </summary>
    public void OnInjected()
    {
        _socialAuthorizationHelper = new(this, Stage);
        var listeners = new MessageListeners(Connection);
        listeners.On<SingleIntMessage>(GET_ATTACHED_SOCIAL_NETWORKS_RESPONSE, mask => _setupDialog.OrNull()?.ShowAttached(mask.Value));
        listeners.On<BooleanStringIntegerMessage>(ATTACH_SOCIAL_NETWORK_RESPONSE, OnAttached);
    }

    /// <summary>
    /// Opens the settings at once: volume and the way out need no server. Which networks are linked to the account is shown a little later.
    /// </summary>
    public void ShowSetupDialog()
    {
        // LoggedIn is tested first: where both flags are true, the status is Logged and not
        // CharacterList.
        ShowSetupDialog(UserData.LoggedIn ? ESetupDialogStatus.Logged
            : UserData.AccountCharactersReceived ? ESetupDialogStatus.CharacterList : ESetupDialogStatus.WithoutAuthorization);
        // Sent after the dialog was opened, so that _setupDialog is already the one to be marked
        // when the reply comes. Without a hero in the world the account panel is hidden, and
        // nothing is asked.
        if (UserData.LoggedIn) Connection.SendRequest(new GetAttachedSocialNetworksRequest());
    }

    private void ShowSetupDialog(ESetupDialogStatus status)
    {
        // Closes the earlier dialog before its reference is replaced, since afterwards nothing
        // here could reach it.
        _setupDialog.OrNull()?.Close();
        _setupDialog = Dialogs.Get<SetupDialog>();
        _setupDialog.ChangeCharacterButtonEvent += OnChangeCharacterButton;
        _setupDialog.ExitButtonEvent += OnExitButton;
        _setupDialog.SupportButtonClick += OnSupportButtonClick;
        _setupDialog.HotkeysButtonClickEvent += () => Dialogs.ShowHotkeysDialog();
        _setupDialog.AttachSocialNetworkEvent += OnAttachSocialNetwork;
        _setupDialog.ShowDialog(new(status), ECanvasType.ModalWindow);
    }

    private void OnExitButton() => Ask("exit", SessionController.ApplicationExit);

    /// <summary>The dialog has closed itself.</summary>
    private void OnChangeCharacterButton()
    {
        // A playing hero goes back to the choice of characters; from that choice the way leads out
        // of the account. With neither flag set nothing happens, and SetupDialogLayout hides the
        // button in that state.
        if (UserData.LoggedIn) Ask("changecharacter", () => SessionController.ChangeCharacter(needSendQuitMessage: true));
        else if (UserData.AccountCharactersReceived) Ask("exitfromaccount", SessionController.Logout);
    }

    /// <summary>
    /// The word becomes part of both keys: "exit" gives
    /// "initialize_game.messages.confirms.exit.caption" and the same with ".message". An answer
    /// other than MB_OK leaves all as it was.
    /// </summary>
    private void Ask(string what, Action then) => Dialogs.ShowConfirmMessageBox($"{Confirms}{what}.caption", null, answer =>
    {
        if (answer == EMessageBoxResult.MB_OK) then();
    }, $"{Confirms}{what}.message");

    private void OnSupportButtonClick()
    {
        // Declared before the call because the handler uses the form that the call is still to
        // return. By the time a button is pressed, it is assigned.
        FeedbackFormDialog form = null!;
        form = Dialogs.ShowFeedbackFormDialog(_ => Stage.Prefabs().Run(Feedback.Upload(form)));
    }

    private void OnAttachSocialNetwork(ESocialNetwork network)
    {
        switch (network)
        {
            case ESocialNetwork.VKONTAKTE:
                _socialAuthorizationHelper.OnLoginVKontakteAccountButtonClick();
                break;
            case ESocialNetwork.FACEBOOK:
                _socialAuthorizationHelper.OnLoginFacebookAccountButtonClick();
                break;
            case ESocialNetwork.GOOGLE or ESocialNetwork.IOS_GAME_CENTER:
                _socialAuthorizationHelper.OnLoginDefaultPlatformButtonClick();
                break;
            // This case has no outside sign-in: address and password come from a dialog of the
            // game, and OnEmailChosen passes them to Attach. The helper's results come through
            // EndAuthorizationWithSuccess instead.
            case ESocialNetwork.EMAIL_ACCOUNT:
                _registrationAccountDialog.OrNull()?.Close();
                _registrationAccountDialog = Dialogs.ShowRegistrationAccountWithoutConfirmPasswordDialog(OnEmailChosen);
                break;
            default:
                Stage.Log.Error($"Attach {network} not supported");
                break;
        }
    }

    /// <summary>The dialog stays until the server is content, too.</summary>
    private void OnEmailChosen(EMessageBoxResult answer)
    {
        // After MB_OK the field stays set, so that OnAttached can close the dialog on success, and
        // a refusal leaves it open for another try.
        if (answer == EMessageBoxResult.MB_OK && _registrationAccountDialog is { } dialog) Attach(ESocialNetwork.EMAIL_ACCOUNT, dialog.Email, dialog.Password);
        else _registrationAccountDialog = null;
    }

    private void Attach(ESocialNetwork network, string identificator, string? password = null) =>
        Connection.SendRequest(new AttachSocialNetworkRequest(network, identificator, Prefs.GetDeviceUID(), password));

    private void OnAttached(BooleanStringIntegerMessage answer)
    {
        if (!answer.Success)
        {
            // A refusal without words of its own is shown with the helper's general error.
            Dialogs.ShowErrorMessageBox(answer.Message ?? SocialAuthorizationHelper.Error);
            return;
        }
        _registrationAccountDialog.OrNull()?.Close();
        // The reply names the network by number; without one the link still counts, but no button
        // is marked.
        if (answer.Value is { } network) _setupDialog.OrNull()?.SetButtonAttached((ESocialNetwork)network);
    }

    void ISocialAuthorizationHelperCallbackReceiver.BeginAuthorization() { }

    void ISocialAuthorizationHelperCallbackReceiver.EndAuthorizationWithSuccess(ESocialNetwork network, string uid) => Attach(network, uid);

    void ISocialAuthorizationHelperCallbackReceiver.EndAuthorizationWithError(ESocialNetwork network, string message) => Dialogs.ShowErrorMessageBox(message);
}
