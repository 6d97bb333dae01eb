namespace Ostrel.Client;

/// <summary>
/// Tries the direct line first and the fall-back when that fails. <see cref="Tick"/> is called once a frame; listeners,
/// callbacks and events run inside it. Transports report on threads of their own, and one that was replaced is not heard.
/// </summary>
public sealed class NetworkConnection(Func<ITransport> direct, Func<ITransport> fallback, Log log) : INetworkConnection, IDisposable
{
    private const long MillisecondsOfFarewell = 1000;

    private readonly Dictionary<short, MessageHandler?> _eventTable = [];
    private readonly Dictionary<short, MessageHandler?> _afterEventTable = [];
    private readonly WaitingCallbacks _callbacks = new(log);
    private bool _wasPaused;
    private double _listened, _before;

    // What follows changes under the lock only.
    private readonly Lock _lock = new();
    private readonly Queue<Response> _responseQueue = [];
    private readonly Queue<Response> _nonBlockingResponseQueue = [];
    private volatile ITransport? _transport;
    private StatusInfo? _connectInfo;
    private StatusInfo? _disconnectInfo;
    private (object? Message, long At) _last;

    private readonly record struct Response(short ResponseId, byte CallbackId, object? Message, long At);
    private sealed record StatusInfo(bool Flag, string? Message);

    public event Action<EFatalErrorType, string?>? DisconnectEvent;
    public event StatusAction? ConnectEvent;
    public event Action? AnswerMissed;

    public bool DispatchingEnabled { get; set; } = true;

    public double SecondsWaited { get; private set; }

    public ShowMessageBoxMessage? Farewell { get; private set; }

    /// <summary>
    /// True while the game's window can't be seen. The loss of a line is then told when it can be seen again, as what happened meanwhile.
    /// </summary>
    public bool IsPaused { get; set; }

    /// <summary>The clock by which answers are given up, in seconds.</summary>
    public Func<double> Clock { get; init; } = static () => 0;

    public void Connect()
    {
        var transport = Listen(direct(), "Tcp", () => Listen(fallback(), "Websocket"));
        Replace(transport);
        transport.Connect();
    }

    public void Disconnect() => Replace(null);

    public bool IsConnected() => _transport?.IsConnected() ?? false;

    public void SendRequest(BaseRequest request)
    {
        if (IsConnected()) _transport?.SendData(request);
    }

    public void SendRequest(
        ResponseCallbackContext context, BaseRequest request, short responseId, int disableTwiceSendValue, MessageHandler messageHandler, Action? unanswered = null)
    {
        if (disableTwiceSendValue >= 0 && _callbacks.Contains(responseId, disableTwiceSendValue)) return;
        request.CallbackId = IsConnected() ? _callbacks.Add(context, responseId, disableTwiceSendValue, messageHandler, unanswered, _listened) : (byte)0;
        if (request.CallbackId != 0) SendRequest(request);
        else
        {
            log.Warning($"Request {request.Id} was not sent: {(IsConnected() ? "too many answers are awaited" : "there is no connection")}");
            unanswered?.Invoke();
        }
    }

    public void AddMessageListener(short messageId, MessageHandler handler) =>
        _eventTable[messageId] = _eventTable.GetValueOrDefault(messageId) + handler;

    public void RemoveMessageListener(short messageId, MessageHandler handler) =>
        _eventTable[messageId] = _eventTable.GetValueOrDefault(messageId) - handler;

    public void AddAfterMessageListener(short messageId, MessageHandler handler) =>
        _afterEventTable[messageId] = _afterEventTable.GetValueOrDefault(messageId) + handler;

    public void RemoveAfterMessageListener(short messageId, MessageHandler handler) =>
        _afterEventTable[messageId] = _afterEventTable.GetValueOrDefault(messageId) - handler;

    public void UnregisterCallbackContext(ResponseCallbackContext context) => _callbacks.Remove(context);

    public void UnregisterAllCallbackContexts() => _callbacks.Clear();

    /// <summary>
    /// Hands on what has arrived: at most one message, and at most one answer to a sign of life, which comes through even
    /// while messages wait.
    /// </summary>
    public void Tick()
    {
        if (DispatchingEnabled && TryTake(_responseQueue, out var response))
        {
            Tell(message => _callbacks.Answer(response.ResponseId, response.CallbackId, message), response);
            Tell(_eventTable.GetValueOrDefault(response.ResponseId), response);
            Tell(_afterEventTable.GetValueOrDefault(response.ResponseId), response);
        }
        if (TryTake(_nonBlockingResponseQueue, out var sign)) Tell(_eventTable.GetValueOrDefault(sign.ResponseId), sign);
        _callbacks.EndOld(Listened(), AnswerMissed);
        ReportConnect();
        ReportDisconnect();
    }

    /// <summary>An error in one listener keeps the message from no other.</summary>
    private void Tell(MessageHandler? listeners, Response response)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
            try { listener(response.Message); }
            catch (Exception error) { log.Exception(error, $"A listener to response {response.ResponseId}"); }
    }

    /// <summary>True if nothing waits for the next turn.</summary>
    public bool IsIdle
    {
        get
        {
            lock (_lock)
                return (_responseQueue.Count == 0 || !DispatchingEnabled) && _nonBlockingResponseQueue.Count == 0
                    && _connectInfo is null && _disconnectInfo is null;
        }
    }

    /// <summary>Lets a message arrive that no server sent.</summary>
    public void Receive(short responseId, byte callbackId, object? message)
    {
        var queue = responseId == KEEP_ALIVE_RESPONSE ? _nonBlockingResponseQueue : _responseQueue;
        lock (_lock) queue.Enqueue(new(responseId, callbackId, message, Environment.TickCount64));
    }

    public void Dispose() => Disconnect();

    /// <summary>Lets go of the old transport before it hangs up, so that nothing it still says is taken for news of the new one.</summary>
    private void Replace(ITransport? transport)
    {
        ITransport? old;
        lock (_lock)
        {
            (old, _transport) = (_transport, transport);
            (_connectInfo, _disconnectInfo, Farewell, _last) = (null, null, null, default);
            _responseQueue.Clear();
        }
        old?.Disconnect();
    }

    /// <param name="otherwise">What is tried when this transport gets no connection.</param>
    private ITransport Listen(ITransport transport, string name, Func<ITransport>? otherwise = null)
    {
        transport.ConnectCallback = (success, message) =>
        {
            ITransport? next = null;
            lock (_lock)
            {
                if (_transport != transport) return;
                if (success || otherwise is null) _connectInfo = new(success, message);
                else next = _transport = otherwise();
            }
            if (!success && !string.IsNullOrEmpty(message)) log.Warning($"{name} connection error: {message}");
            next?.Connect();
        };
        transport.ProcessMessageCallback = (id, callbackId, message) =>
        {
            lock (_lock)
            {
                if (_transport != transport) return;
                _last = (message, Environment.TickCount64);
                Receive(id, callbackId, message);
            }
        };
        // Whatever the other side calls it, the player is cut off. A line that was ended from here is no longer heard.
        transport.DisconnectCallback = (_, message) =>
        {
            lock (_lock)
            {
                if (_transport != transport) return;
                _responseQueue.Clear();
                if (Environment.TickCount64 - _last.At < MillisecondsOfFarewell) Farewell = _last.Message as ShowMessageBoxMessage;
                _disconnectInfo = new(false, message);
            }
        };
        return transport;
    }

    /// <summary>Seconds in which an answer could have been heard: not those in which some still lay in the queue.</summary>
    private double Listened()
    {
        var now = Clock();
        lock (_lock)
            if (_responseQueue.Count == 0) _listened += now - _before;
        _before = now;
        return _listened;
    }

    private bool TryTake(Queue<Response> queue, out Response response)
    {
        lock (_lock)
            if (!queue.TryDequeue(out response)) return false;
        SecondsWaited = TimeSpan.FromMilliseconds(Environment.TickCount64 - response.At).TotalSeconds;
        return true;
    }

    private StatusInfo? Take(ref StatusInfo? info)
    {
        lock (_lock)
        {
            var taken = info;
            info = null;
            return taken;
        }
    }

    private void ReportConnect()
    {
        if (Take(ref _connectInfo) is { } info) ConnectEvent?.Invoke(info.Flag, info.Message);
    }

    private void ReportDisconnect()
    {
        var kind = _wasPaused ? EFatalErrorType.IdleError : EFatalErrorType.Disconnected;
        _wasPaused = IsPaused;
        if (IsPaused || Take(ref _disconnectInfo) is not { } info) return;
        log.Warning($"The connection was lost: {info.Message}");
        DisconnectEvent?.Invoke(kind, info.Message);
    }
}
