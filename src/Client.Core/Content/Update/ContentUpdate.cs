using System.Text;

namespace Ostrel.Client;

/// <summary>
/// Brings the content up to date, beside the game: asks for the server's version, and if that is another one, loads what has
/// changed. The properties may be read at any time.
/// </summary>
internal sealed class ContentUpdate
{
    private const int OneTry = 1;
    private long _downloaded, _loading;

    [Dependency] public HttpLoader Loader { get; init; } = null!;
    [Dependency] public CurrentVersionHelper Version { get; init; } = null!;
    [Dependency] public FileLocationConsts Locations { get; init; } = null!;
    [Dependency] public IAssetBundleReader Reader { get; init; } = null!;
    [Dependency] public Log Log { get; init; } = null!;

    /// <summary>True if the server has newer content.</summary>
    public bool IsNeeded { get; private set; }

    /// <summary>Bytes to load, once that is known.</summary>
    public long NeedDownloadSize { get; private set; }

    public long Downloaded => Interlocked.Read(ref _downloaded) + Interlocked.Read(ref _loading);

    /// <summary>Whether all that was loaded once is still here. What turned out to be damaged is not.</summary>
    public bool IsWhole()
    {
        using var builder = new UpdateDiffBuilder(Locations, Reader, Log);
        return builder.IsWhole();
    }

    /// <exception cref="DownloadException">
    /// The update can't be finished now. What has been loaded stays, and the next update goes on from there.
    /// </exception>
    public async Task Run(CancellationToken cancel)
    {
        var versionFile = await Loader.Load(Locations.AUTO_UPDATE_REMOTE_GLOBAL_VERSION_FILENAME, null, OneTry, null, cancel);
        var (server, local) = (Encoding.UTF8.GetString(versionFile).Trim(), Version.ReadCurrentVersion());
        using var builder = new UpdateDiffBuilder(Locations, Reader, Log);
        IsNeeded = local != server || !builder.IsWhole();
        Log.Info($"AutoUpdate system: currentVersion '{local}', server version '{server}', need download files:{IsNeeded}");
        if (!IsNeeded) return;

        var lists = new ServerLists(
            await LoadList(Locations.AUTO_UPDATE_REMOTE_LIST_FILENAME, server, mayBeEmpty: builder.IsEmpty, cancel),
            await LoadList(Locations.AUTO_UPDATE_REMOTE_PACKED_LIST_FILENAME, server, mayBeEmpty: true, cancel),
            await LoadList(Locations.AUTO_UPDATE_FILES_IN_PACK_FILENAME, server, mayBeEmpty: true, cancel));
        var plan = Try(Locations.AUTO_UPDATE_REMOTE_LIST_FILENAME, () => builder.Compare(lists));
        NeedDownloadSize = plan.Sum(entry => (long)entry.File.Size);
        await LoadAll(plan, new(Locations, builder), cancel);
        Try(Locations.AUTO_UPDATE_REMOTE_LIST_FILENAME, () =>
        {
            builder.FinalizeUpdate();
            // A server that has nothing yet is asked again.
            if (UpdateDiffBuilder.FaultOf(lists.Files, server, mayBeEmpty: false) is null) Version.WriteCurrentVersion(server);
            return true;
        });
    }

    /// <summary>Half a list would delete the other half of the game, so it is asked for again.</summary>
    private Task<byte[]> LoadList(string address, string version, bool mayBeEmpty, CancellationToken cancel) => Loader.LoadChecked(
        address, list => UpdateDiffBuilder.FaultOf(list, version, mayBeEmpty), HttpLoader.DEFAULT_MAX_TRY_COUNT, null, cancel);

    private async Task LoadAll(Queue<UpdateEntry> plan, FileSaver saver, CancellationToken cancel)
    {
        while (plan.TryDequeue(out var entry))
        {
            var size = entry.File.Size;
            var bytes = await Loader.Load(entry.Url, entry.File.Md5Sign, HttpLoader.DEFAULT_MAX_TRY_COUNT,
                received => Interlocked.Exchange(ref _loading, Math.Min(received, size)), cancel, size);
            foreach (var missing in Try(entry.Url, () => saver.Save(entry, bytes)))
            {
                plan.Enqueue(PackFileInfo.Single(missing, Locations));
                NeedDownloadSize += missing.Size;
            }
            Interlocked.Exchange(ref _loading, 0);
            Interlocked.Add(ref _downloaded, size);
        }
    }

    private static T Try<T>(string address, Func<T> save)
    {
        try { return save(); }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            throw new DownloadException(address, $"Exception on save file : {error.Message}");
        }
    }
}
