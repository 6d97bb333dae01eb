/*
 * Turns the used_by column of the sounds into an index from use and id to the sound's row. The
 * constructor checks everything and throws at the first wrong entry, so Music and Of can rely on
 * the index.
 */
using System.Globalization;

namespace Ostrel.ContentBuilder.Tables;

/// <summary>Reads who uses a sound: "music:2" is the music of place 2, "steps:40" the steps of monster 40.</summary>
sealed class SoundUses
{
    /// <summary>
    /// The key doesn't say which table the id is from: a race and a monster with the same id share
    /// a sound.
    /// </summary>
    private readonly Dictionary<(string Use, int Id), SheetRow> _uses = [];

    public SoundUses(Sheet sounds, WorldTables world)
    {
        foreach (var row in sounds.Rows)
            foreach (var use in row["used_by"].Split('|', StringSplitOptions.RemoveEmptyEntries))
            {
                if (use.Split(':') is not [var kind, var number] || !int.TryParse(number, CultureInfo.InvariantCulture, out var id))
                    throw row.Wrong("used_by", "a list of use:id");
                // Any use but music may belong to a race or a monster, and one match is enough.
                string[] tables = kind == "music" ? ["places"] : ["races", "monsters"];
                if (tables.All(table => world.Find(table, id) == null))
                    throw new BrokenContent(row.Place, $"{use} is not in {string.Join(" or ", tables)}");
                // A sound may have many uses, but a use of one id has a single sound.
                if (!_uses.TryAdd((kind, id), row))
                    throw new BrokenContent(row.Place, $"{use} has a sound already");
            }
    }

    public IEnumerable<(int Place, string Name, float Volume)> Music() =>
        _uses.Where(use => use.Key.Use == "music").OrderBy(use => use.Key.Id).Select(use => (use.Key.Id, use.Value["name"], use.Value.Float("volume")));

    public string Of(string use, SheetRow who) =>
        _uses.TryGetValue((use, who.Int("id")), out var row) ? row["name"] : throw new BrokenContent(who.Place, $"{who["key"]} has no sound for its {use}: name one in content/sounds.tsv");
}
