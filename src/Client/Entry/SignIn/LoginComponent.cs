/*
 * Lays out a sign-in form with one forward button and, above it, a switcher that gives way to a
 * panel of other ways. The play button and the network buttons raise OnLoginButtonClick at once;
 * the mail button opens a dialog, whose accepted input goes out as OnEmailAcountAuthorization. The
 * dialog is kept in _accountCredentialDialog while the server decides, and
 * SetEmailAcountAuthorizationResult then closes it or brings it back.
 */
namespace Ostrel.Client.Entry;

/// <summary>The ways to sign in, with one button that is enough to play. The others open above it, so the button stays where it is.</summary>
public sealed class LoginComponent : AbstractLoginComponent
{
    private const float NetworksHeight = 100, Padding = 22;

    /// <summary>
    /// A cancelled dialog closes itself and leaves this reference behind, so CloseDialog and the
    /// server's result go through OrNull.
    /// </summary>
    private RequestEmailAndPasswordDialog? _accountCredentialDialog;

    public static LoginComponent Build(SceneObject canvas)
    {
        var skin = canvas.Skin();
        var form = canvas.Add("LoginComponent");
        form.Rect().Fill();
        var login = form.Add<LoginComponent>();
        login.ForwardButton = form.ForwardButton(canvas.Stage.Text("scenes.launchscene.authorization.play_button"), "DeviceIdentificatorButton");
        login.ForwardButton.Clicked += () => login.FireLoginButtonClick(ELoginComponentButton.PlayButton);

        var above = skin.Margin + skin.BigButtonHeight + skin.Space;
        var ways = login.AddWays(form);
        ways.Rect().LowerRight(skin.Margin, above, FirstScreen.Column, NetworksHeight);
        var switcher = form.Button(canvas.Stage.Text("initialize_game.login.additional_login_ways"), name: "SocialPanelSwitcherButton");
        // Same corner and width as the panel, as only one of the two is active.
        switcher.Rect().LowerRight(skin.Margin, above, FirstScreen.Column, skin.ButtonHeight);
        var arrow = switcher.Object.Show(skin["chevron-up"], "Arrow");
        (arrow.Colour, ways.Active) = (skin.Gold, false);
        arrow.Rect().At(new(1, 0.5f), new(-18, 0), 16, 16);
        switcher.Clicked += () =>
        {
            // Asked before the switcher is switched off, while it can still hold the focus.
            var goesByKeys = switcher.Object.Stage.Optional<PointerSystem>()?.Keys.Focused == switcher.Object;
            (switcher.Object.Active, ways.Active) = (false, true);
            if (goesByKeys) switcher.Object.Stage.Service<PointerSystem>().Keys.Focus(ways.GetInTree<Button>()!.Object); // and on among them
        };
        return login;
    }

    public override void SetEmailAcountAuthorizationResult(bool success)
    {
        if (success) CloseDialog();
        else _accountCredentialDialog.OrNull()?.AskAgain();
    }

    private SceneObject AddWays(SceneObject form)
    {
        var panel = form.Surface("window", "SocialPanel");
        var row = panel.Add<Row>();
        (row.Padding, row.Spacing, row.StretchesAlong) = (new(this.Skin().Wide, Padding), 12, true);
        // Asks the same service as the play button, but SignInController doesn't fall back to the
        // device id when it fails.
        NetworkButton(panel, "G", "leaf", "scenes.launchscene.authorization.platform_hint").Clicked += () => FireLoginButtonClick(ELoginComponentButton.DefaultPlatformButton);
        NetworkButton(panel, "VK", "azure", "gui.webportal.captions.vkontakteauth").Clicked += () => FireLoginButtonClick(ELoginComponentButton.VKontakteAccountButton);
        var mail = panel.PictureButton(this.Skin().Icon("mail"), name: "EmailAccountButton");
        mail.Object.Explain("messages.confirms.emaildialog.caption");
        mail.Clicked += OpenDialog;
        return panel;
    }

    private void OpenDialog()
    {
        CloseDialog();
        _accountCredentialDialog = Stage.Dialogs().ShowRequestEmailAndPasswordDialog(OnAnswer);
        _accountCredentialDialog.RegistrationButtonClick += () =>
        {
            // Closed first, so that the registration dialog does not open over this one; a
            // forgotten password leaves it open.
            CloseDialog();
            FireLoginButtonClick(ELoginComponentButton.RegistrationNewEmailAccount);
        };
        _accountCredentialDialog.ForgotPasswordButtonClick += () => FireLoginButtonClick(ELoginComponentButton.ForgotPasswordButton);
    }

    /// <summary>The dialog stays, out of sight, until the server has answered.</summary>
    private void OnAnswer(EMessageBoxResult result)
    {
        if (result != EMessageBoxResult.MB_OK || _accountCredentialDialog is not { } dialog) return;
        // Hidden before the event goes out: a refusal that came during the call would show the
        // dialog, and hiding it afterwards would undo that.
        dialog.Object.Active = false;
        // This form has no check box for it, so stayLogged is always true.
        FireEmailAcountAuthorization(dialog.Email, dialog.Password, stayLogged: true);
    }

    private void CloseDialog()
    {
        _accountCredentialDialog.OrNull()?.Close();
        _accountCredentialDialog = null;
    }
}
