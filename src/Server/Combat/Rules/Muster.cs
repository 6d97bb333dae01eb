namespace Ostrel.Server;

/// <summary>Makes fighters of heroes and monsters.</summary>
public sealed class Muster(Lore lore)
{
    private const int MostDodging = 40, FirstPluck = 3;

    /// <summary>The parts of the body that a kind of thing protects. A shield counts everywhere.</summary>
    private static readonly Dictionary<EThingSubType, int[]> Protects = new()
    {
        [EThingSubType.HELMET] = [1], [EThingSubType.ARMOR] = [2], [EThingSubType.BELT] = [2], [EThingSubType.GLOVE] = [3, 4], [EThingSubType.OVERSLEEVE] = [3, 4],
        [EThingSubType.KNEECAPS] = [5], [EThingSubType.BOOT] = [5], [EThingSubType.SHIELD] = [1, 2, 3, 4, 5],
    };

    private static readonly EThingSubType[] ForBothHands =
    [
        EThingSubType.SPEAR_TWO_HAND_SPLIT, EThingSubType.AXE_TWO_HAND, EThingSubType.BOW, EThingSubType.STAFF,
        EThingSubType.HAMMER_TWO_HAND, EThingSubType.SWORD_TWO_HAND, EThingSubType.SPEAR_TWO_HAND_CUT,
    ];

    public Fighter Monster(MonsterKind kind, int id, int team)
    {
        var (row, strength) = (kind.Row, kind.Strength);
        var armour = Enumerable.Repeat(row.Int("armour") * strength, 6).ToArray();
        armour[kind.Open] /= 2;
        return new()
        {
            Id = id, Team = team, Level = kind.Level, Monster = kind, Armour = armour, Dodge = row.Int("dodge"), Guards = row.Int("guards"),
            MostLife = (int)Math.Round(row.Int("life") * strength), Life = (int)Math.Round(row.Int("life") * strength),
            Right = new(row.Int("hit_min") * strength, row.Int("hit_max") * strength, 0, 1, row.Int("reach")) { Movement = kind.IsFar ? "attack4" : "attack1" },
            Spells = [.. row.List("spells").Select(spell => lore.Spells[int.Parse(spell, System.Globalization.CultureInfo.InvariantCulture)])],
            TraitOf = _ => 5 + 3 * kind.Level,
        };
    }

    /// <summary>A hero in full health.</summary>
    public Fighter Hero(Sheet sheet, int id, int team)
    {
        var (traits, skills) = (sheet.AllTraits(), SkillsOf(sheet));
        int Trait(string word) => traits.GetValueOrDefault(word) + sheet.Felt(word, 0);
        int Skill(string word) => skills.GetValueOrDefault(word);

        var (right, left) = HandsOf(sheet, Trait(sheet.Class["main"]), Skill("second"));
        double[] armour = [0, Trait("armour_head"), Trait("armour_body"), Trait("armour_left"), Trait("armour_right"), Trait("armour_legs")]; // of artefacts
        foreach (var thing in sheet.Things)
            foreach (var part in Protects.GetValueOrDefault(KindOf(thing), []))
                armour[part] += thing.Row.Int("armour") * thing.Share * (1 + Skill("armour") / 100.0);
        for (var part = 1; part < armour.Length; part++) armour[part] *= 1 + sheet.Felt("armour", part) / 100.0;
        var life = (int)Math.Round((30 + 6 * sheet.Level + 3 * Trait("constitution") + Trait("life")) * (1 + Skill("life") / 100.0));
        var mana = (int)Math.Round((Trait("wisdom") + Trait("intelligence") + sheet.Level + Trait("mana")) * (1 + Skill("mana") / 100.0));
        var energy = 10 + Trait("constitution") + Trait("stamina") + Skill("stamina");
        return new()
        {
            Id = id, Team = team, Level = sheet.Level, MostLife = life, Life = life, MostMana = mana, Mana = mana, MostEnergy = energy, Energy = energy,
            Pluck = FirstPluck + Skill("pluck") + Trait("pluck"), Right = right, Left = left, Armour = armour,
            Dodge = Math.Min(MostDodging, Trait("reaction") + Trait("dexterity") - 5 + Skill("evade")), Luck = Math.Max(0, 3 * Trait("luck") + Skill("luck")),
            Guards = sheet.Things.Any(thing => KindOf(thing) == EThingSubType.SHIELD) ? 2 : 0,
            TraitOf = Trait, Skills = skills, Spells = sheet.Spells,
        };
    }

    /// <summary>The second weapon does half; beside a shield one strikes as firmly as with both hands.</summary>
    private static (Hand Right, Hand? Left) HandsOf(Sheet sheet, int main, int second)
    {
        var (right, left) = (In(SlotType.RIGHTHANDSLOT), In(SlotType.LEFTHANDSLOT));
        var isFirm = new[] { right, left }.Any(thing => thing is not null && (KindOf(thing) == EThingSubType.SHIELD || ForBothHands.Contains(KindOf(thing))));
        var bonus = main / (isFirm ? 2.0 : 3.0);
        var one = right is null ? Hand.Empty : HandOf(right, bonus, 1, isLeft: false);
        if (one.IsTwoHanded) return (one, null);
        return (one, left is null ? Hand.Empty with { Movement = "attack2" } : HandOf(left, bonus, right is null ? 1 : (1 + second / 100.0) / 2, isLeft: true));

        Worn? In(SlotType slot) => sheet.Things.FirstOrDefault(thing => thing.Slot == slot);
    }

    private static Hand HandOf(Worn thing, double bonus, double share, bool isLeft)
    {
        var kind = KindOf(thing);
        return new(thing.Row.Int("hit_min") * thing.Share, thing.Row.Int("hit_max") * thing.Share, bonus, share, thing.Row.Int("reach"))
        {
            IsTwoHanded = ForBothHands.Contains(kind), Piece = thing.Piece, Covers = kind is EThingSubType.SHIELD or EThingSubType.THROW_DAGGER ? 2 : 1,
            Movement = kind switch
            {
                EThingSubType.BOW => "attack4",
                EThingSubType.THROW_DAGGER => isLeft ? "attack14" : "attack13",
                _ when ForBothHands.Contains(kind) => "attack3",
                _ => isLeft ? "attack2" : "attack1",
            },
        };
    }

    private Dictionary<string, int> SkillsOf(Sheet sheet)
    {
        var all = new Dictionary<string, int>();
        foreach (var (id, level) in sheet.Skills)
            if (lore.Skills[id] is { Button: null } skill) all[skill.Does] = all.GetValueOrDefault(skill.Does) + skill.Values[level - 1];
        return all;
    }

    private static EThingSubType KindOf(Worn thing) => (EThingSubType)thing.Row.Int("subtype");
}
