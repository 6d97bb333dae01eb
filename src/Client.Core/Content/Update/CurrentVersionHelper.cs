using System.Globalization;
using System.Text.RegularExpressions;

namespace Ostrel.Client;

/// <summary>
/// Knows which content is here: a text such as "version_19__7". When the program came with newer content than was downloaded
/// for the one before, the downloaded files are thrown away.
/// </summary>
public sealed partial class CurrentVersionHelper
{
    private const string CURRENT_GLOBAL_VERSION_NAME = "version/version.txt";

    [Dependency] public IAssetBundleReader Reader { get; init; } = null!;
    [Dependency] public FileLocationConsts Locations { get; init; } = null!;
    [Dependency] public Log Log { get; init; } = null!;

    /// <summary>Null when there is no content yet.</summary>
    public string? ReadCurrentVersion()
    {
        MismatchAssetVersionDirectoryCleaner();
        return Read(Reader.ReadSystemFile(CURRENT_GLOBAL_VERSION_NAME));
    }

    public void WriteCurrentVersion(string newCurrentVersion) =>
        SafeFile.Write(Path.Combine(Locations.LOCAL_ROOT_DIRECTORY, CURRENT_GLOBAL_VERSION_NAME), System.Text.Encoding.UTF8.GetBytes(newCurrentVersion));

    private void MismatchAssetVersionDirectoryCleaner()
    {
        if (Read(Reader.ReadSystemAsset(CURRENT_GLOBAL_VERSION_NAME)) is not { } installed || NumbersOf(installed) is not { } packed) return;
        if (!File.Exists(Path.Combine(Locations.LOCAL_ROOT_DIRECTORY, CURRENT_GLOBAL_VERSION_NAME))) return;
        var local = Read(Reader.ReadSystemFile(CURRENT_GLOBAL_VERSION_NAME))!;
        if (NumbersOf(local)?.CompareTo(packed) >= 0) return;
        // The version goes last: as long as it is there, the next start goes on with this.
        foreach (var folder in (string[])[Locations.LOCAL_FILES_DIRECTORY, Locations.LOCAL_SYSTEM_DIRECTORY, Locations.LOCAL_VERSION_DIRECTORY])
            if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
        Log.Info($"Local file system was cleared: its content is {local}, the program came with {installed}");
    }

    private static string? Read(Stream? version)
    {
        if (version is null) return null;
        using var reader = new StreamReader(version);
        return reader.ReadToEnd().Trim();
    }

    private static (int Main, long Sub)? NumbersOf(string version) => ASSET_BUNDLES_VERSION_REGEX().Match(version) is { Success: true } match
        ? (int.Parse(match.Groups[1].Value, CultureInfo.InvariantCulture), long.Parse(match.Groups[2].Value, CultureInfo.InvariantCulture))
        : null;

    [GeneratedRegex(@"^version_(\d{1,9})__(\d{1,18})$")]
    private static partial Regex ASSET_BUNDLES_VERSION_REGEX();
}
