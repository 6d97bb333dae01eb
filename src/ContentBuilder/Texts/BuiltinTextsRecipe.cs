using System.Text;

namespace Ostrel.ContentBuilder.Texts;

/// <summary>
/// All texts that the program itself asks for: lines key=value, one file for each language. Those that a server sends replace them, so a
/// text that it lacks can still be read.
/// </summary>
sealed class BuiltinTextsRecipe : IRecipe
{
    private const string Asset = "TranslationBundles/initialize_game/Generated/initialize_game_";

    /// <summary>What only the small world says: a server without these texts has nothing to say there.</summary>
    private static readonly string[] OfSmallWorld = ["gui.levelup.advice.level.", "lc."];

    public string Name => "texts/builtin";
    public string[] Inputs => [TextTables.Builtin, TextTables.Game];
    public Shelf Shelf => Shelf.First;

    public void Make(PackageWriter to, Quality quality)
    {
        var rows = Inputs.SelectMany(table => Sheet.Read(table).Rows).Where(row => !OfSmallWorld.Any(row["key"].StartsWith)).ToArray();
        foreach (var language in Language.All)
            to.Add(Asset + language.Code, AssetType.Text, Encoding.UTF8.GetBytes(string.Concat(rows.Select(row => Line(row["key"], row[language.Column])))));
    }

    /// <summary>The reader trims lines, so a no-break space at the end is written as a code.</summary>
    private static string Line(string key, string text) => $"{key}={text.Replace("\u00A0", "\\u00A0")}\n";
}
