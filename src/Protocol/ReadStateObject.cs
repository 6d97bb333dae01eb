namespace Ostrel.Protocol;

/// <summary>
/// Cuts frames out of a stream of bytes, in whatever pieces it arrives. The stream begins with a preamble that is skipped
/// unread. One buffer serves a whole connection, so a peer cannot make the program grow.
/// </summary>
public sealed class ReadStateObject(int preamble)
{
    /// <summary>No body may be longer.</summary>
    public const int BufferSize = 524_288;

    private readonly byte[] _message = GC.AllocateUninitializedArray<byte>(BufferSize);
    private RType _readType = RType.CrossDomain;
    private int _needRead = preamble;
    private int _currentIndex;
    private int _readed;
    private Frame _header;

    private enum RType { CrossDomain, System, Message }

    /// <summary>Where the next bytes belong. Empty when the buffer is full and the frame in it is not complete: it never will be.</summary>
    public Memory<byte> Room => _message.AsMemory(_readed);

    /// <summary>Tells how many bytes were put into <see cref="Room"/>.</summary>
    public void Received(int count) => _readed += count;

    /// <summary>
    /// Gives the next complete frame. Its body lies in the buffer and holds until the next call. To be called until it gives
    /// none, before more is received.
    /// </summary>
    public bool TryRead(out Frame frame)
    {
        while (_readed - _currentIndex >= _needRead)
        {
            var bytes = _message.AsMemory(_currentIndex, _needRead);
            _currentIndex += _needRead;
            switch (_readType)
            {
                case RType.CrossDomain:
                    WaitFor(RType.System, Frame.HeaderSize);
                    break;
                case RType.System:
                    _header = Frame.Decode(bytes);
                    if (_header.Length > 0)
                    {
                        WaitFor(RType.Message, _header.Length);
                        break;
                    }
                    frame = _header;
                    return true;
                default:
                    WaitFor(RType.System, Frame.HeaderSize);
                    frame = _header with { Body = bytes };
                    return true;
            }
        }
        CompactBuffer();
        frame = default;
        return false;
    }

    /// <summary>
    /// Takes bytes that are at hand already and hands over every frame that they complete. False when a frame is too long;
    /// nothing can be read after it.
    /// </summary>
    public bool Feed(ReadOnlySpan<byte> bytes, Action<Frame> each)
    {
        while (bytes.Length > 0)
        {
            var count = Math.Min(bytes.Length, Room.Length);
            if (count == 0) return false;
            bytes[..count].CopyTo(Room.Span);
            bytes = bytes[count..];
            Received(count);
            while (TryRead(out var frame)) each(frame);
        }
        return true;
    }

    private void WaitFor(RType type, int count)
    {
        _readType = type;
        _needRead = count;
    }

    private void CompactBuffer()
    {
        if (_currentIndex == 0) return;
        _message.AsSpan(_currentIndex, _readed - _currentIndex).CopyTo(_message);
        _readed -= _currentIndex;
        _currentIndex = 0;
    }
}
