namespace Ostrel.Client;

/// <summary>
/// Where packages are read from. A downloaded file counts before the one that came with the program. May be asked from any
/// thread.
/// </summary>
public interface IAssetBundleReader
{
    /// <summary>Forgets what it knows about the files that came with the program.</summary>
    void Clear();

    /// <summary>A package: "atlases/items.assetbundle". Null when there is none.</summary>
    Stream? ReadAssetBundle(string assetName);

    /// <summary>Throws away a downloaded package that turned out to be damaged. The next start fetches it again.</summary>
    void Drop(string assetName);

    /// <summary>Any other file of the content, by its path: "version/version.txt". Null when there is none.</summary>
    Stream? ReadSystemFile(string relativePath);

    /// <summary>The same file as it came with the program, whatever was downloaded since.</summary>
    Stream? ReadSystemAsset(string relativePath);
}
