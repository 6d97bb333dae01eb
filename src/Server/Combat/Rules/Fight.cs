namespace Ostrel.Server;

/// <summary>
/// The rules of a fight, round by round. It knows neither clocks nor messages: the caller begins and ends the phases, and shows players its
/// <see cref="Script"/>.
/// </summary>
public sealed partial class Fight(Ground ground, Random dice)
{
    public const int LongestInRounds = 30, Head = 1, Body = 2, PartCount = 5;
    private static readonly int[] Parts = [1, 2, 3, 4, 5];

    /// <summary>Heavy blows announce themselves, so that one can be elsewhere.</summary>
    private const string LiftsArms = "ability2";

    /// <summary>The red smoke of a bad mood.</summary>
    private const int SpellAtWork = 13, BadMood = 30;

    private readonly List<Fighter> _fighters = [];

    public Ground Ground => ground;
    public IReadOnlyList<Fighter> Fighters => _fighters;
    public IEnumerable<Fighter> Standing => _fighters.Where(fighter => !fighter.IsDown);

    /// <summary>From 1 on; each has a phase of walking and one of blows.</summary>
    public int Round { get; private set; }
    public Script Script { get; } = new();

    /// <summary>True when at most one side still stands.</summary>
    public bool IsDecided => Standing.Select(fighter => fighter.Team).Distinct().Count() < 2;

    /// <summary>Also true after the last round: then there is no winner, and all have lost.</summary>
    public bool IsOver => IsDecided || Round >= LongestInRounds;
    public int? Winner => IsDecided ? Standing.FirstOrDefault()?.Team : null;

    /// <summary>In the order in which they fell.</summary>
    public List<Fighter> Fallen { get; } = [];

    /// <summary>
    /// Puts a fighter on the first free cell of those given, or as near as can be. One who comes in the middle of a round plays it at once.
    /// </summary>
    public void Add(Fighter fighter, IReadOnlyList<Cell> cells)
    {
        fighter.Cell = cells.Where(cell => ground.IsOpen(cell) && At(cell) is null).DefaultIfEmpty(ground.StepsFrom(cells[0], _ => false).Keys.First(cell => At(cell) is null)).First();
        _fighters.Add(fighter);
        if (Round > 0) GiveTime(fighter);
    }

    public Fighter? At(Cell cell) => _fighters.Find(fighter => fighter.Cell == cell && !fighter.IsDown);

    public Fighter? Find(int id) => _fighters.Find(fighter => fighter.Id == id);

    public IEnumerable<Fighter> EnemiesOf(Fighter fighter) => Standing.Where(other => other.Team != fighter.Team);

    /// <summary>Begins a round: all units are back, and parts are covered anew.</summary>
    /// <returns>Those on whom something has ended.</returns>
    public IReadOnlyList<Fighter> BeginRound()
    {
        Round++;
        foreach (var fighter in Standing)
        {
            if (Round > 1 && fighter.Monster is null) fighter.Pluck = Math.Min(Fighter.MostPluck, fighter.Pluck + 1);
            (fighter.Walked, fighter.HasMoved, fighter.HasUsedThing) = (0, false, false);
            GiveTime(fighter);
            if (fighter.Has(ELasting.Dazed, Round)) Script.Say(fighter, "dazed");
            else Announce(fighter);
        }
        return [.. _fighters.Where(fighter => fighter.ForgetBefore(Round))];
    }

    private void GiveTime(Fighter fighter)
    {
        fighter.WalkingUnits = CanWalk(fighter) ? fighter.Steps * Fighter.UnitsPerStep : 0;
        fighter.ActingUnits = fighter.Has(ELasting.Dazed, Round) ? 0 : Fighter.UnitsPerPhase;
        CoverAtRandom(fighter);
    }

    /// <summary>False while the fighter is silenced or dazed.</summary>
    public bool CanCast(Fighter fighter) => !fighter.Has(ELasting.Silenced, Round) && !fighter.Has(ELasting.Dazed, Round);

    /// <summary>True if the fighter is neither bound nor held by an enemy beside him.</summary>
    public bool CanWalk(Fighter fighter) => !fighter.Has(ELasting.Rooted, Round) && HolderOf(fighter) is null;

    /// <summary>The monster that keeps the fighter from walking, or null.</summary>
    public Fighter? HolderOf(Fighter fighter) => EnemiesOf(fighter).FirstOrDefault(enemy => enemy.Monster is { HoldsEnemies: true } && enemy.Cell.DistanceTo(fighter.Cell) == 1);

    /// <summary>Moves a fighter to a cell. False if he has fallen, or can't get there with his units.</summary>
    public bool Walk(Fighter fighter, Cell to)
    {
        var ways = ground.StepsFrom(fighter.Cell, cell => At(cell) is not null, fighter.WalkingUnits / Fighter.UnitsPerStep);
        if (fighter.IsDown || to == fighter.Cell || !ways.TryGetValue(to, out var steps)) return false;
        fighter.Cell = to;
        fighter.Walked += steps;
        fighter.WalkingUnits -= steps * Fighter.UnitsPerStep;
        return true;
    }

    private void CoverAtRandom(Fighter fighter)
    {
        fighter.Covered.Clear();
        var parts = Shuffled();
        fighter.Covered.UnionWith(parts.Take(fighter.GuardsNow));
        fighter.AlsoCovered = Happens(fighter.Skill("guard")) ? parts[^1] : null;
        if (fighter.AlsoCovered is { } part) fighter.Covered.Add(part);
    }

    private int[] Shuffled()
    {
        var parts = Parts.ToArray();
        dice.Shuffle(parts);
        return parts;
    }

    /// <summary>True at random, so many times in 100.</summary>
    private bool Happens(double odds) => dice.NextDouble() * 100 < odds;
}
