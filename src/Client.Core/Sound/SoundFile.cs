using System.Buffers.Binary;
using Ostrel.Engine.Packages;
using Ostrel.Engine.Sound;

namespace Ostrel.Client;

internal static class SoundFile
{
    /// <summary>A QOA file: its mark, the number of samples, then the first frame's head with channels and rate.</summary>
    public static SoundClip Read(string name, byte[] file)
    {
        if (file.Length < 12 || !file.AsSpan().StartsWith("qoaf"u8)) throw new PackageException($"\"{name}\" is no sound.");
        var samples = BinaryPrimitives.ReadUInt32BigEndian(file.AsSpan(4));
        var rate = BinaryPrimitives.ReadUInt32BigEndian(file.AsSpan(8)) & 0xFFFFFF;
        return new(name, file, rate == 0 ? 0 : (float)samples / rate);
    }
}
