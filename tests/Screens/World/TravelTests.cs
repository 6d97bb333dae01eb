/*
 * Sends a hero over the travel map of the cellars and watches walking, scouting, questions, panels
 * and the way home. Most tests start with InTheCellars, which goes through the gate in the town
 * and waits for the loaded map, and then click places by the names of the map's children. A click
 * starts the walk, and the arrival opens a ScoutingDialog at a camp or a ConfirmMessageBox at the
 * stairs. Arrivals counts on from the town, so the map is 2 and whatever follows it is 3.
 */
using Ostrel.Client;
using Ostrel.Client.Combat;
using Ostrel.Client.Interface;
using Ostrel.Client.Quests;
using Ostrel.Client.Social;
using Ostrel.Client.Travel;
using Ostrel.Client.World;
using Ostrel.Engine;
using Ostrel.Engine.Input;
using Ostrel.Engine.Space;
using Ostrel.Engine.Ui;
using Ostrel.Server;

namespace Ostrel.Tests.Screens;

/// <summary>Over a travel map and back, with nothing but clicks.</summary>
public sealed class TravelTests
{
    /// <summary>
    /// Names of the map's child objects. Parsed as numbers, they are also indices into the
    /// controller's Vertices and ids of places in the server's Land.
    /// </summary>
    private const string Stairs = "0", PostOne = "1", Corridor = "2", JamArchive = "6";

    /// <summary>
    /// Waits for the end of loading as well as for the arrival, since clicks would otherwise meet
    /// an unfinished map. The caller has to dispose of the journey.
    /// </summary>
    private static Journey InTheCellars()
    {
        var journey = new Journey();
        journey.Click("undergroundGate_l").Until(() => journey.Arrivals == 2 && !journey.IsLoading);
        return journey;
    }

    private static Journey Click(Journey journey, string place) => journey.Click(journey.Stage.Find<TravelMap>()!.Object.Child(place)!);

    [Fact]
    public void The_hero_walks_where_he_is_sent_and_goes_home_when_the_player_agrees()
    {
        using var journey = InTheCellars();
        var traveller = journey.Stage.Find<Traveller>()!;
        Assert.True(traveller.Character!.Initialized);
        // A barred place is refused on the client: the player is told why, and no move is asked of
        // the server.
        Click(journey, JamArchive); // closed
        Assert.Equal(0, journey.Asked(nameof(BEGIN_MOVE_REQUEST)));
        Assert.True(journey.Stage.Says("Somebody bars the way there. Beat them first."));

        // Waits in two steps, first for the walk to begin and then for the request at its end. The
        // corridor opens no window that could be waited for.
        Click(journey, Corridor).Until(() => traveller.IsTravelling).Until(() => journey.Asked(nameof(GLOBALMAP_ACTION_REQUEST)) == 1, seconds: 0.1);
        Click(journey, Stairs).Until(() => journey.Stage.Find<ConfirmMessageBox>() is not null, seconds: 0.1);
        Assert.True(journey.Stage.Says("This way leads to Windford."));
        // Closing the box is a refusal, and the hero stays at the stairs. As he already stands
        // there, a click on himself is enough to be asked again.
        journey.Stage.Find<ConfirmMessageBox>()!.Close();
        journey.Turn(5).Click(traveller.Character.GameObject!).Until(() => journey.Stage.Find<ConfirmMessageBox>() is not null); // the hero still stands there
        journey.Turn(20).Click(journey.Stage.Find<ConfirmMessageBox>()!.MbOkButton).Until(() => journey.Arrivals == 3);
        Assert.Equal(2, journey.Get<IUserData>().MapId);
    }

    [Fact]
    public void Whoever_arrives_at_a_place_without_a_name_is_only_asked_whether_he_goes_in()
    {
        using var journey = InTheCellars();
        // With both ids at 0 there is no place to name, so the box must hide its text and not show
        // an empty or wrong one.
        journey.Get<IUserData>().MapId = 0;
        journey.Stage.ResolveController<GlobalMapController>()!.Vertices[int.Parse(Stairs)]!.LocationId = 0;
        Click(journey, Stairs).Until(() => journey.Stage.Find<ConfirmMessageBox>() is not null);
        Assert.False(journey.Stage.Find<ConfirmMessageBox>()!.ContentText!.Object.Active);
    }

    [Fact]
    public void A_level_that_waits_makes_room_for_a_question()
    {
        using var journey = InTheCellars();
        // The experience is given during a new sign-in, so the level is already waiting when the
        // client comes back.
        journey.SignInAgain(static hero => hero.Learn(100));
        // Escape puts the dialog off without spending the level, which leaves the button that the
        // rest of the test watches.
        journey.Until(() => journey.Stage.Find<LevelupDialog>() is not null).Turn(70).Push(Key.Escape).Turn(30);
        var (level, pace) = (journey.Stage.Find<LevelupButton>()!.Object, journey.Stage.Find<TravelCommandPanel>()!.MoveModeButton);
        Assert.True(level.ActiveInTree);
        // Opens the fan of paces and picks the entry named "1", which brings up a question where
        // the level button was. Cancelling it must bring the button back.
        journey.Click(pace.Button).Turn(30).Click(journey.Stage.Find("1")!.Get<SubMenuButton>()!.ActionButton).Turn(30);
        Assert.False(level.ActiveInTree);
        journey.Click(journey.Stage.Find<GlobalMapLocationView>()!.ConfirmActionDialog.CancelButton).Turn(30);
        Assert.True(level.ActiveInTree);
    }

    [Fact]
    public void A_name_that_is_hidden_before_the_hero_takes_no_clicks()
    {
        using var journey = InTheCellars();
        var (hero, travels) = (journey.Stage.Find<Traveller>()!, journey.Stage.ResolveController<GlobalMapController>()!);
        var place = travels.Vertices[int.Parse(PostOne)]!;
        var name = journey.Stage.Find("VertexSigns")!.Child(travels.NameOf(place))!;
        // Checks first that the name can be touched at all; without that the null at the end would
        // prove nothing.
        Assert.True(Touched()?.IsWithin(name));
        hero.PutAt(place.Id);
        // Moves the hero 0.2 at a time until the name has faded completely. The limit of 60 steps,
        // 12 units in all, turns a name that never fades into a failure and not an endless loop.
        for (var steps = 0; name.Get<Group>()!.Opacity > 0; steps++)
        {
            Assert.True(steps < 60);
            hero.Transform.Position += new Vector3(0, 0, 0.2f);
            journey.Turn();
        }
        Assert.Null(Touched());

        SceneObject? Touched() => journey.Stage.Service<CanvasSystem>().Find(name.Rect().ToWorld(name.Rect().Size / 2));
    }

    [Fact]
    public void Whoever_has_come_since_the_hero_looked_is_seen_before_the_fight()
    {
        const int pip = 9003;
        using var journey = InTheCellars();
        var world = journey.Beside.World;
        Click(journey, PostOne).Until(() => ScoutingDialog.CurrentInstance is not null, seconds: 0.1);
        var first = ScoutingDialog.CurrentInstance!;
        // Another joins the hero's troop while the dialog is open, so what it shows is out of
        // date. The answer is asserted because the rest means nothing if the invitation failed.
        Assert.Equal("yes", world.Part<TroopsPart>().Ask(world.Part<CrowdPart>().Find(pip)!, journey.Hero.Hero, "yes", isFaceToFace: true).Occasion);
        // The attack is turned down and a new dialog takes the place of the first. Comparing the
        // two is needed, as CurrentInstance is set the whole time before.
        journey.Turn(20).Click(first.AttackButton).Until(() => ScoutingDialog.CurrentInstance is { } second && second != first);
        Assert.True(journey.Stage.Says("Somebody has come or gone. Look again before you attack."));
        journey.Turn(20).Click(ScoutingDialog.CurrentInstance!.AttackButton).Until(() => journey.Arrivals == 3);
    }

    [Fact]
    public void Whoever_rests_before_a_fight_sees_his_life_grow()
    {
        using var journey = InTheCellars();
        Click(journey, PostOne).Until(() => ScoutingDialog.CurrentInstance is not null, seconds: 0.1);
        var now = journey.Get<IUserData>().Indicators;
        // Two values are tried in turn, so a text that is written once when the dialog opens can't
        // pass.
        foreach (var life in (int[])[7, 8])
        {
            now.CurrentLife = life;
            Assert.Equal($"{now.CurrentLife} / {now.MaxLife}", ScoutingDialog.CurrentInstance!.Hero.CountText.Text);
        }
    }

    /// <summary>Its buttons lie above most windows.</summary>
    [Fact]
    public void A_fan_makes_way_for_a_window_that_opens_by_itself()
    {
        using var journey = InTheCellars();
        var pace = journey.Stage.Find<TravelCommandPanel>()!.MoveModeButton;
        // The fan is opened during the walk, so that the scouting dialog comes up by itself and
        // not by a click, which might close the fan on its own.
        Click(journey, PostOne).Until(() => journey.Stage.Find<Traveller>()!.IsTravelling);
        pace.OpenMenu();
        Assert.True(pace.Activated);
        journey.Until(() => ScoutingDialog.CurrentInstance is not null, seconds: 0.1).Turn(2);
        Assert.False(pace.Activated);
    }

    [Fact]
    public void What_only_a_profession_finds_says_so_under_the_pointer()
    {
        using var journey = InTheCellars();
        Click(journey, PostOne).Until(() => ScoutingDialog.CurrentInstance is not null, seconds: 0.1).Turn(30);
        List<LootWidget> finds = [];
        ScoutingDialog.CurrentInstance!.Object.GetAllInTree(finds);
        var candle = finds.Single(static find => find.Id == 1109).InteractiveIcon.Rect();
        var (at, hand) = (candle.ToWorld(candle.Size / 2), journey.Client.Hand!);
        // The canvas and the hand count height from opposite edges. In a window 720 high, a point
        // at 200 on the canvas is at 520 for the hand.
        hand.Point(at.X, hand.Size.Y - at.Y);
        journey.Until(() => journey.Stage.Says("Needs: Archivist"));
    }

    [Fact]
    public void Keys_come_to_the_attack_before_all_that_can_be_read_there()
    {
        using var journey = InTheCellars();
        // A single Tab from no focus must land on the attack, ahead of the loot and other things
        // that can be focused for their hints.
        Click(journey, PostOne).Until(() => ScoutingDialog.CurrentInstance is not null, seconds: 0.1).Turn(30).Push(Key.Tab);
        Assert.Same(ScoutingDialog.CurrentInstance!.AttackButton.Object, journey.Stage.Service<PointerSystem>().Keys.Focused);
    }

    [Fact]
    public void Whoever_turns_round_is_met_where_he_came_from()
    {
        using var journey = InTheCellars();
        var traveller = journey.Stage.Find<Traveller>()!;
        Click(journey, PostOne).Until(() => ScoutingDialog.CurrentInstance is not null, seconds: 0.1);
        ScoutingDialog.CurrentInstance!.Close();
        // Five turns take the hero a little way off before he is called back. He is then between
        // two places, and arriving again at the one he left must still open the dialog.
        Click(journey.Turn(5), Stairs).Until(() => traveller.IsTravelling).Turn(5);
        Click(journey, PostOne).Until(() => ScoutingDialog.CurrentInstance is not null);
    }

    /// <summary>
    /// The hero is put at the camp itself and at the stairs, since a guard who returns where he
    /// stands is the likeliest to open a window.
    /// </summary>
    [Theory]
    [InlineData(PostOne)]
    [InlineData(Stairs)]
    public void Guards_come_back_before_the_eyes_of_whoever_has_beaten_them_and_open_no_window(string hisPlace)
    {
        using var journey = new Journey();
        var (hero, places) = (journey.Hero.Hero, journey.Beside.World.Part<PlacesPart>());
        var land = new Land(hero.World.Tables, hero.World.Tables["places"].Find(PlacesPart.Cellars)!);
        // Position and beaten camp are set on the server before the hero enters, so the map is
        // built with the guard already gone.
        hero.Get<Travels>().Positions[PlacesPart.Cellars] = int.Parse(hisPlace);
        Camps.Beat(hero, land.At(int.Parse(PostOne))!);
        places.Enter(hero, PlacesPart.Cellars, by: PlacesPart.Cellars);
        journey.Until(() => journey.Arrivals == 2 && !journey.IsLoading);
        // The guard's object is there from the start but inactive, and his return is seen as it
        // becoming active.
        var guard = journey.Stage.Find<TravelMap>()!.Object.Child(PostOne)!.Child("monster_container")!.Children.Single();
        Assert.False(guard.Active);
        // Sixty more turns give a dialog the time to open, or its absence would be checked too
        // early.
        journey.Until(() => guard.Active, seconds: 0.5).Turn(60);
        Assert.Null(ScoutingDialog.CurrentInstance);
    }

    [Fact]
    public void A_task_that_is_done_keeps_no_map_from_appearing()
    {
        using var journey = new Journey();
        // Waits only for the map object and not for the end of loading. The next line makes sure
        // that the message really falls into the loading.
        journey.Click("undergroundGate_l").Until(() => journey.Stage.Find<TravelMap>() is not null);
        Assert.True(journey.IsLoading);
        journey.Hero.Send(TARVO3D_DAILY_TASKS_PROGRESS_RESPONSE, new DailyTasksProgressResponseMessage { ProgressTasks = [new() { TaskId = 3, Counter = 3, MaxCounter = 3 }] });
        journey.Until(() => journey.Stage.Find<DailyTasksWindow>() is not null).Until(() => !journey.IsLoading);
    }

    [Fact]
    public void Whoever_comes_back_on_a_map_stands_there_as_he_is_dressed()
    {
        using var journey = InTheCellars();
        // Must be set before the new sign-in. The clothes then come a second late, and the map may
        // not be shown before they are there.
        journey.Beside.World.Trouble.Delay(INVENTORY_WEAR_REQUEST, TimeSpan.FromSeconds(1));
        journey.SignInAgain(static _ => { });
        journey.Until(() => !journey.IsLoading);
        Assert.NotEmpty(journey.Stage.Find<Traveller>()!.Character!.DressedThings);
    }

    /// <summary>Its hint says so.</summary>
    [Fact]
    public void A_long_press_on_the_name_of_a_camp_tells_who_lives_there()
    {
        using var journey = InTheCellars();
        var sign = (Engine.Ui.CanvasTransform)journey.Stage.Find("Post One")!.Child("Plaque")!.Transform;
        var (at, hand) = (sign.ToWorld(sign.Size / 2), journey.Client.Hand!);
        // Pressed and not released: the dialog has to open while the finger is still down.
        hand.Press(at.X, hand.Size.Y - at.Y);
        journey.Until(() => ScoutingDialog.CurrentInstance is not null);
        // The release must not count as a click, which would send the hero walking to the camp;
        // hence no move may have been asked.
        hand.Release(at.X, hand.Size.Y - at.Y);
        journey.Turn(10);
        Assert.Equal(0, journey.Asked(nameof(BEGIN_MOVE_REQUEST)));
    }

    [Fact]
    public void Whoever_writes_to_somebody_in_the_spyglass_sees_what_he_writes()
    {
        using var journey = InTheCellars();
        journey.Hero.Send(SPYGLASS_RESPONCE, new SpyGlassResponseMessage { Users = [new() { User = new() { UserId = 9001, Login = "Alda", Level = 5, Avatar = "alda" } }] });
        journey.Until(() => journey.Stage.Find<SpyglassWidget>() is not null).Turn(30).Click(journey.Stage.Find<SpyglassWidget>()!).Turn(20);
        // Takes the first button of the menu, which leads to the chat. The spyglass has to close,
        // or it would lie over what is being written.
        journey.Click(journey.Stage.Find<ContextMenu>()!.Object.GetInTree<Engine.Ui.Button>()!).Turn(30);
        Assert.Null(journey.Stage.Find<SpyglassDialog>());
        Assert.NotNull(journey.Stage.Find<ChatWindow>());
    }

    /// <summary>The map moves far enough: what lies on top there is the name itself.</summary>
    [Theory]
    [InlineData(1000)]
    [InlineData(1002)]
    public void No_panel_keeps_a_place_from_being_clicked(int land)
    {
        using var journey = new Journey();
        journey.Beside.World.Part<PlacesPart>().Enter(journey.Hero.Hero, land);
        journey.Until(() => journey.Arrivals == 2 && !journey.IsLoading);
        var (map, travels) = (journey.Turn(5).Stage.Find<TravelMap>()!, journey.Stage.ResolveController<GlobalMapController>()!);
        var canvases = journey.Stage.Service<CanvasSystem>();
        // Some entries of Vertices are null or have no object on the map, and there is nothing to
        // click for these.
        foreach (var place in travels.Vertices.Where(static one => one?.VertexGameObject is not null))
        {
            var (low, high) = place!.VertexGameObject!.Get<MeshCollider>()!.Bounds;
            // Centres the map on the place as far as it can move. At the edge of the land the
            // place stays off centre, and that is where a panel might cover it.
            map.LookAt((low + high) / 2);
            journey.Turn(2);
            var sign = journey.Stage.Find(travels.NameOf(place))!;
            foreach (var part in (string[])["Mark", "Name"])
            {
                var rect = sign.Child(part)!.Rect();
                // Find returns the topmost thing on the canvases at that point. Over the name this
                // is the plaque, so either part of the sign will do, but no panel.
                Assert.Contains(canvases.Find(rect.ToWorld(rect.Size / 2)), (SceneObject?[])[sign.Child("Mark"), sign.Child("Plaque")]);
            }
        }
    }

    /// <summary>After a fight far off the stairs lay below the buttons, and the arrow pointed at one of these.</summary>
    [Fact]
    public void The_place_at_which_an_arrow_points_can_be_seen()
    {
        using var journey = InTheCellars();
        var map = journey.Turn(5).Stage.Find<TravelMap>()!;
        // Looks 10 beyond the farthest place, which pushes the stairs to the lower edge or out of
        // the window. The range after it confirms this, so that the arrow has something to
        // correct.
        map.LookAt(Middle(JamArchive) with { Z = Middle(JamArchive).Z - 10 });
        journey.Turn(2);
        Assert.InRange(Height(), -1, 0.2f);
        journey.Get<HelperArrows>().Show(EHelperArrowType.UndergroundExit_3D);
        journey.Turn(90);
        Assert.InRange(Height(), 0.3f, 0.9f);

        // Height of the stairs as a share of the window: 144 of 720 is 0.2, and a negative share
        // lies outside. Measured anew at each call, as the camera moves in between.
        float Height() => Camera.Main(journey.Stage)!.ToScreen(Middle(Stairs)).Y / Camera.Main(journey.Stage)!.Size.Y;

        Vector3 Middle(string place)
        {
            var (low, high) = map.Object.Child(place)!.Get<MeshCollider>()!.Bounds;
            return (low + high) / 2;
        }
    }

    [Fact]
    public void A_click_on_the_way_is_heard()
    {
        using var journey = InTheCellars();
        var traveller = journey.Stage.Find<Traveller>()!;
        // Twenty turns of a tenth of a second bring the hero well onto the way, so that the second
        // click meets him between two places.
        Click(journey, Corridor).Until(() => traveller.IsTravelling).Turn(20, seconds: 0.1);
        var turned = traveller.Transform.Position;
        Click(journey, PostOne).Until(() => traveller.IsTravelling);
        // A new route must start from where he is. Starting from a place on the map would show as
        // a leap of 1 or more.
        Assert.True(System.Numerics.Vector3.Distance(turned, traveller.Transform.Position) < 1); // the hero does not jump
        journey.Until(() => ScoutingDialog.CurrentInstance is not null, seconds: 0.1);
    }
}
