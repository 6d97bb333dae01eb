/*
 * Checks that a controller's handlers, requests and coroutines stop with it, and that a waiting
 * request isn't sent twice. Parts registers the two test controllers in a TestClient, whose
 * TestLine records what is sent. The tests play the server by calling Receive on the connection
 * and then turning the client, which delivers the messages.
 */
using Ostrel.Client;
using Ostrel.Engine;

namespace Ostrel.Tests.Core;

/// <summary>What a controller begins ends with it, also when it can't be made.</summary>
public sealed class ControllerTests
{
    private sealed class Busy : Controller
    {
        /// <summary>
        /// Has to be set before the controller is resolved, because OnStarted reads it while the
        /// container is making the object.
        /// </summary>
        public static bool Fails { get; set; }

        [Dependency] public List<string> Said { get; init; } = null!;

        protected override void OnStarted()
        {
            On<EmptyMessage>(LEVELUP_MESSAGE, _ => Said.Add("heard"));
            Ask(new ServerDateTimeRequest(), _ => Said.Add("answered"));
            Run(Count());
            AtEnd(() => Said.Add("ended"));
            // Throws last, when the handler, request, coroutine and end action all exist and have
            // to be cleaned up.
            if (Fails) throw new InvalidOperationException("half made");
        }

        private IEnumerator<Wait> Count()
        {
            while (true)
            {
                yield return Wait.Frame;
                Said.Add("ran");
            }
        }
    }

    private sealed class Waiting : Controller
    {
        public void Price(int key) => SendAndWait(new SystemPriceRequest((EPriceKey)key), SYSTEM_PRICE_RESPONSE, MESSAGE_RESPONCE);
    }

    private sealed class Parts(List<string> said) : IFeature
    {
        public void Register(Container container, Step step) => container.RegisterInstance(said).RegisterType<Busy>().RegisterType<Waiting>();
    }

    /// <summary>
    /// SHOW_MESSAGE_BOX_RESPONSE isn't among the answers that Price names, yet it too must release
    /// the waiting request.
    /// </summary>
    [Theory]
    [InlineData(SYSTEM_PRICE_RESPONSE)]
    [InlineData(MESSAGE_RESPONCE)]
    [InlineData(SHOW_MESSAGE_BOX_RESPONSE)]
    public void The_same_request_is_sent_again_only_after_one_of_its_answers(short answer)
    {
        var line = new TestLine();
        using var client = new TestClient(null, new Parts([]), line);
        client.Start();
        var waiting = client.Get<Waiting>();
        waiting.Price(1);
        waiting.Price(1);
        waiting.Price(2);
        waiting.Price(1);
        // Keys 1 and 2 went out once each; the two repeats of key 1 were held back, as its answer
        // was still due.
        Assert.Equal(2, line.Sent.Count);
        ((NetworkConnection)client.Get<INetworkConnection>()).Receive(answer, 0, null);
        client.Turn(2);
        waiting.Price(1);
        Assert.Equal(3, line.Sent.Count);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Nothing_of_it_goes_on(bool fails)
    {
        List<string> said = [];
        var line = new TestLine();
        using var client = new TestClient(null, new Parts(said), line);
        client.Start();
        var connection = (NetworkConnection)client.Get<INetworkConnection>();
        Busy.Fails = fails;
        if (fails) Assert.Throws<InvalidOperationException>(client.Get<Busy>);
        else
        {
            var busy = client.Get<Busy>();
            connection.Receive(LEVELUP_MESSAGE, 0, null);
            client.Turn();
            // Sorted, because the order of handler and coroutine within one turn isn't part of the
            // promise.
            Assert.Equal(["heard", "ran"], said.Order());
            busy.OnDestroy();
        }
        // Leaves only what the end action wrote. After a failed start neither entry is there, and
        // Remove does nothing.
        said.Remove("heard");
        said.Remove("ran");
        connection.Receive(LEVELUP_MESSAGE, 0, null);
        // Answers the request sent in OnStarted by its callback id; "answered" must not appear, as
        // the controller is gone.
        connection.Receive(SERVER_DATETIME_RESPONSE, line.Sent.Single().CallbackId, new SingleLongMessage());
        client.Turn(4);
        Assert.Equal(["ended"], said);
    }
}
