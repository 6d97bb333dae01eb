/*
 * Builds from the rows of the world the sprite names that Wanted lists, and looks for each among
 * the sprite rows. Every miss goes to faults with the place of the world's row, so the caller can
 * show them together.
 */
using Ostrel.ContentBuilder.Sprites;

namespace Ostrel.ContentBuilder.Tables;

/// <summary>Whatever has a row in the world has the pictures that the game will ask for.</summary>
static class PictureCheck
{
    /// <summary>
    /// An empty Kind takes all rows of the table. Atlas is only the beginning of an atlas name, so
    /// "thing_atlas-" fits whatever number follows.
    /// </summary>
    private static readonly (string Table, string Kind, string Atlas, string Name)[] Wanted =
    [
        ("things", "", "thing_atlas-", "{key}"),
        ("monsters", "", "race_round_avatars-", "{key}"),
        ("races", "", "race_round_avatars-", "avatar_{id}_h"), ("races", "", "race_round_avatars-", "avatar_{id}_w"),
        ("races", "", "races_default_avatars-", "avatar_{id}_h"), ("races", "", "races_default_avatars-", "avatar_{id}_w"),
        ("races", "", "races_and_classes_atlass", "race_{id}_h"), ("races", "", "races_and_classes_atlass", "race_{id}_w"),
        ("classes", "", "races_and_classes_atlass", "class_{id}"),
        ("people", "npc", "small_npc_faces_atlas", "npc_{id}"), ("people", "", "big_npc_faces_atlas-", "npc_{id}_qs"),
        ("people", "player", "race_round_avatars-", "{key}"),
        ("spells", "", "combat_icons_atlas-", "spell{id}"), ("dodges", "", "combat_icons_atlas-", "dodge{id}"),
        ("spells", "", "enchantment_icons_atlas-", "spell{id}"), ("dodges", "", "enchantment_icons_atlas-", "dodge{id}"),
        ("spells", "", "combat_visualization_atlas-", "spell{id}"),
        ("abilities", "", "square_ability_icons_atlas", "ability_{id}"),
        ("professions", "", "square_ability_icons_atlas", "prof{id}"),
    ];

    public static void Run(WorldTables world, Faults faults)
    {
        // One name may lie in several atlases, hence a lookup. It answers an unknown name with an
        // empty sequence, which becomes a fault and no exception.
        var drawn = SpriteRow.ReadAll().ToLookup(row => row.Name, row => row.Atlas);
        foreach (var (table, kind, atlas, pattern) in Wanted)
            foreach (var row in world[table].Rows.Where(row => kind == "" || row["kind"] == kind))
            {
                // Race 3 gives "avatar_3_h", which must be in a race_round_avatars- atlas and, by
                // another entry, in a races_default_avatars- one.
                var name = pattern.Replace("{id}", row["id"]).Replace("{key}", row["key"]);
                faults.Expect(drawn[name].Any(found => found.StartsWith(atlas, StringComparison.Ordinal)), row.Place, $"there is no picture \"{name}\" in {atlas} (see {SpriteRow.Table})");
            }
    }
}
