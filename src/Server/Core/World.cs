using System.Collections.Concurrent;

namespace Ostrel.Server;

/// <summary>
/// All connected players, and the parts that answer them. Nothing happens by itself: <see cref="Step"/> does what has come due, called by
/// the world's thread in the game and by hand in tests.
/// </summary>
/// <remarks>
/// All that happens at one moment is a turn. What it has changed is saved before a message about it goes out, so that all that
/// players have read is still true after a crash.
/// </remarks>
public sealed class World
{
    private static readonly TimeSpan LongestSleep = TimeSpan.FromHours(1);

    private readonly ConcurrentQueue<Arrival> _arrived = [];
    private readonly PriorityQueue<Appointment, (TimeSpan Due, int Number)> _later = new();
    private readonly List<IWorldPart> _parts = [];
    private readonly Dictionary<int, Player> _players = [];
    private readonly ManualResetEventSlim _wake = new();
    private readonly TimeProvider _clock;
    private readonly Action<string> _log;
    private readonly long _start;
    private readonly Turn _turn = new();
    private readonly Reception _reception;
    private readonly Standstill _standstill;
    private int _number;
    private bool _hasThread;
    private Task _beside = Task.CompletedTask;

    /// <param name="From">The player whose request it is; null for the world's own work.</param>
    /// <param name="Always">True if it is done even while the world stands still.</param>
    internal readonly record struct Arrival(Action Act, Player? From = null, bool Always = false);

    /// <param name="clock">The world's time.</param>
    /// <param name="log">Is told what arrives and leaves, by name. Bodies never get there: they hold keys and passwords.</param>
    /// <param name="savedIn">The file that remembers everything; null for a world that forgets.</param>
    /// <param name="dice">Chance. A test gives dice that fall as it likes.</param>
    public World(TimeProvider clock, Action<string> log, string? savedIn = null, Random? dice = null)
    {
        (_clock, _log, _start, Dice) = (clock, log, clock.GetTimestamp(), dice ?? new());
        Saves = new(this, savedIn, log);
        Traits = new(this);
        Kinds = new(this);
        _standstill = new(this, _turn);
        _reception = new(this, _turn);
    }

    public DateTimeOffset Now => _clock.GetUtcNow();

    /// <summary>As a clock on the player's wall shows it.</summary>
    public DateTimeOffset LocalNow => _clock.GetLocalNow();

    /// <summary>A new day begins at six in the morning, when the guard is relieved. Whatever is to be had once a day counts these.</summary>
    public DateOnly Today => DayOf(Now);

    /// <summary>The same for another moment.</summary>
    public DateOnly DayOf(DateTimeOffset time) => DateOnly.FromDateTime(time.ToOffset(LocalNow.Offset).AddHours(-6).DateTime);

    /// <summary>Whatever is left to chance asks these.</summary>
    public Random Dice { get; }

    /// <summary>What people wrote in content/world.</summary>
    public Tables Tables => field ??= Tables.Read();

    public Saves Saves { get; }

    /// <summary>All things of all owners.</summary>
    public ThingTable Things => Saves.Things;

    /// <summary>What each kind of thing is.</summary>
    public Kinds Kinds { get; }

    public Traits Traits { get; }

    /// <summary>The heroes of all players, whether they are here or not.</summary>
    public IReadOnlyList<Hero> Heroes => Saves.Heroes;

    /// <summary>The characters in the world.</summary>
    public IReadOnlyCollection<Player> Players => _players.Values;

    public Trouble Trouble { get; } = new();

    /// <summary>Raised with a part's error. It stands in the log, and the world goes on.</summary>
    public event Action<Exception>? Failed;

    public void Add(IWorldPart part)
    {
        _parts.Add(part);
        part.Answer(_reception.Requests);
    }

    /// <summary>Another part, for what only it can do.</summary>
    public T Part<T>() where T : IWorldPart => _parts.OfType<T>().FirstOrDefault()
        ?? throw new InvalidOperationException($"{typeof(T).Name} is not in this world, or not yet: see AllParts");

    /// <summary>The character with this id, or null when it is not in the world.</summary>
    public Player? Find(int userId) => _players.GetValueOrDefault(userId);

    /// <summary>The player's hero with this id, or null when there is none.</summary>
    public Hero? HeroOf(int userId) => Heroes.FirstOrDefault(hero => hero.UserId == userId);

    /// <summary>
    /// What a part remembers for ever of the whole world: <c>world.Get&lt;Market&gt;()</c>. See <see cref="Hero.Get"/> for a hero's notes.
    /// </summary>
    public T Get<T>() where T : class, new() => Saves.World.Get<T>();

    /// <summary>
    /// What the world says in the table of answers, or at more length in that of boxes, with all braces filled. A key that isn't there is
    /// one of the client's, and stays.
    /// </summary>
    /// <param name="words">What stands for the braces. A <see cref="Wording"/> is said in the same language.</param>
    public string Words(string language, string key, params IEnumerable<(string Name, object Value)> words)
    {
        var text = Tables["answers"].Rows.Concat(Tables["boxes"].Rows).FirstOrDefault(row => row.Key == key)?.Said("says", language) ?? key;
        return words.Aggregate(text, (said, word) => said.Replace($"{{{word.Name}}}", word.Value is Wording name ? name.In(language) : $"{word.Value}", StringComparison.Ordinal));
    }

    /// <summary>The same in both languages, until the reader's is known.</summary>
    public Wording Words(string key, params IEnumerable<(string Name, object Value)> words) => Wording.Of(language => Words(language, key, words));

    /// <summary>Does something after a while, on the world's thread. The appointment can be called off.</summary>
    public Appointment Later(TimeSpan delay, Action action)
    {
        var appointment = new Appointment(action);
        _later.Enqueue(appointment, (Age + delay, Interlocked.Increment(ref _number)));
        return appointment;
    }

    /// <summary>Does something again and again. An error in it doesn't end it.</summary>
    /// <param name="wait">How long it is from now until the next time.</param>
    public void Repeat(Func<TimeSpan> wait, Action action) => Later(wait(), () =>
    {
        Repeat(wait, action);
        action();
    });

    /// <summary>Does something on the world's thread as soon as it can. Any thread may call it.</summary>
    public void Post(Action action) => Post(new Arrival(action));

    /// <summary>Works out what takes long beside the world, one after another, and goes on with the result. In a world that is stepped by hand it is done at once.</summary>
    internal void Beside<T>(Func<T> work, Action<T> goOn)
    {
        if (!_hasThread) goOn(work());
        else _beside = _beside.ContinueWith(_ => work(), TaskScheduler.Default)
            .ContinueWith(done => Post(() => goOn(done.GetAwaiter().GetResult())), TaskScheduler.Default); // a fault is told on the world's thread
    }

    /// <summary>Does all that has arrived or come due. Tells whether there was anything.</summary>
    public bool Step()
    {
        if (_standstill.IsOn && !_standstill.TryToEnd()) return _standstill.HandleWithoutSaving(_arrived, Do);
        var any = false;
        // However much comes meanwhile, a turn ends, and its answers go out.
        for (var left = Limits.Turn; left > 0 && Next() is { } arrival; left--)
        {
            any = true;
            Do(arrival);
        }
        if (!any) return false;
        foreach (var part in _parts) Try(part.TurnEnds, $"The end of a turn in {part.GetType().Name}");
        if (Saves.Save()) _turn.End();
        else _standstill.Begin();
        return true;
    }

    /// <summary>
    /// Says how to take back what has just been changed, in case the request fails. Money and things do it by themselves; notes are
    /// changed after all that can be refused.
    /// </summary>
    public void OnFailure(Action undo) => _turn.OnFailure(undo);

    internal void Log(string message) => _log(message);

    /// <summary>Sends a frame, or closes the line with null, when the turn has ended well.</summary>
    internal void Send(Player to, byte[]? frame) => _turn.Send(to, frame);

    /// <summary>Steps until the token is cancelled, and sleeps while there is nothing to do.</summary>
    internal void Run(CancellationToken end)
    {
        using var wakeAtTheEnd = end.Register(_wake.Set);
        using var alarm = _clock.CreateTimer(_ => _wake.Set(), null, Timeout.InfiniteTimeSpan, Timeout.InfiniteTimeSpan);
        _hasThread = true;
        while (!end.IsCancellationRequested)
        {
            _wake.Reset();
            Step();
            var sleep = TimeToSleep();
            if (end.IsCancellationRequested || sleep <= TimeSpan.Zero) continue;
            alarm.Change(sleep, Timeout.InfiniteTimeSpan);
            _wake.Wait(CancellationToken.None);
        }
        Step();
    }

    internal void Post(Arrival arrival)
    {
        _arrived.Enqueue(arrival);
        _wake.Set();
    }

    /// <summary>Does something whole or not at all. What goes wrong in it ends nothing else.</summary>
    internal void Try(Action action, string what)
    {
        if (_turn.Attempt(action) is { } fault) Report(what, fault);
    }

    internal void Report(string what, Exception fault)
    {
        _log($"{what} failed: {fault}");
        Failed?.Invoke(fault);
    }

    internal Player Connect(ILine line) => new(this, line, Interlocked.Increment(ref _number));

    /// <summary>Takes a frame from a player. Called by the line's own thread; the body may be reused afterwards.</summary>
    internal void Receive(Player player, in Frame frame) => _reception.Receive(player, frame);

    /// <summary>Ends a player's connection. May be called more than once for the same player.</summary>
    internal void Lose(Player player) => Post(() =>
    {
        if (player.IsLost) return;
        player.IsLost = true;
        _log($"The line to {player} has ended");
        Leave(player);
    });

    /// <summary>Lets a player enter as a character. An older connection that plays the same character is closed, with the reason.</summary>
    internal void Enter(Player player, int userId)
    {
        Leave(player);
        if (player.IsLost) return;
        if (Find(userId) is { } other)
        {
            Leave(other);
            other.Tell("hero_elsewhere", "hero_elsewhere_how", ("hero", HeroOf(userId)?.Login ?? ""));
            other.Cut();
        }
        player.UserId = userId;
        _players.Add(userId, player);
        foreach (var part in _parts) Try(() => part.Arrived(player), $"The arrival of {player}");
    }

    /// <summary>Makes the player a guest again. The hero stays where it is.</summary>
    internal void Leave(Player player)
    {
        if (!_players.Remove(player.UserId)) return;
        foreach (var part in _parts) Try(() => part.Left(player), $"The departure of {player}");
        player.UserId = 0;
    }

    /// <summary>How long this world has run, with the time in which the machine slept.</summary>
    internal TimeSpan Running => _clock.GetElapsedTime(_start);

    /// <summary>The same without the time in which it stood still.</summary>
    private TimeSpan Age => _standstill.Without(Running);

    private void Do(Arrival arrival)
    {
        arrival.From?.EndRequest();
        Try(arrival.Act, "Something in the world");
    }

    private TimeSpan TimeToSleep()
    {
        if (_standstill.IsOn) return Standstill.Pause;
        if (!_arrived.IsEmpty) return TimeSpan.Zero;
        return _later.TryPeek(out _, out var next) && next.Due - Age is var wait && wait < LongestSleep ? wait : LongestSleep;
    }

    private Arrival? Next()
    {
        if (_standstill.Next() is { } postponed) return postponed;
        if (_arrived.TryDequeue(out var arrival)) return arrival;
        return _later.TryPeek(out _, out var next) && next.Due <= Age ? new(_later.Dequeue().Keep) : null;
    }
}
