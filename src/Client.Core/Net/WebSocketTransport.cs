/*
 * Carries each frame as one binary message of a web socket, so the socket itself marks where a
 * frame ends. Once the base class has run OpenSocket, Receive gathers the parts of a message in
 * one buffer, decodes it and hands it on, until a closing message, a faulty one or an exception
 * ends the line. Closing disposes the socket, so an instance serves for one connection.
 */
using System.Net.WebSockets;

namespace Ostrel.Client;

/// <summary>The way round a barred port: the same frames, each in one message of a web socket.</summary>
public sealed class WebSocketTransport(ServerAddress server, Log log) : SocketTransport(log)
{
    private readonly ClientWebSocket _socket = new() { Options = { Proxy = new ProxyOutside() } };

    public TimeSpan ConnectTimeout { get; init; } = TimeSpan.FromSeconds(20);

    protected override string Name => "webSocketTransport";

    protected override async Task OpenSocket()
    {
        Log.Info($"Start websocket connect to {server.Proxy}");
        using var timeout = new CancellationTokenSource(ConnectTimeout);
        try
        {
            await _socket.ConnectAsync(server.Proxy, timeout.Token);
        }
        catch (OperationCanceledException)
        {
            throw new TimeoutException("Connect timeout expaired");
        }
    }

    /// <summary>
    /// The base class sends from one task, frame after frame, which the socket needs: it allows one
    /// outstanding send at a time.
    /// </summary>
    protected override async Task Send(byte[] frame) =>
        await _socket.SendAsync(frame.AsMemory(), WebSocketMessageType.Binary, endOfMessage: true, CancellationToken.None);

    protected override async Task<(bool ByError, string Message)> Receive()
    {
        var buffer = new byte[Frame.HeaderSize + ReadStateObject.BufferSize];
        while (true)
        {
            var size = 0;
            ValueWebSocketReceiveResult part;
            do
            {
                // Stands before each read, so a message whose end is flagged just as the buffer
                // fills still passes; one that needs another read ends the connection.
                if (size == buffer.Length) return (true, $"A response is longer than {ReadStateObject.BufferSize} bytes");
                part = await _socket.ReceiveAsync(buffer.AsMemory(size), CancellationToken.None);
                size += part.Count;
            }
            while (!part.EndOfMessage);

            // Comes before the size check, since a closing message brings no bytes and would be
            // taken for a response without a header.
            if (part.MessageType == WebSocketMessageType.Close) return Ending((int?)_socket.CloseStatus, _socket.CloseStatusDescription);
            if (size < Frame.HeaderSize) return (true, "A response is shorter than its header");
            var frame = Frame.Decode(buffer.AsMemory(0, size));
            if (Process(frame, hasBody: frame.Length != 0) is { } error) return (true, error.Message);
        }
    }

    protected override void CloseSocket() => _ = SayGoodbye();

    /// <summary>Closes the line politely, without anything waiting for it: an error is only written to the log.</summary>
    private async Task SayGoodbye()
    {
        using var timeout = new CancellationTokenSource(TimeSpan.FromSeconds(1));
        try
        {
            // In other states, such as while still connecting, no close can be sent and only
            // Dispose follows. CloseOutputAsync does not wait for the server's reply.
            if (_socket.State is WebSocketState.Open or WebSocketState.CloseReceived)
                await _socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, timeout.Token);
        }
        catch (Exception error)
        {
            Log.Info($"Websocket error while disconnect: {error.Message}");
        }
        _socket.Dispose();
    }

    /// <summary>What a closing code means: the server's normal farewell is no error, everything else is.</summary>
    private static (bool ByError, string Message) Ending(int? code, string? reason)
    {
        // A missing code is worded like 1005; a code without a word here appears as its number, so
        // 4000 gives "4000".
        var word = code switch
        {
            1000 => "Normal",
            1001 => "Away",
            1002 => "ProtocolError",
            1003 => "UnsupportedData",
            1004 => "Undefined",
            null or 1005 => "NoStatus",
            1006 => "Abnormal",
            1007 => "InvalidData",
            1008 => "PolicyViolation",
            1009 => "TooBig",
            1010 => "MandatoryExtension",
            1011 => "ServerError",
            1015 => "TlsHandshakeFailure",
            _ => code.ToString(),
        };
        var text = "Close connection code " + word;
        // Code 1008 with reason "x" gives true and "Close connection code PolicyViolation. Reason:
        // x". NetworkConnection ignores the flag, so a normal farewell is also reported as a lost
        // connection.
        return code switch
        {
            1000 => (false, text),
            1001 => (true, text + ". Reason: closed by server (by timeout)"),
            _ => (true, $"{text}. Reason: {reason}"),
        };
    }
}
