namespace Ostrel.Server;

/// <summary>The plan of a fight: <c>world.Part&lt;FightsPart&gt;().Begin(new(9002, [Side.Of(hero), Side.Of(monsters)]))</c>.</summary>
/// <param name="Ground">A place that has cells.</param>
/// <param name="Sides">Two sides, or one for each when all fight against all.</param>
public sealed record FightPlan(int Ground, IReadOnlyList<Side> Sides)
{
    /// <summary>Heroes of the world fight at the level of the first player.</summary>
    public int Level => Sides.SelectMany(side => side.Heroes).Select(hero => hero.Level).FirstOrDefault(1);
    public Footing Footing => new(Level, IsAmongHeroes: Sides.All(static side => side.Monsters.Count == 0));

    /// <summary>How long a phase lasts at most. Null leaves it to who fights: beginners have more time.</summary>
    public TimeSpan? Phase { get; init; }

    /// <summary>True for phases without a clock, which also end with the hero's step or attack.</summary>
    public bool IsPatient { get; init; }

    /// <summary>Whether things may be used.</summary>
    public bool AllowsThings { get; init; } = true;

    /// <summary>Whether the horn can call a helper.</summary>
    public bool AllowsHelp { get; init; } = true;

    /// <summary>What players read when it begins, as the table of answers names it.</summary>
    public string? Opening { get; init; }

    /// <summary>The hero who attacks. His companions come with him, and read why they are here.</summary>
    public Hero? Attacker { get; init; }

    /// <summary>
    /// Hears how it ended for each player's hero, before he is told. What it changes there still counts: the reward, and where he goes.
    /// </summary>
    public Action<Hero, FightEnd> After { get; init; } = (_, _) => { };

    /// <summary>
    /// Called at the very end with the side that has won, counted from 1; 0 when none has, and null when the fight was undone. A player who
    /// falls before leaves at once, and doesn't know it yet.
    /// </summary>
    public Action<int?> Decided { get; init; } = _ => { };
}

/// <summary>Those who fight together.</summary>
public sealed record Side
{
    /// <summary>Heroes of players.</summary>
    public IReadOnlyList<Hero> Heroes { get; init; } = [];

    /// <summary>Heroes of the world: rows of the table of people. They fight at the level of the players.</summary>
    public IReadOnlyList<TableRow> Locals { get; init; } = [];
    public IReadOnlyList<MonsterKind> Monsters { get; init; } = [];

    /// <summary>Which of the side's cells is taken first.</summary>
    public int FirstCell { get; init; }

    public static Side Of(params IReadOnlyList<Hero> heroes) => new() { Heroes = heroes };

    /// <summary>A hero with all of his party who stand where he does, and fight nowhere else.</summary>
    public static Side OfParty(Hero hero)
    {
        var (world, places) = (hero.World, hero.World.Part<PlacesPart>());
        Person[] others = [.. world.Part<TroopsPart>().Of(hero.UserId)?.Members.Where(member => member.Id != hero.UserId) ?? []];
        return new()
        {
            Heroes = [hero, .. others.Select(other => other.Hero).OfType<Hero>().Where(other => other.Player is not null && !FightsPart.IsFighting(other)
                && places.PlaceOf(other) == places.PlaceOf(hero) && world.Part<TravelPart>().StandsWith(other, hero))],
            Locals = [.. others.Where(other => other.Hero is null && !world.Part<FightsPart>().IsFighting(other)).Select(other => other.Local!)],
        };
    }

    public int Count => Heroes.Count + Locals.Count + Monsters.Count;

    public static Side Of(params IReadOnlyList<MonsterKind> monsters) => new() { Monsters = monsters };

    /// <summary>The guards of a camp against so many heroes: for each further one another of their kind stands up, and beside the strongest a bowman.</summary>
    public static Side OfGuards(Tables tables, IReadOnlyList<MonsterKind> guards, int heroes)
    {
        var another = guards[0].Id is MonsterKind.Marrow or MonsterKind.ActingKing ? new MonsterKind(tables["monsters"].Find(MonsterKind.Bowman)!) : guards[0];
        return Of([.. guards, .. Enumerable.Repeat(another, Math.Max(0, heroes - 1))]);
    }
}

/// <summary>How a fight ended for a hero, and what he takes from it.</summary>
public sealed class FightEnd
{
    public required bool HasWon { get; init; }

    /// <summary>True when no player had a line for too long: the fight counts as never fought, and brings nothing.</summary>
    public bool IsUndone { get; init; }

    /// <summary>All monsters that his side has beaten, by kind, one entry for each.</summary>
    public IReadOnlyList<MonsterKind> Monsters { get; init; } = [];

    /// <summary>The other heroes who fell before him, by id.</summary>
    public IReadOnlyList<int> Heroes { get; init; } = [];

    /// <summary>The heroes of other sides who still stood when it was over for him, by id.</summary>
    public IReadOnlyList<int> Victors { get; init; } = [];

    /// <summary>The moves that the hero has done, by id, one entry for each time.</summary>
    public IReadOnlyList<int> Moves { get; init; } = [];

    /// <summary>Percent that lasting effects add to all that the hero earns here.</summary>
    public (int Experience, int Silver) Bonus { get; init; }

    public int Experience { get; set; }
    public Price Earnings { get; set; }

    /// <summary>Found things, by kind.</summary>
    public List<int> Things { get; init; } = [];

    /// <summary>The place where the hero goes: where he was, or the nearest town.</summary>
    public int Place { get; set; }
}
