using System.Xml.Linq;

namespace Ostrel.Server;

/// <summary>Writes the map of a fight as clients read it: the ground, the cells that can be entered, and the fighters to be loaded.</summary>
public static class FightMap
{
    private const int FightType = 1, Cells = 1, FirstFighter = 10;
    private const string WalkColour = "0D574F";

    /// <summary>By this the map's fighters are found again in the messages.</summary>
    public static int ElementOf(int place) => FirstFighter + place;

    public static string Write(TableRow ground, Fight fight, IEnumerable<Combatant> combatants)
    {
        var map = Element("Map", ("size", fight.Ground.Size), ("mapType", FightType), ("id", ground.Id), ("selectionColor", WalkColour));
        map.Add(Element("tarvoElement", ("path", ground.Key)), Element("element", ("id", Cells), ("passable", 1)));
        map.Add(combatants.Select((who, place) => who.Fighter.Monster is { } monster
            ? Element("element", ("id", ElementOf(place)), ("fighter", 1), ("bot", 1), ("model3d", monster.Row["model"]))
            : Element("element", ("id", ElementOf(place)), ("fighter", 1), ("race", who.Race), ("gender", who.Gender))));
        map.Add(fight.Ground.Cells.Select(cell => Element("p", ("id", Cells), ("X", cell.X), ("Y", cell.Y))));
        return map.ToString(SaveOptions.DisableFormatting);
    }

    private static XElement Element(string name, params (string Name, object Value)[] attributes) =>
        new(name, attributes.Select(attribute => new XAttribute(attribute.Name, attribute.Value)));
}
