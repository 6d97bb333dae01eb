using Ostrel.Client;
using Ostrel.Engine;
using Ostrel.Engine.Sound;

namespace Ostrel.Tests;

/// <summary>
/// A whole client without a window, on a folder of its own and a clock that the test turns. What it logs as an error and the
/// test does not expect fails the test when the client is disposed.
/// </summary>
public sealed class TestClient : IDisposable
{
    private readonly TestLog _log = new();
    private readonly bool _ownsFolder;

    public TestClient(ClientSettings? settings = null, params IReadOnlyList<IFeature> features)
    {
        _ownsFolder = settings is null;
        Settings = settings ?? SettingsIn(Directory.CreateTempSubdirectory("ostrel-test-").FullName);
        Stage = new Stage(_log.Log, new DateTime(2026, 1, 2, 3, 4, 5, DateTimeKind.Utc));
        Stage.Provide<ISound>(Sound);
        BootScene.Load(Stage, Settings, Program, [new CoreFeature(), new NetFeature(), new TestParts(), .. features]);
    }

    public Stage Stage { get; }
    public ClientSettings Settings { get; }
    public TestSound Sound { get; } = new();
    public TestProgram Program { get; } = new();

    /// <summary>Every line of the log.</summary>
    public List<string> Log => _log.Lines;

    public static ClientSettings SettingsIn(string folder) =>
        new() { DataFolder = Path.Combine(folder, "data"), ProgramFolder = TestContent.ProgramFolder };

    public T Get<T>() where T : class => Stage.Resolve<T>();

    /// <summary>Turns until the first screen stands; all services are there then.</summary>
    public TestClient Start() => Until(() => Get<SceneWorkFlow>().IsCurrentScene(ETarvoScene.Launch));

    public TestClient Turn(int frames = 1, double seconds = 1 / 60.0)
    {
        for (; frames > 0; frames--) Stage.Turn(seconds);
        return this;
    }

    /// <summary>Turns until it is so. What the client waits for may take real time: a file, a server.</summary>
    public TestClient Until(Func<bool> condition, double seconds = 1 / 60.0)
    {
        Patience.Until(condition, () => Stage.Turn(seconds), _log.ToString);
        return this;
    }

    /// <inheritdoc cref="TestLog.ExpectError"/>
    public string ExpectError(string part) => _log.ExpectError(part);

    public void Dispose()
    {
        Stage.Close();
        if (_ownsFolder) Directory.Delete(Path.GetDirectoryName(Settings.DataFolder)!, recursive: true);
        _log.ExpectNoMoreErrors();
    }

    /// <summary>Scenes without anything to see, and done at once what the game does beside its frames.</summary>
    private sealed class TestParts : IFeature
    {
        public void Boot(Stage stage)
        {
            foreach (var scene in (ETarvoScene[])[ETarvoScene.Launch, ETarvoScene.FatalError]) stage.AddScene(scene, _ => { });
        }

        public void Register(Container container, Step step) => container.RegisterInstance<Background>(new AtOnce());
    }

    private sealed class AtOnce : Background
    {
        public override Task Run(Action work)
        {
            work();
            return Task.CompletedTask;
        }

        public override Task Delay(TimeSpan time, CancellationToken cancel) => Task.CompletedTask;
    }
}
