/*
 * Leads from the start of the launch scene to a character online, as a chain in which each answer
 * sets off the next step. The version check over HTTP starts the download, its end loads texts and
 * then tables, and then the connection is made. Over the connection the server checks the version
 * again, a stored key or a sign-in asks for the characters, and the chosen one is logged in.
 * Consent and news run beside this chain without holding it up. Errors that end the chain go
 * through Fail, or through Session when the server falls silent.
 */
using Ostrel.Client.World;

namespace Ostrel.Client.Entry;

/// <summary>
/// Takes the player from nothing to a character in the world: an update, texts and tables, the connection, signing in, choosing.
/// </summary>
public sealed class LaunchSceneController : Controller
{
    private const int GDPR_NOT_SHOWN = 0, GDPR_CONFIRMED = 1, SecondsOfPatience = 30;

    /// <summary>
    /// Names of the packages that have already been fetched a second time; Mend gives up on a name
    /// that is in here.
    /// </summary>
    private readonly HashSet<string> _mended = [];
    private Routine _watch = null!;
    /// <summary>
    /// Seconds without a sign of life, counted by WatchForSilence and set back to zero by each
    /// keep-alive answer.
    /// </summary>
    private int _silence;

    [Dependency] public LaunchSceneView View { get; init; } = null!;
    [Dependency] public SignInController SignIn { get; init; } = null!;
    [Dependency] public IUserData UserData { get; init; } = null!;
    [Dependency] public SessionController Session { get; init; } = null!;
    [Dependency] public TransportBetweenScenesHolder Transport { get; init; } = null!;
    [Dependency] public SceneWorkFlow Scenes { get; init; } = null!;
    [Dependency] public PlayerPrefsUtils Prefs { get; init; } = null!;
    [Dependency] public GameSettings Settings { get; init; } = null!;
    [Dependency] public FileLocationConsts Locations { get; init; } = null!;
    [Dependency] public TarvoWebRequestFactory Web { get; init; } = null!;
    [Dependency] public BuildVersionHolder Version { get; init; } = null!;
    [Dependency] public StartTables Tables { get; init; } = null!;
    [Dependency] public Doors Doors { get; init; } = null!;
    [Dependency] public IProgram Program { get; init; } = null!;

    protected override void OnStarted()
    {
        Stage.Resolve<ApplicationStateCleaner>().ClearApplicationState();
        On<SingleBoolMessage>(CLIENT_VERSION_CHECK_RESPONSE, OnClientVersionCheckResponse);
        On<AvailableCharactersResponseMessage>(AVAILABLE_CHARACTERS_RESPONCE, OnAvailableCharactersResponce);
        On<BooleanStringMessage>(LOGIN_RESPONCE, OnLoginResponse);
        On<EmptyMessage>(KEEP_ALIVE_RESPONSE, _ => _silence = 0);
        Connection.ConnectEvent += OnConnect;
        AtEnd(() => Connection.ConnectEvent -= OnConnect);
        // The initializer adds only this controller, so the end of SignIn is tied to its end here.
        AtEnd(SignIn.OnDestroy);
        SignIn.SignedIn += GetAviableCharacters;
        View.GameUpdaterComponent.OnUpdateSuccessFinished += OnUpdateSuccessFinished;
        // The view makes the selector when it is first asked for and raises this event just once,
        // so the handler has to be in place before any characters are shown.
        View.SelectorMade += selector =>
        {
            selector.OnCharacterSelected += OnCharacterSelect;
            selector.OnNewCharacterCreate += () => CreateCharacter(isFirst: false);
        };
        View.OnSettingsButtonClick += () => Doors.Open(EMenuButton.Setup)();
        Run(CheckClientVersionByHTTP());
        if (Settings.GdprState == GDPR_NOT_SHOWN) Run(AskForConsent());
        Run(ShowNews());
    }

    /// <summary>The dialog keeps a still of what lies behind it, so the town comes first.</summary>
    private IEnumerator<Wait> AskForConsent()
    {
        // In seconds of real time. The dialog comes as soon as the town has settled, at once if
        // there is no town, and after this time in any case.
        const double patience = 8;
        var (town, since) = (Stage.Find<Backdrop>(), Stage.Time.RealNow);
        yield return Wait.Until(() => town is null or { IsSettled: true } || Stage.Time.RealNow - since > patience);
        var dialog = Stage.Dialogs().Show<GdprDialog, object?>(null);
        dialog.CloseButtonClicked += () => Settings.GdprState = GDPR_CONFIRMED;
        dialog.OnDialogDestroy += View.TakeKeyboard;
    }

    private IEnumerator<Wait> CheckClientVersionByHTTP()
    {
        // On the first start the program still makes its content, and the player watches from here.
        while (Program.ShareReady is { } share)
        {
            if (Program.ContentFault is { Length: > 0 } fault)
            {
                Fail(EFatalErrorType.UpdateFilesError, fault);
                yield break;
            }
            // The cast cuts off the fraction: a share of 0.456 shows as 45 percent. The loop ends
            // when the share becomes null.
            View.ShowUpdate(new(Caption: View.Text("initialize_game.autoupdatesystem.making"), Percent: (int)(share * 100)));
            yield return Wait.RealSeconds(0.1f);
        }
        View.ShowUpdate(new(LoadingText: View.Text("initialize_game.autoupdatesystem.loading")));
        var answer = Web.Get(Locations.MIN_CLIENT_VERSIONS_URL);
        yield return answer;
        if (answer.Error is { } error) Fail(EFatalErrorType.ConnectError, error);
        else if (MinimumVersion.ValidateClientVersion(answer.Value, Version.GetVersion())) View.GameUpdaterComponent.DownloadUpdates();
        else Fail(EFatalErrorType.OldVersionError, null);
    }

    /// <summary>A server that takes the call and then says nothing would keep the player here for ever.</summary>
    private IEnumerator<Wait> WatchForSilence()
    {
        // Counts only while the view is loading and the line is up; a form or the hero selection
        // on screen sets it back to zero, so a player may think for as long as they like. Thirty
        // such seconds in a row without a keep-alive answer end the wait.
        for (_silence = 0; _silence < SecondsOfPatience; _silence = View.IsLoading && Connection.IsConnected() ? _silence + 1 : 0) yield return Wait.RealSeconds(1);
        Session.GiveUp("The server does not answer.");
    }

    /// <summary>Whatever goes wrong here is no reason not to play.</summary>
    private IEnumerator<Wait> ShowNews()
    {
        yield return Wait.Frame;
        var answer = Web.GetJson($"{Locations.NEWS_URL}?language={Settings.ClientLanguage}");
        yield return answer;
        // A failed request is only logged, and news without a header or a text is not shown at
        // all.
        if (answer.Error is { } error) Stage.Log.Error($"Error of get news from URL [{Locations.NEWS_URL}]: {error}");
        else if (NewsTarvoResponse.ParseFromJson(answer.Value, Stage.Log) is { Header: { Length: > 0 } header, Text: { Length: > 0 } text } news)
            View.NewsView.Show(header, text, news.Url, DateTime.UnixEpoch.AddSeconds(news.Date));
    }

    /// <summary>
    /// Can run more than once, because Mend starts the download again and its success leads back
    /// here. The texts are loaded before View.Loading is called, since that shows one of them.
    /// </summary>
    private void OnUpdateSuccessFinished() => Stage.Resolve<ResourceStrings>().InitializeExternalStringResources(texts =>
    {
        if (texts.IsDamaged)
        {
            Mend(texts);
            return;
        }
        View.Loading();
        Stage.Resolve<AssetLoader>().LoadAssets([Tables.Package], tables =>
        {
            if (tables.IsDamaged) Mend(tables);
            else Run(PrepareDatabasesAndConnect(tables.Assets[0]));
        });
    });

    /// <summary>Fetches a damaged package again, once. The game can't go on without its texts and tables.</summary>
    private void Mend(AssetLoadResults damaged)
    {
        // Add returns false for a name already in the set: the first damage to a package starts a
        // new download, the second ends in the fatal error screen.
        if (_mended.Add(damaged.Assets[0].AssetName)) View.GameUpdaterComponent.DownloadUpdates();
        else Fail(EFatalErrorType.UpdateFilesError, damaged.Assets[0].AssetName);
    }

    /// <summary>Reads the tables, one in a frame, so that the town behind the screen goes on moving, and then connects.</summary>
    private IEnumerator<Wait> PrepareDatabasesAndConnect(AssetData assetData)
    {
        foreach (var table in Tables.All)
        {
            table.InitializeDatabase(assetData);
            yield return Wait.Frame;
        }
        // After a change of character the line may still be there.
        if (Connection.IsConnected()) OnConnect(true, "");
        else Connection.Connect();
    }

    /// <summary>
    /// Called by the connect event, or directly when the line is still up. Nothing about the
    /// account is sent until the server has accepted the version.
    /// </summary>
    private void OnConnect(bool success, string? message)
    {
        if (!success)
        {
            Fail(EFatalErrorType.ConnectError, $"Error connect to server: {message}");
            return;
        }
        Send(new ClientVersionCheckRequest(Version.GetVersion()));
        _watch = Run(WatchForSilence());
    }

    private void OnClientVersionCheckResponse(SingleBoolMessage isAccepted)
    {
        if (!isAccepted.Value)
        {
            Session.Disconnect();
            Fail(EFatalErrorType.OldVersionError, null);
            return;
        }
        Send(new ClientLocaleRequest(Settings.ClientLanguage));
        // A stored key skips the sign-in form; otherwise SignIn hands its key to the same method
        // through SignedIn. A notice left in the session is shown over the form and then cleared,
        // so that it appears once.
        if (Prefs.GetGameKey() is { } key) GetAviableCharacters(key);
        else
        {
            View.ShowLoginControls();
            if (Session.Notice is { } notice) Stage.Dialogs().ShowErrorMessageBox(notice);
            Session.Notice = null;
        }
    }

    private void GetAviableCharacters(string key) => Send(new GetAccountCharactersRequest(key, Prefs.GetDeviceUID()));

    private void OnAvailableCharactersResponce(AvailableCharactersResponseMessage message)
    {
        // An account without characters goes straight to creation, as there is nothing to select.
        if (message.Items.Count == 0)
        {
            CreateCharacter(isFirst: true);
            return;
        }
        View.SelectCharacters(message);
        UserData.AccountCharactersReceived = true;
    }

    private void CreateCharacter(bool isFirst)
    {
        // Put in before the scene changes, so that it is already there when the creation scene
        // starts.
        Transport.AddTransportObject(ETransportKey.IsFirstCharacterOnAccount, isFirst);
        Scenes.LoadScene(ETarvoScene.CreateCharacter);
    }

    private void OnCharacterSelect(int userId)
    {
        // Without a stored key no login can be sent, so the launch scene starts over and comes
        // back to the sign-in form.
        if (Prefs.GetGameKey() is { } key)
        {
            View.Loading();
            Send(new LoginRequest(key, Prefs.GetDeviceUID(), userId));
        }
        else Scenes.LoadScene(ETarvoScene.Launch);
    }

    private void OnLoginResponse(BooleanStringMessage answer)
    {
        if (answer.Success)
        {
            // The watch belongs to the waiting on this screen and must not give up a session that
            // is now online.
            _watch.Stop();
            Session.MakeOnline();
            return;
        }
        // Takes the view out of loading, so the silence counter rests while the player reads the
        // message and chooses again.
        View.ShowCharacters();
        Stage.Dialogs().ShowErrorMessageBox(answer.Message ?? SocialAuthorizationHelper.Error);
    }

    private void Fail(EFatalErrorType kind, string? details) => FatalErrorSceneScript.LoadFatalErrorScene(Stage, kind, details);
}
