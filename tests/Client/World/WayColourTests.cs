using Ostrel.Client.Travel;
using Ostrel.Client.World;
using Ostrel.Engine;
using Ostrel.Server;

namespace Ostrel.Tests;

/// <summary>What the signs of a travel map promise, held against what the world answers to a click on them.</summary>
public sealed class WayColourTests : IDisposable
{
    private const int Cellars = 1000, Country = 1002, Levels = 10;

    private readonly Together _game = new();
    private Visitor _visitor;
    private LocationMap _map = new();
    private readonly List<string> _lies = [];

    public WayColourTests()
    {
        _game.World.AddRules();
        _visitor = new(_game.World);
        Change(() => Hero.Get<Travels>().Pace = Travels.SlowestPace); // slow enough that no camp attacks by surprise
    }

    public void Dispose() => _game.Dispose();

    private Hero Hero => _visitor.Hero;
    private Land Here => _game.World.Part<TravelPart>().LandOf(Hero)!;

    [Theory]
    [InlineData(Cellars), InlineData(Country)]
    public void Green_and_yellow_are_what_one_gets_to_and_red_is_what_is_barred(int map)
    {
        var land = new Land(_game.World.Tables, _game.World.Tables["places"].Find(map)!);
        TableRow[] camps = [.. land.Places.Where(Land.IsCamp).OrderBy(camp => camp.Int("level"))];
        for (var level = 1; level <= Levels; level++)
        {
            Change(() => Hero.Level = level);
            foreach (var stop in land.Places.Where(Land.IsStop).ToArray()) LookAroundFrom(map, stop);
            if (camps.FirstOrDefault(camp => camp.Int("level") == level) is { } camp && map == Cellars) Change(() => Camps.Beat(Hero, camp));
        }
        Assert.Empty(_lies);
    }

    /// <summary>
    /// Compares the colours at the stop, then at every camp that can be reached from there, and once more after a return over a new
    /// connection.
    /// </summary>
    private void LookAroundFrom(int map, TableRow stop)
    {
        Arrive(map, stop);
        Compare("");
        foreach (var camp in Here.Places.Where(camp => Land.IsCamp(camp) && Answer(camp)).ToArray())
        {
            Arrive(map, stop);
            _ = Answer(camp);
            _game.Pass(TimeSpan.FromMinutes(10));
            Compare($" from {stop.Key}");
            _visitor.Lose();
            _visitor = _visitor.Return();
            Look();
            Compare($" from {stop.Key}, signed in again");
        }
    }

    private void Arrive(int map, TableRow stop)
    {
        Change(() => _game.World.Part<PlacesPart>().Enter(Hero, stop.Int("leads_to")));
        Change(() => _game.World.Part<PlacesPart>().Enter(Hero, map));
        Look();
    }

    /// <summary>The client gives the places their colours when the map appears, and then no more.</summary>
    private void Look()
    {
        _visitor.Say(MAP_LOADED_REQUEST);
        _map = LocationMapBuilder.Build(_visitor.Heard<LocationResponseMessage>(MAP_RESPONCE).Last().LocationXml, new Log());
        var told = _visitor.Heard<GlobalPositionResponseMessage>(GLOBAL_POSITION_RESPONSE).Last();
        VertexStates.Assign(_map.Vertices!, _map.Edges!, new() { Data = [.. told.Completed] }, told.Position);
    }

    private void Compare(string whence)
    {
        var at = TravelPart.PositionOf(Hero, Here);
        foreach (var place in Here.Places.Where(place => place != at))
            if (_map.Vertices![Land.VertexOf(place)]!.State is var state && state != EGlobalMapVertexState.Closed != Answer(place))
                _lies.Add($"Level {Hero.Level} at {at.Key}{whence}: {place.Key} is {state}");
    }

    /// <summary>True if the world lets the hero go there. He stays where he is.</summary>
    private bool Answer(TableRow to) =>
        _visitor.Ask<BeginMoveResponseMessage>(BEGIN_MOVE_REQUEST, new SingleIntMessage(Land.VertexOf(to)), BEGIN_MOVE_RESPONSE).Transitions[0] is var first && first.Source != first.Target;

    private void Change(Action change)
    {
        _game.World.Post(change);
        _game.Run();
    }
}
