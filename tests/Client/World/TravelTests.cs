/*
 * Checks how the travel client finds its way and judges what lies on it. The road tests ask one
 * small network for whole routes and then for the route of a hero who turns to another goal
 * halfway. The map tests let Judge turn short strings into vertices, edges and completed bits, run
 * VertexStates.Assign over them and read the states it left in the vertices. The last two look at
 * the danger number that Odds gives.
 */
using Ostrel.Client;
using Ostrel.Client.Travel;
using Ostrel.Client.World;
using Ostrel.Engine.Space;

namespace Ostrel.Tests;

public sealed class TravelTests
{
    private static readonly Vector3 Gate = new(0, 0, 0), Bridge = new(4, 1, 0), Halt = new(9, 2, 0), Mill = new(0, 0, 30);

    /// <summary>
    /// The second road is written from 5 to 13, so a way from 13 to 5 has to run its points
    /// backwards. No road joins 0 and 5 directly: by 13 the way is about 9 long, by 2 about 61.
    /// </summary>
    private readonly Roads _roads = new(
    [
        new("0", "13", [Gate, new(2, 0, 0), Bridge]), new("5", "13", [Halt, Bridge]), new("0", "2", [Gate, Mill]), new("2", "5", [Mill, Halt]),
    ]);

    [Fact]
    public void Roads_are_travelled_in_both_directions_and_joined_where_neighbours_have_none_of_their_own()
    {
        Assert.Equal([Gate, new(2, 0, 0), Bridge], _roads.Through([0, 13]));
        // Bridge ends one road and begins the next, yet must appear once.
        Assert.Equal([Gate, new(2, 0, 0), Bridge, Halt], _roads.Through([0, 5]));
        Assert.Equal([Halt, Bridge, new(2, 0, 0), Gate, Mill], _roads.Through([5, 13, 0, 2]));
        Assert.Equal(Halt, _roads.StopAt(5));
        // No road touches 7, and the answer is an empty way, not an exception.
        Assert.Empty(_roads.Through([0, 7]));
    }

    [Fact]
    public void Whoever_changes_his_mind_on_the_way_goes_on_from_where_he_is()
    {
        var here = new Vector3(1, 0, 0);
        var old = _roads.Through([0, 13]);
        // He stands between Gate and the second point, and the new way covers that stretch too, so
        // he isn't sent back to Gate first.
        Assert.Equal([here, new(2, 0, 0), Bridge, Halt], Roads.GoOn(old, _roads.Through([0, 5]), here));
        Assert.Equal([here, Gate, Mill], Roads.GoOn(old, _roads.Through([0, 2]), here));
        // The new way begins at 13, which he hasn't reached, so the rest of the old way comes
        // before it.
        Assert.Equal([here, new(2, 0, 0), Bridge, Halt], Roads.GoOn(old, _roads.Through([13, 5]), here));
        Assert.Equal([Gate, Mill], Roads.GoOn([], _roads.Through([0, 2]), here));
    }

    /// <summary>c is a camp, r a road, s a stop; capital letters are completed. The hero stands at the first one. + is green, ? yellow, - red.</summary>
    [Theory]
    [InlineData("Srcc", "01 12 23", "++?-")] // past a road, but not past a camp
    [InlineData("crS", "01 12", "?++")] // the hero's own place is always open
    [InlineData("Scc", "01 02 12", "+??")] // the order of the places decides nothing
    [InlineData("ScrS", "01 12 23", "+?++")] // the server decides about what lies behind a camp
    [InlineData("ccSc", "01 02 23", "?-+?")]
    [InlineData("SCs", "10 21", "++?")] // roads lead both ways
    [InlineData("Ss", "", "+-")]
    public void What_can_be_done_at_a_place_depends_on_the_way_there(string places, string roads, string states)
    {
        var vertices = Judge(places, roads);
        // The number of the state picks the letter, so reordering the enum would break these rows.
        Assert.Equal(states, string.Concat(vertices.Select(vertex => "+?-"[(int)vertex.State])));
    }

    /// <summary>
    /// A place's id is its position in the string, and a road is two such digits, so ten places are
    /// the limit here.
    /// </summary>
    private static GlobalMapVertex[] Judge(string places, string roads)
    {
        var vertices = places.Select((kind, id) => char.ToLowerInvariant(kind) switch { 'c' => new CombatVertex(id, 0), 'r' => new RoadVertex(id), _ => (GlobalMapVertex)new SavePointVertex(id, 0) }).ToArray();
        var edges = new Edge?[places.Length, places.Length];
        foreach (var road in roads.Split(' ', StringSplitOptions.RemoveEmptyEntries)) edges[road[0] - '0', road[1] - '0'] = new(1, 1);
        // Each capital sets the bit of its position: "ScrS" gives 1 + 8 = 9.
        var completed = new BitArray { Data = [places.Index().Where(place => char.IsUpper(place.Item)).Sum(place => 1L << place.Index)] };
        VertexStates.Assign(vertices, edges, completed, from: 0);
        return vertices;
    }

    [Fact]
    public void A_server_that_tells_of_too_few_places_breaks_no_map()
    {
        // Place 5 is missing, and 69 lies beyond the 64 bits of the single number in Data. Assign
        // has to cope with both, and below with a start outside the array.
        var vertices = Enumerable.Range(0, 70).Select(id => id == 5 ? null : new SavePointVertex(id, 0)).ToArray();
        var edges = new Edge?[70, 70];
        edges[0, 69] = edges[0, 5] = new(1, 1);
        VertexStates.Assign(vertices, edges, new() { Data = [1] }, from: 0);
        Assert.Equal(EGlobalMapVertexState.Available, vertices[69]!.State);
        VertexStates.Assign(vertices, edges, new(), from: 700);
        Assert.Equal(EGlobalMapVertexState.Closed, vertices[0]!.State);
    }

    [Theory]
    [InlineData(99, 1), InlineData(100, 2), InlineData(150, 3), InlineData(200, 4), InlineData(230, 5), InlineData(260, 6)]
    public void Four_monsters_are_twice_as_dangerous_as_one(double rating, int danger) =>
        Assert.Equal(danger, Odds.Against([new(31, 3), new(32, 1)], rating, static _ => 100).Danger);

    [Fact]
    public void Another_hero_can_not_be_weighed()
    {
        // Without monsters Danger still comes back as 6, so only AreKnown tells that the number
        // means nothing.
        var odds = Odds.Against([], 640, static _ => 100);
        Assert.False(odds.AreKnown);
        Assert.Equal(6, odds.Danger);
    }
}
