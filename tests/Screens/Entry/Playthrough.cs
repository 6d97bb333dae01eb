using Ostrel.Client;
using Ostrel.Client.Interface;
using Ostrel.Engine;
using Ostrel.Engine.Input;
using Ostrel.Engine.Packages;
using Ostrel.Engine.Sound;
using Ostrel.Engine.Ui;
using Ostrel.Server;
using Ostrel.Tests.Gallery;

namespace Ostrel.Tests.Screens.Entry;

/// <summary>
/// The whole game as a player has it, from the first frame on, with a world beside it and a hand that clicks and types; only
/// the window is missing. What it logs as an error and the test does not expect fails the test.
/// </summary>
public sealed class Playthrough : IDisposable
{
    private const double Frame = 1 / 30.0;

    private readonly string _folder = Directory.CreateTempSubdirectory("ostrel-play-").FullName;
    private readonly List<string> _errors = [];
    private readonly IWebPart _signIn;
    private SoftScreen _screen = null!;

    public Playthrough()
    {
        _signIn = Beside.World.AddEntry(Tables.Read());
        Site = new(_signIn);
    }

    public WorldBeside Beside { get; } = new(_ => new SessionPart());
    public Site Site { get; }
    public Stage Stage { get; private set; } = null!;
    public List<string> Log { get; } = [];
    public List<string> Opened { get; } = [];
    public bool HasQuit { get; private set; }
    public string Language { get; set; } = "en";
    public bool SignsInByMail { get; set; }

    /// <summary>Off: the scene in which heroes are made stays empty.</summary>
    public bool MakesHeroes { get; init; }

    /// <summary>Starts the game, as often as the player likes.</summary>
    public Playthrough Start()
    {
        Stage?.Close();
        HasQuit = false;
        var log = new Log();
        log.Written += Note;
        Stage = new(log, Beside.Clock.GetUtcNow().UtcDateTime);
        var surface = new BlindSurface();
        _screen = new(surface);
        Stage.Provide<ISurface>(surface);
        Stage.Provide<IScreen>(_screen);
        Stage.Provide<ISound>(new TestSound());
        Stage.Parts.Add(new PointerSystem(Stage, _screen));
        Stage.Parts.Add(new CanvasSystem(Stage, surface));
        Stage.Provide(new Typefaces(Package.Read(Content.PathOf("skin/letters")!)));
        Stage.Provide(new Skin(Package.Read(Content.PathOf("skin/skin")!), Package.Read(Content.PathOf("skin/icons")!)));
        var settings = new ClientSettings
        {
            DataFolder = Path.Combine(_folder, "data"), ProgramFolder = Path.GetFullPath("../..", Content.PathOf("texts/builtin")!),
            ContentServer = Site.Address, WebSite = Site.Address, WebFiles = Site.Address, SignsInByMail = SignsInByMail, FeedbackKey = Site.FeedbackKey,
        };
        var features = Features.In(typeof(CoreFeature).Assembly, System.Reflection.Assembly.Load("Ostrel.Client"));
        BootScene.Load(Stage, settings, new Computer(this), [.. features, Beside, new BuiltContent(MakesHeroes)]);
        return this;
    }

    /// <summary>The player has agreed to the terms in an earlier run.</summary>
    public Playthrough Agree()
    {
        var file = Path.Combine(Directory.CreateDirectory(Path.Combine(_folder, "data")).FullName, "preferences.json");
        if (!File.Exists(file)) File.WriteAllText(file, """{"gdpr":1}""");
        return this;
    }

    public T Get<T>() where T : class => Stage.Resolve<T>();

    /// <summary>Turns until it is so. Web pages take real time.</summary>
    public Playthrough Until(Func<bool> isSo, string what)
    {
        var limit = Environment.TickCount64 + 60_000; // content may have to be made first
        while (!isSo())
        {
            Assert.True(Environment.TickCount64 < limit, $"This never happened: {what}\n{string.Join('\n', Log)}");
            Stage.Turn(Frame);
            Thread.Yield();
        }
        return this;
    }

    public Playthrough Pass(double seconds)
    {
        for (; seconds > 0; seconds -= Frame) Stage.Turn(Frame);
        return this;
    }

    /// <summary>Waits for a control and clicks the middle of it. Whatever lies over it gets the click instead.</summary>
    public Playthrough Click(string name)
    {
        Control control = null!;
        Until(() => (control = Stage.Find(name)?.Get<Control>()!) is { IsUsable: true }, $"{name} can be clicked");
        Pass(0.1);
        var at = control.Rect().ToWorld(control.Rect().Size / 2);
        _screen.Click(at.X, _screen.Size.Y - at.Y);
        return Pass(0.1);
    }

    public Playthrough Type(string text)
    {
        _screen.Type(text);
        return Pass(0.1);
    }

    public Playthrough Push(Engine.Input.Key key)
    {
        _screen.Push(key);
        return Pass(0.1);
    }

    /// <summary>Makes a hero without the screens for it.</summary>
    public void Create(string name)
    {
        var prefs = Get<PlayerPrefsUtils>();
        Get<INetworkConnection>().SendRequest(new Creation(new(13, name, 1, 6, prefs.GetGameKey(), prefs.GetDeviceUID())));
        Pass(0.2);
    }

    /// <summary>Whether these words, or the text of this key, can be read somewhere.</summary>
    public bool Says(string words)
    {
        var labels = new List<Label>();
        foreach (var root in Stage.Roots.Where(root => root.Active)) root.GetAllInTree(labels);
        return labels.Exists(label => label.Object.ActiveInTree && label.ShownText.Contains(Stage.Text(words), StringComparison.Ordinal));
    }

    /// <summary>Takes note of an error that belongs to the test.</summary>
    public void ExpectError(string part) => Assert.True(_errors.RemoveAll(error => error.Contains(part, StringComparison.Ordinal)) > 0, $"Nobody said \"{part}\"");

    public void Dispose()
    {
        Stage?.Close();
        Site.DisposeAsync().AsTask().GetAwaiter().GetResult();
        Directory.Delete(_folder, recursive: true);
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

    private sealed class Creation(CreateCharacterRequestMessage hero) : BaseRequest(CREATE_CHARACTER_REQUEST)
    {
        public override object GenerateMessage() => hero;
    }

    private sealed class BuiltContent(bool makesHeroes) : IFeature
    {
        public void Boot(Stage stage)
        {
            if (!makesHeroes) stage.AddScene(ETarvoScene.CreateCharacter, _ => { });
        }

        public void Register(Container container, Step step) => container.RegisterInstance<IAssetBundleReader>(new Content());
    }

    private sealed class Computer(Playthrough game) : IProgram
    {
        public string SystemLanguage => game.Language;
        public string Describe() => "A test";
        public void OpenAddress(string address) => game.Opened.Add(address);
        public void Quit() => game.HasQuit = true;
    }
}
