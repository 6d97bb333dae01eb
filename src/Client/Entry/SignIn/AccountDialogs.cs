/*
 * Builds and shows the dialogs that ask for e-mail and password, one to sign in and one to
 * register, the latter with or without a repeated password. The Show methods hand the owner's
 * handler to the DialogFactory; the Build methods make the content, and Frame puts in the two
 * fields that both kinds share. On OK the base class clears old faults, calls ValidateInput and
 * passes the answer on only when that returns true.
 */
namespace Ostrel.Client.Entry;

/// <summary>Signs in to an account with e-mail and password.</summary>
public sealed class RequestEmailAndPasswordDialog : BaseInternalAccountCredentialDialog
{
    public event Action? RegistrationButtonClick;
    public event Action? ForgotPasswordButtonClick;

    public static RequestEmailAndPasswordDialog Build(SceneObject on)
    {
        var dialog = on.Add<RequestEmailAndPasswordDialog>();
        var inside = AccountDialogs.Frame(on, dialog, AccountDialogs.Texts + "email");
        var others = inside.Add("Others");
        others.Add<LayoutItem>().PreferredHeight = on.Skin().ButtonHeight;
        var row = others.Add<Row>();
        (row.Spacing, row.StretchesAlong) = (12, true);
        // Neither button closes the dialog; that is left to whoever handles the event.
        Button("forgotpassword").Clicked += () => dialog.ForgotPasswordButtonClick?.Invoke();
        Button("registration").Clicked += () => dialog.RegistrationButtonClick?.Invoke();
        return dialog;

        Button Button(string text)
        {
            var button = others.Button(on.Stage.Text(AccountDialogs.Texts + text), name: text);
            button.Object.Add<LayoutItem>().PreferredWidth = 0;
            return button;
        }
    }

    /// <summary>The server did not know the two: the player may correct either.</summary>
    public void AskAgain()
    {
        PasswordInputField.Text = "";
        ShowAgain();
    }

    /// <summary>
    /// The &amp;&amp; stops at an empty address, so one fault shows at a time and its field gets
    /// the keyboard. Only blank input is refused here; the server judges the pair.
    /// </summary>
    protected override bool ValidateInput() =>
        EmailInputField.Accept(Credentials.EmptyEmail(EmailInputField.Text)) && PasswordInputField.Accept(Credentials.EmptyPassword(PasswordInputField.Text));
}

/// <summary>Chooses e-mail and password for an account.</summary>
public sealed class RegistrationAccountDialog : BaseInternalAccountCredentialDialog
{
    /// <summary>
    /// Both forms are the same type, so the name given to Show is what sets this one apart.
    /// </summary>
    public const string WithoutConfirmPassword = "RegistrationAccountWithoutConfirmPasswordDialog";

    /// <summary>A dialog that links an address to an account asks for the password only once.</summary>
    public CredentialField? PasswordCheckInputField { get; set; }

    public static RegistrationAccountDialog Build(SceneObject on)
    {
        var dialog = BuildWithoutConfirmPassword(on);
        // The parent of the password field is the column that Frame returned, so the repeated
        // password lands under it.
        dialog.PasswordCheckInputField = CredentialField.Build(dialog.PasswordInputField.Object.Parent!, AccountDialogs.Texts + "registration.confirm_password", isPassword: true);
        return dialog;
    }

    public static RegistrationAccountDialog BuildWithoutConfirmPassword(SceneObject on)
    {
        var dialog = on.Add<RegistrationAccountDialog>();
        AccountDialogs.Frame(on, dialog, AccountDialogs.Texts + "registration.email");
        return dialog;
    }

    /// <summary>
    /// Length is counted without outer blanks, so "1234567 " has 7 characters and is refused, while
    /// the repeat is compared as typed. Without a third field the last test passes.
    /// </summary>
    protected override bool ValidateInput() =>
        EmailInputField.Accept(Credentials.FaultOfNewEmail(EmailInputField.Text)) &&
        PasswordInputField.Accept(Credentials.FaultOfNewPassword(PasswordInputField.Text)) &&
        (PasswordCheckInputField is not { } again || again.Accept(Credentials.FaultOfRepeated(again.Text, PasswordInputField.Text)));

    protected override void ClearValidationResults()
    {
        base.ClearValidationResults();
        // ValidateInput stops at the first fault and may not reach this field, so a message from
        // an earlier OK would stay here if it were not cleared.
        PasswordCheckInputField?.Clear();
    }
}

public static class AccountDialogs
{
    internal const string Texts = "messages.confirms.emaildialog.";
    private const float Width = 480;

    public static RequestEmailAndPasswordDialog ShowRequestEmailAndPasswordDialog(this DialogFactory dialogs, Action<EMessageBoxResult> handler) =>
        dialogs.Show<RequestEmailAndPasswordDialog, MessageBoxShowDialogParams>(new(Texts + "caption", handler, null, []));

    public static RegistrationAccountDialog ShowRegistrationAccountDialog(this DialogFactory dialogs, Action<EMessageBoxResult> handler) =>
        dialogs.Show<RegistrationAccountDialog, MessageBoxShowDialogParams>(new(Texts + "registration.caption", handler, null, []));

    /// <summary>For linking an address to the account that plays.</summary>
    public static RegistrationAccountDialog ShowRegistrationAccountWithoutConfirmPasswordDialog(this DialogFactory dialogs, Action<EMessageBoxResult> handler) =>
        dialogs.Show<RegistrationAccountDialog, MessageBoxShowDialogParams>(new(Texts + "registration.attach_email_caption", handler, null, []), name: RegistrationAccountDialog.WithoutConfirmPassword);

    /// <summary>The box with its first two fields. Gives the column for more.</summary>
    internal static SceneObject Frame(SceneObject on, BaseInternalAccountCredentialDialog dialog, string emailLabel)
    {
        var inside = on.Box(dialog, Width);
        // No spacing, since each CredentialField already keeps 26 below itself for a message.
        inside.Get<Column>()!.Spacing = 0;
        // Both fields must be set before the dialog is used: ValidateInput, ClearValidationResults
        // and FirstField read them without a null check.
        dialog.EmailInputField = CredentialField.Build(inside, emailLabel);
        dialog.PasswordInputField = CredentialField.Build(inside, Texts + "password", isPassword: true);
        return inside;
    }
}
