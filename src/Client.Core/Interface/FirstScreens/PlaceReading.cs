using Ostrel.Engine.Space;

namespace Ostrel.Client.Interface;

/// <summary>Reads a place beside the game, whatever scene comes or goes meanwhile. A routine waits for it.</summary>
internal sealed class PlaceReading : Wait
{
    private readonly Task _reading;

    public PlaceReading(Stage stage, string name)
    {
        var (reader, log) = (stage.Resolve<IAssetBundleReader>(), stage.Log);
        _reading = stage.Resolve<Background>().Run(() => Place = AssetBundle.Load(reader, log, $"locations/{name}.assetbundle")?.MainAsset as PlaceData);
    }

    public override bool IsOver => _reading.IsCompleted;

    /// <summary>Null when there is no such place.</summary>
    public PlaceData? Place { get; private set; }
}
