/*
 * Shows friends in a grid and keeps the list in step with what the player does through the menu.
 * The setter of ContextMenuResolver passes the menu to the grid and listens to it, so removing or
 * confirming changes the list at once, without waiting for an answer from the server. Leave ends
 * that listening when the menu changes or the panel goes.
 */
namespace Ostrel.Client.Social;

/// <summary>A hero's friends. In the player's own list friendships that were offered can be answered at once.</summary>
public sealed class FriendsUserInfoPanelContent : BaseGridContentPanel<FriendMessage>
{
    private UserContextMenuResolver? _userContextMenuResolver;

    /// <summary>Set it before the list. What it offers is done with the list, too.</summary>
    public UserContextMenuResolver? ContextMenuResolver
    {
        get => _userContextMenuResolver;
        set
        {
            // Must come before the field changes, because Leave works on the old menu. It also
            // prevents double listening when the same menu is set twice.
            Leave();
            _userContextMenuResolver = value;
            ContentGrid.ContextMenuResolver = value;
            // Listening makes an action count as offered. The panel therefore joins only where
            // another listener exists already, and the menu's owner must subscribe before this.
            if (value is { IsRemoveFriendActive: true }) value.RemoveFriendEvent += OnRemoveItem;
            if (value is { IsconfirmFriendActive: true }) value.ConfirmFriendEvent += OnConfigmFriend;
        }
    }

    public static FriendsUserInfoPanelContent Build(SceneObject on)
    {
        var panel = on.Add<FriendsUserInfoPanelContent>();
        panel.ContentGrid = on.Grid(new(360, FriendItemRenderer.Height), new(8), FriendItemRenderer.Build);
        panel.ContentGrid.ContextMenuSide = EContextMenuSide.Left;
        panel.ContentGrid.OnCreateItemRenderer += cell => ((FriendItemRenderer)cell).Answers = () => panel.ContextMenuResolver;
        return panel;
    }

    public FriendMessage? FindById(int id) => TabContent?.Content.Find(friend => friend.UserId == id);

    protected override string GetEmptyContentString(bool contentFiltered) => "userinfo.friends.empty";

    protected override void OnDestroyed()
    {
        // The menu can outlive the panel and would go on calling it.
        Leave();
        base.OnDestroyed();
    }

    private void Leave()
    {
        if (_userContextMenuResolver is not { } menu) return;
        menu.RemoveFriendEvent -= OnRemoveItem;
        menu.ConfirmFriendEvent -= OnConfigmFriend;
    }

    private void OnRemoveItem(UserContextMenuData data)
    {
        if (FindById(data.Id) is { } friend) TabContent!.RemoveItem(friend);
    }

    private void OnConfigmFriend(UserContextMenuData data)
    {
        if (FindById(data.Id) is not { } friend) return;
        // Without an offer's id the entry counts as a friend, so the refreshed cell loses its note
        // and both buttons.
        friend.PromptId = null;
        TabContent!.Refresh();
    }
}
