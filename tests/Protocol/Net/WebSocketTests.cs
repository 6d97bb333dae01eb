/*
 * Checks WebSocketTransport alone, without a NetworkConnection, against an HttpListener in the
 * same process. The transport's three callbacks write into _events, and Next takes the texts out
 * one by one in the order they came. Accept must come first in a test that needs a session: it
 * connects, takes the server's end and uses up the connect event.
 */
using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Net.WebSockets;
using Ostrel.Client;
using Ostrel.Engine;

namespace Ostrel.Tests;

/// <summary>How the way over the web ends, and what it makes of odd messages.</summary>
public sealed class WebSocketTests : IDisposable
{
    private readonly HttpListener _listener = new();
    /// <summary>
    /// The callbacks may run on other threads, so Next has to be able to wait for an entry.
    /// </summary>
    private readonly BlockingCollection<string> _events = [];
    private readonly WebSocketTransport _transport;

    public WebSocketTests()
    {
        // The prefix needs a definite port, so a TcpListener borrows a free one from the system.
        // It has to let go of it before the HttpListener starts there.
        using (var free = new TcpListener(IPAddress.Loopback, 0))
        {
            free.Start();
            _listener.Prefixes.Add($"http://{free.LocalEndpoint}/");
        }
        _listener.Start();
        var address = new UriBuilder(_listener.Prefixes.Single()) { Scheme = "ws" }.Uri;
        _transport = new(new ServerAddress("", 0, "", address), new Log())
        {
            ConnectCallback = (success, message) => _events.Add($"connect {success} {message}".TrimEnd()),
            ProcessMessageCallback = (id, callbackId, message) => _events.Add($"{id} {callbackId} {Wire.Show(message)}"),
            DisconnectCallback = (byError, message) => _events.Add($"{(byError ? "lost" : "ended")} {message}".TrimEnd()),
        };
    }

    public void Dispose() => _listener.Close();

    private async Task<WebSocket> Accept()
    {
        // Connect must return before the handshake is done, as the server takes the request after
        // it.
        _transport.Connect();
        var context = await _listener.GetContextAsync();
        var socket = (await context.AcceptWebSocketAsync(null)).WebSocket;
        Assert.Equal("connect True", Next());
        return socket;
    }

    /// <summary>
    /// After 20 seconds of silence the text "nothing" makes the comparison fail instead of letting
    /// the test hang.
    /// </summary>
    private string Next() => _events.TryTake(out var next, TimeSpan.FromSeconds(20)) ? next : "nothing";

    [Theory]
    [InlineData(1000, "", "ended Close connection code Normal")]
    [InlineData(1001, "", "lost Close connection code Away. Reason: closed by server (by timeout)")]
    [InlineData(1011, "broken", "lost Close connection code ServerError. Reason: broken")]
    [InlineData(4000, "odd", "lost Close connection code 4000. Reason: odd")]
    public async Task The_closing_code_tells_whether_it_was_an_error(int code, string reason, string told)
    {
        using var server = await Accept();
        // Sends the closing code without waiting for the client's answer. Of these codes 1000
        // alone counts as a proper end; 1001 comes without a reason and gets a text of its own.
        await server.CloseOutputAsync((WebSocketCloseStatus)code, reason, TestContext.Current.CancellationToken);
        Assert.Equal(told, Next());
        _transport.Disconnect();
        // Disconnecting after the end adds no second report.
        Assert.Empty(_events);
    }

    [Fact]
    public async Task A_message_is_one_frame_whatever_its_length_says_and_a_damaged_one_ends_the_connection()
    {
        using var server = await Accept();
        // The second frame claims 5 bytes and has 4, the third claims FF FF FF FF and has 2, yet
        // both are read: the end of the web socket message counts. Id 299 leaves no event, and the
        // last body can't be read, which ends the connection here, unlike over TCP.
        foreach (var frame in new[] { "01 9E 03 00 00 00 00", "00 A9 00 00 00 00 05 10 01 08 07", "00 A9 00 FF FF FF FF 08 08", "01 2B 00 00 00 00 00", "00 A9 00 00 00 00 01 FF" })
            await server.SendAsync(Wire.Bytes(frame), WebSocketMessageType.Binary, true, TestContext.Current.CancellationToken);
        Assert.Equal("414 3 null", Next());
        Assert.Equal("""169 0 {"Value":7}""", Next());
        Assert.Equal("""169 0 {"Value":8}""", Next());
        Assert.StartsWith("lost ", Next());
        Assert.False(_transport.IsConnected());
    }

    [Fact]
    public void A_failed_attempt_is_told_once()
    {
        // With the listener stopped, the attempt has nobody to answer it.
        _listener.Stop();
        _transport.Connect();
        Assert.StartsWith("connect False", Next());
        _transport.Disconnect();
        Assert.Empty(_events);
    }
}
