/*
 * Checks the rules of the Fair by calling it directly, without client requests: who may offer what
 * and at which price, what a buyer can take, and what the locals run by FairTrade bring and buy.
 * The constructor builds a small world with just the entry and the Fair, then lets a seller and a
 * buyer join, each with 30 silver. FairTrade is added only by the tests that need locals; these
 * must set the level first, let the world run once to fill the stalls, and then move the clock to
 * make the locals buy.
 */
using Ostrel.Server;

namespace Ostrel.Tests.Trade;

public sealed class FairTests : IDisposable
{
    private const int Mushroom = 1102, Bow = 101, QuestThing = 701, Staff = 128;

    private readonly Together _game = new();
    private readonly FairPart _part;
    private readonly Visitor _seller, _buyer;

    public FairTests()
    {
        _game.World.AddEntry();
        _game.World.Add(_part = new(_game.World));
        (_seller, _buyer) = (new(_game.World, "Ratibor"), new(_game.World, "Dobrawa"));
    }

    public void Dispose() => _game.Dispose();

    private Fair Fair => _part.Fair;

    /// <summary>All that there is of a kind, wherever it lies.</summary>
    private int Count(int thing) => _game.World.Things.All.Where(piece => piece.Thing == thing).Sum(piece => piece.Quantity);

    [Fact]
    public void A_thing_is_sold_in_part_and_the_money_is_there()
    {
        var heap = _seller.Hero.Things.Give(Mushroom, 5);
        var offer = Fair.Offer(_seller.Hero, heap.Id, 4, price: 3, together: false);
        List<(int Buyer, int Count, decimal Price)> told = [];
        // The price told is that of the whole sale, 3 * 3 = 9, not that of one piece.
        Fair.Sold += (buyer, _, _, count, price) => told.Add((buyer, count, price));
        Fair.Buy(_buyer.Hero, offer.Id, 3);
        Assert.Equal([(_buyer.Hero.UserId, 3, 9)], told);
        // Of 5 mushrooms 1 was never offered, 3 of the 4 on offer are sold and 1 still lies there.
        Assert.Equal((1, 3, 1), (_seller.Hero.Things.Count(Mushroom), _buyer.Hero.Things.Count(Mushroom), Fair.Find(offer.Id)!.Piece.Quantity));
        Assert.Equal((39m, 21m), (_seller.Hero.Money.Talls, _buyer.Hero.Money.Talls));
        Fair.TakeBack(_seller.Hero, offer.Id, 1);
        // An offer disappears with its last piece, whether sold or taken back.
        Assert.Null(Fair.Find(offer.Id));
        Assert.Equal((2, 5), (_seller.Hero.Things.Count(Mushroom), Count(Mushroom)));
    }

    [Fact]
    public void Offers_of_one_thing_at_two_prices_stay_two()
    {
        var heap = _seller.Hero.Things.Give(Mushroom, 4);
        Fair.Offer(_seller.Hero, heap.Id, 2, price: 3, together: false);
        // The first price is for one piece, this one for both together. The heap keeps its id
        // after the first offer, which left 2 of the 4 in it.
        Fair.Offer(_seller.Hero, heap.Id, 2, price: 8, together: true);
        Assert.Equal([(2, 3m, false), (2, 8m, true)], Fair.Offers.Select(offer => (offer.Piece.Quantity, offer.Price, offer.Together)).Order());
    }

    [Fact]
    public void Whoever_has_seen_another_price_buys_nothing()
    {
        var heap = _seller.Hero.Things.Give(Mushroom, 5);
        var seen = Fair.Offer(_seller.Hero, heap.Id, 5, price: 1, together: false);
        Fair.TakeBack(_seller.Hero, seen.Id, 5);
        // The same goods get a new offer with a new id, so a buyer who still holds the old id
        // can't be charged 12 where he saw 1. The heap is looked up afresh instead of relying on
        // its former id.
        Fair.Offer(_seller.Hero, _seller.Hero.Things.Pieces.Single(piece => piece.Thing == Mushroom).Id, 5, price: 12, together: false);
        Assert.Equal("offer_gone", Assert.Throws<Refusal>(() => Fair.Buy(_buyer.Hero, seen.Id, 1)).Key);
    }

    /// <summary>
    /// Asking for more than the lot holds is told apart from asking for a part of it: 6 of 5 are
    /// too many, while 3 or 0 don't match the lot.
    /// </summary>
    [Theory]
    [InlineData("offer_fewer", 6)]
    [InlineData("offer_changed", 3)]
    [InlineData("offer_changed", 0)]
    public void What_was_offered_together_is_not_sold_otherwise(string why, int quantity)
    {
        var offer = Fair.Offer(_seller.Hero, _seller.Hero.Things.Give(Mushroom, 5).Id, 5, price: 10, together: true);
        Assert.Equal(why, Assert.Throws<Refusal>(() => Fair.Buy(_buyer.Hero, offer.Id, quantity)).Key);
    }

    /// <summary>
    /// The upper limit is per piece. The test above offers mushrooms at 12, so 12.01 is just too
    /// much, and 24.01 for two together comes to 12.005 each.
    /// </summary>
    [Theory]
    [InlineData(Mushroom, 2, 0.74, false, "messages.errors.things.invalid_price")]
    [InlineData(Mushroom, 2, 12.01, false, "messages.errors.things.invalid_price")]
    [InlineData(Mushroom, 2, 24.01, true, "messages.errors.things.invalid_price")]
    [InlineData(Mushroom, 2, -3, false, "messages.errors.things.invalid_price")]
    [InlineData(Mushroom, 3, 3, false, "thing_fewer")]
    [InlineData(QuestThing, 1, 3, false, "thing_promised")]
    public void Nobody_asks_what_he_likes_or_sells_what_is_not_his(int thing, int quantity, double price, bool together, string why)
    {
        var piece = _seller.Hero.Things.Give(thing, 2);
        // The price arrives as a double because an attribute can't hold a decimal.
        Assert.Equal(why, Assert.Throws<Refusal>(() => Fair.Offer(_seller.Hero, piece.Id, quantity, (decimal)price, together)).Key);
        // For anyone but its owner the piece might as well not exist, whatever the case.
        Assert.Equal("thing_gone", Assert.Throws<Refusal>(() => Fair.Offer(_buyer.Hero, piece.Id, 1, 3, together: false)).Key);
    }

    [Fact]
    public void The_heroes_of_the_world_bring_goods_and_buy_at_fair_prices_only()
    {
        _seller.Hero.Level = 1;
        var sold = new List<(int Thing, int Count, decimal Price)>();
        // No reference is kept: the trade works through the world and the Fair handed to it.
        _ = new FairTrade(_game.World, Fair);
        Fair.Sold += (_, _, thing, count, price) => sold.Add((thing, count, price));
        _game.Run();
        Assert.InRange(Fair.Offers.Count(), 20, 40);
        // Remembers the first goods, so that later ones can be told from them by their ids.
        var goods = Fair.Offers.Select(offer => offer.Id).ToHashSet();

        Fair.Offer(_seller.Hero, _seller.Hero.Things.Give(Bow).Id, 1, price: 31, together: false); // costs 30 in the shop
        Fair.Offer(_seller.Hero, _seller.Hero.Things.Give(Mushroom, 50).Id, 50, price: 2, together: false);
        for (var minutes = 0; minutes < 60; minutes += 5) _game.Pass(TimeSpan.FromMinutes(5));
        // A seller of level 1 gets 30 silver a day, so 15 of the 50 mushrooms go at 2 each. That
        // this is the single sale also shows that nobody took the bow, dearer by 1 than in the
        // shop.
        Assert.Equal((Mushroom, 15, 30m), Assert.Single(sold));
        Assert.Equal(60m, _seller.Hero.Money.Talls);
        Assert.Contains(Fair.Offers, offer => offer.Seller != _seller.Hero.UserId && !goods.Contains(offer.Id));

        _game.Pass(TimeSpan.FromDays(1));
        // The new day brings another 30 silver: 30 at the start, then 60, then 90.
        Assert.Equal(90m, _seller.Hero.Money.Talls);
    }

    /// <summary>A seller of level 1 gets 30 silver a day, or more for a single piece: never the price of a whole cartload, or of new things for old ones.</summary>
    [Theory]
    [InlineData(Mushroom, 999, 2997, true, 0, 0)]
    [InlineData(Mushroom, 999, 3, false, 0, 30)]
    [InlineData(Mushroom, 10, 30, true, 0, 30)]
    [InlineData(Staff, 1, 105, false, 50, 105)]
    [InlineData(Staff, 1, 105, false, 0, 0)]
    [InlineData(Staff, 1, 63, false, 0, 63)] // less the 42 that mending costs
    public void A_hero_of_the_world_buys_within_his_means(int thing, int count, decimal price, bool together, int wear, decimal gets)
    {
        _seller.Hero.Level = 1;
        _ = new FairTrade(_game.World, Fair);
        _game.Run();
        var piece = _seller.Hero.Things.Give(thing, count);
        // Wear is what is left, not what is used up: at 50 the staff fetches the full 105, at 0
        // only 63. The changed record must be put back into the world for the Fair to see it.
        if (thing == Staff) piece = _game.World.Things.Put(piece with { Wear = wear });
        Fair.Offer(_seller.Hero, piece.Id, count, price, together);
        for (var minutes = 0; minutes < 120; minutes += 5) _game.Pass(TimeSpan.FromMinutes(5));
        Assert.Equal(30 + gets, _seller.Hero.Money.Talls);
    }

    [Theory]
    [InlineData(20)]
    [InlineData(26)]
    [InlineData(300)]
    public void Whoever_stays_away_has_sold_something_however_late_he_comes(int hours)
    {
        _seller.Hero.Level = 1;
        _ = new FairTrade(_game.World, Fair);
        _game.Run();
        Fair.Offer(_seller.Hero, _seller.Hero.Things.Give(Mushroom, 30).Id, 30, 3, together: false);
        _game.Pass(TimeSpan.FromHours(hours));
        // The 30 mushrooms would bring 90, but one leap of the clock brings one day's 30 silver,
        // after 20 hours as well as after 300.
        Assert.Equal(60m, _seller.Hero.Money.Talls);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(25)]
    public void There_is_something_for_every_level(int level)
    {
        (_seller.Hero.Level, _buyer.Hero.Level) = (level, level);
        _ = new FairTrade(_game.World, Fair);
        // Both heroes have the same level, so the stalls can't be filled for the sake of somebody
        // else.
        _game.Run();
        Assert.InRange(Fair.Offers.Count(), 20, 40);
    }
}
