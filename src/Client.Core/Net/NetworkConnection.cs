namespace Ostrel.Client;

/// <summary>
/// Tries the direct line first and the fall-back when that fails. <see cref="Tick"/> is called once a frame; listeners,
/// callbacks and events run inside it. Reports of a transport that was replaced are ignored.
/// </summary>
public sealed class NetworkConnection(Func<ITransport> direct, Func<ITransport> fallback, Log log) : INetworkConnection, IDisposable
{
    private readonly Lock _lock = new();
    private readonly Queue<Response> _responseQueue = [];
    private readonly Queue<Response> _nonBlockingResponseQueue = [];
    private readonly Dictionary<short, MessageHandler?> _eventTable = [];
    private readonly Dictionary<short, MessageHandler?> _afterEventTable = [];
    private readonly WaitingCallbacks _callbacks = new();

    private volatile ITransport? _transport;
    private StatusInfo? _connectInfo;
    private StatusInfo? _disconnectInfo;
    private bool _onExitFromPause;

    private readonly record struct Response(short ResponseId, byte CallbackId, object? Message);
    private sealed record StatusInfo(bool Flag, string? Message);

    /// <summary>The game's connection, for code that nobody hands one to.</summary>
    public static INetworkConnection? Instance { get; set; }

    public event Action<EFatalErrorType, string?>? DisconnectEvent;
    public event StatusAction? ConnectEvent;

    public bool DispatchingEnabled { get; set; } = true;

    public void Connect()
    {
        var transport = Listen(direct(), "Tcp", ConnectOtherwise);
        Interlocked.Exchange(ref _transport, transport)?.Disconnect();
        transport.Connect();
    }

    public void Disconnect()
    {
        // Let go of it first: an attempt that the player gave up must not start the fall-back.
        Interlocked.Exchange(ref _transport, null)?.Disconnect();
        lock (_lock) _responseQueue.Clear();
    }

    public bool IsConnected() => _transport?.IsConnected() ?? false;

    public void SendRequest(BaseRequest request)
    {
        if (IsConnected()) _transport?.SendData(request);
    }

    public void SendRequest(
        ResponseCallbackContext context, BaseRequest request, short responseId, int disableTwiceSendValue, MessageHandler messageHandler)
    {
        if (!IsConnected()) return;
        if (disableTwiceSendValue >= 0 && _callbacks.Contains(responseId, disableTwiceSendValue)) return;
        request.CallbackId = _callbacks.Add(context, responseId, disableTwiceSendValue, messageHandler);
        if (request.CallbackId != 0) SendRequest(request);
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
            _callbacks.Answer(response.ResponseId, response.CallbackId, response.Message);
            _eventTable.GetValueOrDefault(response.ResponseId)?.Invoke(response.Message);
            _afterEventTable.GetValueOrDefault(response.ResponseId)?.Invoke(response.Message);
        }
        if (TryTake(_nonBlockingResponseQueue, out var sign)) _eventTable.GetValueOrDefault(sign.ResponseId)?.Invoke(sign.Message);
        ReportConnect();
        ReportDisconnect();
    }

    /// <summary>Nothing waits for the next turn.</summary>
    public bool IsIdle
    {
        get
        {
            lock (_lock)
                return (_responseQueue.Count == 0 || !DispatchingEnabled) && _nonBlockingResponseQueue.Count == 0
                    && _connectInfo is null && _disconnectInfo is null;
        }
    }

    /// <summary>The program is in front again. A loss that is reported in this frame happened while nobody played.</summary>
    public void ExitFromPause() => _onExitFromPause = true;

    /// <summary>Lets a message arrive that no server sent.</summary>
    public void Receive(short responseId, byte callbackId, object? message)
    {
        var queue = responseId == KEEP_ALIVE_RESPONSE ? _nonBlockingResponseQueue : _responseQueue;
        lock (_lock) queue.Enqueue(new(responseId, callbackId, message));
    }

    public void Dispose()
    {
        if (IsConnected()) Disconnect();
    }

    /// <summary>The direct line is barred: tries the other way, unless the player gave up meanwhile.</summary>
    private void ConnectOtherwise(ITransport failed, string? reason)
    {
        var transport = Listen(fallback(), "Websocket", (_, message) => _connectInfo = new(false, message));
        if (Interlocked.CompareExchange(ref _transport, transport, failed) == failed) transport.Connect();
    }

    private ITransport Listen(ITransport transport, string name, Action<ITransport, string?> failed)
    {
        transport.ConnectCallback = (success, message) =>
        {
            if (_transport != transport) return;
            if (!success && !string.IsNullOrEmpty(message)) log.Warning($"{name} connection error: {message}");
            if (success) _connectInfo = new(true, message);
            else failed(transport, message);
        };
        transport.ProcessMessageCallback = (id, callbackId, message) =>
        {
            if (_transport == transport) Receive(id, callbackId, message);
        };
        transport.DisconnectCallback = (byError, message) => OnDisconnect(transport, byError, message);
        return transport;
    }

    private void OnDisconnect(ITransport transport, bool byError, string? message)
    {
        if (_transport != transport) return;
        lock (_lock) _responseQueue.Clear();
        _disconnectInfo = new(byError, message);
    }

    private bool TryTake(Queue<Response> queue, out Response response)
    {
        lock (_lock) return queue.TryDequeue(out response);
    }

    private void ReportConnect()
    {
        if (Interlocked.Exchange(ref _connectInfo, null) is { } info) ConnectEvent?.Invoke(info.Flag, info.Message);
    }

    private void ReportDisconnect()
    {
        var info = Interlocked.Exchange(ref _disconnectInfo, null);
        var kind = _onExitFromPause ? EFatalErrorType.IdleError : EFatalErrorType.Disconnected;
        _onExitFromPause = false;
        if (info is { Flag: true }) DisconnectEvent?.Invoke(kind, info.Message);
    }
}
