using System.Globalization;

namespace Ostrel.Server;

/// <summary>Makes clans as the tables describe them: those of the local heroes, and the beginning of each new one.</summary>
public static class FirstClans
{
    /// <summary>Players found clans with higher numbers.</summary>
    public const int FirstOfPlayers = 1000;

    /// <summary>The clans of the local heroes, in a world that has none yet.</summary>
    public static void Found(World world, IReadOnlyList<Person> locals)
    {
        var clans = world.Get<Clans>();
        foreach (var row in world.Tables["clans"].Rows.Where(row => clans.Find(row.Id) is null))
        {
            var roles = RolesOf(world, row.Id);
            clans.All.Add(new()
            {
                Id = row.Id, Name = row.Said("name"), Emblem = EmblemOf(row), Rating = row.Int("rating"), Leader = row.Int("leader"), OpenFrom = row.Int("level"),
                Roles = roles, Members = locals.Where(local => local.Local!.Int("clan") == row.Id).ToDictionary(local => local.Id, local => (local.Id == row.Int("leader") ? roles[0] : roles[^1]).Id),
            });
            foreach (var relation in row.List("relations").Select(entry => entry.Split(':').Select(Number).ToArray()))
                clans.Relate(row.Id, relation[0], (ClanRelationKind)relation[1]);
        }
    }

    /// <param name="clan">0 for one that a player founds.</param>
    public static List<ClanRole> RolesOf(World world, int clan) =>
        [.. from row in world.Tables["posts"].Rows
            where row["clan"] == "" || row.Int("clan") == clan
            select new ClanRole(row.Id, row.Said("name"), row.Int("prestige"), [.. row.List("rights").Select(Number)])];

    /// <summary>Sign, pattern, and the colours of sign, pattern and ground.</summary>
    private static int EmblemOf(TableRow clan)
    {
        var parts = clan.List("emblem").Select(Number).ToArray();
        return parts[0] | parts[1] << 7 | parts[2] << 14 | parts[3] << 19 | parts[4] << 24;
    }

    private static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}
