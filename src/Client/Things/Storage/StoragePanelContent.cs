namespace Ostrel.Client.Things;

/// <summary>What the hero keeps in the storehouse. It costs nothing there, so more of it can be seen at once.</summary>
public sealed class StoragePanelContent : ShopPanelContent
{
    public static new StoragePanelContent Build(SceneObject on) =>
        Build<StoragePanelContent>(on, StorageThingItemRenderer.Size, StorageThingItemRenderer.Build);

    protected override string NothingThere => "messages.shop.emptypanelcontent.storage";
}
