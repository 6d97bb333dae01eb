/*
 * Tries out things that are used on the road: their keys, how they shorten the way, and which of
 * them are used up. The constructor raises the hero's level, leaves town for map 1000 and reports
 * the map as loaded, so each test starts on the way.
 */
using Ostrel.Server;

namespace Ostrel.Tests;

public sealed class RoadThingsTests : IDisposable
{
    private const int Tonic = 401, FairWind = 422, Spyglass = 424, Wolf = 441, Use = (int)EThingActionButton.USE;

    private readonly Country _country = new();

    public RoadThingsTests()
    {
        _country.Change(() => _country.Hero.Level = 9);
        _country.Visitor.Say(LEAVE_TOWN_REQUEST, new SingleIntMessage(1000));
        _country.Visitor.Say(MAP_LOADED_REQUEST);
    }

    public void Dispose() => _country.Dispose();

    /// <summary>
    /// Change runs the turn before it returns, so piece is set by the time it is handed back.
    /// </summary>
    private Piece Give(int thing)
    {
        Piece piece = null!;
        _country.Change(() => piece = _country.Hero.Things.Give(thing));
        return piece;
    }

    private ThingContextActionResponseMessage UseUp(Piece piece) => _country.Visitor.Ask<ThingContextActionResponseMessage>(CONTEXT_ACTION_REQUEST,
        new ThingContextActionRequestMessage { Id = piece.Id, ButtonId = Use, WindowId = (int)EThingContextWindow.WINDOW_INVENTORY, TabId = 2 }, THING_CONTEXT_ACTION_RESPONSE);

    /// <summary>
    /// Really sets out, but no time passes, so the hero is still at the start when the next call
    /// asks again.
    /// </summary>
    private int SecondsToTheCorridor() => _country.Visitor.Ask<BeginMoveResponseMessage>(BEGIN_MOVE_REQUEST, new SingleIntMessage(2), BEGIN_MOVE_RESPONSE).Transitions[0].Time;

    [Fact]
    public void Things_for_the_way_lie_on_its_keys_and_are_used_there()
    {
        var (wind, tonic) = (Give(FairWind), Give(Tonic));
        var keys = _country.Visitor.Heard<UpdateButtonsResponseMessage>(REFRESH_USED_THING_PANEL_RESPONSE).SelectMany(list => list.Buttons).ToArray();
        // Keys are numbered in the order in which the things were given. The lists of all updates
        // are joined, so a thing sent twice would fail here.
        Assert.Equal([(wind.Id, 1), (tonic.Id, 2)], keys.Select(key => (key.Id, key.Turn!.Value)));
        Assert.Equal(6, SecondsToTheCorridor());
        Assert.True(UseUp(wind).Success);
        // The used thing is reported once more with a count of 0, which empties its key.
        Assert.Equal(0, _country.Visitor.Heard<UpdateButtonsResponseMessage>(REFRESH_USED_THING_PANEL_RESPONSE).Last().Buttons.Single().Count);
        Assert.Equal(5, SecondsToTheCorridor());
        Give(Wolf);
        // The wolf shortens the way just by being owned, on top of the wind: 6 seconds, then 5,
        // then 3.
        Assert.Equal(3, SecondsToTheCorridor());
    }

    [Fact]
    public void A_spyglass_shows_who_is_on_the_way_and_is_kept()
    {
        var glass = Give(Spyglass);
        Assert.True(UseUp(glass).Success);
        Assert.True(UseUp(glass).Success);
        Assert.Equal(2, _country.Visitor.Told.Count(said => said.Id == SPYGLASS_RESPONCE));
    }
}
