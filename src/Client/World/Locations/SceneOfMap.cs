/*
 * Chooses the scene for a map from its type, and for static maps also from its id. Travel maps and
 * fights have one scene each, whatever their id; an unknown type throws InvalidMapException.
 */
namespace Ostrel.Client.World;

/// <summary>Which scene shows a map.</summary>
public static class SceneOfMap
{
    /// <summary>
    /// Written by scene for reading, then turned round for lookup by map id. An id may stand in one
    /// row only, as ToDictionary throws on a second one when the class is first used. An id that is
    /// not listed gets the common scene: 83 gives ClanList, 84 gives StaticLocation.
    /// </summary>
    private static readonly Dictionary<int, ETarvoScene> _idToLevelNameMap = new (ETarvoScene Scene, int[] Maps)[]
    {
        (ETarvoScene.ChaoticAnnounceLocation, [14]),
        (ETarvoScene.ChaoticWait, [15, 20, 120, 161, 181, 202, 207, 232, 248]),
        (ETarvoScene.QuestAnnounceLocation, [130]),
        (ETarvoScene.QuestCombatWait, [129]),
        (ETarvoScene.TeamAnnounceLocation, [19, 160, 180, 201, 206, 334, 382]),
        (ETarvoScene.ClanList, [83]),
        (ETarvoScene.Mine,
            [94, 97, 100, 103, 106, 109, 112, 115, 118, 122, 147, 149, 151, 230, 233, 238, 240, 244, 246, 251, 291, 294, 300, 371, 373, 375, 401, 405, 409, 416, 419, 422, 426]),
        (ETarvoScene.ArtWorkshop, [461]),
        (ETarvoScene.Assassinations, [79]),
    }.SelectMany(row => row.Maps, (row, map) => (row.Scene, map)).ToDictionary(pair => pair.map, pair => pair.Scene);

    /// <param name="mapId">Decides only among maps without fights and travels.</param>
    public static ETarvoScene Find(int mapType, int mapId) => mapType switch
    {
        MapTypes.GLOBAL_MAP => ETarvoScene.GlobalMapLocation,
        MapTypes.COMBAT => ETarvoScene.CombatLocation,
        MapTypes.STATIC => _idToLevelNameMap.GetValueOrDefault(mapId, ETarvoScene.StaticLocation),
        _ => throw new InvalidMapException("Invalid map type"),
    };
}

/// <summary>Thrown for a place of which this client knows nothing.</summary>
public sealed class InvalidMapException(string? message = null, Exception? cause = null) : Exception(message, cause);
