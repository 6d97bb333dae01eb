/*
 * Checks the settings file when it is read, so that a mistake can be reported with its line, and
 * later lays its values over a set of ClientSettings. Read tries each entry through the same Add
 * that merges the file in the end.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Ostrel.Client;

namespace Ostrel.Game;

/// <summary>Reads the settings file, which is written by hand. An error names its line.</summary>
internal static class SettingsFile
{
    /// <summary>Empty when there is no file.</summary>
    /// <exception cref="InvalidDataException">The file has a mistake.</exception>
    public static JsonObject Read(string file)
    {
        if (!File.Exists(file)) return [];
        var text = File.ReadAllText(file);
        JsonObject settings;
        // JSON that is no object, such as [], throws here too, so that one catch words both
        // mistakes. The parser's own position is cut from the message, since Mistake names the
        // line.
        try { settings = JsonNode.Parse(text) as JsonObject ?? throw new JsonException("It has to begin with \"{\".", null, 0, 0); }
        catch (JsonException fault) { throw Mistake(file, (int)(fault.LineNumber ?? 0), fault.Message.Split(" LineNumber:")[0], fault); }
        foreach (var (name, value) in settings)
        {
            // One entry at a time, so that a failed conversion can be blamed on its name. The
            // value is cloned because a JSON node can have only one parent.
            try { _ = Add(new() { [name] = value?.DeepClone() }, new() { DataFolder = "", ProgramFolder = "" }); }
            catch (JsonException fault) { throw Mistake(file, LineOf(name, text), $"\"{name}\" can't be {value?.ToJsonString() ?? "null"}.", fault); }
            // Capitals count: "gameServer" is refused where GameServer is meant.
            if (typeof(ClientSettings).GetProperty(name) is null) throw Mistake(file, LineOf(name, text), $"there is no setting \"{name}\".");
        }
        return settings;
    }

    /// <summary>Lets the file have the last word.</summary>
    public static ClientSettings Add(JsonObject file, ClientSettings settings)
    {
        var all = JsonSerializer.SerializeToNode(settings)!.AsObject();
        // A value replaces the whole property, even a nested one; what the file leaves out stays.
        foreach (var (name, value) in file) all[name] = value?.DeepClone();
        return all.Deserialize<ClientSettings>()!;
    }

    /// <summary>
    /// Counts from zero, as the parser does: a name on the third line has two line breaks before
    /// it, and Mistake turns 2 into 3. A name not found as written gives 0.
    /// </summary>
    private static int LineOf(string name, string text) => text[..Math.Max(0, text.IndexOf($"\"{name}\"", StringComparison.Ordinal))].Count(letter => letter == '\n');

    private static InvalidDataException Mistake(string file, int line, string what, Exception? cause = null) => new($"{file}, line {line + 1}: {what}", cause);
}
