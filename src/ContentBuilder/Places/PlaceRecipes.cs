using Ostrel.ContentBuilder.Kit;

namespace Ostrel.ContentBuilder.Places;

/// <summary>All places under the keys of the world's table; Windford and its Fair have a package of their own for the evening.</summary>
public static class PlaceRecipes
{
    public static IEnumerable<IRecipe> Recipes { get; } =
    [
        new PlaceRecipe("windford", () => TownScene.Build(Daylight.Noon)),
        // These two lie behind screens that have to stand before anything is downloaded.
        new PlaceRecipe("windford_dusk", () => TownScene.Build(Daylight.Dusk)) { Shelf = Shelf.Program },
        new PlaceRecipe("half_price_halt", HaltScene.Build) { Shelf = Shelf.Program },
        new PlaceRecipe("smithy", SmithyScene.Build),
        new PlaceRecipe("magic_tower", TowerRoomScene.Build),
        new PlaceRecipe("storehouse", StoreroomScene.Build),
        new PlaceRecipe("fair", FairScene.Build),
        new PlaceRecipe("hall_of_banners", BannerHallScene.Build),
        new PlaceRecipe("market_in_uproar", MarketGroundScene.Build),
        new PlaceRecipe("royal_cellars", TravelMaps.Cellars, TravelMaps.Table),
        new PlaceRecipe("cellar_vault", CellarGroundScene.Build),
        new PlaceRecipe("crooked_mill", MillScene.Build),

        // From here on the game can begin: the nearest first.
        Later("fair_dusk", FairScene.BuildEvening),
        Later("drill_yard", DrillGroundScene.Build),
        Later("ostrel", TravelMaps.Ostrel, TravelMaps.Table),
        Later("mine_enough", MineScene.Build),
        Later("heap_bench", BenchScene.Build),
        Later("two_benches", () => BenchScene.Build(Daylight.Noon)),
        Later("meeting_stump", () => BenchScene.Build(Daylight.Dusk)),
        Later("ruined_court", FightingGroundScene.Build),
        Later("forest_edge", ForestGroundScene.Build),
        Later("complaints_window", ComplaintsScene.Build),
        Later("stony_road", RoadGroundScene.Build),
        Later("fine_workshop", WorkshopScene.Build),
        Later("herring_quay", HarbourScene.Build),
        Later("castle_back_soon", CastleHallScene.Build),
        Later("second_opinion", TowerRoomScene.BuildSecond),
        Later("stone_council", HillGroundScene.Build),
    ];

    private static PlaceRecipe Later(string name, Func<Place> build, params string[] inputs) => new(name, build, inputs) { Shelf = Shelf.Program, Later = true };
}
