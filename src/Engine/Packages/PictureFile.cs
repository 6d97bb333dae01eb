using System.Buffers.Binary;
using System.Runtime.InteropServices;

namespace Ostrel.Engine.Packages;

/// <summary>
/// Pictures as packages hold them: pixels that are already multiplied by their opacity, written as "Quite OK Images" write
/// them. That takes a little more room than PNG and is read many times faster. Each band of rows can be read alone, so a
/// small sprite on a large page costs little whenever it is first shown.
/// </summary>
public static class PictureFile
{
    /// <summary>How many rows make a band; the last one may have fewer.</summary>
    public const int BandRows = 64;

    private const uint Magic = 0x62616E64;
    private const int HeaderLength = 12, EndLength = 8, LargestSide = 16384;
    private const byte Index = 0x00, Difference = 0x40, Luma = 0x80, Run = 0xC0, Rgb = 0xFE, Rgba = 0xFF;

    [StructLayout(LayoutKind.Sequential)]
    struct Pixel : IEquatable<Pixel>
    {
        public byte R, G, B, A;
        public readonly int Slot => (R * 3 + G * 5 + B * 7 + A * 11) & 63;
        public readonly bool Equals(Pixel other) => R == other.R && G == other.G && B == other.B && A == other.A;
    }

    public static int BandsOf(int height) => (height + BandRows - 1) / BandRows;

    /// <summary>RGBA, row by row from the top.</summary>
    public static byte[] Write(int width, int height, ReadOnlySpan<byte> rgba)
    {
        var pixels = MemoryMarshal.Cast<byte, Pixel>(rgba)[..(width * height)];
        var at = StartOf(height);
        var to = new byte[at + pixels.Length * 5 + EndLength];
        BinaryPrimitives.WriteUInt32BigEndian(to, Magic);
        BinaryPrimitives.WriteInt32BigEndian(to.AsSpan(4), width);
        BinaryPrimitives.WriteInt32BigEndian(to.AsSpan(8), height);
        for (var band = 0; band < BandsOf(height); band++)
        {
            var from = band * BandRows * width;
            at += WriteBand(to.AsSpan(at), pixels[from..Math.Min(from + BandRows * width, pixels.Length)]);
            BinaryPrimitives.WriteInt32BigEndian(to.AsSpan(HeaderLength + band * 4), at);
        }
        return to[..(at + EndLength)];
    }

    /// <summary>Where the first band begins. Before it stands for each band where it ends.</summary>
    private static int StartOf(int height) => HeaderLength + BandsOf(height) * 4;

    private static int WriteBand(Span<byte> to, ReadOnlySpan<Pixel> pixels)
    {
        Span<Pixel> seen = stackalloc Pixel[64];
        var last = new Pixel { A = 255 };
        var (at, run) = (0, 0);
        foreach (var pixel in pixels)
        {
            if (pixel.Equals(last))
            {
                if (++run < 62) continue;
                to[at++] = (byte)(Run | run - 1);
                run = 0;
                continue;
            }
            if (run > 0) to[at++] = (byte)(Run | run - 1);
            run = 0;
            var slot = pixel.Slot;
            if (seen[slot].Equals(pixel)) to[at++] = (byte)(Index | slot);
            else at += WriteChange(to[at..], last, pixel);
            seen[slot] = last = pixel;
        }
        if (run > 0) to[at++] = (byte)(Run | run - 1);
        return at;
    }

    private static int WriteChange(Span<byte> to, Pixel last, Pixel pixel)
    {
        if (pixel.A != last.A)
        {
            (to[0], to[1], to[2], to[3], to[4]) = (Rgba, pixel.R, pixel.G, pixel.B, pixel.A);
            return 5;
        }
        int r = (sbyte)(pixel.R - last.R), g = (sbyte)(pixel.G - last.G), b = (sbyte)(pixel.B - last.B);
        if (r is >= -2 and < 2 && g is >= -2 and < 2 && b is >= -2 and < 2)
        {
            to[0] = (byte)(Difference | r + 2 << 4 | g + 2 << 2 | b + 2);
            return 1;
        }
        int rg = r - g, bg = b - g;
        if (g is >= -32 and < 32 && rg is >= -8 and < 8 && bg is >= -8 and < 8)
        {
            (to[0], to[1]) = ((byte)(Luma | g + 32), (byte)(rg + 8 << 4 | bg + 8));
            return 2;
        }
        (to[0], to[1], to[2], to[3]) = (Rgb, pixel.R, pixel.G, pixel.B);
        return 4;
    }

    /// <summary>The size alone, which costs nothing.</summary>
    public static (int Width, int Height) SizeOf(ReadOnlySpan<byte> file)
    {
        if (file.Length < HeaderLength + EndLength || BinaryPrimitives.ReadUInt32BigEndian(file) != Magic)
            throw new PackageException("This is no picture.");
        var (width, height) = (BinaryPrimitives.ReadInt32BigEndian(file[4..]), BinaryPrimitives.ReadInt32BigEndian(file[8..]));
        return width is > 0 and <= LargestSide && height is > 0 and <= LargestSide
            ? (width, height)
            : throw new PackageException($"A picture can't be {width} x {height} large.");
    }

    /// <summary>RGBA, row by row from the top. A file that ends too soon is refused.</summary>
    public static byte[] Read(ReadOnlySpan<byte> file)
    {
        var (width, height) = SizeOf(file);
        var rgba = new byte[width * height * 4];
        for (var band = 0; band < BandsOf(height); band++) ReadBand(file, band).CopyTo(rgba.AsSpan(band * BandRows * width * 4));
        return rgba;
    }

    /// <summary>The rows of one band.</summary>
    public static byte[] ReadBand(ReadOnlySpan<byte> file, int band)
    {
        var (width, height) = SizeOf(file);
        var ends = file[HeaderLength..];
        if (ends.Length < BandsOf(height) * 4) throw new PackageException("The picture is cut off.");
        var at = band == 0 ? StartOf(height) : BinaryPrimitives.ReadInt32BigEndian(ends[((band - 1) * 4)..]);
        var end = BinaryPrimitives.ReadInt32BigEndian(ends[(band * 4)..]);
        if (at < StartOf(height) || end > file.Length - EndLength) throw new PackageException("The picture is cut off.");
        var rgba = new byte[Math.Min(BandRows, height - band * BandRows) * width * 4];
        ReadPixels(file, at, end, MemoryMarshal.Cast<byte, Pixel>(rgba.AsSpan()));
        return rgba;
    }

    private static void ReadPixels(ReadOnlySpan<byte> file, int at, int end, Span<Pixel> pixels)
    {
        Span<Pixel> seen = stackalloc Pixel[64];
        var pixel = new Pixel { A = 255 };
        for (var i = 0; i < pixels.Length; i++)
        {
            // The longest piece has five bytes and the file ends with eight others, so one check a piece is enough.
            if (at >= end) throw new PackageException("The picture is cut off.");
            var first = file[at++];
            if (first >= Run && first < Rgb)
            {
                // A plain loop is compiled ahead; Fill would not be for this type, and took most of the game's start.
                for (var run = Math.Min(first - Run, pixels.Length - 1 - i); run > 0; run--) pixels[i++] = pixel;
                pixels[i] = pixel;
                continue;
            }
            if (first < Difference) pixel = seen[first];
            else
            {
                at += ReadChange(file[at..], first, ref pixel);
                seen[pixel.Slot] = pixel;
            }
            pixels[i] = pixel;
        }
    }

    private static int ReadChange(ReadOnlySpan<byte> file, byte first, ref Pixel pixel)
    {
        switch (first)
        {
            case Rgba:
                (pixel.R, pixel.G, pixel.B, pixel.A) = (file[0], file[1], file[2], file[3]);
                return 4;
            case Rgb:
                (pixel.R, pixel.G, pixel.B) = (file[0], file[1], file[2]);
                return 3;
            case < Luma:
                pixel.R += (byte)((first >> 4 & 3) - 2);
                pixel.G += (byte)((first >> 2 & 3) - 2);
                pixel.B += (byte)((first & 3) - 2);
                return 0;
            default:
                var green = (first & 63) - 32;
                pixel.R += (byte)(green - 8 + (file[0] >> 4));
                pixel.G += (byte)green;
                pixel.B += (byte)(green - 8 + (file[0] & 15));
                return 1;
        }
    }
}
