using Ostrel.Client;
using Ostrel.Client.Interface;
using Ostrel.Client.Things;
using Ostrel.Engine;
using Ostrel.Engine.Ui;
using Ostrel.Server;
using Ostrel.Tests.Screens;

namespace Ostrel.Tests.Things;

/// <summary>A player among his things, in the whole world.</summary>
public sealed class BagWindowTests : IDisposable
{
    private const int BetterStaff = 128, Scrap = 1108;

    private readonly Journey _journey = new();

    private Hero Hero => _journey.Hero.Hero;

    public void Dispose() => _journey.Dispose();

    [Fact]
    public void A_better_staff_is_put_on_once_however_often_the_key_is_pressed()
    {
        Hero.Level = 4;
        var staff = Hero.Things.Give(BetterStaff).Id;
        Open();
        _journey.Click(Cell(staff));
        var key = Key(EThingActionButton.DRESS);
        for (var i = 0; i < 3; i++) key.Click();
        _journey.Until(() => All<InteractiveIcon>().Any(icon => icon.Id == staff)); // in the place on his body
        Assert.Equal(staff, Hero.Body.At(SlotType.RIGHTHANDSLOT)!.Id);
        Assert.Equal(1, _journey.Asked("CONTEXT_ACTION_REQUEST"));
        _journey.Until(() => All<ThingHintDialog>().Length == 0);
        Assert.DoesNotContain(Shown, thing => thing.InventoryId == staff);
    }

    [Fact]
    public void Three_of_five_are_sold_and_the_rest_is_still_there()
    {
        var scraps = Hero.Things.Give(Scrap, 5).Id;
        var silver = Hero.Money.Talls;
        Open();
        All<TabPanel>().Single(panel => panel.Items.Count > 5).SetSelectedTabByTabId((int)EThingTabType.COMPONENTS_TAB);
        _journey.Until(() => Shown.Length > 0);
        _journey.Click(Cell(scraps));
        Key(EThingActionButton.SELL).Click();
        var card = All<ThingHintDialog>().Single();
        card.Card.Quantity.DecrementButton.Click();
        card.Card.Quantity.DecrementButton.Click();
        Key(EThingActionButton.SELL).Click();
        _journey.Until(() => Shown.Single().Quantity == 2);
        Assert.Equal(silver + 3, Hero.Money.Talls);
        _journey.Until(() => _journey.Get<IUserData>().Cash.Talls == (float)silver + 3);
    }

    private InventoryThingTabContentDto[] Shown => [.. All<InventoryThingItemRenderer>().Select(cell => cell.Data).OfType<InventoryThingTabContentDto>()];

    private T[] All<T>() where T : class
    {
        List<T> found = [];
        foreach (var root in _journey.Stage.Roots) root.GetAllInTree(found);
        return [.. found];
    }

    private void Open()
    {
        _journey.Get<UserMenuController>().Open(EUserMenuTabs.Inventory);
        _journey.Until(() => All<InteractiveIcon>().Any(icon => icon.Id == Hero.Body.All[0].Id));
        _journey.Turn(30);
    }

    private SceneObject Cell(int id) => All<InventoryThingItemRenderer>().Single(cell => cell.Data?.InventoryId == id).Object;

    /// <summary>A key of the open card, as soon as that can be used.</summary>
    private Button Key(EThingActionButton action)
    {
        _journey.Until(() => All<ThingHintDialog>().Length > 0);
        _journey.Turn(30);
        return All<ThingHintDialog>().Single().ActionButtonsParent.FindInTree($"{action}")!.Get<Button>()!;
    }
}
