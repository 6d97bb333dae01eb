using System.Globalization;
using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;

namespace Ostrel.ContentBuilder.Web;

/// <summary>
/// The folder from which the game updates its content: every package compressed, the list of them, and one text that
/// changes whenever the list does. Versions are made from what the files hold, so the same content always has the same
/// version, also after the whole folder was deleted and built again.
/// </summary>
public sealed class ContentTree(string packages, string web)
{
    private const string Release = "version_19", System = "android";
    private const string MinimumVersions = "ANDROID=1.0.0\nIOS=1.0.0\nSTANDALONE_WINDOWS=1.0.0\n";

    /// <summary>The library writes nothing at all when it has nothing to pack, which no other tool accepts.</summary>
    private static readonly byte[] PackedNothing = [0x1F, 0x8B, 8, 0, 0, 0, 0, 0, 0, 3, 3, 0, 0, 0, 0, 0, 0, 0, 0, 0];

    private readonly string _files = Path.Combine(web, Release, System);
    private readonly string _packs = Path.Combine(web, Release, System + "_install");

    private sealed record Row(string Name, string File, string Md5, int Size, string Version)
    {
        public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"/{Name}.gz {Md5} {Size} {Version}\n");
    }

    /// <summary>Brings the folder up to date with these packages. Readers meanwhile see the old state or the new one, never a mixture.</summary>
    public void Publish(IReadOnlyCollection<string> names)
    {
        var version = Path.Combine(_files, "md5ver.txt");
        if (IsCurrent(version, names))
            return;

        Row[] rows = [.. names.Order(StringComparer.Ordinal).AsParallel().AsOrdered().Select(Compress)];
        var list = Encoding.UTF8.GetBytes(string.Concat(rows.Select(row => row.ToString())));
        SafeWrite.Bytes(Path.Combine(web, "configs", "min_client_versions.txt"), Encoding.ASCII.GetBytes(MinimumVersions));
        SafeWrite.Bytes(Path.Combine(_packs, "md5list.txt.gz"), PackedNothing);
        SafeWrite.Bytes(Path.Combine(_packs, "packlist.txt.gz"), PackedNothing);
        var name = string.Create(CultureInfo.InvariantCulture, $"{Release}__{BitConverter.ToUInt32(MD5.HashData(list)) >> 1}");
        SafeWrite.Bytes(Path.Combine(_files, "md5list.txt.gz"), Packed([.. list, .. Encoding.ASCII.GetBytes($"# {name}\n")]));
        SafeWrite.Bytes(version, Encoding.ASCII.GetBytes(name));
        RemoveOld(rows);
    }

    private bool IsCurrent(string version, IReadOnlyCollection<string> names)
    {
        var published = File.GetLastWriteTimeUtc(version);
        return File.Exists(version)
            && names.All(name => File.GetLastWriteTimeUtc(PackageOf(name)) < published)
            && names.Count == Directory.GetFiles(_files, "*____*.gz", SearchOption.AllDirectories).Length;
    }

    private string PackageOf(string name) => Path.Combine(packages, name + ".assetbundle");

    private Row Compress(string name)
    {
        var package = File.ReadAllBytes(PackageOf(name));
        var version = Convert.ToHexStringLower(MD5.HashData(package))[..8];
        var file = Path.GetFullPath($"{name}____{version}.gz", _files);
        if (!File.Exists(file))
            SafeWrite.Bytes(file, Packed(package));
        var served = File.ReadAllBytes(file);
        return new Row(name, file, Convert.ToHexStringLower(MD5.HashData(served)), served.Length, version);
    }

    private static byte[] Packed(byte[] bytes)
    {
        var packed = new MemoryStream();
        using (var gzip = new GZipStream(packed, CompressionLevel.Optimal, leaveOpen: true))
            gzip.Write(bytes);
        return packed.ToArray();
    }

    private void RemoveOld(Row[] rows)
    {
        foreach (var file in Directory.GetFiles(_files, "*____*.gz", SearchOption.AllDirectories).Except(rows.Select(row => row.File)))
            File.Delete(file);
    }
}
