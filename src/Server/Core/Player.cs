namespace Ostrel.Server;

/// <summary>Somebody at the other end of a line: a guest at first, then a character in the world.</summary>
public sealed class Player
{
    private readonly ILine _line;
    private readonly int _number;

    internal Player(World world, ILine line, int number) => (World, _line, _number) = (world, line, number);

    public World World { get; }

    /// <summary>The character's id; 0 for a guest.</summary>
    public int UserId { get; internal set; }

    /// <summary>Who he plays. Everybody in the world has a hero; guests have none.</summary>
    public Hero Hero => World.HeroOf(UserId) ?? throw new InvalidOperationException($"{this} plays nobody");

    /// <summary>"en" or "ru": what the player reads.</summary>
    public string Language { get; internal set; } = "en";

    internal bool IsLost { get; set; }

    /// <summary>Sends a message that nobody asked for. To answer a request use its <see cref="Reply"/>.</summary>
    public void Send(short responseId, object? message = null) => Send(responseId, 0, message);

    /// <summary>
    /// Enters the world with a character; every part is told. Whoever plays the same character on another line is thrown out.
    /// </summary>
    public void Enter(int userId) => World.Enter(this, userId);

    /// <summary>Leaves the world but keeps the line, for another character.</summary>
    public void Leave() => World.Leave(this);

    /// <summary>Closes the line, after all that was said before.</summary>
    public void Cut()
    {
        World.Send(_line, null);
        World.Lose(this);
    }

    /// <summary>Closes the line at once. For the line's own thread, when somebody talks nonsense.</summary>
    internal void HangUp()
    {
        _line.Close();
        World.Lose(this);
    }

    public override string ToString() => UserId == 0 ? $"guest {_number}" : $"character {UserId}";

    internal void Send(short responseId, byte callbackId, object? message)
    {
        var name = ResponseConsts.DebugGetResponseName(responseId) ?? responseId.ToString();
        if (message is not null && ResponseMap.GetTypeById(responseId) != message.GetType())
            throw new ArgumentException($"{name} holds no {message.GetType().Name}, says ResponseMap");
        World.Log($"{name} to {this}");
        World.Send(_line, World.Trouble.Damaged(Frame.Encode(responseId, callbackId, message), responseId));
    }
}
