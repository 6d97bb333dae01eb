namespace Ostrel.Client;

/// <summary>
/// What a feature listens to. Handlers get messages of their class, never null: an empty list arrives as an empty list, and
/// a message that lacks the body it should have does not arrive. Disposing ends the listening.
/// <code>
/// _listeners.On&lt;ClanListResponseMessage&gt;(CLAN_LIST_RESPONCE, OnClanList);
/// </code>
/// A feature that has to tell "empty" from "nothing" uses <see cref="INetworkConnection.AddMessageListener"/>.
/// </summary>
public sealed class MessageListeners(INetworkConnection connection) : IDisposable
{
    private readonly List<Action> _ends = [];

    public void On<TMessage>(short responseId, Action<TMessage> handler) where TMessage : class, new()
    {
        var raw = Typed(responseId, handler);
        connection.AddMessageListener(responseId, raw);
        _ends.Add(() => connection.RemoveMessageListener(responseId, raw));
    }

    /// <summary>The handler runs after all that were added with <see cref="On"/>, in any feature.</summary>
    public void After<TMessage>(short responseId, Action<TMessage> handler) where TMessage : class, new()
    {
        var raw = Typed(responseId, handler);
        connection.AddAfterMessageListener(responseId, raw);
        _ends.Add(() => connection.RemoveAfterMessageListener(responseId, raw));
    }

    public void Dispose()
    {
        foreach (var end in _ends) end();
        _ends.Clear();
    }

    internal static MessageHandler Typed<TMessage>(Action<TMessage> handler) where TMessage : class, new() => message =>
    {
        if (message is not null) handler((TMessage)message);
        else if (PBSerializator.MayBeEmpty(typeof(TMessage))) handler(new TMessage());
    };

    private static MessageHandler Typed<TMessage>(short responseId, Action<TMessage> handler) where TMessage : class, new() =>
        ResponseMap.GetTypeById(responseId) == typeof(TMessage)
            ? Typed(handler)
            : throw new ArgumentException($"{ResponseConsts.DebugGetResponseName(responseId) ?? $"Response {responseId}"} holds no {typeof(TMessage).Name}, says ResponseMap");
}
