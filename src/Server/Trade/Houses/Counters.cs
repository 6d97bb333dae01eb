namespace Ostrel.Server;

/// <summary>How shops and the Fair sort their wares: finer than a bag.</summary>
public static class Counters
{
    public static readonly IReadOnlyList<EThingTabType> All =
    [
        EThingTabType.WEAPON_TAB, EThingTabType.ARMOR_TAB, EThingTabType.HELMET_TAB, EThingTabType.HANDS_ARMOR_TAB, EThingTabType.LEGS_ARMOR_TAB,
        EThingTabType.BELT_TAB, EThingTabType.AMULETS_TAB, EThingTabType.RELIQUIAE_TAB,
        EThingTabType.COMBAT_USED_TAB, EThingTabType.TRAVEL_TAB, EThingTabType.RECIPE_TAB, EThingTabType.COMPONENTS_TAB,
    ];

    public static EThingTabType Of(ThingKind kind) => kind.Subtype switch
    {
        EThingSubType.ARMOR => EThingTabType.ARMOR_TAB,
        EThingSubType.HELMET => EThingTabType.HELMET_TAB,
        EThingSubType.GLOVE or EThingSubType.OVERSLEEVE => EThingTabType.HANDS_ARMOR_TAB,
        EThingSubType.BOOT or EThingSubType.KNEECAPS => EThingTabType.LEGS_ARMOR_TAB,
        EThingSubType.BELT => EThingTabType.BELT_TAB,
        EThingSubType.NECKLACE or EThingSubType.RING or EThingSubType.EARING => EThingTabType.AMULETS_TAB,
        EThingSubType.RELIQUIAE => EThingTabType.RELIQUIAE_TAB,
        var arm when ThingsHelper.IsWeapon(arm) => EThingTabType.WEAPON_TAB,
        _ => kind.Tab == EThingTabType.NON_COMBAT_USED_TAB ? EThingTabType.TRAVEL_TAB : kind.Tab,
    };

    /// <summary>Those on which something lies.</summary>
    public static IReadOnlyList<EThingTabType> With(IEnumerable<ThingKind> kinds)
    {
        var filled = kinds.Select(Of).ToHashSet();
        return [.. All.Where(filled.Contains)];
    }

    /// <summary>Where a kind stands among others: first what the hero can wear, the best of it on top, then what he may grow into. What isn't worn keeps its place.</summary>
    public static int PlaceFor(Hero hero, ThingKind kind) => !ThingsHelper.CanThingBeWorn(kind.Subtype) ? 0 : Fitness.Lacks(hero, kind) == 0 ? -kind.Level : 1 + kind.Level;

    /// <summary>A row of something for sale, with a mark when the hero would do better to wear it.</summary>
    public static ShopItemMessage Ware(Player player, ThingKind kind, Price price, int? quantity = null)
    {
        var row = Row(player, kind, price, quantity);
        if (ThingCards.IsBetter(player.Hero, kind)) row.NotificationIcon = 1;
        return row;
    }

    /// <summary>A row of a counter. What isn't worn names its level only to those who are below it.</summary>
    public static ShopItemMessage Row(Player player, ThingKind kind, Price? price, int? quantity = null, int? id = null)
    {
        var thing = ThingCards.Describe(kind, player.Language);
        if (!ThingsHelper.CanThingBeWorn(kind.Subtype)) (thing.Level, thing.AddedParams) = (kind.Level > player.Hero.Level ? thing.Level : null, null);
        return new() { ThingInfo = thing, CanUse = (int)Fitness.Lacks(player.Hero, kind), Price = price is { } some ? Coins(some) : null, Quantity = quantity, ShopItemId = id };
    }

    /// <summary>Whether a tab has a filter: those with things to wear do.</summary>
    public static bool NeedsFilter(EThingTabType counter) => counter is >= EThingTabType.WEAPON_TAB and <= EThingTabType.RELIQUIAE_TAB;

    private static UserCashMessage Coins(Price price) => new() { Talls = price.Silver > 0 ? (float)price.Silver : null, Gold = price.Gold > 0 ? (float)price.Gold : null };
}
