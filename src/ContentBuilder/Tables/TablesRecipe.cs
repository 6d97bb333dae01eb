/*
 * Checks the world's tables and then writes the package of data tables from them, the sounds, the
 * chests, the keepers and the atlases. Make lets three checks gather their faults and stops if
 * there are any, and only then builds rows, because some of the row builders rely on what was
 * checked. Each row is an array of column names and values made by Row, and Add turns a whole
 * table into one asset.
 */
namespace Ostrel.ContentBuilder.Tables;

/// <summary>
/// The game's data tables. The server does not send what stands here: models and sounds of races, who has which face, who keeps
/// which house, loot, music of places, and where each sprite lies in the large atlases.
/// </summary>
sealed class TablesRecipe : IRecipe
{
    private const string Sounds = "content/sounds.tsv", Chests = "content/chest_things.tsv", Keepers = "content/keepers.tsv";

    public string Name => "database/database";
    public string[] Inputs => [WorldTables.Folder, Sounds, Chests, Keepers, .. AtlasTable.Inputs];

    public void Make(PackageWriter to, Quality quality)
    {
        var world = WorldTables.Read();
        var faults = new Faults();
        WorldCheck.Run(world, faults);
        PictureCheck.Run(world, faults);
        // The names come from the recipes and not from a folder of finished packages, so figures
        // and skins need not be built yet.
        ModelCheck.Run(world, Cookbook.Recipes.Select(recipe => recipe.Name).ToHashSet(), faults);
        // This has to stay ahead of the tables: Loot takes it for granted that each thing it names
        // exists.
        faults.ThrowIfAny();

        var sounds = new SoundUses(Sheet.Read(Sounds), world);
        Add(to, "atlases_database", AtlasTable.Rows());
        Add(to, "class_skills", ClassSkills(world));
        Add(to, "locations", sounds.Music().Select(music => Row(("id", music.Place), ("backgroundSound", music.Name), ("bgSoundVolume", music.Volume))));
        Add(to, "loot", world["monsters"].Rows.SelectMany(monster => Loot(world, monster)));
        // Races and monsters share one table. A race gets level 1, rating 100 and its "_h" avatar,
        // a monster its own numbers and its key as avatar. PictureCheck has looked for both names
        // in the round avatars.
        Add(to, "race", world["races"].Rows.Select(race => Race(race, $"avatar_{race["id"]}_h", 1, 100, sounds))
            .Concat(world["monsters"].Rows.Select(monster => Race(monster, monster["key"], monster.Int("level"), monster.Int("rating"), sounds))));
        // States keep their picture's name as id, while thing 12 with the key bow_0004 becomes
        // "thing12" with the name "bow_0004".
        Add(to, "icons", AtlasTable.States().Select(name => Row(("id", name), ("name", name)))
            .Concat(world["things"].Rows.Select(thing => Row(("id", $"thing{thing["id"]}"), ("name", thing["key"])))));
        Add(to, "chest_things", Sheet.Read(Chests).Rows.Select(row => Row(("id", row.Int("thing")), ("name", row["object"]))));
        Add(to, "keepers", Sheet.Read(Keepers).Rows.Select(row => Row(("place", Known(world, row, "place", "places")), ("person", Known(world, row, "person", "people")))));
        Add(to, "people", world["people"].Rows.Select(person => Row(("face", $"npc_{person["id"]}"), ("figure", person["key"]))));
        Add(to, "thing_recolor", world["things"].Rows.Where(thing => thing["colours"] != "").Select(Recolouring));
    }

    private static void Add(PackageWriter to, string name, IEnumerable<IEnumerable<(string, object)>> rows) => to.Add(name, AssetType.Table, SheetJson.Write(rows));

    /// <summary>
    /// Chests and keepers lie outside the world's folder, so WorldCheck doesn't see their ids.
    /// Those of the keepers are checked here, and the first unknown one throws.
    /// </summary>
    private static int Known(WorldTables world, SheetRow row, string column, string table) =>
        world.Find(table, row.Int(column)) is null ? throw row.Wrong(column, $"an id of {table}.tsv") : row.Int(column);

    private static (string, object)[] Row(params (string, object)[] fields) => fields;

    /// <summary>
    /// Serves rows of two sheets: the model column is used if the sheet has one, even when the cell
    /// is empty, and otherwise the key is the model.
    /// </summary>
    private static (string, object)[] Race(SheetRow row, string avatar, int level, int rating, SoundUses sounds) =>
        Row(("race", row.Int("id")), ("level", level), ("rating", rating), ("model", row.Sheet.Columns.Contains("model") ? row["model"] : row["key"]),
            ("strikeSound", sounds.Of("strike", row)), ("startAttackSound", sounds.Of("attack", row)), ("deathSound", sounds.Of("death", row)), ("stepsSound", sounds.Of("steps", row)),
            ("avatarAtlasSpriteName", avatar));

    /// <summary>An entry is thing:odds, or thing:odds:profession for what only a craftsman finds.</summary>
    private static IEnumerable<(string, object)[]> Loot(WorldTables world, SheetRow monster) => WorldTables.Entries(monster, "loot").Select(entry =>
    {
        // Never null here, since WorldCheck has looked up the loot of all monsters among the
        // things.
        var thing = world.Find("things", entry[0])!;
        // "1103:4:1" is thing 1103 with odds 4 for profession 1, at ability level 1. "1103:4" has
        // no third number, so profession and level are both 0. The odds can't be left out, as
        // entry[1] is read without asking.
        var profession = entry.ElementAtOrDefault(2);
        return Row(("thingId", entry[0]), ("image", thing["key"]), ("rarity", thing.Int("rarity")), ("probability", entry[1]),
            ("ability", profession), ("abilityLevel", profession == 0 ? 0 : 1), ("race", monster.Int("id")));
    });

    private static IEnumerable<(string, object)[]> ClassSkills(WorldTables world)
    {
        var skills = world["abilities"].Rows.Where(row => row["tree"] != "").ToArray();
        foreach (var skill in skills)
        {
            var node = skill.Int("node");
            // The parent is the node one lower in the same class and tree; node 2 may also hang
            // from a node 1 of the tree "both". So node 3 looks only for node 2 of its own tree,
            // and a node without a parent gets parentId 0.
            var parent = skills.FirstOrDefault(row => row["class"] == skill["class"] && row.Int("node") == node - 1 && (row["tree"] == skill["tree"] || node == 2 && row["tree"] == "both"));
            yield return Row(("id", skill.Int("id")), ("active", skill["phase"] != ""), ("parentId", parent?.Int("id") ?? 0), ("elite", skill["tree"] == "elite"),
                ("addSubclass", 0), ("excludeSubclass", 0), ("needSubclass", 0));
        }
    }

    /// <summary>
    /// Exactly three parts are taken; two or four throw. Make has already left out things with an
    /// empty cell.
    /// </summary>
    private static (string, object)[] Recolouring(SheetRow thing) => thing["colours"].Split('|') is [var first, var second, var third]
        ? Row(("id", thing.Int("id")), ("color1", first), ("color2", second), ("color3", third))
        : throw thing.Wrong("colours", "three colours");
}
