using System.IO.Compression;
using System.Text.Json;

namespace Ostrel.Engine.Packages;

/// <summary>
/// Collects assets and writes them as one package: a plain ZIP file that any tool opens.
/// The same assets give the same bytes, in whatever order they were added.
/// </summary>
public sealed class PackageWriter
{
    private static readonly DateTimeOffset FixedTime = new(1980, 1, 1, 0, 0, 0, TimeSpan.Zero);

    private readonly SortedDictionary<string, byte[]> _files = new(StringComparer.Ordinal);
    private readonly SortedDictionary<string, Asset> _assets = new(StringComparer.Ordinal);

    /// <summary>The asset that stands for the whole package.</summary>
    public string? Main { get; set; }

    public IEnumerable<Asset> Assets => _assets.Values;

    /// <summary>Adds an asset with a file of its own.</summary>
    public void Add(string name, AssetType type, byte[] bytes)
    {
        var file = $"{type.ToString().ToLowerInvariant()}/{name}";
        AddFile(file, bytes);
        Add(new Asset(name, type, file));
    }

    /// <summary>Adds an asset whose file stands in the package already or will be added.</summary>
    public void Add(Asset asset)
    {
        if (!_assets.TryAdd(asset.Name, asset))
            throw new ArgumentException($"The package has two assets named \"{asset.Name}\".");
    }

    /// <summary>Adds a file that several assets share.</summary>
    public void AddFile(string file, byte[] bytes)
    {
        if (!_files.TryAdd(file, bytes))
            throw new ArgumentException($"The package has two files named \"{file}\".");
    }

    public void Save(Stream to)
    {
        if (_assets.Values.FirstOrDefault(asset => !asset.Files.All(_files.ContainsKey)) is { } lost)
            throw new InvalidOperationException($"\"{lost.Name}\" needs the file \"{lost.File}\", which is not in the package.");
        if (Main != null && !_assets.ContainsKey(Main))
            throw new InvalidOperationException($"The main asset \"{Main}\" is not in the package.");

        using var zip = new ZipArchive(to, ZipArchiveMode.Create, leaveOpen: true);
        Write(zip, Package.ListFile, JsonSerializer.SerializeToUtf8Bytes(new PackageList(Main, [.. _assets.Values]), PackageJson.Default.PackageList));
        foreach (var (file, bytes) in _files)
            Write(zip, file, bytes);
    }

    private static void Write(ZipArchive zip, string file, byte[] bytes)
    {
        var entry = zip.CreateEntry(file, CompressionLevel.NoCompression);
        entry.LastWriteTime = FixedTime;
        using var stream = entry.Open();
        stream.Write(bytes);
    }
}
