/*
 * Pins down how a typed price is read, how a search text matches a name, and how market offers are
 * sorted by the price of one piece.
 */
using Ostrel.Client.Interface;
using Ostrel.Client.Things;
using Transport.Messages.Common.User;
using Transport.Messages.Responses.Things.Market;

namespace Ostrel.Tests.Things;

public sealed class TradeTests
{
    /// <summary>
    /// A comma before a single digit is a decimal comma, but 1,500 is refused rather than read as
    /// 1.5 or 1500.
    /// </summary>
    [Theory]
    [InlineData("0", 0f)]
    [InlineData("-3", null)]
    [InlineData("2.5", 2.5f)]
    [InlineData("2,5", 2.5f)]
    [InlineData("1,500", null)]
    [InlineData("1,000,5", null)]
    public void A_price_may_ask_for_no_gold_and_have_a_decimal_comma(string text, float? price) => Assert.Equal(price, ConfirmMessageBoxWithCurrencyInput.ReadAmount(text, mayBeNothing: true));

    /// <summary>
    /// Case, the blank at the end and the dots of ё make no difference, and an empty search finds
    /// the thing.
    /// </summary>
    [Theory]
    [InlineData("Копьё из забора", "копье ", true)]
    [InlineData("Fence Spear", "SPEAR", true)]
    [InlineData("Fence Spear", "", true)]
    [InlineData("Fence Spear", "sword", false)]
    [InlineData(null, "sword", false)]
    public void A_thing_is_found_by_a_part_of_its_name(string? name, string search, bool isFound) => Assert.Equal(isFound, ShopThingFilterPanel.IsNamed(name, search));

    [Fact]
    public void The_best_price_for_one_comes_first_also_when_only_all_are_sold_together()
    {
        // Offer 2 sells its five only together, so 10 gold make 2 for one, which beats the 3 of
        // offer 1. Offers 3 and 4 name the same price, and 4 has to come first though it is passed
        // later.
        var offers = MarketProposalListDialogParams.Of(new GeneralThingInfoDescription(new()), [
            Offer(1, 1, new() { Gold = 3 }), Offer(2, 5, new() { Gold = 10 }, together: true), Offer(3, 4, new() { Talls = 90 }), Offer(4, 2, new() { Talls = 90 })]);
        Assert.Equal([4, 3, 2, 1], offers.Proposals.Content.Select(offer => offer.MarketContentId));
    }

    private static ProposalsResponceResponseItemMessage Offer(int id, int quantity, UserCashMessage price, bool together = false) =>
        new() { MarketContentId = id, Quantity = quantity, Price = price, SingleSlot = together };
}
