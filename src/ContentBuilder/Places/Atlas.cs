/*
 * Ties each place's key to the method that builds its scene, wrapped in a PlaceRecipe. The
 * builders are handed over as delegates, so filling this list builds no scene; that waits until a
 * recipe calls its delegate. One scene class can serve several keys: TownScene and BenchScene do
 * so by daylight, TowerRoomScene by a second method.
 */
using Ostrel.ContentBuilder.Kit;

namespace Ostrel.ContentBuilder.Places;

/// <summary>All places under the keys of the world's table; Windford in the evening has a package of its own.</summary>
public static class Atlas
{
    /// <summary>
    /// Filled once, when the class is first used, so every reader gets the same recipe objects. A
    /// lambda stands where the builder needs a daylight, a plain method name where it needs
    /// nothing. The two travel maps also name TravelMaps.Table as input, because they depend on
    /// more than their code. Entries that set no Shelf keep the one PlaceRecipe gives them.
    /// </summary>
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

        new PlaceRecipe("herring_quay", HarbourScene.Build),
        new PlaceRecipe("crooked_mill", MillScene.Build),

        new PlaceRecipe("fine_workshop", WorkshopScene.Build),
        new PlaceRecipe("second_opinion", TowerRoomScene.BuildSecond),
        new PlaceRecipe("hall_of_banners", BannerHallScene.Build),
        new PlaceRecipe("castle_back_soon", CastleHallScene.Build),
        new PlaceRecipe("complaints_window", ComplaintsScene.Build),
        new PlaceRecipe("mine_enough", MineScene.Build),
        new PlaceRecipe("heap_bench", BenchScene.Build),
        new PlaceRecipe("two_benches", () => BenchScene.Build(Daylight.Noon)),
        new PlaceRecipe("meeting_stump", () => BenchScene.Build(Daylight.Dusk)),

        new PlaceRecipe("ostrel", TravelMaps.Ostrel, inputs: TravelMaps.Table),
        new PlaceRecipe("royal_cellars", TravelMaps.Cellars, inputs: TravelMaps.Table),

        new PlaceRecipe("ruined_court", FightingGroundScene.Build),
        new PlaceRecipe("market_in_uproar", MarketGroundScene.Build),
        new PlaceRecipe("drill_yard", DrillGroundScene.Build),
        new PlaceRecipe("cellar_vault", CellarGroundScene.Build),
        new PlaceRecipe("forest_edge", ForestGroundScene.Build),
        new PlaceRecipe("stony_road", RoadGroundScene.Build),
        new PlaceRecipe("stone_council", HillGroundScene.Build),
    ];
}
