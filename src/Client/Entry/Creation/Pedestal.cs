using Ostrel.Engine.Space;

namespace Ostrel.Client.Entry;

/// <summary>The stone that a hero stands on.</summary>
public static class Pedestal
{
    private const string Package = "characters/pedestal.assetbundle";

    public static void Build(SceneObject stand) => stand.Stage.Resolve<AssetLoader>().LoadAssets([new(Package, EAssetType.Asset)], loaded =>
    {
        if (loaded.Assets[0].GetMainAsset<FigureData>() is { } stone && stand.IsAlive()) FigureBuilder.Build(stand.Stage, stone, stand, fine: true);
    });
}
