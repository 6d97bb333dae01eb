/*
 * Tests how ResponseCallbackContext brings answers to those who asked, over a NetworkConnection
 * with a fake transport and a clock that the tests set. Ask sends a request and gives its callback
 * id; Answer hands a response to the connection, and Tick then delivers it. Callbacks and
 * listeners write into one list, so its order is the order of the calls.
 */
using Ostrel.Client;
using Ostrel.Engine;

namespace Ostrel.Tests;

public class CallbackTests
{
    private readonly FakeTransport _transport = new();
    private readonly NetworkConnection _connection;
    private readonly ResponseCallbackContext _context;
    private readonly List<string> _answers = [];
    /// <summary>
    /// The connection reads this through Clock, so time passes only when a test changes it.
    /// </summary>
    private double _now;

    public CallbackTests()
    {
        _connection = new(() => _transport, () => _transport, new Log()) { Clock = () => _now };
        _connection.Connect();
        _transport.Report(true, null);
        _context = new(_connection);
    }

    private sealed class PriceRequest(int key) : BaseRequest<SystemPriceResponseMessage>(SYSTEM_PRICE_REQUEST, SYSTEM_PRICE_RESPONSE)
    {
        public override object GenerateMessage() => new SingleIntMessage(key);
    }

    /// <summary>Asks and gives the callback id that went out, or 0 when nothing was sent.</summary>
    private int Ask(string name, int guard = -1, ResponseCallbackContext? context = null)
    {
        var before = _transport.Sent.Count;
        (context ?? _context).Ask(new PriceRequest(1), price => _answers.Add($"{name} {price.Key}"), guard);
        return _transport.Sent.Count == before ? 0 : _transport.Sent[^1].CallbackId;
    }

    private void Answer(int callbackId, int key = 0, short response = SYSTEM_PRICE_RESPONSE)
    {
        // Receive only queues the response; nothing is delivered before Tick.
        _connection.Receive(response, (byte)callbackId, response == SYSTEM_PRICE_RESPONSE ? new SystemPriceResponseMessage { Key = key } : null);
        _connection.Tick();
    }

    [Fact]
    public void Ids_go_round_and_at_most_five_answers_are_awaited()
    {
        // The sixth request is refused while five are awaited. Ids then go on to 6 before they
        // return to 1, so one just freed isn't taken again at once.
        Assert.Equal([1, 2, 3, 4, 5, 0], Enumerable.Range(0, 6).Select(i => Ask($"{i}")));
        Answer(5);
        Assert.Equal(6, Ask("next"));
        Answer(1);
        Assert.Equal(1, Ask("first again"));
    }

    [Fact]
    public void Who_is_never_answered_makes_room_after_a_while_but_not_while_answers_lie_in_the_queue()
    {
        for (var i = 0; i < 5; i++) _context.Ask(new PriceRequest(i), _ => _answers.Add("answer"), -1, () => _answers.Add("nothing"));
        _connection.Tick();
        _connection.DispatchingEnabled = false;
        _connection.Receive(SYSTEM_PRICE_RESPONSE, 1, new SystemPriceResponseMessage());
        // An answer lies in the queue while 100 pass, so no wait may run out. The four others are
        // then counted from here: at 114 they still wait, at 116 they are given up and their
        // second callback runs.
        _now = 100;
        _connection.Tick();
        _connection.DispatchingEnabled = true;
        _connection.Tick();
        Assert.Equal(["answer"], _answers);
        _now += 14;
        _connection.Tick();
        Assert.Single(_answers);
        _now += 2;
        _connection.Tick();
        Assert.Equal(["answer", "nothing", "nothing", "nothing", "nothing"], _answers);
        Assert.NotEqual(0, Ask("next"));
    }

    [Fact]
    public void A_late_answer_reaches_the_one_who_asked()
    {
        Assert.Equal(1, Ask("patient"));
        for (var id = 2; id <= 6; id++)
        {
            Assert.Equal(id, Ask("quick"));
            Answer(id);
        }
        // After 6 comes 1, but the patient request still holds it, so the next id is 2.
        Assert.Equal(2, Ask("other"));
        _answers.Clear();
        Answer(1, 7);
        Answer(2, 8);
        // The first answer used up the callback of id 2, so this one finds none.
        Answer(2, 9);
        Assert.Equal(["patient 7", "other 8"], _answers);
    }

    [Fact]
    public void The_callback_comes_before_the_listeners_and_they_hear_every_answer()
    {
        _connection.AddMessageListener(SYSTEM_PRICE_RESPONSE, _ => _answers.Add("listener"));
        Answer(Ask("callback"), 3);
        // Ids 0, 4 and 200 belong to no waiting request, so only the listener hears these answers.
        Answer(0);
        Answer(4);
        Answer(200);
        Assert.Equal(["callback 3", "listener", "listener", "listener", "listener"], _answers);
    }

    [Fact]
    public void A_request_with_a_guard_is_not_sent_twice_from_any_screen()
    {
        Assert.Equal(1, Ask("hint", guard: 12));
        // The second context shares only the connection, so the guard holds across contexts. It is
        // free again once its request is answered.
        Assert.Equal(0, Ask("hint", guard: 12, new(_connection)));
        Assert.Equal(2, Ask("another", guard: 13));
        Answer(1);
        Assert.Equal(3, Ask("hint", guard: 12));
    }

    [Fact]
    public void Too_little_money_cancels_the_callback_but_is_heard()
    {
        _connection.AddMessageListener(INSUFFICIENT_CASH_RESPONSE, _ => _answers.Add("too little"));
        var id = Ask("bought");
        Answer(id, response: INSUFFICIENT_CASH_RESPONSE);
        // The refusal has already removed the callback, so a price that still arrives under this
        // id adds nothing.
        Answer(id);
        Assert.Equal(["too little"], _answers);
    }

    [Fact]
    public void A_closed_screen_and_a_scene_change_free_their_ids()
    {
        var closed = new ResponseCallbackContext(_connection);
        for (var i = 0; i < 5; i++) Ask("closed", context: closed);
        closed.Destroy();
        // Without Destroy the five requests would still count and this one would be refused. The
        // late answer to id 3 then finds no callback.
        Assert.Equal(6, Ask("open"));
        Answer(3);
        Assert.Empty(_answers);
        _connection.UnregisterAllCallbackContexts();
        Answer(6);
        Assert.Empty(_answers);
        Assert.Equal([1, 2, 3, 4, 5, 0], Enumerable.Range(0, 6).Select(_ => Ask("new scene")));
    }

    [Fact]
    public void A_callback_that_fails_or_closes_its_own_screen_gives_its_id_back_once()
    {
        _context.Ask(new PriceRequest(1), _ => throw new InvalidOperationException());
        Answer(1); // an error in one callback is logged, and the others still get their answers
        // The context is destroyed while its own answer is being handled, so two paths could free
        // id 2. Counted twice, it would let a sixth request through below, where 0 is expected.
        _context.Ask(new PriceRequest(1), _ => _context.Destroy());
        Answer(2);
        Assert.Equal([3, 4, 5, 6, 1, 0], Enumerable.Range(0, 6).Select(_ => Ask("more")));
    }

    [Fact]
    public void Without_a_connection_nothing_is_sent_or_kept()
    {
        _transport.Connected = false;
        Assert.Equal(0, Ask("lost", guard: 1));
        _transport.Connected = true;
        // The same guard and id 1 show that the failed attempt used up neither.
        Assert.Equal(1, Ask("found", guard: 1));
    }
}
