/*
 * Compares the names of all recipes with the world's monsters, people and worn things, so a
 * missing figure or skin is found before anything is written. Run only adds to faults and leaves
 * the throwing to its caller.
 */
namespace Ostrel.ContentBuilder.Tables;

/// <summary>Whoever is met has a figure, and whatever is worn has a shape.</summary>
static class ModelCheck
{
    private static readonly string[] Fittings = ["_left", "_right", "_man", "_woman"];

    public static void Run(WorldTables world, IReadOnlySet<string> packages, Faults faults)
    {
        var skins = packages.Select(SkinOf).ToHashSet();
        foreach (var monster in world["monsters"].Rows)
            faults.Expect(packages.Contains($"bots/{monster["model"]}"), monster.Place, $"there is no figure \"bots/{monster["model"]}\"");
        foreach (var person in world["people"].Rows)
            faults.Expect(packages.Contains($"bots/{person["key"]}"), person.Place, $"there is no figure \"bots/{person["key"]}\"");

        // A thing without a skin has nothing to look up.
        foreach (var thing in world["things"].Rows.Where(thing => thing["skin"] != ""))
            faults.Expect(skins.Contains(thing["skin"]), thing.Place, $"no recipe makes the skin \"{thing["skin"]}\"");
    }

    /// <summary>"things/helms/helm_0037_man_elves" and "things/weapons/bow_0004_left" are fittings of helm_0037 and bow_0004.</summary>
    private static string SkinOf(string package)
    {
        var name = package.Split('/')[^1];
        // The first fitting of the list that stands past index 0 cuts the name: "_man" is at 9 in
        // "helm_0037_man_elves", which leaves "helm_0037". With none found the default 0 keeps the
        // whole name.
        return Fittings.Select(fitting => name.IndexOf(fitting, StringComparison.Ordinal)).FirstOrDefault(at => at > 0) is > 0 and var end ? name[..end] : name;
    }
}
