/*
 * Walks a hero over the maps between towns and checks which ways are open, how long they take, and
 * what happens at camps, in fights and in company. A map is a graph whose places are numbered from
 * 0: Leave enters it, SetOut asks for a way, Pass lets the time run, and GLOBALMAP_ACTION_REQUEST
 * acts on the place reached, which may be an exit or a camp. Camps bar the way until they are
 * beaten; Beat does that without a fight. Most steps depend on the clock, so a test has to let
 * enough seconds pass before it acts on an arrival.
 */
using Ostrel.Server;

namespace Ostrel.Tests;

public sealed class TravelTests : IDisposable
{
    /// <summary>
    /// Three numberings stand side by side: towns and maps are rows of the places table, while
    /// PostOne and those after it are places on the map of the cellars. So 2 is both Windford and
    /// the Corridor, depending on who is asked.
    /// </summary>
    private const int Windford = 2, Mill = 31, Mine = 94, Cellars = 1000, Ostrel = 1002, PostOne = 1, Corridor = 2, PickleVault = 3, CheeseHall = 4, MillHatch = 7;

    private readonly Together _game = new();
    private readonly Visitor _visitor;

    public TravelTests()
    {
        _game.World.AddRules();
        _visitor = new(_game.World);
    }

    public void Dispose() => _game.Dispose();

    private Hero Hero => _visitor.Hero;
    private int Place => _game.World.Part<PlacesPart>().PlaceOf(Hero).Id;

    /// <summary>The hero's place on the map, and the places that he can walk past.</summary>
    private (int Position, string Open) See()
    {
        _visitor.Say(MAP_LOADED_REQUEST);
        var told = _visitor.Heard<GlobalPositionResponseMessage>(GLOBAL_POSITION_RESPONSE).Last();
        // Each bit of the first number stands for one place: 141 = 1 + 4 + 8 + 128 has bits 0, 2,
        // 3 and 7 and becomes "0 2 3 7".
        return (told.Position, string.Join(' ', Enumerable.Range(0, 64).Where(bit => (told.Completed[0] >> bit & 1) != 0)));
    }

    private void Leave(int map)
    {
        _visitor.Say(LEAVE_TOWN_REQUEST, new SingleIntMessage(map));
        _visitor.Say(MAP_LOADED_REQUEST);
    }

    /// <summary>The places that the hero passes, the first included.</summary>
    private int[] SetOut(int target)
    {
        var way = _visitor.Ask<BeginMoveResponseMessage>(BEGIN_MOVE_REQUEST, new SingleIntMessage(target), BEGIN_MOVE_RESPONSE).Transitions;
        // A refused way comes back as one step from the hero's place to itself, so tests read [0,
        // 0] as "he stays".
        return [way[0].Source, .. way.Select(step => step.Target)];
    }

    private void Change(Action change)
    {
        _game.World.Post(change);
        _game.Run();
    }

    /// <summary>
    /// Looks the place up on the map of the cellars, whichever map the hero is on. The camp counts
    /// as beaten without a fight.
    /// </summary>
    private void Beat(int vertex) => Change(() => Camps.Beat(Hero, new Land(_game.World.Tables, _game.World.Tables["places"].Find(Cellars)!).At(vertex)!));

    [Fact]
    public void From_the_cellar_stairs_one_gets_to_the_mill_and_back()
    {
        Leave(Cellars);
        Assert.Equal((0, "0 2"), See());
        Assert.Equal([0, 0], SetOut(MillHatch)); // the hounds are in the way
        Assert.Contains("Beat", _visitor.Heard<ShowMessageBoxMessage>(SHOW_MESSAGE_BOX_RESPONSE).Last().Message);

        Beat(PickleVault);
        Assert.Equal([0, Corridor, PickleVault, MillHatch], SetOut(MillHatch));
        // Three steps of six seconds each.
        _game.Pass(TimeSpan.FromSeconds(18));
        // At an exit this request leaves the map, so the hero stands in the mill.
        _visitor.Say(GLOBALMAP_ACTION_REQUEST);
        Assert.Equal(Mill, Place);

        Leave(Cellars);
        // He comes in where he went out, not at the stairs, and the vault and the hatch now count
        // as open.
        Assert.Equal((MillHatch, "0 2 3 7"), See());
        SetOut(0);
        _game.Pass(TimeSpan.FromSeconds(18));
        _visitor.Say(GLOBALMAP_ACTION_REQUEST);
        Assert.Equal(Windford, Place);
    }

    [Fact]
    public void Whoever_stands_before_a_camp_has_only_the_way_back()
    {
        const int cheeseHall = 4;
        Leave(Cellars);
        SetOut(PostOne);
        _game.Pass(TimeSpan.FromSeconds(6));
        Assert.Equal([PostOne, PostOne], SetOut(cheeseHall));
        Assert.Equal([PostOne, 0], SetOut(0));
    }

    [Fact]
    public void A_camp_that_was_not_beaten_bars_the_way_from_whichever_side_one_comes()
    {
        // Numbers on the map of Ostrel, not rows of the places table: the mill is 2 here and 31
        // there.
        const int gate = 0, mill = 2, stoneCouncil = 4, mine = 8;
        // Enters directly, since a hero below level six can't leave town for this map by request.
        Change(() => _game.World.Part<PlacesPart>().Enter(Hero, Ostrel));
        SetOut(stoneCouncil);
        _game.Pass(TimeSpan.FromSeconds(15));
        Assert.Equal([stoneCouncil, stoneCouncil], SetOut(mine));
        // The way back through the gate stays open, and so does what lies beyond it on that side.
        Assert.Equal([stoneCouncil, gate, mill], SetOut(mill));

        // The place he comes from decides where he stands on the map, so going to the mine first
        // puts him on the far side of the same camp.
        Change(() => _game.World.Part<PlacesPart>().Enter(Hero, Mine));
        Change(() => _game.World.Part<PlacesPart>().Enter(Hero, Ostrel));
        SetOut(stoneCouncil);
        _game.Pass(TimeSpan.FromSeconds(15));
        Assert.Equal([stoneCouncil, stoneCouncil], SetOut(gate));
        Assert.Equal([stoneCouncil, mine], SetOut(mine));
    }

    /// <summary>A beaten hero isn't carried past the monsters that have beaten him, and keeps his way home.</summary>
    [Theory]
    [InlineData(Windford, Cellars, PickleVault, Windford), InlineData(Mill, Cellars, PickleVault, Mill), InlineData(Mine, Cellars, CheeseHall, Windford)]
    [InlineData(Mill, Ostrel, 12, Mill), InlineData(Mine, Ostrel, 4, Windford), InlineData(33, Ostrel, 11, 32)]
    public void Whoever_is_beaten_wakes_in_the_nearest_town_on_his_side(int from, int map, int camp, int town)
    {
        Change(() => _game.World.Part<PlacesPart>().Enter(Hero, from));
        // Coming from the first place fixes the side on which he enters, and with it the town
        // where he has to wake.
        Change(() => _game.World.Part<PlacesPart>().Enter(Hero, map));
        Change(() => Hero.Get<Travels>().Pace = Travels.SlowestPace);
        SetOut(camp);
        // Long enough to reach each of these camps even at the slowest pace.
        _game.Pass(TimeSpan.FromMinutes(2));
        _visitor.Say(GLOBALMAP_COMBAT_REQUEST);
        Change(() => FightsPart.GiveUp(Hero.Player!));
        // Gives the lost fight time to end and the hero time to be carried to the town.
        _game.Pass(TimeSpan.FromMinutes(10));
        Assert.Equal(town, Place);
    }

    [Fact]
    public void Whoever_is_fetched_into_a_fight_travels_no_further()
    {
        Leave(Cellars);
        SetOut(PickleVault);
        // Begins before any time has passed, so the hero has not yet reached a place beyond the
        // stairs.
        Change(() => _game.World.Part<FightsPart>().Begin(new(9002, [Side.Of(Hero), Side.Of(new MonsterKind(_game.World.Tables["monsters"].Find(31)!))])));
        _game.Pass(TimeSpan.FromSeconds(15));
        Assert.Equal(0, Land.VertexOf(TravelPart.PositionOf(Hero, _game.World.Part<TravelPart>().LandOf(Hero)!)));
    }

    [Fact]
    public void A_way_that_was_cut_off_ends_at_the_last_place_on_it()
    {
        Leave(Cellars);
        SetOut(PickleVault);
        // Six seconds bring him to the Corridor, the seventh a little beyond it. Turning back
        // therefore counts from the Corridor.
        _game.Pass(TimeSpan.FromSeconds(7));
        Assert.Equal([Corridor, 0], SetOut(0)); // the hero turns back
        SetOut(PickleVault);
        _visitor.Lose();
        // Far more time than the rest of the way needs, so stopping at the Corridor is due to the
        // lost connection and not to the clock.
        _game.Pass(TimeSpan.FromSeconds(60));
        _ = _visitor.Return();
        Assert.Equal(Corridor, Land.VertexOf(TravelPart.PositionOf(Hero, _game.World.Part<TravelPart>().LandOf(Hero)!)));
    }

    [Fact]
    public void A_party_reads_where_everybody_is_and_meets_the_guards_of_its_leader()
    {
        var friend = new Visitor(_game.World, "Dobrawa");
        _visitor.Say(TARVO3D_TROOP_INVITATION_REQUEST, new SingleIntMessage(friend.Hero.UserId));
        friend.Say(TARVO3D_ACCEPT_TROOP_INVITATION_REQUEST, new SingleIntMessage(Hero.UserId));
        var post = new Land(_game.World.Tables, _game.World.Tables["places"].Find(Cellars)!).At(PostOne)!;
        // Gives the leader's camp guards of a kind that can be recognised, so that the friend's
        // scouting below shows whose guards the party meets.
        Change(() => Camps.Of(Hero, post).Guards = [new(42, 1)]);
        foreach (var who in new[] { _visitor, friend })
        {
            who.Say(LEAVE_TOWN_REQUEST, new SingleIntMessage(Cellars));
            who.Say(MAP_LOADED_REQUEST);
            who.Say(BEGIN_MOVE_REQUEST, new SingleIntMessage(PostOne));
        }
        _game.Pass(TimeSpan.FromSeconds(7));
        // Each hears of the other exactly once, and not of himself.
        Assert.All([_visitor, friend], who => Assert.Single(who.Heard<GamersUpdateResponseMessage>(GAMERS_UPDATE), other => other.UserInfo?.UserId == (who == friend ? Hero : friend.Hero).UserId));
        // With afterFight they return to the place where they stood instead of the entrance.
        Change(() => { foreach (var who in new[] { Hero, friend.Hero }) _game.World.Part<PlacesPart>().Enter(who, Cellars, afterFight: true); });
        foreach (var who in new[] { _visitor, friend }) who.Say(MAP_LOADED_REQUEST); // both are where they were, and know it
        Assert.Single(friend.Heard<ChatResponseMessage>(CHAT_RESPONCE), line => line.Text!.StartsWith($"{Hero.Login} is beside you: Post One", StringComparison.Ordinal));
        Assert.Single(_visitor.Heard<ChatResponseMessage>(CHAT_RESPONCE), line => line.Text!.StartsWith("Dobrawa is beside you: Post One", StringComparison.Ordinal));
        var scouted = friend.Ask<ScoutingResponseMessage>(GLOBALMAP_ACTION_REQUEST, null, SCOUTING_RESPONSE);
        // The kind is the one set for the leader, though the friend asks. The single guard set
        // there is met as two by the party of two.
        Assert.Equal([(42, 2)], scouted.Monsters.Select(group => (group.Race, group.Count)));
        Assert.Equal([Hero.UserId], scouted.Teammates.Select(beside => beside.UserId));
        _visitor.Say(BEGIN_MOVE_REQUEST, new SingleIntMessage(0));
        _game.Pass(TimeSpan.FromSeconds(7));
        Assert.Empty(friend.Ask<ScoutingResponseMessage>(GLOBALMAP_ACTION_REQUEST, null, SCOUTING_RESPONSE).Teammates); // the companion has left
    }

    [Fact]
    public void Whoever_arrives_a_moment_before_the_world_has_counted_to_the_end_is_not_forgotten()
    {
        Leave(Cellars);
        SetOut(PostOne);
        // A tenth of a second short of the six that the way takes. The request is kept and
        // answered on arrival, without being sent again.
        _game.Pass(TimeSpan.FromSeconds(5.9));
        _visitor.Say(GLOBALMAP_ACTION_REQUEST);
        Assert.Empty(_visitor.Heard<ScoutingResponseMessage>(SCOUTING_RESPONSE));
        _game.Pass(TimeSpan.FromSeconds(0.2));
        Assert.Single(_visitor.Heard<ScoutingResponseMessage>(SCOUTING_RESPONSE));
    }

    [Fact]
    public void Who_was_scouted_stays_until_he_is_beaten_and_then_rests_for_a_minute()
    {
        Leave(Cellars);
        SetOut(PostOne);
        _game.Pass(TimeSpan.FromSeconds(6));
        var scouted = _visitor.Ask<ScoutingResponseMessage>(GLOBALMAP_ACTION_REQUEST, null, SCOUTING_RESPONSE);
        Assert.Equal([(31, 1)], scouted.Monsters.Select(group => (group.Race, group.Count)));
        // 27 and 8 are 15 + 12 and 4 + 4, the full reward at level 1 that the complaints test
        // halves.
        Assert.Equal((60, 27, 8f), (scouted.Rating, scouted.Exp, scouted.Cash));

        Beat(PostOne);
        // Forgets the first scouting, so that the single answers below can be nothing but new
        // ones.
        _visitor.Told.Clear();
        _visitor.Say(GLOBALMAP_ACTION_REQUEST);
        Assert.Single(_visitor.Heard<ShowMessageBoxMessage>(SHOW_MESSAGE_BOX_RESPONSE));
        _game.Pass(Camps.Rest);
        Assert.Single(_visitor.Heard<ScoutingResponseMessage>(SCOUTING_RESPONSE)); // the hero has waited for the guards
        _visitor.Say(GLOBALMAP_COMBAT_REQUEST);
        Assert.True(FightsPart.IsFighting(Hero));
    }

    [Fact]
    public void Whoever_asks_again_who_is_there_is_told_once()
    {
        Leave(Cellars);
        SetOut(PostOne);
        _game.Pass(TimeSpan.FromSeconds(6));
        Beat(PostOne);
        // The camp is resting, so all three requests have to wait; together they bring one answer
        // when the guards are back.
        for (var click = 0; click < 3; click++) _visitor.Say(GLOBALMAP_ACTION_REQUEST);
        _game.Pass(Camps.Rest);
        Assert.Single(_visitor.Heard<ScoutingResponseMessage>(SCOUTING_RESPONSE));
    }

    [Theory]
    [InlineData(Windford, "windford")]
    [InlineData(PlacesPart.Fair, "fair")]
    public void When_evening_comes_it_comes_to_the_whole_town(int place, string scene)
    {
        Change(() => _game.World.Part<PlacesPart>().Enter(Hero, place));
        Assert.Contains($"\"{scene}\"", Map());
        _game.Pass(TimeSpan.FromHours(8));
        // Enters again, because Map() reads the last map that was sent, and that one is from the
        // day.
        Change(() => _game.World.Part<PlacesPart>().Enter(Hero, place));
        Assert.Contains($"\"{scene}_dusk\"", Map());

        string Map() => _visitor.Heard<LocationResponseMessage>(MAP_RESPONCE).Last().LocationXml!;
    }

    [Fact]
    public void Whoever_rests_is_not_seen_on_the_map()
    {
        Leave(Cellars);
        Assert.DoesNotContain("hidden=\"1\"", Map());
        Beat(PostOne);
        // The map says who is hidden when it is sent, so he has to go back and leave again to see
        // the change. No time passes, so the guards are still resting.
        _visitor.Say(RETURN_TO_VUZEROVI_REQUEST, new SingleBoolMessage());
        Leave(Cellars);
        Assert.Contains("hidden=\"1\"", Map());

        string Map() => _visitor.Heard<LocationResponseMessage>(MAP_RESPONCE).Last().LocationXml!;
    }

    [Fact]
    public void An_ambush_ends_the_way_and_says_what_it_is()
    {
        // Beating the post once opens the way past it; after the rest its guards are back and can
        // lie in wait.
        Beat(PostOne);
        Change(() => Hero.Get<Travels>().Pace = Travels.FastestPace);
        _game.Pass(Camps.Rest);
        Leave(Cellars);
        int[] way;
        // Chance decides about an ambush, so he sets out until the way ends early. No time passes
        // between the tries, and each starts from the stairs.
        do way = SetOut(CheeseHall);
        while (way[^1] == CheeseHall);
        Assert.Equal([0, PostOne], way);
        _game.Pass(TimeSpan.FromSeconds(6));
        _visitor.Say(GLOBALMAP_ACTION_REQUEST);
        _visitor.Say(MAP_LOADED_REQUEST);
        Assert.StartsWith("An ambush!", _visitor.Heard<BooleanStringMessage>(COMBAT_NOTIFICATION_MESSAGE_RESPONSE).Single().Message);
    }

    [Fact]
    public void The_land_opens_from_level_six_and_its_weaker_camps_bar_no_way()
    {
        Leave(Ostrel);
        // Below level six the request leaves him where he was.
        Assert.Equal(Windford, Place);
        Change(() => Hero.Level = 6);
        Leave(Ostrel);
        // Place 12 is a camp that no longer bars the way at this level; 4, 10 and 11 are missing
        // and still closed.
        Assert.Equal("0 1 2 3 5 6 7 8 9 12 13", See().Open);
    }
}
