/*
 * Shows the houses of the town that trade, teach, store or repair, and the dialogs that belong to
 * them. HouseGallery fills the purse, hands its tabs and its Fill method to ShopPages and opens
 * the first tab; ShopPages calls back into Fill, where each derived scene adds its own panel and
 * content. The remaining scenes open a single dialog and bring it into the wanted state by clicks
 * or values. Prices, offers and the purse come from TradeSamples, and their numbers are tuned to
 * each other.
 */
using Ostrel.Client.Things;
using Ostrel.Server;

namespace Ostrel.Tests.Gallery.Scenes;

/// <summary>A house of the town in the same window as the shop.</summary>
public abstract class HouseGallery : DialogGallery
{
    /// <summary>
    /// Range takes a start and a count, so these are tabs 7 to 14, then 3, 4 and 6.
    /// </summary>
    protected virtual IEnumerable<int> Tabs => [.. Enumerable.Range(7, 8), 3, 4, 6];
    /// <summary>
    /// The first of Tabs is the one that opens, so their order matters and the list must not be
    /// empty.
    /// </summary>
    protected virtual EThingTabType Tab => (EThingTabType)Tabs.First();
    protected virtual bool IsForOwnThings => false;

    /// <summary>By its number among the places: the Fair without other orders.</summary>
    protected virtual int House => 18;

    protected override IEnumerator<Wait> Open(GalleryStage on)
    {
        // Done before the page opens, so that a Fill may still put other sums in the purse, as
        // MagicShopGallery does.
        TradeSamples.FillPurse(on);
        // The pages get all their settings before Open, which needs Fill for the content. House 18
        // gives the caption key "location.caption.18".
        var pages = on.Get<ShopPages>();
        (pages.House, pages.Tabs, pages.IsForOwnThings, pages.Fill) = ($"location.caption.{House}", Tabs, IsForOwnThings, (_, panel, tab) => Fill(on, panel, tab));
        pages.Open(Tab);
        yield return Wait.Seconds(0.6);
    }

    /// <summary>
    /// Has to add a panel to the window and give it its TabContent. The tab may be ignored where
    /// one set of things is enough for the picture.
    /// </summary>
    protected abstract void Fill(GalleryStage on, StandardContentWindowPanel mainPanel, EThingTabType tab);
}

/// <summary>The tower teaches spells: some of them not yet to this hero. He has some of each currency.</summary>
public class MagicShopGallery : HouseGallery
{
    public override string Name => "magic-shop";
    public override bool AlsoLarge => true;
    protected override string Place => "magic_tower";
    protected override int House => 16;
    /// <summary>
    /// 21 stands first and so is the tab in the picture.
    /// </summary>
    protected override IEnumerable<int> Tabs => [21, 19, 20];

    protected override void Fill(GalleryStage on, StandardContentWindowPanel mainPanel, EThingTabType tab)
    {
        var panel = mainPanel.AddPanelContent(MagicShopPanelContent.Build);
        panel.Keeper.ShowKeeperOf(House, "magic");
        // Comes after FillPurse, so these sums are the ones that hold: enough of each currency to
        // show them all.
        on.Get<IUserData>().Cash.Assign(talls: 18_600, gold: 120, artCrystals: 30, warrior: 36.5f, trophy: 4, relicts: 12);
        // Tab less 18 is the side of the magic: 21 shows side 3, 19 side 1 and 20 side 2. Spells
        // without a silver price are left out.
        panel.TabContent = new([.. Tables.Read()["spells"].Rows.Where(spell => spell.Int("side") == (int)tab - 18 && spell["silver"] != "").Select(Teach)]);
    }

    /// <summary>
    /// Makes a shop entry of a row of the "spells" table. The reasons against learning are flags
    /// and may come together: a level above the hero's 4, and a mana cost above 20.
    /// </summary>
    private static ShopMagicContentResponseItemDTO Teach(TableRow spell)
    {
        var lacks = spell.Int("level") > TradeSamples.HeroLevel ? ERequiredUseThingConditions.SUBCLASS_REQUIRED : 0;
        if (spell.Int("mana") > 20) lacks |= ERequiredUseThingConditions.MANA_REQUIRED;
        // An empty power counts as 1. The class level needed is null up to spell level 3 and then
        // grows with whole division: level 4 gives 4 / 4 + 1 = 2, level 7 also 2, level 8 gives 3.
        return new(new()
        {
            SpellId = spell.Id, ManaCost = spell.Int("mana"), Phase = spell.Int("phase"), Side = spell.Int("side"), Rarity = 1, CanUse = (int)lacks,
            Price = new() { Talls = spell.Int("silver") }, ActionEffect = HintsGallery.Effects(spell["power"] == "" ? 1 : spell.Int("power")),
            RequiredClass = (int)ERPGClass.MAGE, RequiredMinClassLevel = spell.Int("level") > 3 ? spell.Int("level") / 4 + 1 : null,
        });
    }
}

/// <summary>A page of which everything is known.</summary>
public sealed class MagicShopEmptyGallery : MagicShopGallery
{
    public override string Name => "magic-shop-empty";
    public override bool AlsoLarge => false;

    /// <summary>
    /// Does not call the base, so the purse keeps the small sums of FillPurse.
    /// </summary>
    protected override void Fill(GalleryStage on, StandardContentWindowPanel mainPanel, EThingTabType tab)
    {
        var panel = mainPanel.AddPanelContent(MagicShopPanelContent.Build);
        panel.Keeper.ShowKeeperOf(House, "magic");
        // An empty list is given rather than nothing, so that the panel knows the content has come
        // and there is none.
        panel.TabContent = new([]);
    }
}

/// <summary>The Fair: what other players sell, counted.</summary>
public sealed class MarketGallery : HouseGallery
{
    public override string Name => "market";

    protected override void Fill(GalleryStage on, StandardContentWindowPanel mainPanel, EThingTabType tab)
    {
        var panel = mainPanel.AddPanelContent(ShopPanelContent.Build);
        panel.Keeper.ShowKeeperOf(House, "market");
        // The filter spans levels 4 to 6 for a mage. It is set up before the content, so the list
        // appears with it in force.
        panel.InitializeFilter(TradeSamples.HeroLevel, TradeSamples.HeroLevel + 2, ERPGClass.MAGE);
        panel.ContentFiltered = true;
        panel.ThingContentFilter.ShowAvailableToggle.IsOn = false;
        int[] offered = [129, 128, 112, 113, 161, 124];
        // The counts run from 1 to 7 by the thing's number: 129 leaves 3 and is offered four
        // times, 112 leaves 0 and is offered once. Each number must be in the things table.
        panel.TabContent = new FilteredListWrapper<IThingTradeItem>(TradeSamples.ListOf(offered.Select(id => TradeSamples.Offer(on, id, id % 7 + 1))));
    }
}

/// <summary>Artefacts with all that a thing can have, for several currencies.</summary>
public sealed class MarketRichGallery : HouseGallery
{
    public override string Name => "market-rich";

    protected override void Fill(GalleryStage on, StandardContentWindowPanel mainPanel, EThingTabType tab)
    {
        var panel = mainPanel.AddPanelContent(ShopPanelContent.Build);
        panel.Keeper.ShowKeeperOf(House, "market");
        panel.ThingContentFilter.ExtendedFilter = false;
        // Five, nine and twelve qualities with one, two and three currencies. Twelve is the most
        // that Rich can set.
        ShopItemMessage[] offered = [TradeSamples.Rich(on, 5, 1), TradeSamples.Rich(on, 9, 2), TradeSamples.Rich(on, 12, 3)];
        panel.TabContent = new FilteredListWrapper<IThingTradeItem>(TradeSamples.ListOf(offered));
    }
}

/// <summary>What the hero himself has put up for sale.</summary>
public sealed class OwnOffersGallery : HouseGallery
{
    public override string Name => "market-own";
    /// <summary>
    /// With a single tab, Tab gives this one as well, so nothing else has to be overridden.
    /// </summary>
    protected override IEnumerable<int> Tabs => [(int)EThingTabType.MARKET_SELLER_OFFERS_TAB];

    protected override void Fill(GalleryStage on, StandardContentWindowPanel mainPanel, EThingTabType tab)
    {
        var panel = mainPanel.AddPanelContent(MarketOwnOffersPanelContent.Build);
        panel.Keeper.ShowKeeperOf(House, "offers");
        panel.ThingContentFilter.ExtendedFilter = false;
        int[] offered = [302, 402, 342, 126];
        // Only 402 is put up as a dozen, the others as single pieces.
        panel.TabContent = new FilteredListWrapper<IThingTradeItem>(TradeSamples.ListOf(offered.Select(id => TradeSamples.Offer(on, id, id == 402 ? 12 : 1))));
    }
}

/// <summary>What lies in the storehouse.</summary>
public sealed class StorageGallery : HouseGallery
{
    public override string Name => "storage";
    protected override int House => 17;
    public override bool AlsoLarge => true;
    /// <summary>
    /// Tabs 1 to 6. Fill takes no notice of which one is open, so the same things lie in each.
    /// </summary>
    protected override IEnumerable<int> Tabs => Enumerable.Range(1, 6);

    protected override void Fill(GalleryStage on, StandardContentWindowPanel mainPanel, EThingTabType tab)
    {
        var panel = mainPanel.AddPanelContent(StoragePanelContent.Build);
        panel.Keeper.ShowKeeperOf(House, "storage");
        panel.ThingContentFilter.ExtendedFilter = false;
        int[] kept = [128, 141, 161, 201, 203, 224, 261, 302, 313, 322, 341, 401, 403, 408, 421, 424, 441];
        // Only numbers 401 to 424 come in numbers, from 2 to 10: 401 % 9 + 2 = 7, while 424 gives
        // 3. The rest, 441 too, lie there once.
        var things = TradeSamples.ListOf(kept.Select(id => TradeSamples.Offer(on, id, id is > 400 and < 425 ? id % 9 + 2 : 1)));
        panel.TabContent = new FilteredListWrapper<IThingTradeItem>(things);
    }
}

/// <summary>One's own things, to put one of them away or up for sale.</summary>
public sealed class OwnThingsGallery : HouseGallery
{
    public override string Name => "storage-put";
    protected override IEnumerable<int> Tabs => Enumerable.Range(1, 6);
    protected override bool IsForOwnThings => true;

    /// <summary>
    /// Here the tab does count: a thing must belong to it. The remainder thins the bag to things
    /// such as 129, and leaves out 128.
    /// </summary>
    protected override void Fill(GalleryStage on, StandardContentWindowPanel mainPanel, EThingTabType tab) =>
        mainPanel.AddPanelContent(InventoryPanelContent.Build).TabContent = new(ThingSamples.Bag(thing => thing.Int("tab") == (int)tab && thing.Id % 4 == 1));
}

/// <summary>The offers of one thing at the Fair. The last ones are beyond the hero's purse.</summary>
public sealed class ProposalsGallery : DialogGallery
{
    public override string Name => "market-proposals";
    public override bool AlsoLarge => true;

    protected override IEnumerator<Wait> Open(GalleryStage on)
    {
        TradeSamples.FillPurse(on);
        // The six offers cost 92, 615, 154, 185, 1080 and 247 talls, and the purse holds 186. So
        // the last two are out of reach, and the second as well.
        on.Stage.Dialogs().ShowMarketProposalListDialog(TradeSamples.Proposals(on, 128, 6));
        yield return Wait.Seconds(0.3);
    }
}

/// <summary>How many of three? The purse has enough for one.</summary>
public sealed class BuyProposalGallery : DialogGallery
{
    public override string Name => "market-buy";

    protected override IEnumerator<Wait> Open(GalleryStage on)
    {
        TradeSamples.FillPurse(on);
        var offers = TradeSamples.Proposals(on, 128, 6);
        on.Stage.Dialogs().ShowMarketProposalListDialog(offers);
        yield return Wait.Seconds(0.3);
        // Entry 3 is the offer of three pieces at 185 talls each; with 186 in the purse one can be
        // paid, two can't. The callback does nothing, as the scene ends before anything is bought.
        var box = on.Stage.Dialogs().ShowBuyProposalBox(offers.Proposals.Content[3], (_, _) => { });
        yield return Wait.Seconds(0.3);
        // Clicks twice, which takes the count from three down to one.
        for (var i = 1; i < 3; i++) box.QuantityInputField.DecrementButton.Click();
    }
}

/// <summary>Twelve bottles, all together, for a price within the limits.</summary>
public sealed class PutOnMarketGallery : DialogGallery
{
    public override string Name => "market-sell";

    protected override IEnumerator<Wait> Open(GalleryStage on)
    {
        // The limits are those of one piece, and MaxQuantity is the dozen that the clicks below
        // have to reach.
        var dialog = on.Stage.Dialogs().ShowPutOnMarketConfirmDialog(null, ThingSamples.Describe(on, 402), new()
        {
            MaxQuantity = 12, MinPrice = new() { Talls = 14 }, CurrentPrice = new() { Talls = 28 }, MaxPrice = new() { Talls = 84, Gold = 1 },
        });
        yield return Wait.Seconds(0.3);
        // Eleven clicks lift the count from 1 to 12.
        for (var i = 1; i < 12; i++) dialog.QuantityInputField.IncrementButton.Click();
        dialog.SingleLotCheckBox.IsOn = true;
        // 300 talls for twelve are 25 for each, between the lowest 14 and the highest 84. The
        // price is put in after the count and the single lot, which it is meant for.
        dialog.TallPriceInputField.ApplyValue(300);
    }
}

/// <summary>A price beyond the limits is not taken.</summary>
public sealed class PutOnMarketWrongGallery : DialogGallery
{
    public override string Name => "market-sell-wrong";

    protected override IEnumerator<Wait> Open(GalleryStage on)
    {
        var dialog = on.Stage.Dialogs().ShowPutOnMarketConfirmDialog(null, ThingSamples.Describe(on, 124), new()
        {
            MaxQuantity = 1, MinPrice = new() { Talls = 70 }, CurrentPrice = new() { Talls = 140 }, MaxPrice = new() { Talls = 420 },
        });
        yield return Wait.Seconds(0.3);
        // The text is written as a player would type it, not through ApplyValue. 5000 is far above
        // the highest price of 420.
        dialog.TallPriceInputField.InputField.Text = "5000";
        // Confirming is what makes the dialog judge the price; the wait after it gives the answer
        // time to appear.
        dialog.MbOkButton.Click();
        yield return Wait.Seconds(0.5);
    }
}

/// <summary>The smith has named his price.</summary>
public sealed class RepairGallery : DialogGallery
{
    public override string Name => "smithy-repair";
    protected override string Place => "smithy";

    protected override IEnumerator<Wait> Open(GalleryStage on)
    {
        on.Get<IUserData>().CurrentLocationId = 13;
        // The price is handed over directly, in place of the server's answer, so there is nothing
        // to wait for.
        on.Stage.Dialogs().ShowRepairBox(onlyWorn: true, null).UpdateByPriceMessage(new() { Talls = 46 });
        // Without a yield this would not be an iterator and would have to return one.
        yield break;
    }
}

/// <summary>Three of four attempts have worked.</summary>
public sealed class CraftResultGallery : DialogGallery
{
    public override string Name => "craft-result";
    protected override string Place => "smithy";

    protected override IEnumerator<Wait> Open(GalleryStage on)
    {
        // The first item repeats the three successes as its amount, so change it together with
        // SuccessCreatedCount. The second is a gain in a profession and carries a fraction and no
        // picture.
        on.Stage.Dialogs().Show<CraftResultDialog, CraftResultDialogResponseMessage>(new()
        {
            TryCount = 4, SuccessCreatedCount = 3,
            DialogItems =
            [
                new(402, (int)EDialogDescriptionItemType.ITEM_TYPE_THING, 3, "dobrush_tea") { Frame = 1 },
                new(8, (int)EDialogDescriptionItemType.ITEM_TYPE_PROFESSION, 0.42, null),
            ],
        });
        yield return Wait.Seconds(1);
    }
}
