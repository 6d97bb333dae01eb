/*
 * Bakes three packages: the five chests on their pillars, a single chest without one, and the
 * gifts. Each recipe hands a function to ChestRecipe, which runs it on the package writer when the
 * package is made. Chests are put together here from the meshes of Chest and a skeleton, gifts
 * from the shapes of Gifts.
 */
using Ostrel.ContentBuilder.Figures;
using Ostrel.Engine.Space;

namespace Ostrel.ContentBuilder.Chests;

/// <summary>The presents of a day: five chests, the small one that waits in the corner of the window, and what lies in them.</summary>
static class ChestRecipes
{
    private const string Folder = "scenes/daily_bonus_chests/", Things = "assets/assetbundlesources/scenes/dailybonuschests/cheststhings/",
        Table = "content/chest_things.tsv";

    /// <summary>Each day a richer one.</summary>
    private static readonly ChestLook[] Looks =
    [
        new(0.80f, "#8A7355", "#8B949C"),
        new(0.88f, "#8C5A30", "#B08A52"),
        new(0.96f, "#3F7A45", "#C39A55", "#F0C04A", 1),
        new(1.04f, "#2B8087", "#D6AC5C", "#7FF0E0", 1),
        new(1.14f, "#A8323A", "#EBBE5A", "#7FE9FF", 3),
    ];

    public static IEnumerable<IRecipe> All =>
    [
        new ChestRecipe(Folder + "daily_bonus_scene", static to =>
        {
            to.Main = "chest_3";
            // The index counts from 0 and the names from 1, so Looks[2] becomes chest_3, the main
            // one. The index is also the pillar's seed.
            foreach (var (i, look) in Looks.Index()) to.Add($"chest_{i + 1}", AssetType.Figure, OnPillar($"chest_{i + 1}", look, i).ToBytes());
        }),
        new ChestRecipe(Folder + "daily_bonus_scene_button", static to =>
        {
            to.Main = "chest";
            to.Add("chest", AssetType.Figure, Alone("chest", Looks[3]).ToBytes());
        }),
        new ChestRecipe(Folder + "daily_bonus_scene_things", static to =>
        {
            // A row that names an unknown gift stops the baking before anything is added. A gift
            // without a row is baked all the same.
            foreach (var row in Sheet.Read(Table).Rows)
                if (!Gifts.All.ContainsKey(row["object"])) throw row.Wrong("object", $"one of {string.Join(", ", Gifts.All.Keys)}");
            foreach (var (name, make) in Gifts.All)
                to.Add($"{Things}{name}.prefab", AssetType.Figure, new FigureData(name, [Part(make().Shaded(40).Lit().Mesh(name))]).ToBytes());
        }),
    ];

    private static FigureData Alone(string name, ChestLook look)
    {
        var chest = new Chest(look);
        return new(name, [Part(chest.Body()), Part(chest.Cushion()), Part(chest.Lid())]) { Skeleton = new(["chest", "lid"], [-1, 0], [default, chest.Hinge]) };
    }

    private static FigureData OnPillar(string name, ChestLook look, int seed)
    {
        var chest = new Chest(look);
        return new(name, [Part(Pillar.Make(seed)), Part(chest.Body()), Part(chest.Cushion()), Part(chest.Lid())])
        {
            // The numbers are the parents' places in the list, -1 for none: the lid follows the
            // chest, and the chest the pillar. The names must be those that Chest gives its
            // meshes.
            Skeleton = new(["pillar", "chest", "lid"], [-1, 0, 1], [default, default, chest.Hinge]),
        };
    }

    private static FigurePart Part(MeshData mesh) => new(mesh, MaterialData.Plain, Fine: true);

    private sealed class ChestRecipe(string name, Action<PackageWriter> make) : IRecipe
    {
        public string Name => name;
        public string[] Inputs => [Table, "src/ContentBuilder/Figures/Shapes", "src/ContentBuilder/Kit/Pack.cs", "src/Engine/Space/Formats", "src/Engine/Space/Figures/Folds.cs"];
        /// <summary>
        /// The quality is ignored: the meshes are the same for each.
        /// </summary>
        public void Make(PackageWriter to, Quality quality) => make(to);
    }
}
