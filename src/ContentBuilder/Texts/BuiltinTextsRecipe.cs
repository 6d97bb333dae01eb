using System.Text;

namespace Ostrel.ContentBuilder.Texts;

/// <summary>What can be read before anything is downloaded: lines key=value, one file for each language.</summary>
sealed class BuiltinTextsRecipe : IRecipe
{
    private const string Table = "content/texts/builtin.tsv", Asset = "TranslationBundles/initialize_game/Generated/initialize_game_";

    public string Name => "texts/builtin";
    public string[] Inputs => [Table];
    public Shelf Shelf => Shelf.First;

    public void Make(PackageWriter to, Quality quality)
    {
        var rows = Sheet.Read(Table).Rows;
        foreach (var language in Language.All)
            to.Add(Asset + language.Code, AssetType.Text, Encoding.UTF8.GetBytes(string.Concat(rows.Select(row => Line(row["key"], row[language.Column])))));
    }

    /// <summary>The reader trims lines, so a no-break space at the end is written as a code.</summary>
    private static string Line(string key, string text) => $"{key}={text.Replace("\u00A0", "\\u00A0")}\n";
}
