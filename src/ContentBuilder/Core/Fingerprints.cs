using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;

namespace Ostrel.ContentBuilder.Core;

/// <summary>
/// Tells whether a package has to be made again: a hash over everything that its recipe depends on.
/// Sources and typefaces count as they were when this program was built, input files as they are now.
/// </summary>
public sealed class Fingerprints
{
    /// <summary>Raise it when all packages have to be made again, for example because their format changed.</summary>
    private const int Edition = 1;

    private static readonly (string Path, string Hash)[] Sources = ReadSources();

    private readonly ConcurrentDictionary<string, string> _known = new();

    public string Of(IRecipe recipe, Quality quality)
    {
        var inputs = recipe.GetType().Namespace!.Split('.') is ["Ostrel", "ContentBuilder", var folder, ..]
            ? recipe.Inputs.Append($"src/ContentBuilder/{folder}")
            : recipe.Inputs;
        var parts = inputs.Distinct().Order(StringComparer.Ordinal).Select(input => _known.GetOrAdd(input, HashOf));
        return Hash($"{Edition} {recipe.Name} {quality}\n{string.Join('\n', parts)}");
    }

    private static string HashOf(string input)
    {
        var lines = SourceLines(input) is { Length: > 0 } built ? built : FileLines(input);
        return lines.Length > 0 ? Hash(string.Join('\n', lines)) : throw new BrokenContent(input, "no such file or folder, but a recipe needs it");
    }

    private static string[] SourceLines(string input) =>
        [.. Sources.Where(source => source.Path == input || source.Path.StartsWith(input + "/", StringComparison.Ordinal)).Select(source => source.Path + source.Hash)];

    private static string[] FileLines(string input)
    {
        var path = Repository.PathOf(input);
        string[] files = File.Exists(path) ? [path]
            : Directory.Exists(path) ? Directory.GetFiles(path, "*", SearchOption.AllDirectories)
            : [];
        return [.. files.Order(StringComparer.Ordinal).Select(file => Path.GetRelativePath(Repository.Root, file) + Convert.ToHexString(SHA256.HashData(File.ReadAllBytes(file))))];
    }

    private static string Hash(string text) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(text)), 0, 16);

    private static (string, string)[] ReadSources()
    {
        using var reader = new StreamReader(typeof(Fingerprints).Assembly.GetManifestResourceStream("sources.txt")!);
        return [.. reader.ReadToEnd()
            .Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)
            .Select(line => line.Split(' ', 2))
            .Select(parts => (parts[1].Replace('\\', '/').Replace("src/ContentBuilder/../", "src/"), parts[0]))
            .Order()];
    }
}
