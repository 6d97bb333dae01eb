using System.Buffers.Binary;
using System.Globalization;
using System.Text.RegularExpressions;

namespace Ostrel.Client;

/// <summary>
/// Content that came with the program, in one file: the length of the table of contents (4 bytes, the lowest first), the
/// table as a package, then the files one after another.
/// </summary>
internal sealed partial class ExpansionFile
{
    private sealed record ObbFileHeader(string FileName, int Offset, int Length);

    private readonly string _path;
    private readonly int _payloadOffset;
    private readonly Dictionary<string, ObbFileHeader> _content = [];

    public ExpansionFile(string path)
    {
        _path = path;
        using var file = File.OpenRead(path);
        Span<byte> length = stackalloc byte[4];
        file.ReadExactly(length);
        _payloadOffset = 4 + BinaryPrimitives.ReadInt32LittleEndian(length);
        using var table = AssetBundle.Read(new SubStream(file, 4, _payloadOffset - 4));
        foreach (var header in (table.MainAsset as DatabaseAsset)?.Lines<ObbFileHeader>() ?? []) _content[header.FileName] = header;
    }

    /// <summary>The newest expansion file of a folder; null when it has none.</summary>
    public static string? Find(string? folder) =>
        Directory.Exists(folder) ? Directory.EnumerateFiles(folder).Where(path => VersionOf(path) > 0).MaxBy(VersionOf) : null;

    /// <summary>One file, through a handle of its own.</summary>
    public Stream? Open(string name) =>
        _content.TryGetValue(name, out var header) ? new SubStream(File.OpenRead(_path), _payloadOffset + (long)header.Offset, header.Length) : null;

    private static int VersionOf(string path) =>
        Name().Match(path) is { Success: true } match ? int.Parse(match.Groups[1].Value, CultureInfo.InvariantCulture) : 0;

    [GeneratedRegex(@"main\.(\d{1,9})\.com\.harlundo\.velk\.obb$", RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)]
    private static partial Regex Name();
}
