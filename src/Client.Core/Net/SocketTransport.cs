namespace Ostrel.Client;

/// <summary>
/// What the transports over a network have in common: one task connects and then receives, another one sends, and the first to notice
/// the end reports it, once. A transport whose connection was closed from this side reports nothing more.
/// </summary>
public abstract class SocketTransport(Log log) : BaseTransport(log)
{
    private const int Connecting = 0, Open = 1, Closed = 2;

    /// <summary>How long closing waits for the farewell to go out.</summary>
    private static readonly TimeSpan Farewell = TimeSpan.FromSeconds(1);

    private readonly RequestQueue _requests = new();
    private Task _sending = Task.CompletedTask;
    private int _state = Connecting;

    public override void Connect() => Task.Run(Run);

    public override bool IsConnected() => Volatile.Read(ref _state) == Open;

    public override void SendData(BaseRequest request)
    {
        if (IsConnected()) _requests.Add(request);
    }

    public override void Disconnect()
    {
        var before = Interlocked.Exchange(ref _state, Closed);
        _requests.Close();
        if (before == Open) _sending.Wait(Farewell);
        CloseSocket();
        if (before != Closed) DisconnectCallback?.Invoke(false, null);
    }

    /// <summary>For the log.</summary>
    protected abstract string Name { get; }

    /// <summary>Reaches the server, or throws with a text for the log.</summary>
    protected abstract Task OpenSocket();

    protected abstract Task Send(byte[] frame);

    /// <summary>Receives until the connection ends, and tells how it ended.</summary>
    protected abstract Task<(bool ByError, string Message)> Receive();

    protected abstract void CloseSocket();

    private async Task Run()
    {
        try
        {
            await OpenSocket();
        }
        catch (Exception error)
        {
            Log.Info($"Exception in connect {error.GetType().Name}: {error.Message}");
            CloseSocket();
            if (Interlocked.Exchange(ref _state, Closed) == Connecting) ConnectCallback?.Invoke(false, error.Message);
            return;
        }
        _sending = Task.Run(SendRequests);
        if (Interlocked.CompareExchange(ref _state, Open, Connecting) != Connecting)
        {
            CloseSocket();
            return;
        }
        ConnectCallback?.Invoke(true, "");
        try
        {
            var (byError, message) = await Receive();
            End(byError, message);
        }
        catch (Exception error)
        {
            End(true, error.Message);
        }
    }

    private async Task SendRequests()
    {
        try
        {
            while (await _requests.Take() is { } request)
                await Send(Frame.Encode(request.Id, request.CallbackId, request.GenerateMessage()));
        }
        catch (Exception error)
        {
            if (IsConnected()) Log.Exception(error, $"Exception on send message by {Name}");
            End(true, error.Message);
        }
    }

    private void End(bool byError, string message)
    {
        if (Interlocked.CompareExchange(ref _state, Closed, Open) != Open) return;
        _requests.Close();
        CloseSocket();
        DisconnectCallback?.Invoke(byError, message);
    }
}
