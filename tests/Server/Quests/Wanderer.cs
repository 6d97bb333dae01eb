using Ostrel.Server;

namespace Ostrel.Tests.Quests;

/// <summary>
/// A player who follows the story by messages alone: reads the faces, goes to the person who waits, talks, and beats the monsters in the way.
/// Between quests he fights until his level is high enough, and wears what others of his class and level do.
/// </summary>
internal sealed class Wanderer
{
    private const int Windford = 2, Mill = 31, Country = 1002, GateOpens = 6, Horn = 20000, MostTries = 60;

    private readonly HandClock _clock = new();
    private readonly World _world;
    private readonly Visitor _visitor;
    private readonly Dictionary<int, Land> _lands;
    private List<NpcFaceMessage> _faces = [];

    public Wanderer(ERPGClass trade, ERaces race)
    {
        _world = new(_clock, _ => { }, dice: new LoadedDice());
        _world.AddAll();
        _visitor = new(_world, trade: trade, race: race);
        _lands = _world.Tables["places"].Rows.Where(place => place["kind"] == "map").ToDictionary(map => map.Id, map => new Land(_world.Tables, map));
        Fight(FIRST_COMBAT_REQUEST);
    }

    public Hero Hero => _visitor.Hero;
    public int Fights { get; private set; }

    /// <summary>Each quest for now or later, with its person: all that a player reads when he clicks on the faces in the corner.</summary>
    public IEnumerable<string> AskAround()
    {
        Listen();
        foreach (var face in _faces)
        {
            var details = _visitor.Ask<NpcFaceDetailResponseMessage>(DETAIL_INFO_FACE_REQUEST, new SingleIntMessage(face.QuestId), DETAIL_INFO_FACE_RESPONSE);
            yield return $"{details.Name}: {details.Goal ?? details.Desc}";
        }
    }

    private void Listen() => _faces = _visitor.Heard<NpcFacesResponseMessage>(NPC_FACES_LIST_RESPONSE).LastOrDefault()?.Faces ?? _faces;

    private QuestsPart Quests => _world.Part<QuestsPart>();
    private TableRow Here => _world.Part<PlacesPart>().PlaceOf(Hero);
    private TableRow PlaceOf(int id) => _world.Tables["places"].Find(id)!;

    /// <summary>Does the next thing of the story. False when there is nothing left to do.</summary>
    public bool GoOn()
    {
        var taken = Quests.TakenBy(Hero).ToArray();
        if (taken.FirstOrDefault(quest => Quests.IsDone(Hero, quest)) is { } done) Visit(done.Taker);
        else if (taken.FirstOrDefault() is { } quest) Work(quest);
        else if (Quests.OfferedTo(Hero).FirstOrDefault() is { } offered) Visit(offered.Giver);
        else if (Quests.All.Any(left => !Hero.Get<QuestLog>().Done.Contains(left.Id))) Train();
        else return false;
        return true;
    }

    private void Visit(int person)
    {
        Go(_world.Tables["people"].Find(person)!.Int("place"));
        _visitor.TalkThrough(person);
        if (FightsPart.IsFighting(Hero)) Fight();
    }

    private void Work(Quest quest)
    {
        switch (quest.Task)
        {
            case "beat" when quest.IsFight: Visit(quest.Giver); break;
            case "beat": Beat(PlaceOf(quest.Place)); break;
            case "bring" when _world.Kinds[quest.Target].SoldAt.Length > 0: Hero.Things.Give(quest.Target, quest.Count); break; // silver is told of elsewhere
            case "bring": Beat(CampOf(monster => monster.List("loot").Any(find => find.StartsWith($"{quest.Target}:", StringComparison.Ordinal)))); break;
            case "craft": Brew(quest); break;
            case "clan": Go(quest.Place); _visitor.Say(ENTERCLAN_REQUEST, new SingleIntMessage(_world.Tables["clans"].Rows.MinBy(clan => clan.Int("level"))!.Id)); break;
        }
    }

    /// <summary>Wins or buys what a recipe needs, and uses it.</summary>
    private void Brew(Quest quest)
    {
        var recipe = quest.HandsOver[0].Thing;
        foreach (var need in _world.Tables["things"].Find(recipe)!.List("needs").Select(entry => entry.Split('*').Select(int.Parse).ToArray()))
            while (Hero.Things.Count(need[0]) < need[1]) Beat(CampOf(monster => monster.List("loot").Any(find => find.StartsWith($"{need[0]}:", StringComparison.Ordinal))));
        var paper = Hero.Things.Pieces.First(piece => piece.Thing == recipe);
        _visitor.Say(CONTEXT_ACTION_REQUEST, new ThingContextActionRequestMessage
        {
            Id = paper.Id, ButtonId = (int)EThingActionButton.CRAFT, WindowId = (int)EThingContextWindow.WINDOW_INVENTORY, Quantity = 1,
        });
    }

    private void Train() => Beat(CampOf(monster => monster.Int("level") <= Hero.Level));

    /// <summary>The hardest camp where such a monster stands that the hero can hope to beat.</summary>
    private TableRow CampOf(Func<TableRow, bool> has) => _lands.Values.SelectMany(land => land.Places).Where(Land.IsCamp)
        .Where(camp => camp.Int("level") <= Hero.Level && (camp.Int("map") != Country || Hero.Level >= GateOpens))
        .Where(camp => camp.List("monsters").Where(guard => !guard.StartsWith('?')).Any(guard => has(_world.Tables["monsters"].Find(int.Parse(guard.Split('*')[0]))!)))
        .MaxBy(camp => camp.Int("level")) ?? throw new InvalidOperationException($"At level {Hero.Level} nobody can be fought for {string.Join(", ", Quests.TakenBy(Hero).Select(quest => quest.Id))}");

    private void Beat(TableRow camp)
    {
        Travel(camp);
        if (Here.Id != camp.Int("map")) return; // a defeat: the hero has woken up in a town
        _clock.Pass(Camps.Rest);
        Attack();
    }

    /// <summary>To a town or room, by whatever ways there are.</summary>
    private void Go(int target)
    {
        for (var tries = 0; Here.Id != target; tries++)
        {
            if (tries > MostTries) throw new InvalidOperationException($"There is no way from {Here.Key} to {PlaceOf(target).Key}");
            if (_lands.TryGetValue(Here.Id, out var land))
            {
                // The stop that is nearest to the goal.
                var stop = land.Places.Where(Land.IsStop).Where(stop => Rooms(stop.Int("leads_to")).ContainsKey(target)).FirstOrDefault()
                    ?? land.Places.First(stop => Land.IsStop(stop) && stop.Int("leads_to") == Windford);
                Travel(stop);
                if (Here.Id == land.Map.Id) _visitor.Say(GLOBALMAP_ACTION_REQUEST);
            }
            else if (Rooms(Here.Id).TryGetValue(target, out var next)) _visitor.Say(CHANGE_MAP_REQUEST, new TwoIntMessage(next, 0));
            else if (MapsFrom(Here.Id).Intersect(MapsFrom(target)).FirstOrDefault() is > 0 and var map) Leave(map);
            else Go(Windford);
            _visitor.Say(MAP_LOADED_REQUEST);
        }
    }

    /// <summary>The travel maps to which one can leave from a place, or from a room beside it.</summary>
    private IEnumerable<int> MapsFrom(int place) => _lands.Values
        .Where(land => land.Places.Any(stop => Land.IsStop(stop) && stop.Int("level") <= Hero.Level && Rooms(place).ContainsKey(stop.Int("leads_to")))).Select(land => land.Map.Id);

    private void Leave(int map)
    {
        if (!MapsFrom(Here.Id).Contains(map)) Go(MapsFrom(Windford).Contains(map) ? Windford : Mill);
        var exits = _lands[map].Places.Where(Land.IsStop).Select(stop => stop.Int("leads_to")).ToArray();
        while (!exits.Contains(Here.Id)) _visitor.Say(CHANGE_MAP_REQUEST, new TwoIntMessage(Rooms(Here.Id).First(room => exits.Contains(room.Key)).Value, 0));
        _visitor.Say(LEAVE_TOWN_REQUEST, new SingleIntMessage(map));
        _visitor.Say(MAP_LOADED_REQUEST);
    }

    /// <summary>All rooms that can be walked to, each with the first door on the way there.</summary>
    private Dictionary<int, int> Rooms(int from)
    {
        var found = new Dictionary<int, int> { [from] = from };
        for (Queue<int> open = new([from]); open.TryDequeue(out var room);)
            foreach (var next in PlaceOf(room).List("neighbours").Select(int.Parse))
                if (found.TryAdd(next, room == from ? next : found[room])) open.Enqueue(next);
        return found;
    }

    /// <summary>Travels to a place of a travel map, and beats every camp on the way.</summary>
    private void Travel(TableRow to)
    {
        if (Here.Id != to.Int("map")) Leave(to.Int("map"));
        var land = _lands[to.Int("map")];
        for (var tries = 0; Here.Id == land.Map.Id && TravelPart.PositionOf(Hero, land) is var at && at != to; tries++)
        {
            if (tries > MostTries) throw new InvalidOperationException($"{to.Key} can't be reached from {at.Key}");
            Heal();
            _visitor.Say(BEGIN_MOVE_REQUEST, new SingleIntMessage(Land.VertexOf(to)));
            Pass(TimeSpan.FromMinutes(5));
            var next = TravelPart.PositionOf(Hero, land);
            if (next == to) return;
            // A camp bars the way, or has attacked: it is the next one on it.
            var way = land.FindWay(next, to, _ => true)!;
            var guard = Land.IsCamp(next) ? next : way.Skip(1).First(Land.IsCamp);
            if (next != guard)
            {
                _visitor.Say(BEGIN_MOVE_REQUEST, new SingleIntMessage(Land.VertexOf(guard)));
                Pass(TimeSpan.FromMinutes(5));
            }
            Attack();
        }
    }

    private void Attack()
    {
        Heal();
        _visitor.Say(GLOBALMAP_ACTION_REQUEST);
        if (FightsPart.IsFighting(Hero)) Fight();
        else Fight(GLOBALMAP_COMBAT_REQUEST);
    }

    private void Fight(short? begin = null)
    {
        if (begin is { } request) _visitor.Say(request);
        if (Hero.Things.Count(Horn) is > 0 and var horns) Hero.Things.TakeKind(Horn, horns); // without a horn he fights alone
        new Duellist(_visitor, _clock, _world).Fight();
        Fights++;
        Listen();
        _visitor.Told.Clear();
        _visitor.Say(MAP_LOADED_REQUEST);
        Heal();
        Dress();
    }

    private void Heal() => Pass(TimeSpan.FromMinutes(10));

    private void Pass(TimeSpan time)
    {
        _clock.Pass(time);
        while (_world.Step()) { }
    }

    /// <summary>In what the table of outfits says; silver is told of elsewhere.</summary>
    private void Dress()
    {
        var outfit = _world.Tables["outfits"].Rows.Where(row => row.Int("class") == (int)Hero.Class && row.Int("level") <= Hero.Level).MaxBy(row => row.Int("level"));
        if (outfit is null) return;
        foreach (var thing in outfit.List("wears").Concat(outfit.List("wears_man")).Select(int.Parse).Where(thing => Hero.Body.All.All(worn => worn.Thing != thing || worn.Wear < 20)))
            Hero.Body.PutOn(Hero.Things.Give(thing).Id);
    }
}
