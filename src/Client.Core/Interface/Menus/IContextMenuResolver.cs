using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>Where a menu opens, seen from what was clicked.</summary>
public enum EContextMenuSide { Left, Top }

/// <summary>What a resolver keeps for the menu that is open.</summary>
public interface IContextMenuData;

/// <param name="Name">As the player reads it.</param>
/// <param name="WhyNot">
/// Why it can't be done now, as a key of texts. Such an item keeps its place, or the next click would hit the one that has moved there.
/// </param>
public sealed record ContextMenuItemDto(int MenuItemId, string Name, Sprite? Icon = null, string? WhyNot = null);

/// <summary>Knows what can be done with something, and does it. Implement one of the two interfaces below.</summary>
public interface IContextMenuResolver
{
    /// <summary>Null for a menu without a title.</summary>
    string? GetMenuCaption(IContextMenuData contextData);
    void DoContextMenuActionCallback(IContextMenuData contextMenuData, ContextMenuItemDto menuItemDto);

    /// <summary>Makes the menu's data from what was clicked, such as the item of a list.</summary>
    IContextMenuData Convert(object obj);

    /// <summary>What is done without asking. The menu itself never calls it.</summary>
    void ExecuteDefaultAction(object itemRendererData) { }
}

/// <summary>Knows its items at once.</summary>
public interface ISyncContextMenuResolver : IContextMenuResolver
{
    IReadOnlyList<ContextMenuItemDto> GetItems(IContextMenuData contextData);
}

/// <summary>Knows its items only when the server has answered.</summary>
public interface IAsyncContextMenuResolver : IContextMenuResolver
{
    event Action<IReadOnlyList<ContextMenuItemDto>>? OnItemsReady;
    void BeginGetItems(IContextMenuData contextData);
}
