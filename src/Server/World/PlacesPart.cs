namespace Ostrel.Server;

/// <summary>Where everybody is, who else is there, and how one gets from place to place.</summary>
/// <remarks>A client that has asked for a way waits for a place, or for a word why there is none.</remarks>
public sealed class PlacesPart(World world, Tables tables) : IWorldPart
{
    private const int Town = 2, Cellars = 1000, HighestForCellars = 14, HasCome = 1, HasGone = 0;

    private readonly MapWriter _maps = new(tables);

    /// <summary>What is remembered of a hero's travels.</summary>
    private sealed class Whereabouts
    {
        public int Place { get; set; } = Town;
    }

    public void Answer(RequestTable requests)
    {
        requests.On<EmptyMessage>(MAP_LOADED_REQUEST, (player, _, _) => ShowOthers(player));
        requests.On<TwoIntMessage>(CHANGE_MAP_REQUEST, (player, way, _) => Go(player, PlaceOf(player).List("neighbours").Contains($"{way.Value1}"), way.Value1));
        requests.On<SingleIntMessage>(LEAVE_TOWN_REQUEST, (player, exit, _) => Go(player, _maps.ExitsOf(PlaceOf(player)).Any(stop => stop.Int("map") == exit.Value), exit.Value));
        requests.On<SingleBoolMessage>(RETURN_TO_VUZEROVI_REQUEST, (player, _, _) => Enter(player, Town));
    }

    public void Arrived(Player player) => Enter(player, Stay(player).Place);

    public void Left(Player player) => Tell(player, PlaceOf(player).Id, HasGone);

    private void Go(Player player, bool isWay, int to)
    {
        var level = player.Character.Level;
        var mayEnter = isWay && tables["places"].Find(to)!.Int("level") <= level && (to != Cellars || level <= HighestForCellars);
        if (mayEnter || !isWay) Enter(player, mayEnter ? to : Stay(player).Place);
        else player.Send(SHOW_MESSAGE_BOX_RESPONSE, new ShowMessageBoxMessage { Caption = $"lc.{tables["places"].Find(to)!.Key}", Message = "messages.place.level" });
    }

    private void Enter(Player player, int to)
    {
        var place = tables["places"].Find(to) ?? tables["places"].Find(Town)!;
        if (Stay(player).Place != place.Id) Tell(player, Stay(player).Place, HasGone);
        Stay(player).Place = place.Id;
        player.Send(LOCATIONID_RESPONCE, new TwoIntMessage(place.Id, place.Id));
        player.Send(MAP_RESPONCE, new LocationResponseMessage { LocationXml = _maps.Write(place, SceneOf(place)) });
        Tell(player, place.Id, HasCome);
    }

    /// <summary>Windford has two faces: one for the day, one for the evening.</summary>
    private string SceneOf(TableRow place) => place.Id == Town && world.LocalNow.Hour is < 7 or >= 19 ? $"{place.Key}_dusk" : place.Key;

    private void ShowOthers(Player player)
    {
        var place = PlaceOf(player).Id;
        foreach (var hero in tables["people"].Rows.Where(hero => hero["kind"] == "player" && hero.Int("place") == place)) player.Send(GAMERS_UPDATE, Come(RowOf(hero, player.Language)));
        foreach (var other in OthersIn(place, player)) player.Send(GAMERS_UPDATE, Come(RowOf(other.Character)));
    }

    /// <summary>Lets all others in a place know that somebody has come or gone.</summary>
    private void Tell(Player about, int place, int what)
    {
        foreach (var other in OthersIn(place, about))
            other.Send(GAMERS_UPDATE, what == HasCome ? Come(RowOf(about.Character)) : new GamersUpdateResponseMessage { UserId = about.Character.UserId, Type = what });
    }

    private IEnumerable<Player> OthersIn(int place, Player but) => world.Players.Where(other => other != but && Stay(other).Place == place);

    private static GamersUpdateResponseMessage Come(UserRowInfoMessage who) => new() { UserId = who.UserId, Type = HasCome, UserInfo = who };

    private static UserRowInfoMessage RowOf(Character hero) => new()
    {
        UserId = hero.UserId, Login = hero.Login, Level = hero.Level, ClassId = (int)hero.Class, Race = (int)hero.Race, Gender = (int)hero.Gender, Avatar = hero.Avatar,
    };

    private static UserRowInfoMessage RowOf(TableRow hero, string language) => new()
    {
        UserId = hero.Id, Login = hero.Said("name", language), Level = hero.Int("level"), ClassId = hero.Int("class"),
        Race = hero.Int("race"), Gender = hero.Int("gender"), Avatar = hero.Key,
    };

    private TableRow PlaceOf(Player player) => tables["places"].Find(Stay(player).Place) ?? tables["places"].Find(Town)!;

    private static Whereabouts Stay(Player player) => player.Character.Get<Whereabouts>();
}
