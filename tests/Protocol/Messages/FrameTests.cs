/*
 * Checks both directions of the framing: Frame.Encode must give exact bytes, and ReadStateObject
 * must cut a stream back into the same frames. Feed notes each frame as id, callback id and body
 * in hex, and the tests compare these lines.
 */
namespace Ostrel.Tests;

public class FrameTests
{
    private readonly List<string> _frames = [];

    private void Feed(ReadStateObject state, ReadOnlySpan<byte> bytes) =>
        state.Feed(bytes, frame => _frames.Add($"{frame.Id} {frame.CallbackId} {Wire.Hex(frame.Body.Span)}".TrimEnd()));

    /// <summary>
    /// Two bytes of id, one of callback id, four of body length, highest byte first, then the body:
    /// 01 76 is 374, and 00 00 00 05 announces five bytes.
    /// </summary>
    public static TheoryData<short, byte, object?, string> Frames => new()
    {
        { KEEP_ALIVE_REQUEST, 0, null, "01 7A 00 00 00 00 00" },
        { CLAN_LIST_REQUEST, 0, new EmptyMessage(), "00 3B 00 00 00 00 00" },
        { TARVO3D_CHECK_PRESENT_LOGINS_REQUEST, 1, null, "01 CF 01 00 00 00 00" },
        { CLIENT_VERSION_CHECK_REQUEST, 0, new ClientVersionCheckRequestMessage(10000) { PlatformType = 2 }, "01 76 00 00 00 00 05 08 90 4E 10 02" },
        { CLIENT_VERSION_CHECK_RESPONSE, 0, new SingleBoolMessage(true), "01 9A 00 00 00 00 02 08 01" },
    };

    [Theory, MemberData(nameof(Frames))]
    public void A_frame_has_its_bytes(short id, byte callbackId, object? message, string bytes) =>
        Assert.Equal(bytes, Wire.Hex(Frame.Encode(id, callbackId, message)));

    [Fact]
    public void Frames_come_out_whole_however_the_stream_is_cut()
    {
        var random = new Random(4);
        // The stream opens with 90 bytes that belong to no frame; the reader is told to skip as
        // many.
        var stream = new List<byte>(new byte[90]);
        var expected = new List<string>();
        for (var i = 0; i < 2_000; i++)
        {
            var list = new ListIntMessage { Value = [.. Enumerable.Range(i, random.Next(40))] };
            stream.AddRange(Frame.Encode((short)i, (byte)i, list));
            expected.Add($"{i} {(byte)i} {Wire.Write(list)}".TrimEnd());
        }
        var bytes = stream.ToArray();
        var state = new ReadStateObject(90);
        for (var at = 0; at < bytes.Length;)
        {
            // Pieces of 1 to 199 bytes cut through headers and bodies, and may also hold several
            // frames.
            var count = Math.Min(random.Next(1, 200), bytes.Length - at);
            Feed(state, bytes.AsSpan(at, count));
            at += count;
        }
        Assert.Equal(expected, _frames);
    }

    [Fact]
    public void A_negative_length_is_no_length()
    {
        // FF FF FF FF is -1 and counts as an empty body, so the next header starts right after it:
        // 80 01 is id -32767.
        Feed(new ReadStateObject(0), Wire.Bytes("01 9E 00 FF FF FF FF 80 01 02 00 00 00 01 05"));
        Assert.Equal(["414 0", "-32767 2 05"], _frames);
    }

    [Theory]
    [InlineData(ReadStateObject.BufferSize, true)]
    [InlineData(ReadStateObject.BufferSize + 1, false)]
    public void The_longest_body_fits_exactly(int length, bool fits)
    {
        var state = new ReadStateObject(90);
        Feed(state, [.. new byte[90], 0, 1, 0, 0, (byte)(length >> 16), (byte)(length >> 8), (byte)length, .. new byte[length]]);
        Assert.Equal(fits, _frames.Count == 1);
        // One byte too many gives no frame and leaves no room to receive into.
        Assert.Equal(fits, !state.Room.IsEmpty);
    }
}
