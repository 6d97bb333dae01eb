using System.Diagnostics;
using System.Runtime.InteropServices;
using Ostrel.Engine.Sound;
using Ostrel.Engine.Space;
using Ostrel.Engine.Window.Sound;
using Ostrel.Engine.Window.Space;

namespace Ostrel.Engine.Window;

/// <summary>
/// Runs a stage in a window: opens it, offers it to the stage (<see cref="IScreen"/>, <see cref="ISurface"/>, <see cref="ISpace"/>, <see
/// cref="ISound"/>), and turns the stage frame by frame until the window is closed.
/// </summary>
public sealed class GameLoop : IDisposable
{
    private const double LongestBlank = 5; // seconds

    private readonly Stage _stage;
    private readonly SpacePainter _space;
    private readonly FramePacer _pacer;
    private readonly Stopwatch _watch = Stopwatch.StartNew();
    private TimeSpan _before;
    private string? _fault;
    private TimeSpan _faultAt;
    private bool _leaves;

    public GameLoop(Stage stage, string title, int width = 1280, int height = 720)
    {
        _stage = stage;
        Window = new GameWindow(title, width, height);
        Surface = new GlSurface(Window);
        _space = new SpacePainter(Surface, Window.Gl);
        Sound = new Mixer(stage.Log);
        _pacer = new FramePacer(Window);
        stage.Provide<IScreen>(Window);
        stage.Provide<ISurface>(Surface);
        stage.Provide<ISpace>(_space);
        stage.Provide<ISound>(Sound);
        SpaceSystem.Of(stage);
        stage.Log.Written += Notice;
    }

    public GameWindow Window { get; }
    public GlSurface Surface { get; }
    public Mixer Sound { get; }

    /// <summary>At most so many; 60 unless told otherwise.</summary>
    public int FramesPerSecond { get => _pacer.FramesPerSecond; set => _pacer.FramesPerSecond = value; }

    /// <summary>While the player looks at another window.</summary>
    public int FramesInBackground { get => _pacer.FramesInBackground; set => _pacer.FramesInBackground = value; }

    /// <summary>Returns when the window was closed, the terminal asked the program to end, or <see cref="Leave"/> was called.</summary>
    public void Run()
    {
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
        using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
        _leaves = false;
        while (!_leaves && !Window.IsClosing) Turn();
        if (Window.IsClosing) Window.Hide(); // whatever has to be saved or told now takes no time of the player's

        void End(PosixSignalContext signal)
        {
            signal.Cancel = true;
            Window.Close();
        }
    }

    /// <summary>Lets <see cref="Run"/> return after this frame. The window stays, and shows what it showed.</summary>
    public void Leave() => _leaves = true;

    /// <summary>Makes one frame, and rests until the next one is due.</summary>
    public void Turn()
    {
        var now = _watch.Elapsed;
        var seconds = (now - _before).TotalSeconds;
        _before = now;
        Window.Listen();
        Surface.Begin();
        try { _stage.Turn(seconds); }
        catch (Exception error) { _stage.Log.Exception(error, "a frame"); }
        Surface.End();
        EndWhenBlank();
        _pacer.Wait();
    }

    public void Dispose()
    {
        _stage.Log.Written -= Notice;
        Sound.Dispose();
        _space.Dispose();
        Surface.Dispose();
        Window.Dispose();
    }

    private void Notice(LogEntry entry)
    {
        if (entry.Kind == LogKind.Exception && _fault is null) (_fault, _faultAt) = (entry.Message, _watch.Elapsed);
    }

    /// <summary>Ends the game if nothing could be shown for a while since a fault. Other faults are survived.</summary>
    private void EndWhenBlank()
    {
        if (!Surface.IsBlank) _fault = null;
        else if (_fault is not null && (_watch.Elapsed - _faultAt).TotalSeconds > LongestBlank)
            throw new InvalidOperationException($"Nothing can be shown since this fault: {_fault}");
    }
}
