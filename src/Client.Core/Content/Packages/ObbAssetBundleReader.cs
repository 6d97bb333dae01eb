/*
 * Finds content by trying places in turn and returns an open stream, which the caller must
 * dispose. Package names pass through Normalize and a path lookup, then the download, the
 * expansion file and the program's folder are tried; other files skip that folder. The expansion
 * file is opened at first need and kept until Clear.
 */
using System.Text.Json;
using Ostrel.Engine.Packages;

namespace Ostrel.Client;

/// <summary>Reads downloaded files, those that are not there from the expansion file, and the rest from the program's own folder.</summary>
public sealed class ObbAssetBundleReader : IAssetBundleReader
{
    private const string Extension = ".assetbundle";
    /// <summary>
    /// Lazy runs OpenExpansion once even when several threads ask together. It remembers null too,
    /// so a missing or damaged file isn't tried again before Clear.
    /// </summary>
    private Lazy<ExpansionFile?> _expansion;

    public ObbAssetBundleReader() => _expansion = new(OpenExpansion);

    [Dependency] public FileLocationConsts Locations { get; init; } = null!;
    [Dependency] public ClientSettings Settings { get; init; } = null!;
    [Dependency] public Log Log { get; init; } = null!;

    public void Clear() => _expansion = new(OpenExpansion);

    public Stream? ReadAssetBundle(string assetName)
    {
        var name = Normalize(assetName);
        // Without a path the search ends here, and the other two places aren't asked either.
        return Locations.GetSystemAssetBundlePath(name) is { } path
            ? Open(path) ?? _expansion.Value?.Open(name) ?? Open(Path.Combine(Settings.ProgramFolder, name))
            : null;
    }

    public void Drop(string assetName)
    {
        // Only the download is deleted, so the next read falls through to the copy that came with
        // the program, if there is one.
        if (Locations.GetSystemAssetBundlePath(Normalize(assetName)) is { } path && File.Exists(path)) File.Delete(path);
    }

    public Stream? ReadSystemFile(string relativePath) =>
        Open(Path.Combine(Locations.LOCAL_ROOT_DIRECTORY, relativePath)) ?? ReadSystemAsset(relativePath);

    public Stream? ReadSystemAsset(string relativePath) => _expansion.Value?.Open(relativePath);

    /// <summary>An update may replace it even while it is open.</summary>
    private static FileStream? Open(string path) =>
        File.Exists(path) ? new(path, FileMode.Open, FileAccess.Read, FileShare.Read | FileShare.Delete) : null;

    private string Normalize(string name)
    {
        if (!name.EndsWith(Extension, StringComparison.Ordinal))
        {
            Log.Warning($"Asset load string not normalized: {name} not end with {Extension}");
            name += Extension;
        }
        // "/atlases/items" ends up as "atlases/items.assetbundle". With the slash left on,
        // Path.Combine would take the name as rooted and drop the folder before it.
        if (!name.StartsWith('/')) return name;
        Log.Warning($"Asset load string not normalized: {name} path not rooted");
        return name[1..];
    }

    /// <summary>A damaged expansion file counts as none: what was in it is downloaded.</summary>
    private ExpansionFile? OpenExpansion()
    {
        if (ExpansionFile.Find(Settings.ExpansionFolder) is not { } path) return null;
        // ArgumentException belongs here because a broken table length shows up as one: -1 makes
        // the payload offset 3, and SubStream refuses the length 3 - 4 = -1.
        try { return new ExpansionFile(path); }
        catch (Exception error) when (error is IOException or PackageException or ArgumentException or JsonException)
        {
            Log.Exception(error, $"Reading {path}");
            return null;
        }
    }
}
