/*
 * Loads a bundle in a routine once the component starts, and builds the figure found in it onto
 * the component's own object; without figure data no stone appears.
 */
using Ostrel.Engine.Space;

namespace Ostrel.Client.Entry;

/// <summary>The stone that a hero stands on.</summary>
public sealed class Pedestal : Component
{
    private const string Package = "characters/pedestal.assetbundle";

    protected override void OnStarted() => Run(Build());

    private IEnumerator<Wait> Build()
    {
        var loading = this.Resolve<AssetLoader>().LoadAssets([new(Package, EAssetType.Asset)], null);
        yield return loading;
        if (loading.Assets[0].GetMainAsset<FigureData>() is { } stone) FigureBuilder.Build(Stage, stone, Object, fine: true);
    }
}
