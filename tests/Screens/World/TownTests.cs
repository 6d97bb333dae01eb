/*
 * Tests how a place answers clicks, server messages and failures: its gate, doors, people, scene
 * objects and music. Each test starts in the town with a journey of its own. Return sends the
 * town's map again and waits for the arrival, which shows what survives a change of place and what
 * is made anew. Where the server has to keep silent, the test sets Trouble to ignore a request and
 * then watches what the player is told.
 */
using Ostrel.Client;
using Ostrel.Client.Interface;
using Ostrel.Client.Quests;
using Ostrel.Client.World;
using Ostrel.Engine.Sound;
using Ostrel.Engine.Space;
using Ostrel.Engine.Ui;
using Ostrel.Protocol;
using Ostrel.Server;
using static Ostrel.Protocol.BaseRequest;

namespace Ostrel.Tests.Screens;

/// <summary>What answers in a place, and how features come to it.</summary>
public sealed class TownTests : IDisposable
{
    private readonly Journey _journey = new();

    public void Dispose() => _journey.Dispose();

    [Fact]
    public void What_a_monster_leaves_behind_is_told_by_its_name()
    {
        const int boneCorporal = 33;
        var monsters = _journey.Stage.ResolveController<MonsterInfoWindowController>()!;
        monsters.ShowMonsterInfoDialog(boneCorporal);
        // The dialog isn't there at once after it is asked for, and its panel can only be fetched
        // when the window exists.
        _journey.Until(() => monsters.Window is not null).Turn(20);
        monsters.GetPanel(BasePanelContentResolver.MainPanelId)!.SetSelectedTabByTabId((int)EMonsterInfoTabs.Loot);
        _journey.Until(() => _journey.Stage.Says("Bone Button"));
    }

    [Fact]
    public void One_leaves_through_the_opening_of_the_gate()
    {
        var gate = _journey.Stage.Find("town_gate")!;
        var (low, high) = gate.Get<MeshCollider>()!.Bounds;
        // Takes the middle of the gate's bounds in width and depth but only 15% of its height:
        // from 0 to 10 the point lies at 1.5, down in the opening where one walks through.
        var opening = Vector3.Lerp(low, high, 0.5f) with { Y = low.Y + (high.Y - low.Y) * 0.15f };
        var at = SpaceSystem.Of(_journey.Stage).MainCamera!.ToScreen(opening);
        Assert.Same(gate, _journey.Stage.Service<IPointerWorld>().Under(new(at.X, at.Y)));
    }

    [Fact]
    public void A_closed_door_says_so_until_a_feature_leads_somewhere()
    {
        _journey.Get<Doors>().Open(EObjectType.ArtCreate)();
        Assert.True(_journey.Turn(2).Stage.Says("messages.place.closed"));

        var visits = 0;
        // Lead is given only a type, so the container must know how to make a Shop before the door
        // is opened.
        _journey.Stage.Container().RegisterType<Shop>();
        // Adds the shop's own count and not just one, which tells a kept shop from a new one. The
        // two clicks add 1 and 2 and make 3; after the return a new shop starts at 1 and makes 4,
        // where the old one would have added 3 and made 6.
        _journey.Get<Doors>().Lead<Shop>(EObjectType.Shop, shop => visits += shop.Visit());
        Return();
        _journey.Click("shop").Click("shop");
        Assert.Equal(3, visits);
        Return();
        _journey.Click("shop");
        Assert.Equal(4, visits);
    }

    [Fact]
    public void People_are_asked_for_once_and_speak_when_they_are_greeted()
    {
        // Lets the first requests go out before they are counted; the count after the return is
        // compared with this one.
        _journey.Turn(5);
        var asked = _journey.Asked(nameof(GET_NPC_FOR_DIALOG_INFO_REQUEST));
        Return();
        Assert.Equal(asked, _journey.Asked(nameof(GET_NPC_FOR_DIALOG_INFO_REQUEST)));
        Assert.Equal("Elder Veda", _journey.Get<IUserData>().GetNpcInfo(501)!.Name);

        // Names the person who shall speak on the next arrival. It is used up by it, as the last
        // line checks, or the dialog would open again on each return.
        _journey.Get<IUserData>().NpcIdForOpenOnLocationLoad = 501;
        Return();
        _journey.Until(() => _journey.Stage.Find<QuestDialog>() is not null);
        Assert.Equal("Elder Veda", _journey.Stage.Find<QuestDialog>()!.CaptionText.Text);
        Assert.Equal(1, _journey.Asked(nameof(QUEST_DIALOG_REQUEST)));
        Assert.Null(_journey.Get<IUserData>().NpcIdForOpenOnLocationLoad);
    }

    [Fact]
    public void A_person_is_asked_once_whatever_else_is_clicked_and_a_silent_server_is_told_of()
    {
        _journey.Beside.World.Trouble.Ignore(QUEST_DIALOG_REQUEST);
        // The second click comes while the first is unanswered and must not send another request.
        // Nor may a block screen shut the player out meanwhile.
        _journey.Click("veda").Click("veda").Turn(5);
        Assert.Equal(1, _journey.Asked(nameof(QUEST_DIALOG_REQUEST)));
        Assert.Null(_journey.Stage.Find<BlockScreen>());
        // Sixteen long turns carry the client past its patience, after which it has to say that
        // the server is silent.
        _journey.Turn(16, seconds: 1);
        Assert.True(_journey.Stage.Says("messages.errors.silence"));
        _journey.Beside.World.Trouble.End();
        // Shows that the unanswered request doesn't bar the person for good: once the server
        // answers again, a new click opens the dialog.
        _journey.Click("veda").Until(() => _journey.Stage.Find<QuestDialog>() is not null);
    }

    [Fact]
    public void A_window_whose_content_never_comes_is_told_of()
    {
        _journey.Beside.World.Trouble.Ignore(TARVO3D_USER_INFO_REQUEST);
        _journey.Stage.ResolveController<Client.Social.UserInfoWindowController>()!.ShowUserInfoDialog(_journey.Hero.UserId);
        _journey.Until(() => _journey.Stage.Says("messages.errors.silence"), seconds: 0.1);
    }

    [Fact]
    public void What_a_place_offers_without_sense_is_left_out_and_the_rest_stands()
    {
        // Shop is registered in another test's container and not in this one, so opening this
        // feature fails.
        _journey.Get<Doors>().Lead<Shop>(EObjectType.RepairAllThings, _ => { }); // a class that isn't registered
        _journey.Receive("""
            <Map id="13"/><tarvoElement path="smithy"/>
            <SceneObject it="2" ot="999" id="1" objectName="anvil"/>
            <SceneObject it="2" ot="2" id="2" objectName="no_such_thing"/>
            <SceneObject it="3" ot="4"/>
            <SceneObject it="4" ot="2" id="2"/>
            """).Until(() => _journey.Arrivals == 2);
        _journey.ExpectError("Invalid scene object type").ExpectError("Opening RepairAllThings");
        // After both errors the place must still work, and its return button leads to a third
        // arrival.
        _journey.Click(BottomPanel.ReturnButton).Until(() => _journey.Arrivals == 3);
    }

    [Theory]
    [InlineData(1280, 720), InlineData(1280, 800), InlineData(1024, 768), InlineData(1600, 727), InlineData(2560, 1080)]
    public void In_every_window_the_pointer_reaches_all_people_from_head_to_foot(int width, int height)
    {
        ((BlindSurface)_journey.Stage.Service<ISurface>()).Size = new(width, height);
        _journey.Turn(2);
        foreach (var name in (string[])["tuppence", "pip", "alda", "dobrush", "hummock", "ribb", "iskra", "veda", "grom"])
        {
            // Projects where each person stands onto the window. Find must return null there,
            // since a panel on a canvas would take the click before the person.
            var at = Camera.Main(_journey.Stage)!.ToScreen(_journey.Stage.Find(name)!.Transform.Position);
            Assert.True(at.X > 0 && at.X < width && at.Y > 0 && _journey.Stage.Service<CanvasSystem>().Find(new(at.X, at.Y)) is null, $"{name} stands at {at}");
        }
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void Each_place_has_its_music_whether_its_name_or_its_map_comes_first(bool nameFirst)
    {
        HearMusic("town_day");
        var hero = _journey.Hero;
        // The name and the map of a place are separate messages. The test sends them in either
        // order and expects the same music.
        if (nameFirst) Name();
        hero.Send(ResponseConsts.MAP_RESPONCE, new LocationResponseMessage { LocationXml = """<Map id="13"/><tarvoElement path="smithy"/>""" });
        if (!nameFirst) Name();
        _journey.Until(() => _journey.Arrivals == 2);
        HearMusic("smithy");

        void Name() => hero.Send(ResponseConsts.LOCATIONID_RESPONCE, new TwoIntMessage(13, 13));
        // The looping voices must be exactly this one, so the wait also lasts until the music of
        // the former place has stopped.
        void HearMusic(string name) => _journey.Until(() => ((TestSound)_journey.Stage.Service<ISound>()).Playing.Where(voice => voice.Loops).Select(voice => voice.Clip.Name).SequenceEqual([name]));
    }

    private void Return()
    {
        // Counted before the map is sent, so that only a new arrival ends the wait, however many
        // there were before.
        var before = _journey.Arrivals;
        _journey.Hero.Send(ResponseConsts.MAP_RESPONCE, new LocationResponseMessage { LocationXml = Town });
        _journey.Until(() => _journey.Arrivals > before).Turn(20);
    }

    private static string Town => new MapWriter(Tables.Read()).Write(Tables.Read()["places"].Find(2)!, "windford");

    /// <summary>
    /// A feature whose count lives in the object, which lets a test see whether it met the same
    /// object again.
    /// </summary>
    private sealed class Shop : IController
    {
        private int _visits;

        public int Visit() => ++_visits;
        public void OnDestroy() { }
    }
}
