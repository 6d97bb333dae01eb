/*
 * Plays a hero handling his things, skills and spells through the real windows, with client and
 * world running together in one Journey. A test usually prepares the world's Hero directly, calls
 * Open, acts by pointer, key or button, and lets time pass with Turn or Until before it compares
 * the world's state with what the stage shows. Open has to come before Cell, Bag or Pages, because
 * these look for components that exist only while the window is up. They search the stage afresh
 * at each use, so nothing found earlier is kept by them. World.Trouble delays or falsifies answers
 * where a test is about their timing.
 */
using Ostrel.Client;
using Ostrel.Client.Combat;
using Ostrel.Client.Interface;
using Ostrel.Client.Social;
using Ostrel.Client.Things;
using Ostrel.Client.World;
using Ostrel.Engine;
using Ostrel.Engine.Input;
using Ostrel.Engine.Ui;
using Ostrel.Server;
using Ostrel.Tests.Screens;

namespace Ostrel.Tests.Things;

/// <summary>A player among his things, in the whole world.</summary>
public sealed class BagWindowTests : IDisposable
{
    private const int BetterStaff = 128, Earring = 331, Scrap = 1108;

    private readonly Journey _journey = new();

    private Hero Hero => _journey.Hero.Hero;

    public void Dispose() => _journey.Dispose();

    [Fact]
    public void A_better_staff_is_put_on_once_however_often_the_key_is_pressed()
    {
        // The level is set before the bag opens and lets him wear the staff. At level 0, as in
        // No_Return_sells_what_can_only_be_sold, he can't.
        Hero.Level = 4;
        var staff = Hero.Things.Give(BetterStaff).Id;
        Open();
        _journey.Click(Cell(staff));
        var button = Button(EThingActionButton.DRESS);
        // No turn passes between the three clicks, so the second and third come before the world
        // can have answered the first. Only one request may result.
        for (var i = 0; i < 3; i++) button.Click();
        _journey.Until(() => All<InteractiveIcon>().Any(icon => icon.Id == staff)); // in the place on the hero's body
        Assert.Equal(staff, Hero.Body.At(SlotType.RIGHTHANDSLOT)!.Id);
        Assert.Equal(1, _journey.Asked("CONTEXT_ACTION_REQUEST"));
        _journey.Until(() => All<ThingHintDialog>().Length == 0);
        Assert.DoesNotContain(Shown, thing => thing.InventoryId == staff);
    }

    [Fact]
    public void A_double_click_puts_a_thing_on_and_off()
    {
        Hero.Level = 5;
        // The thing worn so far is noted before the change, because it must turn up in the bag
        // once the better staff has taken its place.
        var (better, worn) = (Hero.Things.Give(BetterStaff).Id, Hero.Body.At(SlotType.RIGHTHANDSLOT)!.Id);
        Open();
        // Opening the bag alone must ask for no card.
        Assert.Equal(0, _journey.Asked(nameof(BaseRequest.CONTEXT_INVENTORY_THING_HINT_REQUEST)));
        // The single click asks for a card, and the double click follows while that card may be on
        // its way or already open. It must put the staff on and leave no card behind.
        _journey.Click(Cell(better)).Turn(6).Click(Cell(better), clicks: 2);
        _journey.Until(() => Hero.Body.Find(better) is not null && All<ThingHintDialog>().Length == 0 && Shown.Any(thing => thing.InventoryId == worn));
        _journey.Turn(30);

        // The slot is found by the icon that now bears the staff's id, since the staff has left
        // its cell in the bag.
        var slot = All<InteractiveIcon>().Single(icon => icon.Id == better).Object;
        _journey.Beside.World.Trouble.Delay(BaseRequest.CONTEXT_INVENTORY_THING_HINT_REQUEST, TimeSpan.FromSeconds(0.3)); // the second click comes before the card
        _journey.Click(slot).Click(slot, clicks: 2).Until(() => Hero.Body.Find(better) is null && All<ThingHintDialog>().Length == 0);

        _journey.Until(() => Shown.Any(thing => thing.InventoryId == better)).Turn(30);
        var (cell, screen) = (Cell(better).Rect(), _journey.Client.Hand!); // a right click is enough
        // The hand counts in canvas units from the top, the stage in screen points from the
        // bottom. With a screen twice as wide as the canvas and 1200 high, the point (400, 1000)
        // becomes (200, 100).
        var (at, unit) = (cell.ToWorld(cell.Size / 2), screen.Size.X / Canvas.Width);
        screen.RightClick(at.X / unit, (screen.Size.Y - at.Y) / unit);
        _journey.Until(() => Hero.Body.Find(better) is not null && All<ThingHintDialog>().Length == 0);
    }

    [Fact]
    public void The_key_of_the_bag_closes_it_from_every_page()
    {
        _journey.Turn(60).Push(Key.B).Until(() => All<InventoryPanelContent>().Length > 0).Turn(30);
        // The page is changed through the controller, so that the second B is pressed on a page
        // other than the one B opened.
        _journey.Get<UserMenuController>().Open(EUserMenuTabs.SpellBook);
        _journey.Turn(30).Push(Key.B).Until(() => UserMenuPanelContentWindow.Instance is null);
    }

    /// <summary>Or the next click there hits another one.</summary>
    [Fact]
    public void Things_lie_where_they_lay_when_the_bag_is_opened_again()
    {
        Hero.Level = 5;
        // Both ids are taken before anything moves: first the staff in the bag, then the one in
        // the hand.
        int[] staffs = [Hero.Things.Give(BetterStaff).Id, Hero.Body.At(SlotType.RIGHTHANDSLOT)!.Id];
        Open();
        // The first round puts the new staff on and sends the old one to the bag, the second
        // reverses this. The hero ends dressed as he began, but the cells have been emptied and
        // filled on the way.
        foreach (var id in staffs)
        {
            _journey.Turn(30).Click(Cell(id)).Turn(6).Click(Cell(id), clicks: 2);
            // The next round must not start before the thing has left the bag, or Cell could still
            // find it at its old place.
            _journey.Until(() => Hero.Body.Find(id) is not null && All<ThingHintDialog>().Length == 0 && Shown.All(thing => thing.InventoryId != id));
        }
        _journey.Turn(30);
        int[] before = [.. Shown.Select(thing => thing.InventoryId)];
        _journey.Push(Key.Escape);
        _journey.Turn(30);
        Open();
        // The order counts here, not just which things there are.
        Assert.Equal(before, Shown.Select(thing => thing.InventoryId));
    }

    [Fact]
    public void A_thing_is_put_on_by_carrying_it_to_the_figure_and_comes_off_in_the_bag()
    {
        Hero.Level = 5;
        // The earring is never worn. Its cell serves as a place in the bag on which to drop the
        // staff.
        var (staff, earring) = (Hero.Things.Give(BetterStaff).Id, Hero.Things.Give(Earring).Id);
        Open();
        Carry(Cell(staff), All<UserMenuSlotsPanel3DCharacter>().Single().Object);
        _journey.Until(() => Hero.Body.Find(staff) is not null && All<ThingHintDialog>().Length == 0 && Shown.All(thing => thing.InventoryId != staff)).Turn(30);
        Carry(All<InteractiveIcon>().Single(icon => icon.Id == staff).Object, Cell(earring));
        _journey.Until(() => Hero.Body.Find(staff) is null && All<ThingHintDialog>().Length == 0).Turn(30);

        // The additional slots are unfolded and given turns to settle, because the staff is then
        // carried to where the slot lies on the screen.
        All<UserMenuCharacterSlotsPanelContent>().Single().AdditionalWeaponSlotsIsOpen = true;
        _journey.Turn(30);
        Carry(Cell(staff), _journey.Stage.Find($"{SlotType.ADDITIONALRIGHTHANDSLOT}")!);
        _journey.Until(() => Hero.Body.At(SlotType.ADDITIONALRIGHTHANDSLOT)?.Id == staff && All<ThingHintDialog>().Length == 0).Turn(30);
        Carry(All<InteractiveIcon>().Single(icon => icon.Id == staff).Object, Cell(earring));
        _journey.Until(() => Hero.Body.Find(staff) is null && All<ThingHintDialog>().Length == 0);

        // Both points are worked out before the press, so nothing that moves during the carrying
        // can shift the goal. Turns pass between the steps, so that the client sees a press, two
        // movements and a release rather than all at once.
        void Carry(SceneObject thing, SceneObject to)
        {
            var hand = _journey.Client.Hand!;
            var (from, goal) = (At(thing), At(to));
            hand.Press(from.X, from.Y);
            _journey.Turn();
            // A stop on the way: from (100, 200) to (300, 80) the hand passes (200, 80).
            hand.Point((from.X + goal.X) / 2, goal.Y);
            _journey.Turn();
            hand.Point(goal.X, goal.Y);
            _journey.Turn();
            hand.Release(goal.X, goal.Y);
            _journey.Turn();
            // The release must leave no picture of the carried thing behind, wherever it was
            // dropped.
            Assert.Null(_journey.Stage.Find("Carried"));
        }

        // Gives the middle of an object in the hand's units: the world point is divided by the
        // scale, and its height is counted from the top.
        Vector2 At(SceneObject on)
        {
            var (rect, unit) = (on.Rect(), _journey.Client.Hand!.Size.X / Canvas.Width);
            var at = rect.ToWorld(rect.Size / 2);
            return new(at.X / unit, (_journey.Client.Hand.Size.Y - at.Y) / unit);
        }
    }

    [Fact]
    public void One_click_beside_a_card_opens_another_tab()
    {
        // Without a scrap there would be nothing to recognise the other tab by.
        Hero.Things.Give(Scrap);
        var staff = Hero.Things.Give(BetterStaff).Id;
        Open();
        _journey.Click(Cell(staff)).Until(() => All<ThingHintDialog>().Length > 0).Turn(30);
        // The same click has to close the card and reach the tab. If the card swallowed it, Shown
        // would still hold the staff.
        _journey.Click(Bag.GetTab((int)EThingTabType.COMPONENTS_TAB)!).Until(() => Shown is [{ ThingId: Scrap }] && All<ThingHintDialog>().Length == 0);
    }

    [Fact]
    public void Return_presses_the_first_button_of_a_card()
    {
        Hero.Level = 5;
        var staff = Hero.Things.Give(BetterStaff).Id;
        Open();
        // No button is clicked or focused here. Return alone must find the card's first one.
        _journey.Click(Cell(staff)).Turn(20).Push(Key.Enter).Until(() => Hero.Body.Find(staff) is not null);
    }

    /// <summary>Players press Return again and again to wear a thing, even if they may not wear it yet.</summary>
    [Fact]
    public void No_Return_sells_what_can_only_be_sold()
    {
        Hero.Level = 0;
        var staff = Hero.Things.Give(BetterStaff).Id;
        Open();
        // The focus is set on the cell, so that the first Return already has something to act on.
        _journey.Stage.Service<PointerSystem>().Keys.Focus(Cell(staff));
        // The turns between presses give a card time to open or change, so later presses can meet
        // whatever button it then offers.
        for (var i = 0; i < 8; i++) _journey.Push(Key.Enter).Turn(40);
        Assert.NotNull(Hero.Things.Find(staff));
    }

    [Fact]
    public void Three_of_five_are_sold_and_the_rest_is_still_there()
    {
        var scraps = Hero.Things.Give(Scrap, 5).Id;
        var silver = Hero.Money.Talls;
        Open();
        Bag.SetSelectedTabByTabId((int)EThingTabType.COMPONENTS_TAB);
        _journey.Until(() => Shown.Length > 0);
        _journey.Click(Cell(scraps));
        // The first press of SELL asks how many, the second sells. The amount starts at the whole
        // heap, so two steps down from five leave three to sell and two to keep.
        Button(EThingActionButton.SELL).Click();
        var card = All<ThingHintDialog>().Single();
        card.Card.Quantity.DecrementButton.Click();
        card.Card.Quantity.DecrementButton.Click();
        Button(EThingActionButton.SELL).Click();
        _journey.Until(() => Shown.Single().Quantity == 2);
        // A scrap brings one tall, so three bring three.
        Assert.Equal(silver + 3, Hero.Money.Talls);
        // The client's purse is told of the change by the world and may lag behind it, so it is
        // waited for rather than compared at once.
        _journey.Until(() => _journey.Get<IUserData>().Cash.Talls == (float)silver + 3);
    }

    [Fact]
    public void Only_the_thing_that_was_clicked_last_is_explained()
    {
        Hero.Level = 4;
        var (first, last) = (Hero.Things.Give(BetterStaff).Id, Hero.Things.Give(BetterStaff).Id);
        Open();
        // With this delay the three clicks are made before the first answer arrives.
        _journey.Beside.World.Trouble.Delay(BaseRequest.CONTEXT_INVENTORY_THING_HINT_REQUEST, TimeSpan.FromSeconds(0.3));
        // The turns after the first card give the remaining answers time to come, as one of them
        // might open a second card.
        _journey.Click(Cell(first)).Click(Cell(last)).Click(Cell(last)).Until(() => All<ThingHintDialog>().Length > 0).Turn(60);
        Assert.Single(All<ThingHintDialog>());
    }

    [Fact]
    public void Whoever_has_moved_on_before_a_card_comes_sees_that_of_what_he_clicked()
    {
        Hero.Level = 4;
        // Eight are needed because the test uses the cells at 0 and 7.
        for (var i = 0; i < 8; i++) Hero.Things.Give(BetterStaff);
        Open();
        var (left, right) = (Shown[0].InventoryId, Shown[7].InventoryId); // no card of one lies over the other
        _journey.Beside.World.Trouble.Delay(BaseRequest.CONTEXT_INVENTORY_THING_HINT_REQUEST, TimeSpan.FromSeconds(0.1));
        // The sides alternate, so the thing merely pointed at in one round is the one clicked in
        // the next.
        foreach (var (clicked, next) in new[] { (left, right), (right, left), (left, right) })
        {
            var (at, unit) = (Middle(next), _journey.Client.Hand!.Size.X / Canvas.Width);
            _journey.Click(Cell(clicked));
            // The pointer moves on within the tenth of a second before the answer, so the card
            // arrives while it rests on the other thing.
            _journey.Client.Hand.Point(at.X / unit, (_journey.Client.Hand.Size.Y - at.Y) / unit);
            _journey.Until(() => Lit.Length > 0).Turn(30);
            Assert.Equal([clicked], Lit);
        }

        // The pattern matches whatever the cast gives and only serves to name it, so the middle
        // can be worked out in one expression.
        Vector2 Middle(int thing) => (CanvasTransform)Cell(thing).Transform is var cell ? cell.ToWorld(cell.Size / 2) : default;
    }

    [Fact]
    public void A_bag_that_was_empty_once_shows_later_what_is_in_it()
    {
        Hero.Things.Give(Scrap);
        var trouble = _journey.Beside.World.Trouble;
        // The world answers with a message that names the window but holds no tabs.
        trouble.Refuse(BaseRequest.GET_THINGS_TABS_REQUEST, ResponseConsts.THING_TYPE_TABS_RESPONSE, new ThingTypeTabsResponseMessage { WindowId = (int)EThingContextWindow.WINDOW_INVENTORY });
        Open();
        // With no tabs in the answer, the one for all things is what remains.
        Assert.Equal((int)EThingTabType.ALL, Assert.Single(Bag.Items).Id);
        trouble.End();
        // Leaving the page and coming back gives the bag a new chance to fetch its tabs, now that
        // the world answers truly.
        Pages.SetSelectedTabByTabId((int)EUserMenuTabs.Professions);
        _journey.Turn(5);
        Pages.SetSelectedTabByTabId((int)EUserMenuTabs.Stats);
        // All panels are searched here instead of using Bag, which throws while no panel of the
        // bag exists yet.
        _journey.Until(() => All<TabPanel>().Any(panel => panel.Items.Any(tab => tab.Id == (int)EThingTabType.COMPONENTS_TAB)));
        Bag.SetSelectedTabByTabId((int)EThingTabType.COMPONENTS_TAB);
        _journey.Until(() => Shown.Length == 1);
    }

    [Fact]
    public void Only_the_levels_of_the_chosen_skill_are_shown_however_late_the_others_come()
    {
        Hero.Level = 9;
        for (var level = 1; level <= 9; level++) Hero.Get<Learned>().Taken[level] = 0;
        Open();
        Pages.SetSelectedTabByTabId((int)EUserMenuTabs.Skills);
        _journey.Until(() => All<SkillIconWithDescription>().Length > 0);
        All<UserMenuSkillPanelContent>().Single().SelectedTab = ESkillTab.LeftClass;
        // Half a second holds back the levels of both skills until the second one has been chosen.
        _journey.Beside.World.Trouble.Delay(BaseRequest.DYNAMIC_HINT_LIST_REQUEST, TimeSpan.FromSeconds(0.5));
        var nodes = All<Client.Things.SkillTree>().Single().Nodes;
        _journey.Click(nodes[1].InteractiveIcon).Click(nodes[0].InteractiveIcon);
        // Long enough for both answers, so that those of the skill left behind have had their
        // chance to intrude.
        _journey.Turn(120);
        // One skill has five levels. If the other's were added as well, there would be more.
        Assert.Equal([1, 2, 3, 4, 5], All<SkillDetailWidget>().Select(level => level.Id));
        var learn = All<DetailSheet>().Single().ActionButtonsRoot.GetInTree<Button>()!; // the one that is chosen
        for (var i = 0; i < 3; i++) learn.Click();
        _journey.Until(() => Hero.Get<Learned>().OfClass.Count > 0).Turn(60);
        // Three quick clicks must teach the first level once, and of the skill chosen last, not
        // the one clicked before it.
        Assert.Equal(new(nodes[0].Id, 1), Hero.Get<Learned>().OfClass.Single());
    }

    [Fact]
    public void Each_choice_of_a_new_level_says_what_it_does()
    {
        for (var level = 1; level <= 3; level++) Hero.Get<Learned>().Taken[level] = 0;
        Hero.Learn(1000);
        _journey.Until(() => All<LevelupDialog>().Length > 0);
        // The choices may stand there before their descriptions have come, so the wait goes on
        // until all six texts contain a percentage.
        _journey.Until(() => All<SelectableCounteredIconWithDescription>() is { Length: 6 } choices && Array.TrueForAll(choices, choice => choice.LabelText.Text.Contains('%')));
    }

    [Fact]
    public void A_spell_is_taken_off_the_panel_of_fights_and_back()
    {
        Open();
        Pages.SetSelectedTabByTabId((int)EUserMenuTabs.SpellBook);
        _journey.Turn(5);
        var page = All<UserMenuSpellBookPanelContent>().Single();
        page.CurrentButton = EUserMenuSpellBookSelectionButton.SPELL_SCHOOL_ASTRAL;
        _journey.Until(() => page.TabContent is { Count: > 0 });
        // Single also asserts that the hero knows exactly one spell of this school and one in all.
        var spell = page.TabContent!.Content.Single();
        var known = _journey.Get<IUserData>().Get<Spellbook>().Spells.Single();
        // The same button hides the spell in the first round and brings it back in the second.
        foreach (var isHidden in (bool[])[true, false])
        {
            _journey.Click(All<UserMenuSpellBookItemRenderer>().First(cell => cell.Data == spell));
            _journey.Until(() => All<ContextQuickButtonHintDialog>().Length > 0);
            _journey.Turn(30);
            All<ContextQuickButtonHintDialog>().Single().ActionButtonsParent.GetInTree<Button>()!.Click();
            _journey.Until(() => All<ContextQuickButtonHintDialog>().Length == 0);
            // Three records must agree: the page's item, the client's spellbook, where visible is
            // the opposite of hidden, and the hero's in the world.
            Assert.Equal((isHidden, !isHidden, isHidden), (spell.Hidden, known.Visible, Hero.SpellBook.Hidden.Contains(spell.Id)));
        }
    }

    /// <summary>
    /// The bag and the whole menu both use a TabPanel, so they are told apart by the beginning of
    /// their tabs' names. It throws unless exactly one fits.
    /// </summary>
    private TabPanel Bag => All<TabPanel>().Single(panel => panel.Items.Any(tab => tab.Name.StartsWith("gui.tabs.thingtabs", StringComparison.Ordinal)));
    private TabPanel Pages => All<TabPanel>().Single(panel => panel.Items.Any(tab => tab.Name.StartsWith("messages.usermenu", StringComparison.Ordinal)));

    /// <summary>
    /// Cells without a thing have no data and drop out, so the length is the number of things
    /// shown, in the order of the cells.
    /// </summary>
    private InventoryThingTabContentDto[] Shown => [.. All<InventoryThingItemRenderer>().Select(cell => cell.Data).OfType<InventoryThingTabContentDto>()];

    /// <summary>Those whose card is open.</summary>
    private int[] Lit => [.. All<InventoryThingItemRenderer>().Where(cell => cell.Object.GetInTree<InteractiveIcon>()!.IsSelected).Select(cell => cell.Data!.InventoryId)];

    /// <summary>
    /// Searches all roots, because dialogs needn't lie under the same one as the window. The array
    /// is a snapshot: after a turn it may be out of date.
    /// </summary>
    private T[] All<T>() where T : class
    {
        List<T> found = [];
        foreach (var root in _journey.Stage.Roots) root.GetAllInTree(found);
        return [.. found];
    }

    private void Open()
    {
        _journey.Get<UserMenuController>().Open(EUserMenuTabs.Inventory);
        // The icon of the first worn thing shows that the world's answer has arrived. The hero
        // must therefore wear something, or All[0] throws.
        _journey.Until(() => All<InteractiveIcon>().Any(icon => icon.Id == Hero.Body.All[0].Id));
        _journey.Turn(30);
    }

    /// <summary>
    /// Throws unless the thing lies in exactly one cell of the tab now shown, so wait on Shown
    /// first after a change.
    /// </summary>
    private SceneObject Cell(int id) => All<InventoryThingItemRenderer>().Single(cell => cell.Data?.InventoryId == id).Object;

    /// <summary>A button of the open card, as soon as that can be used.</summary>
    private Button Button(EThingActionButton action)
    {
        _journey.Until(() => All<ThingHintDialog>().Length > 0);
        _journey.Turn(30);
        // The buttons bear the names of their actions, which is how the right one is found.
        return All<ThingHintDialog>().Single().ActionButtonsParent.FindInTree($"{action}")!.Get<Button>()!;
    }
}
