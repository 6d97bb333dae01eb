namespace Ostrel.Server;

/// <summary>Journeys over the land and through the cellars: where heroes are, how they come on, and who lies in wait.</summary>
/// <remarks>A move is always answered with a way; one that ends where it begins is a refusal. The client has stopped the hero already.</remarks>
public sealed class TravelPart(World world) : IWorldPart
{
    private const int SecondsInCellars = 6, SecondsAbove = 15, LevelsToBeLeftAlone = 3;

    /// <summary>From creeping to running: how long a way takes, and how often in 100 a camp on it attacks.</summary>
    private static readonly (double Time, int Ambush)[] Paces = [(1.5, 0), (1.25, 5), (1, 10), (0.8, 20), (0.65, 40)];

    private readonly Dictionary<int, Land> _lands = world.Tables["places"].Rows.Where(place => place["kind"] == "map").ToDictionary(map => map.Id, map => new Land(world.Tables, map));

    private PlacesPart Places => world.Part<PlacesPart>();

    public void Answer(RequestTable requests)
    {
        Places.Lead("map", Show);
        requests.On<SingleIntMessage>(BEGIN_MOVE_REQUEST, (player, target, _) => SetOut(player, target.Value)).NotInFights().Refused((player, _, why, _) =>
        {
            player.Send(BEGIN_MOVE_RESPONSE, Stay(player.Hero));
            player.Send(SHOW_MESSAGE_BOX_RESPONSE, new ShowMessageBoxMessage { Caption = "messages.errors.common.caption", Message = why });
        });
        requests.On<EmptyMessage>(GLOBALMAP_ACTION_REQUEST, (player, _, _) => Act(player)).NotInFights();
        requests.On<EmptyMessage>(GLOBAL_MAP_TRANSPORT_REQUEST, (player, _, _) =>
        {
            if (MountOf(player.Hero) is { } mount) player.Send(GLOBAL_MAP_TRANSPORT_RESPONSE, new TextMessage(mount.Skin));
        });
        requests.On<SingleIntMessage>(CHANGE_MOVE_MODE_REQUEST, (player, pace, _) =>
        {
            player.Hero.Get<Travels>().Pace = Math.Clamp(pace.Value, Travels.SlowestPace, Travels.FastestPace);
            TellPace(player);
        });
    }

    public void Left(Player player) => Halt(player.Hero);

    /// <summary>The land on which a hero travels; null in towns and rooms.</summary>
    public Land? LandOf(Hero hero) => _lands.GetValueOrDefault(Places.PlaceOf(hero).Id);

    /// <summary>The hero's place on a land; on the way the place that he has passed last.</summary>
    public static TableRow PositionOf(Hero hero, Land land) => land.At(hero.Get<Travels>().Positions.GetValueOrDefault(land.Map.Id)) ?? land.At(0)!;

    /// <summary>True if the hero could walk there from his last place on that land.</summary>
    public bool CanReach(Hero hero, TableRow place) =>
        _lands.GetValueOrDefault(place.Int("map")) is { } land && Ways.Find(hero, land, place) is not null;

    /// <summary>
    /// The best camp for the hero to learn at: of those that he can reach, the hardest up to his level, or else the easiest, and of several
    /// the nearest.
    /// </summary>
    public TableRow BestCampFor(Hero hero) =>
        (from land in _lands.Values
            where land.At(0)!.Int("level") <= hero.Level || hero.Get<Travels>().Positions.ContainsKey(land.Map.Id)
            from camp in land.Places
            where Land.IsCamp(camp)
            let way = Ways.Find(hero, land, camp)
            where way is not null
            orderby camp.Int("level") > hero.Level, Math.Abs(hero.Level - camp.Int("level")), way.Count
            select camp).First();

    /// <summary>The stops from which a hero gets to a place of their land, as far as they are nearest to it.</summary>
    public IReadOnlyList<TableRow> StopsBeside(Hero hero, TableRow place)
    {
        var land = _lands[place.Int("map")];
        var ways = land.Places.Where(Land.IsStop).Select(stop => land.FindWay(stop, place, other => Ways.IsOpen(hero, land, other))).OfType<IReadOnlyList<TableRow>>().ToArray();
        return [.. ways.Where(way => way.Count == ways.Min(other => other.Count)).Select(way => way[0])];
    }

    /// <summary>True if two heroes are at the same place of a land, and neither is on his way.</summary>
    public bool StandsWith(Hero one, Hero other) =>
        LandOf(one) is { } land && land == LandOf(other) && PositionOf(one, land) == PositionOf(other, land) && !IsWalking(one) && !IsWalking(other);

    private static bool IsWalking(Hero hero) => hero.Now<Trek>().Steps.Exists(static step => step.IsOpen);

    private void Show(Player player, TableRow map)
    {
        var (hero, land, from) = (player.Hero, _lands[map.Id], Places.CameFrom(player.Hero));
        Halt(hero);
        hero.Rest = Rest.OnTheWay;
        if (from != map) Ways.Reach(hero, land, land.Places.FirstOrDefault(place => place.Int("leads_to") == from.Id) ?? land.At(0)!);
        var at = PositionOf(hero, land);
        Places.Show(player, map.Id, LandWriter.Write(land, place => Camps.Of(hero, place), world.Now, Ways.RoadsOf(hero, land)), () =>
        {
            player.Send(GLOBAL_POSITION_RESPONSE, new GlobalPositionResponseMessage { Position = Land.VertexOf(at), Completed = WordsOf(hero, land) });
            player.Send(MINES_INFO_RESPONCE, world.Part<MinePart>().Holders);
            TellPace(player);
            world.Part<RoadThingsPart>().Show(player);
            Places.ShowOthers(player);
        });
    }

    private static void TellPace(Player player) => player.Send(MOVE_MODE_RESPONCE, new ThreeIntMessage(player.Hero.Get<Travels>().Pace, 0, 0));

    /// <summary>A bit for each place past which the hero can walk.</summary>
    private static List<long> WordsOf(Hero hero, Land land)
    {
        const int bits = 64;
        var words = new long[(land.Places.Count + bits - 1) / bits];
        foreach (var vertex in land.Places.Where(place => Ways.IsOpen(hero, land, place)).Select(Land.VertexOf)) words[vertex / bits] |= 1L << (vertex % bits);
        return [.. words];
    }

    private void SetOut(Player player, int target)
    {
        var hero = player.Hero;
        if (LandOf(hero) is not { } land) return;
        Halt(hero);
        var from = PositionOf(hero, land);
        if (land.At(target) is not { } to || Ways.Find(hero, land, to) is not { } way) throw new Refusal("way_closed");
        if (to == from)
        {
            player.Send(BEGIN_MOVE_RESPONSE, Stay(hero));
            return;
        }
        var (trek, pace) = (hero.Now<Trek>(), Paces[hero.Get<Travels>().Pace - Travels.SlowestPace]);
        trek.Ambush = way.Skip(1).SkipLast(1).FirstOrDefault(place => Land.IsCamp(place) && LiesInWait(hero, place, pace.Ambush));
        if (trek.Ambush is { } ambush) way = [.. way.TakeWhile(place => place != ambush), ambush];
        var faster = 1 + (Effects.On(hero, "pace") + (MountOf(hero)?.Gives["pace"] ?? 0)) / 100.0;
        var seconds = (int)Math.Round((land.Map.Id == PlacesPart.Cellars ? SecondsInCellars : SecondsAbove) * pace.Time / faster, MidpointRounding.AwayFromZero);
        trek.Steps.AddRange(way.Skip(1).Select((place, i) => world.Later(TimeSpan.FromSeconds(seconds * (i + 1)), () =>
        {
            if (LandOf(hero) != land || FightsPart.IsFighting(hero)) return; // the hero was taken elsewhere
            Ways.Reach(hero, land, place);
            if (place == way[^1]) world.Part<TroopsPart>().Lookout.Tell(hero);
            if (trek.IsExpected && place == way[^1] && hero.Player is { } present) Act(present);
        })));
        player.Send(BEGIN_MOVE_RESPONSE, new BeginMoveResponseMessage
        {
            Transitions = [.. way.Zip(way.Skip(1), (source, next) => new Transition { Source = Land.VertexOf(source), Target = Land.VertexOf(next), Time = seconds })],
        });
        if (Land.IsCamp(from)) world.Part<ScoutingPart>().ShowAgain(hero, from);
    }

    /// <summary>The fastest mount in the hero's bag; null for none.</summary>
    private ThingKind? MountOf(Hero hero) => hero.Things.Pieces.Select(piece => world.Kinds[piece.Thing])
        .Where(thing => thing.Skin != "" && thing.Gives.ContainsKey("pace")).MaxBy(thing => thing.Gives["pace"]);

    /// <summary>Whether the hero has a lantern in his bag: then no camp of the cellars surprises him.</summary>
    private bool HasLight(Hero hero) => hero.Things.Pieces.Any(piece => world.Kinds[piece.Thing].Gives.ContainsKey("light"));

    private bool LiesInWait(Hero hero, TableRow camp, int odds) =>
        !Camps.Of(hero, camp).IsEmptyAt(world.Now) && !(LandOf(hero)!.Map.Id == PlacesPart.Cellars && HasLight(hero)) && hero.Level < camp.Int("level") + LevelsToBeLeftAlone
        && hero.Condition.Life >= hero.Most.Life / 2 && world.Dice.Next(100) < odds;

    /// <summary>Ends the hero's way at the last place that he has passed.</summary>
    private static void Halt(Hero hero)
    {
        foreach (var step in hero.Now<Trek>().Steps) step.Cancel();
        hero.Now<Trek>().Waiting?.Cancel();
        hero.Forget<Trek>();
    }

    private BeginMoveResponseMessage Stay(Hero hero)
    {
        var at = LandOf(hero) is { } land ? Land.VertexOf(PositionOf(hero, land)) : 0;
        return new() { Transitions = [new() { Source = at, Target = at, Time = 0 }] };
    }

    /// <summary>Does what belongs to the place where the hero has arrived: enters a stop, or scouts a camp, unless it attacks at once.</summary>
    private void Act(Player player)
    {
        var hero = player.Hero;
        if (LandOf(hero) is not { } land) return;
        var trek = hero.Now<Trek>();
        trek.IsExpected = trek.Steps.Exists(step => step.IsOpen);
        if (trek.IsExpected) return; // two clocks never quite agree
        Halt(hero);
        var place = PositionOf(hero, land);
        if (Land.IsStop(place)) Places.Enter(hero, place.Int("leads_to"));
        else if (Land.IsCamp(place)) world.Part<ScoutingPart>().Meet(player, place, isAmbush: place == trek.Ambush);
    }
}
