/*
 * Reads the order of the feature folders from docs/client.md and reports each source file that
 * names the namespace of a folder listed above its own. Folders missing from the list are faults
 * as well.
 */
using System.Text.RegularExpressions;

namespace Ostrel.Tests.Docs;

/// <summary>The features stand one on the other, as the first table of docs/client.md lists them.</summary>
public sealed partial class FolderOrderTests
{
    [Fact]
    public void No_feature_uses_one_above_it()
    {
        var client = Path.Combine(DocsTests.Root, "src", "Client");
        string[] order = [.. Row().Matches(File.ReadAllText(Path.Combine(DocsTests.Root, "docs", "client.md"))).Select(row => row.Groups[1].Value)];
        // With the rows A, B, C, files in C are searched for A and B, and files in A for nothing.
        // A row without a folder makes GetFiles throw.
        string[] faults =
        [
            .. from folder in Directory.GetDirectories(client).Select(Path.GetFileName).Except(order)
               select $"{folder} has no line in the list of docs/client.md.",
            .. from folder in order
               from file in Directory.GetFiles(Path.Combine(client, folder), "*.cs", SearchOption.AllDirectories)
               let text = File.ReadAllText(file)
               from above in order.TakeWhile(other => other != folder)
               where text.Contains($"Ostrel.Client.{above}", StringComparison.Ordinal)
               select $"{Path.GetRelativePath(client, file)} uses {above}, which stands above {folder} in docs/client.md.",
        ];
        // Joined into the message, so one run shows all faults.
        Assert.True(faults.Length == 0, string.Join('\n', faults));
    }

    [GeneratedRegex(@"^\| `(\w+)` \|", RegexOptions.Multiline)]
    private static partial Regex Row();
}
