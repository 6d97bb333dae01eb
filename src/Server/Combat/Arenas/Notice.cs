namespace Ostrel.Server;

/// <summary>What kind of fight a notice calls to, by the client's numbers.</summary>
public enum ENotice { Chaotic = 5, Team = 9, Help = 8, EliteChaotic = 13 }

/// <summary>A fight that waits for fighters, on the board of an arena.</summary>
public sealed class Notice(ENotice kind, TableRow arena, TableRow bench, int sides)
{
    private const int Levels = 2;

    public ENotice Kind => kind;

    /// <summary>Where it hangs, and where its fighters wait.</summary>
    public TableRow Arena => arena;
    public TableRow Bench => bench;
    public int Sides => sides;

    /// <summary>Every side of it has an entry of its own on the board: this is the first one's.</summary>
    public required int Id { get; init; }
    public required int MostOnASide { get; init; }

    /// <summary>Heroes of the world fight at this level, too.</summary>
    public required int Level { get; init; }
    public int From => Math.Max(arena.Int("level"), Level - Levels);
    public int To => Level + Levels;
    public bool Suits(int level) => From <= level && level <= To;
    public TimeSpan Phase { get; init; } = PhaseClock.Usual;

    /// <summary>The player who has announced the fight; it is off when he goes. Null for fights that are always announced.</summary>
    public Person? Host { get; init; }

    /// <summary>The camp where help is wanted.</summary>
    public TableRow? Camp { get; init; }

    /// <summary>When it begins by itself. Null before a player has come, and where the host gives the sign.</summary>
    public DateTimeOffset? Begins { get; set; }

    /// <summary>The heroes who wait, each with his side from 0 on.</summary>
    public List<(Person Who, int Side)> Fighters { get; } = [];
    public int Most => MostOnASide * sides;
    public bool IsFull => Fighters.Count >= Most;

    /// <summary>The side with the fewest fighters; null when all are full.</summary>
    public int? Weakest => Enumerable.Range(0, sides).Where(side => FreeOn(side) > 0).Cast<int?>().MinBy(side => CountOn(side!.Value));

    /// <summary>The local heroes who have joined, the last one first. They make room for players.</summary>
    public IEnumerable<(Person Who, int Side)> Locals => Fighters.Where(fighter => fighter.Who.Local is not null && fighter.Who != Host).Reverse();

    /// <summary>Whether a player can join this side.</summary>
    public bool HasRoom(int side) => FreeOn(side) > 0 || Locals.Any(fighter => fighter.Side == side);
    public int CountOn(int side) => Fighters.Count(fighter => fighter.Side == side);
    public int FreeOn(int side) => MostOnASide - CountOn(side);
    public bool Has(int hero) => Fighters.Exists(fighter => fighter.Who.Id == hero);
    public int SideOf(int hero) => Fighters.Find(fighter => fighter.Who.Id == hero).Side;

    /// <summary>True if the fight could begin. Without sides, all fight against all.</summary>
    public bool HasOpponents => kind == ENotice.Help || (sides > 1 ? Enumerable.Range(0, sides).All(side => CountOn(side) > 0) : Fighters.Count > 1);

    /// <summary>How heroes of the world will come to it; null while no player waits.</summary>
    public Footing? Footing => Players.FirstOrDefault() is { } first ? new(first.Level, IsAmongHeroes: kind != ENotice.Help) : null;
    public IEnumerable<Hero> Players => Fighters.OrderBy(static fighter => fighter.Side).Select(static fighter => fighter.Who.Hero).OfType<Hero>();

    /// <summary>The length of a phase for a hero who joins now.</summary>
    private TimeSpan PhaseFor(Hero reader) =>
        kind == ENotice.Help && reader.Level <= PhaseClock.LastOfBeginners && Players.All(hero => hero == reader) ? PhaseClock.ForABeginner : Phase;

    /// <summary>As the board shows one side of it, or as those on the bench see all.</summary>
    public FightAnnounce Describe(int side, Player reader, bool fromBench = false)
    {
        var language = reader.Language;
        var face = Host ?? Fighters.FirstOrDefault(fighter => fighter.Side == side).Who;
        return new()
        {
            Id = Id + side, Type = 1, MaxCount = fromBench ? Most : MostOnASide, LeaderId = face?.Id, LeaderLogin = face?.Name.In(language), LeaderAvatar = face?.Avatar,
            MinLevel = From, MaxLevel = To, RoundTimeout = (int)PhaseFor(reader.Hero).TotalSeconds, ClaimType = (int)kind,
            Timeout = Begins is { } begins ? (int)Math.Max(0, (begins - reader.World.Now).TotalMilliseconds) : 0,
        };
    }
}
