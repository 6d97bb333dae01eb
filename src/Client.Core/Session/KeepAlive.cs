/*
 * Watches over the connection by exchanging signs of life with the server. Each successful connect
 * starts the coroutine anew; once per interval it counts silent rounds, then either sends the next
 * sign or lets SessionController give up. The listener and the coroutine share _received: the
 * answer sets it, the coroutine reads and clears it.
 */
namespace Ostrel.Client;

/// <summary>Sends the server a sign of life every minute. A server that has not answered for eleven minutes is given up.</summary>
internal sealed class KeepAlive : Component
{
    private const int MostMisses = 10;

    private INetworkConnection _connection = null!;
    private Routine? _routine;
    private bool _received;

    protected override void OnStarted()
    {
        _connection = this.Resolve<INetworkConnection>();
        _connection.ConnectEvent += OnConnect;
        _connection.AddMessageListener(KEEP_ALIVE_RESPONSE, _ => _received = true);
    }

    private void OnConnect(bool success, string? message)
    {
        if (!success) return;
        _received = true;
        // Two loops at once would clear each other's _received and count misses that never
        // happened.
        _routine?.Stop();
        _routine = Run(SendSigns());
    }

    private IEnumerator<Wait> SendSigns()
    {
        for (var misses = 0; ;)
        {
            yield return Wait.RealSeconds(SystemConsts.KEEPALIVE_INTERVAL);
            if (!_connection.IsConnected()) yield break;
            misses = _received ? 0 : misses + 1;
            _received = false;
            // Ten silent intervals in a row are borne; the eleventh makes misses 11 and ends the
            // session.
            if (misses > MostMisses)
            {
                this.Resolve<SessionController>().GiveUp("Keep alive messages failed");
                yield break;
            }
            _connection.SendRequest(new KeepAliveRequest());
        }
    }
}
