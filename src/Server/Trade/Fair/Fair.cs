namespace Ostrel.Server;

/// <summary>Something at the Fair: a piece that lies on its seller's stall, and what he asks for it.</summary>
/// <param name="Price">In silver, for one, or for all when they are only sold together.</param>
public sealed record FairOffer(Piece Piece, decimal Price, bool Together)
{
    /// <summary>Changes with each offer, so that an outdated price can't be paid.</summary>
    public int Id => Piece.Slot;
    public int Seller => Piece.Owner;

    public decimal PriceOf(int quantity) => Together ? Price : Price * quantity;
}

/// <summary>
/// Where heroes sell to each other. What is offered lies on the stall of its seller, so it exists once, whatever happens. Players and
/// the heroes of the world stand side by side; <see cref="FairTrade"/> is what the latter do by themselves.
/// </summary>
public sealed class Fair(World world)
{
    private const string Stall = "fair";

    [Saved("fair")]
    private sealed class PriceTags
    {
        public Dictionary<int, PriceTag> Of { get; init; } = [];
    }

    private sealed record PriceTag(decimal Price, bool Together);

    /// <summary>A player's thing was bought: by whom, whose, which, how many, and for how much.</summary>
    public event Action<int, Hero, int, int, decimal>? Sold;

    /// <summary>Raised when there is something new on the stalls, or less than before.</summary>
    public event Action? Changed;

    private Dictionary<int, PriceTag> Tags => world.Get<PriceTags>().Of;

    /// <summary>The oldest first.</summary>
    public IEnumerable<FairOffer> Offers => world.Things.All.Where(piece => piece.Shelf == Stall && Tags.ContainsKey(piece.Id)).Select(OfferOf);

    /// <summary>Null when the offer is gone.</summary>
    public FairOffer? Find(int id) => Offers.FirstOrDefault(offer => offer.Id == id);

    /// <summary>What one of a kind may cost here.</summary>
    public static (decimal Least, decimal Most) LimitsOf(ThingKind kind) => (kind.Value / 4, kind.Value * 4);

    /// <summary>Puts something of a hero's up for sale.</summary>
    /// <param name="price">For one, or for all of them when they are sold together.</param>
    public FairOffer Offer(Hero seller, int piece, int quantity, decimal price, bool together)
    {
        var kind = world.Kinds[(seller.Things.Find(piece) ?? throw new Refusal("thing_gone")).Thing];
        if (seller.HasPromised(kind)) throw new Refusal("thing_promised");
        var (least, most) = LimitsOf(kind);
        var times = together ? quantity : 1;
        if (Math.Round(price, 2) != price || price < Math.Round(least * times, 2) || price > Math.Round(most * times, 2)) throw new Refusal("messages.errors.things.invalid_price");
        return Tag(seller.Things.Move(piece, StallOf(seller.UserId), quantity, slot: world.Saves.NewId()), price, together && quantity > 1);
    }

    /// <summary>A hero of the world brings something along.</summary>
    internal FairOffer Bring(int seller, int thing, int quantity, decimal price, bool together)
    {
        var stall = StallOf(seller);
        var piece = stall.Give(thing, quantity);
        return Tag(world.Things.Put(piece with { Slot = piece.Id }), price, together);
    }

    /// <summary>The seller thinks better of it.</summary>
    public void TakeBack(Hero seller, int id, int quantity)
    {
        if (Find(id) is not { } offer || offer.Seller != seller.UserId) throw new Refusal("offer_gone");
        StallOf(seller.UserId).Move(offer.Piece.Id, seller.Things, offer.Together ? offer.Piece.Quantity : quantity);
        Untag(offer);
    }

    /// <summary>All that was asked for is sold, for the price that was shown, or nothing.</summary>
    public void Buy(Hero buyer, int id, int quantity)
    {
        var offer = OfferFor(buyer.UserId, id, quantity);
        buyer.Pay(new(Silver: offer.PriceOf(quantity)));
        StallOf(offer.Seller).Move(offer.Piece.Id, buyer.Things, quantity);
        PaySeller(buyer.UserId, offer, quantity);
    }

    /// <summary>Sells an offer to a local hero, without a message to the players.</summary>
    internal void TakeAway(int buyer, int id, int quantity)
    {
        var offer = OfferFor(buyer, id, quantity);
        StallOf(offer.Seller).Take(offer.Piece.Id, quantity);
        PaySeller(buyer, offer, quantity);
    }

    private void PaySeller(int buyer, FairOffer offer, int quantity)
    {
        Untag(offer);
        if (world.HeroOf(offer.Seller) is not { } seller) return;
        seller.Earn(new(Silver: offer.PriceOf(quantity)));
        Sold?.Invoke(buyer, seller, offer.Piece.Thing, quantity, offer.PriceOf(quantity));
    }

    private FairOffer OfferFor(int buyer, int id, int quantity)
    {
        var offer = Find(id) ?? throw new Refusal("offer_gone");
        if (offer.Seller == buyer) throw new Refusal("offer_yours");
        if (quantity > offer.Piece.Quantity) throw new Refusal("offer_fewer", ("count", offer.Piece.Quantity));
        return quantity > 0 && (!offer.Together || quantity == offer.Piece.Quantity) ? offer : throw new Refusal("offer_changed");
    }

    private FairOffer Tag(Piece piece, decimal price, bool together)
    {
        Tags[piece.Id] = new(price, together);
        Changed?.Invoke();
        return OfferOf(piece);
    }

    /// <summary>The tag goes with the last one.</summary>
    private void Untag(FairOffer offer)
    {
        if (world.Things.Find(offer.Piece.Id) is not { Shelf: Stall }) Tags.Remove(offer.Piece.Id);
        Changed?.Invoke();
    }

    private FairOffer OfferOf(Piece piece) => new(piece, Tags[piece.Id].Price, Tags[piece.Id].Together);
    private Shelf StallOf(int seller) => world.Things.Shelf(Stall, seller);
}
