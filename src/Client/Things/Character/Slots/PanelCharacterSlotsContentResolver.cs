/*
 * Keeps a record of the worn things by slot and hands all of it to the page after each change. The
 * first activation asks for the full list, which OnInventoryWearResponse stores; from then on
 * OnActionSuccess applies the changes that come with each action. The record belongs to the
 * resolver and not to the page, so a page that is built later is filled from it at once by Begin.
 */
using Ostrel.Client.World;

namespace Ostrel.Client.Things;

/// <summary>
/// Knows what the hero wears as long as his window is open, and shows it around him. It is asked for once; later the answer to each
/// action tells what was put on or taken off.
/// </summary>
public sealed class PanelCharacterSlotsContentResolver : UserMenuPageResolver<UserMenuCharacterSlotsPanelContent>
{
    private readonly Dictionary<SlotType, InventoryWearResponseMessageItem> _slots = [];
    private readonly HintResolverContext _hintResolverContext;
    /// <summary>
    /// Separate from the listeners given to Begin: these last from the constructor to DestroyPanel,
    /// with or without a page.
    /// </summary>
    private readonly MessageListeners _listeners;
    /// <summary>
    /// Tells a hero who wears nothing from one whose things have not been told yet; both have an
    /// empty _slots.
    /// </summary>
    private bool _isKnown;

    public PanelCharacterSlotsContentResolver(Stage stage, HintResolverContext hintResolverContext)
        : base(stage, EUserMenuTabs.Inventory, UserMenuPanelContentWindow.MainPanelWidth)
    {
        _hintResolverContext = hintResolverContext;
        _hintResolverContext.OnThingHintActionSuccess += OnActionSuccess;
        _listeners = new(Connection);
        _listeners.On<InventoryWearResponseMessage>(INVENTORY_WEAR_RESPONSE, OnInventoryWearResponse);
    }

    private GeneralUserInfo User => Stage.Resolve<IUserData>().UserInfo!;

    public override void InitializeAfterFirstActivatePanel() => Connection.SendRequest(new InventoryWearRequest());

    public override void DestroyPanel()
    {
        // The context is handed in from outside. If it lives longer than this resolver, it would
        // go on calling it.
        _hintResolverContext.OnThingHintActionSuccess -= OnActionSuccess;
        _listeners.Dispose();
    }

    protected override UserMenuCharacterSlotsPanelContent Build(SceneObject on) => UserMenuCharacterSlotsPanelContent.Build(on);

    protected override void Begin(UserMenuCharacterSlotsPanelContent page, MessageListeners listeners)
    {
        page.OnSlotClick += OnSlotClick;
        page.OnSlotDoubleClick += _hintResolverContext.PutOnOrOff;
        page.OnSlotCarried += action => _hintResolverContext.Do(action);
        UpdateView();
    }

    private void OnInventoryWearResponse(InventoryWearResponseMessage message)
    {
        // The answer names its user, and another one's clothes must not replace those of the hero.
        if (message.UserId != User.UserId) return;
        _slots.Clear();
        foreach (var item in message.Items) _slots[(SlotType)item.SlotId] = item;
        _isKnown = true;
        UpdateView();
    }

    private void OnActionSuccess(EThingActionButton button, ThingContextActionResponseMessage response)
    {
        if (button == EThingActionButton.SELL)
        {
            Stage.Resolve<AudioManager>().PlayUISound("CoinsSound");
            Stage.ShowSuccessNotification("messages.inventory.sellsuccess");
        }
        if (button == EThingActionButton.USE) Stage.ShowSuccessNotification("messages.inventory.usesuccess"); // the window covers what shows it
        // A dressed change overwrites its slot and any other frees it, in the order received.
        // Values that are missing become 0.
        foreach (var change in response.ChangesInSlots)
            if (change.IsDressed) _slots[(SlotType)change.SlotId] = new(change.InventoryId ?? 0, change.ThingId ?? 0, change.SlotId,
                change.SubType ?? 0, change.Rarity ?? 0, change.Image, change.Skin, change.Level ?? 0);
            else _slots.Remove((SlotType)change.SlotId);
        if (response.ChangesInSlots.Count > 0) UpdateView();
    }

    private void UpdateView()
    {
        // Both the data and the page must be there. Whichever comes second, the list or Begin,
        // draws the first view.
        if (_isKnown) PanelContent?.UpdateView(User.Gender, User.Race, _slots);
    }

    private void OnSlotClick(int inventoryId)
    {
        // Only the inventory id comes from the click, so the thing is looked up here; if it is no
        // longer worn, no hint opens.
        if (_slots.Values.FirstOrDefault(item => item.InventoryId == inventoryId) is { } worn)
            _hintResolverContext.ShowInventoryHint(worn.ThingId, worn.InventoryId, currentQuantity: null);
    }
}
