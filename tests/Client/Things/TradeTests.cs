using Ostrel.Client.Interface;
using Ostrel.Client.Things;
using Ostrel.Protocol;
using Transport.Messages.Common.User;
using Transport.Messages.Responses.Artworkshop;
using Transport.Messages.Responses.Things.Market;
using Transport.Messages.Responses.Things.Shop;
using Transport.Messages.Responses.Things.Thinginfo.Generalinfo;

namespace Ostrel.Tests.Things;

public sealed class TradeTests
{
    /// <summary>Worn things: the best that fits, then what he may grow into. A potion has its place, whatever his level is.</summary>
    [Theory]
    [InlineData(EThingSubType.HELMET, new[] { 2, 1, 3 }), InlineData(EThingSubType.COMBAT_USED_THING, new[] { 1, 2, 3 })]
    public void Only_what_is_worn_changes_its_place_on_a_shelf(EThingSubType kind, int[] order)
    {
        (int Id, int Level, int CanUse)[] things = [(1, 1, 0), (2, 4, 0), (3, 7, 1)];
        var rows = things.Select(thing => new ShopItemMessage { CanUse = thing.CanUse, ThingInfo = new() { ThingId = thing.Id, SubType = (int)kind, Level = thing.Level } });
        Assert.Equal(order, ShopTradeItemDto.ListOf(rows).Select(row => row.ThingInfo!.ThingId));
    }

    [Theory]
    [InlineData(1, ERPGClass.MAGE)]
    [InlineData(78, ERPGClass.RANGER)]
    [InlineData(170, ERPGClass.PRIEST)]
    public void The_master_spends_every_point_and_puts_nowhere_more_than_fits(int points, ERPGClass rpgClass)
    {
        var info = new ArtefactInfoResponseMessage { PointsCount = points, MaxPointsByParam = 10, MaxPointsByArmor = 20, MaxPpointsByMagicProtection = 12, Luck = 2 };
        while (ArtAdvice.Next(info, rpgClass) is { } quality)
        {
            quality.Set(info, (quality.Get(info) ?? 0) + 1);
            info.PointsCount -= quality.Cost;
        }
        Assert.Equal((0, points + 2 * ArtefactConsts.PARAM_COST), (info.PointsCount, ArtQuality.SpentOn(info)));
        ArtQuality[] all = [.. ArtQuality.Params, .. ArtQuality.Armor, .. ArtQuality.Protection];
        Assert.All(all, quality => Assert.InRange(quality.Get(info) ?? 0, 0, quality.Most(info)));
    }

    [Theory]
    [InlineData("0", 0f)]
    [InlineData("-3", null)]
    [InlineData("2.5", 2.5f)]
    [InlineData("2,5", 2.5f)]
    [InlineData("1,500", null)]
    [InlineData("1,000,5", null)]
    public void A_price_may_ask_for_no_gold_and_have_a_decimal_comma(string text, float? price) => Assert.Equal(price, PutOnMarketCurrencyInputField.Read(text));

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
        var offers = MarketProposalListDialogParams.Of(new GeneralThingInfoDescription(new()), [
            Offer(1, 1, new() { Gold = 3 }), Offer(2, 5, new() { Gold = 10 }, together: true), Offer(3, 4, new() { Talls = 90 }), Offer(4, 2, new() { Talls = 90 })]);
        Assert.Equal([4, 3, 2, 1], offers.Proposals.Content.Select(offer => offer.MarketContentId));
    }

    [Fact]
    public void A_thing_is_better_only_when_nothing_speaks_against_it()
    {
        var worn = new GeneralThingInfoParamsMessage { Armor = 5, Luck = 1 };
        Assert.Equal(EComparison.Better, ThingComparison.Verdict(ThingComparison.Between(new() { Armor = 6, Luck = 1 }, worn)));
        Assert.Equal(EComparison.Mixed, ThingComparison.Verdict(ThingComparison.Between(new() { Armor = 9 }, worn)));
        Assert.Equal(EComparison.Equal, ThingComparison.Verdict(ThingComparison.Between(worn, worn)));
        Assert.Equal(EComparison.Better, ThingComparison.Verdict(ThingComparison.Between(worn, null)));
    }

    private static ProposalsResponceResponseItemMessage Offer(int id, int quantity, UserCashMessage price, bool together = false) =>
        new() { MarketContentId = id, Quantity = quantity, Price = price, SingleSlot = together };
}
