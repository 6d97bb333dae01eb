using Ostrel.Client.World;

namespace Ostrel.Client.Social;

/// <summary>What can be done with other players, wherever the scene shows one, and who does it.</summary>
public sealed class UserContextMenuController : Controller
{
    private int _invited;

    [Dependency] public GameSettings Settings { get; init; } = null!;
    [Dependency] public IUserData UserData { get; init; } = null!;
    [Dependency] public ITroop Troop { get; init; } = null!;

    /// <summary>The menu for any player.</summary>
    public UserContextMenuResolver UserContextMenuResolver { get; private set; } = null!;

    /// <summary>For the player's own friends, and those who would like to be.</summary>
    public UserContextMenuResolver MyFriendsContextMenuResolver { get; private set; } = null!;

    /// <summary>The menu for the addressee of the message that is being written.</summary>
    public UserContextMenuResolver RecipientContextMenuResolver { get; private set; } = null!;

    private UserInfoWindowController? Pages => Stage.ResolveController<UserInfoWindowController>();

    protected override void OnStarted()
    {
        On<SingleIntMessage>(TARVO3D_TROOP_INVITATION_RESPONSE, OnInvitationResponse);
        On<BooleanStringMessage>(INVITE_FRIEND_RESPONCE, answer =>
        {
            if (answer.Success) Stage.ShowSuccessNotification(answer.Message is { Length: > 0 } words ? words : "userinfo.friends.asked");
            else Stage.ShowErrorNotification(answer.Message);
        });

        Stage.Find<TopPanelView>()?.ClickEvent += () =>
        {
            if (UserData.UserInfo is { } self) Pages?.ShowUserInfoDialog(self.UserId);
        };
        UserContextMenuResolver = Menu();
        UserContextMenuResolver.SendMessageEvent += WriteTo;
        RecipientContextMenuResolver = Menu();
        foreach (var menu in new[] { UserContextMenuResolver, RecipientContextMenuResolver })
        {
            menu.AddFriendEvent += player => Send(new InviteFriendRequest(player.Id));
            menu.IgnoreEvent += AddRemoveIgnore;
        }
        MyFriendsContextMenuResolver = Menu();
        MyFriendsContextMenuResolver.SendMessageEvent += WriteTo;
        MyFriendsContextMenuResolver.RemoveFriendEvent += RemoveFriend;
        MyFriendsContextMenuResolver.ConfirmFriendEvent += ConfirmFriend;
    }

    public void InviteToTroop(int userId) => Send(new TroopInvitationRequest(_invited = userId));

    /// <summary>A menu with the actions that all three have in common.</summary>
    private UserContextMenuResolver Menu()
    {
        var menu = new UserContextMenuResolver(Stage);
        menu.UserInfoEvent += player => Pages?.ShowUserInfoDialog(player.Id);
        menu.InviteToTroopEvent += player => InviteToTroop(player.Id);
        menu.SendGiftEvent += player =>
        {
            Pages?.CloseWindow(); // it would cover the shelf
            Stage.ResolveController<SendGiftController>()?.OpenDialog(player);
        };
        return menu;
    }

    private void WriteTo(UserContextMenuData player)
    {
        Pages?.CloseWindow();
        Stage.ResolveController<ChatWindowController>()?.WriteTo(player);
    }

    /// <summary>Ends a friendship, or declines one that was only offered.</summary>
    private void RemoveFriend(UserContextMenuData player) =>
        Send(player.PromptId is { } offer ? new ConfirmFriendRequest(offer, isAccepted: false) : new DeleteFriendRequest(player.Id));

    private void ConfirmFriend(UserContextMenuData player) => Send(new ConfirmFriendRequest(player.PromptId ?? 0, isAccepted: true));

    /// <summary>Ignores a player, or hears him again. A notice says which, because this is easily clicked by mistake.</summary>
    private void AddRemoveIgnore(UserContextMenuData player)
    {
        Settings.AddRemoveIgnoreUser(player.Login);
        Stage.ShowInformationNotification($"gui.contextmenu.usercontextmenu.{(Settings.IsIgnored(player.Login) ? "ignored" : "heard")}", player.Login);
    }

    private void OnInvitationResponse(SingleIntMessage fault)
    {
        if (fault.Value != 0) Stage.Dialogs().ShowErrorMessageBox($"troop.error.invitation.{fault.Value}");
        else if (Troop.Members?.Exists(member => member.Id == _invited) != true) Stage.ShowInformationNotification("troop.invitation.sent");
    }
}
