using Ostrel.Client.Interface;
using Ostrel.Client.Things;
using Ostrel.Engine;
using Ostrel.Engine.Ui;
using Ostrel.Server;
using Ostrel.Tests.Screens;

namespace Ostrel.Tests.Things;

/// <summary>A player among the houses of trade, in the whole world.</summary>
public sealed class TradeWindowTests : IDisposable
{
    private const int Fair = 18, Fur = 1101;

    private readonly Journey _journey = new();

    public void Dispose() => _journey.Dispose();

    private Hero Hero => _journey.Hero.Hero;

    private T[] All<T>() where T : Component
    {
        List<T> found = [];
        foreach (var root in _journey.Stage.Roots) root.GetAllInTree(found);
        return [.. found.Where(one => one.Object.ActiveInTree)];
    }

    private T Wait<T>(Func<T, bool>? which = null) where T : Component
    {
        _journey.Until(() => All<T>().Any(which ?? (_ => true))).Turn(30);
        return All<T>().First(which ?? (_ => true));
    }

    private TradeWindowTests Press(SceneObject parent)
    {
        _journey.Click(parent.GetInTree<Button>()!).Turn(10);
        return this;
    }

    [Fact]
    public void What_a_shop_shows_is_compared_and_bought()
    {
        _journey.Click("shop");
        var row = Wait<ShopThingItemRenderer>(row => row.Data?.Comparison is not null);
        var (thing, silver) = (row.Data!.Id, Hero.Money.Talls);
        _journey.Click(row.Icon);
        Press(Wait<ThingHintDialog>().ActionButtonsParent);
        _journey.Until(() => Hero.Things.Count(thing) == 1 && All<ThingHintDialog>().Length == 0);
        Assert.True(Hero.Money.Talls < silver && _journey.Stage.Says("messages.shop.buysuccess"));
    }

    [Fact]
    public void Whoever_has_outgrown_a_shop_still_sees_the_best_of_it()
    {
        _journey.SignInAgain(hero => hero.Learn(8000));
        _journey.Get<Client.World.Doors>().Open(Protocol.EObjectType.Shop)();
        Wait<ShopThingItemRenderer>(row => row.Data?.ThingInfo?.Level == 4);
        Assert.Equal("4", All<ShopThingFilterPanel>().Single().MinLevelInputField.Text);
    }

    [Fact]
    public void A_heap_is_sold_in_part_and_the_rest_stays_in_the_bag()
    {
        Hero.Things.Give(Fur, 7);
        _journey.Beside.World.Part<PlacesPart>().Enter(Hero, Fair);
        _journey.Until(() => _journey.Arrivals == 2).Turn(20);
        _journey.Get<Client.World.Doors>().Open(Protocol.EObjectType.MarketSell)();
        Wait<StandardContentWindowPanel>(panel => panel.Tabs.Count > 0).SetSelectedTabByTabId((int)Protocol.EThingTabType.COMPONENTS_TAB);
        _journey.Click(Wait<InventoryThingItemRenderer>(cell => cell.Data is not null));
        Press(Wait<ThingHintDialog>().ActionButtonsParent);
        var box = Wait<PutOnMarketConfirmDialog>();
        box.QuantityInputField.ValueInputField.Text = "4";
        box.TallPriceInputField.InputField.Text = "2,5";
        _journey.Click(box.MbOkButton);
        _journey.Until(() => Hero.Things.Count(Fur) == 3).Turn(20);
        Assert.Equal(3, All<InventoryThingItemRenderer>().Single(cell => cell.Data is not null).Data!.Quantity);
        Assert.Equal((4, 2.5m), _journey.Beside.World.Part<FairPart>().Fair.Offers.Where(offer => offer.Seller == Hero.UserId).Select(offer => (offer.Piece.Quantity, offer.Price)).Single());
    }
}
