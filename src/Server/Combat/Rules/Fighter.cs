namespace Ostrel.Server;

/// <summary>A fighter: what he brought, how he is, and what he has done in this round.</summary>
public sealed class Fighter
{
    public const int MostPluck = 20, UnitsPerPhase = 4, UnitsPerStep = 2;
    private const int MostWard = 90;
    private readonly List<Lasting> _lasting = [];

    /// <summary>A hero's own id; monsters have negative ones.</summary>
    public required int Id { get; init; }
    public required int Team { get; init; }
    public required int Level { get; init; }

    /// <summary>Null for heroes.</summary>
    public MonsterKind? Monster { get; init; }

    public required int MostLife { get; init; }
    public int MostMana { get; init; }
    public int MostEnergy { get; init; }
    public int Life { get; set; }
    public int Mana { get; set; }
    public int Energy { get; set; }
    public int Pluck { get; set; }
    public bool IsDown => Life <= 0;

    public required Hand Right { get; init; }

    /// <summary>Null beside a two-handed weapon, and for monsters.</summary>
    public Hand? Left { get; init; }
    public IEnumerable<Hand> Hands => Left is null ? [Right] : [Right, Left];

    /// <summary>By part of the body, from 1 to 5.</summary>
    public required double[] Armour { get; init; }

    /// <summary>In 100, like luck.</summary>
    public int Dodge { get; init; }
    public int Luck { get; init; }

    /// <summary>How many parts the shield covers at random when the fighter chose none.</summary>
    public int Guards { get; init; }

    /// <summary>True while no player plays the hero: he doesn't strike, and covers himself with both hands.</summary>
    public bool IsAway { get; set; }

    /// <summary>How many parts are covered at random now, when the fighter chose none.</summary>
    public int GuardsNow => IsAway ? Math.Max(2, Guards + 1) : Guards;

    /// <summary>What a spell grows with: traits by their words.</summary>
    public Func<string, int> TraitOf { get; init; } = _ => 0;

    /// <summary>What the fighter's skills add up to, by their words.</summary>
    public IReadOnlyDictionary<string, int> Skills { get; init; } = new Dictionary<string, int>();
    public IReadOnlyList<Spell> Spells { get; init; } = [];

    /// <summary>Moves and active skills, with the first round in which each works again.</summary>
    public Dictionary<Move, int> Moves { get; init; } = [];

    public int Steps => Monster?.Steps ?? UnitsPerPhase / UnitsPerStep;
    public Cell Cell { get; set; }

    /// <summary>Steps in this round. After one nothing reaches far.</summary>
    public int Walked { get; set; }

    /// <summary>All blows so far: every third of some monsters is heavy.</summary>
    public int Blows { get; set; }

    /// <summary>True when the rage has been shown already.</summary>
    public bool HasShownRage { get; set; }
    public HashSet<int> Covered { get; } = [];

    /// <summary>A part that a skill covers in this round, besides those that the fighter covers; null for none.</summary>
    public int? AlsoCovered { get; set; }
    public int WalkingUnits { get; set; }
    public int ActingUnits { get; set; }
    public bool HasMoved { get; set; }
    public bool HasUsedThing { get; set; }
    public int ThingsUsed { get; set; }

    public IReadOnlyList<Lasting> Effects => _lasting;

    public int Skill(string word) => Skills.GetValueOrDefault(word);

    /// <summary>Percent by which the spells of a school harm the fighter less.</summary>
    public int Ward(ESpellSide school) => Monster is not null ? 0 : Math.Min(MostWard, Skill("ward") + TraitOf("ward") + TraitOf(school switch
    {
        ESpellSide.SPELL_SCHOOL_WHITE => "ward_white", ESpellSide.SPELL_SCHOOL_BLACK => "ward_black", _ => "ward_astral",
    }));

    public bool Has(ELasting what, int round) => StrengthOf(what, round) is not null;

    /// <summary>The strength of an effect; null if the fighter doesn't have it now.</summary>
    public int? StrengthOf(ELasting what, int round) => Find(what, round)?.Power;

    /// <summary>The same, and then it is over.</summary>
    public int? Spend(ELasting what, int round)
    {
        var lasting = Find(what, round);
        if (lasting is not null) _lasting.Remove(lasting);
        return lasting?.Power;
    }

    /// <summary>A new effect takes the place of an old one of its kind.</summary>
    public void Lay(Lasting lasting)
    {
        _lasting.RemoveAll(old => old.What == lasting.What);
        _lasting.Add(lasting);
    }

    /// <summary>Forgets what is over. Tells whether there was anything.</summary>
    public bool ForgetBefore(int round) => _lasting.RemoveAll(lasting => lasting.Last < round) > 0;

    /// <summary>
    /// The part of a point of life that the fighter's blows have brought back, but not yet added: for beginners a blow brings less than one.
    /// </summary>
    public double PartOfHealedPoint { get; set; }

    public void Heal(double much) => Life = Math.Min(MostLife, Life + (int)Math.Round(much));

    /// <summary>How far a hand reaches now: who has walked can't shoot.</summary>
    public int ReachOf(Hand hand) => Walked > 0 ? Math.Min(hand.Reach, Hand.ReachAfterSteps) : hand.Reach;

    private Lasting? Find(ELasting what, int round) => _lasting.Find(lasting => lasting.What == what && lasting.First <= round && round <= lasting.Last);
}
