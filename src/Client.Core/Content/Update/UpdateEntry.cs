namespace Ostrel.Client;

/// <summary>One download: a file, or a pack with the files that are wanted from it.</summary>
internal sealed record UpdateEntry(UpdateFileInfo File, string Url, IReadOnlyDictionary<string, UpdateFileInfo>? Wanted = null);

/// <summary>A pack on the server, and the files out of it that are needed.</summary>
internal sealed class PackFileInfo(UpdateFileInfo pack)
{
    private const float ShareThatPays = 0.7f;
    private const int ManyFiles = 20;

    private readonly OrderedDictionary<string, UpdateFileInfo> _loadedFilesFromPack = [];
    private long _loadedFilesSize;

    /// <summary>True for the first file.</summary>
    public bool AddFile(UpdateFileInfo file)
    {
        _loadedFilesFromPack[file.FileName] = file;
        _loadedFilesSize += file.Size;
        return _loadedFilesFromPack.Count == 1;
    }

    /// <summary>The whole pack when that is quicker, else its files one by one.</summary>
    public IEnumerable<UpdateEntry> ToEntries(FileLocationConsts locations) =>
        (float)_loadedFilesSize / pack.Size > ShareThatPays || _loadedFilesFromPack.Count >= ManyFiles
            ? [new(pack, pack.UrlAt(locations.GetAutoUpdateRemotePackedRootUrl()), _loadedFilesFromPack)]
            : _loadedFilesFromPack.Values.Select(file => Single(file, locations));

    public static UpdateEntry Single(UpdateFileInfo file, FileLocationConsts locations) => new(file, file.UrlAt(locations.GetAutoUpdateRemoteRootUrl()));
}
