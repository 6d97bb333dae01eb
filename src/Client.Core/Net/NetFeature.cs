namespace Ostrel.Client;

/// <summary>One connection for the whole run. It is opened when the player wants to play.</summary>
public sealed class NetFeature : IFeature
{
    public void Boot(Stage stage)
    {
        // In the background, while the first scene appears.
        Task.Run(PBSerializator.Prepare);
        stage.AddPersistent<ConnectionLoop>();
    }

    public void Register(Container container, Step step)
    {
        if (step != Step.Common) return;
        var (settings, log) = (container.Resolve<ClientSettings>(), container.Stage.Log);
        var server = new ServerAddress(settings.GameServer, settings.GamePort, settings.GameSignature, new Uri(settings.GameProxy));
        container.RegisterInstance<INetworkConnection>(new NetworkConnection(
            () => new TcpOwnThreadSocketTransport(server, log), () => new WebSocketTransport(server, log), log) { Clock = () => container.Stage.Time.RealNow });

        var cleanUps = container.Resolve<CleanUps>();
        cleanUps.BeforeScene.Add<INetworkConnection>(connection => connection.UnregisterAllCallbackContexts());
        cleanUps.ApplicationState.Add<INetworkConnection>(connection => connection.DispatchingEnabled = true, order: int.MaxValue);
    }
}

/// <summary>Delivers a message of the server in each frame, and closes the connection when the client ends.</summary>
internal sealed class ConnectionLoop : Component
{
    private const int MostAtOnce = 100;
    private const double Late = 0.5; // seconds

    private NetworkConnection? _connection;
    private IProgram _program = null!;
    private SceneWorkFlow _scenes = null!;

    protected override void OnStarted()
    {
        _connection = this.Resolve<INetworkConnection>() as NetworkConnection;
        _program = this.Resolve<IProgram>();
        _scenes = this.Resolve<SceneWorkFlow>();
    }

    protected override void OnUpdate()
    {
        if (_connection is null) return;
        _connection.IsPaused = _program.IsHidden;
        _connection.Tick();
        // Where frames are fewer than messages, more than one is handed on in each. A scene that loads hears only what comes after it.
        for (var more = MostAtOnce; (_program.IsHidden || _connection.SecondsWaited > Late) && more > 0 && !_connection.IsIdle && !_scenes.IsSceneLoadingInProcess; more--) _connection.Tick();
    }

    /// <summary>Tells the server that the player is gone, however the game ends.</summary>
    protected override void OnDestroyed()
    {
        _connection?.SendRequest(new QuitRequest());
        _connection?.Dispose();
    }
}
