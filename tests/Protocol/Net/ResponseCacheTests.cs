/*
 * Checks the cache that asks the server for a description by number and hands the answer to
 * whoever waits. Costs is a small cache whose requests go into _seen instead of over the network,
 * and Arrive plays the server's answer. Since _seen also takes the callbacks' texts, its order
 * shows both how often was asked and who heard what.
 */
using Ostrel.Client;
using Ostrel.Engine;

namespace Ostrel.Tests;

public class ResponseCacheTests
{
    private readonly NetworkConnection _connection = new(() => new FakeTransport(), () => new FakeTransport(), new Log());
    private readonly List<string> _seen = [];
    private readonly Costs _costs;

    public ResponseCacheTests()
    {
        // Connection is set before OnInjected, from which point the cache hears responses.
        _costs = new(key => _seen.Add($"asks for {key}")) { Connection = _connection };
        _costs.OnInjected();
    }

    private sealed class Costs(Action<int> ask) : AbstractIntKeyCacheManager<string>
    {
        protected override short[] GetResponseIds() => [GENERATE_RANDOM_LOGIN_RESPONSE, TARVO3D_TROOP_INVITE_USER_RESPONSE];

        protected override void ParseResponse(object msg, out int key, out string value) =>
            (key, value) = (((IntegerStringMessage)msg).Value, ((IntegerStringMessage)msg).Message!);

        protected override void SendGetDescriptionRequest(int key) => ask(key);
    }

    private void Arrive(short id, int key, string text)
    {
        // Receive puts the message in the queue and Tick hands it on; without Tick the cache would
        // see nothing.
        _connection.Receive(id, 0, new IntegerStringMessage(key) { Message = text });
        _connection.Tick();
    }

    [Fact]
    public void A_description_is_asked_for_once_and_then_known()
    {
        Assert.Null(_costs.GetFromCache(7));
        _costs.Get(7, text => _seen.Add("first " + text));
        _costs.Get(7, text => _seen.Add("second " + text));
        Arrive(GENERATE_RANDOM_LOGIN_RESPONSE, 7, "sword");
        _costs.Get(7, text => _seen.Add("third " + text));
        // A second response, under the other id, replaces the value but calls nobody: each
        // callback was used up by "sword".
        Arrive(TARVO3D_TROOP_INVITE_USER_RESPONSE, 7, "axe");
        Assert.Equal(["asks for 7", "first sword", "second sword", "third sword"], _seen);
        Assert.Equal("axe", _costs.GetFromCache(7));
    }

    [Fact]
    public void What_may_have_changed_is_asked_for_anew_and_whoever_waits_hears_it()
    {
        _costs.Get(7, _seen.Add);
        // Forgetting while an answer is due keeps the waiting callback, which still hears "sword".
        // Forgetting after the answer drops the value, so the next Get asks again.
        _costs.Forget();
        Arrive(GENERATE_RANDOM_LOGIN_RESPONSE, 7, "sword");
        _costs.Forget();
        _costs.Get(7, _seen.Add);
        Assert.Equal(["asks for 7", "sword", "asks for 7"], _seen);
    }

    [Fact]
    public void Clearing_forgets_who_waits_but_not_how_to_listen()
    {
        _costs.Get(7, _seen.Add);
        _costs.Clear();
        Arrive(GENERATE_RANDOM_LOGIN_RESPONSE, 7, "sword");
        Assert.Equal(["asks for 7"], _seen);
        // Clear dropped the callback and not the listener: the late answer was stored though
        // nobody waited. After OnDestroy the value is gone and the same answer is no longer taken
        // in.
        Assert.Equal("sword", _costs.GetFromCache(7));
        _costs.OnDestroy();
        Arrive(GENERATE_RANDOM_LOGIN_RESPONSE, 7, "sword");
        Assert.Null(_costs.GetFromCache(7));
    }
}
