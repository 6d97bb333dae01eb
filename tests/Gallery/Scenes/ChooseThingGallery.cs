/*
 * Shows the player's things in two ways: as a tabbed window for choosing one, and as a grid beside
 * a filter panel. ThingFilterGallery works in two stages, as Build makes the place and the canvas
 * that Steps then looks up. The private Offer and Filter types fit the sample things to the filter
 * classes of the client.
 */
using Ostrel.Client.Things;

namespace Ostrel.Tests.Gallery.Scenes;

/// <summary>What to put away: the window of the player's things over another one.</summary>
public sealed class ChooseThingGallery : DialogGallery
{
    public override string Name => "choose-thing";

    protected override IEnumerator<Wait> Open(GalleryStage on)
    {
        var window = on.Stage.Prefabs().Make<ThingGridDialogPanelContentWindow>();
        // The window is set up unseen, and only the last step shows it, with its panel, tabs and
        // content already in place.
        window.InitializeDialogWithoutShow(null);
        var panel = on.Stage.Prefabs().Make<StandardContentWindowPanel>();
        window.AddPanel(panel, BasePanelContentResolver.MainPanelId);
        panel.SetTabs([.. Enumerable.Range(1, 6).Select(tab => new TabView(tab, $"gui.tabs.thingtabs.tab{tab}", on.Get<AtlasUtils>().GetThingTabImage((EThingTabType)tab)))], 7, 2);
        panel.AddPanelContent(InventoryPanelContent.Build).TabContent = new(ThingSamples.Bag(thing => thing.Int("tab") == 3));
        window.Show(ECanvasType.ModalWindow);
        yield break;
    }
}

/// <summary>What suits a mage.</summary>
public sealed class ThingFilterGallery : GalleryScene
{
    public override string Name => "thing-filter";

    public override void Build(GalleryStage on)
    {
        on.AddPlace("windford");
        DialogGround.AddTo(on.AddCanvas(hasGround: false));
    }

    public override IEnumerator<Wait> Steps(GalleryStage on)
    {
        var window = on.Stage.Find("Canvas")!.Window(on.Stage.Text("gui.tabs.thingtabs.tab1"));
        window.Object.Rect().Middle(700, 420);
        var filter = window.Inside.Build("Filter", Filter.Build);
        filter.Rect().At(new(0, 1), Vector2.Zero, Filter.Width, 300);
        filter.Initialize(0, 5, ERPGClass.MAGE);
        filter.ExtendedFilter = true;
        var list = window.Inside.Add("Things");
        // The left edge leaves the width of the filter and a gap of 24 free, so the list does not
        // run under it.
        list.Rect().Fill(new Edges(Filter.Width + 24, 0, 0, 0));
        // The filter is fully set before Content is read. The result is copied into the grid as
        // plain things, so a later change of the filter would not reach the list.
        var things = new FilteredListWrapper<Offer>([.. ThingSamples.Bag(thing => thing.Int("tab") == 1).Select(thing => new Offer(on, thing))]) { Filter = filter };
        list.Grid(new(64), new(6), InventoryThingItemRenderer.Build).DataProvider = new([.. things.Content.Select(offer => offer.Thing)]);
        yield return Wait.Seconds(0.3);
    }

    /// <summary>
    /// Gives a thing the members the filter asks for. Level and CanUse come from the thing itself,
    /// while class mask and name are looked up in the samples by its id on each read.
    /// </summary>
    private sealed record Offer(GalleryStage On, InventoryThingTabContentDto Thing) : IThingFilterItem
    {
        public int? Level => Thing.Level;
        public int? PreferableClassMask => ThingSamples.Describe(On, Thing.ThingId).PreferableClassMask;
        public int CanUse => Thing.CanUse;
        public string? Name => ThingSamples.Say(On, ThingSamples.Row(Thing.ThingId), "name");
    }

    private sealed class Filter : BaseThingFilterPanel<Offer>
    {
        public static Filter Build(SceneObject on) => Build<Filter>(on);
    }
}
