namespace Ostrel.Client.World;

/// <summary>Builds a place into its scene. Every scene of a place has one among its controllers.</summary>
public interface ILocationLoadController : IController
{
    /// <summary>Which packages the place needs.</summary>
    IReadOnlyList<AssetData> GetAssetDataToLoad(LocationMap map);

    /// <summary>Builds the place from the loaded packages.</summary>
    void AssetDataLoaded(AssetLoadResults results);

    /// <summary>True when the player may see the place now; false when the place closes the loading screen itself, later.</summary>
    bool AfterLocationLoaded();

    /// <summary>Whether there is something to look at: a place may take some frames to its first picture.</summary>
    bool IsSeen => true;
}
