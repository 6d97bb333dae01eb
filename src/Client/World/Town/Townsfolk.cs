using Ostrel.Engine.Space;

namespace Ostrel.Client.World;

/// <summary>The people who stand in a place. Their models are loaded after it, each for the spot that bears the person's name.</summary>
public sealed class Townsfolk : Component
{
    private readonly Dictionary<string, SceneObject> _spots = [];

    /// <summary>Spots without a name, for players and local heroes who are here.</summary>
    public List<SceneObject> FreeSpots { get; } = [];

    /// <summary>True when all models that exist are loaded.</summary>
    public bool IsReady { get; private set; }

    public static Townsfolk Build(SceneObject place, IReadOnlyList<Stand> stands)
    {
        var folk = place.Add<Townsfolk>();
        foreach (var stand in stands)
        {
            var spot = place.Add(stand.Name);
            if (stand.Name == "") folk.FreeSpots.Add(spot);
            else folk._spots[stand.Name] = spot;
            (spot.Transform.LocalPosition, spot.Transform.LocalDegrees, spot.Transform.LocalScale) = (stand.At, new(0, stand.Heading, 0), new(stand.Size));
        }
        return folk;
    }

    /// <param name="isHere">Whether the person can be seen, and clicked.</param>
    public void Show(string name, bool isHere)
    {
        if (_spots.TryGetValue(name, out var spot)) spot.Active = isHere;
    }

    protected override void OnStarted() => this.Resolve<AssetLoader>().LoadAssets(
        [.. _spots.Keys.Select(name => new AssetData($"bots/{name}.assetbundle", EAssetType.Character))], EPriority.HIGH, Arrive);

    private void Arrive(AssetLoadResults results)
    {
        IsReady = true;
        foreach (var (asset, spot) in results.Assets.Zip(_spots.Values))
        {
            if (asset.GetMainAsset<FigureData>() is not { } figure) continue;
            FigureBuilder.Build(Stage, figure, spot).Add<SoftShadow>();
        }
    }
}
