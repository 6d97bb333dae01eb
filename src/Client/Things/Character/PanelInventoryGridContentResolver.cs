namespace Ostrel.Client.Things;

/// <summary>The bag in the hero's window. It stays open beside what he wears and what he is like.</summary>
public sealed class PanelInventoryGridContentResolver(Stage stage, HintResolverContext hintResolverContext)
    : BaseInventoryThingTabPanelResolver<EUserMenuTabs>(stage, hintResolverContext)
{
    private const int InventoryGridPanel = 2;

    protected override EThingContextWindow ContextWindow => EThingContextWindow.WINDOW_INVENTORY;
    protected override int MaxTabCount => 5;
    protected override int? AdditionalPanelIdentificator => InventoryGridPanel;

    protected override bool IsCanPanelActivate(EUserMenuTabs selector) => selector is EUserMenuTabs.Inventory or EUserMenuTabs.Stats;
    protected override bool IsCanPanelDeactivate(EUserMenuTabs selector) => !IsCanPanelActivate(selector);
}
