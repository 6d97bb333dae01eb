/*
 * Carries frames over a TCP socket, trying the server's addresses one after another within one
 * time limit. The base class sets the order: OpenSocket fills _socket and sends the signature, and
 * only then do Receive and the sending task use that socket side by side. When either of them ends
 * or throws, the base class closes the line.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Ostrel.Client;

/// <summary>The direct line: a signature of seven bytes, then frames; from the server 90 bytes without meaning, then frames.</summary>
public sealed class TcpOwnThreadSocketTransport(ServerAddress server, Log log) : SocketTransport(log)
{
    /// <summary>The server's first bytes mean nothing.</summary>
    public const int ServerPreamble = 90;

    /// <summary>
    /// Shorter than the second that Disconnect waits for the sending task, so one stuck frame gives
    /// up within that wait.
    /// </summary>
    private static readonly TimeSpan SendTimeout = TimeSpan.FromMilliseconds(950);

    private Socket? _socket;

    /// <summary>After this time an attempt has failed, whatever the network is still waiting for.</summary>
    public TimeSpan ConnectTimeout { get; init; } = TimeSpan.FromSeconds(10);

    protected override string Name => "tcpSocketTransport";

    protected override async Task OpenSocket()
    {
        using var timeout = new CancellationTokenSource(ConnectTimeout);
        try
        {
            var addresses = await Dns.GetHostAddressesAsync(server.Host, timeout.Token);
            // False sorts before true and the sort is stable: IPv6, IPv4 a, IPv4 b are tried as a,
            // b, IPv6.
            foreach (var address in addresses.OrderBy(address => address.AddressFamily == AddressFamily.InterNetworkV6))
                if (await TryConnect(address, timeout.Token))
                {
                    await Send(Encoding.UTF8.GetBytes(server.Signature));
                    return;
                }
        }
        catch (OperationCanceledException)
        {
            throw new TimeoutException("Connect timeout expaired");
        }
        throw new IOException("Failed direct connect");
    }

    protected override async Task Send(byte[] frame)
    {
        using var timeout = new CancellationTokenSource(SendTimeout);
        try
        {
            // A send may take only part of the frame: if 60 of 100 bytes go, the next turn starts
            // at offset 60.
            for (var sent = 0; sent < frame.Length;) sent += await _socket!.SendAsync(frame.AsMemory(sent), timeout.Token);
        }
        catch (OperationCanceledException)
        {
            throw new TimeoutException("The server takes no more messages");
        }
    }

    protected override async Task<(bool ByError, string Message)> Receive()
    {
        var state = new ReadStateObject(ServerPreamble);
        // Room is checked first because a read into no space could return 0, which otherwise means
        // that the server closed.
        while (!state.Room.IsEmpty && await _socket!.ReceiveAsync(state.Room) is var count and > 0)
        {
            state.Received(count);
            while (state.TryRead(out var frame)) Process(frame, hasBody: frame.Length > 0);
        }
        if (state.Room.IsEmpty) Log.Warning($"A response is longer than {ReadStateObject.BufferSize} bytes");
        return (true, "Socket was closed by server");
    }

    /// <summary>
    /// May come while the address is still being looked up, when _socket is null, or again after an
    /// earlier close.
    /// </summary>
    protected override void CloseSocket()
    {
        try
        {
            _socket?.Shutdown(SocketShutdown.Both);
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException)
        {
            // The other side was faster.
        }
        _socket?.Close();
    }

    /// <summary>
    /// Only a socket error yields false and lets the next address be tried; a timeout passes
    /// through to OpenSocket and ends the whole attempt.
    /// </summary>
    private async Task<bool> TryConnect(IPAddress address, CancellationToken timeout)
    {
        var how = $"direct connect to address {address} ({server.Host}) by "
            + (address.AddressFamily == AddressFamily.InterNetworkV6 ? "IpV6" : "IpV4") + " protocol";
        try
        {
            _socket = new(address.AddressFamily, SocketType.Stream, ProtocolType.Tcp);
            await _socket.ConnectAsync(address, server.Port, timeout);
            Log.Info("Success " + how);
            return true;
        }
        catch (SocketException)
        {
            _socket?.Close();
            Log.Info("Failed " + how);
            return false;
        }
    }
}
