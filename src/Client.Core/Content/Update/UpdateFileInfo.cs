using System.Globalization;

namespace Ostrel.Client;

/// <summary>
/// A row of a list of files: "/atlases/items.gz 0123456789ABCDEF0123456789ABCDEF 4711 57", that is name, MD5, size and
/// version. A "#" with what follows it belongs to the address, not to the name.
/// </summary>
internal sealed record UpdateFileInfo(string OriginalRow, string UrlPart, string FileName, string Md5Sign, int Size, string Version)
{
    /// <summary>Null, and a warning, for a row that makes no sense or whose name leads out of the content folder.</summary>
    public static UpdateFileInfo? Parse(string row, FileLocationConsts locations, Log log)
    {
        if (row.Split(' ') is [var name, var md5, var size, var version, ..] &&
            int.TryParse(size, NumberStyles.None, CultureInfo.InvariantCulture, out var bytes) &&
            locations.GetSystemAssetBundlePath(WithoutSuffix(name)) is not null)
            return new(row, name, WithoutSuffix(name), md5, bytes, version);
        log.Warning($"Error parsing updateFileInfo string : {row}. Row ignoring.");
        return null;
    }

    /// <summary>Each version of a file has an address of its own: "items____57.gz".</summary>
    public string UrlAt(string root) => FileName.LastIndexOf('.') is >= 0 and var dot
        ? $"{root}{FileName[..dot]}____{Version}{FileName[dot..]}"
        : root + UrlPart;

    private static string WithoutSuffix(string name) => name.Split('#')[0];
}
