namespace Ostrel.Client.Entry;

/// <summary>
/// The hero's name. The server suggests one for each gender; it stands in the field until the player has written there, and
/// the dice bring another one.
/// </summary>
public sealed class LoginPanel : Component
{
    /// <summary>Seconds after which the dice can be thrown again, even if nothing came of the last throw.</summary>
    private const double Patience = 5;

    private readonly Dictionary<EGender, string> _defaultLogins = [];
    private Label _fault = null!;
    private bool _loginManualChanged;
    private Routine? _waiting;

    /// <summary>Wants a suggestion for this gender, or for the one that is chosen.</summary>
    public event Action<EGender?>? NeedsLogin;

    public TextField LoginText { get; private set; } = null!;
    public Button RandomLoginButton { get; private set; } = null!;

    public static LoginPanel Build(SceneObject canvas)
    {
        var (skin, window) = (canvas.Skin(), canvas.RightPanel(name: "LoginPanel"));
        var panel = window.Add<LoginPanel>();
        window.Write(canvas.Stage.Text("gui.create_new_character.login"), skin.Strong, name: "LoginLabelText");
        panel._fault = window.WriteLong("", skin.Body.At(15).In(skin.Bad), name: "Fault"); // above the field, or that and the dice would move with it
        panel._fault.Object.Active = false;
        var line = window.Add("Line");
        line.Add<LayoutItem>().PreferredHeight = skin.ButtonHeight;
        line.Add<Row>().Spacing = 10;
        panel.LoginText = line.Field(name: "LoginText");
        panel.LoginText.Object.Add<LayoutItem>().ShareOfWidth = 1;
        panel.LoginText.Changed += panel.OnLoginTextChange;
        panel.RandomLoginButton = line.PictureButton(skin.Icon("dice"), name: "RandomLoginButton");
        panel.RandomLoginButton.Object.Add<LayoutItem>().PreferredWidth = skin.ButtonHeight;
        panel.RandomLoginButton.Object.Explain("gui.create_new_character.random_login_hint");
        panel.RandomLoginButton.Clicked += panel.ThrowDice;
        return panel;
    }

    public void Edit()
    {
        LoginText.Select();
        LoginText.SelectAll();
    }

    /// <summary>This name can't be had; a letter more or less may be enough.</summary>
    /// <param name="reason">The key of a text, or the server's own words.</param>
    public void Refuse(string? reason)
    {
        ShowFault(this.Text(reason ?? "messages.errors.create_new_character.login_taken"));
        LoginText.Select();
    }

    public void SetDefaultLogin(EGender gender, string login, EGender currentGender)
    {
        _waiting?.Stop();
        RandomLoginButton.Usable = true;
        _defaultLogins[gender] = login;
        if (_loginManualChanged || gender != currentGender) return;
        LoginText.Changed -= OnLoginTextChange; // the player hasn't written this
        LoginText.Text = login;
        LoginText.Changed += OnLoginTextChange;
        LoginText.SelectAll(); // the first letter of another name replaces it
    }

    /// <summary>Shows the suggested name for a gender, unless the player has written one.</summary>
    public void ShowDefaultLogin(EGender gender)
    {
        if (_loginManualChanged) return;
        if (gender == EGender.MALE || _defaultLogins.ContainsKey(gender)) LoginText.Text = _defaultLogins.GetValueOrDefault(gender, "");
        else NeedsLogin?.Invoke(gender);
    }

    protected override void OnDisabled() => RandomLoginButton.Usable = true;

    private void OnLoginTextChange(string text)
    {
        _loginManualChanged = true;
        ShowFault("");
    }

    private void ShowFault(string words)
    {
        (_fault.Text, _fault.Object.Active, LoginText.ShowsError) = (words, words != "", words != "");
    }

    private void ThrowDice()
    {
        (_loginManualChanged, RandomLoginButton.Usable) = (false, false);
        ShowFault("");
        NeedsLogin?.Invoke(null);
        _waiting = Run(AllowAnotherThrow());
        Edit();
    }

    private IEnumerator<Wait> AllowAnotherThrow()
    {
        yield return Wait.RealSeconds(Patience);
        RandomLoginButton.Usable = true;
    }
}
