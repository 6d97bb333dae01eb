namespace Ostrel.Server;

/// <summary>
/// Answers a request: the client's callback finds this answer, unlike one sent by <see cref="Player.Send"/>. May be kept and
/// used later, and more than once.
/// </summary>
public delegate void Reply(short responseId, object? message = null);

/// <summary>
/// The parts' answers to requests:
/// <code>
/// requests.On&lt;SingleIntMessage&gt;(FIGHT_JOIN_REQUEST, (player, fight, reply) => reply(FIGHT_JOIN_RESPONCE, new TextMessage("")));
/// </code>
/// A request without a body arrives as an empty message.
/// </summary>
public sealed class RequestTable
{
    private readonly Dictionary<short, Entry> _entries = [];

    /// <summary>A request, and how it is answered.</summary>
    public sealed class Entry
    {
        internal Entry(Action<Player, object, Reply> answer, bool forGuests) => (Answer, ForGuests) = (answer, forGuests);

        internal Action<Player, object, Reply> Answer { get; }
        internal bool ForGuests { get; }
        internal bool IsAlwaysAnswered { get; set; }
        internal Action<Player>? Condition { get; set; }
        internal Action<Player, object, Refusal, Reply> Refuse { get; set; } = (player, _, why, reply) => why.Answer(player, reply);
    }

    /// <inheritdoc cref="Entry"/>
    public sealed class Entry<TRequest>(Entry entry) where TRequest : class
    {
        /// <summary>Checks a condition first, which throws a <see cref="Refusal"/>: see <see cref="Conditions"/>.</summary>
        public Entry<TRequest> If(Action<Player> condition)
        {
            entry.Condition += condition;
            return this;
        }

        /// <summary>
        /// Answers also while the world stands still because nothing can be saved: for answers that say nothing that could be lost.
        /// </summary>
        public void Always() => entry.IsAlwaysAnswered = true;

        /// <summary>Answers with no and the reason, in the message that most requests wait for.</summary>
        public void RefusedBy(short responseId) => Refused((_, _, why, reply) => reply(responseId, new BooleanStringMessage { Message = why }));

        /// <summary>
        /// Answers a refusal with the message that the client waits for. Without this, a box tells the player. Lack of money is answered by
        /// itself. <paramref name="refuse"/> gets the reason as the player reads it.
        /// </summary>
        public void Refused(Action<Player, TRequest, string, Reply> refuse) => entry.Refuse = (player, message, why, reply) =>
        {
            if (why is NotEnoughMoney) why.Answer(player, reply);
            else refuse(player, (TRequest)message, why.Say(player.World, player.Language), reply);
        };
    }

    /// <summary>Answers characters in the world. A guest's request isn't let through.</summary>
    public Entry<TRequest> On<TRequest>(short requestId, Action<Player, TRequest, Reply> answer) where TRequest : class =>
        Add(requestId, answer, forGuests: false);

    /// <summary>Does something that a player wants, and answers with yes, or with no and the reason.</summary>
    public Entry<TRequest> Do<TRequest>(short requestId, short responseId, Action<Player, TRequest> act) where TRequest : class
    {
        var entry = On<TRequest>(requestId, (player, wish, reply) =>
        {
            act(player, wish);
            reply(responseId, new BooleanStringMessage(true));
        });
        entry.RefusedBy(responseId);
        return entry;
    }

    /// <summary>Answers also those who have not entered the world: signing in, and what comes before it.</summary>
    public Entry<TRequest> OnGuest<TRequest>(short requestId, Action<Player, TRequest, Reply> answer) where TRequest : class =>
        Add(requestId, answer, forGuests: true);

    internal Entry? Find(short requestId) => _entries.GetValueOrDefault(requestId);

    private Entry<TRequest> Add<TRequest>(short requestId, Action<Player, TRequest, Reply> answer, bool forGuests) where TRequest : class
    {
        var name = BaseRequest.DebugGetRequestName(requestId) ?? requestId.ToString();
        var body = RequestMap.GetTypeById(requestId) ?? throw new ArgumentException($"{name} has no line in RequestMap");
        if (body != typeof(TRequest)) throw new ArgumentException($"{name} holds no {typeof(TRequest).Name} but {body.Name}, says RequestMap");
        var entry = new Entry((player, message, reply) => answer(player, (TRequest)message, reply), forGuests);
        if (!_entries.TryAdd(requestId, entry)) throw new ArgumentException($"{name} is answered twice");
        return new(entry);
    }
}
