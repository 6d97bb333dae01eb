using Ostrel.ContentBuilder.Kit;
using Ostrel.ContentBuilder.Tables;

namespace Ostrel.ContentBuilder.Places;

/// <summary>The maps that heroes travel on. Scenes call their spots by the keys of the world's table; the game counts them.</summary>
public static class TravelMaps
{
    public const string Table = "content/world/places.tsv";

    public static Place Cellars() => Counted(CellarMapScene.Build(), 1000);
    public static Place Ostrel() => Counted(TravelMapScene.Build(), 1002);

    /// <summary>Gives each spot the number that the map has for it, and writes its name over it.</summary>
    static Place Counted(Place place, int map)
    {
        var spots = WorldTables.Read()["places"].Rows.Where(row => row["map"] == $"{map}").ToDictionary(row => row["key"], row => row["vertex"]);
        for (int i = 0; i < place.Roads.Count; i++) place.Roads[i] = place.Roads[i] with { From = spots[place.Roads[i].From], To = spots[place.Roads[i].To] };
        foreach (var model in place.Models.Where(model => model.Clickable))
        {
            string key = model.Name;
            model.Name = spots.Remove(key, out string? number) ? number : throw new BrokenContent(Table, $"map {map} has no \"{key}\", but its scene does");
            place.Captioned(model, key);
        }
        return spots.Count == 0 ? place : throw new BrokenContent(Table, $"map {map} has \"{spots.First().Key}\", but its scene doesn't");
    }
}
