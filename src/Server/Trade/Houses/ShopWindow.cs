namespace Ostrel.Server;

/// <summary>The shop of the place where the hero is. It has no end of what it sells.</summary>
public sealed class ShopWindow(World world) : IThingWindow
{
    private const int MostAtOnce = 999;

    public IReadOnlyList<EThingTabType> TabsOf(Hero hero) => Counters.With(SoldTo(hero));

    public void Show(Player player, EThingTabType tab, int windowId, Reply reply) => reply(SHOP_STORE_CONTENT_RESPONSE, new ShopTabContentResponseMessage
    {
        WindowId = windowId, TabId = (int)tab, NeedFilterPanel = Counters.NeedsFilter(tab),
        Items = [.. SoldTo(player.Hero).Where(kind => Counters.Of(kind) == tab).OrderBy(kind => Counters.PlaceFor(player.Hero, kind)).Select(kind => RowFor(player, kind))],
    });

    /// <summary>A row that also says when the hero has one already of what never wears out.</summary>
    private ShopItemMessage RowFor(Player player, ThingKind kind)
    {
        var row = Counters.Ware(player, kind, PriceFor(player.Hero, kind));
        if (OneIsEnough(kind) && player.Hero.Things.Count(kind.Id) > 0) row.ThingInfo!.Description = world.Words(player.Language, kind.Recipe is null ? "shop_thing_owned" : "shop_recipe_owned");
        return row;
    }

    internal static bool OneIsEnough(ThingKind kind) => kind.Recipe is not null || ThingsHelper.IsMount(kind.Subtype) || kind.Gives.Keys.Any(static word => word is "light" or "look");

    public EThingActionButton ActionsWith(Hero hero, ThingKind kind) => IsSoldTo(hero, kind) ? EThingActionButton.BUY : EThingActionButton.NONE;

    public void Act(ThingAction action)
    {
        if (action.Button != EThingActionButton.BUY || world.Kinds.Find(action.Id) is not { } kind || !IsSoldTo(action.Hero, kind)) throw new Refusal("shop_not_here");
        if (action.Quantity > MostAtOnce) throw new Refusal("thing_fewer", ("count", MostAtOnce));
        action.Hero.Pay(PriceFor(action.Hero, kind) * action.Quantity);
        action.Hero.Things.Give(kind.Id, action.Quantity);
        if (OneIsEnough(kind) || ThingsHelper.CanThingBeWorn(kind.Subtype)) world.Part<ThingWindowsPart>().ShowAgain(this, onlyTo: action.Player); // the row says that the hero has one now
    }

    private static Price PriceFor(Hero hero, ThingKind kind) => kind.Price with { Silver = SilverFor(hero, kind.Price.Silver) };

    /// <summary>What every shop asks of a hero. Some know a fellow.</summary>
    internal static decimal SilverFor(Hero hero, decimal silver) => Math.Round(silver * (100 - hero.Sheet.Skill("trade")) / 100, 1);

    private IEnumerable<ThingKind> SoldTo(Hero hero) => world.Kinds.Written.Where(kind => IsSoldTo(hero, kind));
    private bool IsSoldTo(Hero hero, ThingKind kind) => kind.SoldAt.Contains(world.Part<PlacesPart>().PlaceOf(hero).Id);
}
