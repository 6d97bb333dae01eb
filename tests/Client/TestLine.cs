/*
 * Stands in for the network where a test only wants to know what the client asks. Nothing ever
 * answers, because the transport calls none of its callbacks.
 */
using Ostrel.Client;

namespace Ostrel.Tests;

/// <summary>A connection that is always up and notes what is sent.</summary>
public sealed class TestLine : IFeature
{
    public List<BaseRequest> Sent { get; } = [];

    public void Register(Container container, Step step)
    {
        // Features are asked at several steps, but the connection is registered at this one only,
        // already connected.
        if (step != Step.TeamLocation) return;
        // Both transports write to the same list, so Sent keeps the order whichever of them is
        // used.
        var connection = new NetworkConnection(() => new Transport(Sent), () => new Transport(Sent), container.Stage.Log);
        connection.Connect();
        container.RegisterInstance<INetworkConnection>(connection);
    }

    private sealed class Transport(List<BaseRequest> sent) : ITransport
    {
        public StatusAction? ConnectCallback { get; set; }
        public ProcessMessageCallback? ProcessMessageCallback { get; set; }
        public StatusAction? DisconnectCallback { get; set; }
        public void Connect() { }
        public void Disconnect() { }
        public bool IsConnected() => true;
        public void SendData(BaseRequest request) => sent.Add(request);
    }
}
