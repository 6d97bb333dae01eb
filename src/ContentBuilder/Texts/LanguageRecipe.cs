/*
 * Writes the texts of one language as a JSON list of keys and values. Make gathers the wording of
 * all languages, since TextCheck compares them, and picks its own language only at the end.
 */
using System.Text.Encodings.Web;
using System.Text.Json;
using Ostrel.ContentBuilder.Tables;

namespace Ostrel.ContentBuilder.Texts;

/// <summary>All texts of the game in one language.</summary>
sealed class LanguageRecipe(Language language) : IRecipe
{
    private static readonly JsonSerializerOptions Options = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public string Name => $"languages/lang_{language.Code}";
    public string[] Inputs => ["content/texts", WorldTables.Folder, "src/ContentBuilder/Tables"];

    public void Make(PackageWriter to, Quality quality)
    {
        Sheet builtin = Sheet.Read(TextTables.Builtin), game = Sheet.Read(TextTables.Game);
        // The order decides which place TextCheck calls the first when a key stands twice.
        Wording[] all = [.. TextTables.Written(builtin), .. TextTables.Written(game), .. TextTables.FromWorld(Sheet.Read(TextTables.Families), WorldTables.Read())];
        var faults = new Faults();
        TextCheck.Run(all, [.. builtin.Rows, .. game.Rows], Sheet.Read(TextTables.Numbered), faults);
        faults.ThrowIfAny();

        to.Main = $"lang_{language.Code}";
        to.Add(to.Main, AssetType.Texts, JsonSerializer.SerializeToUtf8Bytes(all.Select(wording => new { wording.Key, Value = wording.Texts[language] }), Options));
    }
}
