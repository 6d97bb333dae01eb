/*
 * Drives a session on a client whose clock the test turns, against a world that runs beside it as
 * one of the client's features. The constructor starts the client and connects it, and since xUnit
 * makes a new instance for each test, each one begins on a fresh line. Trouble in the world then
 * makes it ignore requests or cut the line at them. What reached the world is read from its log,
 * what the player is told from the current scene, and disposing the client fails the test if an
 * error was logged that nobody expected.
 */
using Ostrel.Client;
using Ostrel.Engine;
using Ostrel.Server;

namespace Ostrel.Tests.Session;

/// <summary>The way of a session: online, offline, and a server that is not there any more.</summary>
public sealed class SessionTests : IDisposable
{
    private readonly WorldBeside _beside = new(_ => new SessionPart());
    private readonly TestClient _client;
    private readonly SessionController _session;

    public SessionTests()
    {
        // The world has to be among the features, so that turning the client has an answering side
        // to connect to. Services can be asked for only after Start, which waits for the first
        // screen.
        _client = new TestClient(features: [new SessionFeature(), _beside]);
        _client.Start();
        _session = _client.Get<SessionController>();
        Connect();
    }

    public void Dispose() => _client.Dispose();

    [Fact]
    public void A_silent_server_is_given_up_after_eleven_signs_of_life()
    {
        // Ignored requests still stand in the world's log, so they can be counted though no answer
        // comes. Eleven are sent within 715 seconds, and up to then the player sees nothing of it.
        _beside.World.Trouble.Ignore(KEEP_ALIVE_REQUEST);
        _client.Turn(715, seconds: 1);
        Assert.Equal(11, SignsOfLife);
        Assert.Equal("LaunchScene_Mobile", _client.Stage.SceneName);
        // Ten seconds later the client gives up without a twelfth request.
        _client.Turn(10, seconds: 1);
        Assert.Equal(11, SignsOfLife);
        Assert.Equal("Keep alive messages failed", Error?.DetailMessage);
    }

    [Fact]
    public void One_answer_is_enough_to_be_patient_again()
    {
        _beside.World.Trouble.Ignore(KEEP_ALIVE_REQUEST);
        // Twice 600 seconds of silence is far more than the 725 that end a session in the test
        // above, so this passes only if an answer in between starts the count again.
        _client.Turn(600, seconds: 1);
        _beside.World.Trouble.End();
        _client.Turn(120, seconds: 1);
        _beside.World.Trouble.Ignore(KEEP_ALIVE_REQUEST);
        _client.Turn(600, seconds: 1);
        Assert.Null(Error);
    }

    [Fact]
    public void A_lost_line_is_told_once_and_nothing_is_told_after_signing_out()
    {
        // Unlike an ignored request, a cut line needs no patience: the first sign of life, due
        // within 65 seconds, already ends in Disconnected.
        _beside.World.Trouble.Cut(KEEP_ALIVE_REQUEST);
        _client.Turn(65, seconds: 1);
        Assert.Equal(EFatalErrorType.Disconnected, Error?.Key);

        // The trouble must be over and the error scene left before connecting again, otherwise the
        // checks below would still see the first failure.
        _beside.World.Trouble.End();
        _client.Get<SceneWorkFlow>().LoadScene(ETarvoScene.Launch);
        _client.Turn(2);
        Connect();
        // A key is saved first, so that finding none afterwards proves that Logout removed it.
        _client.Get<PlayerPrefsUtils>().SaveGameKey("u_1");
        _session.Logout();
        _client.Turn(10);
        // Still being on the launch scene shows that the line closed by signing out is not
        // reported as an error.
        Assert.Equal("LaunchScene_Mobile", _client.Stage.SceneName);
        Assert.Null(_client.Get<PlayerPrefsUtils>().GetGameKey());
        Assert.Contains(_beside.Log, line => line.StartsWith("LOGOUT_FROM_ACCOUNT", StringComparison.Ordinal));
        Assert.DoesNotContain(_beside.Log, line => line.StartsWith("QUIT", StringComparison.Ordinal));
    }

    [Fact]
    public void Going_online_asks_for_the_time_and_leaving_says_goodbye()
    {
        var online = 0;
        _session.BecameOnline += () => online++;
        _session.MakeOnline();
        _client.Turn(5);
        Assert.Equal((1, true), (online, _client.Get<IUserData>().LoggedIn));
        // A difference other than zero means that the server's time was received and taken over.
        Assert.NotEqual(0, _client.Get<GameTime>().GetDifference());

        _session.ApplicationExit();
        _client.Turn(2);
        Assert.Contains(_beside.Log, line => line.StartsWith("QUIT_REQUEST", StringComparison.Ordinal));
        Assert.Equal((true, false), (_client.Program.HasQuit, _client.Get<IUserData>().LoggedIn));
    }

    [Fact]
    public void A_message_reaches_all_who_listen_though_one_of_them_fails()
    {
        var (connection, troop, heard) = (_client.Get<INetworkConnection>(), new Ostrel.Client.Troop(), new List<string>());
        troop.MembersChangedEvent += _ => throw new InvalidOperationException("ouch");
        troop.MembersChangedEvent += _ => heard.Add("of the party");
        // Setting Members raises MembersChangedEvent within this listener, which is why "of the
        // party" is heard before "of the message".
        connection.AddMessageListener(LEVELUP_MESSAGE, _ => troop.Members = []);
        connection.AddMessageListener(LEVELUP_MESSAGE, _ => heard.Add("of the message"));
        connection.AddAfterMessageListener(LEVELUP_MESSAGE, _ => heard.Add("after all others"));
        ((NetworkConnection)connection).Receive(LEVELUP_MESSAGE, 0, null);
        _client.Turn(3);
        // The failure is logged rather than thrown at the caller. It must be claimed here, or
        // Dispose would fail the test.
        _client.ExpectError("ouch");
        Assert.Equal(["of the party", "of the message", "after all others"], heard);
    }

    [Fact]
    public void The_cross_of_the_window_says_goodbye_too()
    {
        _client.Stage.Close();
        // The client turns no more once its stage is closed, so the world is stepped by hand until
        // it has nothing left to do. Dispose closes the stage a second time, which Close has to
        // bear.
        while (_beside.World.Step()) { }
        Assert.Contains(_beside.Log, line => line.StartsWith("QUIT_REQUEST", StringComparison.Ordinal));
    }

    [Fact]
    public void A_key_that_is_no_longer_valid_leads_to_the_first_screen_over_the_same_line()
    {
        _client.Get<PlayerPrefsUtils>().SaveGameKey("u_1");
        ((NetworkConnection)_client.Get<INetworkConnection>()).Receive(GAMEKEY_EXPIRED_RESPONSE, 0, null);
        // Counting starts after Receive but before the turn, so exactly one scene change must come
        // from the expired key.
        var scenes = 0;
        _client.Stage.SceneLoaded += _ => scenes++;
        _client.Turn(2);
        Assert.Equal(1, scenes);
        Assert.Null(_client.Get<PlayerPrefsUtils>().GetGameKey());
        Assert.True(_client.Get<INetworkConnection>().IsConnected());
    }

    private int SignsOfLife => _beside.Log.Count(line => line.StartsWith("KEEP_ALIVE_REQUEST", StringComparison.Ordinal));

    /// <summary>
    /// Null on any scene but the error scene, so a value left in the holder from an earlier error
    /// does not count.
    /// </summary>
    private FatalErrorTypeWrapper? Error => _client.Stage.SceneName == "FatalErrorScene"
        ? _client.Get<TransportBetweenScenesHolder>().GetSingleValue<FatalErrorTypeWrapper>(ETransportKey.FatalError)
        : null;

    private void Connect()
    {
        _client.Get<INetworkConnection>().Connect();
        _client.Turn(3);
    }
}
