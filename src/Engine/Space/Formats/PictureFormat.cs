using System.IO.Compression;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Ostrel.Engine.Space;

/// <summary>
/// How a painting lies in a file. Each value is guessed from its neighbours and only the difference is kept, rounded to steps:
/// with steps of seven no value is off by more than three, which no eye sees, but brush strokes then pack far better.
/// </summary>
public static class PictureFormat
{
    const int Step = 7, Bands = 16, Channels = 4, Widest = 8192;

    public static void Put(this ByteWriter to, Painting picture)
    {
        to.Put(picture.Width);
        to.Put(picture.Height);
        to.PutEach(Pack(picture), band => to.PutAll<byte>(band));
    }

    public static Painting TakePicture(this ByteReader from)
    {
        int width = from.Take<int>(), height = from.Take<int>();
        var bands = from.TakeEach(from.TakeAll<byte>);
        if (width is < 1 or > Widest || height is < 1 or > Widest
            || bands.Length != Bands) throw new InvalidDataException($"A painting of {width} x {height} can't be read.");
        return new(width, height, Unpack(bands, width, height));
    }

    static (int From, int Rows) Band(int band, int height) => (height * band / Bands, height * (band + 1) / Bands - height * band / Bands);

    static byte[][] Pack(Painting picture)
    {
        var bands = new byte[Bands][];
        Parallel.For(0, Bands, b =>
        {
            var (from, rows) = Band(b, picture.Height);
            using var packed = new MemoryStream();
            using (var zip = new ZLibStream(packed, CompressionLevel.Optimal,
                true)) zip.Write(Differences(picture.Pixels.AsSpan(from * picture.Width * Channels), picture.Width, rows));
            bands[b] = packed.ToArray();
        });
        return bands;
    }

    static byte[] Unpack(byte[][] bands, int width, int height)
    {
        var pixels = new byte[width * height * Channels];
        Parallel.For(0, Bands, b =>
        {
            var (from, rows) = Band(b, height);
            int line = width * Channels;
            var band = pixels.AsSpan(from * line, rows * line);
            using (var zip = new ZLibStream(new MemoryStream(bands[b]), CompressionMode.Decompress)) zip.ReadExactly(band);
            AddGuesses(MemoryMarshal.Cast<byte, uint>(band), width);
        });
        return pixels;
    }

    /// <summary>Adds to each value what <see cref="Guess"/> says, all channels of a pixel at once: it is most of the way into a place.</summary>
    static void AddGuesses(Span<uint> band, int width)
    {
        var above = new uint[width].AsSpan();
        for (; band.Length > 0; band = band[width..])
        {
            Vector128<short> left = default, corner = default;
            for (int x = 0; x < above.Length; x++)
            {
                var up = Channelwise(above[x]);
                Vector128<short> a = Vector128.Abs(up - corner), b = Vector128.Abs(left - corner), c = Vector128.Abs(left + up - corner - corner);
                var guess = Vector128.ConditionalSelect(Vector128.LessThanOrEqual(a, Vector128.Min(b, c)), left,
                    Vector128.ConditionalSelect(Vector128.LessThanOrEqual(b, c), up, corner));
                (corner, left) = (up, (Channelwise(band[x]) + guess) & Vector128.Create((short)255));
                band[x] = Vector128.Narrow(left.AsUInt16(), left.AsUInt16()).AsUInt32().ToScalar();
            }
            above = band[..width];
        }
    }

    static Vector128<short> Channelwise(uint pixel) => Vector128.WidenLower(Vector128.CreateScalarUnsafe(pixel).AsByte()).AsInt16();

    /// <summary>What is rounded away is known to the next guess, so errors never add up.</summary>
    static byte[] Differences(ReadOnlySpan<byte> pixels, int width, int rows)
    {
        int line = width * Channels;
        var shown = new byte[rows * line];
        var differences = new byte[rows * line];
        for (int at = 0; at < shown.Length; at++)
        {
            int guess = Guess(shown, at, at % line, at / line, line);
            int off = (int)MathF.Round((pixels[at] - guess) / (float)Step) * Step;
            if (guess + off is < 0 or > 255) off = pixels[at] - guess;
            shown[at] = (byte)(guess + off);
            differences[at] = (byte)off;
        }
        return differences;
    }

    /// <summary>Of the three neighbours the one closest to left + up - corner.</summary>
    static int Guess(ReadOnlySpan<byte> shown, int at, int i, int y, int line)
    {
        int left = i >= Channels ? shown[at - Channels] : 0, up = y > 0 ? shown[at - line] : 0, corner = i >= Channels && y > 0 ? shown[at - line - Channels] : 0;
        int sum = left + up - corner, a = Math.Abs(sum - left), b = Math.Abs(sum - up), c = Math.Abs(sum - corner);
        return a <= b && a <= c ? left : b <= c ? up : corner;
    }
}
