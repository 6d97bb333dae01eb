/*
 * Fetches one hero's public data, keeps the answer in _userInfo and shows it in a window with
 * tabs. ShowUserInfoDialog is the way in, and the window opens only when the answer has come. The
 * general page draws _userInfo at once; awards, gifts and friends are asked for when their page is
 * shown, and fill it when they arrive. Gift and friend answers are matched with _userInfo by id,
 * while awards are tied to the hero by the request's own callback.
 */
namespace Ostrel.Client.Social;

/// <summary>Shows what is public about a hero: deeds, awards, gifts and friends.</summary>
public sealed class UserInfoWindowController : BaseTabSelectorPanelContentWindowController<EUserInfoTabs>
{
    /// <summary>
    /// Starts as an empty message, so that Place and IsOwn can be read before the first answer.
    /// </summary>
    private Tarvo3DUserInfoResponseMessage _userInfo = new();

    [Dependency] public IUserData UserData { get; init; } = null!;
    [Dependency] public AtlasUtils Atlases { get; init; } = null!;

    protected override ECanvasType CanvasType => ECanvasType.MessageBox;
    protected override string? Place => _userInfo.Login;

    /// <summary>
    /// Without user data the right side is null and the comparison false: the hero then counts as
    /// somebody else.
    /// </summary>
    private bool IsOwn => _userInfo.UserId == UserData.UserInfo?.UserId;

    /// <summary>Asks for a hero, and opens the window with the answer.</summary>
    /// <param name="userId">0 when only the name is known.</param>
    public void ShowUserInfoDialog(int userId, string? login = null) => Ask(new UserInfoRequest(userId, login), info =>
    {
        CloseWindow(); // it may show another hero
        _userInfo = info;
        Open(EUserInfoTabs.General);
    }, disableTwiceSendValue: userId != 0 ? userId : StringComparer.Ordinal.GetHashCode(login ?? "") & int.MaxValue);

    protected override BasePanelContentWindow BuildWindow() => Stage.Prefabs().Make<BasePanelContentWindow>(UserInfoWindow.Name);
    protected override List<TabView> BuildControlTabs() => UserInfoWindow.BuildControlTabs(Atlases);

    /// <summary>
    /// Pairs each tab with the method that fills it. The tabs come from the values of
    /// EUserInfoTabs, so a value added there needs a page here too.
    /// </summary>
    protected override List<IPanelContentResolver<EUserInfoTabs>> BuildPanelContentResolverList() =>
    [
        new UserInfoPage(Connection, EUserInfoTabs.General, ShowGeneral),
        new UserInfoPage(Connection, EUserInfoTabs.Rewards, ShowRewards),
        new UserInfoPage(Connection, EUserInfoTabs.Gifts, ShowGifts),
        new UserInfoPage(Connection, EUserInfoTabs.Friends, ShowFriends),
    ];

    private void ShowGeneral(StandardContentWindowPanel panel, UserInfoPage life)
    {
        var page = panel.AddPanelContent(GeneralUserInfoPanelContent.Build);
        page.Show(_userInfo);
        // Actions are only for other heroes, and are left out when the menu's controller can't be
        // resolved.
        if (!IsOwn && Stage.ResolveController<UserContextMenuController>() is { } people) page.ShowActions(_userInfo, people.UserContextMenuResolver);
    }

    private void ShowRewards(StandardContentWindowPanel panel, UserInfoPage life)
    {
        var page = panel.AddPanelContent(RewardsPanelContent.Build);
        // The answer has no user's id, so only this callback can tell whose awards they are.
        life.Answers.Ask(new Tarvo3dRewardsRequest(_userInfo.UserId), rewards => page.TabContent = new(rewards.Items), _userInfo.UserId);
    }

    private void ShowGifts(StandardContentWindowPanel panel, UserInfoPage life)
    {
        var page = panel.AddPanelContent(GiftsPanelContent.Build);
        // Listening starts before the request is sent, so that the answer finds its handler.
        life.Listeners.On<GiftListResponseMessage>(GIFT_LIST_RESPONCE, list =>
        {
            // An answer about hero 7 is dropped while hero 12 is shown.
            if (list.UserId == _userInfo.UserId) page.TabContent = new(list.Gifts);
        });
        Send(new GiftListRequest(_userInfo.UserId));
    }

    private void ShowFriends(StandardContentWindowPanel panel, UserInfoPage life)
    {
        var page = panel.AddPanelContent(FriendsUserInfoPanelContent.Build);
        var people = Stage.ResolveController<UserContextMenuController>();
        // One's own friends get a different menu from those of others; without the controller
        // there is no resolver at all.
        page.ContextMenuResolver = IsOwn ? people?.MyFriendsContextMenuResolver : people?.UserContextMenuResolver;
        life.Listeners.On<FriendListResponseMessage>(FRIENDS_LIST_RESPONCE, list =>
        {
            if (list.Userid == _userInfo.UserId) page.TabContent = new(list.Friends);
        });
        Send(new FriendsListRequest(_userInfo.UserId));
    }
}

/// <param name="userId">0 when only the name is known.</param>
public sealed class UserInfoRequest(int userId, string? login)
    : BaseRequest<Tarvo3DUserInfoResponseMessage>(TARVO3D_USER_INFO_REQUEST, TARVO3D_USER_INFO_RESPONSE, new IntegerStringMessage(userId) { Message = login });

public sealed class Tarvo3dRewardsRequest(int userId)
    : BaseRequest<Tarvo3dUserInfoRewardsResponseMessage>(TARVO3D_USER_INFO_REWARDS_REQUEST, TARVO3D_REWARDS_RESPONSE, new SingleIntMessage(userId));

/// <summary>Asks for the gifts that a player was given.</summary>
public sealed class GiftListRequest(int userId) : BaseRequest(GIFT_LIST_REQUEST, new SingleIntMessage(userId));
