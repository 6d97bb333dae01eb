namespace Ostrel.Client.Things;

/// <summary>The window of a house where things change hands, with a single page behind its tabs.</summary>
public abstract class TradeController : BaseStaticPanelContentWindowController<object?>
{
    protected override ECanvasType CanvasType => ECanvasType.Shop;
    protected override string? Place => Stage.Text($"location.caption.{Stage.Resolve<IUserData>().CurrentLocationId}");

    public void Open() => Open(null);

    protected abstract IPanelContentResolver<object?> BuildPage();
    protected override List<IPanelContentResolver<object?>> BuildPanelContentResolverList() => [BuildPage()];
    protected override BasePanelContentWindow BuildWindow() => Stage.Prefabs().Make<TradePanelContentWindow>();
}

/// <summary>What a shop sells.</summary>
public sealed class ShopController : TradeController
{
    protected override string? Place => Stage.Text("bottompanel.shop"); // towns have more houses than this
    protected override IPanelContentResolver<object?> BuildPage() => new ShopPanelContentResolver(Stage);
}

/// <summary>A small window in which the hero chooses among his own things, to leave one here.</summary>
public abstract class OwnThingsController : BaseStaticPanelContentWindowController<object?>
{
    protected override ECanvasType CanvasType => ECanvasType.ModalWindow;

    /// <summary>What is done with them, as the world calls it.</summary>
    protected abstract EThingContextWindow ContextWindow { get; }

    /// <summary>The same in a word, for the player.</summary>
    protected abstract string Purpose { get; }
    protected override string? Place => Stage.Text(Purpose);

    public void Open() => Open(null);

    protected abstract IPanelContentResolver<object?> BuildPage(HintResolverContext context);
    protected override List<IPanelContentResolver<object?>> BuildPanelContentResolverList() => [BuildPage(new(Stage, ContextWindow))];
    protected override BasePanelContentWindow BuildWindow() => Stage.Prefabs().Make<ThingGridDialogPanelContentWindow>();
}

public abstract class OwnThingsContentResolver(Stage stage, HintResolverContext context) : BaseInventoryThingTabPanelResolver<object?>(stage, context)
{
    protected override int MaxTabCount => 7;

    /// <summary>The key of the text that stands in an empty list.</summary>
    protected virtual string EmptyText => "things.own.nothing";

    protected override BaseGridContentPanel<InventoryThingTabContentDto> InitializeGridContentPanel(StandardContentWindowPanel panel)
    {
        var page = panel.AddPanelContent(InventoryPanelContent.Build);
        page.EmptyText = EmptyText;
        return page;
    }
}
