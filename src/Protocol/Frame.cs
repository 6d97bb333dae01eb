using System.Buffers;
using System.Buffers.Binary;

namespace Ostrel.Protocol;

/// <summary>
/// One message on the line: two bytes of id, one of callback id, four of length, all with the highest byte first, then the
/// body. A message without content is nothing but these seven bytes.
/// </summary>
public readonly record struct Frame(short Id, byte CallbackId, int Length, ReadOnlyMemory<byte> Body)
{
    public const int HeaderSize = 7;

    /// <summary>Where a thread writes bodies before their length is known.</summary>
    [ThreadStatic] private static ArrayBufferWriter<byte>? _draft;

    /// <summary>The bytes of a frame; <paramref name="message"/> is null when it has no body.</summary>
    public static byte[] Encode(short id, byte callbackId, object? message)
    {
        var body = _draft ??= new();
        body.ResetWrittenCount();
        if (message is not null) PBSerializator.Write(message, body);
        var frame = new byte[HeaderSize + body.WrittenCount];
        BinaryPrimitives.WriteInt16BigEndian(frame, id);
        frame[2] = callbackId;
        BinaryPrimitives.WriteInt32BigEndian(frame.AsSpan(3), body.WrittenCount);
        body.WrittenSpan.CopyTo(frame.AsSpan(HeaderSize));
        return frame;
    }

    /// <summary>Reads a header; the body is everything behind it, whatever the length says.</summary>
    public static Frame Decode(ReadOnlyMemory<byte> bytes)
    {
        var header = bytes.Span;
        return new(
            BinaryPrimitives.ReadInt16BigEndian(header),
            header[2],
            BinaryPrimitives.ReadInt32BigEndian(header[3..]),
            bytes[HeaderSize..]);
    }
}
