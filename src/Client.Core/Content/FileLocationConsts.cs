namespace Ostrel.Client;

/// <summary>Where content comes from and where it is kept.</summary>
public sealed class FileLocationConsts(ClientSettings settings)
{
    private const string RELEASE_ASSET_BUNDLES_VERSION = "version_19", DevelopersFolder = "dev", AUTO_UPDATE_OS_PART = "android";

    private string Root { get; } = $"{settings.ContentServer}/{(settings.IsDevelopment ? DevelopersFolder : RELEASE_ASSET_BUNDLES_VERSION)}/{AUTO_UPDATE_OS_PART}";

    public string MIN_CLIENT_VERSIONS_URL { get; } = settings.ContentServer + "/configs/min_client_versions.txt";
    public string NEWS_URL { get; } = settings.WebSite + "/about/news/news_tarvo";
    public string FEEDBACK_URL { get; } = (settings.FeedbackSite ?? settings.WebSite) + "/feedback/create";
    public string PRIVACY_POLICY_URL { get; } = settings.WebSite + "/about/privacypolicy";

    public string ROUND_AVATAR_PATH { get; } = settings.WebFiles + "/site/images/avatars/png/";
    public string RECTANGLE_AVATAR_PATH { get; } = settings.WebFiles + "/site/images/avatars/";
    public string THINGS_IMAGES { get; } = settings.WebFiles + "/site/images/things100x100/";
    public string GIFTS_IMAGES { get; } = settings.WebFiles + "/site/images/presents50x50/";

    public string AUTO_UPDATE_REMOTE_GLOBAL_VERSION_FILENAME => Root + "/md5ver.txt";
    public string AUTO_UPDATE_REMOTE_LIST_FILENAME => Root + "/md5list.txt.gz";
    public string AUTO_UPDATE_REMOTE_PACKED_LIST_FILENAME => GetAutoUpdateRemotePackedRootUrl() + "/md5list.txt.gz";
    public string AUTO_UPDATE_FILES_IN_PACK_FILENAME => GetAutoUpdateRemotePackedRootUrl() + "/packlist.txt.gz";

    public string LOCAL_ROOT_DIRECTORY { get; } = Path.GetFullPath(settings.DataFolder);
    public string LOCAL_VERSION_DIRECTORY => Path.Combine(LOCAL_ROOT_DIRECTORY, "version");
    public string LOCAL_SYSTEM_DIRECTORY => Path.Combine(LOCAL_ROOT_DIRECTORY, "system");
    public string LOCAL_FILES_DIRECTORY => Path.Combine(LOCAL_ROOT_DIRECTORY, "files");
    public string LOCAL_LOGS_DIRECTORY => Path.Combine(LOCAL_ROOT_DIRECTORY, "logs");

    /// <summary>Names of the lists are appended as they are: they begin with "/".</summary>
    public string GetAutoUpdateRemoteRootUrl() => Root;
    public string GetAutoUpdateRemotePackedRootUrl() => Root + "_install";

    /// <summary>
    /// The place on the disk of a file from a server's list. Null when the name leads out of the content folder: such a name
    /// is never read, written or deleted.
    /// </summary>
    public string? GetSystemAssetBundlePath(string relativePath)
    {
        var name = relativePath.StartsWith('/') ? relativePath[1..] : relativePath;
        if (name.Length == 0 || name.Contains('\0') || name.Contains('\\') || name.Contains(':')) return null;
        var path = Path.GetFullPath(Path.Combine(LOCAL_FILES_DIRECTORY, name));
        return path.StartsWith(LOCAL_FILES_DIRECTORY + Path.DirectorySeparatorChar, StringComparison.Ordinal) ? path : null;
    }
}
