/*
 * Signs in, makes heroes and enters a local world by sending it the requests a client would send,
 * and checks the answers. The helpers at the end each build one request and pass it to Ask, which
 * runs the game until it is idle and hands back the reply. SignIn or Register gives a key, Create
 * needs that key and gives a hero's id, and Enter needs both. Every game that Start builds within
 * a test gets the same _file, so a test that restarts sees what was really saved.
 */
using Ostrel.Client;
using Ostrel.Server;

namespace Ostrel.Tests.Entry;

/// <summary>Signing in to the local world: which accounts it accepts, and with which hero.</summary>
public sealed class AccountTests : IDisposable
{
    private const string Device = "0f8fad5b-d9cb-469f-a165-70867728950e", OtherDevice = "7c9e6679-7425-40de-944b-e07fc1f90ae7";
    private const string Mail = "marigold@example.com", Password = "long sausage";

    /// <summary>
    /// xUnit makes a new instance for each test, so each test has a folder of its own and begins
    /// with no save in it.
    /// </summary>
    private readonly string _file = Path.Combine(Directory.CreateTempSubdirectory("ostrel-world-").FullName, "world.json");
    private Together _game;

    public AccountTests() => _game = Start();

    public void Dispose()
    {
        // The folder goes last, after the game that was given a file in it.
        _game.Dispose();
        Directory.Delete(Path.GetDirectoryName(_file)!, recursive: true);
    }

    /// <summary>
    /// Both ways back are tried after a restart: the device's id and the key handed out before it.
    /// The last line signs in with an unknown id that names the old one as its earlier device, and
    /// so reaches the old account.
    /// </summary>
    [Fact]
    public void A_device_finds_its_account_again_and_nobody_else_gets_in()
    {
        var key = SignIn(Device);
        Assert.StartsWith("u_", key);
        var hero = Create(key, "Elrik");

        Restart();
        Assert.Equal([hero], HeroesOf(SignIn(Device)));
        Assert.Equal([hero], HeroesOf(key));
        Assert.Empty(HeroesOf(SignIn(OtherDevice)));
        Assert.Equal([hero], HeroesOf(SignIn("a new device of the same person", earlier: Device)));
    }

    /// <summary>
    /// Refused entries must leave no player in the world, so the one found at the end can only come
    /// from the rightful entry.
    /// </summary>
    [Fact]
    public void Nobody_enters_with_the_hero_of_another()
    {
        var hero = Create(SignIn(Device), "Elrik");
        Assert.False(Enter(SignIn(OtherDevice), hero));
        Assert.False(Enter("u_nonsense", hero));
        Assert.Empty(_game.World.Players);
        Assert.True(Enter(SignIn(Device), hero));
        Assert.Equal(hero, Assert.Single(_game.World.Players).UserId);
    }

    /// <summary>
    /// SignIn also sends network 12, but with the same text as uid and as device. Here the uid is
    /// five letters long and differs from the device, and the answer is a refusal.
    /// </summary>
    [Theory]
    [InlineData(10)]
    [InlineData(11)]
    [InlineData(2)]
    [InlineData(12, "short")]
    public void A_claim_that_cannot_be_checked_lets_nobody_in(int network, string uid = "somebody else's account")
    {
        var answer = Ask<BooleanStringMessage>(SOCIAL_AUTHORIZATION_RESPONSE,
            new Raw(CLIENT_SOCIAL_AUTHORIZATION_REQUEST, new ClientSocialAuthorizationRequestMessage(network, uid, "", Device)));
        Assert.Equal((false, "messages.errors.authorization.socialloginerror"), (answer!.Success, answer.Message));
    }

    [Fact]
    public void A_mail_account_is_made_once_and_opens_with_its_password_only()
    {
        // The address lacks its @ and "sausage" has only seven letters. Neither failed try may
        // keep the address from being registered afterwards.
        Assert.Equal("emaildialog.wrong_email", Fault(Register("marigold", Password)));
        Assert.Equal("emaildialog.small_password", Fault(Register(Mail, "sausage")));
        Assert.True(Register(Mail, Password).Success);
        // The same address in capitals counts as taken, so case makes no second account.
        Assert.Equal("email_taken", Fault(Register(Mail.ToUpperInvariant(), "another password")));

        Restart();
        // A wrong password and an unknown address get the same answer, which therefore does not
        // tell whether an account exists.
        Assert.Equal("wrong_password", Fault(ByMail(Mail, "long sausages")));
        Assert.Equal("wrong_password", Fault(ByMail("nobody@example.com", Password)));
        Assert.StartsWith("u_", ByMail(Mail, Password, stay: true).Message);
        // Signing in without staying logged in also gives a message, but one that does not begin
        // like a lasting key.
        Assert.False(ByMail(Mail, Password, stay: false).Message!.StartsWith("u_", StringComparison.Ordinal));
        var saved = File.ReadAllText(_file);
        // Neither the password nor a key may be readable in the save. Keys still work after a
        // restart, as the first test shows, so the world has to recognise them by something other
        // than their plain text.
        Assert.DoesNotContain(Password, saved);
        Assert.DoesNotContain("u_", saved);
    }

    [Fact]
    public void Passwords_cannot_be_tried_until_one_fits()
    {
        Register(Mail, Password);
        for (var i = 0; i < 5; i++) Assert.Equal("wrong_password", Fault(ByMail(Mail, $"guess {i}")));
        // After five wrong guesses even the right password is turned away, until a minute has
        // passed on the world's clock. Pass moves that clock, so the test need not wait.
        Assert.Equal("too_many_attempts", Fault(ByMail(Mail, Password)));
        _game.Pass(TimeSpan.FromMinutes(1));
        Assert.True(ByMail(Mail, Password).Success);
    }

    /// <summary>Each new password takes the machine a while.</summary>
    [Fact]
    public void A_hero_gets_a_mail_address_but_not_one_after_the_other()
    {
        var key = SignIn(Device);
        // Link sends no key, so the world can only tell whose address it is by the hero who
        // entered on this connection.
        Enter(key, Create(key, "Elrik"));
        // Ten addresses in a row are accepted and the eleventh is refused until a minute later.
        // The final sign-in works because Link sends Password with each address.
        for (var i = 0; i < 10; i++) Assert.True(Link($"{i}@example.com").Success);
        Assert.Equal("messages.errors.authorization.too_many_attempts", Link(Mail).Message);
        _game.Pass(TimeSpan.FromMinutes(1));
        Assert.True(Link(Mail).Success);
        Assert.True(ByMail(Mail, Password).Success);
    }

    [Fact]
    public void An_account_by_mail_also_opens_to_the_device_where_it_was_made()
    {
        SignIn(Device); // looked at the first screen, and made no hero
        // Register sends Device as well, which ties the new account to it. The device then leads
        // to this hero instead of to the empty account from its first sign-in.
        var hero = Create(Register(Mail, Password).Message!, "Elrik");
        Assert.Equal([hero], HeroesOf(SignIn(Device)));
        Assert.Empty(HeroesOf(SignIn(OtherDevice)));

        // A device that has heroes keeps them.
        Register("second@example.com", Password);
        Assert.Equal([hero], HeroesOf(SignIn(Device)));
    }

    [Fact]
    public void Those_who_only_came_by_do_not_fill_the_save()
    {
        var hero = Create(SignIn(Device), "Elrik");
        Register(Mail, Password);
        for (var i = 0; i < 1000; i++) SignIn($"just passing, number {i}");
        // Empty accounts are dropped as others come, but one with a hero or with a mail address
        // has to outlast all thousand. The two sign-ins below prove that both are still there.
        Assert.InRange(_game.World.Saves.Accounts.Count, 3, 200);
        Assert.Equal([hero], HeroesOf(SignIn(Device)));
        Assert.True(ByMail(Mail, Password).Success);
    }

    [Fact]
    public void A_key_ends_with_signing_out()
    {
        // Two sign-ins by one device give two keys to one account, and signing out ends only the
        // key that is sent.
        var (first, second) = (SignIn(Device), SignIn(Device));
        _game.Connection.SendRequest(new LogoutFromAccountRequest(first));
        _game.Run();
        // Null means that no list of heroes came back for the ended key. HeroesOf would throw
        // here, so Ask is used directly.
        Assert.Null(Ask<AvailableCharactersResponseMessage>(AVAILABLE_CHARACTERS_RESPONCE, Characters(first)));
        Assert.NotNull(Ask<AvailableCharactersResponseMessage>(AVAILABLE_CHARACTERS_RESPONCE, Characters(second)));
    }

    /// <summary>
    /// Each case runs after "Elrik" was made, so "elrik" is refused because case is ignored. Blanks
    /// around a name are tolerated, as are blanks and digits inside it. "Ann" has 3 letters and the
    /// alphabet 26, just outside the 4 to 25 that suggested names keep to.
    /// </summary>
    [Theory]
    [InlineData("  Громобой ", null)]
    [InlineData("Marigold the 2nd", null)]
    [InlineData("elrik", "login_taken")]
    [InlineData("Добруш", "login_taken")] // the smith
    [InlineData("Ann", "login_too_short")]
    [InlineData("Abcdefghijklmnopqrstuvwxyz", "login_too_long")]
    [InlineData("Elriк", "login_letters")] // one letter is Russian
    [InlineData("<b>Elrik", "login_letters")]
    [InlineData("Elrik", "login_taken")]
    public void A_hero_has_a_name_of_its_own(string name, string? fault)
    {
        var key = SignIn(Device);
        Create(key, "Elrik");
        var answer = Ask<BooleanStringIntegerMessage>(CREATE_CHARACTER_RESPONCE, Creation(key, name))!;
        Assert.Equal(fault, answer.Message?.Split('.')[^1]);
        // A positive id has to come exactly when there is no fault.
        Assert.Equal(fault is null, answer is { Success: true, Value: > 0 });
    }

    /// <summary>
    /// Creation sends 13, 1 and 6, which are accepted, so the last two cases fail by gender alone.
    /// 257 cut down to a byte would be 1 and pass, so the range must be checked on the whole
    /// number.
    /// </summary>
    [Theory]
    [InlineData(10, 1, 3)] // no vampire carries a shield
    [InlineData(99, 1, 1)]
    [InlineData(13, 7, 6)]
    [InlineData(13, 257, 6)]
    public void A_hero_that_cannot_be_is_not_made(int race, int gender, int trade)
    {
        var key = SignIn(Device);
        var answer = Ask<BooleanStringIntegerMessage>(CREATE_CHARACTER_RESPONCE,
            new Raw(CREATE_CHARACTER_REQUEST, new CreateCharacterRequestMessage(race, "Elrik", gender, trade, key, Device)));
        Assert.False(answer!.Success);
        Assert.Empty(HeroesOf(key));
    }

    [Fact]
    public void Names_are_suggested_in_the_players_letters_and_are_free()
    {
        foreach (var (language, letters) in new[] { ("en", "A-Za-z"), ("ru", "А-Яа-яё") })
        {
            // No reply is awaited here; the run inside the next Ask handles the language first and
            // then the request for a name.
            _game.Connection.SendRequest(new Raw(TARVO3D_CLIENT_LOCALE_REQUEST, new TextMessage(language)));
            var name = Ask<IntegerStringMessage>(GENERATE_RANDOM_LOGIN_RESPONSE, new Raw(GENERATE_RANDOM_LOGIN_REQUEST, new SingleIntMessage(2)))!;
            Assert.Equal(2, name.Value);
            // The letter ё lies outside the range а-я and has to be listed by itself.
            Assert.Matches($"^[{letters}]{{4,25}}$", name.Message);
        }
    }

    [Fact]
    public void What_a_part_notes_of_a_hero_is_there_after_a_crash()
    {
        var key = SignIn(Device);
        var hero = Create(key, "Elrik");
        Enter(key, hero);
        var player = Assert.Single(_game.World.Players);
        // The hero is changed by work posted to the world, which is done only when the game runs.
        _game.World.Post(() =>
        {
            player.Hero.Get<Bag>().Things.Add("kettle");
            player.Hero.Earn(new(Gold: 7));
        });
        _game.Run();

        // The power failed while the file was being written.
        File.Move(_file, _file + ".old", overwrite: true);
        File.WriteAllText(_file, "{ \"Accounts\": [");
        // A crash has no orderly end, so the first game is kept undisposed until everything has
        // been checked.
        var before = _game;
        _game = Start();
        Assert.Contains(_game.WorldLog, line => line.Contains("damaged", StringComparison.Ordinal));
        Enter(key, hero);
        var again = Assert.Single(_game.World.Players).Hero;
        Assert.Equal(["kettle"], again.Get<Bag>().Things);
        Assert.Equal(7, again.Money.Gold);
        before.Dispose();
    }

    [Fact]
    public void A_hero_who_arrives_is_told_who_it_is_before_anything_else()
    {
        var told = new List<short>();
        // The listeners are in place before signing in and share one list, so it holds the order
        // of arrival and would also show a message sent twice.
        foreach (var id in new[] { LOGIN_RESPONCE, USER_INFO_RESPONCE, USER_PANEL_RESPONSE, UPDATE_USER_INDICATORS_RESPONSE })
            _game.Connection.AddMessageListener(id, _ => told.Add(id));
        var key = SignIn(Device);
        Enter(key, Create(key, "Elrik"));
        Assert.Equal([LOGIN_RESPONCE, USER_INFO_RESPONCE, USER_PANEL_RESPONSE, UPDATE_USER_INDICATORS_RESPONSE], told);
    }

    private Together Start()
    {
        var game = new Together(_file);
        // The entry part joins before the client connects, so that it is there for the first
        // request.
        game.World.AddEntry();
        game.Connect();
        return game;
    }

    private void Restart()
    {
        // Whatever disposal leaves to do is done by Run before the new game opens the same file.
        _game.Dispose();
        _game.Run();
        _game = Start();
    }

    /// <summary>
    /// The device serves as uid and as device id, while earlier names the id it had before.
    /// </summary>
    private string SignIn(string device, string earlier = "") => Ask<BooleanStringMessage>(SOCIAL_AUTHORIZATION_RESPONSE,
        new Raw(CLIENT_SOCIAL_AUTHORIZATION_REQUEST, new ClientSocialAuthorizationRequestMessage(12, device, earlier, device)))!.Message!;

    private BooleanStringMessage Register(string mail, string password) => Ask<BooleanStringMessage>(SOCIAL_AUTHORIZATION_RESPONSE,
        new Raw(CREATE_EMAIL_ACCOUNT_TARVO3D_REQUEST, new AuthorizationByInternalAccountRequestMessage(mail, password, Device)))!;

    private BooleanStringIntegerMessage Link(string mail) => Ask<BooleanStringIntegerMessage>(ATTACH_SOCIAL_NETWORK_RESPONSE,
        new Raw(ATTACH_SOCIAL_NETWORK_REQUEST, new AttachSocialNetworkRequestMessage((int)ESocialNetwork.EMAIL_ACCOUNT, mail, Device) { EmailAccountPassword = Password }))!;

    private BooleanStringMessage ByMail(string mail, string password, bool stay = true) => Ask<BooleanStringMessage>(SOCIAL_AUTHORIZATION_RESPONSE,
        new Raw(AUTHORIZATION_BY_INTERNAL_ACCOUNT_REQUEST, new AuthorizationByInternalAccountRequestMessage(mail, password, Device) { StayLogged = stay }))!;

    /// <summary>
    /// Null stands for success. Otherwise the common prefix is cut off, so
    /// "messages.errors.authorization.too_many_attempts" becomes "too_many_attempts".
    /// </summary>
    private static string? Fault(BooleanStringMessage answer) => answer.Success ? null : answer.Message?.Replace("messages.errors.authorization.", "", StringComparison.Ordinal);

    private static Raw Characters(string key) => new(GET_ACCOUNT_CHARACTERS_REQUEST, new GetAccountCharactersRequestMessage(key, Device));
    private static Raw Creation(string key, string name) => new(CREATE_CHARACTER_REQUEST, new CreateCharacterRequestMessage(13, name, 1, 6, key, Device));

    /// <summary>
    /// Throws when no id comes back, so a test stops here rather than go on without a hero.
    /// </summary>
    private int Create(string key, string name) => Ask<BooleanStringIntegerMessage>(CREATE_CHARACTER_RESPONCE, Creation(key, name))!.Value!.Value;

    /// <summary>
    /// The request is sent at the call; only picking out the ids is put off.
    /// </summary>
    private IEnumerable<int> HeroesOf(string key) => Ask<AvailableCharactersResponseMessage>(AVAILABLE_CHARACTERS_RESPONCE, Characters(key))!.Items.Select(hero => hero.UserId);

    private bool Enter(string key, int hero) =>
        Ask<BooleanStringMessage>(LOGIN_RESPONCE, new Raw(LOGIN_REQUEST, new LoginRequestMessage(key, Device, hero)))!.Success;

    /// <summary>Null when another answer came.</summary>
    private T? Ask<T>(short responseId, BaseRequest request) where T : class
    {
        // Listening begins before sending so that the reply can't be missed, and ends after the
        // run so that later replies don't land here. If several come, the last one counts.
        T? answer = null;
        MessageHandler take = message => answer = (T?)message;
        _game.Connection.AddMessageListener(responseId, take);
        _game.Connection.SendRequest(request);
        _game.Run();
        _game.Connection.RemoveMessageListener(responseId, take);
        return answer;
    }

    /// <summary>
    /// Sends any message under any id, so tests can also ask for things that make no sense.
    /// </summary>
    private sealed class Raw(short id, object message) : BaseRequest(id)
    {
        public override object GenerateMessage() => message;
    }

    /// <summary>
    /// Stands in for what a part of the world may note about a hero; the crash test fills it and
    /// reads it back.
    /// </summary>
    [Saved("test bag")]
    private sealed class Bag
    {
        public List<string> Things { get; init; } = [];
    }
}
