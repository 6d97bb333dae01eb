/*
 * Wires trade into a world at its start. AddTrade registers the windows for shop, storehouse and
 * fair, adds the parts, and links events so that changes at the fair redraw its windows and crafts
 * and fights count for daily tasks. TellOfSale handles the message that follows a sale.
 */
namespace Ostrel.Server;

/// <summary>Adds the parts for trade, crafts, payments, chests and daily tasks.</summary>
public static class TradeParts
{
    /// <summary>
    /// Looks up ThingWindowsPart, BagPart and FightsPart, so these have to be in the world before
    /// the call.
    /// </summary>
    public static void AddTrade(this World world)
    {
        // The fair's part is made ahead of its own adding below, because the windows need its
        // Fair.
        var (fairPart, windows) = (new FairPart(world), world.Part<ThingWindowsPart>());
        var fair = fairPart.Fair;
        windows.AddToPlaces("shop", new ShopWindow(world));
        windows.AddToPlaces("magic", new SpellsWindow(world));
        windows.AddToPlaces("storage_get", new StorehouseWindow(world));
        windows.Add(EThingContextWindow.WINDOW_PUT_THINGS_IN_BOX, new IntoStorehouseWindow(), at: "storage_put");
        var (all, own) = (new FairWindow(world, fair), new OwnOffersWindow(world, fair));
        windows.AddToPlaces("market_buy", all);
        windows.Add(EThingContextWindow.WINDOW_PUT_ON_MARKET, new SellAtFairWindow(fair), at: "market_sell");
        windows.Add(EThingContextWindow.WINDOW_TARVO3D_MARKET_SELLER_OFFERS, own, at: "ours");
        world.Add(new TreasuryPart(world));
        world.Add(fairPart);
        // ShowAgain gets the same two window objects that were registered above; new ones would
        // not be those the players have open.
        fair.Changed += () =>
        {
            windows.ShowAgain(all);
            windows.ShowAgain(own);
        };
        fair.Sold += (buyer, seller, thing, count, price) => TellOfSale(world, buyer, seller, world.Kinds[thing], count, price);
        world.Add(new FairTrade(world, fair, new(world)));
        world.Add(new SmithyPart(world));
        world.Add(new WorkshopPart(world));
        world.Add(new PremiumPart(world));
        world.Add(new PaymentsPart(world));
        world.Add(new ChestsPart(world));
        var tasks = new DailyTasksPart(world);
        world.Add(tasks);
        // One making can yield several things, and the task advances by that count.
        world.Part<BagPart>().Made += (hero, _, count) => tasks.Count(hero, "craft", times: count);
        world.Part<FightsPart>().Ended += tasks.CountFight;
    }

    /// <summary>The buyer tells the seller by a private message, which also waits for an absent one.</summary>
    private static void TellOfSale(World world, int buyer, Hero seller, ThingKind thing, int count, decimal price)
    {
        // The buyer is taken to be known to the crowd; there is no branch for one who isn't found.
        var who = world.Part<CrowdPart>().Find(buyer)!;
        var words = world.Words("offer_sold", ("thing", Wording.Of(thing.Name)), ("count", count), ("price", Price.Say(price)));
        world.Part<ChatPart>().Whisper(who, seller, Phrasebook.InVoiceOf(who, words), isNews: true);
    }
}
