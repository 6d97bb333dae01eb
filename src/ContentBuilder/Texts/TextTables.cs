using System.Globalization;
using System.Text.RegularExpressions;
using Ostrel.ContentBuilder.Tables;

namespace Ostrel.ContentBuilder.Texts;

/// <summary>A text in all languages, and where it was written.</summary>
sealed record Wording(string Key, string Place, IReadOnlyDictionary<Language, string> Texts);

/// <summary>Everything that the game says: the tables of texts, and the families whose wording stands in the world's tables.</summary>
static class TextTables
{
    public const string Builtin = "content/texts/builtin.tsv", Game = "content/texts/game.tsv", Families = "content/texts/families.tsv", Numbered = "content/texts/numbered.tsv";

    public static IEnumerable<Wording> Written(Sheet sheet) => sheet.Rows.Select(row =>
        new Wording(row["key"], row.Place, Language.All.ToDictionary(language => language, language => row[language.Column].Replace("\\n", "\n"))));

    public static IEnumerable<Wording> FromWorld(Sheet families, WorldTables world)
    {
        foreach (var family in families.Rows)
        {
            if (!world.Has(family["table"]))
                throw family.Wrong("table", "one of the world's tables");
            foreach (var row in world[family["table"]].Rows.Where(row => family["kind"] == "" || row["kind"] == family["kind"]))
                foreach (var wording in Members(family, row))
                    yield return wording;
        }
    }

    /// <summary>One text for each row, or one for each level that the row has values for.</summary>
    private static IEnumerable<Wording> Members(SheetRow family, SheetRow row)
    {
        var id = row.Int("id");
        var key = family["key"].Replace("<43+2*id>", Number(43 + 2 * id)).Replace("<44+2*id>", Number(44 + 2 * id));
        key = Regex.Replace(key, "<(?!level)([a-z_]+)>", column => row[column.Groups[1].Value]);
        if (!key.Contains("<level>"))
            return [new Wording(key, row.Place, Texts(text => family["effect"] == "" ? text : text.Replace("$effect", family["effect"])))];
        return row["values"].Split('|').Select((value, i) => new Wording(key.Replace("<level>", Number(i + 1)), row.Place, Texts(text => text.Replace("{0}", value))));

        Dictionary<Language, string> Texts(Func<string, string> finish) =>
            Language.All.ToDictionary(language => language, language => finish(row[ColumnFor(language)]));

        // Numbers are the same in all languages.
        string ColumnFor(Language language) => row.Sheet.Columns.Contains(family["column"]) ? family["column"] : $"{family["column"]}_{language.Code}";
    }

    private static string Number(int number) => number.ToString(CultureInfo.InvariantCulture);
}
