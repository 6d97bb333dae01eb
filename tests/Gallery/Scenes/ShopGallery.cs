/*
 * Shows the shop, its filter and the card for buying, and has a window that other houses of trade
 * can fill in their own way. ShopGallery.Open fills the purse, sets and opens the tab on
 * ShopPages, then lets Play act for the scene. ShopPages builds the tabs; its nested Page calls
 * the Fill delegate when a tab is activated and clears the content when it is left. Properties of
 * ShopPages decide which tabs, window and page are built, so they have to be set before Open.
 */
using Ostrel.Client.Things;
using Ostrel.Server;

namespace Ostrel.Tests.Gallery.Scenes;

/// <summary>The first page for a young mage: what suits him, and what is better than his own.</summary>
public class ShopGallery : DialogGallery
{
    public override string Name => "shop";
    public override bool AlsoLarge => true;
    protected virtual EThingTabType Tab => EThingTabType.WEAPON_TAB;

    protected override IEnumerator<Wait> Open(GalleryStage on)
    {
        TradeSamples.FillPurse(on);
        var pages = on.Get<ShopPages>();
        // Has to come before Open, because SelectedControlTab works out the selected tab from
        // First.
        pages.First = Tab;
        pages.Open(Tab);
        yield return Wait.Seconds(0.4);
        Play(on);
        yield return Wait.Seconds(0.4);
    }

    /// <summary>
    /// Runs between two waits of 0.4 seconds: the page is up before a scene acts on it, and the
    /// result can settle before the picture.
    /// </summary>
    protected virtual void Play(GalleryStage on) => on.Hand?.Point(640, 310);
}

/// <summary>Everything in the shop, also what the hero can't use or pay.</summary>
public sealed class ShopAllGallery : ShopGallery
{
    public override string Name => "shop-all";

    protected override void Play(GalleryStage on)
    {
        var filter = on.Stage.Find("Filter")!.Get<ShopThingFilterPanel>()!;
        // The wider choice comes from these toggles alone. FillShop hands over the same kind of
        // list as in ShopGallery, with the filter set to a mage and a narrow range of levels.
        filter.ShowAvailableToggle.IsOn = false;
        filter.AllClassesToggle.IsOn = filter.AllLevelsToggle.IsOn = true;
    }
}

/// <summary>Jewels for every taste, some for gold.</summary>
public sealed class ShopJewelsGallery : ShopGallery
{
    public override string Name => "shop-jewels";
    public override bool AlsoLarge => false;
    protected override EThingTabType Tab => EThingTabType.AMULETS_TAB;
}

/// <summary>A click on a thing brings its card, with the button to buy it.</summary>
public sealed class ShopBuyGallery : ShopGallery
{
    public override string Name => "shop-buy";
    public override bool AlsoLarge => false;

    protected override IEnumerator<Wait> Open(GalleryStage on)
    {
        for (var shop = base.Open(on); shop.MoveNext();) yield return shop.Current;
        // The card is opened directly, from a message built on the spot, and doesn't rely on an
        // answer to the click in Play.
        ShowCard(on);
        yield return Wait.Seconds(0.2);
    }

    protected override void Play(GalleryStage on) => on.Hand?.Click(360, 490);

    private static void ShowCard(GalleryStage on)
    {
        const int quillWand = 129, ownWand = 113;
        // The deltas on the card compare this wand, 129, with the hero's, 113. Description and
        // price are both read by the same id, so they can't drift apart when the wand is
        // exchanged.
        var thing = ThingSamples.Describe(on, quillWand);
        on.Stage.Dialogs().Show<ThingHintDialog, ThingHintDialogParams>(new(thing, new ContextThingHintResponseMessage
        {
            ThingId = quillWand, ActionMask = (int)EThingActionButton.BUY,
            ParamDeltas = ThingComparison.Between(thing.AddedParams!, ThingSamples.Describe(on, ownWand).AddedParams),
        }, EThingContextWindow.DEFAULT_WINDOW_BY_LOCATION, new() { Talls = ThingSamples.Row(quillWand).Int("silver") }));
    }
}

/// <summary>The things of the page are still on their way.</summary>
public sealed class ShopLoadingGallery : HouseGallery
{
    public override string Name => "shop-loading";

    protected override void Fill(GalleryStage on, StandardContentWindowPanel mainPanel, EThingTabType tab)
    {
        var panel = mainPanel.AddPanelContent(ShopPanelContent.Build);
        panel.Keeper.ShowKeeperOf(House, "market");
        panel.InitializeFilter(TradeSamples.HeroLevel, TradeSamples.HeroLevel + 2, ERPGClass.MAGE);
        // TabContent is left unset, so no list takes the place of the indicator.
        panel.ShowLoadingIndicator();
    }
}

/// <summary>A house of trade as it opens: tabs above, a page for each. Without other orders it is the shop.</summary>
public sealed class ShopPages : BaseTabSelectorPanelContentWindowController<EThingTabType>
{
    /// <summary>
    /// The range gives 7 to 14, then 3 and 4 follow. These are values of EThingTabType in the order
    /// of display, so a tab's position differs from its number.
    /// </summary>
    public IEnumerable<int> Tabs { get; set; } = [.. Enumerable.Range(7, 8), 3, 4];
    public Action<GalleryStage, StandardContentWindowPanel, EThingTabType> Fill { get; set; } = FillShop;

    public EThingTabType First { get; set; }
    public string House { get; set; } = "bottompanel.shop";

    /// <summary>The small window of one's own things, in place of the large one.</summary>
    public bool IsForOwnThings { get; set; }

    protected override ECanvasType CanvasType => ECanvasType.Shop;
    protected override string? Place => IsForOwnThings ? null : Stage.Text(House);
    /// <summary>
    /// Turns the tab into its position: with the default Tabs, 7 is at 0 and 3 is at 8. A tab that
    /// isn't in the list gives -1, which becomes 0, the first tab.
    /// </summary>
    protected override int SelectedControlTab => Math.Max(0, Tabs.ToList().IndexOf((int)First));

    protected override BasePanelContentWindow BuildWindow() =>
        IsForOwnThings ? Stage.Prefabs().Make<ThingGridDialogPanelContentWindow>() : Stage.Prefabs().Make<TradePanelContentWindow>();

    /// <summary>
    /// One number serves as the id of the tab, as the end of its text key and as its picture, so a
    /// new tab needs a text such as gui.tabs.thingtabs.tab7.
    /// </summary>
    protected override List<TabView> BuildControlTabs() =>
        [.. Tabs.Select(tab => new TabView(tab, $"gui.tabs.thingtabs.tab{tab}", Stage.Resolve<AtlasUtils>().GetThingTabImage((EThingTabType)tab)))];

    /// <summary>
    /// A single Page serves all tabs and passes the tab on, so Fill has to tell them apart itself.
    /// </summary>
    protected override List<IPanelContentResolver<EThingTabType>> BuildPanelContentResolverList() => [new Page(this)];

    /// <summary>
    /// Static because it is the initial value of Fill, and a property initializer can't reach the
    /// instance.
    /// </summary>
    private static void FillShop(GalleryStage on, StandardContentWindowPanel mainPanel, EThingTabType tab)
    {
        var panel = mainPanel.AddPanelContent(ShopPanelContent.Build);
        panel.Keeper.ShowKeeperOf(TradeSamples.Windford, "shop");
        panel.InitializeFilter(TradeSamples.HeroLevel, TradeSamples.HeroLevel + 2, ERPGClass.MAGE);
        panel.ContentFiltered = true;
        panel.TabContent = new FilteredListWrapper<IThingTradeItem>(TradeSamples.Shop(on, tab));
    }

    private sealed class Page(ShopPages pages) : BasePanelContentResolver<EThingTabType>
    {
        protected override bool InternalActivatePanel(IPanelContentWindowController parent, StandardContentWindowPanel mainPanel, EThingTabType tab)
        {
            // The stage is fetched from the services at each activation, as the controller itself
            // isn't given one.
            pages.Fill(pages.Stage.Service<GalleryStage>(), mainPanel, tab);
            return true;
        }

        protected override bool InternalDeactivatePanel(IPanelContentWindowController parent, StandardContentWindowPanel mainPanel, EThingTabType next, bool willBeDestroyed)
        {
            // Fill adds its panel to mainPanel, so without clearing, the page of the next tab
            // would join the old one.
            mainPanel.ClearContent();
            return true;
        }
    }
}
