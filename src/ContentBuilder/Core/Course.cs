namespace Ostrel.ContentBuilder.Core;

/// <summary>When a package is made, and with that where it lies: what is made later ships with the program.</summary>
static class Course
{
    /// <summary>
    /// What takes long, in the order in which a new player meets it. The game begins without it, and whoever is quicker than the
    /// builder waits for just the package that he needs.
    /// </summary>
    private static readonly string[] Long =
    [
        "locations/windford", // by day, and in the evening behind the first screen
        "things/", "skin/music", "locations/market_in_uproar", "bots/", "locations/", "sounds/bgmusic/",
    ];

    private const int Window = 0, Game = 1, Rest = 2;

    /// <summary>The lower, the sooner.</summary>
    public static int Of(IRecipe recipe)
    {
        if (recipe.Later) return Rest + Long.Length;
        var place = Array.FindIndex(Long, start => recipe.Name.StartsWith(start, StringComparison.Ordinal));
        return place >= 0 ? Rest + place : recipe.Shelf == Shelf.First ? Window : Game;
    }

    /// <summary>The game can't begin before it is there.</summary>
    public static bool IsAwaited(IRecipe recipe) => Of(recipe) < Rest;

    /// <summary>The game downloads it; all else it reads where it was made.</summary>
    public static bool IsDownloaded(IRecipe recipe) => recipe.Shelf == Shelf.Download && IsAwaited(recipe);
}
