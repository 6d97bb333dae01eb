using Ostrel.Engine.Space;

namespace Ostrel.Client.Things;

/// <param name="Thing3D">What it looks like; null shows only its number.</param>
/// <param name="Name">Stands below the thing once it is known.</param>
public sealed record ChestThingViewData(int Id, int Count, FigureData? Thing3D, string Name = "");

/// <summary>Fetches what the chests of the day show.</summary>
public sealed class ChestThings
{
    public const string Default = "horseshoe1";

    private const string Package = "scenes/daily_bonus_chests/daily_bonus_scene_things.assetbundle",
        Folder = "assets/assetbundlesources/scenes/dailybonuschests/cheststhings/";

    [Dependency] public AssetLoader Loader { get; init; } = null!;
    [Dependency] public ChestThingDatabase Table { get; init; } = null!;

    /// <summary>Each thing as the chests show it, in the same order.</summary>
    /// <param name="items">Ids and how many.</param>
    public AssetLoadResults Load(IReadOnlyList<TwoIntMessage> items, Action<IReadOnlyList<ChestThingViewData>> whenLoaded)
    {
        var names = items.Select(item => NameOf(item.Value1)).Append(Default).Distinct().Select(GetThingAssetName).ToArray();
        return Loader.LoadAssets([new(Package, EAssetType.Asset, names)], loaded =>
            whenLoaded([.. items.Select(item => new ChestThingViewData(item.Value1, item.Value2, GetThingPrefab(loaded.Assets[0], item.Value1)))]));
    }

    public static string GetThingAssetName(string name) => $"{Folder}{name}.prefab";

    private FigureData? GetThingPrefab(AssetData package, int id) =>
        package.LoadAsset<FigureData>(GetThingAssetName(NameOf(id))) ?? package.LoadAsset<FigureData>(GetThingAssetName(Default));

    private string NameOf(int id) => Table.GetData(id) ?? Default;
}
