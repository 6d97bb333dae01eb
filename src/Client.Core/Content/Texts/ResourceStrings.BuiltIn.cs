/*
 * Fills the dictionary behind GetString in two passes. InitializeInlineStringResources reads
 * key=value lines from a package in the program folder; InitializeExternalStringResources loads an
 * array of ResourceData through AssetLoader. Both store through Add, where the later text wins, so
 * the inline pass has to come first.
 */
using System.Text;
using System.Text.RegularExpressions;
using Ostrel.Engine.Packages;

namespace Ostrel.Client;

public sealed partial class ResourceStrings
{
    private const string BuiltInPackage = "texts/builtin.assetbundle";
    private static readonly string[] INLINE_BUNDLES = ["TranslationBundles/initialize_game/Generated/initialize_game"];

    [Dependency] public ClientSettings Settings { get; init; } = null!;
    [Dependency] public GameSettings GameSettings { get; init; } = null!;
    [Dependency] public Container Container { get; init; } = null!;

    /// <summary>Reads the texts that came with the program, in the player's language.</summary>
    public void InitializeInlineStringResources()
    {
        var path = Path.Combine(Settings.ProgramFolder, BuiltInPackage);
        if (!File.Exists(path))
        {
            Log.Error($"The program's own texts are missing: {path}");
            return;
        }
        var package = Package.Read(path);
        foreach (var bundle in INLINE_BUNDLES)
            if (package.Bytes($"{bundle}_{GameSettings.ClientLanguage}", AssetType.Text) is { } bytes)
                ReadLines(Encoding.UTF8.GetString(bytes), bundle);
    }

    /// <summary>Reads all other texts, once the content is up to date. They replace those of the program.</summary>
    public void InitializeExternalStringResources(Action<AssetLoadResults> onFinish)
    {
        var package = new AssetData($"languages/lang_{GameSettings.ClientLanguage}.assetbundle", EAssetType.Asset);
        Container.Resolve<AssetLoader>().LoadAssets([package], loaded =>
        {
            // A package without its main asset adds nothing, yet onFinish still runs, so only the
            // results it gets can tell of a failure.
            foreach (var text in package.GetMainAsset<ResourceData[]>() ?? []) Add(text.Key, text.Value);
            onFinish(loaded);
        });
    }

    /// <summary>Lines key=value; those that begin with "#" are remarks. A broken line ends the reading.</summary>
    private void ReadLines(string text, string source)
    {
        using var lines = new StringReader(text);
        while (lines.ReadLine() is { } line)
        {
            // The first "=" splits: "a=b=c" gives the key "a" and the text "b=c". A line without
            // one is passed over.
            if (line.StartsWith('#') || line.IndexOf('=') is not (>= 0 and var split)) continue;
            // Trimming comes before unescaping, so a line break written as an escape at the end of
            // a text survives.
            try { Add(line[..split].Trim(), Unescape(line[(split + 1)..].Trim())); }
            catch (ArgumentException error)
            {
                Log.Exception(error, $"Reading {source} at \"{line}\"");
                // Texts added from earlier lines stay.
                return;
            }
        }
    }

    private static string Unescape(string value) => Regex.Unescape(value.Replace(@"\n", "\n", StringComparison.Ordinal));
}
