using Ostrel.Client;
using Ostrel.Engine;

namespace Ostrel.Tests.Core;

/// <summary>What a controller begins ends with it, also when it can't be made.</summary>
public sealed class ControllerTests
{
    private sealed class Busy : Controller
    {
        public static bool Fails { get; set; }

        [Dependency] public List<string> Said { get; init; } = null!;

        protected override void OnStarted()
        {
            On<EmptyMessage>(LEVELUP_MESSAGE, _ => Said.Add("heard"));
            Ask(new ServerDateTimeRequest(), _ => Said.Add("answered"));
            Run(Count());
            AtEnd(() => Said.Add("ended"));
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

    private sealed class Parts(List<string> said) : IFeature
    {
        public void Register(Container container, Step step) => container.RegisterInstance(said).RegisterType<Busy>();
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
            Assert.Equal(["heard", "ran"], said.Order());
            busy.OnDestroy();
        }
        said.Remove("heard");
        said.Remove("ran");
        connection.Receive(LEVELUP_MESSAGE, 0, null);
        connection.Receive(SERVER_DATETIME_RESPONSE, line.Sent.Single().CallbackId, new SingleLongMessage());
        client.Turn(4);
        Assert.Equal(["ended"], said);
    }
}
