using Ostrel.Client;
using Ostrel.Client.Interface;
using Ostrel.Client.Settings;
using Ostrel.Engine;
using Ostrel.Engine.Packages;
using Ostrel.Engine.Ui;
using Ostrel.Engine.Window;

namespace Ostrel.Game;

/// <summary>Puts the game together: its window, its own world unless there is a server, and the client. It ends them, too.</summary>
public static class WholeGame
{
    public static void Run(Options options, Log log)
    {
        var content = new BuiltContent();
        var settings = options.ToSettings(content.Folder);
        using var only = Enter(settings.DataFolder, "open");
        if (only is null)
        {
            log.Warning("Ostrel is open already, and its window comes forward. Close it first to start what has been built since.");
            return;
        }
        using var heroes = options.PlaysAlone ? Enter(settings.DataFolder, "world") : null;
        if (options.PlaysAlone && heroes is null) throw new InvalidDataException("The world of this machine is open already: \"./play --server localhost\" plays in it.");
        options.Welcome(settings, log);
        var (letters, skin) = (Task.Run(() => ReadLetters(content)), Task.Run(() => ReadSkin(content)));
        var stage = new Stage(log);
        using var loop = new GameLoop(stage, "Ostrel");
        only.Knocked += loop.Window.ComeForward;
        WindowKeeper.Restore(loop.Window, new() { Store = Preferences.Of(settings, log) });
        loop.Turn(); // the player sees the window while all else is being read
        using var world = options.PlaysAlone ? new OwnWorld(log, content, settings.DataFolder) : null;
        stage.Provide(letters.GetAwaiter().GetResult());
        stage.Provide(skin.GetAwaiter().GetResult());
        loop.Window.SetIcon(stage.Service<Skin>()["icon"]);
        // After the world, which the loop has added: canvases are drawn over it.
        stage.Parts.Add(new PointerSystem(stage, loop.Window));
        stage.Parts.Add(new CanvasSystem(stage, loop.Surface));
        Play(stage, loop, content, () => BootScene.Load(stage, world?.Join(settings) ?? settings, new Desktop(loop, content), AllFeatures.Make()));
    }

    /// <summary>Lets the client begin as soon as its first pictures are there, and anew whenever it wants to, until the window is closed.</summary>
    private static void Play(Stage stage, GameLoop loop, BuiltContent content, Action begin)
    {
        Exception? closed = null;
        stage.AddScene(nameof(Preparing), stage => Preparing.Build(stage, content, () =>
        {
            try { begin(); }
            catch (Exception fault)
            {
                closed = fault;
                loop.Leave();
            }
        }));
        do
        {
            stage.LoadScene(nameof(Preparing));
            loop.Run();
            stage.Close();
            if (closed is not null) throw LastWords.WorldIsClosed(closed);
        }
        while (!loop.Window.IsClosing);
    }

    /// <inheritdoc cref="OnlyOne.In"/>
    internal static OnlyOne? Enter(string folder, string what)
    {
        try { return OnlyOne.In(folder, what); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { throw LastWords.FolderIsClosed(folder, error); }
    }

    private static async Task<Typefaces> ReadLetters(BuiltContent content) => new(Package.Read(await content.Find("skin/letters")));

    private static async Task<Skin> ReadSkin(BuiltContent content) =>
        new(Package.Keep(await content.Find("skin/skin")), Package.Keep(await content.Find("skin/icons")));
}
