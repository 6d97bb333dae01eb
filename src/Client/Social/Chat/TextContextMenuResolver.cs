/*
 * Supplies the menu for a line of chat text. Convert wraps the text, GetItems chooses the entries,
 * and DoContextMenuActionCallback carries out the chosen one; both of the latter search the text
 * anew with AddressesIn, so what is offered and what is opened agree.
 */
using System.Text.RegularExpressions;
using Ostrel.Engine.Input;

namespace Ostrel.Client.Social;

/// <summary>What can be done with a line of the chat: copy it, and open the addresses in it.</summary>
public sealed partial class TextContextMenuResolver(Stage stage) : ISyncContextMenuResolver
{
    private const int COPY_MENU_ITEM_ID = 1, OPEN_MENU_ITEM_ID = 2;

    private sealed record TextContextMenuData(string Text) : IContextMenuData;

    /// <summary>
    /// Takes strings only; another type fails at the cast.
    /// </summary>
    public IContextMenuData Convert(object obj) => new TextContextMenuData((string)obj);
    public string? GetMenuCaption(IContextMenuData contextData) => null;

    public IReadOnlyList<ContextMenuItemDto> GetItems(IContextMenuData contextData)
    {
        ContextMenuItemDto copy = new(COPY_MENU_ITEM_ID, stage.Text("chat.contextmenu.copy"));
        return AddressesIn(((TextContextMenuData)contextData).Text).Any() ? [copy, new(OPEN_MENU_ITEM_ID, stage.Text("chat.contextmenu.open"))] : [copy];
    }

    public void DoContextMenuActionCallback(IContextMenuData contextMenuData, ContextMenuItemDto menuItemDto)
    {
        var text = ((TextContextMenuData)contextMenuData).Text;
        // Any other id than copy opens all addresses in the line, one after another, and one that
        // occurs twice is opened twice.
        if (menuItemDto.MenuItemId == COPY_MENU_ITEM_ID) ExecuteDefaultAction(text);
        else foreach (var address in AddressesIn(text)) stage.Resolve<IProgram>().OpenAddress(address);
    }

    public void ExecuteDefaultAction(object itemRendererData) => stage.Service<IScreen>().Clipboard = (string)itemRendererData;

    /// <summary>Any player can write an address, so only pages of the web count.</summary>
    internal static IEnumerable<string> AddressesIn(string text) =>
        from match in LinkParser().Matches(text)
        let address = match.Value.StartsWith("www.", StringComparison.OrdinalIgnoreCase) ? $"https://{match.Value}" : match.Value
        where Uri.TryCreate(address, UriKind.Absolute, out var page) && (page.Scheme == Uri.UriSchemeHttps || page.Scheme == Uri.UriSchemeHttp)
        select address;

    /// <summary>
    /// The closing \b ends a match at a letter, digit or underscore, so a full stop or bracket
    /// after an address is left out, and so is a final slash.
    /// </summary>
    [GeneratedRegex(@"\b(?:https?://|www\.)\S+\b", RegexOptions.IgnoreCase)]
    private static partial Regex LinkParser();
}
