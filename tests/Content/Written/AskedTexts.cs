/*
 * Literals in the client's sources that look like text keys are looked up among the keys that the
 * text tables give. The test finds them line by line with a generated expression, keeps those
 * whose first word begins a real key, and asks IsWritten about each. The real keys are gathered
 * once in a static list that both methods use.
 */
using System.Text.RegularExpressions;
using Ostrel.ContentBuilder.Core;
using Ostrel.ContentBuilder.Tables;
using Ostrel.ContentBuilder.Texts;

namespace Ostrel.Tests.Content.Written;

public partial class AskedTexts
{
    private static readonly string[] Keys =
    [
        .. TextTables.Written(Sheet.Read(TextTables.Builtin)).Concat(TextTables.Written(Sheet.Read(TextTables.Game)))
            .Concat(TextTables.FromWorld(Sheet.Read(TextTables.Families), WorldTables.Read())).Select(wording => wording.Key),
    ];

    /// <summary>Literals whose first word is also the first word of real keys, and that aren't built further: "gui.clans.caption".</summary>
    [GeneratedRegex("""(\$?)"([a-z_]+(?:\.(?:[\w-]|\{[^{}"]*\})+)+)"(?!\s*\+)""")]
    private static partial Regex Literal();

    [Fact]
    public void Every_text_that_the_code_asks_for_is_written()
    {
        // The set serves the exact lookups; patterns have to walk through the whole list instead.
        var known = Keys.ToHashSet();
        var families = Keys.Select(key => key.Split('.')[0]).ToHashSet();
        // Each miss becomes a line with file, line number and key, so one run shows them all.
        string[] missing = [..
            from file in new[] { "src/Client.Core", "src/Client", "src/Game" }.SelectMany(folder => Directory.GetFiles(Repository.PathOf(folder), "*.cs", SearchOption.AllDirectories))
            from line in File.ReadLines(file).Select((text, i) => (Text: text, Number: i + 1))
            where !line.Text.TrimStart().StartsWith("//", StringComparison.Ordinal)
            from Match match in Literal().Matches(line.Text)
            let key = match.Groups[2].Value
            where families.Contains(key.Split('.')[0]) && !IsWritten(key, match.Groups[1].Length > 0, known)
            select $"{Path.GetRelativePath(Repository.Root, file)}:{line.Number}: nobody has written {key}"];

        Assert.True(missing.Length == 0, string.Join('\n', missing));
    }

    /// <summary>A key with a gap, such as $"rarities.rarity{n}.name", needs at least one text that fits.</summary>
    private static bool IsWritten(string key, bool hasGaps, HashSet<string> known)
    {
        // A text with number forms has no key of its own, only forms, so "day" is also found as
        // "day._1".
        if (!hasGaps || !key.Contains('{'))
            return known.Contains(key) || known.Contains(key + "._1");
        // The key "rarities.rarity{n}.name" becomes "^rarities\.rarity.+\.name(\._1)?$", and a
        // single key such as "rarities.rarity2.name" is enough.
        var pattern = new Regex("^" + string.Join(".+", Regex.Split(key, @"\{[^{}]*\}").Select(Regex.Escape)) + @"(\._1)?$");
        return Keys.Any(pattern.IsMatch);
    }
}
