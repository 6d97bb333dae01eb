namespace Ostrel.ContentBuilder.Core;

/// <summary>
/// Makes one package. It is made again when something changed in the recipe's own folder of sources or in <see cref="Inputs"/>.
/// Recipes run side by side, so they share nothing that changes; the same inputs give the same bytes.
/// </summary>
public interface IRecipe
{
    /// <summary>The package's name as the game asks for it, without an ending: "atlases/items".</summary>
    string Name { get; }

    /// <summary>
    /// Files and folders that the result depends on, from the top of the repository: "content/texts", "src/ContentBuilder/Kit".
    /// Sources in the folder of the recipe itself need not be named.
    /// </summary>
    string[] Inputs { get; }

    /// <summary>Where the package goes, unless it takes so long that the game begins without it: see <see cref="Course"/>.</summary>
    Shelf Shelf => Shelf.Download;

    /// <summary>Made last, when the game is played already: nobody gets there in the first minutes.</summary>
    bool Later => false;

    void Make(PackageWriter to, Quality quality);
}

public enum Shelf
{
    /// <summary>Ships with the program, and the very first window waits for it: keep it to a few seconds.</summary>
    First,
    /// <summary>Ships with the program.</summary>
    Program,
    /// <summary>Downloaded by the game, like most of its content.</summary>
    Download,
}

/// <summary>Draft is for tests and a quick look while working on a recipe; players get Final.</summary>
public enum Quality
{
    Draft,
    Final,
}
