/*
 * Brings a travel map to the screen in three steps, each using fields that the one before has
 * filled. GetAssetDataToLoad gives the vertices and edges to the GlobalMapController and lists the
 * packages to read. AssetDataLoaded builds the TravelMap from the results, and AfterLocationLoaded
 * hands it to the same controller. Camps are kept on their monster's package, so a figure that was
 * read once can be put at each of them.
 */
using Ostrel.Client.World;
using Ostrel.Engine.Space;

namespace Ostrel.Client.Travel;

/// <summary>Builds a travel map: the land, its places, and a monster at each camp.</summary>
public sealed class GlobalMapLocationLoadController : ILocationLoadController, IDependent
{
    private GlobalMapController _gmc = null!;
    /// <summary>
    /// Stays null while no land has been read; AfterLocationLoaded then leaves out Init.
    /// </summary>
    private TravelMap? _map;
    private string? _largeMap;

    [Dependency] public Stage Stage { get; init; } = null!;
    [Dependency] public RaceDatabase Races { get; init; } = null!;

    /// <summary>A monster's package, with all camps where it stands.</summary>
    private sealed class UndergroundMonsterAssetData(string assetName) : AssetData(assetName, EAssetType.Character)
    {
        public List<CombatVertex> Camps { get; } = [];
    }

    public void OnInjected() { }
    public void OnDestroy() { }

    public IReadOnlyList<AssetData> GetAssetDataToLoad(LocationMap map)
    {
        _gmc = Stage.ResolveController<GlobalMapController>()!;
        (_gmc.Vertices, _gmc.Edges) = (map.Vertices ?? [], map.Edges ?? new Edge?[0, 0]);
        List<AssetData> packages = [.. map.MapElements.Where(element => element.IsTarvoElement).Select(element => new AssetData(element.Path!, EAssetType.SceneObject))];
        // The large map mostly shows the same land, which is read once.
        if (map.GlobalMapAsset is { } large && !packages.Exists(package => package.AssetName == large)) packages.Add(new(large, EAssetType.GlobalMap));
        // Kept even if no package was added for it, since AssetDataLoaded finds the large map by
        // this name among the land's packages too.
        _largeMap = map.GlobalMapAsset;
        foreach (var camp in _gmc.Vertices.OfType<CombatVertex>())
        {
            // A camp shows its first monster; one with a null or empty list gets no package.
            if (camp.Monsters is not [var first, ..]) continue;
            if (Races.GetData(first.Race) is not { } race)
            {
                Stage.Log.Error($"Race {first.Race} not found");
                continue;
            }
            var name = $"bots/{race.Model}.assetbundle";
            // Camps whose races have the same model share one package: the first camp adds it, the
            // second finds it and only joins its Camps.
            var package = packages.OfType<UndergroundMonsterAssetData>().FirstOrDefault(known => known.AssetName == name);
            if (package is null) packages.Add(package = new(name));
            package.Camps.Add(camp);
        }
        return packages;
    }

    public void AssetDataLoaded(AssetLoadResults results)
    {
        // Without a land nothing below can be built, so _map is left alone.
        if (results.Assets.FirstOrDefault(asset => asset.AssetType == EAssetType.SceneObject)?.GetMainAsset<PlaceData>() is not { } land) return;
        var map = TravelMap.Build(Stage, land);
        foreach (var vertex in _gmc.Vertices)
            if (vertex is not null && !map.Add(vertex, _gmc.NameOf(vertex))) Stage.Log.Warning($"Waypoint not found for vertex {vertex.Id}");
        foreach (var package in results.Assets.OfType<UndergroundMonsterAssetData>())
        {
            if (package.GetMainAsset<FigureData>() is not { } monster) continue;
            // A camp without a VertexGameObject has nowhere to put the figure. The others all get
            // one, active only where BackIn is 0.
            foreach (var camp in package.Camps)
                if (camp.VertexGameObject is not null) TravelMap.Guard(camp, monster).Active = camp.BackIn == 0;
        }
        // When the land doubles as the large map, both are the same asset and stands is true.
        if (results.Assets.FirstOrDefault(asset => asset.AssetName == _largeMap)?.GetMainAsset<PlaceData>() is { } large) Stage.ResolveController<OverviewMapController>()?.Take(large, stands: large == land);
        _map = map;
    }

    /// <summary>The map shows itself when the hero is dressed.</summary>
    public bool AfterLocationLoaded()
    {
        if (_map is not null) _gmc.Init(_map);
        return false;
    }
}
