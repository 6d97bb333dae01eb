using System.IO.Compression;
using System.IO.Hashing;
using System.Text.Json;

namespace Ostrel.Engine.Packages;

/// <summary>
/// A package, read whole: its stream may be closed as soon as <see cref="Read(Stream)"/> returns.
/// Whatever is wrong with the bytes is said once, here, as a <see cref="PackageException"/>.
/// </summary>
public sealed class Package
{
    internal const string ListFile = "package.json";

    private readonly Dictionary<string, Func<byte[]>> _files;
    private readonly Dictionary<string, Asset> _assets;

    Package(PackageList list, Dictionary<string, Func<byte[]>> files)
    {
        _files = files;
        Assets = list.Assets;
        _assets = list.Assets.ToDictionary(asset => asset.Name, StringComparer.Ordinal);
        Main = list.Main is { } main ? _assets[main] : null;
    }

    public IReadOnlyList<Asset> Assets { get; }

    /// <summary>The asset that stands for the whole package, if there is one.</summary>
    public Asset? Main { get; }

    /// <summary>The asset of exactly this name, or none.</summary>
    public Asset? Find(string name) => _assets.GetValueOrDefault(name);

    public byte[] Bytes(Asset asset) => _files[asset.File]();

    /// <summary>The picture of a sprite or texture at one of its scales.</summary>
    public byte[] Bytes(Asset asset, float scale) => _files[asset.FileAt(scale)]();

    /// <summary>The bytes of the named asset, or none when the package has no such asset of this type.</summary>
    public byte[]? Bytes(string name, AssetType type) => Find(name) is { } asset && asset.Type == type ? Bytes(asset) : null;

    public static Package Read(string path)
    {
        using var stream = File.OpenRead(path);
        return Read(stream);
    }

    public static Package Read(Stream stream)
    {
        using var zip = OpenZip(stream);
        return Read(zip, stream.Length, static (_, bytes) => () => bytes);
    }

    /// <summary>
    /// A package that is kept for long. It is read whole, too, but then takes no memory: an asset that isn't in use is read again when it is
    /// asked for. Replacing or deleting the file changes nothing; overwriting it would.
    /// </summary>
    public static Package Keep(string path) => Keep(new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.Read | FileShare.Delete));

    /// <summary>The same from an open file, which from now on belongs to the package.</summary>
    public static Package Keep(FileStream stream)
    {
        try
        {
            return Read(OpenZip(stream), stream.Length, (entry, bytes) =>
            {
                var known = new WeakReference<byte[]>(bytes);
                return () =>
                {
                    if (known.TryGetTarget(out var held)) return held;
                    lock (stream) known.SetTarget(held = ReadEntry(entry, stream.Length));
                    return held;
                };
            });
        }
        catch
        {
            stream.Dispose(); // a damaged file is thrown away
            throw;
        }
    }

    private static ZipArchive OpenZip(Stream stream)
    {
        try { return new(stream, ZipArchiveMode.Read, leaveOpen: true); }
        catch (InvalidDataException e) { throw Damaged(e); }
    }

    private static Package Read(ZipArchive zip, long length, Func<ZipArchiveEntry, byte[], Func<byte[]>> keep)
    {
        try
        {
            var files = zip.Entries.ToDictionary(entry => entry.FullName, entry => keep(entry, ReadEntry(entry, length)), StringComparer.Ordinal);
            var list = JsonSerializer.Deserialize(files[ListFile](), PackageJson.Default.PackageList);
            if (list?.Assets == null || !list.Assets.All(asset => asset.Files.All(files.ContainsKey)))
                throw new PackageException("The package's list names files that it doesn't hold.");
            return new Package(list, files);
        }
        catch (Exception e) when (e is InvalidDataException or JsonException or KeyNotFoundException or ArgumentException or EndOfStreamException)
        {
            throw Damaged(e);
        }
    }

    private static PackageException Damaged(Exception e) => new($"The package is damaged: {e.Message}", e);

    private static byte[] ReadEntry(ZipArchiveEntry entry, long packageLength)
    {
        // Nothing in a package is compressed, so no entry can ask for more memory than the package itself takes.
        if (entry.Length != entry.CompressedLength || entry.Length > packageLength)
            throw new InvalidDataException($"\"{entry.FullName}\" states a wrong size.");
        var bytes = new byte[entry.Length];
        using var stream = entry.Open();
        stream.ReadExactly(bytes);
        if (Crc32.HashToUInt32(bytes) != entry.Crc32)
            throw new InvalidDataException($"\"{entry.FullName}\" has changed since it was written.");
        return bytes;
    }
}
