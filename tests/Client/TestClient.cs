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
    private readonly List<string> _errors = [];
    private readonly bool _ownsFolder;

    public TestClient(ClientSettings? settings = null, params IReadOnlyList<IFeature> features)
    {
        _ownsFolder = settings is null;
        Settings = settings ?? SettingsIn(Directory.CreateTempSubdirectory("ostrel-test-").FullName);
        var log = new Log();
        log.Written += Note;
        Stage = new Stage(log, new DateTime(2026, 1, 2, 3, 4, 5, DateTimeKind.Utc));
        Stage.Provide<ISound>(Sound);
        BootScene.Load(Stage, Settings, Program, [new CoreFeature(), new NetFeature(), new TestParts(), .. features]);
    }

    public Stage Stage { get; }
    public ClientSettings Settings { get; }
    public TestSound Sound { get; } = new();
    public TestProgram Program { get; } = new();

    /// <summary>Every line of the log.</summary>
    public List<string> Log { get; } = [];

    public static ClientSettings SettingsIn(string folder) =>
        new() { DataFolder = Path.Combine(folder, "data"), ProgramFolder = TestContent.ProgramFolder };

    public T Get<T>() where T : class => Stage.Resolve<T>();

    public TestClient Turn(int frames = 1, double seconds = 1 / 60.0)
    {
        for (; frames > 0; frames--) Stage.Turn(seconds);
        return this;
    }

    /// <summary>Turns until it is so. What the client waits for may take real time: a file, a server.</summary>
    public TestClient Until(Func<bool> condition, double seconds = 1 / 60.0)
    {
        var limit = Environment.TickCount64 + 10_000;
        for (var turns = 0; !condition(); turns++)
        {
            Assert.True(Environment.TickCount64 < limit, $"It never happened. The log:\n{string.Join('\n', Log)}");
            Stage.Turn(seconds);
            if (turns > 20) Thread.Yield();
        }
        return this;
    }

    /// <summary>Takes note of an error that belongs to the test.</summary>
    public string ExpectError(string part)
    {
        var found = Assert.Single(_errors, error => error.Contains(part, StringComparison.Ordinal));
        _errors.Remove(found);
        return found;
    }

    public void Dispose()
    {
        Stage.Close();
        if (_ownsFolder) Directory.Delete(Path.GetDirectoryName(Settings.DataFolder)!, recursive: true);
        Assert.Empty(_errors);
    }

    private void Note(LogEntry entry)
    {
        lock (Log)
        {
            Log.Add($"{entry.Kind}: {entry.Message}");
            if (entry.Kind is LogKind.Error or LogKind.Exception) _errors.Add($"{entry.Message}\n{entry.Stack}");
        }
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
