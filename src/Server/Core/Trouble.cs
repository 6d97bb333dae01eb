namespace Ostrel.Server;

/// <summary>What a test can make go wrong. Each setting holds until it is replaced or <see cref="End"/> is called.</summary>
public sealed class Trouble
{
    private readonly Dictionary<short, Action<Player, object, Reply, Action>> _requests = [];
    private readonly HashSet<short> _damaged = [];

    /// <summary>Refuses every new line.</summary>
    public bool RefuseLines { get; set; }

    /// <summary>Answers a request with this message, whatever the rules say.</summary>
    public void Refuse(short requestId, short responseId, object? message) =>
        _requests[requestId] = (_, _, reply, _) => reply(responseId, message);

    /// <summary>Answers a request in place of the part that does.</summary>
    public void Answer<TRequest>(short requestId, Action<TRequest, Reply> answer) where TRequest : class =>
        _requests[requestId] = (_, request, reply, _) => answer((TRequest)request, reply);

    /// <summary>Lets a request wait before it is answered.</summary>
    public void Delay(short requestId, TimeSpan delay) =>
        _requests[requestId] = (player, _, _, answer) => player.World.Later(delay, answer);

    /// <summary>Never answers a request.</summary>
    public void Ignore(short requestId) => _requests[requestId] = (_, _, _, _) => { };

    /// <summary>Closes the line when a request arrives.</summary>
    public void Cut(short requestId) => _requests[requestId] = (player, _, _, _) => player.Cut();

    /// <summary>Spoils the body of a response.</summary>
    public void Damage(short responseId) => _damaged.Add(responseId);

    public void End()
    {
        RefuseLines = false;
        _requests.Clear();
        _damaged.Clear();
    }

    internal void Around(Player player, short requestId, object message, Reply reply, Action answer)
    {
        if (_requests.TryGetValue(requestId, out var trouble)) trouble(player, message, reply, answer);
        else answer();
    }

    internal byte[] Damaged(byte[] frame, short responseId)
    {
        if (!_damaged.Contains(responseId)) return frame;
        // One byte that announces another one, which never comes.
        byte[] spoilt = [.. frame.AsSpan(0, Frame.HeaderSize), 0xFF];
        spoilt.AsSpan(3, 4).Clear();
        spoilt[6] = 1;
        return spoilt;
    }
}
