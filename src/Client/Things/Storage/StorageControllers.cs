/*
 * Two controllers, one for taking things out of the storehouse and one for putting them in, each
 * paired with a resolver that it builds for its page. Both resolvers inherit their work and
 * override only what differs here: the response listened for, the texts, the layout and the click.
 */
namespace Ostrel.Client.Things;

/// <summary>What the hero keeps in the storehouse. He takes it out here.</summary>
public sealed class StorageGetThingController : TradeController
{
    protected override IPanelContentResolver<object?> BuildPage() => new StorageGetThingContentResolver(Stage);
}

/// <summary>Chooses a thing of the hero's own and leaves it in the storehouse.</summary>
public sealed class StoragePutThingController : OwnThingsController
{
    /// <summary>
    /// The resolver below names the same context window; change both together.
    /// </summary>
    protected override EThingContextWindow ContextWindow => EThingContextWindow.WINDOW_PUT_THINGS_IN_BOX;
    protected override string Purpose => "things.actions.put_to_box";
    protected override IPanelContentResolver<object?> BuildPage(HintResolverContext context) =>
        new StoragePutSelectThingsDialogPanelContentResolver(Stage, context);
}

public sealed class StorageGetThingContentResolver(Stage stage) : ShopPanelContentResolver(stage)
{
    protected override short GetResponse => BOX_TAB_RESPONSE;
    protected override string House => "storage";
    /// <summary>
    /// Tab contents are not to be cached for the storehouse, unlike what a base class may choose
    /// for other houses.
    /// </summary>
    protected override bool NeedCacheTabContent => false;
    protected override string ActionSuccessNotification => "messages.storage.getthingsuccess";

    protected override ShopPanelContent BuildPage(StandardContentWindowPanel panel) => panel.AddPanelContent(StoragePanelContent.Build);
    /// <summary>
    /// For a row already shown, the update goes through CopyQuantity with the old and the new item.
    /// </summary>
    protected override bool RefreshTabContentItem(IThingTradeItem item, IThingTradeItem newItem) => CopyQuantity(item, newItem);

    /// <summary>
    /// The hint needs both ids: ThingId tells what kind of thing it is, Id which stored entry is
    /// meant. ThingInfo must be present, which holds for visible rows, since the renderer hides a
    /// row without it.
    /// </summary>
    protected override void GridItemClicked(IThingTradeItem item) => HintResolverContext.ShowInventoryHint(item.ThingInfo!.ThingId, item.Id, item.Quantity);
}

public sealed class StoragePutSelectThingsDialogPanelContentResolver(Stage stage, HintResolverContext context) : OwnThingsContentResolver(stage, context)
{
    protected override EThingContextWindow ContextWindow => EThingContextWindow.WINDOW_PUT_THINGS_IN_BOX;
    protected override string ActionSuccessNotification => "messages.storage.put_in_storage_success";
}
