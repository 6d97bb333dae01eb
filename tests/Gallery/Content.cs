using System.Collections.Concurrent;
using System.Diagnostics;
using Ostrel.ContentBuilder;
using Ostrel.ContentBuilder.Core;
using Ostrel.Engine.Packages;

namespace Ostrel.Tests.Gallery;

/// <summary>The content of this repository. A package is made when a scene first asks for it, and made again when its sources changed.</summary>
public sealed class Content : IAssetBundleReader
{
    private static readonly ConcurrentDictionary<string, Lazy<string?>> Made = new();

    // Unpacked once for all pictures of a thread: a skin remembers what it made, and was not built for several at once.
    private static readonly ThreadLocal<Skin> SharedSkin = new(() => new(Package.Read(PathOf("skin/skin")!), Package.Read(PathOf("skin/icons")!)));

    // Each builder keeps its notes in the same files.
    private static readonly Lock Builders = new();

    static Content() => MakeAll();

    /// <summary>The file of a package such as "skin/skin"; null when no recipe has this name.</summary>
    public static string? PathOf(string package) => Made.GetOrAdd(package, static name => new(() => Make(name))).Value;

    /// <summary>What ships with the program.</summary>
    public static string ProgramFolder => Path.GetFullPath("../..", PathOf("texts/builtin")!);

    /// <summary>Gives a stage the letters and the skin, without which nothing can be shown.</summary>
    public static void ProvideLooks(Stage stage)
    {
        stage.Provide(new Typefaces(Package.Read(PathOf("skin/letters")!)));
        stage.Provide(SharedSkin.Value!);
    }

    /// <summary>
    /// In a fresh clone everything is made before the first scene, by the builder that players have: it is built to be fast, and makes many
    /// packages at once. Other programs that show scenes wait meanwhile.
    /// </summary>
    private static void MakeAll()
    {
        using var only = OneAtATime.Enter(Repository.PathOf("artifacts/gallery"), static _ => { }).GetAwaiter().GetResult();
        if (File.Exists(Repository.PathOf("artifacts/content/ready.txt"))) return;
        Console.Error.WriteLine("Making pictures, places and sounds. The first time this takes a few minutes.");
        using var builder = Process.Start("dotnet", ["run", "-c", "Release", "--project", Repository.PathOf("src/ContentBuilder")]);
        builder.WaitForExit();
        if (builder.ExitCode != 0) throw new InvalidOperationException("Some content could not be made.");
    }

    private static string? Make(string package)
    {
        if (Cookbook.Recipes.FirstOrDefault(recipe => recipe.Name == package) is not { } recipe) return null;
        lock (Builders)
        {
            var builder = new Builder(new Options { Out = Repository.PathOf("artifacts/content"), Only = [package] }, Cookbook.Recipes, _ => { });
            return builder.Run() is [var fault, ..] ? throw new InvalidOperationException(fault) : builder.PathOf(recipe);
        }
    }

    public Stream? ReadAssetBundle(string assetName) => PathOf(Path.ChangeExtension(assetName, null)) is { } path ? File.OpenRead(path) : null;
    public Stream? ReadSystemFile(string relativePath) => null;
    public Stream? ReadSystemAsset(string relativePath) => null;
    public void Clear() { }
    public void Drop(string assetName) { }
}
