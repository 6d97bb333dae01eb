namespace Ostrel.Server;

/// <summary>All fights of the world. <see cref="Begin"/> starts one; players act in it by their requests.</summary>
public sealed class FightsPart : IWorldPart
{
    private readonly World _world;
    private readonly Lore _lore;

    /// <summary>Local heroes in fights, and on which ground.</summary>
    private readonly Dictionary<int, int> _locals = [];

    public FightsPart(World world)
    {
        (_world, _lore) = (world, new(world.Tables));
        world.Part<CrowdPart>().BusyAt.Add(local => _locals.TryGetValue(local.Id, out var ground) ? ground : null);
    }

    /// <summary>The fight that a hero is in.</summary>
    private sealed class Present
    {
        public RunningFight? Fight { get; set; }
        public Combatant? Who { get; set; }
    }

    private sealed class Past
    {
        public IReadOnlyList<int> Friends { get; set; } = [];
    }

    /// <summary>Does something for a player in a fight. Outside of one there is nothing to do.</summary>
    public static void In(Player player, Action<RunningFight, Combatant> action) => In(player.Hero, action);

    private static void In(Hero hero, Action<RunningFight, Combatant> action)
    {
        if (hero.Now<Present>() is { Fight: { } fight, Who: { } who }) action(fight, who);
    }

    /// <summary>Puts all fighters on their cells.</summary>
    public event Action<RunningFight>? Begun;

    /// <summary>Raised when a fight is over for a player's hero, after he has got what it brought.</summary>
    public event Action<Hero, FightEnd>? Ended;

    public static bool IsFighting(Hero hero) => hero.Now<Present>().Fight is not null;

    /// <summary>The fighters on a hero's side, himself included; none outside of fights.</summary>
    public static IEnumerable<Combatant> SideOf(Hero hero) => hero.Now<Present>() is { Fight: { } fight, Who: { } who }
        ? fight.Combatants.Where(other => other.Fighter.Team == who.Fighter.Team) : [];

    /// <summary>The fighters against a hero; none outside of fights.</summary>
    public static IEnumerable<Combatant> FoesOf(Hero hero) => hero.Now<Present>() is { Fight: { } fight } ? fight.Combatants.Except(SideOf(hero)) : [];

    /// <summary>The ids of those who fought on the hero's side last.</summary>
    public static IReadOnlyList<int> LastFriendsOf(Hero hero) => hero.Now<Past>().Friends;

    /// <summary>Begins a fight and leads all players into it. Refuses when one of them has another.</summary>
    public void Begin(FightPlan plan)
    {
        var heroes = plan.Sides.SelectMany(side => side.Heroes).ToArray();
        if (heroes.Any(IsFighting)) throw new Refusal("fight_first");
        var place = _world.Tables["places"].Find(plan.Ground) ?? throw new ArgumentException($"There is no ground {plan.Ground}");
        var fight = new Fight(new(place), _world.Dice);
        var combatants = new Gathering(_lore, fight, EffectsOn).Gather(plan);
        var running = new RunningFight(_world, _lore, plan, fight, combatants, Leave);
        foreach (var who in combatants) Lead(running, who);
        Begun?.Invoke(running);
    }

    /// <summary>Adds a fighter to a running fight.</summary>
    public void Join(RunningFight fight, Person helper, int team, IReadOnlyList<Cell> cells)
    {
        if (IsFighting(helper)) throw new Refusal("fight_first");
        var gathering = new Gathering(_lore, fight.Rules, EffectsOn);
        var who = helper.Hero is { } hero ? gathering.Make(hero, team, hasCome: true) : gathering.Make(helper.Local!, team, fight.Plan.Footing, hasCome: true);
        fight.Rules.Add(who.Fighter, cells);
        fight.Combatants.Add(who);
        fight.Teller.ShowNew(who);
        Lead(fight, who);
    }

    private LongEffect[] EffectsOn(int local) => EffectsOnLocals.Of(_world, local);

    /// <summary>True if a player's hero or a local one is in a fight.</summary>
    public bool IsFighting(Person who) => who.Hero is { } hero ? IsFighting(hero) : _locals.ContainsKey(who.Id);

    /// <summary>
    /// True if a helper can join a hero who fights on this ground: not when the side is full or the fight decided, nor when the helper has
    /// fallen in it.
    /// </summary>
    public static bool HasRoomBeside(Hero hero, int ground, Hero helper) =>
        hero.Now<Present>() is { Fight: { IsOver: false, Rules.IsDecided: false, Plan.AllowsHelp: true } fight, Who: { HasLeft: false } who }
        && fight.Plan.Ground == ground && CellsOf(fight, who).Any(cell => fight.Rules.At(cell) is null)
        && fight.Combatants.TrueForAll(other => other.Fighter.Id != helper.UserId);

    /// <summary>Lets a hero join the fight of a companion.</summary>
    public void JoinCompanion(Hero hero, Hero companion) => In(companion, (fight, who) => Join(fight, new(hero), who.Fighter.Team, CellsOf(fight, who)));

    /// <summary>Adds a fighter on the side against a hero.</summary>
    public void JoinAgainst(Hero hero, Person helper) => In(hero, (fight, who) =>
    {
        var team = who.Fighter.Team == 1 ? 2 : 1;
        Join(fight, helper, team, fight.Rules.Ground.Sides[team - 1]);
    });

    private static IReadOnlyList<Cell> CellsOf(RunningFight fight, Combatant who) => fight.Rules.Ground.Sides[who.Fighter.Team - 1];

    /// <summary>Takes a player out of his fight and back to the town, because his client can't show it. False if he wasn't in one.</summary>
    public static bool GiveUp(Player player)
    {
        if (!IsFighting(player.Hero)) return false;
        In(player, (fight, who) => fight.GiveUp(who));
        return true;
    }

    public void Arrived(Player player) => MissedEnd.Tell(player);

    public void Left(Player player) => In(player, (fight, who) => fight.Lost(who));

    private void Show(Player player, RunningFight fight, Combatant who) => _world.Part<PlacesPart>().Show(player, fight.Plan.Ground,
        FightMap.Write(_world.Tables["places"].Find(fight.Plan.Ground)!, fight.Rules, fight.Combatants), () =>
        {
            fight.Loaded(player, who);
            _world.Part<HornPart>().TellState(player, fight, who);
        });

    private void Lead(RunningFight fight, Combatant who)
    {
        if (who.Hero is not { } hero)
        {
            if (who.Sheet is not null) Hold(who.Fighter.Id, fight.Plan.Ground);
            return;
        }
        (hero.Now<Present>().Fight, hero.Now<Present>().Who) = (fight, who);
        hero.Rest = Rest.Fighting;
        PlacesPart.LeadBack(hero, player => Show(player, fight, who));
        if (hero.Player is { } player) Show(player, fight, who);
    }

    /// <summary>Local heroes leave whatever they did for a fight, and come back to it.</summary>
    private void Hold(int local, int? ground)
    {
        if (ground is { } place) _locals[local] = place;
        else _locals.Remove(local);
        if (_world.Part<CrowdPart>().Find(local) is { Local: not null } person) _world.Part<CrowdPart>().Follow(person);
    }

    private void Leave(RunningFight fight, Combatant who)
    {
        if (who.Hero is null)
        {
            if (who.Sheet is not null) Hold(who.Fighter.Id, null);
            return;
        }
        var hero = who.Hero;
        hero.Now<Past>().Friends = [.. SideOf(hero).Where(friend => friend != who).Select(static friend => friend.Fighter.Id)];
        hero.Forget<Present>();
        PlacesPart.LeadBack(hero, null);
        Ended?.Invoke(hero, new Spoils(_world, fight).Carry(who));
    }
}
