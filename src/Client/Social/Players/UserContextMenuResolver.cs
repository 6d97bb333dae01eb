/*
 * Decides which actions a player's menu offers and passes a chosen one to whoever carries it out.
 * Owners subscribe to the events, and for most actions that alone makes them appear. Convert turns
 * a row of a list into UserContextMenuData, GetItems builds the entries from it, and
 * DoContextMenuActionCallback finds the event by the entry's number. The resolver sends nothing
 * itself; it only reads the current settings, friends and troop.
 */
namespace Ostrel.Client.Social;

/// <summary>The player whom a menu is about.</summary>
/// <param name="PromptId">The id of the friendship that this player has offered; null without an open offer.</param>
public sealed record UserContextMenuData(int Id, string Login, int? PromptId = null) : IContextMenuData;

/// <summary>
/// The numbers run from 1 to 8 and travel as MenuItemId. A new action needs an entry in GetItems
/// and a case in EventOf, or it is not shown or does nothing.
/// </summary>
public enum EUserContextMenuAction { SendMessage = 1, UserInfo, InviteToTroop, AddFriend, RemoveFriend, ConfirmFriend, SendGift, Ignore }

/// <summary>What can be done with a player. Its owner offers whatever it listens to.</summary>
public sealed class UserContextMenuResolver(Stage stage) : ISyncContextMenuResolver
{
    private const string Texts = "gui.contextmenu.usercontextmenu.";

    public event Action<UserContextMenuData>? SendMessageEvent, UserInfoEvent, InviteToTroopEvent, AddFriendEvent,
        RemoveFriendEvent, ConfirmFriendEvent, SendGiftEvent, IgnoreEvent;

    /// <summary>
    /// True as soon as anything listens, so a helper that subscribes for its own sake would switch
    /// the action on. FriendsUserInfoPanelContent tests this first for that reason.
    /// </summary>
    public bool IsRemoveFriendActive => RemoveFriendEvent is not null;
    public bool IsconfirmFriendActive => ConfirmFriendEvent is not null;

    /// <summary>
    /// Only a FriendMessage brings the id of an offer along; a plain row leaves it null. Other
    /// types throw, and obj must not be null.
    /// </summary>
    public IContextMenuData Convert(object obj) => obj switch
    {
        UserContextMenuData data => data,
        UserRowInfoMessage row => new UserContextMenuData(row.UserId, row.Login ?? ""),
        FriendMessage friend => new UserContextMenuData(friend.UserId, friend.Login ?? "", friend.PromptId),
        _ => throw new ArgumentException($"Can't convert {obj.GetType()} to IContextMenuData"),
    };

    public string GetMenuCaption(IContextMenuData contextData) => ((UserContextMenuData)contextData).Login;

    public IReadOnlyList<ContextMenuItemDto> GetItems(IContextMenuData contextData)
    {
        var who = (UserContextMenuData)contextData;
        // Ignoring goes by login, while friends and troop go by user id.
        var isIgnored = stage.Resolve<GameSettings>().IsIgnored(who.Login);
        var (players, self, troop) = (stage.Resolve<PlayerLists>(), stage.Resolve<IUserData>().UserInfo?.UserId, stage.Resolve<ITroop>().Members);
        // Missing data counts as no: without UserInfo nobody is taken for the player, and without
        // a troop nobody is a member.
        var (isSelf, travelsAlong) = (who.Id == self, troop?.Exists(member => member.Id == who.Id) == true);
        (EUserContextMenuAction Action, string Text, string Picture, bool IsOffered, bool IsDone)[] items =
        [
            (EUserContextMenuAction.SendMessage, "send_message", "Message", SendMessageEvent is not null, false),
            (EUserContextMenuAction.UserInfo, "user_info", "Info", true, false),
            (EUserContextMenuAction.InviteToTroop, "invite", "TeamInvite", true, travelsAlong),
            (EUserContextMenuAction.AddFriend, "addfriend", "AddFriend", AddFriendEvent is not null, players.IsFriend(who.Id)),
            (EUserContextMenuAction.SendGift, "sendgift", "SendGift", SendGiftEvent is not null, false),
            (EUserContextMenuAction.RemoveFriend, "removefriend", "RemoveFriend", IsRemoveFriendActive, false),
            (EUserContextMenuAction.ConfirmFriend, "confirmfriend", "ConfirmFriend", IsconfirmFriendActive, false),
            (EUserContextMenuAction.Ignore, isIgnored ? "ignore.remove" : "ignore.add", isIgnored ? "IgnoreRemove" : "IgnoreAdd", IgnoreEvent is not null, false),
        ];
        // The player's own entry keeps only UserInfo. An action that is done stays in the menu
        // with a reason: for a member of the troop, InviteToTroop gets
        // "gui.contextmenu.usercontextmenu.invite.done", while for others the reason is null.
        return [.. from item in items
                   where item.IsOffered && (!isSelf || item.Action == EUserContextMenuAction.UserInfo)
                   select new ContextMenuItemDto((int)item.Action, stage.Text(Texts + item.Text), stage.Resolve<AtlasUtils>().GetUserContextMenuSprite(item.Picture),
                       item.IsDone ? $"{Texts}{item.Text}.done" : null)];
    }

    /// <summary>
    /// An action without a listener does nothing, and so does a number that EventOf doesn't know.
    /// The data must be a UserContextMenuData, as Convert returns it.
    /// </summary>
    public void DoContextMenuActionCallback(IContextMenuData contextMenuData, ContextMenuItemDto menuItemDto) =>
        EventOf((EUserContextMenuAction)menuItemDto.MenuItemId)?.Invoke((UserContextMenuData)contextMenuData);

    private Action<UserContextMenuData>? EventOf(EUserContextMenuAction action) => action switch
    {
        EUserContextMenuAction.SendMessage => SendMessageEvent,
        EUserContextMenuAction.UserInfo => UserInfoEvent,
        EUserContextMenuAction.InviteToTroop => InviteToTroopEvent,
        EUserContextMenuAction.AddFriend => AddFriendEvent,
        EUserContextMenuAction.RemoveFriend => RemoveFriendEvent,
        EUserContextMenuAction.ConfirmFriend => ConfirmFriendEvent,
        EUserContextMenuAction.SendGift => SendGiftEvent,
        EUserContextMenuAction.Ignore => IgnoreEvent,
        _ => null,
    };

    /// <summary>
    /// The default is to write to the player; in a menu where nobody listens to SendMessageEvent it
    /// does nothing.
    /// </summary>
    public void ExecuteDefaultAction(object itemRendererData) => SendMessageEvent?.Invoke((UserContextMenuData)Convert(itemRendererData));
}
