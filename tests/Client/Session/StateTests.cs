/*
 * Feeds server messages straight into the client's connection and checks what becomes of the
 * player's state in IUserData and the services around it. No server takes part: Tell puts a
 * message in and turns one frame, after which the state can be read. Tests that depend on time
 * turn further frames of whole seconds. Many tests count events as well as values, because the
 * screens that listen must hear of a change once and not of messages that change nothing.
 */
using Ostrel.Client;

namespace Ostrel.Tests.Session;

/// <summary>What the server's messages make of the player's state.</summary>
public sealed class StateTests : IDisposable
{
    private readonly TestClient _client;
    private readonly IUserData _user;

    public StateTests()
    {
        _client = new TestClient(features: new SessionFeature());
        _client.Start();
        _user = _client.Get<IUserData>();
    }

    public void Dispose() => _client.Dispose();

    [Fact]
    public void A_login_brings_a_new_identity_and_the_panel_changes_it()
    {
        var changes = new List<string>();
        Tell(USER_INFO_RESPONCE, new UserInfoResponceMessage { UserId = 1001, Login = "Elrik", RaceId = 13, Gender = 1, ClassId = 6, Level = 3, Vip = true });
        var first = _user.UserInfo!;
        first.LevelChangedEvent += level => changes.Add($"level {level}");
        first.UserInfoChangedEvent += () => changes.Add("name");
        Assert.Equal((1001, "Elrik", ERaces.RACE_HUMAN, ERPGClass.MAGE, true), (first.UserId, first.Login, first.Race, first.RpgClass, _user.Vip));

        // The first panel repeats the login and raises the level from 3 to 4, so only the level
        // event comes. The second repeats level 4 and raises nothing, and its Exp of 10 leaves
        // Experience at 0.
        Tell(USER_PANEL_RESPONSE, new UserPanelResponceMessage { Login = "Elrik", Level = 4 });
        Tell(USER_PANEL_RESPONSE, new UserPanelResponceMessage { Level = 4, Exp = 10 });
        Assert.Equal(["level 4"], changes);
        Assert.Equal(0, first.Experience);

        // A login replaces the UserInfo object instead of changing it. Whoever listens to the old
        // one hears nothing of level 9 and has to subscribe to the new one.
        Tell(USER_INFO_RESPONCE, new UserInfoResponceMessage { UserId = 1001, Login = "Another", Level = 9 });
        Assert.Equal(["level 4"], changes);
        Assert.Equal("Another", _user.UserInfo!.Login);
    }

    [Fact]
    public void Gold_and_talls_stay_when_they_are_left_out_and_all_else_is_gone()
    {
        var events = 0;
        Tell(USER_PANEL_RESPONSE, new UserPanelResponceMessage { Cash = new() { Gold = 5, Talls = 100, Relicts = 2, Trophy = 1 } });
        _user.Cash.UserCashChangedEvent += _ => events++;
        // Gold and Talls are missing here and keep 5 and 100, while the missing Relicts fall from
        // 2 to 0.
        Tell(USER_PANEL_RESPONSE, new UserPanelResponceMessage { Cash = new() { Trophy = 1 } });
        Assert.Equal((5f, 100f, 0, 1), (_user.Cash.Gold, _user.Cash.Talls, _user.Cash.Relicts, _user.Cash.Trophy));
        // Without any Cash in the message the whole purse stays as it is and no event is raised.
        // The one event counted comes from the message before, as the listener was added after the
        // first.
        Tell(USER_PANEL_RESPONSE, new UserPanelResponceMessage { Level = 2 });
        Assert.Equal(1, _user.Cash.Trophy);
        Assert.Equal(1, events);
    }

    [Fact]
    public void Life_grows_while_the_server_is_silent_and_stops_at_the_most()
    {
        // RegenerationTime is the time in milliseconds from nothing to the maximum: 1000 life in
        // 100 seconds is 10 a second. After 30 seconds 400 has become 700, and the range allows
        // for a last second not yet counted. Mana above its maximum is neither cut nor raised.
        Tell(UPDATE_USER_INDICATORS_RESPONSE, new UpdateUserIndicatorsResponseMessage
        {
            Indicators = new() { CurrentLife = 400, MaxLife = 1000, CurrentMana = 60, MaxMana = 50 },
            RegenerationTime = 100_000,
        });
        _client.Turn(30, seconds: 1);
        Assert.InRange(_user.Indicators.CurrentLife, 690, 700);
        Assert.Equal(60, _user.Indicators.CurrentMana);
        // After 80 seconds the sum would be 1200, so the value is held at MaxLife.
        _client.Turn(50, seconds: 1);
        Assert.Equal(1000, _user.Indicators.CurrentLife);

        // The server's word counts from now on, and nothing regenerates any more.
        Tell(UPDATE_USER_INDICATORS_RESPONSE, new UpdateUserIndicatorsResponseMessage { Indicators = new() { CurrentLife = 500, MaxLife = 1000 } });
        _client.Turn(10, seconds: 1);
        Assert.Equal(500, _user.Indicators.CurrentLife);
    }

    [Fact]
    public void An_end_of_regeneration_keeps_what_has_grown()
    {
        // This object hangs on the stage's clock alone and gets no messages, so its properties are
        // set by hand.
        var indicators = new UserIndicators(_client.Stage.Time);
        indicators.Assign(new() { CurrentLife = 400, MaxLife = 1000 });
        indicators.RegenerationTime = 100_000;
        _client.Turn(1, seconds: 30);
        // Setting the time to 0 must first add what has grown so far, 30 seconds at 10 a second,
        // and only then stop. The second 30 seconds therefore add nothing, and 700 remains.
        indicators.RegenerationTime = 0;
        _client.Turn(1, seconds: 30);
        indicators.RefreshIndicators();
        Assert.Equal(700, indicators.CurrentLife);
    }

    [Fact]
    public void A_face_that_is_sent_again_blinks_on_where_it_was()
    {
        var events = 0;
        _user.NpcFaces.OnChange += () => events++;
        Tell(NPC_FACES_LIST_RESPONSE, Faces((7, 0), (8, 1)));
        _user.NpcFaces.Content[0].BlinkCount = 12;
        // Faces are matched by NpcId and not by place: 7 moves from first to second and keeps its
        // count of 12, the new 9 begins at 60, and 8 is gone.
        Tell(NPC_FACES_LIST_RESPONSE, Faces((9, 0), (7, 0)));
        Assert.Equal([60, 12], _user.NpcFaces.Content.Select(face => face.BlinkCount));
        // For this list a missing body means an empty list, unlike the messages in
        // An_empty_message_changes_nothing. Each of the three messages raises one event.
        Tell(NPC_FACES_LIST_RESPONSE, null);
        Assert.Empty(_user.NpcFaces.Content);
        Assert.Equal(3, events);

        static NpcFacesResponseMessage Faces(params (int Npc, int Status)[] faces) =>
            new() { Faces = [.. faces.Select(face => new NpcFaceMessage { NpcId = face.Npc, Status = face.Status })] };
    }

    [Fact]
    public void A_list_of_players_is_shown_with_its_first_answer()
    {
        var (lists, events) = (_client.Get<PlayerLists>(), 0);
        // The list exists before any answer and is filled in place, so a screen may subscribe
        // early and keep its reference.
        var friends = lists.GetUserList(EUserListType.PLAYER_LIST_FRIENDS)!;
        friends.OnChange += () => events++;
        Tell(TARVO3D_PLAYER_LIST_RESPONSE, new PlayerListResponseMessage { Type = 2, UserInfo = [new() { UserId = 5 }, new() { UserId = 6 }] });
        Assert.Equal((2, 1), (friends.Count, events));
        // A type that no list belongs to must be passed over without an error in the log, since
        // that would fail the test at Dispose.
        Tell(TARVO3D_PLAYER_LIST_RESPONSE, new PlayerListResponseMessage { Type = 99 });

        // Type 1 adds the player in UserInfo and type 2 removes the one in UserId. Removing 6, who
        // is not there, changes nothing.
        Tell(GAMERS_UPDATE, new GamersUpdateResponseMessage { Type = 1, UserInfo = new() { UserId = 5 } });
        Tell(GAMERS_UPDATE, new GamersUpdateResponseMessage { Type = 2, UserId = 6 });
        Assert.Equal(1, lists.PlayersOnLocation.Count);
        Tell(GAMERS_UPDATE, new GamersUpdateResponseMessage { Type = 2, UserId = 5 });
        Assert.Equal(0, lists.PlayersOnLocation.Count);
    }

    [Fact]
    public void Global_enchantments_come_and_go_with_one_event()
    {
        var events = 0;
        _user.GlobalEnchantments.OnChange += () => events++;
        // The entries are applied in their order: 1 and 2 are added, then 1 is removed because Add
        // is not set, and 3 is removed without ever having been there. Only 2 remains, its Frame
        // of 2 read as Negative, and the event waits until all four are done.
        Tell(REFRESH_USER_ENCHANTMENTS_PANEL_RESPONSE, new RefreshEnchantmentsPanelResponseMessage
        {
            Enchantments = [new() { Id = 1, Add = true, Frame = 1 }, new() { Id = 2, Add = true, Frame = 2 }, new() { Id = 1 }, new() { Id = 3 }],
        });
        Assert.Equal([new GlobalEnchantmentData(2, EHighlightingType.Negative)], _user.GlobalEnchantments.Content);
        Assert.Equal(1, events);
    }

    /// <summary>A frame may lack its body, or a part of it.</summary>
    [Theory]
    [InlineData(USER_INFO_RESPONCE)]
    [InlineData(USER_PANEL_RESPONSE)]
    [InlineData(CHANGE_VIP_RESPONSE)]
    [InlineData(UPDATE_USER_INDICATORS_RESPONSE)]
    [InlineData(LOCATIONID_RESPONCE)]
    [InlineData(GAMERS_UPDATE)]
    [InlineData(REFRESH_USER_ENCHANTMENTS_PANEL_RESPONSE)]
    [InlineData(TARVO3D_PLAYER_LIST_RESPONSE)]
    [InlineData(SERVER_DATETIME_RESPONSE)]
    public void An_empty_message_changes_nothing(short responseId)
    {
        _user.Indicators.CurrentLife = 10;
        Tell(responseId, null);
        // The second try has a body with nothing filled in, made from the type that ResponseMap
        // holds for the id. LOCATIONID_RESPONCE is tried with the missing body only.
        if (responseId != LOCATIONID_RESPONCE) Tell(responseId, Activator.CreateInstance(ResponseMap.GetTypeById(responseId)!));
        Assert.Equal(10, _user.Indicators.CurrentLife);
    }

    [Fact]
    public void The_state_begins_anew_but_for_the_map()
    {
        var levelups = new List<bool>();
        // Two messages and the Clear that follows raise only two events between them, first true
        // and then false.
        _user.LevelupEvent += levelups.Add;
        Tell(USER_INFO_RESPONCE, new UserInfoResponceMessage { Vip = true });
        Tell(LEVELUP_MESSAGE, null);
        Tell(LEVELUP_MESSAGE, null);
        (_user.MapId, _user.LoggedIn, _user.CurrentLocationId) = (4, true, 2);
        _user.AddNpcInfo(new() { NpcId = 3 });
        _user.Clear();
        Assert.Equal((4, 0, false, false), (_user.MapId, _user.CurrentLocationId, _user.LoggedIn, _user.Vip));
        Assert.Null(_user.UserInfo);
        Assert.Null(_user.GetNpcInfo(3));
        Assert.Equal([true, false], levelups);
    }

    [Fact]
    public void What_was_kept_for_a_fight_goes_with_it()
    {
        // Both types must be known to the container before the user data can make them on demand.
        // Get makes an object once and hands out the same one until a cleanup lets it go.
        _client.Get<Container>().RegisterType<Fight>().RegisterType<Spells>();
        _user.PrepareToNewCombat();
        var (fight, spells) = (_user.Get<Fight>(), _user.Get<Spells>());
        Assert.Same(fight, _user.Get<Fight>());
        _user.CleanupCombat();
        Assert.False(_user.InCombat);
        Assert.NotSame(fight, _user.Get<Fight>());
        Assert.Same(spells, _user.Get<Spells>());
    }

    [Fact]
    public void The_servers_clock_is_followed()
    {
        var time = _client.Get<GameTime>();
        // The message names a time five seconds ahead, and the clock must move there at once. The
        // tolerance covers the frame that Tell turns.
        Tell(SERVER_DATETIME_RESPONSE, new SingleLongMessage(time.CurrentTimeMillis() + 5000));
        Assert.InRange((time.CurrentServerUTCTime - _client.Stage.Time.Utc).TotalSeconds, 4.9, 5.1);
    }

    private void Tell(short responseId, object? message)
    {
        ((NetworkConnection)_client.Get<INetworkConnection>()).Receive(responseId, 0, message);
        _client.Turn();
    }

    /// <summary>
    /// Answering false makes CleanupCombat drop the object, so the next Get makes a new one.
    /// </summary>
    private sealed class Fight : IAfterCombat
    {
        public bool ClearAfterCombat() => false;
    }

    /// <summary>
    /// Answering true keeps the object beyond the fight.
    /// </summary>
    private sealed class Spells : IAfterCombat
    {
        public bool ClearAfterCombat() => true;
    }
}
