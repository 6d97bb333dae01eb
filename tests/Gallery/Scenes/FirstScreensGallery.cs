/*
 * Shows the screens around the start of the game: a failed update, an update under way, the
 * loading screen and the console. Where the screen needs nothing that is still loading, Build
 * makes it; the others do their work in Steps, which can wait. UpdateCheckGallery shares Build
 * with UpdateGallery and changes the state alone.
 */
namespace Ostrel.Tests.Gallery.Scenes;

/// <summary>An update that has stopped, with what the system says.</summary>
public sealed class FatalErrorGallery : GalleryScene
{
    public override string Name => "fatal-error";
    public override bool HasWorld => true;
    public override bool AlsoLarge => true;

    /// <summary>
    /// The error is left in the holder here, and the scene that shows it is built later, in Steps.
    /// The other order would leave the scene without its error.
    /// </summary>
    public override void Build(GalleryStage on) => on.Get<TransportBetweenScenesHolder>().AddTransportObject(ETransportKey.FatalError,
        new FatalErrorTypeWrapper(EFatalErrorType.UpdateFilesError, "Error download file http://127.0.0.1:8080/version_19/android/atlases/things____57.gz: No space left on device"));

    /// <summary>Not before all tables are there: the scene ends whatever is still on its way.</summary>
    public override IEnumerator<Wait> Steps(GalleryStage on)
    {
        FatalErrorScene.Build(on.Stage);
        yield break;
    }
}

/// <summary>An update on its way.</summary>
public class UpdateGallery : GalleryScene
{
    public override string Name => "update";
    public override bool HasWorld => true;

    /// <summary>
    /// The percentage fits the amounts: 31.9 of 86.2 is about 37%. Change them together.
    /// </summary>
    protected virtual UpdateState State(GalleryStage on) => new(
        Caption: on.Stage.Text("initialize_game.autoupdatesystem.initializing"), Percent: 37, Amount: on.Stage.Text("initialize_game.autoupdatesystem.processing", 31.9, 86.2));

    /// <summary>
    /// UpdatePanel.Build returns a function that takes the state, and it is called once, so the
    /// panel stays as first drawn.
    /// </summary>
    public override void Build(GalleryStage on) => UpdatePanel.Build(FirstScreen.Create(on.Stage, "windford_dusk"))(State(on));
}

/// <summary>Before it is known whether there is something new.</summary>
public sealed class UpdateCheckGallery : UpdateGallery
{
    public override string Name => "check-updates";
    /// <summary>
    /// Names the loading text alone; the caption, percentage and amount keep their defaults.
    /// </summary>
    protected override UpdateState State(GalleryStage on) => new(LoadingText: on.Stage.Text("initialize_game.autoupdatesystem.loading"));
}

/// <summary>On the way to another place.</summary>
public sealed class LoadingGallery : GalleryScene
{
    public override string Name => "loading";
    public override bool HasWorld => true;
    public override bool AlsoLarge => true;

    /// <summary>
    /// Empty because the preloader is shown in Steps, after the wait for its hint.
    /// </summary>
    public override void Build(GalleryStage on) { }

    public override IEnumerator<Wait> Steps(GalleryStage on)
    {
        yield return Wait.Until(() => on.Get<ResourceStrings>().GetPreloaderHint() != "");
        on.Get<Preloader>().Show(isNewScene: true, 0.63f, "preloader_hints.needle");
        // Show returns before the picture is there, so without this wait the screen could be taken
        // bare.
        yield return Wait.Until(() => on.Get<Preloader>().HasPicture);
    }
}

/// <summary>What the program says about itself.</summary>
public sealed class ConsoleGallery : GalleryScene
{
    public override string Name => "console";
    public override bool HasWords => false;

    public override void Build(GalleryStage on) => on.AddCanvas();

    public override IEnumerator<Wait> Steps(GalleryStage on)
    {
        // Added before anything is logged below, and opened after the last line, so the lines are
        // in the log when it opens.
        var console = on.Stage.AddPersistent<DebugConsole>();
        yield return Wait.Seconds(0.6);
        // Writes seven lines, numbered 1 to 7, with markup in them, and the warning after them
        // differs in level.
        for (var i = 1; i < 8; i++) on.Stage.Log.Info($"Loaded <b>package</b> {i}");
        on.Stage.Log.Warning("Sprite with name \"unicorn\" not found in atlas thing_atlas-1");
        console.Open(true);
        // Two frames pass after the opening before the scene ends.
        yield return Wait.Frame;
        yield return Wait.Frame;
    }
}
