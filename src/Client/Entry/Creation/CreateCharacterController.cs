namespace Ostrel.Client.Entry;

/// <summary>Asks the server for names and for the new hero, and signs in with that hero at once.</summary>
public sealed class CreateCharacterController : Controller
{
    private const string Errors = "messages.errors.create_new_character.";

    /// <summary>Seconds until the player is told that the server says nothing. Whatever it has made by then is found after the next sign-in.</summary>
    private const double Patience = 20;

    private Routine? _waiting;

    [Dependency] public CreateCharacterView View { get; init; } = null!;
    [Dependency] public TransportBetweenScenesHolder TransportBetweenScenesHolder { get; init; } = null!;
    [Dependency] public SessionController SessionController { get; init; } = null!;
    [Dependency] public PlayerPrefsUtils Prefs { get; init; } = null!;
    [Dependency] public SceneWorkFlow Scenes { get; init; } = null!;

    protected override void OnStarted()
    {
        View.FirstCharacterOnAccount = TransportBetweenScenesHolder.GetSingleValueAndClear<bool>(ETransportKey.IsFirstCharacterOnAccount);
        View.OnNeedGenerateLoginEvent += OnNeedGenerateLogin;
        View.OnCreateCharacterFormSubmitEvent += OnCreateCharacterFormSubmit;
        View.OnCancelEvent += OnCancel;
        On<IntegerStringMessage>(GENERATE_RANDOM_LOGIN_RESPONSE, login => View.SetDefaultLogin((EGender)login.Value, login.Message ?? ""));
        On<BooleanStringIntegerMessage>(CREATE_CHARACTER_RESPONCE, OnCreateCharacterResponse);
        On<BooleanStringMessage>(LOGIN_RESPONCE, OnLoginResponse);
        Ask(new CheckPresentLoginsRequest(), OnCheckPresentLogins, disableTwiceSendValue: 1);
        View.Step1();
    }

    private void OnCheckPresentLogins(SingleBoolMessage hasLogins)
    {
        View.SetRandomLoginButtonVisible(hasLogins.Value);
        if (hasLogins.Value) OnNeedGenerateLogin(EGender.MALE);
    }

    private void OnNeedGenerateLogin(EGender gender) => Send(new GenerateRandomLoginsRequest(gender));

    private void OnCreateCharacterFormSubmit(NewHero hero)
    {
        hero = hero with { Login = hero.Login.Trim() };
        if (Fault(hero.Login) is { } fault) View.LoginPanel.Refuse(Errors + fault);
        else if (Prefs.GetGameKey() is not { } key) Scenes.LoadScene(ETarvoScene.Launch);
        else
        {
            View.SetControlButtonsState(false);
            Await(new CreateCharacterRequest(key, Prefs.GetDeviceUID(), hero));
        }
    }

    private static string? Fault(string login) => login.Length switch
    {
        0 => "empty_login",
        < TextLimits.ShortestHeroName => "login_too_short",
        > TextLimits.HeroName => "login_too_long",
        _ => null,
    };

    private void OnCreateCharacterResponse(BooleanStringIntegerMessage answer)
    {
        _waiting?.Stop();
        if (!answer.Success)
        {
            View.SetControlButtonsState(true);
            View.LoginPanel.Refuse(answer.Message);
        }
        else if (Prefs.GetGameKey() is { } key) Await(new LoginRequest(key, Prefs.GetDeviceUID(), answer.Value ?? 0));
        else Scenes.LoadScene(ETarvoScene.Launch);
    }

    private void OnLoginResponse(BooleanStringMessage answer)
    {
        _waiting?.Stop();
        if (answer.Success) SessionController.MakeOnline();
        else Stage.Dialogs().ShowErrorMessageBox(answer.Message ?? "").OnDialogDestroy += FindHeroes;
    }

    /// <summary>Goes back to the list of heroes, where the new one is by now. A second try here would make another one.</summary>
    private void FindHeroes()
    {
        if (!Scenes.IsSceneLoadingInProcess) Scenes.LoadScene(ETarvoScene.Launch);
    }

    /// <summary>Without a hero there is nothing to go back to but another account.</summary>
    private void OnCancel()
    {
        if (View.FirstCharacterOnAccount) SessionController.Logout();
        else Scenes.LoadScene(ETarvoScene.Launch);
    }

    private void Await(BaseRequest request)
    {
        Send(request);
        _waiting = Run(GiveUp());
    }

    private IEnumerator<Wait> GiveUp()
    {
        yield return Wait.RealSeconds(Patience);
        SessionController.GiveUp($"No answer for {Patience} seconds");
    }
}
