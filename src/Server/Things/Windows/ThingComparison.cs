namespace Ostrel.Server;

/// <summary>What would change if the hero wore one thing instead of another.</summary>
public static class ThingComparison
{
    /// <param name="worn">Null for an empty place: all that the new thing gives is gained.</param>
    public static GeneralThingInfoParamsMessage Between(GeneralThingInfoParamsMessage offered, GeneralThingInfoParamsMessage? worn)
    {
        var gains = Each(offered, worn, static (offered, worn) => offered - worn);
        (gains.DeltaDamage, gains.DeltaRange) = (Gain(Damage(offered), worn is null ? null : Damage(worn)), gains.Range);
        (gains.MinDamage, gains.MaxDamage, gains.Range) = (null, null, null);
        return gains;
    }

    /// <summary>What a thing gives that is worn out.</summary>
    public static GeneralThingInfoParamsMessage Half(GeneralThingInfoParamsMessage thing)
    {
        var half = Each(thing, null, static (whole, _) => whole / 2);
        half.Range = thing.Range;
        return half;
    }

    /// <summary>What both hands give. The second one does half as much harm.</summary>
    public static GeneralThingInfoParamsMessage InBothHands(GeneralThingInfoParamsMessage right, GeneralThingInfoParamsMessage left)
    {
        var both = Each(right, left, static (right, left) => right + left);
        (both.MinDamage, both.MaxDamage) = (right.MinDamage + (left.MinDamage ?? 0) / 2, right.MaxDamage + (left.MaxDamage ?? 0) / 2);
        both.Range = Math.Max(right.Range ?? 0, left.Range ?? 0);
        return both;
    }

    /// <summary>Whether something is gained and nothing lost: which quality counts more is up to the player.</summary>
    public static bool IsBetter(GeneralThingInfoParamsMessage deltas)
    {
        int?[] all =
        [
            deltas.Strength, deltas.Dexterity, deltas.Constitution, deltas.Intelligence, deltas.Wisdom, deltas.Luck, deltas.Reaction, deltas.Armor,
            deltas.AddStamina, deltas.WhiteMagicProtection, deltas.BlackMagicProtection, deltas.AstralMagicProtection, deltas.DeltaDamage, deltas.DeltaRange,
        ];
        return all.Any(static delta => delta > 0) && !all.Any(static delta => delta < 0);
    }

    /// <summary>Number by number; null where neither has it.</summary>
    private static GeneralThingInfoParamsMessage Each(GeneralThingInfoParamsMessage one, GeneralThingInfoParamsMessage? other, Func<int, int, int> make)
    {
        return new()
        {
            Strength = Make(one.Strength, other?.Strength), Dexterity = Make(one.Dexterity, other?.Dexterity),
            Constitution = Make(one.Constitution, other?.Constitution), Intelligence = Make(one.Intelligence, other?.Intelligence),
            Wisdom = Make(one.Wisdom, other?.Wisdom), Luck = Make(one.Luck, other?.Luck), Reaction = Make(one.Reaction, other?.Reaction),
            Armor = Make(one.Armor, other?.Armor), AddStamina = Make(one.AddStamina, other?.AddStamina),
            WhiteMagicProtection = Make(one.WhiteMagicProtection, other?.WhiteMagicProtection),
            BlackMagicProtection = Make(one.BlackMagicProtection, other?.BlackMagicProtection),
            AstralMagicProtection = Make(one.AstralMagicProtection, other?.AstralMagicProtection),
            MinDamage = Make(one.MinDamage, other?.MinDamage), MaxDamage = Make(one.MaxDamage, other?.MaxDamage), Range = Make(one.Range, other?.Range),
        };

        int? Make(int? a, int? b) => a is null && b is null ? null : make(a ?? 0, b ?? 0);
    }

    private static int? Gain(int? offered, int? worn) => offered is null && worn is null ? null : (offered ?? 0) - (worn ?? 0);

    private static int? Damage(GeneralThingInfoParamsMessage thing) => (thing.MinDamage + thing.MaxDamage) / 2;
}
