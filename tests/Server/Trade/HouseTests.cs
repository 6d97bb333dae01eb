/*
 * Drives the shop, the storehouse, the tower, the Fair, the smithy and the workshop through client
 * messages, and compares the answers with the hero's things and purse. Act and Look send a request
 * and return the typed answer; they don't move the hero, so a test calls GoTo first unless it
 * begins in the shop where a new hero can buy at once. Open builds a world on the file of the
 * test, so calling it a second time shows what would be left after a crash. The hero starts with
 * 30 silver, from which the expected sums are reckoned.
 */
using Ostrel.Server;
using Transport.Messages.Requests.Artworkshop;
using Transport.Messages.Requests.Things;
using Transport.Messages.Requests.Things.Actions;
using Transport.Messages.Responses.Artworkshop;
using Transport.Messages.Responses.Things.Actions;
using Transport.Messages.Responses.Things.Shop;

namespace Ostrel.Tests.Trade;

/// <summary>The houses of trade as a client meets them.</summary>
public sealed class HouseTests : IDisposable
{
    private const int Smithy = 13, Tower = 16, Workshop = 461, Storehouse = 17, Fair = 18, Tonic = 401, Gloves = 223, Toll = 143, Fur = 1101;

    /// <summary>
    /// Each test has a folder of its own, so tests can't load each other's worlds, and Dispose can
    /// delete it whole.
    /// </summary>
    private readonly string _file = Path.Combine(Path.GetTempPath(), Guid.NewGuid().ToString(), "world.json");
    private readonly World _world;
    private readonly Visitor _visitor;

    public HouseTests()
    {
        _world = Open();
        _visitor = new(_world);
    }

    public void Dispose() => Directory.Delete(Path.GetDirectoryName(_file)!, recursive: true);

    private Hero Hero => _visitor.Hero;

    private World Open()
    {
        var world = new World(new HandClock(), _ => { }, _file, new LoadedDice());
        world.AddAll();
        return world;
    }

    private void GoTo(int place) => _world.Part<PlacesPart>().Enter(Hero, place);

    /// <summary>
    /// Returns the answer to one click on a thing. Without a price Cash stays null, as in requests
    /// that have nothing to do with selling at the Fair.
    /// </summary>
    private ThingContextActionResponseMessage Act(
        int id, EThingActionButton button, EThingContextWindow window = EThingContextWindow.DEFAULT_WINDOW_BY_LOCATION, int quantity = 1, EThingTabType tab = 0, float? price = null) =>
        _visitor.Ask<ThingContextActionResponseMessage>(CONTEXT_ACTION_REQUEST, new ThingContextActionRequestMessage
        {
            Id = id, ButtonId = (int)button, WindowId = (int)window, TabId = (int)tab, Quantity = quantity, Cash = price is null ? null : new() { Talls = price },
        }, THING_CONTEXT_ACTION_RESPONSE);

    /// <summary>
    /// The caller names the expected answer because shop, storehouse and Fair each send their
    /// contents under a different message number.
    /// </summary>
    private ShopTabContentResponseMessage Look(EThingTabType tab, short answer, EThingContextWindow window = EThingContextWindow.DEFAULT_WINDOW_BY_LOCATION) =>
        _visitor.Ask<ShopTabContentResponseMessage>(GET_TAB_CONTENT_REQUEST, new GetTabContentRequestMessage((int)tab) { WindowId = (int)window }, answer);

    [Theory]
    [InlineData(425, EThingTabType.TRAVEL_TAB, true)] // a lantern
    [InlineData(501, EThingTabType.RECIPE_TAB, true)]
    [InlineData(422, EThingTabType.TRAVEL_TAB, false)] // a scroll
    public void A_shop_says_what_one_has_for_ever(int thing, EThingTabType tab, bool isEnough)
    {
        Hero.Things.Give(thing);
        // The thing is given first, since the remark is about what the hero owns. The scroll shows
        // the other side: owning one is no reason not to buy more.
        Assert.Equal(isEnough, Look(tab, SHOP_STORE_CONTENT_RESPONSE).Items.Find(item => item.ThingInfo!.ThingId == thing)!.ThingInfo!.Description!.Contains("already. It doesn't wear out", StringComparison.Ordinal));
    }

    [Fact]
    public void A_shop_marks_what_is_better_than_the_heros_own_until_he_has_it()
    {
        // 1 in NotificationIcon is the mark. The gloves must also show what armor they would add.
        Assert.Equal((true, true), (IsMarked(Gloves), Row(Gloves).ThingInfo!.AddedParams!.Armor > 0));
        Act(Gloves, EThingActionButton.BUY);
        Assert.False(IsMarked(Gloves));

        // Asks the shop anew at each call, so the check after the purchase sees the changed row.
        ShopItemMessage Row(int thing) => Look(EThingTabType.HANDS_ARMOR_TAB, SHOP_STORE_CONTENT_RESPONSE).Items.Find(item => item.ThingInfo!.ThingId == thing)!;
        bool IsMarked(int thing) => Row(thing).NotificationIcon == 1;
    }

    /// <summary>The best that fits comes first, then what is for higher levels.</summary>
    [Fact]
    public void What_can_be_worn_stands_in_the_order_of_its_use()
    {
        // A middling level, so that the list can hold both weapons he can use and weapons he
        // can't.
        Hero.Level = 4;
        (bool CanUse, int Level)[] rows = [.. Look(EThingTabType.WEAPON_TAB, SHOP_STORE_CONTENT_RESPONSE).Items.Select(static row => (row.CanUse == 0, row.ThingInfo!.Level ?? 0))];
        // CanUse is 0 for what he can use. Those rows come by falling level, the others by rising
        // level: at level 4 for instance 4, 3, 1 and then 5, 7. The sort is stable, so rows of
        // equal level keep the order of the answer and can't fail the test.
        Assert.Equal(rows.OrderByDescending(static row => row.CanUse).ThenBy(static row => row.CanUse ? -row.Level : row.Level), rows);
        // Without a usable row, half of the order would go unchecked.
        Assert.Contains(rows, static row => row.CanUse);
    }

    [Fact]
    public void A_shop_sells_what_it_has_to_whoever_can_pay()
    {
        // The price is read from the shop's own list, so the sum below shows that he pays what he
        // was told.
        var gloves = Look(EThingTabType.HANDS_ARMOR_TAB, SHOP_STORE_CONTENT_RESPONSE).Items.Find(item => item.ThingInfo!.ThingId == Gloves)!;
        Assert.True(Act(Gloves, EThingActionButton.BUY, quantity: 2).Success);
        Assert.Equal((2, 30m - 2 * (decimal)gloves.Price!.Talls!), (Hero.Things.Count(Gloves), Hero.Money.Talls));

        // Sent with Say, because a lack of money is answered by another type of message than Act
        // waits for.
        _visitor.Say(CONTEXT_ACTION_REQUEST, new ThingContextActionRequestMessage { Id = Gloves, ButtonId = (int)EThingActionButton.BUY, WindowId = -105, Quantity = 3 });
        Assert.Single(_visitor.Heard<Transport.Messages.Responses.Payments.InsufficientCashResponseMessage>(INSUFFICIENT_CASH_RESPONSE));
        Assert.False(Act(Toll, EThingActionButton.BUY).Success); // only on Herring Quay
        GoTo(Storehouse);
        Assert.False(Act(Gloves, EThingActionButton.BUY).Success);
        // None of the three refused purchases left any gloves behind.
        Assert.Equal(2, Hero.Things.Count(Gloves));
    }

    /// <summary>The program may end at any moment: what has been told is true afterwards, and nothing is there twice.</summary>
    [Fact]
    public void What_is_put_away_is_there_once_even_after_a_crash()
    {
        GoTo(Storehouse);
        var heap = Hero.Things.Give(Tonic, 5);
        Assert.True(Act(heap.Id, EThingActionButton.PUT_TO_BOX, EThingContextWindow.WINDOW_PUT_THINGS_IN_BOX, quantity: 3).Success);
        var stored = Assert.Single(Look(EThingTabType.COMBAT_USED_TAB, BOX_TAB_RESPONSE).Items);
        Assert.Equal((Tonic, 3), (stored.ThingInfo!.ThingId, stored.Quantity));
        // The storehouse row keeps its id, and the change reports the 2 that remain, not the 1
        // taken out.
        var change = Act(stored.ShopItemId!.Value, EThingActionButton.GET_FROM_BOX, quantity: 1, tab: EThingTabType.COMBAT_USED_TAB).ChangesInTab.Single();
        Assert.Equal((stored.ShopItemId, 2), (change.Id, change.Quantity));

        var again = Open(); // while the first world goes on
        var hero = again.HeroOf(Hero.UserId)!;
        // 5 - 3 + 1 = 3 are with the hero and 2 in the storehouse, still 5 in all. The new world
        // can know this only from the file.
        Assert.Equal((3, 2), (hero.Things.Count(Tonic), StorehouseWindow.Of(hero).Count(Tonic)));
    }

    [Fact]
    public void A_spell_is_learned_once_and_none_above_ones_level()
    {
        const int broth = 14, suddenWeather = 13;
        Hero.Level = 1;
        GoTo(Tower);
        Assert.Equal("This spell can be learned from level 5 on", Act(suddenWeather, EThingActionButton.LEARN_MAGIC).ErrorMessage);
        // A quantity of 0 tells the client that the spell is no longer there to be learned.
        Assert.Equal(0, Act(broth, EThingActionButton.LEARN_MAGIC).ChangesInTab.Single().Quantity);
        Assert.Contains(broth, Hero.Spells);
        Assert.False(Act(broth, EThingActionButton.LEARN_MAGIC).Success);
        // Read after the second attempt, so it also shows that the refusal took no money: 19.6 was
        // paid once.
        Assert.Equal(10.4m, Hero.Money.Talls); // of 30: people know a fellow in every shop
        Hero.Level = 5;
        Hero.Earn(new(Silver: 100));
        Assert.True(Act(suddenWeather, EThingActionButton.LEARN_MAGIC).Success);
        // A new spell must go to the end of the list, as its position decides the key.
        Assert.Equal([broth, suddenWeather], Hero.Spells.TakeLast(2)); // the keys for the first one are the same as before
    }

    [Fact]
    public void Ones_own_offer_is_seen_by_others_and_comes_back()
    {
        GoTo(Fair);
        var heap = Hero.Things.Give(Fur, 9);
        // NaN is neither below nor above any limit and has no decimal form, so it needs a refusal
        // of its own.
        Assert.False(Act(heap.Id, EThingActionButton.PUT_ON_MARKET, EThingContextWindow.WINDOW_PUT_ON_MARKET, price: float.NaN).Success);
        Assert.True(Act(heap.Id, EThingActionButton.PUT_ON_MARKET, EThingContextWindow.WINDOW_PUT_ON_MARKET, quantity: 4, price: 2.5f).Success);
        // The seller finds the offer among his own, and its id there is the one by which others
        // buy it.
        var own = Look(EThingTabType.MARKET_SELLER_OFFERS_TAB, MARKET_CONTENT_RESPONCE, EThingContextWindow.WINDOW_TARVO3D_MARKET_SELLER_OFFERS).Items.Single();
        var other = new Visitor(_world, "Dobrawa");
        _world.Part<PlacesPart>().Enter(other.Hero, Fair);
        var bought = other.Ask<ThingContextActionResponseMessage>(CONTEXT_ACTION_REQUEST,
            new ThingContextActionRequestMessage { Id = own.ShopItemId!.Value, ButtonId = (int)EThingActionButton.BUY, WindowId = -105, Quantity = 1 }, THING_CONTEXT_ACTION_RESPONSE);
        Assert.True(bought.Success);
        // One of the 4 is sold, so 3 can come back.
        Assert.True(Act(own.ShopItemId.Value, EThingActionButton.REMOVE_FROM_SALE, EThingContextWindow.WINDOW_TARVO3D_MARKET_SELLER_OFFERS, quantity: 3).Success);
        // 9 - 4 + 3 = 8 furs for the seller, 1 for the buyer, and 30 + 2.5 silver.
        Assert.Equal((8, 1, 32.5m), (Hero.Things.Count(Fur), other.Hero.Things.Count(Fur), Hero.Money.Talls));
    }

    /// <summary>
    /// Both offers ask 12 for each fur, but of the lot one can't buy less than all 4, so its row
    /// must say 48.
    /// </summary>
    [Theory]
    [InlineData(true, 48, "Sold together only: 4")]
    [InlineData(false, 12, "")]
    public void The_Fair_names_the_least_that_one_really_pays(bool together, float price, string words)
    {
        GoTo(Fair);
        var heap = Hero.Things.Give(Fur, 4);
        Assert.True(_visitor.Ask<ThingContextActionResponseMessage>(CONTEXT_ACTION_REQUEST, new ThingContextActionRequestMessage
        {
            Id = heap.Id, ButtonId = (int)EThingActionButton.PUT_ON_MARKET, WindowId = (int)EThingContextWindow.WINDOW_PUT_ON_MARKET, Quantity = 4, Cash = new() { Talls = price }, SingleLot = together,
        }, THING_CONTEXT_ACTION_RESPONSE).Success);
        // Buys up the furs of the locals, whose prices could otherwise stand in the row. ToArray
        // is needed because buying changes the offers while the loop goes through them.
        foreach (var local in _world.Part<FairPart>().Fair.Offers.Where(offer => offer.Seller != Hero.UserId && offer.Piece.Thing == Fur).ToArray())
            _world.Part<FairPart>().Fair.Buy(Rich(), local.Id, local.Piece.Quantity);
        var other = new Visitor(_world, "Dobrawa");
        _world.Part<PlacesPart>().Enter(other.Hero, Fair);
        var row = other.Ask<ShopTabContentResponseMessage>(GET_TAB_CONTENT_REQUEST,
            new GetTabContentRequestMessage((int)EThingTabType.COMPONENTS_TAB) { WindowId = (int)EThingContextWindow.DEFAULT_WINDOW_BY_LOCATION }, MARKET_CONTENT_RESPONCE).Items.Single(item => item.ThingInfo!.ThingId == Fur);
        Assert.Equal((price, 4), (row.Price!.Talls, row.Quantity));
        Assert.StartsWith(words, row.ThingInfo!.Description);

        Hero Rich()
        {
            // A separate hero pays, so the purses and things of the seller and of the other
            // visitor stay as they were.
            var hero = new Visitor(_world, "Midas").Hero;
            hero.Earn(new(Silver: 100000));
            return hero;
        }
    }

    [Fact]
    public void The_smith_mends_for_what_he_has_said()
    {
        GoTo(Smithy);
        BooleanStringMessage Mend(bool onlyWorn) => _visitor.Ask<BooleanStringMessage>(REPAIR_ALL_THINGS_REQUEST, new SingleBoolMessage(onlyWorn), REPAIR_ALL_THINGS_RESPONSE);
        // Nothing is worn yet, so there is nothing to mend.
        Assert.False(Mend(onlyWorn: false).Success);
        Hero.Body.WearOut(5);
        // Asked before the mending, since the price depends on the wear.
        var price = _visitor.Ask<SystemPriceResponseMessage>(SYSTEM_PRICE_REQUEST, new SingleIntMessage((int)Client.EPriceKey.RepairWearedThings), SYSTEM_PRICE_RESPONSE).Talls;
        Assert.True(Mend(onlyWorn: true).Success);
        Assert.Equal(30m - (decimal)price!.Value, Hero.Money.Talls);
        // Wear counts down from the value of the kind, so being equal to it means as good as new.
        Assert.All(Hero.Body.All, piece => Assert.Equal(_world.Kinds[piece.Thing].Wear, piece.Wear));
    }

    [Fact]
    public void An_artefact_takes_all_points_and_grows_with_its_owner()
    {
        GoTo(Workshop);
        Hero.Level = 9;
        Hero.Earn(new(Crystals: 20));
        var info = _visitor.Ask<ArtefactInfoResponseMessage>(ARTEFACT_INFO_REQUEST, new ThreeIntMessage(1, (int)EThingSubType.STAFF, 7), ARTEFACT_INFO_RESPONSE);
        // At level 7 a staff has 14 points to spend, at most 3 on one property and none on armor,
        // and costs 7 crystals.
        Assert.Equal((14, 3, 7, 0, 15, 24), (info.PointsCount, info.MaxPointsByParam, info.ArtCrystalCost, info.MaxPointsByArmor, info.MinDamage, info.MaxDamage));

        var plan = new ArtefactCreateRequestMessage((int)EThingSubType.STAFF, 7, false) { Name = "Last Word", Intelligence = 3, Wmp = 1 };
        // Sends the plan as it is at that moment, so changes to it between two orders add up.
        BooleanStringMessage Order(short request, short answer) => _visitor.Ask<BooleanStringMessage>(request, plan, answer);
        Assert.False(Order(ARTEFACT_CREATE_REQUEST, ARTEFACT_CREATE_RESPONSE).Success); // three points are left
        // One point of luck takes up the three that were left, and the order goes through.
        plan.Luck = 1;
        Assert.True(Order(ARTEFACT_CREATE_REQUEST, ARTEFACT_CREATE_RESPONSE).Success);
        // The artefact is a kind of its own with the name from the order, by which it is found
        // here.
        var piece = Hero.Things.Pieces.Single(one => _world.Kinds[one.Thing].Name("ru") == "Last Word");
        // 20 - 7 = 13 crystals are left, so the refused order before it was free.
        Assert.Equal((13, 3), (Hero.Money.ArtCrystals, _world.Kinds[piece.Thing].Gives["intelligence"]));

        (plan.Level, plan.InventoryId, plan.Intelligence, plan.Wmp, plan.Luck) = (9, piece.Id, 4, 3, null);
        Assert.True(Order(ARTEFACT_UPDATE_REQUEST, ARTEFACT_UPDATE_RESPONSE).Success);
        // The same piece is now of level 9, and the change took 4 crystals, 13 - 9.
        Assert.Equal((9, 9, 4), (Hero.Money.ArtCrystals, _world.Kinds[piece.Thing].Level, _world.Kinds[piece.Thing].Gives["intelligence"]));
        Assert.Contains("already", Order(ARTEFACT_RESHOE_REQUEST, ARTEFACT_RESHOE_RESPONSE).Message); // an order that changes nothing is refused, and costs nothing
        (plan.Wmp, plan.Bmp) = (null, 3);
        Assert.True(Order(ARTEFACT_RESHOE_REQUEST, ARTEFACT_RESHOE_RESPONSE).Success);
        // From 9 to 5 is the price of one change, which confirms that the refused one was free.
        // Bmp in the plan becomes ward_black in the kind.
        Assert.Equal((5, 3), (Hero.Money.ArtCrystals, _world.Kinds[piece.Thing].Gives["ward_black"]));
        var again = Open();
        // The kind made to order must be saved with the world, or the piece would point to nothing
        // after a restart. Its name is the same in both languages.
        Assert.Equal("Last Word", again.Kinds[again.HeroOf(Hero.UserId)!.Things.Find(piece.Id)!.Thing].Name("en"));
    }
}
