/*
 * Lays out a sign-in form whose fields stand on the screen itself, with a check box, two account
 * buttons and a row of networks. Enter checks the fields and raises OnEmailAcountAuthorization;
 * the other buttons raise OnLoginButtonClick with their own value. SignInController listens to
 * both and reports the server's answer through SetEmailAcountAuthorizationResult.
 */
namespace Ostrel.Client.Entry;

/// <summary>Begins with e-mail and password, for those who play everywhere with the same account.</summary>
public sealed class LoginComponentStandalone : AbstractLoginComponent
{
    private const string Texts = "scenes.launchscene.authorization.";
    /// <summary>
    /// Sign is both the letters shown and the name of the button. A value added here also needs a
    /// case in SignInController.OnLoginButtonClick, whose switch passes over those it doesn't know.
    /// </summary>
    private static readonly (string Sign, string Hint, ELoginComponentButton Button)[] Networks =
    [
        ("f", "gui.webportal.captions.facebookauth", ELoginComponentButton.FacebookAccountButton),
        ("VK", "gui.webportal.captions.vkontakteauth", ELoginComponentButton.VKontakteAccountButton),
    ];

    private CredentialField _emailInput = null!, _passwordInput = null!;
    private Toggle _stayLoggedToggle = null!;

    public static LoginComponentStandalone Build(SceneObject canvas)
    {
        var (skin, stage) = (canvas.Skin(), canvas.Stage);
        var form = canvas.Add("LoginComponentStandalone");
        form.Rect().Fill();
        var login = form.Add<LoginComponentStandalone>();
        login.ForwardButton = form.ForwardButton(stage.Text(Texts + "play_button"), "EnterButton");
        login.ForwardButton.Clicked += login.Enter;

        var panel = form.RightPanel();
        panel.Get<Column>()!.Spacing = skin.Gap;
        login._emailInput = CredentialField.Build(panel, "messages.confirms.emaildialog.email");
        login._passwordInput = CredentialField.Build(panel, "messages.confirms.emaildialog.password", isPassword: true);
        login._stayLoggedToggle = panel.CheckBox(stage.Text(Texts + "standalone.stay_logged_label"), "StayLoggedToggle");
        login._stayLoggedToggle.Object.Add<LayoutItem>().PreferredHeight = skin.RowHeight;
        login.AddButton(panel, "messages.confirms.emaildialog.forgotpassword", ELoginComponentButton.ForgotPasswordButton);
        login.AddButton(panel, "messages.confirms.emaildialog.registration", ELoginComponentButton.RegistrationNewEmailAccount);
        panel.Write(stage.Text(Texts + "standalone.enter_through_label"), skin.Small, name: "EnterThroughLabel");
        login.AddNetworks(panel);
        return login;
    }

    public override void SetEmailAcountAuthorizationResult(bool success)
    {
        // The form needs no closing on success. After a refusal the address stays, so TakeKeyboard
        // goes to the password.
        if (!success) _passwordInput.Text = "";
    }

    public override void TakeKeyboard()
    {
        if (this.HasKeyboard()) (_emailInput.Text == "" ? _emailInput : _passwordInput).Select();
    }

    private void Enter()
    {
        _emailInput.Clear();
        // Accept on the password is skipped when the address is at fault, so an older message here
        // would stay without this.
        _passwordInput.Clear();
        // The address goes out trimmed, the password as typed: " ann " becomes "ann", but "secret
        // " keeps its blank.
        if (_emailInput.Accept(Credentials.EmptyEmail(_emailInput.Text)) && _passwordInput.Accept(Credentials.EmptyPassword(_passwordInput.Text)))
            FireEmailAcountAuthorization(_emailInput.Text.Trim(), _passwordInput.Text, _stayLoggedToggle.IsOn);
    }

    private void AddButton(SceneObject panel, string text, ELoginComponentButton choice)
    {
        // The enum member names the object, so renaming a member renames the button.
        var button = panel.Button(panel.Stage.Text(text), name: $"{choice}");
        button.Object.Add<LayoutItem>().PreferredHeight = panel.Skin().ButtonHeight;
        button.Clicked += () => FireLoginButtonClick(choice);
    }

    private void AddNetworks(SceneObject panel)
    {
        var row = panel.Add("Networks").Add<Row>();
        row.Object.Add<LayoutItem>().PreferredHeight = panel.Skin().ButtonHeight;
        (row.Spacing, row.StretchesAlong) = (12, true);
        // Each pass has its own button variable, so the handlers don't share the last one.
        foreach (var (sign, hint, button) in Networks) NetworkButton(row.Object, sign, "azure", hint).Clicked += () => FireLoginButtonClick(button);
    }
}
