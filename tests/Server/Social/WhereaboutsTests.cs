/*
 * Compares where local heroes are said to be with what a player meets: who sleeps, who fights, who
 * is drawn on a map and who speaks. Anna is the only player, and the village starts at noon. Tests
 * move the clock to the hour they need, send Anna to a place and look at the messages she has
 * received. Fight takes her into an arena's fight, which local heroes join too, and MetIn lists
 * those she finds in a place.
 */
using Ostrel.Server;
using Ostrel.Tests.Quests;

namespace Ostrel.Tests.Social;

/// <summary>Every local hero is at one place, and does one thing there, wherever players look.</summary>
public sealed class WhereaboutsTests
{
    private const int Heap = 14, UsAndThem = 19, Fanfare = 9014;

    private readonly Village _village = new();
    private readonly Visitor _anna;

    public WhereaboutsTests()
    {
        _anna = _village.Join("Anna");
        _anna.Hero.Level = 5;
    }

    private World World => _village.World;
    private CrowdPart Crowd => World.Part<CrowdPart>();

    [Fact]
    public void Whoever_says_that_he_sleeps_is_in_no_fight_a_minute_later()
    {
        GoToNight();
        // Writing to the sleepers makes them answer, and the claim under test is that such an
        // answer stays true.
        foreach (var local in Crowd.Locals.Where(Crowd.IsAsleep)) _anna.Write(EChatMessageType.MSG_PRIVATE, "Will you come along?", local.Id);
        _village.Pass(TimeSpan.FromSeconds(10));
        // ToArray fixes who sleeps now. A query left open would be run again after the fight and
        // leave out whoever had got up for it.
        var asleep = Crowd.Locals.Where(Crowd.IsAsleep).ToArray();
        Assert.Contains(asleep, local => local.Id == Fanfare);
        Fight(UsAndThem);
        Assert.DoesNotContain(asleep, World.Part<FightsPart>().IsFighting);
    }

    [Fact]
    public void Whoever_was_called_out_of_bed_is_up_afterwards_and_can_be_met_where_he_has_fought()
    {
        GoToNight();
        // Ties everyone who is awake to the Heap, so that the arena has to call sleepers. A rule
        // returns null for anybody it doesn't concern.
        foreach (var local in Crowd.Locals.Where(local => !Crowd.IsAsleep(local))) World.Part<CrowdPart>().BusyAt.Add(who => who == local ? Heap : null);
        Fight(UsAndThem);
        // Must be gathered before Anna gives up, as nobody would be found fighting afterwards.
        var woken = Crowd.Locals.Where(World.Part<FightsPart>().IsFighting).ToArray();
        Assert.NotEmpty(woken);
        FightsPart.GiveUp(_anna.Hero.Player!);
        _anna.Say(MAP_LOADED_REQUEST);
        _village.Pass(TimeSpan.FromMinutes(1));
        Assert.All(woken, local => Assert.Equal(UsAndThem, Crowd.PlaceOf(local)));
        // A minute after the fight they are still at the arena. After 11 minutes in all they must
        // be back at their usual place.
        _village.Pass(TimeSpan.FromMinutes(10));
        Assert.All(woken, local => Assert.Equal(local.Local!.Int("place"), Crowd.PlaceOf(local)));
    }

    [Fact]
    public void In_fights_the_level_at_which_a_local_hero_fights_stands_beside_his_name()
    {
        Fight(UsAndThem);
        var shown = _anna.Heard<PlayersDescResponseMessage>(PLAYERS_DESC_RESPONCE).Last().Players.Where(player => Person.IsLocal(player.UserId)).ToArray();
        // All passes on an empty list, so this makes sure that a local hero was shown.
        Assert.NotEmpty(shown);
        Assert.All(shown, player => Assert.Equal(_anna.Hero.Level, player.Level));
    }

    /// <summary>A person named in the map is drawn, has a name under the pointer and answers a click.</summary>
    [Fact]
    public void Whoever_is_drawn_in_a_place_is_there_and_answers()
    {
        const int tower = 16, secondOpinion = 34, mill = 31, willow = 9008, lindel = 9013, velline = 9020;
        WaitHours(1);
        Assert.Equal([velline], MetIn(mill));
        Assert.Equal([willow], MetIn(tower));
        // From here on Willow goes with Anna, which is why Willow is met in the next places as
        // well.
        World.Part<TroopsPart>().Ask(Crowd.Find(willow)!, _anna.Hero, "yes", isFaceToFace: true);
        Assert.Equal([willow], MetIn(secondOpinion)); // by day Lindel is on the road
        WaitHours(20);
        Assert.Equal([willow, lindel], MetIn(secondOpinion));
        Assert.Equal([willow], MetIn(mill));

        // Enters the place, reads the local heroes from the newest map sent to Anna and greets
        // each of them. Someone drawn who gives no phrase fails here, before the list is even
        // compared.
        int[] MetIn(int place)
        {
            World.Part<PlacesPart>().Enter(_anna.Hero, place);
            var map = System.Xml.Linq.XElement.Parse(_anna.Heard<LocationResponseMessage>(MAP_RESPONCE).Last().LocationXml!);
            _anna.Say(MAP_LOADED_REQUEST);
            int[] heroes = [.. map.Elements("SceneObject").Where(thing => (int)thing.Attribute("ot")! == (int)EObjectType.Npc).Select(thing => (int)thing.Attribute("id")!).Where(Person.IsLocal)];
            Assert.All(heroes, hero => Assert.NotNull(_anna.Greet(hero).NpcPhrase));
            return heroes;
        }
    }

    /// <summary>What is said in a place is said by those who stand there.</summary>
    [Fact]
    public void Nobody_speaks_in_a_place_where_he_is_not()
    {
        const int mushroom = 1102, fair = 18;
        _anna.Hero.Things.Give(mushroom, 5);
        var strangers = new List<string>();
        foreach (var place in new[] { 2, fair, Heap, 2 })
        {
            World.Part<PlacesPart>().Enter(_anna.Hero, place);
            _anna.Say(MAP_LOADED_REQUEST);
            // An hour in each place, second by second, so that a line can be set against those
            // present when it was said.
            for (var i = 0; i < 3600; i++)
            {
                // The number of lines so far, so that Skip leaves only those of this second.
                var before = _anna.Lines().Count();
                string[] here = [.. Crowd.In(place).Select(person => person.Name.English)];
                _village.Pass(TimeSpan.FromSeconds(1));
                here = [.. here, .. Crowd.In(place).Select(person => person.Name.English)]; // people come and go
                // Only the common channel counts, since other lines may come from afar. Place and
                // text are kept so that a failure shows who spoke where.
                strangers.AddRange(_anna.Lines().Skip(before).Where(line => line.Channel == EChatMessageType.MSG_COMMON && !here.Contains(line.Who)).Select(line => $"{line.Who} in {place}: {line.Text}"));
            }
        }
        Assert.Empty(strangers);
    }

    private void GoToNight() => WaitHours(14);

    private void WaitHours(int hours)
    {
        // Jumps in one go, as stepping through 14 hours would take 50,400 rounds. The two seconds
        // after it let the world catch up with the new hour.
        _village.Clock.Pass(TimeSpan.FromHours(hours));
        _village.Pass(TimeSpan.FromSeconds(2));
    }

    /// <summary>Joins the notice that hangs in an arena, and waits until the fight has begun.</summary>
    private void Fight(int arena)
    {
        World.Part<PlacesPart>().Enter(_anna.Hero, arena);
        _anna.Say(MAP_LOADED_REQUEST);
        // The notice reaches Anna in the arena, so she has to enter and load the map first. Last
        // takes the newest one, because older notices stay among what she has heard.
        _anna.Say(FIGHT_JOIN_REQUEST, new SingleIntMessage(_anna.Heard<FightAnnounce>(UPDATE_FIGHT_ANONCE).Last(notice => notice.Type == 1).Id));
        _anna.Say(MAP_LOADED_REQUEST);
        // Waits two minutes at most, and the assertion below fails if no fight has begun by then.
        for (var i = 0; i < 120 && !FightsPart.IsFighting(_anna.Hero); i++) _village.Pass(TimeSpan.FromSeconds(1));
        Assert.True(FightsPart.IsFighting(_anna.Hero));
        _anna.Say(MAP_LOADED_REQUEST);
    }
}
