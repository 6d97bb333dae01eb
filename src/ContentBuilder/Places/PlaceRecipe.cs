using Ostrel.ContentBuilder.Kit;
using Ostrel.Engine.Space;

namespace Ostrel.ContentBuilder.Places;

/// <summary>Builds and bakes one place.</summary>
public sealed class PlaceRecipe(string name, Func<Place> build, params string[] inputs) : IRecipe
{
    public string Name => "locations/" + name;

    public string[] Inputs => ["src/ContentBuilder/Kit", "src/Engine/Space/Formats", "src/Engine/Space/Rays", .. inputs];

    public Shelf Shelf { get; init; } = Shelf.Download;

    /// <summary>Made last, as new players don't come here soon. It ships with the program; a player who is quicker than the builder waits for it.</summary>
    public bool Later { get; init; }

    /// <summary>The place before its light is worked out, which takes most of the time.</summary>
    public Place Build() => build();

    public void Make(PackageWriter to, Quality quality)
    {
        to.Main = name;
        to.Add(name, AssetType.Place, PlaceBaker.Bake(name, Build(), quality == Quality.Final ? 72 : 16).ToBytes());
    }
}
