/*
 * Shows the worn things in the cells of SlotsLayout and the hero in its middle. Build creates both
 * and registers each cell for clicks, double clicks and dragging, which leave the panel as events.
 * UpdateView compares the cells with the given slots, redraws those that differ, and dresses the
 * figure anew only if a visible slot is among them.
 */
namespace Ostrel.Client.Things;

/// <summary>What the hero wears, around himself. A click on a thing tells its id.</summary>
public sealed class UserMenuCharacterSlotsPanelContent : BaseContentPanel
{
    private readonly Dictionary<SlotType, InteractiveIcon> _slotItemRenderers = [];
    private UserMenuSlotsPanel3DCharacter _3DCharacter = null!;
    private SlotsLayout _layout = null!;
    /// <summary>
    /// The first one makes UpdateView create the hero even if he wears nothing, when no cell would
    /// differ. The second remembers that he has appeared, in case that happens before OnStarted.
    /// </summary>
    private bool _forceRecreateCharacter = true, _isHeroThere;

    public event Action<int>? OnSlotClick;

    /// <summary>The thing that was clicked last was clicked a second time at once.</summary>
    public event Action? OnSlotDoubleClick;

    /// <summary>Raised with the action when a worn thing was dragged to where that happens.</summary>
    public event Action<EThingActionButton>? OnSlotCarried;

    public bool AdditionalWeaponSlotsIsOpen { get => _layout.WeaponsAreOpen; set => _layout.WeaponsAreOpen = value; }
    public bool AdditionalReliquiaeSlotsIsOpen { get => _layout.RelicsAreOpen; set => _layout.RelicsAreOpen = value; }

    public static UserMenuCharacterSlotsPanelContent Build(SceneObject on)
    {
        var panel = on.Add<UserMenuCharacterSlotsPanelContent>();
        panel._layout = new(on);
        panel._3DCharacter = panel._layout.Figure.Build("3DCharacter", UserMenuSlotsPanel3DCharacter.Build);
        panel._3DCharacter.Rect().Fill(4);
        foreach (var (slot, icon) in panel._layout.Icons) panel.Register(slot, icon);
        panel._3DCharacter.OnCharacterLoaded += () =>
        {
            panel._isHeroThere = true;
            panel.HideLoadingIndicator();
        };
        return panel;
    }

    /// <summary>Shows the hero with what he wears. Only what has changed is drawn anew.</summary>
    public void UpdateView(EGender gender, ERaces race, IReadOnlyDictionary<SlotType, InventoryWearResponseMessageItem> slots)
    {
        var looksOther = _forceRecreateCharacter;
        foreach (var (slot, icon) in _slotItemRenderers)
        {
            var worn = slots.GetValueOrDefault(slot);
            // Compares inventory ids, with 0 for an empty place. An unchanged cell is skipped and
            // does not count as a change of looks.
            if (icon.Id == (worn?.InventoryId ?? 0)) continue;
            looksOther |= ESlots.IsVisualSlot(slot);
            Show(slot, icon, worn);
        }
        if (!looksOther) return;
        _forceRecreateCharacter = false;
        // Gets all visible things, not just the changed ones, as the figure is dressed from a
        // whole list.
        _3DCharacter.UpdateWear(gender, race, [.. slots.Where(one => ESlots.IsVisualSlot(one.Key))
            .Select(one => InventoryMessagesConvertor.InventoryWearResponseMessageItemToInventorySlotMessage(one.Value))]);
    }

    /// <summary>Whether this is a place for spare weapons or relics.</summary>
    public bool IsReserve(SceneObject at) => _slotItemRenderers.Any(one => ESlots.IsAdditionalSlot(one.Key) && at.IsWithin(one.Value.Object));

    protected override void OnStarted()
    {
        if (!_isHeroThere) ShowLoadingIndicator(_layout.Figure);
    }

    private void Register(SlotType slot, InteractiveIcon icon)
    {
        _slotItemRenderers[slot] = icon;
        icon.ButtonClickEvent = id => OnSlotClick?.Invoke(id);
        icon.Object.Add<DoubleClick>().Clicked = () => OnSlotDoubleClick?.Invoke();
        // Picks what a drop would do at the place under the pointer. Over the inventory the thing
        // is taken off. A spare thing over this panel, but outside the spare cells, is put on.
        // Anywhere else the result is null, so a thing from a main slot has no goal within the
        // panel.
        icon.Object.Add<Carry>().Goal = over => over.GetAbove<InventoryPanelContent>() is not null ? () => OnSlotCarried?.Invoke(EThingActionButton.TAKE_OFF)
            : ESlots.IsAdditionalSlot(slot) && over.IsWithin(Object) && !IsReserve(over) ? () => OnSlotCarried?.Invoke(EThingActionButton.DRESS) : null;
        // Starts each cell as empty, with outline and hint, so that UpdateView only has to touch
        // the filled ones.
        Show(slot, icon, null);
    }

    private static void Show(SlotType slot, InteractiveIcon icon, InventoryWearResponseMessageItem? worn)
    {
        // Clears first, so that nothing of the previous thing remains, whether the place is now
        // empty or filled again.
        icon.Clear();
        icon.Object.Explain(worn is null ? SlotsLayout.NameOf(slot) : null);
        icon.Button.Usable = worn is not null;
        icon.Object.Child(SlotsLayout.Outline)!.Active = worn is null;
        if (worn is null) return;
        // This id is what UpdateView compares next time and what the lookup after a click relies
        // on.
        icon.Id = worn.InventoryId;
        icon.DisplayThing(worn.Image ?? "", worn.Rarity, canUse: 0);
        icon.SetInteractable(true);
    }
}
