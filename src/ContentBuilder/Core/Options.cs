/*
 * Turns the command line into a record that Read copies with one change per argument, and whose
 * Wants then picks recipes by the start of their names.
 */
namespace Ostrel.ContentBuilder.Core;

/// <summary>What the command line asks for.</summary>
public sealed record Options
{
    public const string Help = """
        Makes the game's content: pictures, models, sounds, texts. Only what changed is made again.

          --out FOLDER     where it goes (artifacts/content)
          --only NAME      only packages whose name begins so; may be given several times
          --draft          quick and rough
          --look           also draws what the packages hold, for people: artifacts/content/look/NAME.png
        """;

    public string Out { get; init; } = "";
    public bool Look { get; init; }
    public string[] Only { get; init; } = [];
    public Quality Quality { get; init; } = Quality.Final;

    public bool Wants(IRecipe recipe) =>
        Only.Length == 0 || Only.Any(start => recipe.Name.StartsWith(start, StringComparison.Ordinal));

    /// <summary>None when the arguments make no sense.</summary>
    public static Options? Read(string[] arguments)
    {
        var options = new Options();
        for (var i = 0; i < arguments.Length; i++)
        {
            // Null after the last argument, so a trailing --out or --only matches no case with a
            // value and ends in default, which refuses everything.
            var value = i + 1 < arguments.Length ? arguments[i + 1] : null;
            switch (arguments[i])
            {
                // The continue skips the second i++ below, which steps over a value; the cases
                // that take one use break to reach it.
                case "--draft": options = options with { Quality = Quality.Draft }; continue;
                case "--look": options = options with { Look = true }; continue;
                case "--out" when value != null: options = options with { Out = Path.GetFullPath(value) }; break;
                case "--only" when value != null: options = options with { Only = [.. options.Only, value] }; break;
                default: return null;
            }
            i++;
        }
        // A folder given with --out was resolved from the current directory, the usual one from
        // the top of the repository.
        return options.Out != "" ? options : options with { Out = Repository.PathOf("artifacts/content") };
    }
}
