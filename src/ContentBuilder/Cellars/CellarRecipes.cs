using Ostrel.ContentBuilder.Places;

namespace Ostrel.ContentBuilder.Cellars;

/// <summary>
/// Rooms of the Royal Cellars in which one fights. Each is the common vault, full of what the room is named after: who adds one writes
/// a <see cref="Larder"/>, and no other place has to be baked again.
/// </summary>
static class CellarRecipes
{
    public static IEnumerable<IRecipe> Recipes { get; } = [Room("pickle_ground", Larder.Pickles), Room("cheese_ground", Larder.Cheeses), Room("jam_ground", Larder.Jams)];

    private static PlaceRecipe Room(string name, Larder larder) =>
        new(name, () => larder.Fill(CellarGroundScene.Build()), "src/ContentBuilder/Cellars") { Shelf = Shelf.Program, Later = true };
}
