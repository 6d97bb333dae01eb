using System.Collections.Concurrent;
using System.Diagnostics;

[assembly: AssemblyFixture(typeof(GameScreen))]
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]

namespace Ostrel.Tests.Play.Screen;

/// <summary>
/// The window of all tests. It opens once and turns on a thread of its own at 25 frames a second, as on a slow machine;
/// tests change what it shows, and use it with real keys and clicks.
/// </summary>
public sealed class GameScreen : IDisposable
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(10);

    private readonly VirtualScreen? _screen = VirtualScreen.OpenIfNeeded();
    private readonly BlockingCollection<Action> _wishes = [];
    private readonly ConcurrentQueue<LogEntry> _faults = [];
    private readonly Thread? _thread;
    private volatile bool _closing;
    private GameLoop _loop = null!;

    public GameScreen()
    {
        if (!OperatingSystem.IsLinux()) return; // each test says so
        var opened = new TaskCompletionSource();
        _thread = new Thread(() => Live(opened)) { IsBackground = true, Name = "Game" };
        _thread.Start();
        opened.Task.GetAwaiter().GetResult();
    }

    public Stage Stage { get; } = new(new Log());
    public Hands Hands { get; private set; } = null!;

    /// <summary>Touches the game between two frames, and waits for it.</summary>
    public T Do<T>(Func<GameLoop, T> wish)
    {
        var done = new TaskCompletionSource<T>(TaskCreationOptions.RunContinuationsAsynchronously);
        _wishes.Add(() =>
        {
            try { done.SetResult(wish(_loop)); }
            catch (Exception fault) { done.SetException(fault); }
        });
        return done.Task.WaitAsync(Patience).GetAwaiter().GetResult();
    }

    public void Do(Action<GameLoop> wish) => Do(loop => { wish(loop); return true; });

    /// <summary>Lets the game go on until this is true.</summary>
    public void Until(string what, Func<bool> isSo)
    {
        for (var watch = Stopwatch.StartNew(); !Do(_ => isSo());)
            if (watch.Elapsed > Patience) Assert.Fail($"This never happened: {what}");
    }

    public void Wait(int frames)
    {
        var until = Do(_ => Stage.FrameNumber) + frames;
        Until($"{frames} more frames", () => Stage.FrameNumber >= until);
    }

    /// <summary>What was logged as an error since the last call.</summary>
    public LogEntry[] TakeFaults()
    {
        var faults = _faults.ToArray();
        _faults.Clear();
        return faults;
    }

    public void Dispose()
    {
        if (_thread == null) return;
        _closing = true;
        _thread.Join();
        Hands.Dispose();
        _screen?.Dispose();
    }

    private void Live(TaskCompletionSource opened)
    {
        Stage.Log.Written += entry => { if (entry.Kind is LogKind.Error or LogKind.Exception or LogKind.Assert) _faults.Enqueue(entry); };
        try { _loop = new GameLoop(Stage, "Ostrel") { FramesPerSecond = 25, FramesInBackground = 25 }; }
        catch (Exception fault) { opened.SetException(fault); return; }
        Hands = new Hands();
        using (_loop)
            for (opened.SetResult(); !_closing;)
            {
                _loop.Turn();
                Hands.Origin = _loop.Window.Position;
                while (_wishes.TryTake(out var wish)) wish();
            }
    }
}
