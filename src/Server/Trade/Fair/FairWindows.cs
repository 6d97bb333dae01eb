/*
 * Shows the Fair through three windows: what others sell, what the hero sells himself, and the
 * things he can put up. Fair holds the offers and makes the final checks of quantity and price. A
 * buyer goes from a row for a kind to the list that FairPart sends, and then buys by the id of an
 * offer, not of the kind.
 */
namespace Ostrel.Server;

/// <summary>All that others sell at the Fair, a row for each kind. Who sells it, the player asks next.</summary>
public sealed class FairWindow(World world, Fair fair) : IThingWindow
{
    public IReadOnlyList<EThingTabType> TabsOf(Hero hero) => Counters.With(OfferedTo(hero).Select(offer => world.Kinds[offer.Piece.Thing]));

    public void Show(Player player, EThingTabType tab, int windowId, Reply reply) => reply(MARKET_CONTENT_RESPONCE, new ShopTabContentResponseMessage
    {
        WindowId = windowId, TabId = (int)tab, NeedFilterPanel = Counters.NeedsFilter(tab),
        Items = [.. OfferedTo(player.Hero).GroupBy(offer => world.Kinds[offer.Piece.Thing]).Where(offers => Counters.Of(offers.Key) == tab)
            .OrderBy(offers => Counters.PlaceFor(player.Hero, offers.Key)).Select(offers => RowFor(player, offers.Key, [.. offers]))],
    });

    /// <summary>The row of a kind of thing. It tells the least that one has to pay to get any, and for how many that is.</summary>
    private ShopItemMessage RowFor(Player player, ThingKind kind, FairOffer[] offers)
    {
        // The lowest sum that gets one anything wins, and among equal sums the larger offer: three
        // together for 6 come before a single one at 6. A group has at least one offer, so there
        // is a result.
        var cheapest = offers.MinBy(static offer => (LeastFor(offer), -offer.Piece.Quantity))!;
        var row = Counters.Ware(player, kind, new Price(Silver: LeastFor(cheapest)), offers.Sum(offer => offer.Piece.Quantity));
        if (cheapest.Together) row.ThingInfo!.Description = world.Words(player.Language, "offer_together", ("count", cheapest.Piece.Quantity));
        return row;
    }

    public EThingActionButton ActionsWith(Hero hero, ThingKind kind) =>
        OfferedTo(hero).Any(offer => offer.Piece.Thing == kind.Id) ? EThingActionButton.SHOW_MARKET_PROPOSAL_LIST : EThingActionButton.NONE;

    public void Act(ThingAction action)
    {
        if (action.Button != EThingActionButton.BUY) throw new Refusal("offer_gone");
        // Read before buying, since the id finds nothing once the last piece is sold.
        var thing = (fair.Find(action.Id) ?? throw new Refusal("offer_gone")).Piece.Thing;
        fair.Buy(action.Hero, action.Id, action.Quantity);
        action.Tell(thing, world.Kinds[thing], OfferedTo(action.Hero).Where(offer => offer.Piece.Thing == thing).Sum(offer => offer.Piece.Quantity));
    }

    /// <summary>
    /// Five sold together for 20 give 20, five sold singly at 4 give 4.
    /// </summary>
    private static decimal LeastFor(FairOffer offer) => offer.PriceOf(offer.Together ? offer.Piece.Quantity : 1);
    private IEnumerable<FairOffer> OfferedTo(Hero hero) => fair.Offers.Where(offer => offer.Seller != hero.UserId);
}

/// <summary>What a hero sells there himself, and what he gets for all of it. He can take it back.</summary>
public sealed class OwnOffersWindow(World world, Fair fair) : IThingWindow
{
    public IReadOnlyList<EThingTabType> TabsOf(Hero hero) => [EThingTabType.MARKET_SELLER_OFFERS_TAB];

    /// <summary>
    /// The price of a row is for the whole heap, 12 for three at 4, and its id is the offer's, by
    /// which Look and Act find it again.
    /// </summary>
    public void Show(Player player, EThingTabType tab, int windowId, Reply reply) => reply(MARKET_CONTENT_RESPONCE, new ShopTabContentResponseMessage
    {
        WindowId = windowId, TabId = (int)tab,
        Items = [.. fair.Offers.Where(offer => offer.Seller == player.UserId)
            .Select(offer => Counters.Row(player, world.Kinds[offer.Piece.Thing], new Price(Silver: offer.PriceOf(offer.Piece.Quantity)), offer.Piece.Quantity, offer.Id))],
    });

    public ContextInventoryThingHintResponseMessage Look(Player player, int id)
    {
        var offer = OfferOf(player.Hero, id);
        var card = ThingCards.Describe(player, offer.Piece, EThingActionButton.REMOVE_FROM_SALE);
        (card.InventoryId, card.SellPrice) = (id, new() { Talls = (float)offer.PriceOf(offer.Piece.Quantity) });
        return card;
    }

    public void Act(ThingAction action)
    {
        if (action.Button != EThingActionButton.REMOVE_FROM_SALE) throw new Refusal("offer_gone");
        var offer = OfferOf(action.Hero, action.Id);
        // Without a quantity the whole offer comes back. For a lot sold together TakeBack ignores
        // the number and returns everything.
        fair.TakeBack(action.Hero, offer.Id, action.Message.Quantity ?? offer.Piece.Quantity);
        action.Tell(offer.Id, world.Kinds[offer.Piece.Thing], fair.Find(offer.Id)?.Piece.Quantity ?? 0);
    }

    /// <summary>
    /// Somebody else's offer is refused just like one that is gone.
    /// </summary>
    private FairOffer OfferOf(Hero hero, int id) => fair.Find(id) is { } offer && offer.Seller == hero.UserId ? offer : throw new Refusal("offer_done");
}

/// <summary>Chooses a thing of the bag and puts it up for sale.</summary>
public sealed class SellAtFairWindow(Fair fair) : OwnThingsWindow
{
    public override void Act(ThingAction action)
    {
        // Tested before the cast, because a NaN, infinite or huge float makes the conversion to
        // decimal throw. Whether the price fits the kind is left to Fair.Offer.
        if (action.Button != EThingActionButton.PUT_ON_MARKET || action.Message.Cash?.Talls is not { } price || !float.IsFinite(price) || Math.Abs(price) > int.MaxValue)
            throw new Refusal("messages.errors.things.invalid_price");
        // Fair.Offer refuses prices finer than a hundredth, so 4.129 goes in as 4.13. The id here
        // is that of a piece, not of an offer, and a missing SingleLot means sold singly.
        fair.Offer(action.Hero, action.Id, action.Quantity, Math.Round((decimal)price, 2), action.Message.SingleLot == true);
    }

    protected override EThingActionButton ActionsWith(Hero hero, Piece piece, ThingKind kind) => EThingActionButton.PUT_ON_MARKET;

    /// <summary>
    /// A kind worth 0 would have price limits from 0 to 0. Promised things are refused again by
    /// Fair.Offer.
    /// </summary>
    protected override bool Shows(Hero hero, Piece piece, ThingKind kind) => !hero.HasPromised(kind) && kind.Value > 0;
}
