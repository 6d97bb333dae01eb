/*
 * Checks where a quest leads the hero, by paid cart and as the spot shown on his map. Each case
 * puts the hero into a state of the quest inside Country.Change, moves him to a place and then
 * asks. The cart is tested through requests, with its price and the place where it stops, while
 * the spot on the map is asked of Trails directly. In the cases, "offered" means not in the quest
 * log, "taken" a count of 0 and "done" the full count with the reward still to be fetched.
 */
using Ostrel.Server;

namespace Ostrel.Tests.Quests;

public sealed class CartTests : IDisposable
{
    /// <summary>
    /// Country is a number here and also the type of the field below. The two don't clash, as the
    /// compiler looks for types alone where a type is expected.
    /// </summary>
    private const int Windford = 2, Smithy = 13, Mill = 31, Castle = 33, Mine = 94, Country = 1002, Gate = 100200, MillRoad = 100202, Cobbles = 1005, Letter = 1009, Council = 1010, Orders = 1011;
    private const int Cellars = 1000, Quay = 30, PickleVault = 100003, CheeseHall = 100004, Socks = 1007, WineGallery = 100009, Field = 100212, TollBridge = 100213, Tonic = 1003;

    private readonly Country _country = new();

    public void Dispose() => _country.Dispose();

    /// <summary>
    /// Built anew at each use, so it carries nothing over from one question to the next.
    /// </summary>
    private Trails Trails => new(_country.World, new(_country.World, _country.World.Part<QuestsPart>()));

    /// <summary>A cart goes to the quest's giver, then to its task, and then to the person who waits; 0 is none.</summary>
    [Theory]
    [InlineData(Cobbles, "offered", Smithy, Mill), InlineData(Cobbles, "taken", Mill, 0), InlineData(Cobbles, "taken", Smithy, MillRoad), InlineData(Cobbles, "done", Mill, Windford)]
    [InlineData(Cobbles, "done", Smithy, 0), InlineData(Letter, "offered", Windford, 0), InlineData(Letter, "taken", Windford, 30)]
    [InlineData(Council, "taken", Mine, 0), InlineData(Council, "taken", Mill, Gate), InlineData(Orders, "taken", Castle, Gate), InlineData(Orders, "taken", Windford, 0)]
    public void A_cart_goes_to_where_the_quest_goes_on(int id, string state, int from, int to)
    {
        var quest = _country.World.Part<QuestsPart>().Find(id)!;
        _country.Change(() =>
        {
            // Level, predecessor and silver are set so that none of them keeps the quest or the
            // cart from the hero. What remains to decide the answer is the state and the place.
            _country.Hero.Level = quest.Level;
            _country.Hero.Earn(new(Silver: quest.Travel));
            _country.Hero.Get<QuestLog>().Done.Add(quest.After);
            // An offered quest is missing from Taken. Otherwise the number tells the two states
            // apart: with a count of 2, a 2 means done and a 0 just taken.
            if (state != "offered") _country.Hero.Get<QuestLog>().Taken[id] = state == "done" ? quest.Count : 0;
        });
        _country.GoTo(from);
        var details = _country.Visitor.Ask<NpcFaceDetailResponseMessage>(DETAIL_INFO_FACE_REQUEST, new SingleIntMessage(id), DETAIL_INFO_FACE_RESPONSE);
        // No price means that no cart is offered, and then there is no ride to test.
        Assert.Equal(to == 0 ? null : quest.Travel, details.TransferCost);
        if (to == 0) return;

        var silver = _country.Hero.Money.Talls;
        _country.Visitor.Say(CHANGE_MAP_REQUEST, new TwoIntMessage(details.NpcLocation!.Value, 1));
        Assert.Equal(quest.Travel, silver - _country.Hero.Money.Talls);
        // A cart may end at a stop on the road. Then the hero is on the map of the country, at the
        // stop's position, and the details name no person; otherwise he is in the place itself and
        // a person is named.
        var (here, stop) = (_country.World.Part<PlacesPart>().PlaceOf(_country.Hero).Id, _country.World.Tables["places"].Find(to)!);
        Assert.Equal((stop["kind"] == "stop" ? Country : to, details.NpcId is null), (here, stop["kind"] == "stop"));
        if (here == Country) Assert.Equal(stop, TravelPart.PositionOf(_country.Hero, _country.World.Part<TravelPart>().LandOf(_country.Hero)!));
    }

    /// <summary>The camp in which something has to be done, or the place behind the stop that leads on.</summary>
    [Theory]
    [InlineData(Cobbles, "taken", Country, Field), InlineData(Cobbles, "taken", Cellars, Mill), InlineData(Cobbles, "done", Country, Windford), InlineData(Cobbles, "offered", Cellars, Mill)]
    [InlineData(Letter, "taken", Country, Quay), InlineData(Orders, "taken", Cellars, WineGallery), InlineData(Orders, "taken", Country, TollBridge), InlineData(Tonic, "taken", Cellars, PickleVault)]
    [InlineData(Socks, "taken", Cellars, CheeseHall), InlineData(Tonic, "taken", Country, Mill)] // where wool is found most often; never to a camp that the hero can't beat
    [InlineData(Socks, "taken", Country, Mill)] // the mine lies nearer to the wolves, but the Stone Council bars the way there
    public void A_quest_goes_on_at_a_place_of_the_map_on_which_the_hero_is(int id, string state, int map, int place)
    {
        var quest = _country.World.Part<QuestsPart>().Find(id)!;
        _country.Change(() =>
        {
            _country.Hero.Level = quest.Level;
            _country.Hero.Get<QuestLog>().Done.Add(quest.After);
            if (state != "offered") _country.Hero.Get<QuestLog>().Taken[id] = state == "done" ? quest.Count : 0;
            // Done for "taken" alone: the hero gets what the quest hands out at its beginning, as
            // if he had accepted it in a talk.
            if (state == "taken") QuestsPart.HandOver(_country.Hero, quest);
        });
        _country.GoTo(map);
        // isTaken is true for "done" too; there the full count in the log makes the way lead to
        // the reward.
        Assert.Equal(place, Trails.SpotOf(_country.Hero, quest, isTaken: state != "offered"));
    }

    /// <summary>
    /// Asks for each quest both as offered and as taken, whatever the hero's level. Which spot
    /// comes back is left open; a quest without any would leave the map with nothing to show.
    /// </summary>
    [Theory]
    [InlineData(Country), InlineData(Cellars)]
    public void No_quest_is_lost_on_a_map(int map)
    {
        _country.GoTo(map);
        Assert.All(_country.World.Part<QuestsPart>().All, quest => Assert.All([true, false], isTaken => Assert.NotNull(Trails.SpotOf(_country.Hero, quest, isTaken))));
    }
}
