/*
 * Checks how NetworkConnection queues messages, falls back from one transport to another and
 * reports connects and losses, without a socket. The constructor gives it two factories that keep
 * each FakeTransport they make, so a test can play the direct or the fall-back transport through
 * its callbacks. Listeners and events write into _seen, and Turn runs one Tick and returns what
 * was written during it. A test feeds something in, calls Turn and compares the text; an empty
 * text means that the frame told nothing.
 */
using Ostrel.Client;
using Ostrel.Engine;

namespace Ostrel.Tests;

public class NetworkConnectionTests
{
    private readonly List<FakeTransport> _direct = [], _fallback = [];
    private readonly List<string> _seen = [];
    private readonly List<string> _log = [];
    private readonly NetworkConnection _connection;

    public NetworkConnectionTests()
    {
        var log = new Log();
        log.Written += entry => _log.Add(entry.Message);
        _connection = new(() => Made(_direct), () => Made(_fallback), log);
        _connection.ConnectEvent += (success, message) => _seen.Add($"connect {success} {message}");
        _connection.DisconnectEvent += (kind, message) => _seen.Add($"{kind} {message}");
    }

    /// <summary>
    /// The list keeps the order of making: index 0 belongs to the first attempt, and an empty list
    /// proves that no such transport was asked for.
    /// </summary>
    private static FakeTransport Made(List<FakeTransport> list)
    {
        list.Add(new());
        return list[^1];
    }

    /// <summary>
    /// A message that is null or no SingleIntMessage leaves nothing after the blank, which is why
    /// "414 " ends with one below.
    /// </summary>
    private void Hear(short id) => _connection.AddMessageListener(id, message => _seen.Add($"{id} {(message as SingleIntMessage)?.Value}"));

    private string Turn()
    {
        // Cleared first, so that what was told before this Tick doesn't count and a repetition
        // shows up in the next Turn.
        _seen.Clear();
        _connection.Tick();
        return string.Join(", ", _seen);
    }

    [Fact]
    public void A_frame_hands_on_one_message_and_one_sign_of_life()
    {
        Hear(INVITATION_STATUS_RESPONCE);
        Hear(KEEP_ALIVE_RESPONSE);
        for (var i = 1; i <= 3; i++)
        {
            _connection.Receive(INVITATION_STATUS_RESPONCE, 0, new SingleIntMessage(i));
            _connection.Receive(KEEP_ALIVE_RESPONSE, 0, null);
        }
        // Three messages of each kind wait. The frames give 1 with a sign of life, a sign of life
        // alone while dispatching is off, 2 with the last sign of life, then 3 alone: switching
        // off holds ordinary messages back without losing them.
        Assert.Equal("169 1, 414 ", Turn());
        _connection.DispatchingEnabled = false;
        Assert.Equal("414 ", Turn());
        _connection.DispatchingEnabled = true;
        Assert.Equal("169 2, 414 ", Turn());
        Assert.Equal("169 3", Turn());
        Assert.Equal("", Turn());
    }

    [Fact]
    public async Task Whoever_shows_a_clock_learns_how_long_a_message_has_waited()
    {
        List<double> waited = [];
        _connection.AddMessageListener(NEW_ROUND_RESPONCE, _ => waited.Add(_connection.SecondsWaited));
        _connection.DispatchingEnabled = false;
        _connection.Receive(NEW_ROUND_RESPONCE, 0, null);
        await Task.Delay(200, TestContext.Current.CancellationToken);
        _connection.Tick();
        _connection.DispatchingEnabled = true;
        _connection.Tick();
        // The lower bound lies under the 200 ms delay to allow for coarse timers, the upper one is
        // wide for a slow machine. The Tick with dispatching off must not have handed the message
        // on, or the wait would be near zero.
        Assert.InRange(Assert.Single(waited), 0.15, 60);
    }

    [Fact]
    public void A_listener_is_removed_once_and_the_latest_goes_first()
    {
        MessageHandler first = _ => _seen.Add("first"), second = _ => _seen.Add("second");
        foreach (var handler in new[] { first, second, first }) _connection.AddMessageListener(CHAT_RESPONCE, handler);
        _connection.AddAfterMessageListener(CHAT_RESPONCE, _ => _seen.Add("after"));
        // Of the two copies the older one goes: what is left is second, then the later first, and
        // these are called in reverse order of adding. Had the later copy gone, the text would
        // start with "second".
        _connection.RemoveMessageListener(CHAT_RESPONCE, first);
        _connection.Receive(CHAT_RESPONCE, 0, null);
        Assert.Equal("first, second, after", Turn());
        // One copy is left, so the second and third removal find nothing, as does the one for an
        // id without listeners; neither may throw.
        for (var i = 0; i < 3; i++) _connection.RemoveMessageListener(CHAT_RESPONCE, first);
        _connection.RemoveMessageListener(GAMERS_UPDATE, first);
        _connection.Receive(CHAT_RESPONCE, 0, null);
        Assert.Equal("second, after", Turn());
    }

    [Fact]
    public void The_fall_back_takes_over_without_the_game_noticing()
    {
        _connection.Connect();
        _direct[0].Report(false, "port closed");
        Assert.Equal("", Turn());
        // The fall-back was made inside the direct transport's failure report, not by Tick: the
        // next test uses _fallback[0] without a Turn in between.
        _fallback[0].Report(true, null);
        Assert.Equal("connect True ", Turn());
        Assert.Equal("", Turn());
        Assert.Equal(["Tcp connection error: port closed"], _log);
    }

    [Fact]
    public void When_both_ways_fail_the_second_reason_is_told_and_the_next_attempt_starts_over()
    {
        _connection.Connect();
        _direct[0].Report(false, "port closed");
        _fallback[0].Report(false, "no proxy");
        Assert.Equal("connect False no proxy", Turn());
        _connection.Connect();
        // The second Connect made a new direct transport and no further fall-back, so a failed
        // fall-back isn't remembered.
        Assert.Equal((2, 1), (_direct.Count, _fallback.Count));
    }

    [Fact]
    public void Reports_of_a_replaced_transport_do_not_count()
    {
        _connection.Connect();
        _direct[0].Report(true, null);
        _connection.Connect();
        _direct[1].Report(true, null);
        Turn();
        Hear(INVITATION_STATUS_RESPONCE);
        _direct[1].ProcessMessageCallback!(INVITATION_STATUS_RESPONCE, 0, new SingleIntMessage(5));
        _direct[0].ProcessMessageCallback!(INVITATION_STATUS_RESPONCE, 0, new SingleIntMessage(6));
        _direct[0].DisconnectCallback!(true, "late");
        // From the current transport this report would start the fall-back; from the replaced one
        // it must not, as the empty _fallback shows at the end.
        _direct[0].ConnectCallback!(false, "late");
        Assert.Equal("169 5", Turn());
        Assert.Equal("", Turn());
        Assert.Empty(_fallback);
    }

    [Theory]
    [InlineData(true, false, "Disconnected gone")]
    [InlineData(false, false, "Disconnected gone")]
    [InlineData(true, true, "IdleError gone")]
    public void A_loss_is_told_once_however_politely_it_came_and_takes_the_waiting_messages_along(bool byError, bool isAway, string told)
    {
        _connection.Connect();
        _direct[0].Report(true, null);
        Turn();
        Hear(CHAT_RESPONCE);
        // Still waiting when the connection is lost. It must be dropped, since the expected text
        // holds the loss alone.
        _connection.Receive(CHAT_RESPONCE, 0, null);
        _connection.IsPaused = isAway;
        _direct[0].DisconnectCallback!(byError, "gone");
        // While paused the loss is held back. It is told after the pause ends, as IdleError
        // instead of Disconnected.
        if (isAway) Assert.Equal("", Turn());
        _connection.IsPaused = false;
        Assert.Equal(told, Turn());
        Assert.Equal("", Turn());
    }

    [Fact]
    public void An_attempt_that_the_player_gives_up_starts_no_fall_back()
    {
        _connection.Connect();
        _connection.Disconnect();
        _direct[0].ConnectCallback!(false, "closed");
        Assert.Equal("", Turn());
        Assert.Empty(_fallback);
    }

    [Fact]
    public void A_typed_listener_never_meets_an_absent_message()
    {
        var listeners = new MessageListeners(_connection);
        listeners.On<ClanListResponseMessage>(CLAN_LIST_RESPONCE, list => _seen.Add($"{list.Clans.Count} clans"));
        listeners.On<TwoIntMessage>(LOCATIONID_RESPONCE, place => _seen.Add($"place {place.Value1}"));
        // Naming another message type for this id is refused at registration, before a message
        // could arrive.
        Assert.Throws<ArgumentException>(() => listeners.On<TextMessage>(CLAN_LIST_RESPONCE, _ => { }));
        // Both ids arrive without a body, with different results: the clan listener gets a list of
        // 0 clans, while the place listener isn't called at all.
        _connection.Receive(CLAN_LIST_RESPONCE, 0, null);
        Assert.Equal("0 clans", Turn());
        _connection.Receive(LOCATIONID_RESPONCE, 0, null);
        Assert.Equal("", Turn());
        // Disposing takes the listeners off the connection, so the same message now leaves no
        // trace.
        listeners.Dispose();
        _connection.Receive(CLAN_LIST_RESPONCE, 0, null);
        Assert.Equal("", Turn());
    }
}
