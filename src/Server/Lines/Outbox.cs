using System.Threading.Channels;

namespace Ostrel.Server;

/// <summary>What waits to be sent over one line, so that the world never waits for a slow player. One who reads nothing is cut off.</summary>
/// <param name="cut">Ends the line at once.</param>
internal sealed class Outbox(Action cut) : ILine
{
    private readonly Channel<byte[]> _frames = Channel.CreateUnbounded<byte[]>(new() { SingleReader = true });
    private long _bytes;

    public void Send(byte[] frame)
    {
        if (!_frames.Writer.TryWrite(frame) || Interlocked.Add(ref _bytes, frame.Length) <= Limits.UnreadBytes) return;
        Close();
        cut();
    }

    public void Close() => _frames.Writer.TryComplete();

    /// <summary>Sends one after another until the line is closed.</summary>
    public async Task Empty(Func<byte[], Task> send, CancellationToken end = default)
    {
        await foreach (var frame in _frames.Reader.ReadAllAsync(end))
        {
            await send(frame);
            Interlocked.Add(ref _bytes, -frame.Length);
        }
    }
}
