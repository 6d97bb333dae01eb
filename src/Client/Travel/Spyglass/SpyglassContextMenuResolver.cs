using Ostrel.Client.Social;

namespace Ostrel.Client.Travel;

/// <summary>The menu of a player in the spyglass: he can only be written to.</summary>
public sealed class SpyglassContextMenuResolver(Stage stage) : ISyncContextMenuResolver
{
    private const int SendMessage = 1;

    public string GetMenuCaption(IContextMenuData contextData) => ((UserContextMenuData)contextData).Login;
    public IContextMenuData Convert(object obj) => (IContextMenuData)obj;

    public IReadOnlyList<ContextMenuItemDto> GetItems(IContextMenuData contextData) =>
        [new(SendMessage, stage.Text("gui.contextmenu.usercontextmenu.send_message"), stage.Resolve<AtlasUtils>().GetUserContextMenuSprite("Message"))];

    public void DoContextMenuActionCallback(IContextMenuData contextMenuData, ContextMenuItemDto menuItemDto)
    {
        if (menuItemDto.MenuItemId == SendMessage) ExecuteDefaultAction(contextMenuData);
    }

    /// <summary>The spyglass makes room: it would lie over the chat.</summary>
    public void ExecuteDefaultAction(object itemRendererData)
    {
        stage.Find<SpyglassDialog>()?.Close();
        stage.ResolveController<ChatWindowController>()?.WriteTo((UserContextMenuData)itemRendererData);
    }
}
