namespace Ostrel.Client;

/// <summary>
/// A line within the program, for tests: the same bytes as on the direct line, without threads. What the server sends is
/// queued inside the server's own call, and handed on by the next turn of the connection.
/// </summary>
/// <param name="server">Takes the other end of the line, or refuses it.</param>
public sealed class MemoryTransport(Func<MemoryLine, bool> server, Log log) : BaseTransport(log)
{
    private readonly ReadStateObject _state = new(TcpOwnThreadSocketTransport.ServerPreamble);
    private MemoryLine? _line;

    public override void Connect()
    {
        var (here, there) = MemoryLine.Make();
        here.Received += OnReceived;
        here.Closed += OnClosed;
        if (!server(there))
        {
            ConnectCallback?.Invoke(false, "Failed direct connect");
            return;
        }
        _line = here;
        _line.Send("MEMORY1"u8.ToArray());
        ConnectCallback?.Invoke(true, "");
    }

    public override bool IsConnected() => _line is { IsOpen: true };

    public override void SendData(BaseRequest request) =>
        _line?.Send(Frame.Encode(request.Id, request.CallbackId, request.GenerateMessage()));

    public override void Disconnect() => _line?.Close();

    private void OnReceived(byte[] bytes)
    {
        if (_state.Feed(bytes, frame => Process(frame, hasBody: frame.Length > 0))) return;
        _line?.Close();
        OnClosed();
    }

    private void OnClosed() => DisconnectCallback?.Invoke(true, "Socket was closed by server");
}
