namespace Ostrel.Protocol;

/// <summary>
/// One end of a line in memory. What it sends, the other end is handed inside the same call: no threads, no waiting.
/// </summary>
public sealed class MemoryLine
{
    private MemoryLine? _other;

    private MemoryLine() { }

    public event Action<byte[]>? Received;
    public event Action? Closed;

    public bool IsOpen => _other is not null;

    public static (MemoryLine Here, MemoryLine There) Make()
    {
        MemoryLine here = new(), there = new();
        (here._other, there._other) = (there, here);
        return (here, there);
    }

    public void Send(byte[] bytes) => _other?.Received?.Invoke(bytes);

    /// <summary>Closes both ends; only the other one is told.</summary>
    public void Close()
    {
        if (_other is not { } other) return;
        _other = other._other = null;
        other.Closed?.Invoke();
    }
}
