namespace Ostrel.Server;

/// <summary>The time of a phase. It can stand still.</summary>
public sealed class PhaseClock(World world)
{
    /// <summary>Up to this level a hero who fights monsters without other players has more time to read.</summary>
    public const int LastOfBeginners = 5;

    /// <summary>How long a phase lasts at most.</summary>
    public static readonly TimeSpan Usual = TimeSpan.FromSeconds(30), ForABeginner = TimeSpan.FromSeconds(60);

    private Appointment? _end;
    private Action _action = () => { };
    private DateTimeOffset _due;
    private TimeSpan? _left;

    /// <summary>What is left; null when the phase has no end of its own.</summary>
    public TimeSpan? Left => _end is { IsOpen: true } ? _due - world.Now : _left;

    /// <summary>Begins anew. Whatever was to come before doesn't.</summary>
    public void Set(TimeSpan? time, Action action)
    {
        _end?.Cancel();
        (_action, _left) = (action, time);
        GoOn();
    }

    public void Stop()
    {
        _left = Left;
        _end?.Cancel();
    }

    public void GoOn()
    {
        if (_end is { IsOpen: true } || _left is not { } time) return;
        _due = world.Now + time;
        _end = world.Later(time, _action);
    }
}
