/*
 * Shows windows with tabs and lists as a player would leave them, and holds a small window of
 * things written like a feature's own. The galleries open a window, wait for it, then click,
 * point, turn the wheel or type at fixed places, so a change of layout can make them miss.
 * ThingPages makes the tabs and the window; its Page reads the rows of the chosen tab and gives
 * them to a ThingsPanel, whose grid shows them in ThingCells.
 */
using Ostrel.Server;

namespace Ostrel.Tests.Gallery.Scenes;

/// <summary>One's own things in pages, some of them too good for the hero.</summary>
public sealed class TabsGallery : DialogGallery
{
    public override string Name => "tabs";
    public override bool AlsoLarge => true;

    protected override IEnumerator<Wait> Open(GalleryStage on)
    {
        // The window must have opened before the hand moves, hence the wait. Without a hand the
        // window is still opened, but nothing in it is touched.
        on.Get<ThingPages>().Open(EThingTabType.EQUIPMENT_TAB);
        yield return Wait.Seconds(0.3);
        on.Hand?.Click(407, 160);
        on.Hand?.Point(912, 325);
    }
}

/// <summary>A shop with more than can be seen, scrolled a little.</summary>
public sealed class ListGallery : DialogGallery
{
    public override string Name => "list";
    public override bool AlsoLarge => true;

    protected override IEnumerator<Wait> Open(GalleryStage on)
    {
        // The purse is filled before the shop opens, so the shop finds the money there from the
        // start.
        TradeSamples.FillPurse(on);
        on.Get<ShopPages>().Open(EThingTabType.WEAPON_TAB);
        yield return Wait.Seconds(0.3);
        on.Hand?.Click(178, 493);
        yield return Wait.Seconds(0.1);
        on.Hand?.Turn(740, 420, -2);
        // The wheel's effect gets longer than the click's, 0.7 against 0.1 seconds, before the
        // scene is done.
        yield return Wait.Seconds(0.7);
    }
}

/// <summary>The same with a filter that nothing passes.</summary>
public sealed class EmptyListGallery : DialogGallery
{
    public override string Name => "list-empty";

    protected override IEnumerator<Wait> Open(GalleryStage on)
    {
        on.Get<ShopPages>().Open(EThingTabType.WEAPON_TAB);
        yield return Wait.Seconds(0.3);
        // The click comes first because typed text has no place of its own: it goes wherever the
        // click has led.
        on.Hand?.Click(180, 224);
        on.Hand?.Type(on.Say("fish", "рыба"));
    }
}

/// <summary>A window of things, as features write them: a controller, a page for each tab, a cell.</summary>
public sealed class ThingPages : BaseTabSelectorPanelContentWindowController<EThingTabType>
{
    /// <summary>
    /// The order here is the order in which the tabs are built.
    /// </summary>
    private static readonly EThingTabType[] Tabs = [EThingTabType.ALL, EThingTabType.EQUIPMENT_TAB, EThingTabType.NON_COMBAT_USED_TAB,
        EThingTabType.COMBAT_USED_TAB, EThingTabType.TRAVEL_TAB, EThingTabType.RECIPE_TAB, EThingTabType.COMPONENTS_TAB];

    protected override ECanvasType CanvasType => ECanvasType.ModalWindow;

    protected override BasePanelContentWindow BuildWindow() => Stage.Prefabs().Make<BasePanelContentWindow>(nameof(ThingPages));

    /// <summary>
    /// The enum's number serves as the tab's id and as the end of its text key, and Page compares
    /// it with the "tab" column. Renumbering the enum would therefore change captions and contents
    /// together.
    /// </summary>
    protected override List<TabView> BuildControlTabs() =>
        [.. Tabs.Select(tab => new TabView((int)tab, $"gui.tabs.thingtabs.tab{(int)tab}", Stage.Resolve<AtlasUtils>().GetThingTabImage(tab)))];

    protected override List<IPanelContentResolver<EThingTabType>> BuildPanelContentResolverList() => [new Page()];

    public static BasePanelContentWindow Build(SceneObject on)
    {
        var window = on.Add<BasePanelContentWindow>();
        on.PanelWindow(window, new(860, 600));
        return window;
    }

    private sealed class Page : BasePanelContentResolver<EThingTabType>
    {
        protected override bool InternalActivatePanel(IPanelContentWindowController parent, StandardContentWindowPanel mainPanel, EThingTabType tab)
        {
            // ALL lets every row through; other tabs keep the rows with their own number. The
            // filter runs only when the list below is built, which stops at 34 things.
            var things = Tables.Read()["things"].Rows.Where(thing => tab == EThingTabType.ALL || thing.Int("tab") == (int)tab);
            mainPanel.AddPanelContent(ThingsPanel.Build).TabContent = new ListWrapper<TableRow>([.. things.Take(34)]);
            return true;
        }

        protected override bool InternalDeactivatePanel(IPanelContentWindowController parent, StandardContentWindowPanel mainPanel, EThingTabType next, bool willBeDestroyed)
        {
            // Content is added anew on activation, so the old panel has to go first, or two would
            // share the page.
            mainPanel.ClearContent();
            return true;
        }
    }
}

public sealed class ThingsPanel : BaseGridContentPanel<TableRow>
{
    public static ThingsPanel Build(SceneObject on)
    {
        var panel = on.Add<ThingsPanel>();
        panel.ContentGrid = on.Grid(new(84), new(7), ThingCell.Build);
        panel.ContentGrid.Selectable = true;
        return panel;
    }

    protected override string? GetEmptyContentString(bool contentFiltered) => "messages.shop.emptypanelcontent.shop.not_filtered";
}

public sealed class ThingCell : ItemRenderer<TableRow>, IGridItemSelection
{
    private const int HeroLevel = 4;

    /// <summary>
    /// Set by Build alone, so a cell added in another way would fail at its first Show or
    /// SetSelection.
    /// </summary>
    private InteractiveIcon _icon = null!;

    public static ThingCell Build(SceneObject on)
    {
        var cell = on.Add<ThingCell>();
        cell._icon = Cells.FillCell(on);
        return cell;
    }

    public void SetSelection(bool selected)
    {
        if (selected) _icon.SetSelection();
        else _icon.ClearSelection();
    }

    protected override void Show(TableRow? data)
    {
        // Cleared before the null check, so that a cell without data is left empty instead of
        // showing its former thing.
        _icon.Clear();
        if (data is null) return;
        // The number is 1 for things above the hero's level and 0 for the rest: level 4 gives 0,
        // level 5 gives 1.
        _icon.DisplayThing(data.Key, data.Int("rarity"), canUse: data.Int("level") > HeroLevel ? 1 : 0);
        // Ids that 7 divides get a pile, so both sorts of counter are seen: id 14 shows 12, id 15
        // shows 1.
        _icon.SetCounter(data.Id % 7 == 0 ? 12 : 1);
    }
}
