using Ostrel.Engine.Input;

namespace Ostrel.Client.Settings;

/// <summary>Remembers how large the window is and whether it fills the screen. F11 changes between the two.</summary>
public sealed class WindowKeeper : Component, IKeyHandler
{
    private (Vector2 Size, bool FullScreen) _known;

    private IScreen Screen => Stage.Service<IScreen>();

    /// <summary>Gives a window that has just been opened what it had when the game was last played.</summary>
    public static void Restore(IScreen screen, PlayerPrefsUtils prefs)
    {
        // Nothing is stored before the first game: the window stays as it is.
        if (prefs.GetResolutionWidth() is not (> 0 and var width) || prefs.GetResolutionHeight() is not (> 0 and var height)) return;
        screen.Resize(Vector2.Min(new(width, height), screen.Room));
        if (prefs.IsFullscreen()) screen.FullScreen = true;
    }

    protected override void OnStarted()
    {
        _known = (Screen.Size, Screen.FullScreen);
        Stage.Optional<PointerSystem>()?.Keys.Listen(this);
    }

    protected override void OnUpdate()
    {
        var now = (Screen.Size, Screen.FullScreen);
        if (now == _known) return;
        var prefs = this.Resolve<PlayerPrefsUtils>();
        prefs.SaveFullscreen(now.FullScreen);
        if (!now.FullScreen) SaveSize(now.Size);
        else if (prefs.GetResolutionWidth() == 0) SaveSize(_known.Size);
        _known = now;

        // The size of the window, also for when it comes back from the full screen.
        void SaveSize(Vector2 size)
        {
            prefs.SaveResolutionWidth((int)size.X);
            prefs.SaveResolutionHeight((int)size.Y);
        }
    }

    bool IKeyHandler.OnKey(InputEvent e)
    {
        if (e is not KeyPressed { Key: Key.F11, Repeated: false }) return false;
        Screen.FullScreen = !Screen.FullScreen;
        return true;
    }
}
