/*
 * Accepts sockets on the loopback address and runs two tasks for each: Serve reads bytes, cuts
 * them into frames and hands these to the world, while Send writes out what the world has put into
 * the line's Outbox. Closing the Outbox is the gentle way to end a line: Send writes what is still
 * queued and closes the socket, which also ends the reading. Disposal does this to all lines
 * through the shared token and waits for the Serve tasks.
 */
using System.Net;
using System.Net.Sockets;

namespace Ostrel.Server;

/// <summary>Takes direct lines, from this machine only.</summary>
internal sealed class TcpDoor : IAsyncDisposable
{
    /// <summary>A client's first bytes, which say that it speaks this protocol.</summary>
    public const int Signature = 7;

    /// <summary>Bytes without meaning that every client skips.</summary>
    public const int Preamble = 90;

    private readonly World _world;
    private readonly TcpListener _listener;
    private readonly CancellationTokenSource _end = new();
    /// <summary>
    /// Only Accept changes this list, and DisposeAsync reads it after Accept has ended, so it needs
    /// no lock.
    /// </summary>
    private readonly List<Task> _lines = [];
    private readonly Task _accepting;

    public TcpDoor(World world, int port)
    {
        _world = world;
        _listener = new(IPAddress.Loopback, port);
        _listener.Start();
        // Comes last, because Accept runs inside this call up to its first wait and already uses
        // the world and the listener.
        _accepting = Accept();
    }

    public int Port => ((IPEndPoint)_listener.LocalEndpoint).Port;

    /// <summary>Takes no more lines and closes all.</summary>
    public async ValueTask DisposeAsync()
    {
        await _end.CancelAsync();
        // Once Accept has ended no line can be added, so the WhenAll below sees them all. The
        // token's source goes last, as the lines still use it.
        await _accepting;
        _listener.Dispose();
        await Task.WhenAll(_lines);
        _end.Dispose();
    }

    private async Task Accept()
    {
        while (!_end.IsCancellationRequested)
        {
            try
            {
                var socket = await _listener.AcceptSocketAsync(_end.Token);
                if (_world.Trouble.RefuseLines) socket.Close();
                else _lines.Add(Serve(socket));
                // Ended lines are dropped whenever another caller is accepted, which keeps the
                // list from growing with every visit.
                _lines.RemoveAll(line => line.IsCompleted);
            }
            catch (Exception error) when (error is SocketException or OperationCanceledException)
            {
                // The caller has gone again, or the door is closing.
            }
        }
    }

    private async Task Serve(Socket socket)
    {
        socket.NoDelay = true;
        var line = new Outbox(socket.Close);
        _ = Send(line, socket);
        using var closing = _end.Token.Register(line.Close);
        // Queued before the world knows the line, so that no frame can get ahead of the preamble.
        line.Send(new byte[Preamble]);
        var player = _world.Connect(line);
        var state = new ReadStateObject(Signature);
        try
        {
            // Reading ends when the other side closes, which gives a count of 0, or when the state
            // has no room left.
            while (!state.Room.IsEmpty && await socket.ReceiveAsync(state.Room) is var count and > 0)
            {
                state.Received(count);
                while (state.TryRead(out var frame))
                {
                    _world.Receive(player, frame);
                    // Nothing more is read from the socket until this is done.
                    await player.WaitForRoom(_end.Token);
                }
            }
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException or OperationCanceledException)
        {
            // The line has ended, one way or the other.
        }
        line.Close();
        _world.Lose(player);
    }

    private static async Task Send(Outbox line, Socket socket)
    {
        try
        {
            await line.Empty(async frame =>
            {
                // One call may take only part of a frame, so the rest is sent from where it
                // stopped.
                for (var sent = 0; sent < frame.Length;) sent += await socket.SendAsync(frame.AsMemory(sent));
            });
            socket.Shutdown(SocketShutdown.Both);
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException)
        {
            // The other side has gone.
        }
        socket.Close();
    }
}
