/*
 * Keeps the pages in docs/ and the code in step, in both directions. One test cuts the marked
 * regions out of the example files and looks for them in the pages; the other collects the names
 * that the pages mention and looks for them in the code. Both find the repository through Root.
 */
using System.Text.RegularExpressions;

namespace Ostrel.Tests.Docs;

/// <summary>
/// The examples of docs/ that stand in *Examples.cs between "#region PAGE" and "#endregion" are compiled. Both texts have to be the same.
/// </summary>
public sealed partial class DocsTests
{
    public static TheoryData<string> Files => [.. Directory.GetFiles(Path.Combine(Root, "tests"), "*Examples.cs", SearchOption.AllDirectories).Select(file => Path.GetRelativePath(Root, file))];

    [Theory]
    [MemberData(nameof(Files))]
    public void What_the_pages_show_is_what_was_compiled(string file)
    {
        var lines = File.ReadAllLines(Path.Combine(Root, file));
        var found = 0;
        for (var at = 0; at < lines.Length; at++)
        {
            // Regions inside methods are indented, hence TrimStart.
            if (!lines[at].TrimStart().StartsWith("#region ", StringComparison.Ordinal)) continue;
            var page = lines[at].Split("#region ")[1].Trim();
            string[] example = [.. lines[(at + 1)..].TakeWhile(line => line.Trim() != "#endregion")];
            // The smallest indentation is cut off, so code from inside a method stands at the left
            // edge in the page. Empty lines would make it 0 and are left out. An empty region
            // throws here, as Min has nothing to compare.
            var margin = example.Where(line => line != "").Min(line => line.Length - line.TrimStart().Length);
            var text = string.Join('\n', example.Select(line => line == "" ? "" : line[margin..]));
            Assert.Contains(text, File.ReadAllText(Path.Combine(Root, "docs", page)), StringComparison.Ordinal);
            found++;
        }
        // Without this a file whose regions are misspelt would pass unchecked.
        Assert.True(found > 0);
    }

    [Fact]
    public void What_the_pages_name_is_there()
    {
        string[] folders = ["src", "tests", "content"];
        // The examples in Docs don't count, or they would vouch for names that exist nowhere else.
        var code = folders.SelectMany(folder => Directory.GetFiles(Path.Combine(Root, folder), "*.*", SearchOption.AllDirectories))
            .Where(file => Path.GetExtension(file) is ".cs" or ".tsv" or ".props" && !file.Contains("/Docs/", StringComparison.Ordinal));
        var known = code.SelectMany(file => Name().Matches($"{Path.GetFileName(file)} {File.ReadAllText(file)}").Select(name => name.Value)).ToHashSet();
        var missing = Directory.GetFiles(Path.Combine(Root, "docs")).SelectMany(page => Code().Matches(File.ReadAllText(page))
            .SelectMany(code => Name().Matches(code.Value)).Where(name => !known.Contains(name.Value)).Select(name => $"{Path.GetFileName(page)}: {name}"));
        Assert.Empty(missing);
    }

    /// <summary>
    /// Code within one line only: a match can't cross a line break.
    /// </summary>
    [GeneratedRegex("`[^`\\n]+`")]
    private static partial Regex Code();

    /// <summary>At least two words written as one: prose has no such word.</summary>
    [GeneratedRegex(@"\b[A-Z][a-z]+[A-Z]\w+")]
    private static partial Regex Name();

    internal static string Root
    {
        get
        {
            // Goes up from the test's binaries to the folder with the solution. If none has it,
            // the path becomes null at the top and Path.Combine throws.
            var at = AppContext.BaseDirectory;
            while (!File.Exists(Path.Combine(at, "Ostrel.slnx"))) at = Path.GetDirectoryName(at)!;
            return at;
        }
    }
}
