using System.IO.Compression;

namespace Ostrel.Client;

internal static class Gzip
{
    /// <exception cref="InvalidDataException">
    /// The data are damaged, or unpack to more than <paramref name="most"/>: a small file may unpack to a thousand times its size.
    /// </exception>
    public static void Unpack(byte[] packed, Stream to, long most)
    {
        using var zip = new GZipStream(new MemoryStream(packed), CompressionMode.Decompress);
        var buffer = new byte[81920];
        while (zip.Read(buffer) is > 0 and var count)
        {
            if ((most -= count) < 0) throw new InvalidDataException("Unpacked, it is too large");
            to.Write(buffer, 0, count);
        }
    }
}
