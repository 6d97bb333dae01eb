/*
 * Packs a stereo sound into the bytes of a QOA file. Pack turns the samples into 16-bit integers,
 * left and right in turn, and cuts them into frames of up to 5120 per channel; Frame writes a
 * header, both predictor states and then the slices, alternating between channels. BestSlice picks
 * the scale for each slice by running the predictor just as a decoder would. The two Guess values
 * live through the whole file, so frames and slices must be made in order.
 */
using System.Buffers.Binary;

namespace Ostrel.ContentBuilder.Sound.Signal;

/// <summary>
/// Writes QOA sound files: 3.2 bits a sample. Each sample is guessed from the four before it; only the error of the
/// guess is stored, in 3 bits, with one of 16 scales for every 20 samples.
/// </summary>
public static class Qoa
{
    private const int SliceSamples = 20, FrameSlices = 256, FrameSamples = SliceSamples * FrameSlices, Channels = 2;

    private static readonly int[] Scales = [.. Enumerable.Range(1, 16).Select(s => (int)Math.Round(Math.Pow(s, 2.75)))];
    private static readonly double[] Steps = [0.75, -0.75, 2.5, -2.5, 4.5, -4.5, 7, -7];
    /// <summary>
    /// Rounding away from zero matters at small scales: at scale 1 the step 2.5 becomes 3, where
    /// the default rounding would give 2 and drift from the decoder.
    /// </summary>
    private static readonly int[][] Errors = [.. Scales.Select(scale => Steps.Select(s => (int)Math.Round(s * scale, MidpointRounding.AwayFromZero)).ToArray())];
    /// <summary>Which of the eight steps is nearest to an error of -8 to 8 scales.</summary>
    private static readonly int[] Nearest = [7, 7, 7, 5, 5, 3, 3, 1, 0, 0, 2, 2, 4, 4, 6, 6, 6];

    public static byte[] Pack(Stereo sound)
    {
        var samples = Interleave(sound);
        // Room for the most that can come out: a full frame takes 8 + 2 * (16 + 2048) = 4136
        // bytes. The unused end is cut off on return.
        var bytes = new byte[8 + (sound.Frames / FrameSamples + 1) * (8 + Channels * (16 + 8 * FrameSlices))];
        "qoaf"u8.CopyTo(bytes);
        BinaryPrimitives.WriteUInt32BigEndian(bytes.AsSpan(4), (uint)sound.Frames);

        var length = 8;
        Guess[] guesses = [Guess.Start, Guess.Start];
        for (var from = 0; from < sound.Frames; from += FrameSamples)
        {
            var count = Math.Min(FrameSamples, sound.Frames - from);
            length += Frame(bytes.AsSpan(length), samples.AsSpan(from * Channels, count * Channels), guesses);
        }
        return bytes[..length];
    }

    private static short[] Interleave(Stereo sound)
    {
        var samples = new short[sound.Frames * Channels];
        for (var i = 0; i < sound.Frames; i++)
            (samples[2 * i], samples[2 * i + 1]) = (Sample(sound.Left[i]), Sample(sound.Right[i]));
        return samples;
    }

    /// <summary>
    /// Clamped before the cast, so that a sample beyond full volume stays at the limit and doesn't
    /// wrap round to the other sign.
    /// </summary>
    private static short Sample(float value) => (short)Math.Clamp(MathF.Round(value * short.MaxValue), short.MinValue, short.MaxValue);

    private static int Frame(Span<byte> to, ReadOnlySpan<short> samples, Guess[] guesses)
    {
        var count = samples.Length / Channels;
        var slices = (count + SliceSamples - 1) / SliceSamples;
        var size = 8 + Channels * (16 + 8 * slices);
        // From the top: 8 bits of channels, 24 of rate, 16 of samples per channel, 16 of frame
        // size. The largest values, 5120 and 4136, fit.
        BinaryPrimitives.WriteUInt64BigEndian(to, (ulong)Channels << 56 | (ulong)Stereo.Rate << 32 | (ulong)count << 16 | (uint)size);
        var at = 8;
        // Saved before any slice changes them, because a decoder starts the frame from these
        // states.
        for (var channel = 0; channel < Channels; channel++, at += 16) guesses[channel].Save(to[at..]);

        for (var slice = 0; slice < slices; slice++)
            for (var channel = 0; channel < Channels; channel++, at += 8)
            {
                var from = slice * SliceSamples;
                var part = samples[(from * Channels + channel)..];
                // The last slice may be short: 45 samples make three slices, the third with 5.
                var best = BestSlice(part, Math.Min(SliceSamples, count - from), ref guesses[channel]);
                BinaryPrimitives.WriteUInt64BigEndian(to[at..], best);
            }
        return size;
    }

    /// <summary>Tries all 16 scales on one slice and keeps the one that comes out nearest to the sound.</summary>
    private static ulong BestSlice(ReadOnlySpan<short> samples, int count, ref Guess guess)
    {
        // Guess is a struct, so this is a copy; each scale starts from the same state, and only a
        // better trial replaces the caller's.
        var start = guess;
        var lowest = long.MaxValue;
        ulong best = 0;
        for (var scale = 0; scale < 16; scale++)
        {
            var trial = start;
            long cost = 0;
            var slice = (ulong)scale;
            for (var i = 0; i < count && cost < lowest; i++)
            {
                int sample = samples[i * Channels], guessed = trial.Next();
                // With an error of 100 and scale 45, 100 / 45 rounds to 2, Nearest gives step 2,
                // and the rebuilt error is 2.5 * 45, rounded to 113.
                var scaled = Math.Clamp((int)Math.Round((double)(sample - guessed) / Scales[scale]), -8, 8);
                var step = Nearest[scaled + 8];
                var rebuilt = Math.Clamp(guessed + Errors[scale][step], short.MinValue, short.MaxValue);
                long off = sample - rebuilt, wild = trial.Wildness();
                cost += off * off + wild * wild;
                // Learns from the rebuilt sample, not the true one, since the decoder knows only
                // the rebuilt one.
                trial.Learn(rebuilt, Errors[scale][step]);
                slice = slice << 3 | (uint)step;
            }
            if (cost >= lowest) continue;
            (lowest, guess) = (cost, trial);
            // Moves a short slice up so that its scale still fills the top 4 bits: 5 samples use
            // 19 bits and shift by 45.
            best = slice << 3 * (SliceSamples - count);
        }
        return best;
    }

    /// <summary>Guesses the next sample from the last four and learns from each error.</summary>
    private struct Guess
    {
        private int _h0, _h1, _h2, _h3, _w0, _w1, _w2, _w3;

        /// <summary>
        /// After the shift by 13 these weights count as -1 and 2, so the first guesses carry on a
        /// straight line: 100, 110 gives 120.
        /// </summary>
        public static Guess Start => new() { _w2 = -(1 << 13), _w3 = 1 << 14 };

        public readonly int Next() => (_h0 * _w0 + _h1 * _w1 + _h2 * _w2 + _h3 * _w3) >> 13;

        /// <summary>
        /// Moves each weight by a sixteenth of the error, in the direction of its old sample's
        /// sign, and then drops the oldest sample, _h0. The weights must change first, as they need
        /// the samples that made the guess.
        /// </summary>
        public void Learn(int sample, int error)
        {
            var step = error >> 4;
            _w0 += _h0 < 0 ? -step : step;
            _w1 += _h1 < 0 ? -step : step;
            _w2 += _h2 < 0 ? -step : step;
            _w3 += _h3 < 0 ? -step : step;
            (_h0, _h1, _h2, _h3) = (_h1, _h2, _h3, sample);
        }

        /// <summary>Grows when the weights run towards values that no longer fit their 16 bits in the file.</summary>
        public readonly long Wildness() =>
            Math.Max(0, (((long)_w0 * _w0 + (long)_w1 * _w1 + (long)_w2 * _w2 + (long)_w3 * _w3) >> 18) - 0x8ff);

        public readonly void Save(Span<byte> to)
        {
            int[] values = [_h0, _h1, _h2, _h3, _w0, _w1, _w2, _w3];
            for (var i = 0; i < 8; i++) BinaryPrimitives.WriteInt16BigEndian(to[(2 * i)..], (short)values[i]);
        }
    }
}
