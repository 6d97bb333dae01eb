/*
 * Takes a hero through the shop, the Fair, the workshop and the sending of gifts, with client and
 * world running together in one Journey. GoTo moves him to a place and may open a door there, Wait
 * lets time pass until a component has appeared and settled, and Press clicks the first button
 * beneath an object. Some tests add a second player by Meet, who speaks to the world in messages
 * built by Wish and has no windows. Results are read both from the stage and from the world's Hero
 * and Fair, since a purchase must show in both.
 */
using Ostrel.Client;
using Ostrel.Client.Interface;
using Ostrel.Client.Social;
using Ostrel.Client.Things;
using Ostrel.Engine;
using Ostrel.Engine.Input;
using Ostrel.Engine.Ui;
using Ostrel.Server;
using Ostrel.Tests.Screens;

namespace Ostrel.Tests.Things;

/// <summary>A player among the houses of trade, in the whole world.</summary>
public sealed class TradeWindowTests : IDisposable
{
    private const int Fair = 18, Workshop = 461, Fur = 1101;

    private readonly Journey _journey = new();
    /// <summary>
    /// Filled at the first use of Hero and kept from then on, so that use has to come before a
    /// second hero enters the world.
    /// </summary>
    private Hero? _hero;

    public void Dispose() => _journey.Dispose();

    /// <summary>The player's, also when others have come.</summary>
    private Hero Hero => _hero ??= _journey.Hero.Hero;

    /// <summary>
    /// Waits for a component that fits, then thirty turns more, so that it is ready to be used. It
    /// is searched for again after those turns, so one that was replaced meanwhile isn't returned,
    /// and First throws if none is left.
    /// </summary>
    private T Wait<T>(Func<T, bool>? which = null) where T : Component
    {
        _journey.Until(() => _journey.All<T>().Any(which ?? (_ => true))).Turn(30);
        return _journey.All<T>().First(which ?? (_ => true));
    }

    private TradeWindowTests Press(SceneObject parent)
    {
        // Only the first button in the tree is clicked. On a thing's card that is its main action,
        // such as buying or putting on the market.
        _journey.Click(parent.GetInTree<Button>()!).Turn(10);
        return this;
    }

    private void GoTo(int place, Protocol.EObjectType? door = null)
    {
        // Counted before entering, so that the wait sees this arrival and not an earlier one.
        var arrivals = _journey.Arrivals;
        _journey.Beside.World.Part<PlacesPart>().Enter(Hero, place);
        _journey.Until(() => _journey.Arrivals > arrivals).Turn(20);
        // The door is opened only after the arrival, since it belongs to the new place.
        if (door is { } open) _journey.Get<Client.World.Doors>().Open(open)();
    }

    /// <summary>Gives the hero some fur, and opens the question at which price he sells it.</summary>
    private PutOnMarketConfirmDialog OfferFur(int count)
    {
        Hero.Things.Give(Fur, count);
        GoTo(Fair, Protocol.EObjectType.MarketSell);
        // The tabs come after the panel itself, and none can be chosen before.
        Wait<StandardContentWindowPanel>(panel => panel.Tabs.Count > 0).SetSelectedTabByTabId((int)Protocol.EThingTabType.COMPONENTS_TAB);
        _journey.Click(Wait<InventoryThingItemRenderer>(cell => cell.Data is not null));
        Press(Wait<ThingHintDialog>().ActionButtonsParent);
        return Wait<PutOnMarketConfirmDialog>();
    }

    [Fact]
    public void Beside_many_thousands_nobody_counts_hundredths()
    {
        // Small sums keep their hundredths, as 186.50 does. From 1234548.25 they are dropped, and
        // the missing 10000.5 is told as 10001, a whole number and without its sign.
        string[] told = [.. new[] { 186.5f, 1234548.25f, -10000.5f }.Select(after => Purse.Tell(_journey.Stage, after))];
        Assert.Equal([_journey.Stage.Text("gui.price.left", "186.50"), _journey.Stage.Text("gui.price.left", "1234548"), _journey.Stage.Text("gui.price.short", "10001")], told);
    }

    /// <summary>A second player at the Fair.</summary>
    private Visitor Meet()
    {
        // Read only so that _hero is set while the player is still alone.
        _ = Hero;
        var other = new Visitor(_journey.Beside.World, "Dobrawa");
        _journey.Beside.World.Part<PlacesPart>().Enter(other.Hero, Fair);
        return other;
    }

    /// <summary>
    /// Stands for a click on a button of a card, as the second player has no client to make it. The
    /// price matters when something is put on the market. For buying it stays zero.
    /// </summary>
    private static ThingContextActionRequestMessage Wish(int id, Protocol.EThingActionButton button, Protocol.EThingContextWindow window, int quantity, float price = 0) =>
        new() { Id = id, ButtonId = (int)button, WindowId = (int)window, Quantity = quantity, Cash = new() { Talls = price } };

    /// <summary>All kinds can be chosen; the world refuses those that aren't for this hero.</summary>
    [Fact]
    public void The_way_to_an_artefact_leads_on_after_a_refusal()
    {
        // The level and crystals are given before the client signs in again, so it starts out
        // knowing them.
        _journey.SignInAgain(static hero =>
        {
            hero.Level = 8;
            hero.Earn(new(Crystals: 8));
        });
        GoTo(Workshop);
        // The button may be there before it can be used, so both are waited for.
        _journey.Until(() => _journey.All<Client.World.BottomPanelButton>() is [{ Button.Usable: true }, ..]);
        _journey.All<Client.World.BottomPanelButton>()[0].Button.Click(); // another window asks about the new level
        var wizard = Wait<CreateArtDialog>();
        // This kind is refused with a message box. Afterwards the wizard must hold no artefact,
        // and must still let another kind be chosen.
        Choose(Protocol.EThingSubType.KNUCKLEDUSTER);
        Wait<MessageBox>().MbOkButton.Click();
        _journey.Turn(60);
        Assert.Null(wizard.ArtefactInfo);

        Choose(Protocol.EThingSubType.RING);
        // Closed before the answer about the ring can come. The wizard opened next must not take
        // that late answer for its own.
        wizard.Close();
        _journey.All<Client.World.BottomPanelButton>()[0].Button.Click();
        _journey.Turn(30); // the answer comes when nothing is chosen yet
        // The variable is set anew because Choose and Item read it. Otherwise they would go on
        // working on the closed wizard.
        wizard = Wait<CreateArtDialog>();
        Assert.Null(wizard.ArtefactInfo);

        Choose(Protocol.EThingSubType.RING);
        _journey.Until(() => wizard.ArtefactInfo is not null).Turn(10);
        wizard.ChangeArtParamsPanel.Inputs.Single(static input => input.Quality.Name == "WhiteMagicProtection").Input.ValueInputField.Text = "8";
        // The eight points of protection use up all there were to spend.
        Assert.Equal(0, wizard.ArtefactInfo!.PointsCount);
        _journey.Stage.Find("NameInput")!.Get<TextField>()!.Text = "Ring of Patience";
        wizard.NextStepButton.Click();
        Wait<PriceConfirmMessageBox>().MbOkButton.Click();
        // The name typed in the wizard must have reached the world, as the name of the new thing's
        // kind.
        _journey.Until(() => Hero.Things.Pieces.Any(piece => _journey.Beside.World.Kinds[piece.Thing].Name("en") == "Ring of Patience"));

        void Choose(Protocol.EThingSubType kind)
        {
            Item(kind).Toggle.IsOn = true;
            wizard.NextStepButton.Click();
        }

        ArtThingItem Item(Protocol.EThingSubType kind) => wizard.SelectThingSubtypePanel.Items.Single(item => item.ThingSubtype == kind);
    }

    /// <summary>Another world may teach spells where this one has a shop.</summary>
    [Fact]
    public void A_keeper_is_shown_only_where_he_has_a_greeting()
    {
        const int town = 2;
        Assert.Equal("An honest price. Give or take a tuppence.", WordsIn("shop"));
        // In the same town the house without a greeting must leave the words empty, rather than
        // show a missing text.
        Assert.Equal("", WordsIn("magic"));

        string WordsIn(string house)
        {
            var keeper = HouseKeeper.Build(_journey.Stage.CreateFlat("Keeper"));
            keeper.ShowKeeperOf(town, house);
            return keeper.Object.Child("Words")!.Get<Label>()!.Text;
        }
    }

    [Fact]
    public void A_seller_sees_what_he_gets_and_what_is_gone()
    {
        // Five pieces at three talls each, sold singly, so the row starts at 15. Once the visitor
        // has bought two, three are left for 9.
        var offer = _journey.Beside.World.Part<FairPart>().Fair.Offer(Hero, Hero.Things.Give(Fur, 5).Id, 5, 3, together: false);
        GoTo(Fair, Protocol.EObjectType.MarketOwnOffers);
        Assert.Equal(15f, Wait<ShopThingItemRenderer>(row => row.Data is not null).Data!.Price!.Talls);
        Meet().Say(CONTEXT_ACTION_REQUEST, Wish(offer.Id, Protocol.EThingActionButton.BUY, Protocol.EThingContextWindow.DEFAULT_WINDOW_BY_LOCATION, 2));
        _journey.Until(() => _journey.All<ShopThingItemRenderer>().Any(row => row.Data is { Quantity: 3, Price.Talls: 9 }));
    }

    [Fact]
    public void Silver_that_comes_while_offers_are_read_can_be_spent_at_once()
    {
        var other = Meet();
        // Three furs at 4.4 talls cost 13.2 together, the very sum the hero earns later.
        other.Say(CONTEXT_ACTION_REQUEST, Wish(other.Hero.Things.Give(Fur, 3).Id, Protocol.EThingActionButton.PUT_ON_MARKET, Protocol.EThingContextWindow.WINDOW_PUT_ON_MARKET, 3, price: 4.4f));
        // He pays away all he has, so that at first he can't afford even one.
        Hero.Pay(new(Silver: Hero.Money.Talls));
        GoTo(Fair, Protocol.EObjectType.MarketBuy);
        Wait<StandardContentWindowPanel>(panel => panel.Tabs.Count > 0).SetSelectedTabByTabId((int)Protocol.EThingTabType.COMPONENTS_TAB);
        var all = Wait<Grid<IThingTradeItem>>(static grid => grid.DataProvider?.All.Any(static item => item.Id == Fur) == true);
        // The fur is brought into view first, because the next step needs a row on the stage to
        // click.
        all.Reveal(all.DataProvider!.All.First(static item => item.Id == Fur));
        _journey.Click(Wait<ShopThingItemRenderer>(row => row.Data?.Id == Fur).Icon);
        Press(Wait<ThingHintDialog>().ActionButtonsParent);
        // This row is kept through the rest of the test: its colour has to change in place,
        // without the list being opened again.
        var row = Wait<MarketProposalListItemRowItemRenderer>(row => row.Data?.SellerLogin == "Dobrawa");
        var refused = _journey.Stage.Service<Skin>().Tone("refused");
        // A price he can't pay is written in the tone for what is refused.
        Assert.Equal(refused, row.TallPrice.Text.Style.Colour);
        _journey.Beside.World.Post(() => Hero.Earn(new(Silver: 13.2m)));
        _journey.Until(() => row.TallPrice.Text.Style.Colour != refused).Turn(5).Push(Key.Tab).Turn(5);
        var keys = _journey.Stage.Service<PointerSystem>().Keys;
        Assert.Equal(row.BuyButton.Object.Name, keys.Focused?.Name); // the button that the list is for, though one can also sell fur there
        keys.Focus(row.BuyButton.Object);
        _journey.Push(Key.Enter).Turn(5);
        var box = Wait<PriceQuantityConfirmMessageBox>();
        _journey.Client.Hand!.Write("2");
        // Two are bought first, for 8.8, which leaves 4.4. The second purchase types no amount and
        // takes the one that remains, so the purse ends at exactly zero.
        _journey.Turn(5).Click(box.MbOkButton).Until(() => Hero.Things.Count(Fur) == 2).Turn(30).Click(row.BuyButton).Turn(5);
        _journey.Click(Wait<PriceQuantityConfirmMessageBox>().MbOkButton).Until(() => Hero.Things.Count(Fur) == 3);
        Assert.Equal(0, Hero.Money.Talls);
    }

    [Fact]
    public void A_gift_that_lacks_gold_keeps_its_words()
    {
        const int alda = 9001;
        _journey.Stage.ResolveController<SendGiftController>()!.OpenDialog(new(alda, "Alda"));
        _journey.Click(Wait<SendGiftItemRenderer>());
        Wait<SendGiftConfirmationDialog>().InputField.Text = "For the sandwiches";
        // The first Escape closes the question with the words in it, the second the list of gifts.
        // The words must outlast both.
        _journey.Push(Key.Escape).Turn(30).Push(Key.Escape).Until(() => _journey.All<SendGiftDialog>().Length == 0);
        _journey.Stage.ResolveController<SendGiftController>()!.OpenDialog(new(alda, "Alda"));
        _journey.Click(Wait<SendGiftItemRenderer>());
        Assert.Equal("For the sandwiches", Wait<SendGiftConfirmationDialog>().GetText());
        _journey.Click(_journey.All<SendGiftConfirmationDialog>().Single().MbOkButton);
        // Sending without enough gold leads to a question, and declining it must not cost him the
        // words either.
        _journey.Click(Wait<ConfirmMessageBox>().MbCancelButton).Turn(60).Click(_journey.All<SendGiftItemRenderer>()[0]);
        Assert.Equal("For the sandwiches", Wait<SendGiftConfirmationDialog>().GetText());
        // The gold arrives while the dialog is open, and the next attempt must count it without a
        // reopening.
        _journey.Beside.World.Post(() => Hero.Earn(new(Gold: 100)));
        _journey.Turn(30).Client.Hand!.Type("For the soup"); // the old words are selected, so that typing replaces them
        _journey.Turn(2);
        Assert.Equal("For the soup", _journey.All<SendGiftConfirmationDialog>().Single().GetText());
        _journey.Click(_journey.All<SendGiftConfirmationDialog>().Single().MbOkButton).Until(() => _journey.All<SendGiftDialog>().Length == 0);
        Assert.True(_journey.Stage.Says("Alda has your gift now"));
    }

    [Fact]
    public void What_a_shop_marks_is_bought_and_then_marked_no_more()
    {
        _journey.Click("shop");
        Wait<ShopPanelContent>();
        _journey.Click(_journey.All<TabPanel>().Single().GetTab((int)Protocol.EThingTabType.HANDS_ARMOR_TAB)!);
        // The mark tells which thing to buy, so the test depends on no particular one.
        var row = Wait<ShopThingItemRenderer>(row => row.Data?.ShowNotificationIcon == true);
        var (thing, silver) = (row.Data!.Id, Hero.Money.Talls);
        _journey.Click(row.Icon);
        Press(Wait<ThingHintDialog>().ActionButtonsParent);
        _journey.Until(() => Hero.Things.Count(thing) == 1 && _journey.All<ThingHintDialog>().Length == 0);
        Assert.True(Hero.Money.Talls < silver && _journey.Stage.Says("messages.shop.buysuccess"));
        // The row for the same thing must lose its mark while the shop stays open.
        _journey.Until(() => _journey.All<ShopThingItemRenderer>().Any(row => row.Data is { ShowNotificationIcon: false } data && data.Id == thing));
        // Neither the mark nor its removal may ask for another card.
        Assert.Equal(1, _journey.Asked(nameof(BaseRequest.CONTEXT_THING_HINT_REQUEST))); // for the card
    }

    [Fact]
    public void What_was_just_bought_for_ever_is_not_offered_as_new()
    {
        const int lantern = 425;
        _journey.SignInAgain(static hero => hero.Learn(600));
        _journey.Get<Client.World.Doors>().Open(Protocol.EObjectType.Shop)();
        Wait<ShopPanelContent>();
        _journey.Click(_journey.All<TabPanel>().Single().GetTab((int)Protocol.EThingTabType.TRAVEL_TAB)!);
        _journey.Click(Wait<ShopThingItemRenderer>(row => row.Data?.Id == lantern).Icon);
        Press(Wait<ThingHintDialog>().ActionButtonsParent);
        // Besides the purchase itself, the shop must say that he has the lantern and needs no
        // second.
        _journey.Until(() => Hero.Things.Count(lantern) == 1 && _journey.Stage.Says("You have one already. It doesn't wear out."));
    }

    [Fact]
    public void An_amount_is_typed_without_a_click_into_its_field()
    {
        const int tonic = 401;
        // Enough silver for a dozen, so that a lack of money can't be what limits the amount.
        Hero.Earn(new(Silver: 5000));
        _journey.Get<Client.World.Doors>().Open(Protocol.EObjectType.Shop)();
        Wait<ShopPanelContent>();
        _journey.Click(_journey.All<TabPanel>().Single().GetTab((int)Protocol.EThingTabType.COMBAT_USED_TAB)!);
        // He may own some tonics already, so the gain is measured and not the total.
        var had = Hero.Things.Count(tonic);
        _journey.Click(Wait<ShopThingItemRenderer>(row => row.Data?.Id == tonic).Icon);
        Wait<ThingHintDialog>();
        // The typed digits must replace the amount that stands there. Added behind a 1 they would
        // make 112.
        _journey.Turn(30).Client.Hand!.Write("12");
        _journey.Turn(5).Push(Key.Enter).Until(() => Hero.Things.Count(tonic) == had + 12);
    }

    /// <summary>A level comes with time, another class never does.</summary>
    [Fact]
    public void Whoever_buys_what_was_made_for_another_class_is_told_so_first()
    {
        const int bow = 101;
        _journey.Click("shop");
        Wait<ShopThingItemRenderer>();
        // Things of all classes are let in and the limit to what he can use is lifted, as the bow
        // would otherwise be missing from the rows.
        var filter = _journey.All<ShopThingFilterPanel>().Single();
        (filter.AllClassesToggle.IsOn, filter.ShowAvailableToggle.IsOn) = (true, false);
        _journey.Click(Wait<ShopThingItemRenderer>(row => row.Data?.Id == bow).Icon);
        Press(Wait<ThingHintDialog>().ActionButtonsParent);
        Wait<ConfirmMessageBox>();
        Assert.True(_journey.Stage.Says("messages.shop.buy_canuse_item_confirm_msg"));
        // The question alone buys nothing. It is left unanswered here.
        Assert.Equal(0, Hero.Things.Count(bow));
    }

    [Fact]
    public void A_heap_is_sold_in_part_and_the_rest_stays_in_the_bag()
    {
        // Seven furs are split: four go to the Fair and three stay.
        var box = OfferFur(7);
        box.QuantityInputField.ValueInputField.Text = "4";
        // A comma is typed, and it must be read as the decimal sign: 2.5 talls, not 25.
        box.TallPriceInputField.InputField.Text = "2,5";
        _journey.Click(box.MbOkButton);
        _journey.Until(() => Hero.Things.Count(Fur) == 3).Turn(20);
        Assert.Equal(3, _journey.All<InventoryThingItemRenderer>().Single(cell => cell.Data is not null).Data!.Quantity);
        // Only this hero's offers are looked at, and Single demands that the four furs make one
        // offer, priced by the piece.
        Assert.Equal((4, 2.5m), _journey.Beside.World.Part<FairPart>().Fair.Offers.Where(offer => offer.Seller == Hero.UserId).Select(offer => (offer.Piece.Quantity, offer.Price)).Single());
    }

}
