using Ostrel.Engine.Input;
using Ostrel.Engine.Packages;

namespace Ostrel.Tests.Gallery;

/// <summary>A stage with everything that scenes of the interface ask for.</summary>
public sealed class GalleryStage
{
    private readonly Dictionary<string, SpriteSheet> _sheets = [];
    private Routine? _steps;

    public GalleryStage(Stage stage, ISurface surface, bool russian)
    {
        (Stage, Russian) = (stage, russian);
        var screen = Stage.Optional<IScreen>() ?? (Hand = new(surface));
        Stage.Parts.Add(Pointer = new(Stage, screen));
        Stage.Parts.Add(new CanvasSystem(Stage, surface));
        Stage.Provide(new Typefaces(Package.Read(Content.PathOf("skin/letters"))));
        Stage.Provide<ITextSprites>(new Signs(this));
    }

    public Stage Stage { get; }
    public PointerSystem Pointer { get; }

    /// <summary>Plays the player for a picture. In a window there is a real one, and no hand.</summary>
    public SoftScreen? Hand { get; }

    public bool Russian { get; }

    /// <summary>Whether the scene's steps still go on.</summary>
    public bool IsPlaying => _steps is { IsRunning: true };

    /// <summary>A frame or sign of the skin, or a picture of another package.</summary>
    public Sprite Sprite(string name, string package = "skin/skin")
    {
        if (!_sheets.TryGetValue(package, out var sheet)) _sheets[package] = sheet = new(Package.Read(Content.PathOf(package)));
        return sheet.Find(name) ?? throw new ArgumentException($"There is no sprite \"{name}\" in {package}.");
    }

    public string Say(string english, string russian) => Russian ? russian : english;

    /// <summary>Begins the steps of a scene that was built here.</summary>
    public void Play(GalleryScene scene) => _steps = Stage.Create("Steps").Add<Player>().Run(scene.Steps(this));

    private sealed class Player : Component;

    private sealed class Signs(GalleryStage on) : ITextSprites
    {
        public Sprite Find(string name) => on.Sprite(name);
    }
}
