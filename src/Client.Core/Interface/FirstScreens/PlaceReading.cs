using Ostrel.Engine.Space;

namespace Ostrel.Client.Interface;

/// <summary>
/// Reads a place beside the game, whatever scene comes or goes meanwhile. A routine waits for it: on the first start also until it
/// has been made.
/// </summary>
internal sealed class PlaceReading : Wait
{
    private readonly string _package;
    private readonly IProgram _program;
    private readonly Func<Task> _read;
    private Task? _reading;
    private PlaceData? _place;

    public PlaceReading(Stage stage, string name)
    {
        (_package, _program) = ($"locations/{name}.assetbundle", stage.Resolve<IProgram>());
        var (reader, log, beside) = (stage.Resolve<IAssetBundleReader>(), stage.Log, stage.Resolve<Background>());
        _read = () => beside.Run(() => { _place = AssetBundle.Load(reader, log, _package)?.MainAsset as PlaceData; });
        if (IsMade) _reading = _read();
    }

    /// <summary>True if the package is made, so that reading it is quick.</summary>
    public bool IsMade => _program.ShareMade(_package) is null;

    public override bool IsOver => (_reading ??= IsMade ? _read() : null) is { IsCompleted: true };

    /// <summary>
    /// The place that was read; null if there is none. Only the first call gets it, so that its data can leave the memory once they are on
    /// the graphics card.
    /// </summary>
    public PlaceData? Take()
    {
        var place = _place;
        _place = null;
        return place;
    }
}
