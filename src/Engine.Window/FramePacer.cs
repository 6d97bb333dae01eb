namespace Ostrel.Engine.Window;

/// <summary>Decides when the next frame is due. It sleeps until then and never spins.</summary>
internal sealed class FramePacer(GameWindow window)
{
    private static readonly TimeSpan Unseen = TimeSpan.FromSeconds(0.2);
    private ulong _due;

    /// <summary>Lists glide by the frame, so a faster screen must not turn the game faster than this.</summary>
    public int FramesPerSecond { get; set; } = 60;

    /// <summary>While the player looks at another window.</summary>
    public int FramesInBackground { get; set; } = 20;

    public void Wait()
    {
        if (window.IsHidden)
        {
            window.SleepUntilEvent(Unseen);
            _due = SDL_GetTicksNS();
            return;
        }
        var perSecond = window.HasFocus ? FramesPerSecond : Math.Min(FramesInBackground, FramesPerSecond);
        var now = SDL_GetTicksNS();
        // A late frame doesn't make the next ones hurry.
        _due = Math.Max(_due + 1_000_000_000ul / (ulong)perSecond, now);
        SDL_DelayNS(_due - now);
    }
}
