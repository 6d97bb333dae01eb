using Ostrel.Client.Quests;
using Ostrel.Engine.Input;
using Ostrel.Engine.Packages;
using Ostrel.Engine.Sound;
using Ostrel.Engine.Space;
using Ostrel.Server;

namespace Ostrel.Tests.Gallery;

/// <summary>
/// A stage with the whole client on it, but no scene: what a scene of the gallery builds finds the skin, the texts and all
/// services, as in the game. A world is there, too, for scenes that <see cref="Enter"/> it.
/// </summary>
public sealed class GalleryStage : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("ostrel-gallery-").FullName;
    private readonly Dictionary<string, SpriteSheet> _sheets = [];
    private readonly WorldBeside _beside;
    private Routine? _steps;
    private readonly AwaitedBackground _background = new();
    private bool _hasTables;

    /// <param name="isLed">Whether a new hero is greeted and led; most scenes want to see something else.</param>
    public GalleryStage(Stage stage, ISurface surface, bool russian, WorldBeside? beside = null, bool isLed = false)
    {
        (Stage, Russian, _beside) = (stage, russian, beside ?? new(_ => new SessionPart(), _ => new OpenDoor(), world => new PricesPart(world), world => new SkillsPart(world)));
        var screen = Stage.Optional<IScreen>() ?? new SoftScreen(surface);
        Hand = screen as SoftScreen;
        Stage.Provide(surface);
        Stage.Provide(this);
        Stage.Provide(Stage.Optional<ISound>() ?? new TestSound());
        Stage.Parts.Add(Pointer = new(Stage, screen));
        Stage.Parts.Add(new CanvasSystem(Stage, surface));
        Content.ProvideLooks(Stage);
        StartClient();
        if (isLed) return;
        Get<INetworkConnection>().AddMessageListener(ResponseConsts.USER_INFO_RESPONCE, _ =>
        {
            Get<TutorialManager>().DisableTutorial();
            Get<UseClassSkillsTutorial>().DisableTutorial();
        });
    }

    public Stage Stage { get; }
    public Skin Skin => Stage.Service<Skin>();
    public PointerSystem Pointer { get; }

    /// <summary>Plays the player for a picture. When a person looks on, there is no hand.</summary>
    public SoftScreen? Hand { get; }

    public bool Russian { get; }


    /// <summary>The local world: <c>World.Trouble</c> makes it slow or refuse.</summary>
    public World World => _beside.World;

    /// <summary>Whether the scene's steps still go on.</summary>
    public bool IsPlaying => _steps is { IsRunning: true };

    /// <summary>Until all texts and tables are there, and the place where one is shown.</summary>
    public Wait IsReady => Wait.Until(() => HasContent && (Stage.Optional<ISpace>() is null || Stage.Find<Backdrop>() is null or { IsSettled: true }));

    private bool HasContent => _hasTables && Get<ResourceStrings>().GetPreloaderHint() != "";

    /// <summary>A service or controller of the client.</summary>
    public T Get<T>() where T : class => Stage.Resolve<T>();

    /// <summary>A frame for a test. What is read and made beside the game is done before it.</summary>
    public void Turn(double seconds = 1 / 60.0)
    {
        _background.Await();
        Stage.Turn(seconds);
    }

    /// <summary>Connects to the world, as a character who is in it already.</summary>
    public IEnumerator<Wait> Enter()
    {
        Get<INetworkConnection>().Connect();
        yield return Wait.Until(Get<INetworkConnection>().IsConnected);
        Get<INetworkConnection>().SendRequest(OpenDoor.Enter(1));
        yield return Wait.Until(() => World.Players.Count > 0);
    }

    /// <summary>Until the next place stands.</summary>
    public Wait Arrival()
    {
        var arrived = false;
        Get<ISceneLoader>().OnComplete += () => arrived = true;
        return Wait.Until(() => arrived);
    }

    /// <summary>A place of the world, or its photo where there is no window to see it in. A canvas without a ground lies over it.</summary>
    public void AddPlace(string name)
    {
        if (Stage.Optional<ISpace>() is not null) Stage.Create("Backdrop").Add<Backdrop>().Name = name;
        else Canvas.Create(Stage, "Photo", 0).Object.Add<Picture>().Sprite = PlacePhoto.Of(name, isLarge: Stage.Service<ISurface>().Size.X > Canvas.Width);
    }

    /// <summary>A canvas over the whole window, with a calm ground unless the scene has one of its own.</summary>
    public SceneObject AddCanvas(string name = "Canvas", int order = 10, bool hasGround = true)
    {
        var canvas = Canvas.Create(Stage, name, order).Object;
        if (hasGround) canvas.Add<Picture>().Colour = Skin.Tone("night");
        return canvas;
    }

    /// <summary>A frame or sign of the skin, or a picture of another package.</summary>
    public Sprite Sprite(string name, string package = "skin/skin")
    {
        if (!_sheets.TryGetValue(package, out var sheet))
            _sheets[package] = sheet = new(Package.Read(Content.PathOf(package) ?? throw new ArgumentException($"There is no package \"{package}\".")));
        return sheet.Find(name) ?? throw new ArgumentException($"There is no sprite \"{name}\" in {package}.");
    }

    /// <summary>One of the drawings from which all small pictures are made.</summary>
    public Sprite Drawing(string name) => Sprite(name, "skin/icons");

    /// <summary>For words that only the gallery says. All others come from the game's texts.</summary>
    public string Say(string english, string russian) => Russian ? russian : english;

    /// <summary>Begins the steps of a scene that was built here. They may lead to others.</summary>
    public void Play(GalleryScene scene) => _steps = Stage.AddPersistent<Player>().Run(StepsOf(scene));

    public void Dispose()
    {
        Stage.Close();
        Directory.Delete(_folder, recursive: true);
    }

    /// <summary>On a busy machine a scene would otherwise ask for tables that are still on their way.</summary>
    private IEnumerator<Wait> StepsOf(GalleryScene scene)
    {
        yield return Wait.Until(() => HasContent);
        using var steps = scene.Steps(this);
        while (steps.MoveNext()) yield return steps.Current;
        yield return IsReady;
    }

    private void StartClient()
    {
        var settings = new ClientSettings { DataFolder = Path.Combine(_folder, "data"), ProgramFolder = Content.ProgramFolder };
        var program = new TestProgram { SystemLanguage = Russian ? "ru" : "en" };
        Stage.Provide(new DependencyContainer(Stage, settings, program, [.. AllFeatures.Make(), new GalleryFeature(_background), _beside]));
        Stage.Service<DependencyContainer>().Boot();
        Get<StartList>().ResolveAll();
        Get<GameSettings>().Initialize();
        Get<ResourceStrings>().InitializeInlineStringResources();
        Get<ResourceStrings>().InitializeExternalStringResources(_ => { });
        Get<AssetLoader>().LoadAssets([Get<StartTables>().Package], loaded =>
        {
            foreach (var table in Get<StartTables>().All) table.InitializeDatabase(loaded.Assets[0]);
            _hasTables = true;
        });
    }

    private sealed class Player : Component;

    private sealed class GalleryFeature(AwaitedBackground background) : IFeature
    {
        public void Boot(Stage stage)
        {
            stage.Prefabs().Add(Scenes.ThingPages.Build, nameof(Scenes.ThingPages));
            stage.Prefabs().Add(Scenes.FriendsDialog.Build);
        }

        public void Register(Container container, Step step) => container
            .RegisterInstance<IAssetBundleReader>(new Content())
            .RegisterInstance<Background>(background)
            .RegisterType<Scenes.ThingPages>()
            .RegisterType<Scenes.PlayerPages>()
            .RegisterType<Scenes.ShopPages>();
    }
}
