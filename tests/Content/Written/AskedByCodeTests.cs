/*
 * The client's sources are searched with regular expressions for names in quotes, and each name
 * must be among those that the content tables, recipes or folders give. The tests differ in their
 * pattern and in their set of known names; Check does the search and Exists compares a single
 * name. One test goes the other way and looks up the words of the world tables in the server's
 * code. All of it works on the text of the sources, so a name that is put together at run time is
 * only seen as far as its literal shows it.
 */
using System.Text.RegularExpressions;
using Ostrel.ContentBuilder.Core;
using Ostrel.ContentBuilder.Skin;
using Ostrel.ContentBuilder.Sprites;
using Ostrel.ContentBuilder.Tables;
using Ostrel.ContentBuilder.Texts;

namespace Ostrel.Tests.Content.Written;

/// <summary>What the client's code asks for by name exists. Each miss is told with its file and line.</summary>
public class AskedByCodeTests
{
    /// <summary>
    /// The list of files is made once for the class; Check reads their lines anew for each test.
    /// </summary>
    private static readonly string[] Sources =
    [
        .. new[] { "src/Client.Core", "src/Client", "src/Game" }.SelectMany(folder => Directory.GetFiles(Repository.PathOf(folder), "*.cs", SearchOption.AllDirectories)),
    ];

    /// <summary>
    /// A text with forms for numbers is asked for without its ending, so a key such as "day._1" is
    /// also known as "day": the last three characters are cut off.
    /// </summary>
    [Fact]
    public void Every_text_that_the_code_asks_for_is_written()
    {
        string[] keys = [.. TextTables.Written(Sheet.Read(TextTables.Builtin)).Concat(TextTables.Written(Sheet.Read(TextTables.Game)))
            .Concat(TextTables.FromWorld(Sheet.Read(TextTables.Families), WorldTables.Read())).Select(wording => wording.Key)];
        // The first word of each key, such as "gui" of "gui.clans.caption". Other literals with
        // dots in them, file names for instance, are passed over unless they begin with such a
        // word.
        var families = keys.Select(key => key.Split('.')[0]).ToHashSet();

        // Literals whose first word is also that of real keys. What is built further by "+" is not whole, and so not a key.
        Check(Sources, """(\$?)"([a-z_]+(?:\.(?:[\w-]|\{[^{}"]*\})+)+)"(?!\s*\+)""", [.. keys, .. keys.Where(key => key.EndsWith("._1", StringComparison.Ordinal)).Select(key => key[..^3])],
            key => families.Contains(key.Split('.')[0]));
    }

    [Fact]
    public void Every_piece_of_the_skin_that_the_code_asks_for_is_drawn() =>
        Check(Sources, """(?:\b[sS]kin(?:\(\))?)\[(\$?)"([^"]+)"\]""", [.. SkinRecipe.Pieces.Select(piece => piece.Name)]);

    [Fact]
    public void Every_drawing_that_the_code_asks_for_is_drawn() => Check(Sources, """\bIcon\((\$?)"([^"]+)"\)""", [.. IconSet.All.Select(icon => icon.Key)]);

    /// <summary>
    /// The method's name is set into the pattern by the doubled braces, so one test serves three
    /// methods, each with its own table.
    /// </summary>
    [Theory]
    [InlineData("Tone", "colours"), InlineData("Letters", "letters"), InlineData("Material", "materials")]
    public void Every_value_of_the_skin_that_the_code_asks_for_is_given(string method, string table) =>
        Check(Sources, $$"""\b{{method}}\((\$?)"([^"]+)"\)""", [.. Sheet.Read($"content/skin/{table}.tsv").Rows.Select(row => row["name"])]);

    [Fact]
    public void Every_still_that_stands_behind_a_first_screen_is_taken() =>
        Check(Sources, """(?:FirstScreen\.Create\(stage, |\bView\()(\$?)"([^"]+)""", [.. Directory.GetFiles(Repository.PathOf("content/views")).Select(file => Path.GetFileNameWithoutExtension(file)!)]);

    /// <summary>
    /// The pattern is loose, as it takes nearly any literal after "=&gt; ", so it is used only on
    /// files whose names begin with "AtlasUtils".
    /// </summary>
    [Fact]
    public void Every_small_picture_that_the_code_asks_for_is_drawn() =>
        Check(Sources.Where(file => Path.GetFileName(file).StartsWith("AtlasUtils", StringComparison.Ordinal)),
            """(?:Static\([A-Z_]+, |=> )(\$?)"([^"]+)"(?=[,)])""", [.. SpriteRow.ReadAll().Select(row => row.Name)]);

    /// <summary>The other way round: a word that the world doesn't know would do nothing, without an error.</summary>
    [Theory]
    [InlineData("talk", "occasion", "reply")] // lines that are found by their number
    [InlineData("talk", "time"), InlineData("talk", "weather"), InlineData("places", "offers")]
    [InlineData("monsters", "habit", "near")] // nothing special
    public void Every_word_of_a_table_is_known_to_the_code(string table, string column, params string[] others)
    {
        var world = WorldTables.Read();
        // The whole server becomes one string, and a word is known if it stands there in quotes,
        // wherever that is.
        var code = string.Concat(Directory.GetFiles(Repository.PathOf("src/Server"), "*.cs", SearchOption.AllDirectories).Select(File.ReadAllText));
        // Besides the code, the keys of two tables make a word known, and so do the words that the
        // test's own data let through.
        var known = new[] { "heard", "people" }.SelectMany(name => world[name].Rows).Select(row => row["key"]).Concat(others).ToHashSet();
        // A cell such as "a|b@c" holds the words "a" and "b": what follows the "@" isn't checked,
        // and an empty cell has no words.
        string[] unknown = [..
            from row in world[table].Rows
            from word in row[column].Split('|', StringSplitOptions.RemoveEmptyEntries).Select(word => word.Split('@')[0])
            where !known.Contains(word) && !code.Contains($"\"{word}\"", StringComparison.Ordinal)
            select $"{row.Place}: the world knows no {column} \"{word}\""];
        Assert.True(unknown.Length == 0, string.Join('\n', unknown));
    }

    /// <param name="pattern">Finds a "$" and a name. A name with gaps, such as $"rarity{n}", needs at least one that fits.</param>
    private static void Check(IEnumerable<string> files, string pattern, HashSet<string> known, Func<string, bool>? counts = null)
    {
        // Each pattern must have two groups in this order: the "$", which may be empty, and the
        // name.
        var asked = new Regex(pattern);
        // Lines that begin with "//" are skipped, but a comment after code is still searched.
        // Without a counts function each match is checked, since null isn't false.
        string[] missing = [..
            from file in files
            from line in File.ReadLines(file).Select((text, i) => (Text: text, Number: i + 1))
            where !line.Text.TrimStart().StartsWith("//", StringComparison.Ordinal)
            from Match match in asked.Matches(line.Text)
            let name = match.Groups[2].Value
            where counts?.Invoke(name) != false && !Exists(name, match.Groups[1].Length > 0, known)
            select $"{Path.GetRelativePath(Repository.Root, file)}:{line.Number}: nobody has made {name}"];
        Assert.True(missing.Length == 0, string.Join('\n', missing));
    }

    /// <summary>
    /// Each gap becomes ".+" and the rest is escaped: "rarity{n}" turns into "^rarity.+$", which
    /// "rarity3" fits but "rarity" alone doesn't. Without a "$" the braces are plain characters,
    /// and the name must be known as it stands.
    /// </summary>
    private static bool Exists(string name, bool hasGaps, HashSet<string> known) => hasGaps && name.Contains('{')
        ? known.Any(new Regex($"^{string.Join(".+", Regex.Split(name, @"\{[^{}]*\}").Select(Regex.Escape))}$").IsMatch)
        : known.Contains(name);
}
