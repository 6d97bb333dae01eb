using Ostrel.Client;
using Ostrel.Client.Entry;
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
        var settings = options.ToSettings(BuiltContent.Folder);
        using var only = Enter(settings.DataFolder, "open");
        if (only is null)
        {
            log.Warning("Ostrel is open already, and its window comes forward. Close it first to start what has been built since.");
            return;
        }
        using var heroes = options.PlaysAlone ? Enter(settings.DataFolder, "world") : null;
        if (options.PlaysAlone && heroes is null) throw new InvalidDataException("The world of this machine is open already: start the game with \"--server localhost\" to play in it.");
        options.Welcome(settings, log);
        var content = new BuiltContent();
        var looks = Task.Run(() => ReadLooks(content));
        var stage = new Stage(log);
        using var loop = new GameLoop(stage, "Ostrel");
        only.Knocked += loop.Window.ComeForward;
        WindowKeeper.Restore(loop.Window, new() { Store = Preferences.Of(settings, log) });
        loop.Turn(); // the player sees the window while all else is being read
        using var world = options.PlaysAlone ? new OwnWorld(log, settings.DataFolder) : null;
        // After the world, which the loop has added: canvases are drawn over it.
        stage.Parts.Add(new PointerSystem(stage, loop.Window));
        stage.Parts.Add(new CanvasSystem(stage, loop.Surface));
        Preparing.Show(stage, loop, content, until: looks);
        if (loop.Window.IsClosing) return;
        var (letters, skin) = looks.GetAwaiter().GetResult();
        stage.Provide(letters);
        stage.Provide(skin);
        loop.Window.SetIcon(skin["icon"]);
        Play(stage, loop, () => BootScene.Load(stage, world?.Join(settings) ?? settings, new Desktop(loop, content), AllFeatures.Make()));
    }

    /// <summary>Lets the client begin, and anew whenever it wants to, until the window is closed.</summary>
    private static void Play(Stage stage, GameLoop loop, Action begin)
    {
        do
        {
            LaunchScene.Greet(stage);
            loop.Turn(); // the player sees the first screen while the client begins
            try { begin(); }
            catch (Exception fault) { throw LastWords.WorldIsClosed(fault); }
            loop.Run();
            stage.Close();
        }
        while (!loop.Window.IsClosing);
    }

    /// <inheritdoc cref="OnlyOne.In"/>
    internal static OnlyOne? Enter(string folder, string what)
    {
        try { return OnlyOne.In(folder, what); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { throw LastWords.FolderIsClosed(folder, error); }
    }

    private static async Task<(Typefaces Letters, Skin Skin)> ReadLooks(BuiltContent content)
    {
        foreach (var package in BuiltContent.FirstScreen) await content.Find(package);
        var skin = Task.Run(async () => new Skin(Package.Keep(await content.Find("skin/skin")), Package.Keep(await content.Find("skin/icons"))));
        return (new(Package.Read(await content.Find("skin/letters"))), await skin);
    }
}
