/*
 * Takes the place of a network transport in tests: it records what is sent, opens no connection,
 * and leaves it to the test to call the callbacks.
 */
using Ostrel.Client;

namespace Ostrel.Tests;

/// <summary>A transport whose reports a test makes itself.</summary>
internal sealed class FakeTransport : ITransport
{
    public List<BaseRequest> Sent { get; } = [];
    public bool Connected { get; set; }

    public StatusAction? ConnectCallback { get; set; }
    public ProcessMessageCallback? ProcessMessageCallback { get; set; }
    public StatusAction? DisconnectCallback { get; set; }

    public void Connect() { }
    public bool IsConnected() => Connected;
    public void SendData(BaseRequest request) => Sent.Add(request);
    public void Disconnect() => Connected = false;

    public void Report(bool connected, string? message)
    {
        // Set before the callback runs, so that whoever asks IsConnected from inside it gets the
        // new state.
        Connected = connected;
        ConnectCallback!(connected, message);
    }
}
