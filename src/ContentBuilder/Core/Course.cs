namespace Ostrel.ContentBuilder.Core;

/// <summary>When a package is made, and with that where it lies: what is made later ships with the program.</summary>
static class Course
{
    private const int Window = 0, Game = 1, Rest = 2;

    /// <summary>
    /// What takes long, in the order in which a new player meets it. The game begins without it, and a player who is quicker than the
    /// builder waits for just the package that he needs.
    /// </summary>
    private static readonly string[] Long =
    [
        "locations/windford", // the first town
        "locations/market_in_uproar", "bots/wolf_thief", "bots/iskra", // the first fight, and the woman who asks for it
        "things/", "skin/music", "bots/", "locations/", "sounds/bgmusic/",
    ];

    /// <summary>The lower, the sooner.</summary>
    public static int Of(IRecipe recipe)
    {
        if (recipe.Later) return Rest + Long.Length;
        var place = Array.FindIndex(Long, start => recipe.Name.StartsWith(start, StringComparison.Ordinal));
        return place >= 0 ? Rest + place : recipe.Shelf == Shelf.First ? Window : Game;
    }

    /// <summary>The game can't begin before it is there.</summary>
    public static bool IsAwaited(IRecipe recipe) => Of(recipe) is Window or Game;

    /// <summary>The game downloads it; all else it reads where it was made.</summary>
    public static bool IsDownloaded(IRecipe recipe) => recipe.Shelf == Shelf.Download && IsAwaited(recipe);
}
