namespace Ostrel.ContentBuilder.Letters;

/// <summary>The typefaces of the whole interface, each an asset under the name that text styles use.</summary>
sealed class LettersRecipe : IRecipe
{
    public string Name => "skin/letters";
    public string[] Inputs => ["faces"];
    public Shelf Shelf => Shelf.First;

    public void Make(PackageWriter to, Quality quality)
    {
        foreach (var (name, file) in TypefaceFiles.All)
            to.Add(name, AssetType.Font, file);
    }
}
