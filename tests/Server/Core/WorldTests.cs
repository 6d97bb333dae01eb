/*
 * Runs the game's own client connection against a small server world and checks what passes
 * between them. A Together holds both ends, and its World gets one part, Inn, which answers three
 * requests. Arrivals and departures on the server and answers and disconnects on the client go
 * into the shared list _seen, so a test can compare their order across both sides. Requests are
 * sent first and take effect when the game is run or its time passes. Where nothing is meant to
 * reach the player, the tests read WorldLog or ClientLog instead.
 */
using Ostrel.Client;
using Ostrel.Server;

namespace Ostrel.Tests;

public sealed class WorldTests : IDisposable
{
    private readonly Together _game;
    /// <summary>
    /// Written to by the server part and by the client's callbacks alike. The tests compare its
    /// exact order, so an extra line from either side breaks them.
    /// </summary>
    private readonly List<string> _seen = [];

    public WorldTests()
    {
        _game = new(_ => new Inn(_seen));
        // Hooked up before Connect, so that a loss at any later moment is noted.
        _game.Connection.DisconnectEvent += (_, message) => _seen.Add("lost " + message);
        _game.Connect();
    }

    public void Dispose() => _game.Dispose();

    /// <summary>A part as others write them: login by number, and a list that only people inside may see.</summary>
    private sealed class Inn(List<string> seen) : IWorldPart
    {
        public void Answer(RequestTable requests)
        {
            // OnGuest lets somebody without a character ask, while On below wants one in the
            // world. The reply is sent before Enter, yet the tests see "7 arrives" before "login
            // True": Arrived writes at once on the server, and the answer is written when the
            // client reads it.
            requests.OnGuest<LoginRequestMessage>(LOGIN_REQUEST, (player, login, reply) =>
            {
                reply(LOGIN_RESPONCE, new BooleanStringMessage(true));
                player.Enter(login.UserId);
            });
            requests.On<SingleIntMessage>(TARVO3D_PLAYER_LIST_REQUEST, (player, _, reply) => reply(TARVO3D_PLAYER_LIST_RESPONSE,
                new PlayerListResponseMessage { UserInfo = [.. player.World.Players.Select(other => new UserRowInfoMessage { UserId = other.UserId })] }));
            // Throws on purpose, so that a test can see the session outlive a failing handler.
            requests.On<EmptyMessage>(CLAN_LIST_REQUEST, (_, _, _) => throw new InvalidOperationException("no clans"));
        }

        public void Arrived(Player player) => seen.Add($"{player.UserId} arrives");
        public void Left(Player player) => seen.Add($"{player.UserId} leaves");
    }

    private sealed class Login(int user) : BaseRequest<BooleanStringMessage>(LOGIN_REQUEST, LOGIN_RESPONCE)
    {
        public override object GenerateMessage() => new LoginRequestMessage("secret key", "device", user);
    }

    private sealed class Clans() : BaseRequest(CLAN_LIST_REQUEST);

    /// <summary>
    /// Sends the request and runs the game, so that the answer, if there is one, has been written
    /// to _seen on return. A request that is refused or ignored leaves no line, and the tests rely
    /// on that absence.
    /// </summary>
    private void Ask<T>(BaseRequest<T> request, Func<T, string> show, NetworkConnection? connection = null) where T : class, new()
    {
        new ResponseCallbackContext(connection ?? _game.Connection).Ask(request, answer => _seen.Add(show(answer)));
        _game.Run();
    }

    /// <summary>
    /// TrimEnd drops the blank that an empty message leaves: success without a message gives "login
    /// True", a refusal "login False not today".
    /// </summary>
    private void LogIn(int user, NetworkConnection? connection = null) => Ask(new Login(user), answer => $"login {answer.Success} {answer.Message}".TrimEnd(), connection);

    private void AskForPeople() => Ask(new PlayerListRequest(EUserListType.PLAYER_LIST_FRIENDS), people => "people " + string.Join(' ', people.UserInfo.Select(person => person.UserId)));

    /// <summary>
    /// The first question comes from a guest and leaves its trace in the world's log alone; the
    /// same question after the login is answered with "people 7".
    /// </summary>
    [Fact]
    public void Only_characters_in_the_world_are_served()
    {
        AskForPeople();
        LogIn(7);
        AskForPeople();
        Assert.Equal(["7 arrives", "login True", "people 7"], _seen);
        Assert.Contains("TARVO3D_PLAYER_LIST_REQUEST is not for guests", _game.WorldLog);
    }

    [Fact]
    public void A_character_is_in_the_world_once()
    {
        // A second line into the same world, which the test ticks by hand. That is why its "login
        // True" comes last, after the first connection has already reported its loss.
        using var second = new NetworkConnection(_game.Dial, _game.Dial, _game.Log);
        second.Connect();
        LogIn(7);
        LogIn(7, second);
        second.Tick();
        _game.Run();
        Assert.Equal(["7 arrives", "login True", "7 leaves", "7 arrives", "lost Socket was closed by server", "login True"], _seen);
        Assert.Equal(7, Assert.Single(_game.World.Players).UserId);
    }

    [Fact]
    public void The_log_names_what_passes_and_never_what_it_says()
    {
        LogIn(7);
        Assert.Contains("LOGIN_REQUEST from guest 1", _game.WorldLog);
        Assert.Contains("LOGIN_RESPONCE to guest 1", _game.WorldLog);
        Assert.DoesNotContain(_game.WorldLog, line => line.Contains("secret"));
    }

    /// <summary>
    /// Both bad requests wait together when the game runs: one has a handler that throws, the other
    /// has none. The list of people that is asked for afterwards shows that hero 7 is still signed
    /// in on the same connection.
    /// </summary>
    [Fact]
    public void Unknown_damaged_and_failing_requests_do_not_end_the_session()
    {
        LogIn(7);
        _game.Connection.SendRequest(new Clans());
        _game.Connection.SendRequest(new Odd());
        _game.Run();
        AskForPeople();
        Assert.Equal("people 7", _seen[^1]);
        Assert.Contains(_game.WorldLog, line => line.Contains("no clans"));
        Assert.Contains("Nobody answers request 30000", _game.WorldLog);
    }

    private sealed class Odd() : BaseRequest(30000);

    [Fact]
    public void Tests_can_make_things_go_wrong()
    {
        var trouble = _game.World.Trouble;
        // From here each kind of trouble is set for the same login in turn, and the latest one
        // counts: refused with a message, then ignored without a line, then delayed.
        trouble.Refuse(LOGIN_REQUEST, LOGIN_RESPONCE, new BooleanStringMessage(false) { Message = "not today" });
        LogIn(7);
        trouble.Ignore(LOGIN_REQUEST);
        LogIn(7);
        trouble.Delay(LOGIN_REQUEST, TimeSpan.FromSeconds(3));
        LogIn(7);
        // Two of the three seconds: the delayed login must still be missing from _seen. The one
        // second further down makes it three and lets the hero in.
        _game.Pass(TimeSpan.FromSeconds(2));
        Assert.Equal(["login False not today"], _seen);
        _game.Pass(TimeSpan.FromSeconds(1));
        // A damaged answer is seen in the client's log and adds nothing to _seen, so the final
        // list has no "people" line.
        trouble.Damage(TARVO3D_PLAYER_LIST_RESPONSE);
        AskForPeople();
        Assert.Contains(_game.ClientLog, line => line.Contains("Error handling response 460"));
        trouble.Cut(TARVO3D_PLAYER_LIST_REQUEST);
        AskForPeople();
        Assert.Equal(["login False not today", "7 arrives", "login True", "7 leaves", "lost Socket was closed by server"], _seen);
        trouble.RefuseLines = true;
        // Subscribed this late so that the successful connect of the constructor leaves no line in
        // _seen.
        _game.Connection.ConnectEvent += (success, _) => _seen.Add($"connect {success}");
        _game.Connect();
        Assert.Equal("connect False", _seen[^1]);
    }

    /// <summary>
    /// Nobody logs in here, so all three requests come from a guest. The time is compared to the
    /// millisecond, which holds because the clock shows the same moment when the answer is made and
    /// when it is checked.
    /// </summary>
    [Fact]
    public void Everybody_may_ask_the_time_show_life_and_say_goodbye()
    {
        Ask(new ServerDateTimeRequest(), time => $"{time.Value}");
        _game.Connection.AddMessageListener(KEEP_ALIVE_RESPONSE, _ => _seen.Add("alive"));
        _game.Connection.SendRequest(new KeepAliveRequest());
        _game.Run();
        Assert.Equal([$"{_game.Clock.GetUtcNow().ToUnixTimeMilliseconds()}", "alive"], _seen);
        _game.Connection.SendRequest(new QuitRequest());
        _game.Run();
        Assert.False(_game.Connection.IsConnected());
    }

    /// <summary>Clients remember things of a hero by his id, such as the lessons that he has had.</summary>
    [Fact]
    public void A_new_world_gives_its_heroes_other_ids_than_the_last_one()
    {
        Assert.NotEqual(FirstHero(), FirstHero());

        static int FirstHero()
        {
            var world = new World(new HandClock(), static _ => { });
            world.AddAll();
            return new Visitor(world).Hero.UserId;
        }
    }
}
