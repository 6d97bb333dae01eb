using Ostrel.Client;
using Ostrel.Engine;
using Ostrel.Engine.Input;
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
    private readonly TestLog _log = new();
    private readonly TestProgram _program = new();
    private readonly AwaitedBackground _background = new();
    private readonly IWebPart _signIn;
    private SoftScreen _screen = null!;

    public Playthrough()
    {
        _signIn = Beside.World.AddAll();
        Site = new(_signIn);
    }

    public WorldBeside Beside { get; } = new();
    public Site Site { get; }
    public Stage Stage { get; private set; } = null!;
    public List<string> Log => _log.Lines;
    public List<string> Opened => _program.Opened;
    public bool HasQuit => _program.HasQuit;
    public bool HasBrowser { set => _program.HasBrowser = value; }
    public string Language { set => _program.SystemLanguage = value; }
    public bool SignsInByMail { get; set; }

    /// <summary>Packages that are damaged until they are thrown away, which fetches them again.</summary>
    public HashSet<string> Damaged { get; } = [];

    /// <summary>Off: the scene in which heroes are made stays empty.</summary>
    public bool MakesHeroes { get; init; }

    /// <summary>Starts the game, as often as the player likes.</summary>
    public Playthrough Start()
    {
        Stage?.Close();
        _program.HasQuit = false;
        Stage = new(_log.Log, Beside.Clock.GetUtcNow().UtcDateTime);
        var surface = new BlindSurface();
        _screen = new(surface);
        Stage.Provide<ISurface>(surface);
        Stage.Provide<IScreen>(_screen);
        Stage.Provide<ISound>(new TestSound());
        Stage.Parts.Add(new PointerSystem(Stage, _screen));
        Stage.Parts.Add(new CanvasSystem(Stage, surface));
        Content.ProvideLooks(Stage);
        StartClient();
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
        Patience.Until(isSo, Turn, () => $"{what}\n{_log}");
        return this;
    }

    public Playthrough Pass(double seconds)
    {
        for (; seconds > 0; seconds -= Frame) Turn();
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

    public Playthrough Push(Key key)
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

    public bool Says(string words) => Stage.Says(words);

    /// <inheritdoc cref="TestLog.ExpectError"/>
    public void ExpectError(string part) => _log.ExpectError(part);

    public void Dispose()
    {
        Stage?.Close();
        Site.DisposeAsync().AsTask().GetAwaiter().GetResult();
        Directory.Delete(_folder, recursive: true);
        _log.ExpectNoMoreErrors();
    }

    private void StartClient()
    {
        var settings = new ClientSettings
        {
            DataFolder = Path.Combine(_folder, "data"), ProgramFolder = Content.ProgramFolder,
            ContentServer = Site.Address, WebSite = Site.Address, WebFiles = Site.Address, SignsInByMail = SignsInByMail, FeedbackKey = Site.FeedbackKey,
        };
        BootScene.Load(Stage, settings, _program, [.. AllFeatures.Make(), Beside, new BuiltContent(MakesHeroes, _background, Damaged)]);
    }

    private void Turn()
    {
        _background.Await();
        Stage.Turn(Frame);
        if (!_program.StartsAgain) return;
        _program.StartsAgain = false;
        Stage.Close();
        StartClient();
    }

    private sealed class Creation(CreateCharacterRequestMessage hero) : BaseRequest(CREATE_CHARACTER_REQUEST)
    {
        public override object GenerateMessage() => hero;
    }

    private sealed class BuiltContent(bool makesHeroes, AwaitedBackground background, HashSet<string> damaged) : IFeature
    {
        public void Boot(Stage stage)
        {
            if (!makesHeroes) stage.AddScene(ETarvoScene.CreateCharacter, _ => { });
        }

        public void Register(Container container, Step step) => container
            .RegisterInstance<IAssetBundleReader>(new Worn(damaged))
            .RegisterInstance<Background>(background);
    }

    private sealed class Worn(HashSet<string> damaged) : IAssetBundleReader
    {
        private readonly Content _content = new();

        public Stream? ReadAssetBundle(string assetName) => damaged.Contains(assetName) ? new MemoryStream([1, 2, 3]) : _content.ReadAssetBundle(assetName);
        public Stream? ReadSystemFile(string relativePath) => null;
        public Stream? ReadSystemAsset(string relativePath) => null;
        public void Clear() { }
        public void Drop(string assetName) => damaged.Remove(assetName);
    }
}
