namespace Ostrel.Client.Entry;

/// <summary>
/// Asks for e-mail and password. It stays open until they look right; its owner then hides it, and closes it when the server
/// is content, too.
/// </summary>
public abstract class BaseInternalAccountCredentialDialog : ConfirmMessageBox
{
    /// <summary>What was accepted: a blank beside an address is a slip, one in a password is meant.</summary>
    public string Email { get; private set; } = "";
    public string Password { get; private set; } = "";

    public CredentialField EmailInputField { get; set; } = null!;
    public CredentialField PasswordInputField { get; set; } = null!;

    /// <summary>Brings a hidden dialog back.</summary>
    public void ShowAgain()
    {
        Object.Active = true;
        PasswordInputField.Select();
    }

    /// <summary>Shows the first fault below its field. False when there is one.</summary>
    protected abstract bool ValidateInput();

    protected virtual void ClearValidationResults()
    {
        EmailInputField.Clear();
        PasswordInputField.Clear();
    }

    protected override void InitializeDialog(MessageBoxShowDialogParams dialogParams)
    {
        AutoClose = false;
        base.InitializeDialog(dialogParams);
    }

    protected override TextField FirstField => EmailInputField.Field;

    protected override void OnButtonClick(EMessageBoxResult result)
    {
        if (result == EMessageBoxResult.MB_OK)
        {
            ClearValidationResults();
            if (!ValidateInput()) return;
            (Email, Password) = (EmailInputField.Text.Trim(), PasswordInputField.Text);
            base.OnButtonClick(result);
        }
        else
        {
            base.OnButtonClick(result);
            Close();
        }
    }
}
