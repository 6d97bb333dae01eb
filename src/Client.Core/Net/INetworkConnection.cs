namespace Ostrel.Client;

/// <summary>Takes a received message; null when its frame had no body. <see cref="MessageListeners"/> spares features the null.</summary>
public delegate void MessageHandler(object? message);

/// <summary>
/// The line to the server. Requests go out at once; what arrives is handed on by the main loop, one message a frame: first
/// to the callback that waits for it, then to the listeners of its id, then to the "after" listeners.
/// </summary>
public interface INetworkConnection
{
    /// <summary>Raised by the main loop when the line was lost, with the reason.</summary>
    event Action<EFatalErrorType, string?>? DisconnectEvent;

    /// <summary>What the server said at the very end, if it hung up with a word: then that is why the line was lost.</summary>
    ShowMessageBoxMessage? Farewell { get; }

    /// <summary>Raised when an answer hasn't come after 15 seconds, unless the request has an action of its own for that.</summary>
    event Action? AnswerMissed;

    /// <summary>Raised by the main loop with the outcome of <see cref="Connect"/>.</summary>
    event StatusAction? ConnectEvent;

    /// <summary>
    /// While it is off, messages wait. A scene switches it off while it loads, so that no message meets half a scene.
    /// </summary>
    bool DispatchingEnabled { get; set; }

    /// <summary>
    /// How many seconds the message that is being handed on has waited here, for its turn or while a scene loaded. A clock that comes with
    /// it is late by as much.
    /// </summary>
    double SecondsWaited { get; }

    /// <summary>Sends a request. Without a connection it is dropped.</summary>
    void SendRequest(BaseRequest request);

    /// <summary>
    /// Sends a request whose answer goes to <paramref name="messageHandler"/>, once. Nothing is sent without a connection,
    /// while five answers are awaited, or while an answer to <paramref name="responseId"/> is awaited with the same
    /// <paramref name="disableTwiceSendValue"/> (a negative one switches this guard off).
    /// </summary>
    /// <param name="unanswered">Told when there will be no answer: it was not sent, the player can't pay, or 15 seconds have passed.</param>
    void SendRequest(
        ResponseCallbackContext context, BaseRequest request, short responseId, int disableTwiceSendValue, MessageHandler messageHandler, Action? unanswered = null);

    void Connect();

    /// <summary>Closes the line. Raises no event.</summary>
    void Disconnect();

    bool IsConnected();

    void AddMessageListener(short messageId, MessageHandler handler);
    void RemoveMessageListener(short messageId, MessageHandler handler);
    void AddAfterMessageListener(short messageId, MessageHandler handler);
    void RemoveAfterMessageListener(short messageId, MessageHandler handler);

    /// <summary>Forgets the callbacks of one context; their answers go to the listeners only.</summary>
    void UnregisterCallbackContext(ResponseCallbackContext context);

    /// <summary>Forgets all callbacks, as every scene change does.</summary>
    void UnregisterAllCallbackContexts();
}
