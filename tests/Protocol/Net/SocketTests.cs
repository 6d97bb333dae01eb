/*
 * Runs NetworkConnection with its real transports against two kinds of peer: a LocalWorld, or a
 * bare socket from _listener whose bytes the test writes itself. Connect builds the connection,
 * with TCP as the direct way and a web socket as the fall-back, and returns before the outcome is
 * known. Until then runs Tick until a condition holds, since events, messages and answers reach
 * the test through Tick. _events holds what the game is told and _log what is written to the log,
 * and several tests compare both.
 */
using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using Ostrel.Client;
using Ostrel.Engine;
using Ostrel.Server;

namespace Ostrel.Tests;

/// <summary>The connection over real sockets, with the local world or with a server of a few lines at the other end.</summary>
public sealed class SocketTests : IDisposable
{
    /// <summary>
    /// Log lines may come from a transport's own thread while the test reads, so this is a
    /// concurrent queue. _events is filled during Tick, which the test itself calls, so a plain
    /// list will do.
    /// </summary>
    private readonly ConcurrentQueue<string> _log = [];
    private readonly List<string> _events = [];
    private readonly Log _clientLog = new();
    /// <summary>
    /// Port 0 lets the system choose a free port, which Port can read once the constructor has
    /// started the listener.
    /// </summary>
    private readonly TcpListener _listener = new(IPAddress.Loopback, 0);
    private NetworkConnection? _connection;

    public SocketTests()
    {
        _clientLog.Written += entry => _log.Enqueue(entry.Message);
        _listener.Start();
    }

    private int Port => ((IPEndPoint)_listener.LocalEndpoint).Port;

    /// <summary>
    /// A fall-back target where nothing is expected to answer, so that a test using it sees the
    /// direct way alone.
    /// </summary>
    private static Uri Nowhere => new("ws://127.0.0.1:9/");

    public void Dispose()
    {
        // A test may fail before it connects, so there may be nothing to dispose of.
        _connection?.Dispose();
        _listener.Dispose();
    }

    private NetworkConnection Connect(string host, int port, Uri proxy, TimeSpan? timeout = null)
    {
        var server = new ServerAddress(host, port, "TESTING", proxy);
        _connection = new(
            () => new TcpOwnThreadSocketTransport(server, _clientLog) { ConnectTimeout = timeout ?? TimeSpan.FromSeconds(10) },
            () => new WebSocketTransport(server, _clientLog), _clientLog);
        _connection.ConnectEvent += (success, message) => _events.Add($"connect {success} {message}".TrimEnd());
        _connection.DisconnectEvent += (_, message) => _events.Add($"lost {message}");
        _connection.Connect();
        return _connection;
    }

    /// <summary>Turns the connection as frames do, until something is true.</summary>
    private void Until(Func<bool> done) =>
        Patience.Until(done, _connection!.Tick, () => $"{string.Join("; ", _events)} | {string.Join("; ", _log)}");

    /// <summary>
    /// Plays the server's side of the opening: the client sends the seven bytes of "TESTING", the
    /// text that Connect puts into the ServerAddress, and gets 90 bytes back. Both go ahead of the
    /// first frame, so what a test reads or sends afterwards begins at a frame. Callers run no Tick
    /// meanwhile, so the transport has to send its text without one.
    /// </summary>
    private Socket Accept()
    {
        var socket = _listener.AcceptSocket();
        Assert.Equal("TESTING", System.Text.Encoding.UTF8.GetString(Receive(socket, 7)));
        socket.Send(new byte[90]);
        return socket;
    }

    private static byte[] Receive(Socket socket, int count)
    {
        var bytes = new byte[count];
        for (var at = 0; at < count;)
        {
            // One call may return fewer bytes than asked for, so the loop goes on until count is
            // reached. Zero means that the client has closed, and without the check below the loop
            // would never end.
            var received = socket.Receive(bytes, at, count - at, SocketFlags.None);
            Assert.NotEqual(0, received);
            at += received;
        }
        return bytes;
    }

    private sealed class VersionRequest() : BaseRequest<SingleBoolMessage>(CLIENT_VERSION_CHECK_REQUEST, CLIENT_VERSION_CHECK_RESPONSE)
    {
        public override object GenerateMessage() => new ClientVersionCheckRequestMessage(10000);
    }

    /// <summary>
    /// A request with nothing but an id. On the wire it is seven bytes: two for the id, one for the
    /// callback id and four for a length of 0.
    /// </summary>
    private sealed class Plain(short id) : BaseRequest(id);

    [Theory]
    [InlineData("localhost", false)]
    [InlineData("127.0.0.1", true)]
    public async Task The_version_is_checked_over_either_way(string host, bool portIsClosed)
    {
        var world = new World(TimeProvider.System, _ => { });
        world.Add(new SessionPart());
        await using var local = await LocalWorld.Start(world, []);
        if (portIsClosed) _listener.Stop();
        var connection = Connect(host, portIsClosed ? 9 : local.Port, local.Proxy);
        Until(() => _events.Count > 0);
        Assert.Equal(["connect True"], _events);

        // Null means that no answer has come yet, which keeps a refusal apart from silence.
        bool? answer = null;
        new ResponseCallbackContext(connection).Ask(new VersionRequest(), allowed => answer = allowed.Value);
        Until(() => answer is not null);
        Assert.True(answer);
        // The events look the same either way. The log tells which way was taken: the direct
        // attempt has failed there exactly when the port is closed.
        Assert.Equal(portIsClosed, _log.Contains("Tcp connection error: Failed direct connect"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task A_server_that_dies_is_reported_once(bool overTheWeb)
    {
        var local = await LocalWorld.Start(new World(TimeProvider.System, _ => { }), []);
        Connect("127.0.0.1", overTheWeb ? 9 : local.Port, local.Proxy);
        Until(() => _events.Count > 0);
        // Disposing of the world is the death under test, so it happens here and isn't left to the
        // end of the method.
        await local.DisposeAsync();
        Until(() => _events.Count > 1);
        // Gives a second report a thousand frames in which to appear before the events are
        // counted.
        for (var i = 0; i < 1000; i++) _connection!.Tick();
        Assert.Equal(2, _events.Count);
        Assert.StartsWith("lost ", _events[1]);
        Assert.False(_connection!.IsConnected());
    }

    [Fact]
    public async Task Whoever_asks_without_a_pause_and_never_listens_keeps_nobody_waiting()
    {
        var world = new World(TimeProvider.System, _ => { });
        world.Add(new SessionPart());
        await using var local = await LocalWorld.Start(world, []);
        using var babbler = new Socket(SocketType.Stream, ProtocolType.Tcp);
        await babbler.ConnectAsync(IPAddress.Loopback, local.Port, TestContext.Current.CancellationToken);
        byte[] questions = [.. Enumerable.Repeat(Frame.Encode(SERVER_DATETIME_REQUEST, 0, null), 10_000).SelectMany(frame => frame)];
        var babble = Task.Run(() =>
        {
            // Seven bytes ahead of the frames, where a proper client sends its own text.
            babbler.Send("BABBLER"u8);
            // The loop has no end of its own. As nobody reads the answers, Send may block;
            // disposing of the socket below makes it throw, and the catch lets the task finish so
            // that it can be awaited.
            try { while (true) babbler.Send(questions); }
            catch (Exception error) when (error is SocketException or ObjectDisposedException) { } // enough of it
        }, TestContext.Current.CancellationToken);

        var connection = Connect("127.0.0.1", local.Port, local.Proxy);
        Until(() => _events.Count > 0);
        var waits = new List<long>();
        for (var asked = 0; asked < 20; asked++)
        {
            var (answered, since) = (false, Environment.TickCount64);
            new ResponseCallbackContext(connection).Ask(new VersionRequest(), _ => answered = true);
            Until(() => answered);
            waits.Add(Environment.TickCount64 - since);
        }
        // The first ten waits are left out, and of the rest the shortest counts: one answer in 40
        // ms passes, even if the other nine took three seconds.
        Assert.InRange(waits.Skip(10).Min(), 0, 2000); // a busy machine may hold up some of them, but a queue of the other client's questions would hold up all
        babbler.Dispose();
        await babble;
    }

    [Fact]
    public void Ten_thousand_messages_in_random_pieces_arrive_in_order_one_a_frame()
    {
        Connect("127.0.0.1", Port, Nowhere);
        using var server = Accept();
        var heard = new List<int>();
        _connection!.AddMessageListener(COMBAT_USERS_WITH_CHANGING_STATES_RESPONSE, message => heard.Add(((ListIntMessage)message!).Value[0]));
        var sending = Task.Run(() =>
        {
            // A fixed seed keeps the lengths and the cuts repeatable. Each body is its index
            // followed by 0 to 59 zeros, so the listener can check the order by the first number.
            var random = new Random(7);
            byte[] stream = [.. Enumerable.Range(0, 10_000).SelectMany(i => Frame.Encode(
                COMBAT_USERS_WITH_CHANGING_STATES_RESPONSE, 0, new ListIntMessage { Value = [i, .. new int[random.Next(60)]] }))];
            // Pieces of 1 to 2999 bytes ignore where frames end, so a piece may stop inside a
            // header or hold several frames. Math.Min keeps the last piece within the stream.
            for (var at = 0; at < stream.Length;) at += server.Send(stream, at, Math.Min(random.Next(1, 3000), stream.Length - at), SocketFlags.None);
        }, TestContext.Current.CancellationToken);
        Until(() =>
        {
            // Until runs Tick as well, so the count is taken right before the Tick here, and the
            // range measures that single frame: none or one more message.
            var before = heard.Count;
            _connection.Tick();
            Assert.InRange(heard.Count, before, before + 1);
            return heard.Count == 10_000;
        });
        Assert.True(sending.IsCompleted);
        Assert.Equal(Enumerable.Range(0, 10_000), heard);
    }

    [Fact]
    public void What_cannot_be_read_costs_one_line_in_the_log_and_the_session_goes_on()
    {
        Connect("127.0.0.1", Port, Nowhere);
        using var server = Accept();
        Until(() => _events.Count > 0);
        _log.Clear();
        var heard = 0;
        _connection!.AddMessageListener(INVITATION_STATUS_RESPONCE, _ => heard++);
        // A frame with id 29 whose length bytes 0, 7, A1, 20 give 7 × 65536 + 41248 = 500,000.
        // That stays under the limit of 524,288 bytes, so the body is refused for its content and
        // not for its length.
        byte[] deep = [0, 29, 0, 0, 7, 0xA1, 0x20, .. Enumerable.Repeat((byte)0x43, 500_000)];
        // Id 60 with one damaged byte, id 299 without a body, the long frame, then a good one.
        // Each must be skipped by its exact length, or the good one wouldn't be found. As it comes
        // last, hearing it means that the others are done with and the log is complete.
        server.Send([.. Wire.Bytes("00 3C 00 00 00 00 01 FF 01 2B 00 00 00 00 00"), .. deep, .. Frame.Encode(INVITATION_STATUS_RESPONCE, 0, new SingleIntMessage(1))]);
        Until(() => heard == 1);
        Assert.Collection(_log,
            line => Assert.StartsWith("Error handling response 60", line),
            line => Assert.Equal("Unknown response 299", line),
            line => Assert.StartsWith("Error handling response 29", line));
    }

    [Fact]
    public void A_body_that_is_too_long_ends_the_connection()
    {
        Connect("127.0.0.1", Port, Nowhere);
        using var server = Accept();
        Until(() => _events.Count > 0);
        // The header claims 2,147,483,647 bytes, and 600,000 really follow, more than the limit.
        // The sending has its own task, which nobody awaits, because a client that stops reading
        // can leave Send blocked or make it fail.
        _ = Task.Run(() => server.Send([0, 60, 0, 0x7F, 0xFF, 0xFF, 0xFF, .. new byte[600_000]]), TestContext.Current.CancellationToken);
        Until(() => _events.Count > 1);
        Assert.Equal("lost Socket was closed by server", _events[1]);
        // The game hears of an ordinary loss; the reason stands in the log, once.
        Assert.Single(_log, line => line == "A response is longer than 524288 bytes");
    }

    [Fact]
    public void Leaving_still_signs_out_and_says_goodbye()
    {
        Connect("127.0.0.1", Port, Nowhere);
        using var server = Accept();
        Until(() => _events.Count > 0);
        // These fill the queue, so that the two farewells still have to wait behind them when
        // Disconnect is called.
        for (var i = 0; i < 200; i++) _connection!.SendRequest(new Plain(CLAN_LIST_REQUEST));
        _connection!.SendRequest(new Plain(LOGOUT_FROM_ACCOUNT));
        _connection.SendRequest(new QuitRequest());
        _connection.Disconnect();
        var bytes = new List<byte>();
        var buffer = new byte[4096];
        // Receive returns 0 when the client has closed, so the loop ends only if Disconnect closes
        // the socket after sending what was waiting.
        for (int count; (count = server.Receive(buffer)) > 0;) bytes.AddRange(buffer.AsSpan(0, count));
        // The last two frames, of seven bytes each and in the order of asking: id 0x177 = 375 for
        // the logout, then 0x8D = 141 for quitting.
        Assert.Equal("01 77 00 00 00 00 00 00 8D 00 00 00 00 00", Wire.Hex(bytes.TakeLast(14).ToArray()));
        _connection.Tick();
        // Leaving of one's own accord isn't told as a loss.
        Assert.Equal(["connect True"], _events);
    }

    [Fact]
    public void An_attempt_that_hangs_is_given_up_once()
    {
        // A listener that accepts no connection leaves further callers without an answer.
        using var full = new Socket(SocketType.Stream, ProtocolType.Tcp);
        full.Bind(new IPEndPoint(IPAddress.Loopback, 0));
        full.Listen(0);
        var end = (IPEndPoint)full.LocalEndPoint!;
        var callers = Enumerable.Range(0, 4).Select(_ => new Socket(SocketType.Stream, ProtocolType.Tcp)).ToList();
        // Nobody awaits these attempts: they are there to fill the listener's queue, and some may
        // never be answered.
        foreach (var caller in callers) _ = caller.ConnectAsync(end, TestContext.Current.CancellationToken);

        Connect("127.0.0.1", end.Port, Nowhere, TimeSpan.FromMilliseconds(300));
        Until(() => _events.Count > 0);
        // The time-out and the fall-back's failure together make one event, and the time-out
        // itself is logged once.
        Assert.Single(_events);
        Assert.Single(_log, line => line == "Tcp connection error: Connect timeout expaired");
        callers.ForEach(caller => caller.Dispose());
    }
}
