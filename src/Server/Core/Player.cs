namespace Ostrel.Server;

/// <summary>The other end of a line: a guest at first, then a character in the world.</summary>
public sealed class Player
{
    private static readonly TimeSpan LookAgain = TimeSpan.FromMilliseconds(10);

    private readonly ILine _line;
    private readonly int _number;
    private int _questions;

    internal Player(World world, ILine line, int number) => (World, _line, _number) = (world, line, number);

    public World World { get; }

    /// <summary>The character's id; 0 for a guest.</summary>
    public int UserId { get; internal set; }

    /// <summary>The hero in the world. Guests have none.</summary>
    public Hero Hero => World.HeroOf(UserId) ?? throw new InvalidOperationException($"{this} plays nobody");

    /// <summary>"en" or "ru": what the player reads.</summary>
    public string Language { get; internal set; } = "en";

    internal bool IsLost { get; set; }

    /// <summary>Sends a message that answers no request. To answer one use its <see cref="Reply"/>.</summary>
    public void Send(short responseId, object? message = null) => Send(responseId, 0, message);

    /// <summary>Shows a box with two texts of the table of answers.</summary>
    public void Tell(string caption, string key, params IEnumerable<(string Name, object Value)> words) => Send(SHOW_MESSAGE_BOX_RESPONSE,
        new ShowMessageBoxMessage { Caption = World.Words(Language, caption), Message = World.Words(Language, key, words) });

    /// <summary>Enters the world with a character; every part is told. Another line that plays the same character is closed.</summary>
    public void Enter(int userId) => World.Enter(this, userId);

    /// <summary>Leaves the world but keeps the line, for another character.</summary>
    public void Leave() => World.Leave(this);

    /// <summary>Closes the line, after all that was said before.</summary>
    public void Cut()
    {
        World.Send(this, null);
        World.Lose(this);
    }

    /// <summary>Closes the line at once. For the line's own thread, when what comes makes no sense.</summary>
    internal void HangUp()
    {
        _line.Close();
        World.Lose(this);
    }

    /// <summary>Passes a frame on to the line, or closes it with null.</summary>
    internal void Deliver(byte[]? frame)
    {
        if (frame is null) _line.Close();
        else _line.Send(frame);
    }

    /// <summary>Counts a request that has come and waits for its turn.</summary>
    internal void BeginRequest() => Interlocked.Increment(ref _questions);

    internal void EndRequest() => Interlocked.Decrement(ref _questions);

    /// <summary>For the line's own thread: waits while too many requests of this player wait.</summary>
    internal async ValueTask WaitForRoom(CancellationToken end)
    {
        while (Volatile.Read(ref _questions) >= Limits.Questions) await Task.Delay(LookAgain, end);
    }

    public override string ToString() => UserId == 0 ? $"guest {_number}" : $"character {UserId}";

    internal void Send(short responseId, byte callbackId, object? message)
    {
        var name = ResponseConsts.DebugGetResponseName(responseId) ?? responseId.ToString();
        if (message is not null && ResponseMap.GetTypeById(responseId) != message.GetType())
            throw new ArgumentException($"{name} holds no {message.GetType().Name}, says ResponseMap");
        World.Log($"{name} to {this}");
        World.Send(this, World.Trouble.Damaged(Frame.Encode(responseId, callbackId, message), responseId));
    }
}
