/*
 * Each test starts its own Journey and so begins in the town, map 2, with Arrivals already at 1;
 * the first move is therefore awaited as 2. The tests then disturb the way to the next place:
 * Trouble ignores requests or cuts the line until End, and Receive hands the client a raw map.
 * What counts afterwards is the scene, the map id, whether the curtain (IsLoading) is still down,
 * and how often the world was asked. Long silences are played as 25 frames of one second each, so
 * they cost game time and hardly any real time.
 */
using Ostrel.Client;
using Ostrel.Client.Interface;
using Ostrel.Client.World;
using Ostrel.Engine.Space;
using Ostrel.Engine.Ui;

namespace Ostrel.Tests.Screens;

/// <summary>From place to place, also where the server sends nonsense or nothing.</summary>
public sealed class ArrivalTests
{
    /// <summary>
    /// Scene names: where the hero starts, and where he lands when a place cannot be shown. The
    /// second one has the FixButton that leads back.
    /// </summary>
    private const string Town = "StaticLocationScene", Apology = "FatalErrorScene";

    [Fact]
    public void The_world_hears_that_a_place_stands_and_only_then_says_who_is_there()
    {
        using var journey = new Journey();
        // Pip appears in the list only after the client has handled the news of who is there, so
        // the log holds the whole sequence by now.
        journey.Until(() => journey.Get<PlayerLists>().PlayersOnLocation.Content.Any(player => player.Login == "Pip"));
        // The first word of a log line is the name of the message. Distinct keeps the first
        // occurrence of each in order, so a repeated message does not disturb the comparison.
        Assert.Equal(["LOCATIONID_RESPONCE", "MAP_RESPONCE", "MAP_LOADED_REQUEST", "GAMERS_UPDATE"],
            journey.Beside.Log.Select(line => line.Split(' ')[0]).Where(name => name is "LOCATIONID_RESPONCE" or "MAP_RESPONCE" or "MAP_LOADED_REQUEST" or "GAMERS_UPDATE").Distinct());
        Assert.False(journey.IsLoading);
    }

    [Fact]
    public void Two_clicks_on_the_smithy_are_one_way_into_it_and_there_is_a_way_out()
    {
        using var journey = new Journey();
        var smithy = journey.Stage.Find("blacksmith")!;
        journey.Client.Pointer.Click(smithy); // without a frame between the two, in which a slow machine may already arrive
        journey.Click(smithy).Until(() => journey.Arrivals == 2);
        // One request for two clicks, and 13 is the smithy.
        Assert.Equal((1, 13), (journey.Asked(nameof(CHANGE_MAP_REQUEST)), journey.Get<IUserData>().MapId));
        Assert.NotNull(journey.Stage.Find("anvil"));

        journey.Stage.Service<PointerSystem>().Click(journey.Stage.Find(BottomPanel.ReturnButton)!.Child("Button")!);
        journey.Until(() => journey.Arrivals == 3);
        Assert.Equal(2, journey.Get<IUserData>().MapId);
        Assert.NotNull(journey.Stage.Find("blacksmith"));
    }

    [Fact]
    public void A_closed_door_says_why_and_the_player_stays_where_he_is()
    {
        using var journey = new Journey();
        journey.Click("blacksmith").Until(() => journey.Arrivals == 2);
        // The way into the smithy was itself one CHANGE_MAP_REQUEST, hence the 1 taken off: after
        // the first try 2 - 1 = 1, after the second 3 - 1 = 2. Arrivals stays at 2 throughout.
        for (var times = 1; times <= 2; times++)
        {
            journey.Click("forge").Until(() => journey.Stage.Find<MessageBox>() is not null);
            Assert.Equal((times, 2, false), (journey.Asked(nameof(CHANGE_MAP_REQUEST)) - 1, journey.Arrivals, journey.IsLoading));
            // Without closing the box and turning a frame, the next round would find the old box
            // at once and prove nothing.
            journey.Stage.Find<MessageBox>()!.Close();
            journey.Turn();
        }
    }

    /// <summary>
    /// The first value is the map as sent, the others are parts of the errors it must cause. Map
    /// types 0 to 2 have scenes, as the last test shows, so 3 is invalid; type 1 is a fight, and
    /// map 9001 has none to show.
    /// </summary>
    [Theory]
    [InlineData("", "Nothing of the place")]
    [InlineData("""<Map id="2"/><tarvoElement path="nowhere"/>""", "locations/nowhere.assetbundle", "Nothing of the place")]
    [InlineData("""<Map id="2"/><tarvoElement path="../../../etc/passwd"/>""", "passwd", "Nothing of the place")]
    [InlineData("""<Map id="2" mapType="3"/><tarvoElement path="smithy"/>""", "Invalid map type")]
    [InlineData("""<Map id="2" size="2000000000"/><tarvoElement path="smithy"/>""", "Reading the map", "Nothing of the place")]
    [InlineData("""<Map id="2"/><tarvoElement path="smi""", "Reading the map", "Nothing of the place")]
    [InlineData("""<Map id="9001" mapType="1"/><tarvoElement path="smithy"/>""", "Nobody can fight")]
    public void A_place_that_cannot_be_shown_leads_back_to_the_town(string xml, params string[] errors)
    {
        using var journey = new Journey();
        journey.Receive(xml).Until(() => journey.Stage.SceneName == Apology && !journey.IsLoading);
        // An error that is not named here fails the test when the journey is disposed.
        foreach (var error in errors) journey.ExpectError(error);
        // With the way back unanswered, the client has to lift the curtain on its own and stay
        // where it is. The 25 seconds below must outlast its patience.
        journey.Beside.World.Trouble.Ignore(RETURN_TO_VUZEROVI_REQUEST);
        journey.Turn(60).Click("FixButton");
        Assert.True(journey.IsLoading);
        journey.Turn(25, seconds: 1);
        Assert.Equal((Apology, false), (journey.Stage.SceneName, journey.IsLoading));

        Assert.True(journey.Stage.Says("messages.errors.place.silence"));

        journey.Beside.World.Trouble.End();
        // The message box lies over the scene and has to go before FixButton can be reached.
        // Reaching 2 here also shows that the failed place was not counted as an arrival.
        journey.Click("MbOkButton").Turn(5).Click("FixButton").Until(() => journey.Arrivals == 2);
        Assert.Equal((Town, 2), (journey.Stage.SceneName, journey.Get<IUserData>().MapId));
    }

    [Fact]
    public void A_silent_world_lets_the_player_try_again()
    {
        using var journey = new Journey();
        journey.Beside.World.Trouble.Ignore(CHANGE_MAP_REQUEST);
        journey.Click("magic_tower");
        Assert.True(journey.IsLoading);
        // After 25 seconds without an answer the hero must still be in the town with the curtain
        // up, ready for the second click below.
        journey.Turn(25, seconds: 1);
        Assert.Equal((Town, false), (journey.Stage.SceneName, journey.IsLoading));

        journey.Beside.World.Trouble.End();
        journey.Click("magic_tower").Until(() => journey.Arrivals == 2);
        Assert.Equal(16, journey.Get<IUserData>().MapId);
    }

    /// <summary>
    /// The first breaks the line before the client knows the new place, the second when the place
    /// already stands and the client reports it.
    /// </summary>
    [Theory]
    [InlineData(CHANGE_MAP_REQUEST), InlineData(MAP_LOADED_REQUEST)]
    public void A_line_that_breaks_on_the_way_is_told_without_a_curtain(short requestId)
    {
        using var journey = new Journey();
        // Set only now, because the first arrival has sent a MAP_LOADED_REQUEST of its own.
        journey.Beside.World.Trouble.Cut(requestId);
        journey.Click("magic_tower").Until(() => journey.Stage.SceneName == Apology);
        // Turning on for 25 seconds catches a curtain that would come down late, after the apology
        // is already shown.
        journey.Turn(25, seconds: 1);
        Assert.Equal((Apology, false, false), (journey.Stage.SceneName, journey.IsLoading, journey.Get<ISceneLoader>().IsBeingRendered));
    }

    [Fact]
    public void A_place_behind_the_result_of_a_fight_waits_until_it_is_asked_for()
    {
        const string smithy = """<Map id="13"/><tarvoElement path="smithy"/>""", tower = """<Map id="16"/><tarvoElement path="magic_tower"/>""";
        using var journey = new Journey();
        var loader = journey.Get<ISceneLoader>();
        // Nothing is waiting yet. This early call must not be remembered and let the next delayed
        // place through, which is why Arrivals is still 1 below.
        loader.LoadDelayedLocation();
        journey.Receive(smithy, delayed: true).Receive(tower, delayed: true)
            .Until(() => ((NetworkConnection)journey.Get<INetworkConnection>()).IsIdle); // all who stand in the town come first
        // A delayed place already empties the list of players, although the town is still on the
        // screen.
        Assert.Empty(journey.Get<PlayerLists>().PlayersOnLocation.Content);
        Assert.Equal(1, journey.Arrivals);
        loader.LoadDelayedLocation();
        journey.Until(() => journey.Arrivals == 2);
        // The crystal belongs to the tower: of two delayed places the later one replaces the
        // earlier, and a single call shows it.
        Assert.NotNull(journey.Stage.Find("crystal"));

        // A place that is not delayed overrules the waiting one. The call after it finds nothing
        // to load, so the anvil of the smithy is still there ten frames later.
        journey.Receive(tower, delayed: true).Receive(smithy).Until(() => journey.Arrivals == 3);
        loader.LoadDelayedLocation();
        journey.Turn(10);
        Assert.NotNull(journey.Stage.Find("anvil"));
    }

    [Fact]
    public void A_place_that_gives_way_to_another_before_it_is_seen_leaves_the_curtain_down()
    {
        using var journey = new Journey();
        var screen = new SlowScreen();
        // From here on no place counts as seen until Draws is set, so loading gets as far as
        // MAP_LOADED_REQUEST and stops there.
        journey.Stage.Provide<ISpace>(screen);
        // The town has sent the first such request, so the smithy makes it 2 and the tower 3.
        journey.Receive("""<Map id="13"/><tarvoElement path="smithy"/>""").Until(() => journey.Asked(nameof(MAP_LOADED_REQUEST)) == 2);
        journey.Receive("""<Map id="16"/><tarvoElement path="magic_tower"/>""").Until(() => journey.Asked(nameof(MAP_LOADED_REQUEST)) == 3);
        Assert.Equal((true, 1), (journey.IsLoading, journey.Arrivals));
        screen.Draws = true;
        journey.Until(() => !journey.IsLoading);
        // Two places were loaded but only the last was seen, so the count goes from 1 to 2 and not
        // to 3.
        Assert.Equal(2, journey.Arrivals);
    }

    /// <summary>Takes its time until a place can be seen.</summary>
    private sealed class SlowScreen : ISpace
    {
        /// <summary>
        /// False until the test sets it, and the answer of Draw for whatever view it is given.
        /// </summary>
        public bool Draws { get; set; }

        public bool Draw(View view) => Draws;
    }

    /// <summary>
    /// Levels on both sides of each limit: undergroundGate_l still opens at 14 but not at 15,
    /// town_gate opens at 6 but not at 5.
    /// </summary>
    [Theory]
    [InlineData("undergroundGate_l", 14, true), InlineData("undergroundGate_l", 15, false)]
    [InlineData("town_gate", 5, false), InlineData("town_gate", 6, true)]
    public void The_gates_of_the_town_know_who_may_pass(string gate, int level, bool opens)
    {
        using var journey = new Journey();
        journey.Stage.AddScene(ETarvoScene.GlobalMapLocation, _ => { });
        // Unanswered, the departure stays under way, so IsLoading can still be read after the
        // clicks.
        journey.Beside.World.Trouble.Ignore(LEAVE_TOWN_REQUEST);
        // Changed only in what the client knows of the player, so it is the client that decides
        // here.
        journey.Get<IUserData>().UserInfo!.Level = level;
        // The second click must not ask again: an open gate gives one request, a closed one none.
        journey.Click(gate).Click(gate);
        Assert.Equal((opens ? 1 : 0, opens), (journey.Asked(nameof(LEAVE_TOWN_REQUEST)), journey.IsLoading));
    }

    [Fact]
    public void Whoever_guides_the_player_can_keep_him_here()
    {
        using var journey = new Journey();
        var asked = new List<int>();
        journey.Stage.ResolveController<StaticLocationLoadController>()!.ChangeLocationEvent += question =>
        {
            // Refusing the question here stops the client before it sends anything, which the
            // count of 0 below confirms.
            question.IsValid = false;
            asked.Add(question.LocationId);
        };
        journey.Click("blacksmith").Click("town_gate");
        Assert.Equal([13, 1002], asked);
        Assert.Equal(0, journey.Asked(nameof(CHANGE_MAP_REQUEST)));
    }

    /// <summary>
    /// Map 94 shows the rule: type 0 makes it a mine, type 1 a fight, type 2 the global map. Only
    /// under type 0 does the id matter, as 2, 14, 83 and 94 each give another scene.
    /// </summary>
    [Theory]
    [InlineData(0, 2, ETarvoScene.StaticLocation), InlineData(0, 94, ETarvoScene.Mine), InlineData(0, 83, ETarvoScene.ClanList)]
    [InlineData(0, 14, ETarvoScene.ChaoticAnnounceLocation), InlineData(1, 94, ETarvoScene.CombatLocation), InlineData(2, 94, ETarvoScene.GlobalMapLocation)]
    public void The_kind_of_a_map_decides_its_scene_and_among_quiet_places_the_id(int type, int id, ETarvoScene scene) => Assert.Equal(scene, SceneOfMap.Find(type, id));
}
