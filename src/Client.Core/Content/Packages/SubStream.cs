/*
 * Shows a window of another stream as a read-only stream that starts at 0. The base stands at
 * _offset + _position, and Read and Seek move both together, so nothing else may move the base
 * while this is in use.
 */
namespace Ostrel.Client;

/// <summary>A part of a file that reads like a file of its own. Disposing it closes the file.</summary>
internal sealed class SubStream : Stream
{
    private readonly Stream _baseStream;
    private readonly long _offset;
    private long _position;

    public SubStream(Stream baseStream, long offset, long length)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(offset);
        ArgumentOutOfRangeException.ThrowIfNegative(length);
        (_baseStream, _offset, Length) = (baseStream, offset, length);
        // Read doesn't seek first, so the base has to stand at the window's start from the
        // beginning.
        baseStream.Position = offset;
    }

    public override bool CanRead => true;
    public override bool CanSeek => true;
    public override bool CanWrite => false;
    public override long Length { get; }
    public override long Position { get => _position; set => Seek(value, SeekOrigin.Begin); }

    public override int Read(byte[] buffer, int offset, int count) => Read(buffer.AsSpan(offset, count));

    public override int Read(Span<byte> buffer)
    {
        // Cuts the request at the window's end: with Length 10 and position 8, a buffer of 4 gets
        // at most 2 bytes. At position 10 it gets 0, which tells the caller that the stream is
        // over.
        var read = _baseStream.Read(buffer[..(int)Math.Min(Length - _position, buffer.Length)]);
        _position += read;
        return read;
    }

    public override long Seek(long offset, SeekOrigin origin)
    {
        var from = origin switch { SeekOrigin.Begin => 0, SeekOrigin.Current => _position, _ => Length };
        // A target outside the window is moved to its nearest edge instead of being refused.
        _position = Math.Clamp(from + offset, 0, Length);
        _baseStream.Position = _offset + _position;
        return _position;
    }

    public override void Flush() { }
    public override void SetLength(long value) => throw new NotSupportedException();
    public override void Write(byte[] buffer, int offset, int count) => throw new NotSupportedException();

    protected override void Dispose(bool disposing)
    {
        if (disposing) _baseStream.Dispose();
        base.Dispose(disposing);
    }
}
