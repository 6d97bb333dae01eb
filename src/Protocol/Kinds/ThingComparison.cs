namespace Ostrel.Protocol;

public enum EComparison { Equal, Better, Worse, Mixed }

/// <summary>What would change if the hero wore one thing instead of another.</summary>
public static class ThingComparison
{
    /// <param name="worn">Null for an empty place: all that the new thing gives is gained.</param>
    public static GeneralThingInfoParamsMessage Between(GeneralThingInfoParamsMessage offered, GeneralThingInfoParamsMessage? worn) => new()
    {
        Strength = Gain(offered.Strength, worn?.Strength),
        Dexterity = Gain(offered.Dexterity, worn?.Dexterity),
        Constitution = Gain(offered.Constitution, worn?.Constitution),
        Intelligence = Gain(offered.Intelligence, worn?.Intelligence),
        Wisdom = Gain(offered.Wisdom, worn?.Wisdom),
        Luck = Gain(offered.Luck, worn?.Luck),
        Reaction = Gain(offered.Reaction, worn?.Reaction),
        Armor = Gain(offered.Armor, worn?.Armor),
        AddStamina = Gain(offered.AddStamina, worn?.AddStamina),
        WhiteMagicProtection = Gain(offered.WhiteMagicProtection, worn?.WhiteMagicProtection),
        BlackMagicProtection = Gain(offered.BlackMagicProtection, worn?.BlackMagicProtection),
        AstralMagicProtection = Gain(offered.AstralMagicProtection, worn?.AstralMagicProtection),
        DeltaDamage = Gain(Damage(offered), worn is null ? null : Damage(worn)),
        DeltaRange = Gain(offered.Range, worn?.Range),
    };

    /// <summary>Better or worse only when nothing speaks against it: what counts more is up to the player.</summary>
    public static EComparison Verdict(GeneralThingInfoParamsMessage? deltas)
    {
        if (deltas is null) return EComparison.Equal;
        int?[] all =
        [
            deltas.Strength, deltas.Dexterity, deltas.Constitution, deltas.Intelligence, deltas.Wisdom, deltas.Luck, deltas.Reaction, deltas.Armor,
            deltas.AddStamina, deltas.WhiteMagicProtection, deltas.BlackMagicProtection, deltas.AstralMagicProtection, deltas.DeltaDamage, deltas.DeltaRange,
        ];
        return (all.Any(static delta => delta > 0), all.Any(static delta => delta < 0)) switch
        {
            (true, true) => EComparison.Mixed,
            (true, false) => EComparison.Better,
            (false, true) => EComparison.Worse,
            _ => EComparison.Equal,
        };
    }

    /// <summary>Null where neither has it.</summary>
    private static int? Gain(int? offered, int? worn) => offered is null && worn is null ? null : (offered ?? 0) - (worn ?? 0);

    private static int? Damage(GeneralThingInfoParamsMessage thing) => (thing.MinDamage + thing.MaxDamage) / 2;
}
