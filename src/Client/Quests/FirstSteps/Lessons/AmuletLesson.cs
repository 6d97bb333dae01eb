using Ostrel.Client.Things;

namespace Ostrel.Client.Quests;

/// <summary>
/// The first present is put on: from the bag's button to the amulet, and to the button on its card. It ends as soon as there is no
/// necklace in the bag, whatever has become of it.
/// </summary>
public sealed class TutorialState10(Stage stage) : TutorialStateBase(stage)
{
    private const int AllThings = 18, Equipment = 1;

    /// <summary>The tab with the amulet, once its content has come. Another tab, or one that is still empty, says nothing about it.</summary>
    private ListWrapper<InventoryThingTabContentDto>? _equipment;

    /// <summary>Within the bag's window Iskra speaks above it.</summary>
    protected override ETutorialSortOrderPriority SortPriority =>
        UserMenuPanelContentWindow.Instance is null ? ETutorialSortOrderPriority.Low : ETutorialSortOrderPriority.High;

    public override void Init() => On<ThingTabInventoryResponseMessage>(THING_TAB_INVENTORY_RESPONSE,
        content => _equipment = content.TabNumber is AllThings or Equipment ? Stage.GetInventoryGrid()?.DataProvider : null);

    protected override Advice? Look()
    {
        if (UserMenuPanelContentWindow.Instance is null)
            return IsCovered || UserData.InCombat ? null : new(EHelperArrowType.Inventory, "tutorial_state_10_1");
        if (Stage.Find<ThingHintDialog>() is not null) return new(EHelperArrowType.PutOnThingButton); // without words: Iskra has explained it already
        if (_equipment is null || Stage.GetInventoryGrid()?.DataProvider != _equipment) return new(null, "tutorial_state_10_2");
        if (!_equipment.Content.Exists(TutorialInterface.IsNecklace)) FireOncompleteEvent();
        return new(EHelperArrowType.Amulet, "tutorial_state_10_2");
    }

    protected override void Lock(Advice advice, string instead)
    {
        if (advice.Arrow == EHelperArrowType.Inventory) LockPanel(but: null, instead);
        if (advice.Arrow == EHelperArrowType.PutOnThingButton && Stage.Find(nameof(EThingActionButton.SELL))?.Get<Button>() is { } sell) StepLock.Lock(sell, instead);
        if (advice.Arrow != EHelperArrowType.Amulet || Stage.GetInventoryGrid() is not { } grid) return;
        grid.ItemClickValidationEvent = click =>
        {
            click.IsValid = click.ItemRenderer.Data is { } thing && TutorialInterface.IsNecklace(thing);
            if (!click.IsValid) Stage.Resolve<HelperArrows>().Insist(instead);
        };
        AtHide(() => grid.ItemClickValidationEvent = null);
    }
}
