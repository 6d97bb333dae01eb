/*
 * Decodes a QOA byte array into 16-bit samples, one frame for each call of Next. The constructor
 * first walks all frame headers with SizeOfFrame, then puts _at back to the first frame. Next has
 * Unpack fill the shared buffer one channel at a time, and moves _at on. Each frame brings its own
 * history and weights, so looping needs only a new position.
 */
using System.Buffers.Binary;

namespace Ostrel.Engine.Window.Sound;

/// <summary>
/// Unpacks QOA sound, frame by frame. Each sample is guessed from the four before it; the file holds the errors of
/// the guesses, 3 bits each, with one of 16 scales for every 20 samples.
/// </summary>
internal sealed class QoaReader
{
    public const int FrameSamples = 5120;
    private const int HeaderSize = 8, SliceSamples = 20;
    private static readonly double[] Steps = [0.75, -0.75, 2.5, -2.5, 4.5, -4.5, 7, -7];
    /// <summary>
    /// Rounding away from zero matters at halves: scale 1 gives 1, -1, 3, -3, 5, -5, 7, -7, where
    /// the default rounding would make 2.5 a 2.
    /// </summary>
    private static readonly int[][] Errors = [.. Enumerable.Range(1, 16).Select(s => Math.Round(Math.Pow(s, 2.75)))
        .Select(scale => Steps.Select(step => (int)Math.Round(scale * step, MidpointRounding.AwayFromZero)).ToArray())];

    private readonly byte[] _file;
    private readonly short[] _samples;
    /// <summary>
    /// Between calls this is the start of a frame or exactly the file's end.
    /// </summary>
    private int _at = HeaderSize;

    public int Channels { get; }
    public int Rate { get; }

    public QoaReader(byte[] file)
    {
        // The length check also covers bytes 8 to 11 below, the first frame's channel count and
        // its rate in three bytes, the highest first.
        if (file.Length < 2 * HeaderSize || !file.AsSpan().StartsWith("qoaf"u8)) throw new InvalidDataException("Not a QOA sound.");
        (_file, Channels, Rate) = (file, file[8], file[9] << 16 | file[10] << 8 | file[11]);
        if (Channels is < 1 or > 2 || Rate == 0) throw new InvalidDataException($"A QOA sound with {Channels} channels at {Rate} Hz.");
        _samples = new short[FrameSamples * Channels];
        while (_at < file.Length) _at += SizeOfFrame();
        _at = HeaderSize;
    }

    /// <summary>The next frame's samples, channels side by side; empty at the end. They hold until the next call.</summary>
    public ReadOnlySpan<short> Next(bool loops)
    {
        // Equality is enough, as each checked size fits into what is left. A count is never 0, so
        // an empty result means only the end.
        if (_at == _file.Length && loops) _at = HeaderSize;
        if (_at == _file.Length) return [];
        var frame = _file.AsSpan(_at, SizeOfFrame());
        var count = BinaryPrimitives.ReadUInt16BigEndian(frame[4..]);
        for (var channel = 0; channel < Channels; channel++) Unpack(frame, channel, count);
        _at += frame.Length;
        return _samples.AsSpan(0, count * Channels);
    }

    /// <summary>Checked for the whole file before it plays, so that a broken one fails where it is opened.</summary>
    private int SizeOfFrame()
    {
        var frame = _file.AsSpan(_at);
        if (frame.Length < 8) throw new InvalidDataException("The QOA sound is cut off.");
        int count = BinaryPrimitives.ReadUInt16BigEndian(frame[4..]), size = BinaryPrimitives.ReadUInt16BigEndian(frame[6..]);
        // Rounded up: 21 samples take 2 slices. A full stereo frame has 256 per channel, so its
        // size must be 8 + 2 * (16 + 8 * 256) = 4136.
        var slices = (count + SliceSamples - 1) / SliceSamples;
        var whole = count is > 0 and <= FrameSamples && frame[0] == Channels && size == 8 + Channels * (16 + 8 * slices) && size <= frame.Length;
        return whole ? size : throw new InvalidDataException($"A broken QOA frame at byte {_at}.");
    }

    private void Unpack(ReadOnlySpan<byte> frame, int channel, int count)
    {
        Span<int> last = stackalloc int[4], weights = stackalloc int[4];
        for (var i = 0; i < 4; i++)
        {
            last[i] = BinaryPrimitives.ReadInt16BigEndian(frame[(8 + channel * 16 + i * 2)..]);
            weights[i] = BinaryPrimitives.ReadInt16BigEndian(frame[(16 + channel * 16 + i * 2)..]);
        }
        var slices = frame[(8 + Channels * 16 + channel * 8)..];
        for (var from = 0; from < count; from += SliceSamples)
        {
            // Channels take turns slice by slice: in stereo, sample 40 starts slice 2 of its
            // channel, 32 bytes after that channel's first.
            var slice = BinaryPrimitives.ReadUInt64BigEndian(slices[(from / SliceSamples * Channels * 8)..]);
            var errors = Errors[slice >> 60];
            for (var i = from; i < Math.Min(from + SliceSamples, count); i++)
            {
                // The scale fills the top 4 bits. Shifting by 3 leaves its last bit on top of the
                // next code, which the mask below removes.
                slice <<= 3;
                var error = errors[(slice >> 60) & 7];
                // Weights are in 8192ths: a weight of 8192 counts a sample once.
                var guess = (last[0] * weights[0] + last[1] * weights[1] + last[2] * weights[2] + last[3] * weights[3]) >> 13;
                var sample = Math.Clamp(guess + error, short.MinValue, short.MaxValue);
                // Must run before the history moves on, since each weight is corrected by the sign
                // of the sample it was just multiplied with.
                for (var j = 0; j < 4; j++) weights[j] += last[j] < 0 ? -(error >> 4) : error >> 4;
                (last[0], last[1], last[2], last[3]) = (last[1], last[2], last[3], sample);
                _samples[i * Channels + channel] = (short)sample;
            }
        }
    }
}
