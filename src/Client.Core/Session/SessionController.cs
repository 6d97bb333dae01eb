using Ostrel.Client.Interface;

namespace Ostrel.Client;

/// <summary>
/// The player's session with the server, from the first message to the last: going online and offline, and what a lost line
/// leads to. <see cref="StateUpdates"/> keeps the player's state up to date meanwhile.
/// </summary>
public sealed class SessionController : IDependent
{
    [Dependency] public Stage Stage { get; init; } = null!;
    [Dependency] public INetworkConnection Connection { get; init; } = null!;
    [Dependency] public IUserData UserData { get; init; } = null!;
    [Dependency] public PlayerPrefsUtils Prefs { get; init; } = null!;
    [Dependency] public SceneWorkFlow Scenes { get; init; } = null!;
    [Dependency] public IProgram Program { get; init; } = null!;
    [Dependency] public Preloader Preloader { get; init; } = null!;

    /// <summary>Raised when a character has entered the world; its state is on the way.</summary>
    public event Action? BecameOnline;

    /// <summary>A text for the player to read before signing in again. The first screen shows and clears it.</summary>
    public string? Notice { get; set; }

    public void OnInjected()
    {
        Connection.ConnectEvent += OnConnect;
        Connection.AnswerMissed += () => Stage.ShowErrorNotification("messages.errors.silence");
        Connection.AddMessageListener(GAMEKEY_EXPIRED_RESPONSE, _ => OnGameKeyExpired());
        new MessageListeners(Connection).On<ShowMessageBoxMessage>(SHOW_MESSAGE_BOX_RESPONSE, OnNews);
    }

    /// <summary>To be called when the server has let a character in.</summary>
    public void MakeOnline()
    {
        UserData.LoggedIn = true;
        BecameOnline.Tell();
        Connection.SendRequest(new ServerDateTimeRequest());
    }

    /// <summary>Signs the account out, for another one.</summary>
    public void Logout()
    {
        if (Prefs.GetGameKey() is { } key)
        {
            Connection.SendRequest(new LogoutFromAccountRequest(key));
            Prefs.DeleteGameKey();
        }
        OfflinePlayer(needSendQuitMessage: false);
        Scenes.LoadScene(ETarvoScene.Launch);
    }

    /// <summary>Leaves the world for another character of the same account.</summary>
    public void ChangeCharacter(bool needSendQuitMessage)
    {
        OfflinePlayer(needSendQuitMessage);
        Scenes.LoadScene(ETarvoScene.Launch);
    }

    public void ApplicationExit()
    {
        OfflinePlayer(needSendQuitMessage: true);
        Program.Quit();
    }

    /// <summary>For what is only read at the start: the player finds himself on the first screen again.</summary>
    public void ApplicationRestart()
    {
        OfflinePlayer(needSendQuitMessage: true);
        Program.StartAgain();
    }

    /// <summary>Hangs up without a word to the player.</summary>
    public void Disconnect()
    {
        Connection.DisconnectEvent -= OnDisconnect;
        Connection.Disconnect();
    }

    /// <summary>Hangs up and tells the player why.</summary>
    public void GiveUp(string reason)
    {
        Disconnect();
        OnDisconnect(EFatalErrorType.Disconnected, reason);
    }

    private void OfflinePlayer(bool needSendQuitMessage)
    {
        if (needSendQuitMessage) Connection.SendRequest(new QuitRequest());
        Disconnect();
        UserData.LoggedIn = false;
    }

    private void OnConnect(bool success, string? message)
    {
        // Once for each line, however often lines were lost.
        Connection.DisconnectEvent -= OnDisconnect;
        if (success) Connection.DisconnectEvent += OnDisconnect;
        else OnDisconnect(EFatalErrorType.Disconnected, message);
    }

    private void OnDisconnect(EFatalErrorType errorType, string? message) => FatalErrorSceneScript.LoadFatalErrorScene(Stage, errorType, message, Connection.Farewell);

    private void OnNews(ShowMessageBoxMessage news)
    {
        if (Preloader.IsSettingUp) Stage.Prefabs().Run(ShowInPlace());
        else Show();

        // A box over the loading screen would be gone too soon.
        IEnumerator<Wait> ShowInPlace()
        {
            while (Preloader.IsSettingUp) yield return Wait.Frame;
            Show();
        }

        void Show() => Stage.Dialogs().ShowMessageBox(news.Caption ?? "", null, null, news.Message);
    }

    private void OnGameKeyExpired()
    {
        Prefs.DeleteGameKey();
        Notice = "messages.errors.authorization.key_expired";
        Scenes.LoadScene(ETarvoScene.Launch);
    }
}
