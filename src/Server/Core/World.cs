using System.Collections.Concurrent;

namespace Ostrel.Server;

/// <summary>
/// Everybody who is connected, and the parts that answer them. Nothing happens by itself: <see cref="Step"/> does what has
/// come due, called by the world's thread in the game and by hand in tests.
/// </summary>
/// <param name="clock">The world's time.</param>
/// <param name="log">Is told what arrives and leaves, by name. Bodies never get there: they hold keys and passwords.</param>
public sealed class World(TimeProvider clock, Action<string> log)
{
    private static readonly TimeSpan LongestSleep = TimeSpan.FromHours(1);

    private readonly ConcurrentQueue<Action> _arrived = [];
    private readonly PriorityQueue<Action, (TimeSpan Due, int Number)> _later = new();
    private readonly RequestTable _requests = new();
    private readonly List<IWorldPart> _parts = [];
    private readonly Dictionary<int, Player> _players = [];
    private readonly ManualResetEventSlim _wake = new();
    private readonly long _start = clock.GetTimestamp();
    private int _number;

    public DateTimeOffset Now => clock.GetUtcNow();

    /// <summary>As a clock on the player's wall shows it.</summary>
    public DateTimeOffset LocalNow => clock.GetLocalNow();

    /// <summary>The characters in the world.</summary>
    public IReadOnlyCollection<Player> Players => _players.Values;

    public Trouble Trouble { get; } = new();

    public void Add(IWorldPart part)
    {
        _parts.Add(part);
        part.Answer(_requests);
    }

    /// <summary>Another part, for what only it can do.</summary>
    public T Part<T>() where T : IWorldPart => _parts.OfType<T>().First();

    /// <summary>The character with this id, or null when it is not in the world.</summary>
    public Player? Find(int userId) => _players.GetValueOrDefault(userId);

    /// <summary>Does something after a while, on the world's thread.</summary>
    public void Later(TimeSpan delay, Action action) => _later.Enqueue(action, (Age + delay, Interlocked.Increment(ref _number)));

    /// <summary>Does something on the world's thread as soon as it can. The one method that any thread may call.</summary>
    public void Post(Action action)
    {
        _arrived.Enqueue(action);
        _wake.Set();
    }

    /// <summary>Does all that has arrived or come due. Tells whether there was anything.</summary>
    public bool Step()
    {
        var any = false;
        while (Next() is { } action)
        {
            any = true;
            Try(action, "Something in the world");
        }
        return any;
    }

    internal void Log(string message) => log(message);

    /// <summary>Steps until the token is cancelled, and sleeps while there is nothing to do.</summary>
    internal void Run(CancellationToken end)
    {
        using var wakeAtTheEnd = end.Register(_wake.Set);
        while (!end.IsCancellationRequested)
        {
            _wake.Reset();
            Step();
            var sleep = _later.TryPeek(out _, out var next) ? next.Due - Age : LongestSleep;
            if (!end.IsCancellationRequested && sleep > TimeSpan.Zero) _wake.Wait(sleep < LongestSleep ? sleep : LongestSleep);
        }
        Step();
    }

    internal Player Connect(ILine line) => new(this, line, Interlocked.Increment(ref _number));

    /// <summary>Takes a frame from a player. Called by the line's own thread; the body may be reused afterwards.</summary>
    internal void Receive(Player player, in Frame frame)
    {
        var (id, callbackId) = (frame.Id, frame.CallbackId);
        var name = BaseRequest.DebugGetRequestName(id) ?? $"request {id}";
        try
        {
            var type = RequestMap.GetTypeById(id) ?? typeof(EmptyMessage);
            var message = PBSerializator.Read(type, frame.Body);
            Post(() => Answer(player, id, name, callbackId, message));
        }
        catch (Exception error)
        {
            Post(() => log($"{name} from {player} is damaged: {error.Message}"));
        }
    }

    /// <summary>A line has ended. Whoever notices says so; once is enough.</summary>
    internal void Lose(Player player) => Post(() =>
    {
        if (player.IsLost) return;
        player.IsLost = true;
        log($"The line to {player} has ended");
        Leave(player);
    });

    internal void Enter(Player player, int userId)
    {
        Leave(player);
        if (player.IsLost) return;
        if (Find(userId) is { } other)
        {
            Leave(other);
            other.Cut();
        }
        player.UserId = userId;
        _players.Add(userId, player);
        foreach (var part in _parts) Try(() => part.Arrived(player), $"The arrival of {player}");
    }

    internal void Leave(Player player)
    {
        if (!_players.Remove(player.UserId)) return;
        foreach (var part in _parts) Try(() => part.Left(player), $"The departure of {player}");
        player.UserId = 0;
    }

    /// <summary>How long this world has run; unlike <see cref="Now"/> it never jumps.</summary>
    private TimeSpan Age => clock.GetElapsedTime(_start);

    private void Answer(Player player, short id, string name, byte callbackId, object message)
    {
        if (player.IsLost) return;
        log($"{name} from {player}");
        var entry = _requests.Find(id);
        if (entry is null) log($"Nobody answers {name}");
        else if (player.UserId == 0 && !entry.ForGuests) log($"{name} is not for guests");
        else
        {
            Reply reply = (responseId, answer) => player.Send(responseId, callbackId, answer);
            Trouble.Around(player, id, reply, () => Try(() => entry.Answer(player, message, reply), $"{name} from {player}"));
        }
    }

    private Action? Next()
    {
        if (_arrived.TryDequeue(out var action)) return action;
        return _later.TryPeek(out action, out var next) && next.Due <= Age ? _later.Dequeue() : null;
    }

    private void Try(Action action, string what)
    {
        try
        {
            action();
        }
        catch (Exception error)
        {
            log($"{what} failed: {error}");
        }
    }
}
