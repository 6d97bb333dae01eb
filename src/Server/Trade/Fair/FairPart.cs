/*
 * Creates the Fair of a world and answers two requests about it: who else offers a kind of thing,
 * and between which prices a piece of the player's may be sold. Both answers read from Fair and
 * change nothing there. The player's own offers are left out of the first, since Fair.Buy would
 * refuse them.
 */
namespace Ostrel.Server;

/// <summary>Tells who sells what at the Fair, and what the player's things may cost there.</summary>
public sealed class FairPart(World world) : IWorldPart
{
    public Fair Fair { get; } = new(world);

    public void Answer(RequestTable requests)
    {
        requests.On<SingleIntMessage>(PROPOSALS_REQUEST, (player, thing, reply) => reply(PROPOSALS_RESPONCE, new ProposalsResponceResponseMessage
        {
            ThingId = thing.Value,
            Items = [.. Fair.Offers.Where(offer => offer.Piece.Thing == thing.Value && offer.Seller != player.UserId).Select(offer => MessageOf(offer, player.Language))],
        }));
        requests.On<SingleIntMessage>(GET_MARKET_PRICE_RESTRICTION_REQUEST, (player, id, reply) =>
        {
            var piece = player.Hero.Things.Find(id.Value) ?? throw new Refusal("thing_gone");
            // The limits are for one piece: a kind worth 10 may cost 2.5 to 40. For a lot sold
            // together Fair.Offer multiplies them by the quantity, so three may cost 7.5 to 120.
            var (kind, (least, most)) = (world.Kinds[piece.Thing], Fair.LimitsOf(world.Kinds[piece.Thing]));
            reply(GET_MARKET_PRICE_RESTRICTION_RESPONSE, new MarketPriceRestrictionMessage
            {
                MaxQuantity = piece.Quantity, MinPrice = new() { Talls = (float)least }, CurrentPrice = new() { Talls = (float)kind.ValueOf(piece) }, MaxPrice = new() { Talls = (float)most, Gold = 0 },
            });
        });
    }

    /// <summary>The name of a seller, in the player's language.</summary>
    internal static string NameOf(World world, int seller, string language) =>
        world.HeroOf(seller)?.Login ?? world.Tables["people"].Find(seller)?.Said("name", language) ?? "";

    /// <summary>
    /// Price is for the whole lot when SingleSlot is set, otherwise for one.
    /// </summary>
    private ProposalsResponceResponseItemMessage MessageOf(FairOffer offer, string language) => new()
    {
        MarketContentId = offer.Id, SellerId = offer.Seller, SellerLogin = NameOf(world, offer.Seller, language), Quantity = offer.Piece.Quantity,
        Price = new() { Talls = (float)offer.Price }, SingleSlot = offer.Together, Wear = offer.Piece.Wear > 0 ? offer.Piece.Wear : null,
    };
}
