namespace Ostrel.Server;

/// <summary>
/// Answers a request: the client's callback finds this answer, unlike one sent by <see cref="Player.Send"/>. May be kept and
/// used later, and more than once.
/// </summary>
public delegate void Reply(short responseId, object? message = null);

/// <summary>
/// Who answers which request:
/// <code>
/// requests.On&lt;SingleIntMessage&gt;(FIGHT_JOIN_REQUEST, (player, fight, reply) => reply(FIGHT_JOIN_RESPONCE, new TextMessage("")));
/// </code>
/// A request without a body arrives as an empty message.
/// </summary>
public sealed class RequestTable
{
    private readonly Dictionary<short, Entry> _entries = [];

    internal sealed record Entry(Action<Player, object, Reply> Answer, bool ForGuests);

    /// <summary>Answers characters in the world; a request from anybody else is not let through.</summary>
    public void On<TRequest>(short requestId, Action<Player, TRequest, Reply> answer) where TRequest : class =>
        Add(requestId, answer, forGuests: false);

    /// <summary>Answers also those who have not entered the world: signing in, and what comes before it.</summary>
    public void OnGuest<TRequest>(short requestId, Action<Player, TRequest, Reply> answer) where TRequest : class =>
        Add(requestId, answer, forGuests: true);

    internal Entry? Find(short requestId) => _entries.GetValueOrDefault(requestId);

    private void Add<TRequest>(short requestId, Action<Player, TRequest, Reply> answer, bool forGuests) where TRequest : class
    {
        var name = BaseRequest.DebugGetRequestName(requestId) ?? requestId.ToString();
        if (RequestMap.GetTypeById(requestId) != typeof(TRequest)) throw new ArgumentException($"{name} holds no {typeof(TRequest).Name}");
        if (!_entries.TryAdd(requestId, new((player, message, reply) => answer(player, (TRequest)message, reply), forGuests)))
            throw new ArgumentException($"{name} is answered twice");
    }
}
