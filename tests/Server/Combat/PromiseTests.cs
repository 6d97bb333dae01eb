/*
 * Tries the words that the "words" table assigns to spells, dodges and abilities, apart from the
 * three excused by Elsewhere, against rules kept under the same words in dictionaries. Words()
 * yields pairs of table and word, and What_is_promised_comes_true picks the dictionary. Spells and
 * Tricks get a fresh Bout, Skills get a function that makes bouts of a given strength, and Brought
 * compares two heroes outside a fight. Many rules compare life before and after an action through
 * Won and Lost. The dice return a set roll, so that two measurements can be compared.
 */
using Ostrel.Server;

namespace Ostrel.Tests;

/// <summary>Whatever a spell, a trick or a skill promises comes true. Each word of the tables has its rule, and each rule is tried here.</summary>
public sealed class PromiseTests
{
    /// <summary>
    /// Has to stand above Lore, because static fields are initialised from top to bottom and Lore
    /// is built from these tables.
    /// </summary>
    private static readonly Tables Tables = Tables.Read();
    private static readonly Lore Lore = new(Tables);

    /// <summary>
    /// Each rule gets a Bout of its own and may leave it changed. A spell word without an entry
    /// fails its test with a KeyNotFoundException, so a new word in the table needs a new rule
    /// here.
    /// </summary>
    private static readonly Dictionary<string, Action<Bout>> Spells = new()
    {
        ["hurt"] = bout => Assert.True(Lost(bout.Foe, () => bout.Cast("hurt")) > 0),
        ["heal"] = bout => Assert.True(Won(bout.Hero, () => bout.Cast("heal")) > 0),
        ["armour"] = bout => Changes(bout.Bite, () => bout.Cast("armour"), grows: false),
        ["hurt_armour"] = bout => Changes(bout.Blow, () => { bout.Cast("hurt_armour"); bout.Next(); }, grows: true),
        ["drain"] = bout =>
        {
            // Won encloses Lost, so a single cast yields both numbers. The gain has to be half the
            // harm, give or take one for rounding: 101 lost allows 49 to 51.
            var lost = 0;
            var won = Won(bout.Hero, () => lost = Lost(bout.Foe, () => bout.Cast("drain")));
            Assert.InRange(won, lost / 2 - 1, lost / 2 + 1);
        },
        ["shield"] = bout => Changes(bout.Bite, () => bout.Cast("shield"), grows: false),
        ["rage"] = bout => Changes(bout.Blow, () => bout.Cast("rage"), grows: true),
        ["silence"] = bout =>
        {
            bout.Cast("silence");
            Assert.False(bout.Answer("hurt"));
            Assert.True(bout.Bite() > 0);
        },
        ["hurt_around"] = bout => Assert.True(Lost(bout.Second, () => bout.Cast("hurt_around")) > 0),
        ["hurt_daze"] = bout =>
        {
            // The daze is checked in the round after the cast, where the bite does nothing and the
            // spell fails. One round later both work again, which shows that it ends.
            bout.Cast("hurt_daze");
            bout.Next();
            Assert.Equal((0, false), (bout.Bite(), bout.Answer("hurt")));
            bout.Next();
            Assert.True(bout.Bite() > 0 && bout.Answer("hurt"));
        },
    };

    private static readonly Dictionary<string, Action<Bout>> Tricks = new()
    {
        ["pierce_block"] = bout =>
        {
            // Covering these parts stops the blow to the body. The trick has to let one blow
            // through, and the next is stopped again, so the order of the three blows matters.
            bout.Foe.Covered.UnionWith([1, 2, 3, 4, 5]);
            Assert.Equal(0, bout.Blow());
            bout.Do("pierce_block");
            Assert.True(bout.Blow() > 0);
            Assert.Equal(0, bout.Blow());
        },
        ["evade"] = bout => Once(bout.Bite, () => bout.Do("evade")),
        ["hit"] = bout => Changes(bout.Blow, () => bout.Do("hit"), grows: true),
        ["heal"] = bout => Assert.True(Won(bout.Hero, () => bout.Do("heal")) > 0),
        ["ward"] = bout => Once(() => Lost(bout.Hero, () => bout.Answer("hurt")), () => bout.Do("ward")),
        ["distract"] = bout => Once(bout.Bite, () => bout.Do("distract")),
        ["armour"] = bout => Changes(bout.Bite, () => bout.Do("armour"), grows: false),
        ["thorns"] = bout =>
        {
            bout.Do("thorns");
            Assert.True(Lost(bout.Foe, () => bout.Bite()) > 0);
            Assert.Equal(0, Lost(bout.Foe, () => bout.Bite()));
        },
        ["aim"] = bout =>
        {
            bout.Dice.Roll = 0; // whatever can be dodged is dodged
            Assert.Equal(0, bout.Blow());
            bout.Do("aim");
            Assert.True(bout.Blow() > 0);
        },
        ["root"] = bout =>
        {
            bout.Do("root");
            bout.Next();
            bout.Dice.Roll = 0;
            Assert.True(bout.Blow() > 0 && !bout.Fight.CanWalk(bout.Foe));
        },
    };

    /// <summary>A skill of the hero, or of the foe where it works against him.</summary>
    private static readonly Dictionary<string, Action<Func<int, Bout>>> Skills = new()
    {
        ["hit"] = with => Grows(with, bout => bout.Blow(), times: 1.4),
        ["pierce"] = with => Grows(with, bout => bout.Blow()),
        ["spell"] = with => Grows(with, bout => Lost(bout.Foe, () => bout.Cast("hurt")), times: 1.4),
        ["heal"] = with => Grows(with, bout => Won(bout.Hero, () => bout.Cast("heal")), times: 1.4),
        ["drain"] = with => Grows(with, bout => Won(bout.Hero, () => bout.Blow())),
        ["thorns"] = with => Grows(with, bout => Lost(bout.Foe, () => bout.Bite())),
        ["aim"] = with => Grows(with, bout => bout.Fight.OddsOf(bout.Hero, bout.Foe)),
        ["ward"] = with => Grows(with, bout => -Lost(bout.Hero, () => bout.Answer("hurt"))),
        ["cheap"] = with => Grows(with, bout => -Fight.ManaFor(bout.Hero, SpellOf("hurt")), times: 0.6),
        ["daze"] = with => Grows(with, bout =>
        {
            // Aim makes the blow land although the roll is 0, a roll at which the skill's chance
            // comes true as well. The roll then returns to 0.5, so that the hero's Dodge of 40
            // doesn't spoil the bite. The minus sign turns less harm into growth.
            bout.Do("aim");
            bout.Dice.Roll = 0;
            bout.Blow();
            bout.Dice.Roll = 0.5;
            bout.Next();
            return -bout.Bite();
        }),
        ["guard"] = with => Grows(with, bout =>
        {
            bout.Dice.Roll = 0;
            bout.Next();
            Orders.Accept(bout.Hero, new(1) { Blocks = new() { Blockhead = 1, Blocklegs = 2 } });
            return bout.Hero.Covered.Count;
        }),
        ["do_hit"] = with => Grows(with, bout => { bout.Do("do_hit"); return bout.Blow(); }, times: 1.4),
        ["do_guard"] = with => Grows(with, bout => { bout.Do("do_guard"); return -bout.Bite(); }, times: 0.6),
        ["do_heal"] = with => Grows(with, bout => Won(bout.Hero, () => bout.Do("do_heal"))),
        ["do_spell"] = with =>
        {
            Grows(with, bout => { bout.Do("do_spell"); return Lost(bout.Foe, () => bout.Cast("hurt")); }, times: 1.4);
            Grows(with, bout => { bout.Do("do_spell"); return Won(bout.Hero, () => bout.Cast("heal")); }, times: 1.4);
        },
    };

    /// <summary>What a hero brings into the fight by his skills.</summary>
    private static readonly Dictionary<string, Func<Fighter, double>> Brought = new()
    {
        ["armour"] = hero => hero.Armour[Fight.Body], ["life"] = hero => hero.MostLife, ["mana"] = hero => hero.MostMana, ["luck"] = hero => hero.Luck,
        ["evade"] = hero => hero.Dodge, ["second"] = hero => hero.Left!.Share, ["stamina"] = hero => hero.MostEnergy, ["pluck"] = hero => hero.Pluck,
    };

    /// <summary>These work in shops and after the fight.</summary>
    private static readonly string[] Elsewhere = ["trade", "rest", "find"];

    public static TheoryData<string, string> Words() =>
        new(Tables["words"].Rows.SelectMany(row => row.List("stands_in").Where(table => table is "spells" or "dodges" or "abilities").Select(table => (table, row["word"]))));

    [Theory]
    [MemberData(nameof(Words))]
    public void What_is_promised_comes_true(string table, string word)
    {
        // Brought is asked before Skills, so an ability listed in both is tried by its value
        // outside a fight. An ability in none of the three collections makes the Skills lookup
        // throw.
        if (table == "spells") Spells[word](new());
        else if (table == "dodges") Tricks[word](new());
        else if (Brought.TryGetValue(word, out var measure)) Assert.True(measure(HeroWith(word)) > measure(HeroWith(null)));
        else if (!Elsewhere.Contains(word)) Skills[word](much => new(word, much));
    }

    [Fact]
    public void Small_sips_add_up()
    {
        // Strength 1 returns 1 in 100 of the harm, and fractions must be carried from blow to
        // blow. If each blow did 250, twenty would make 5000 and owe 50, while rounding each 2.5
        // down to 2 would give 40.
        var (bout, harm) = (new Bout("drain", 1), 0);
        var won = Won(bout.Hero, () =>
        {
            for (var blow = 0; blow < 20; blow++) harm += bout.Blow();
        });
        Assert.Equal(harm / 100, won);
    }

    private static Spell SpellOf(string does) => Lore.Spells.Values.First(spell => spell.Does == does);

    private static Fighter HeroWith(string? skill)
    {
        // Both heroes of a comparison share this sheet and differ by the one skill, held at 5. The
        // sheet has to put something in the left hand, because the rule for "second" reads Left
        // without a null check.
        var sheet = LocalSheets.Of(Lore, ERaces.RACE_HUMAN, ERPGClass.RANGER, isWoman: true, new(Level: 4));
        int[] skills = skill is null ? [] : [Tables["abilities"].Rows.First(row => row["does"] == skill).Id];
        return new Muster(Lore).Hero(new(Tables, sheet.Race, ERPGClass.RANGER, sheet.Level) { Worn = sheet.Worn, Skills = skills.ToDictionary(id => id, _ => 5) }, 1, 1);
    }

    private static int Lost(Fighter who, Action action) => -Won(who, action);

    private static int Won(Fighter who, Action action)
    {
        var before = who.Life;
        action();
        return who.Life - before;
    }

    /// <summary>
    /// The measure runs twice on the same bout, so it must give the same number again when nothing
    /// has changed. No change has the sign 0 and fails in both directions.
    /// </summary>
    private static void Changes(Func<int> measure, Action action, bool grows)
    {
        var before = measure();
        action();
        Assert.Equal(grows ? 1 : -1, Math.Sign(measure() - before));
    }

    /// <summary>It saves the hero from one thing, and not from the next.</summary>
    private static void Once(Func<int> harm, Action action)
    {
        action();
        Assert.Equal(0, harm());
        Assert.True(harm() > 0);
    }

    /// <param name="times">What a promise of 40 in 100 makes of it; null where that isn't a part of what there was.</param>
    private static void Grows(Func<int, Bout> with, Func<Bout, int> measure, double? times = null)
    {
        // Each strength gets its own bout. Where less is better the measure is negative: harm cut
        // from 100 to 60 goes from -100 to -60, which is greater and also 0.6 times as much. The
        // tolerance of 1.0 allows for rounding to whole numbers.
        var (plain, skilled) = (measure(with(0)), measure(with(40)));
        Assert.True(skilled > plain);
        if (times is { } promised) Assert.Equal(promised * plain, skilled, 1.0);
    }

    /// <summary>
    /// Fixes NextDouble alone; the Next methods stay as Random has them. At 0.5 a Dodge of 40
    /// doesn't help, at 0 it does.
    /// </summary>
    private sealed class FixedDice : Random
    {
        public double Roll { get; set; } = 0.5;
        public override double NextDouble() => Roll;
    }

    /// <summary>A hero against two strong ones who stand beside him and each other.</summary>
    private sealed class Bout
    {
        /// <summary>
        /// Fighters start with half of this as life, so 5000 can be lost or won before a limit
        /// distorts a measurement.
        /// </summary>
        private const int Strong = 10_000;
        private readonly int _much;

        public Bout(string skill = "", int much = 0)
        {
            // Add reads _much and puts the fighter into Fight, so both must be set before the
            // three fighters are made.
            _much = much;
            Fight = new(new(9, []), Dice);
            (Hero, Foe, Second) = (Add(1, 1, new(4, 4), skill), Add(2, 2, new(5, 4)), Add(3, 2, new(6, 4)));
            Next();
        }

        public FixedDice Dice { get; } = new();
        public Fight Fight { get; }
        public Fighter Hero { get; }
        public Fighter Foe { get; }
        public Fighter Second { get; }

        public void Next() => Fight.BeginRound();
        public int Blow() => Lost(Foe, () => Fight.Strike(Hero, Hero.Right, Foe, Fight.Body));
        public int Bite() => Lost(Hero, () => Fight.Strike(Foe, Foe.Right, Hero, Fight.Body));
        public void Cast(string does) => Assert.True(Cast(Hero, SpellOf(does), Foe));
        public bool Answer(string does) => Cast(Foe, SpellOf(does), Hero);

        public void Do(string does)
        {
            var move = Lore.Moves.Values.Concat(Lore.Skills.Values.Select(skill => skill.Button).OfType<Move>()).First(move => move.Does == does);
            // The copy carries the bout's strength and leaves the shared Lore untouched. It is the
            // copy that gets entered in Hero.Moves below, as ready from round 0, and then used.
            if (move.Kind == EStateType.ActiveAbility) move = move with { Power = _much };
            (Hero.HasMoved, Hero.Pluck, Hero.Energy, Hero.Moves[move]) = (false, 20, 20, 0);
            Assert.True(Fight.Use(Hero, move, move.Target == ETarget.Enemy ? Foe : Hero));
        }

        private bool Cast(Fighter who, Spell spell, Fighter enemy)
        {
            // Units are refilled before each cast, so that an earlier one can't be the reason for
            // a refusal. A dazed fighter gets none, which is why his spell fails.
            who.ActingUnits = who.Has(ELasting.Dazed, Fight.Round) ? 0 : Fighter.UnitsPerPhase;
            return Fight.Cast(who, spell, spell.Target == ETarget.Enemy ? enemy : who);
        }

        private Fighter Add(int id, int team, Cell cell, string skill = "")
        {
            var fighter = new Fighter
            {
                Id = id, Team = team, Level = 5, MostLife = Strong, Life = Strong / 2, MostMana = Strong, Mana = Strong, MostEnergy = 20, Energy = 20, Armour = [50, 50, 50, 50, 50, 50],
                Dodge = 40, Right = new(400, 400, 0, 1, 1), TraitOf = _ => 20, Skills = new Dictionary<string, int> { [skill] = _much },
            };
            Fight.Add(fighter, [cell]);
            return fighter;
        }
    }
}
