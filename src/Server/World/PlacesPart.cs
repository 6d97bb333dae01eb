namespace Ostrel.Server;

/// <summary>Keeps where each hero is, shows him the place and who else is there, and lets him go from place to place.</summary>
/// <remarks>A client that has asked for a way waits for a place, or for a word why there is none.</remarks>
public sealed class PlacesPart(World world) : IWorldPart
{
    /// <summary>The town where all heroes begin, and the map below it.</summary>
    public const int Windford = 2, Fair = 18, Cellars = 1000;
    private const int HighestForCellars = 14, HasCome = 1, HasGone = 0, WayBack = 0, IsPaid = 1;

    private readonly Tables _tables = world.Tables;
    private readonly MapWriter _maps = new(world.Tables);
    private readonly Dictionary<string, Action<Player, TableRow>> _kinds = [];

    /// <summary>What is remembered of a hero's travels.</summary>
    [Saved("Whereabouts")]
    private sealed class Whereabouts
    {
        public int Place { get; set; } = Windford;
    }

    /// <summary>What a player waits for before his eyes.</summary>
    private sealed class Arrival
    {
        public Action? Loaded { get; set; }
        public bool IsDelayed { get; set; }
        public TableRow? From { get; set; }
        public Action<Player>? Back { get; set; }
    }

    /// <summary>Raised when a player sees his place, and knows who is there.</summary>
    public event Action<Player>? Settled;

    private CrowdPart Crowd => world.Part<CrowdPart>();

    /// <summary>What a cart to a place or a stop costs a hero; null when none of his errands leads there.</summary>
    public Func<Hero, int, Price?> Carts { get; set; } = (_, _) => null;

    public void Answer(RequestTable requests)
    {
        requests.On<EmptyMessage>(MAP_LOADED_REQUEST, (player, _, _) =>
        {
            var arrival = player.Hero.Now<Arrival>();
            var loaded = arrival.Loaded;
            arrival.Loaded = null;
            loaded?.Invoke();
            if (loaded is not null) Settled?.Invoke(player);
        });
        requests.On<TwoIntMessage>(CHANGE_MAP_REQUEST, (player, way, _) =>
        {
            if (way.Value2 == IsPaid)
            {
                Drive(player.Hero, way.Value1);
                return;
            }
            var ways = MapWriter.WaysFrom(_tables, PlaceOf(player.Hero));
            var to = ways.Find(place => way.Value1 == WayBack || place.Id == way.Value1);
            Go(player, to is not null, to?.Id ?? 0);
        }).NotInFights();
        requests.On<SingleIntMessage>(LEAVE_TOWN_REQUEST, (player, exit, _) =>
        {
            var stop = _maps.ExitsOf(PlaceOf(player.Hero)).FirstOrDefault(stop => stop.Int("map") == exit.Value);
            Go(player, stop is not null, exit.Value, stop?.Int("level") ?? 0);
        }).NotInFights();
        requests.On<SingleBoolMessage>(RETURN_TO_VUZEROVI_REQUEST, (player, _, _) =>
        {
            if (!FightsPart.GiveUp(player)) Enter(player.Hero, Windford);
        });
    }

    public void Arrived(Player player)
    {
        var arrival = player.Hero.Now<Arrival>();
        arrival.Loaded = null;
        if (arrival.Back is { } back) back(player);
        else Enter(player.Hero, PlaceOf(player.Hero).Id);
    }

    public void Left(Player player) => Tell(player, PlaceOf(player.Hero).Id, HasGone);

    /// <summary>
    /// Says who shows the places of a kind, as the table names it. All others are towns and rooms, which this part shows:
    /// <code>places.Lead("map", (player, place) => ...)</code>
    /// </summary>
    public void Lead(string kind, Action<Player, TableRow> show) => _kinds.Add(kind, show);

    /// <summary>Where a hero is.</summary>
    public TableRow PlaceOf(Hero hero) => _tables["places"].Find(hero.Get<Whereabouts>().Place) ?? _tables["places"].Find(Windford)!;

    /// <summary>Whether something can be done where a hero is. It is one of the place's offers, or its kind: "shop", "mine".</summary>
    public bool Has(Hero hero, string what) => PlaceOf(hero) is var place && (place["kind"] == what || place.List("offers").Any(offer => offer.Split('@')[0] == what));

    /// <summary>The place from which the hero came; the present one when his player only sees it anew.</summary>
    public TableRow CameFrom(Hero hero) => hero.Now<Arrival>().From ?? PlaceOf(hero);

    /// <summary>Brings a hero to a place, by whatever way. If he is played, his player sees it.</summary>
    /// <param name="afterFight">True if the client shows the place only after the fight's result is closed.</param>
    /// <param name="by">The place from which the hero comes; by default where he was.</param>
    public void Enter(Hero hero, int to, bool afterFight = false, int? by = null)
    {
        var place = _tables["places"].Find(to) ?? _tables["places"].Find(Windford)!;
        var before = PlaceOf(hero).Id;
        hero.Now<Arrival>().From = by is { } other ? _tables["places"].Find(other) : PlaceOf(hero);
        hero.Get<Whereabouts>().Place = place.Id;
        hero.Now<Arrival>().IsDelayed = afterFight;
        var show = _kinds.GetValueOrDefault(place["kind"], ShowTown);
        if (show == ShowTown) hero.Rest = Rest.InTown;
        if (hero.Player is not { } player) return;
        if (before != place.Id) Tell(player, before, HasGone);
        show(player, place);
        Tell(player, place.Id, HasCome);
    }

    /// <summary>Shows a player a map; the town's, a land's, a fight's.</summary>
    /// <param name="place">What it is called and which music belongs to it.</param>
    /// <param name="loaded">Called when the client has loaded the place.</param>
    public void Show(Player player, int place, string map, Action loaded)
    {
        var arrival = player.Hero.Now<Arrival>();
        arrival.Loaded = loaded;
        player.Send(LOCATIONID_RESPONCE, new TwoIntMessage(place, place));
        player.Send(MAP_RESPONCE, new LocationResponseMessage { LocationXml = map, Delayed = arrival.IsDelayed });
        arrival.IsDelayed = false;
    }

    /// <summary>Sets what a hero is shown when he signs in again, such as a fight that goes on; null for his place.</summary>
    public static void LeadBack(Hero hero, Action<Player>? to) => hero.Now<Arrival>().Back = to;

    private void Drive(Hero hero, int to)
    {
        hero.Pay(Carts(hero, to) ?? throw new Refusal("way_no_errand"));
        var place = _tables["places"].Find(to)!;
        if (place["kind"] == "stop") Enter(hero, place.Int("map"), by: place.Int("leads_to"));
        else Enter(hero, to);
    }

    /// <param name="isWay">Without one he sees the place anew where he is: his client waits for a place.</param>
    /// <param name="needed">The level for which the way itself is.</param>
    private void Go(Player player, bool isWay, int to, int needed = 0)
    {
        var here = PlaceOf(player.Hero);
        if (!isWay)
        {
            Enter(player.Hero, here.Id);
            return;
        }
        var place = _tables["places"].Find(to)!;
        needed = Math.Max(needed, place.Int("level"));
        var isOutgrown = to == Cellars && here.Id == Windford && player.Hero.Level > HighestForCellars;
        if (needed <= player.Hero.Level && !isOutgrown) Enter(player.Hero, to);
        else player.Send(SHOW_MESSAGE_BOX_RESPONSE, new ShowMessageBoxMessage
        {
            Caption = $"lc.{place.Key}",
            Message = world.Words(player.Language, isOutgrown ? "place_outgrown" : "place_level", ("level", needed)),
        });
    }

    /// <summary>Shows a town. The local heroes whom the hero leads are on the map, too: they arrive with him.</summary>
    private void ShowTown(Player player, TableRow place)
    {
        var heroes = Crowd.LocalsIn(place.Id).Concat(world.Part<TroopsPart>().LedBy(player.Hero)).Select(static local => local.Id);
        Show(player, place.Id, _maps.Write(place, SceneOf(place), heroes), () => ShowOthers(player));
    }

    /// <summary>Windford and its Fair have two faces: one for the day, one for the evening. An arena's board hangs beside its bench.</summary>
    private string SceneOf(TableRow place) => place.Id is Windford or Fair && world.LocalNow.Hour is < 7 or >= 19 ? $"{place.Key}_dusk"
        : place["kind"] == "arena" ? _tables["places"].Rows.First(bench => bench["kind"] == "wait" && bench.List("neighbours")[0] == place["id"]).Key : place.Key;

    /// <summary>What stands beside a hero's name has changed: others in the place see it at once.</summary>
    public void Renew(Player player) => Tell(player, PlaceOf(player.Hero).Id, HasCome);

    /// <summary>Tells a player who is where his hero is, and hears him.</summary>
    public void ShowOthers(Player player)
    {
        var place = PlaceOf(player.Hero).Id;
        foreach (var other in Crowd.LocalsIn(place).Concat(OthersIn(place, player).Select(other => new Person(other.Hero))).Where(other => Crowd.Sees(player, other)))
            player.Send(GAMERS_UPDATE, Come(other, player));
    }

    /// <summary>Whether the player's place stands before his eyes. Until then he isn't told who comes and goes.</summary>
    public static bool SeesPlace(Player player) => player.Hero.Now<Arrival>().Loaded is null;

    /// <summary>Tells all others in a place that a player has come or gone.</summary>
    private void Tell(Player about, int place, int what)
    {
        foreach (var other in OthersIn(place, about).Where(other => SeesPlace(other) && (what != HasCome || Crowd.Sees(other, new(about.Hero)))))
            other.Send(GAMERS_UPDATE, what == HasCome ? Come(new(about.Hero), other) : new GamersUpdateResponseMessage { UserId = about.UserId, Type = what });
    }

    private IEnumerable<Player> OthersIn(int place, Player but) => Crowd.PlayersIn(place).Where(other => other != but);

    private GamersUpdateResponseMessage Come(Person who, Player sees) => new() { UserId = who.Id, Type = HasCome, UserInfo = Crowd.RowOf(who, sees.Language) };
}
