namespace Ostrel.Client.Things;

/// <summary>Shows things that the player has, in tabs. A click opens the card with what can be done with them in this window.</summary>
public abstract class BaseInventoryThingTabPanelResolver<TK> : BaseThingTabPanelResolver<InventoryThingTabContentDto, TK>
{
    protected BaseInventoryThingTabPanelResolver(Stage stage, HintResolverContext hints) : base(stage)
    {
        Hints = hints;
        Hints.ResolveCurrentTabCallback = () => PanelActive ? CurrentTab : null;
        Hints.OnThingHintActionSuccess += OnActionSuccess;
    }

    /// <summary>Opens the cards.</summary>
    protected HintResolverContext Hints { get; }

    /// <summary>The key of what is said when something was done; null for nothing.</summary>
    protected virtual string? ActionSuccessNotification => null;

    protected override bool NeedCacheTabContent => false;

    public override void DestroyPanel()
    {
        Hints.OnThingHintActionSuccess -= OnActionSuccess;
        Hints.ResolveCurrentTabCallback = null;
    }

    protected override BaseGridContentPanel<InventoryThingTabContentDto> InitializeGridContentPanel(StandardContentWindowPanel panel) =>
        panel.AddPanelContent(InventoryPanelContent.Build);

    protected override void Listen(MessageListeners listeners) => listeners.On<ThingTabInventoryResponseMessage>(THING_TAB_INVENTORY_RESPONSE, OnContent);

    protected override void GridItemClicked(InventoryThingTabContentDto item) =>
        Hints.ShowInventoryHint(item.ThingId, item.InventoryId, item.Quantity, CurrentTab);

    private void OnContent(ThingTabInventoryResponseMessage message)
    {
        if (!ValidateContentResponse(message.TabNumber, message.WindowId)) return;
        SetTabContent(new([.. message.Things.SelectMany(thing => thing.Inventories, static (thing, own) => new InventoryThingTabContentDto(thing, own))]),
            message.TabNumber, contentFiltered: false);
    }

    private void OnActionSuccess(EThingActionButton button, ThingContextActionResponseMessage response)
    {
        if (!PanelActive) return;
        if (response.TabId == CurrentTab)
            ChangeTab(() => response.ChangesInTab.ForEach(change => ChangeTabContentCountableItem(new InventoryThingTabContentDto(change))));
        if (ActionSuccessNotification is { } text) Stage.ShowSuccessNotification(text);
    }
}
