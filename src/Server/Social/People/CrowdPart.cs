namespace Ostrel.Server;

/// <summary>
/// All people whom players can meet: other players' heroes and local heroes. Local heroes come and go through the day, each at his own
/// minute.
/// </summary>
public sealed class CrowdPart : IWorldPart
{
    private static readonly TimeSpan AfterAFight = TimeSpan.FromMinutes(3);

    private readonly World _world;
    private readonly Dictionary<int, int> _places;
    private readonly Measure _measure;
    private readonly LocalDay _day;

    /// <summary>Where those who fight now can be met when it is over.</summary>
    private readonly Dictionary<int, int> _afterwards = [];

    public CrowdPart(World world)
    {
        (_world, _measure, _day) = (world, new(world), new(world));
        Locals = [.. world.Tables["people"].Rows.Where(row => row["kind"] == "player").Select(row => new Person(row))];
        _places = Locals.ToDictionary(local => local.Id, _day.PlaceOf);
        world.Repeat(() => Locals.Min(_day.NextMoveOf) - world.LocalNow, () =>
        {
            foreach (var local in Locals) Follow(local);
        });
    }

    public IReadOnlyList<Person> Locals { get; }

    private IEnumerable<Person> People => Locals.Concat(_world.Heroes.Select(Of));

    /// <summary>Parts that keep people of one place out of each other's sight say so: who is there, and whose player looks.</summary>
    public List<Func<Person, Hero, bool>> Screens { get; } = [];

    /// <summary>Raised with a local hero, the place where he was and the place where he is now; 0 is at home and asleep.</summary>
    public event Action<Person, int, int>? Moved;

    /// <summary>Parts that keep local heroes from their ways say where: in a party, in a fight. Null is free. Then they call <see cref="Follow"/>.</summary>
    public List<Func<Person, int?>> BusyAt { get; } = [];

    /// <summary>Parts in which a local hero waits for a fight say how he will come to it: beside his name stands how strong he is there.</summary>
    public List<Func<Person, Footing?>> Footings { get; } = [];

    /// <summary>
    /// Answer whether a local hero is promised to a later event, such as a tournament. A promise to the hero who asks doesn't count.
    /// </summary>
    public List<Func<Person, Hero?, bool>> Promises { get; } = [];

    public Person Of(Hero hero) => new(hero);
    public Person? Find(int id) => Locals.FirstOrDefault(local => local.Id == id) ?? (_world.HeroOf(id) is { } hero ? new(hero) : null);

    /// <summary>By a name in either language, however it is capitalised.</summary>
    public Person? Find(string name)
    {
        name = name.Trim();
        return People.FirstOrDefault(person => person.Name.Is(name))
            ?? People.FirstOrDefault(person => Ear.Plain(person.Name.Russian).Equals(Ear.Plain(name), StringComparison.OrdinalIgnoreCase));
    }

    /// <summary>The person of this name. Refuses the request if there is none.</summary>
    public Person Need(string? name) => Find(name ?? "") ?? throw RefusalWithSimilarName(name) ?? new Refusal("name_unknown");

    /// <summary>A refusal that names "Вера" to a player who has written "Vera"; null if no name sounds like this.</summary>
    public Refusal? RefusalWithSimilarName(string? name)
    {
        var sound = Spelling.Sound(name ?? "");
        return sound != "" && People.FirstOrDefault(person => Spelling.Sound(person.Name.Russian) == sound) is { } meant ? new("name_meant", ("hero", meant.Name)) : null;
    }

    public Person Need(int id) => Find(id) ?? throw new Refusal("name_unknown");

    /// <summary>The id of the place where a person is; 0 for a local hero who sleeps.</summary>
    public int PlaceOf(Person who) => who.Hero is { } hero ? _world.Part<PlacesPart>().PlaceOf(hero).Id : _places[who.Id];

    public bool IsAsleep(Person local) => PlaceOf(local) == 0;

    /// <summary>When a sleeping local hero gets up by himself.</summary>
    public DateTimeOffset WakesAt(Person local) => _day.WakesAt(local);

    /// <summary>Keeps a local hero asleep who has said that he sleeps, until he wakes by himself or a horn calls him.</summary>
    public void LetSleep(Person local)
    {
        if (IsAsleep(local)) _day.SleepOn(local);
    }

    /// <summary>
    /// True if a local hero can be called to a fight that needs one more: he does nothing else, and hasn't just said that he sleeps.
    /// </summary>
    public bool CanBeCalled(Person local) => !IsBusy(local) && !_day.HasSaidThatHeSleeps(local);

    /// <summary>In a party or a fight, or promised to one.</summary>
    public bool IsBusy(Person local) => IsBusyFor(null, local);

    /// <summary>The same for a hero who asks: what the local hero has promised to him doesn't count.</summary>
    public bool IsBusyFor(Hero? asking, Person local) => HeldAt(local) is not null || Promises.Exists(isPromised => isPromised(local, asking));

    public IEnumerable<Person> LocalsIn(int place) => Locals.Where(local => PlaceOf(local) == place);

    /// <summary>All people in a place.</summary>
    public IEnumerable<Person> In(int place) => LocalsIn(place).Concat(PlayersIn(place).Select(player => Of(player.Hero)));

    /// <summary>All people who are in the world at this hour.</summary>
    public IEnumerable<Person> Awake => Locals.Where(local => !IsAsleep(local)).Concat(_world.Players.Select(player => Of(player.Hero)));

    /// <summary>The players who can see what happens in a place.</summary>
    public IEnumerable<Player> PlayersIn(int place) => _world.Players.Where(player => _world.Part<PlacesPart>().PlaceOf(player.Hero).Id == place);

    /// <summary>A person as a row of a list.</summary>
    public UserRowInfoMessage RowOf(Person who, string language) => new()
    {
        UserId = who.Id, Login = who.Name.In(language), Level = who.Level, ClassId = (int)who.Class, Race = (int)who.Race, Gender = (int)who.Gender, Avatar = who.Avatar,
        ClanIconCode = _world.Get<Clans>().Of(who.Id)?.Emblem, Rank = _measure.SheetOf(who, FirstOf(Footings, who)).Rank,
    };

    /// <summary>
    /// Notes the place to which a local hero returns after a fight. He stays there for a while before his day goes on, unless he travels with
    /// a party.
    /// </summary>
    public void LeaveForFight(Person local, int place)
    {
        if (!IsBusy(local)) _afterwards[local.Id] = place;
    }

    /// <summary>Brings a local hero to where he should be now, and tells the players there.</summary>
    public void Follow(Person local)
    {
        var held = HeldAt(local);
        if (held is null && _afterwards.Remove(local.Id, out var place))
        {
            _day.Stay(local, place, AfterAFight);
            _world.Later(AfterAFight, () => Follow(local));
        }
        var (from, to) = (_places[local.Id], held ?? _day.PlaceOf(local));
        if (from == to) return;
        if (from == 0) _day.GetUp(local);
        _places[local.Id] = to;
        foreach (var player in PlayersIn(from).Where(PlacesPart.SeesPlace)) player.Send(GAMERS_UPDATE, new GamersUpdateResponseMessage { UserId = local.Id });
        Show(local);
        Moved?.Invoke(local, from, to);
    }

    /// <summary>Shows a person to the players in the same place.</summary>
    public void Show(Person who)
    {
        foreach (var player in PlayersIn(PlaceOf(who)).Where(player => PlacesPart.SeesPlace(player) && Sees(player, who)))
            player.Send(GAMERS_UPDATE, new GamersUpdateResponseMessage { UserId = who.Id, Type = 1, UserInfo = RowOf(who, player.Language) });
    }

    public bool Sees(Player player, Person who) => !Screens.Exists(hides => hides(who, player.Hero));

    private int? HeldAt(Person local) => FirstOf(BusyAt, local);

    /// <summary>The first answer that any part gives about a person; null if none does.</summary>
    private static T? FirstOf<T>(List<Func<Person, T?>> parts, Person who) where T : struct => parts.Select(part => part(who)).FirstOrDefault(static said => said is not null);
}
