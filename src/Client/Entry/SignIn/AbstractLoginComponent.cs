namespace Ostrel.Client.Entry;

/// <summary>What the player can press to sign in.</summary>
public enum ELoginComponentButton
{
    PlayButton, DefaultPlatformButton, FacebookAccountButton, VKontakteAccountButton, RegistrationNewEmailAccount, ForgotPasswordButton,
    GooglePlusAccountButton, SteamAccountButton,
}

/// <summary>
/// The sign-in form of the first screen. It only says what the player wants: there is one with a single button to play, and one
/// that begins with e-mail and password.
/// </summary>
public abstract class AbstractLoginComponent : Component
{
    public event Action<ELoginComponentButton>? OnLoginButtonClick;

    /// <summary>E-mail, password, and whether the player wants to stay signed in.</summary>
    public event Action<string, string, bool>? OnEmailAcountAuthorization;

    /// <summary>What Return presses.</summary>
    public Button ForwardButton { get; protected set; } = null!;

    /// <summary>Puts the keyboard where the player begins, unless a dialog has it.</summary>
    public virtual void TakeKeyboard() => ForwardButton.TakeKeyboard();

    /// <summary>Shows whether the server has accepted e-mail and password.</summary>
    public abstract void SetEmailAcountAuthorizationResult(bool success);

    protected void FireLoginButtonClick(ELoginComponentButton button) => OnLoginButtonClick?.Invoke(button);
    protected void FireEmailAcountAuthorization(string login, string password, bool stayLogged) => OnEmailAcountAuthorization?.Invoke(login, password, stayLogged);

    /// <summary>A button with the sign of a network.</summary>
    /// <param name="hint">The key of a text.</param>
    protected static Button NetworkButton(SceneObject on, string sign, string material, string hint)
    {
        var (skin, button) = (on.Skin(), on.Button("", name: sign));
        var letters = button.Object.Write(sign, skin.Letters("button").At(22).In(skin.Material(material).Light), AlignX.Middle, "Sign");
        letters.Rect().Fill();
        button.Object.Explain(hint);
        return button;
    }
}
