namespace Ostrel.Client.Things;

/// <summary>
/// The bag in the hero's window. It stays open beside what he wears and what he is like, and marks what is better than that. A double
/// click puts a thing on.
/// </summary>
public sealed class PanelInventoryGridContentResolver : BaseInventoryThingTabPanelResolver<EUserMenuTabs>
{
    private const int InventoryGridPanel = 2;

    private readonly HintResolverContext _hints;
    private readonly QuestionQueue _comparisons;
    private readonly MessageListeners _listeners;

    /// <summary>Places in which he wears something.</summary>
    private HashSet<SlotType> _taken = [];

    public PanelInventoryGridContentResolver(Stage stage, HintResolverContext hintResolverContext) : base(stage, hintResolverContext)
    {
        (_hints, _comparisons) = (hintResolverContext, new(Connection));
        _hints.OnThingHintActionSuccess += OnWearChanged;
        _listeners = new(Connection);
        _listeners.On<InventoryWearResponseMessage>(INVENTORY_WEAR_RESPONSE, Know); // it comes once, perhaps while another page is open
    }

    protected override EThingContextWindow ContextWindow => EThingContextWindow.WINDOW_INVENTORY;
    protected override int MaxTabCount => 5;
    protected override int? AdditionalPanelIdentificator => InventoryGridPanel;

    public override void DestroyPanel()
    {
        base.DestroyPanel();
        _hints.OnThingHintActionSuccess -= OnWearChanged;
        _listeners.Dispose();
        _comparisons.Dispose();
    }

    protected override bool IsCanPanelActivate(EUserMenuTabs selector) => selector is EUserMenuTabs.Inventory or EUserMenuTabs.Stats;
    protected override bool IsCanPanelDeactivate(EUserMenuTabs selector) => !IsCanPanelActivate(selector);

    protected override BaseGridContentPanel<InventoryThingTabContentDto> InitializeGridContentPanel(StandardContentWindowPanel panel) =>
        panel.AddPanelContent(on => InventoryPanelContent.Build(on, _hints));

    private void Know(InventoryWearResponseMessage worn)
    {
        if (worn.UserId != Stage.Resolve<IUserData>().UserInfo?.UserId) return;
        _taken = [.. worn.Items.Select(static item => (SlotType)item.SlotId)];
        if (PanelActive && PanelContent?.TabContent is { } shown) Compare(shown.All);
    }

    protected override void SetTabContent(ListWrapper<InventoryThingTabContentDto> content, int tabId, bool contentFiltered)
    {
        base.SetTabContent(content, tabId, contentFiltered);
        Compare(content.All);
    }

    /// <summary>Only what belongs into the same places compares differently now.</summary>
    private void OnWearChanged(EThingActionButton button, ThingContextActionResponseMessage response)
    {
        foreach (var change in response.ChangesInSlots)
            if (change.IsDressed) _taken.Add((SlotType)change.SlotId);
            else _taken.Remove((SlotType)change.SlotId);
        var changed = response.ChangesInSlots.Select(static change => (SlotType)change.SlotId).ToHashSet();
        if (PanelActive && PanelContent?.TabContent is { } shown)
            Compare(shown.All.Where(thing => ESlots.GetSlotsByThingSubtype(thing.SubType).Any(changed.Contains)));
    }

    private void Compare(IEnumerable<InventoryThingTabContentDto> things)
    {
        foreach (var thing in things.Where(static thing => thing.CanUse == 0 && ThingsHelper.CanThingBeWorn(thing.SubType)).ToArray())
            _comparisons.Ask(new ContextInventoryThingHintRequest(thing.InventoryId, ContextWindow), card =>
            {
                var isBetter = IsBetter(thing.SubType, card.ParamDeltas);
                if (isBetter == thing.IsBetter) return;
                thing.IsBetter = isBetter;
                thing.Refresh();
            }, isNeeded: () => PanelContent?.TabContent?.All.Contains(thing) == true);
    }

    /// <summary>Anything is better than nothing, also what gives no quality: earrings give life and mana.</summary>
    private bool IsBetter(EThingSubType kind, GeneralThingInfoParamsMessage? deltas) => ThingComparison.Verdict(deltas) switch
    {
        EComparison.Better => true,
        EComparison.Equal => !ThingsHelper.IsWeapon(kind) && ESlots.GetSlotsByThingSubtype(kind).Any(slot => !ESlots.IsAdditionalSlot(slot) && !_taken.Contains(slot)),
        _ => false,
    };
}
