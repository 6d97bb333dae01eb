namespace Ostrel.Client.Things;

/// <summary>The bag in the hero's window. It stays open beside what he wears and what he is like. A double click puts a thing on.</summary>
public sealed class PanelInventoryGridContentResolver(Stage stage, HintResolverContext hints) : BaseInventoryThingTabPanelResolver<EUserMenuTabs>(stage, hints)
{
    private const int InventoryGridPanel = 2;

    protected override EThingContextWindow ContextWindow => EThingContextWindow.WINDOW_INVENTORY;
    protected override int MaxTabCount => 5;
    protected override int? AdditionalPanelIdentificator => InventoryGridPanel;

    protected override bool IsCanPanelActivate(EUserMenuTabs selector) => selector is EUserMenuTabs.Inventory or EUserMenuTabs.Stats;
    protected override bool IsCanPanelDeactivate(EUserMenuTabs selector) => !IsCanPanelActivate(selector);

    protected override BaseGridContentPanel<InventoryThingTabContentDto> InitializeGridContentPanel(StandardContentWindowPanel panel) =>
        panel.AddPanelContent(on => InventoryPanelContent.Build(on, Hints));
}
