/*
 * Lets the owner of a game key list heroes, make one and enter the world with it. Each of these
 * requests brings the key again, and accounts.OfKey turns it into an account, so nothing about the
 * account is remembered between them. Heroes are then sought only among those with that account's
 * id. Names are checked and suggested by HeroNames, while races, classes and the first money come
 * from the tables.
 */
namespace Ostrel.Server;

/// <summary>The heroes of an account: they are listed, made, and let into the world. A request about a hero of another account is refused.</summary>
public sealed class CharactersPart(World world, Saves saves, Accounts accounts, Tables tables) : IWorldPart
{
    private const int MostCharacters = 5;

    /// <summary>
    /// Counted by hero id, so entering with one hero doesn't slow down another.
    /// </summary>
    private readonly Pace<int> _entrances = new(world, Limits.Entrances, TimeSpan.FromSeconds(30));
    private readonly HeroNames _names = new(saves, tables);

    public void Answer(RequestTable requests)
    {
        requests.OnGuest<GetAccountCharactersRequestMessage>(GET_ACCOUNT_CHARACTERS_REQUEST, (_, who, reply) =>
        {
            if (accounts.OfKey(who.GameKey) is { } account) reply(AVAILABLE_CHARACTERS_RESPONCE, List(account));
            else reply(GAMEKEY_EXPIRED_RESPONSE);
        });
        requests.OnGuest<EmptyMessage>(TARVO3D_CHECK_PRESENT_LOGINS_REQUEST, (_, _, reply) => reply(TARVO3D_CHECK_PRESENT_LOGINS_RESPONSE, new SingleBoolMessage(true)));
        // A number other than FEMALE gets a male name, while the reply repeats the number as it
        // was sent.
        requests.OnGuest<SingleIntMessage>(GENERATE_RANDOM_LOGIN_REQUEST, (player, gender, reply) => reply(GENERATE_RANDOM_LOGIN_RESPONSE,
            new IntegerStringMessage(gender.Value) { Message = _names.Suggest(gender.Value == (int)EGender.FEMALE ? (int)EGender.FEMALE : (int)EGender.MALE, player.Language) }));
        requests.OnGuest<CreateCharacterRequestMessage>(CREATE_CHARACTER_REQUEST, Create);
        requests.OnGuest<LoginRequestMessage>(LOGIN_REQUEST, Login);
    }

    private AvailableCharactersResponseMessage List(Account account)
    {
        // The hero played last comes first; a new one counts as entered when it is made.
        var own = Of(account).OrderByDescending(hero => hero.LastEntered).ToArray();
        return new()
        {
            CanCreateNewCharacters = own.Length < MostCharacters,
            Items = [.. own.Select(hero => new AvailableCharactersResponseMessageItem
            {
                UserId = hero.UserId, Login = hero.Login, Avatar = hero.Avatar, Level = hero.Level, ClassId = (int)hero.Class,
                LastEnterTime = hero.LastEntered.ToUnixTimeMilliseconds(), Banned = false,
            })],
        };
    }

    private void Create(Player player, CreateCharacterRequestMessage wish, Reply reply)
    {
        if (accounts.OfKey(wish.GameKey) is not { } account)
        {
            reply(GAMEKEY_EXPIRED_RESPONSE);
            return;
        }
        var name = (wish.Login ?? "").Trim();
        // CanBe goes first, so Make casts only numbers that were checked. The name is looked at
        // last, already trimmed, and Make runs only without a fault.
        var fault = !CanBe(wish) || Of(account).Count() >= MostCharacters ? "messages.errors.create_new_character.impossible" : _names.FaultOf(name);
        var made = fault is null ? Make(account, wish, name, player.World.Now) : null;
        reply(CREATE_CHARACTER_RESPONCE, new BooleanStringIntegerMessage { Success = fault is null, Message = fault, Value = made?.UserId });
    }

    /// <summary>
    /// The race must have a row in the table, and its list must name the class. The list holds
    /// text, so class 3 is sought as "3".
    /// </summary>
    private bool CanBe(CreateCharacterRequestMessage wish) => wish.Gender is (int)EGender.MALE or (int)EGender.FEMALE
        && tables["races"].Find(wish.RaceId) is { } race && race.List("classes").Contains($"{wish.ClassId}");

    private Hero Make(Account account, CreateCharacterRequestMessage wish, string name, DateTimeOffset now)
    {
        var hero = new Hero
        {
            UserId = saves.NewId(), AccountId = account.Id, Login = name,
            Race = (ERaces)wish.RaceId, Gender = (EGender)wish.Gender, Class = (ERPGClass)wish.ClassId,
            Avatar = $"avatar_{wish.RaceId}_{(wish.Gender == (int)EGender.MALE ? "h" : "w")}",
            LastEntered = now,
        };
        // The hero is added to the saves before it earns its first money.
        saves.Add(world, hero);
        hero.Earn(new(Silver: AtFirst(ECurrencyType.Talls), Gold: AtFirst(ECurrencyType.Gold)));
        return hero;

        // Both currencies need a row in the table, or making a hero fails here.
        int AtFirst(ECurrencyType currency) => tables["currencies"].Find((int)currency)!.Int("at_first");
    }

    private void Login(Player player, LoginRequestMessage who, Reply reply)
    {
        // An expired key and a hero of another account both end in null, so the client gets the
        // same text for either.
        var hero = accounts.OfKey(who.GameKey) is { } account ? Of(account).FirstOrDefault(own => own.UserId == who.UserId) : null;
        reply(LOGIN_RESPONCE, new BooleanStringMessage { Success = hero is not null, Message = hero is null ? "messages.errors.authorization.socialloginerror" : null });
        if (hero is null) return;
        if (!_entrances.Allows(hero.UserId)) throw new Refusal("too_fast");
        _entrances.Count(hero.UserId);
        // The player leaves before entering with the chosen hero, and the new time puts that hero
        // at the head of the next list.
        player.Leave();
        hero.LastEntered = player.World.Now;
        player.Enter(hero.UserId);
    }

    private IEnumerable<Hero> Of(Account account) => saves.Heroes.Where(hero => hero.AccountId == account.Id);
}
