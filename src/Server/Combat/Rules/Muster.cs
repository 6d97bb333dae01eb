/*
 * Builds the starting state of a Fighter from either a monster's table row or a hero's sheet.
 * Monster scales the row's numbers by the kind's strength, while Hero sums traits, skills,
 * injuries and worn things, and leaves the weapons to HandsOf, which calls HandOf for an occupied
 * hand. Both give six armour values, indexed by the part numbers 1 to 5 that Protects uses. No
 * state is kept between calls; lore only turns spell ids into spells.
 */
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

    public Fighter Monster(MonsterKind kind, int id, int team)
    {
        var (row, strength) = (kind.Row, kind.Strength);
        // Six equal values let a part's number serve as index, so the row's "open" must lie within
        // 0 to 5.
        var armour = Enumerable.Repeat(row.Int("armour") * strength, 6).ToArray();
        armour[kind.Open] /= 2;
        // Dodge and guards are not scaled by strength. Math.Round takes halves to the even number:
        // 10 life at 1.25 is 12.5 and becomes 12. Every trait asked for gets the same answer, 11
        // at level 2.
        return new()
        {
            Id = id, Team = team, Level = kind.Level, Monster = kind, Armour = armour, Dodge = row.Int("dodge"), Guards = row.Int("guards"),
            MostLife = (int)Math.Round(row.Int("life") * strength), Life = (int)Math.Round(row.Int("life") * strength),
            Right = new(row.Int("hit_min") * strength, row.Int("hit_max") * strength, 0, 1, row.Int("reach")) { Movement = !kind.IsFar ? "attack1" : kind.HasStaff ? "cast_4" : "attack4" },
            Spells = [.. row.Numbers("spells").Select(spell => lore.Spells[spell])],
            TraitOf = _ => 5 + 3 * kind.Level,
        };
    }

    /// <summary>A hero in full health.</summary>
    public Fighter Hero(HeroSheet sheet, int id, int team)
    {
        var (right, left) = HandsOf(sheet);
        // The order of the names sets the index: head is 1, legs 5. The leading 0 only shifts them
        // into place.
        double[] armour = [0, .. new[] { "head", "body", "left", "right", "legs" }.Select(part => sheet.Trait($"armour_{part}"))]; // of artefacts
        foreach (var thing in sheet.Worn)
            foreach (var part in Protects.GetValueOrDefault(thing.Kind.Subtype, []))
                armour[part] += thing.Kind.Armour * thing.Share * (1 + sheet.Skill("armour") / 100.0);
        // Comes after the sum, so that injuries change artefacts' armour too, which the armour
        // skill above does not raise.
        for (var part = 1; part < armour.Length; part++) armour[part] *= 1 + sheet.Injuries(part) / 100.0;
        var (life, mana, energy) = ((int)sheet.Most.Life, (int)sheet.Most.Mana, (int)sheet.Most.Energy);
        // Dodge is capped, so reaction 20, dexterity 25 and evade 10 make 50 but count as 40. Luck
        // can't fall below 0.
        return new()
        {
            Id = id, Team = team, Level = sheet.Level, MostLife = life, Life = life, MostMana = mana, Mana = mana, MostEnergy = energy, Energy = energy,
            Pluck = FirstPluck + sheet.Skill("pluck") + sheet.Trait("pluck"), Right = right, Left = left, Armour = armour,
            Dodge = Math.Min(MostDodging, sheet.Trait("reaction") + sheet.Trait("dexterity") - 5 + sheet.Skill("evade")),
            Luck = Math.Max(0, 3 * sheet.Trait("luck") + sheet.Skill("luck")),
            Guards = sheet.Worn.Any(thing => thing.Kind.Subtype == EThingSubType.SHIELD) ? 2 : 0,
            TraitOf = sheet.Trait, Skills = sheet.SkillsByWord, Spells = [.. sheet.Spells.Select(spell => lore.Spells[spell])],
        };
    }

    /// <summary>The second weapon does half; beside a shield one strikes as firmly as with both hands.</summary>
    private static (Hand Right, Hand? Left) HandsOf(HeroSheet sheet)
    {
        var (right, left) = (In(SlotType.RIGHTHANDSLOT), In(SlotType.LEFTHANDSLOT));
        var isFirm = new[] { right, left }.Any(thing => thing is not null && (thing.Kind.Subtype == EThingSubType.SHIELD || IsForBothHands(thing.Kind)));
        // With a main trait of 12 a firm grip adds 6, any other 4.
        var bonus = sheet.Trait(sheet.MainTrait) / (isFirm ? 2.0 : 3.0);
        var one = right is null ? Hand.Empty : HandOf(right, bonus, 1, isLeft: false);
        if (one.IsTwoHanded) return (one, null);
        // A left weapon counts in full if the right hand is empty; otherwise a "second" skill of
        // 20 gives (1 + 0.2) / 2 = 0.6.
        return (one, left is null ? Hand.Empty with { Movement = "attack2" } : HandOf(left, bonus, right is null ? 1 : (1 + sheet.Skill("second") / 100.0) / 2, isLeft: true));

        Garment? In(SlotType slot) => sheet.Worn.FirstOrDefault(thing => thing.Slot == slot);
    }

    private static Hand HandOf(Garment thing, double bonus, double share, bool isLeft)
    {
        var kind = thing.Kind;
        // Wear (thing.Share) lowers the hit range here, while the hand's own share is passed on
        // separately. Bows and throwing daggers are matched before the two-handed test, so they
        // keep their own movements whatever their hand type.
        return new(kind.HitMin * thing.Share, kind.HitMax * thing.Share, bonus, share, kind.Reach)
        {
            IsTwoHanded = IsForBothHands(kind), Piece = thing.Piece, Covers = kind.Subtype is EThingSubType.SHIELD or EThingSubType.THROW_DAGGER ? 2 : 1,
            Movement = kind.Subtype switch
            {
                EThingSubType.BOW => "attack4",
                EThingSubType.THROW_DAGGER => isLeft ? "attack14" : "attack13",
                _ when IsForBothHands(kind) => "attack3",
                _ => isLeft ? "attack2" : "attack1",
            },
        };
    }

    private static bool IsForBothHands(ThingKind kind) => ThingsHelper.GetHandType(kind.Subtype) == EHandType.TWO_HAND_WEAPON;
}
