/*
 * Lists the playable bodies as a fixed table, tying a race and sex to the build and face that
 * shape them. The derived name joins race and gender, so the entry for the elven woman reads
 * "elves_woman".
 */
namespace Ostrel.ContentBuilder.Figures;

/// <summary>One of the twelve bodies that players choose from.</summary>
/// <param name="Race">As the names of packages spell it.</param>
public sealed record Hero(string Race, bool Woman, Build Build, HeadLook Head)
{
    public string Gender => Woman ? "woman" : "man";
    public string Name => $"{Race}_{Gender}";

    /// <summary>
    /// Each race gives two entries, man first; a changed Race string also changes Name.
    /// </summary>
    public static readonly Hero[] All =
    [
        new("human", false, Races.HumanMan, Races.HumanManHead), new("human", true, Races.HumanWoman, Races.HumanWomanHead),
        new("elves", false, Races.ElfMan, Races.ElfManHead), new("elves", true, Races.ElfWoman, Races.ElfWomanHead),
        new("gnome", false, Races.GnomeMan, Races.GnomeManHead), new("gnome", true, Races.GnomeWoman, Races.GnomeWomanHead),
        new("orc", false, Races.OrcMan, Races.OrcManHead), new("orc", true, Races.OrcWoman, Races.OrcWomanHead),
        new("vampire", false, Races.VampireMan, Races.VampireManHead), new("vampire", true, Races.VampireWoman, Races.VampireWomanHead),
        new("troll", false, Races.TrollMan, Races.TrollManHead), new("troll", true, Races.TrollWoman, Races.TrollWomanHead),
    ];
}
