/*
 * Reads location maps from XML and checks both what is understood and what happens at a fault.
 * Build hands the text to the builder and gathers its log messages, so a test can tell a clean map
 * from one that was cut short. The builder does not throw at a fault: it logs one message and
 * returns what it had read until then. The last test sends maps made by the server's writers
 * through the same reader, so writer and reader have to agree.
 */
using Ostrel.Client.World;
using Ostrel.Engine;
using Ostrel.Engine.Ui;
using Ostrel.Server;

namespace Ostrel.Tests;

public sealed class LocationMapTests
{
    private readonly List<string> _log = [];

    [Fact]
    public void A_town_tells_its_scene_and_what_answers_the_player()
    {
        // The elements stand side by side without a common root. The tarvoElement with the lower
        // version is left out.
        var map = Build("""
            <Map id="2" mapType="0" rootLocation="2"/>
            <tarvoElement ver="2" path="x"/><tarvoElement ver="1" path="old"/>
            <element model3d="bots/wolf" passable="1" id="7"/><element passable="1" id="8"/>
            <SceneObject objectName="blacksmith" it="2" ot="2" id="13"><SceneObject it="3" ot="7" a="2" sn="buy" text="t" hintId=" +70 "/></SceneObject>
            """);
        // Two elements are passable, and the first of them, 7, is the answer.
        Assert.Equal((2, MapTypes.STATIC, 7), (map.MapId, map.MapType, map.GetPassableElementId()));
        // An element without a model is kept too, with a path that has no name in it.
        Assert.Equal([("locations/x.assetbundle", true), ("bots/wolf", false), ("locations/.assetbundle", false)],
            map.MapElements.Select(element => (element.Path!, element.IsTarvoElement)));
        Assert.Equal(new SceneObjectInfo(13, "blacksmith", EInteractionType.Collider, EObjectType.Link, null, EBottomPanelAtlas.Unknown, null), map.SceneObjects[0]);
        // The inner object follows the outer one in the same flat list, and its hint is read as 70
        // despite the blanks and the plus.
        Assert.Equal((EObjectType.MarketBuy, 70), (map.SceneObjects[1].ObjectType, map.SceneObjects[1].HintId));
        Assert.Empty(_log);
    }

    [Fact]
    public void A_second_map_element_overrules_the_first_only_in_what_it_has()
    {
        var map = Build("""<Map size="3" id="5" globalMap="a" selectionColor="FF8000"/><Map id="6"/>""");
        // The id is that of the second element, while the global map and the colour stay from the
        // first. The size is 0 afterwards, as the second element names none.
        Assert.Equal((0, 6, "locations/a", new Colour(1, 128 / 255f, 0)), (map.Size, map.MapId, map.GlobalMapAsset, map.SelectionColor!.Value));
    }

    /// <summary>
    /// Each row holds one good object and then a fault: broken XML, a number that is none or too
    /// large for an int, a vertex outside the size, a monster without a camp, a monstrous size, a
    /// colour with #, or a document type. With size 2 the vertices are 0 and 1, so an edge to 2 is
    /// already outside.
    /// </summary>
    [Theory]
    [InlineData("""<Map id="1"/><SceneObject ot="2"/><SceneObject""")]
    [InlineData("""<Map id="1"/><SceneObject ot="2"/><SceneObject hintId="x"/>""")]
    [InlineData("""<Map id="1"/><SceneObject ot="2"/><SceneObject id="99999999999"/>""")]
    [InlineData("""<Map id="1" size="0"/><SceneObject ot="2"/><rd nid="0"/><SceneObject/>""")]
    [InlineData("""<Map id="1" size="2"/><SceneObject ot="2"/><rd nid="-1"/><SceneObject/>""")]
    [InlineData("""<Map id="1" size="2"/><SceneObject ot="2"/><rd nid="0"/><e tv="2"/><SceneObject/>""")]
    [InlineData("""<Map id="1" size="2"/><SceneObject ot="2"/><r id="31"/><SceneObject/>""")]
    [InlineData("""<Map id="1"/><SceneObject ot="2"/><Map size="2000000000"/><SceneObject/>""")]
    [InlineData("""<Map id="1"/><SceneObject ot="2"/><Map selectionColor="#FF8000"/><SceneObject/>""")]
    [InlineData("""<Map id="1"/><SceneObject ot="2"/><!DOCTYPE a [<!ENTITY b "c">]><SceneObject/>""")]
    public void A_fault_keeps_what_was_read_before_it(string xml)
    {
        // The object after the fault must be missing, so the reading stops there instead of
        // skipping the bad element.
        Assert.Single(Build(xml).SceneObjects);
        Assert.Single(_log);
    }

    [Fact]
    public void Monsters_live_in_camps_only()
    {
        // The edge stands behind the closed camp and still starts from its vertex, 1. The monster
        // after vertex 0 has no camp, which ends the reading.
        var map = Build("""<Map size="3"/><c nid="1" lid="9"><r id="31" mn="2" hidden="1" p="0.25"/></c><e tv="0" t="4" tt="1"/><rd nid="0"/><r id="5"/><rd nid="2"/>""");
        var monsters = Assert.Single(Assert.IsType<CombatVertex>(map.Vertices![1]).Monsters);
        Assert.Equal((31, 2, true, 0.25f), (monsters.Race, monsters.Count, monsters.Hiden, monsters.Probability));
        Assert.Equal(new Edge(4, 1), map.Edges![1, 0]);
        // Vertex 2 is described after the fault, so its place in the array stays empty.
        Assert.Null(map.Vertices[2]);
        Assert.Equal("Invalid monster description0", _log[0]);
    }

    [Fact]
    public void Every_place_of_the_world_has_a_map_that_can_be_read_to_its_end()
    {
        var tables = Tables.Read();
        var writer = new MapWriter(tables);
        // Takes the places that name no map of their own and are not ground; for these the server
        // writes the map, by LandWriter for the kind "map" and by MapWriter for the rest.
        foreach (var place in tables["places"].Rows.Where(row => row["map"] == "" && row["kind"] != "ground"))
        {
            var map = Build(place["kind"] == "map" ? LandWriter.Write(new Land(tables, place), _ => new(), default, []) : writer.Write(place, place.Key));
            Assert.Equal(place.Id, map.MapId);
            Assert.All(map.SceneObjects, thing => Assert.NotNull(thing.Text));
            // A map without vertices passes, but one that has them must describe each, since a gap
            // would stay null.
            Assert.All(map.Vertices ?? [], Assert.NotNull);
        }
        // Objects without a name are dropped before grouping, so the lists below hold only what
        // can be seen in the scene under that name.
        var town = Build(writer.Write(tables["places"].Find(2)!, "windford")).SceneObjects.Where(thing => thing.SceneObjectName is not null).ToLookup(thing => thing.SceneObjectName);
        Assert.Equal([(EObjectType.Link, 13)], town["blacksmith"].Select(Leads));
        Assert.Equal([(EObjectType.Link, 16)], town["magic_tower"].Select(Leads));
        Assert.Equal([(EObjectType.LeaveTown, 1000)], town["undergroundGate_l"].Select(Leads));
        Assert.Equal([(EObjectType.LeaveTown, 1002)], town["town_gate"].Select(Leads));
        // The log has gathered the messages of all these maps, so a single fault in any of them
        // fails here.
        Assert.Empty(_log);

        static (EObjectType, int) Leads(SceneObjectInfo thing) => (thing.ObjectType, thing.Id);
    }

    private LocationMap Build(string xml)
    {
        var log = new Log();
        // Attached before the reading starts, since the messages are written during it. The list
        // is shared by all calls within one test.
        log.Written += entry => _log.Add(entry.Message);
        return LocationMapBuilder.Build(xml, log);
    }
}
