using Ostrel.Engine.Space;

namespace Ostrel.ContentBuilder.Figures;

/// <summary>Makes one package of figures or clothes.</summary>
public sealed class FigureRecipe(string name, Action<PackageWriter, Quality> make) : IRecipe
{
    /// <summary>What the game looks for in a package of clothes.</summary>
    private const string Meshes = "assets/rendererobject.prefab", Bones = "assets/bonenames.asset";

    public string Name => name;

    public string[] Inputs => ["src/ContentBuilder/Kit", "src/Engine/Space/Formats", "src/Engine/Space/Rays", "src/Engine/Space/Figures/FigureMerge.cs", "src/Engine/Space/Figures/Folds.cs"];

    public void Make(PackageWriter to, Quality quality) => make(to, quality);

    /// <summary>A package with one figure.</summary>
    public static FigureRecipe Of(string name, Func<Quality, FigureData> make) => new(name, (to, quality) =>
    {
        to.Main = name;
        to.Add(name, AssetType.Figure, make(quality).ToBytes());
    });

    /// <summary>A package with something to wear, and the names of the bones that each of its meshes hangs on.</summary>
    public static FigureRecipe ToWear(string name, Func<Quality, IEnumerable<FigurePart>> make) => new(name, (to, quality) =>
    {
        FigurePart[] parts = [.. make(quality)];
        to.Main = Meshes;
        to.Add(Meshes, AssetType.Figure, new FigureData(name, parts).ToBytes());
        to.Add(Bones, AssetType.Strings, BoneNames.Write(parts));
    });
}
