/*
 * Translates server messages into changes of UserData, GameTime and PlayerLists, whose own events
 * then tell the rest of the client. OnInjected ties each message type to its handler once, and the
 * handlers look up UserData's objects anew at each message, because a clear replaces them.
 * Messages may come before the user info: handlers that change UserInfo skip that part while it is
 * null, whereas the wallet, indicators and lists exist from injection on.
 */
using Ostrel.Client.Interface;

namespace Ostrel.Client;

/// <summary>Keeps the player's state as the server tells it, in every scene.</summary>
public sealed class StateUpdates : IDependent
{
    private const int Arrived = 1;

    [Dependency] public INetworkConnection Connection { get; init; } = null!;
    [Dependency] public IUserData UserData { get; init; } = null!;
    [Dependency] public GameTime GameTime { get; init; } = null!;
    [Dependency] public PlayerLists Players { get; init; } = null!;
    [Dependency] public LocationsDatabase Locations { get; init; } = null!;
    [Dependency] public Stage Stage { get; init; } = null!;

    public void OnInjected()
    {
        var listeners = new MessageListeners(Connection);
        listeners.On<UserInfoResponceMessage>(USER_INFO_RESPONCE, OnUserInfo);
        listeners.On<UserPanelResponceMessage>(USER_PANEL_RESPONSE, OnUserPanel);
        listeners.On<ChangeVipResponseMessage>(CHANGE_VIP_RESPONSE, OnChangeVip);
        listeners.On<ClanRightsResponseMessage>(CLAN_RIGHTS_RESPONCE, OnClanRights);
        listeners.On<UpdateUserIndicatorsResponseMessage>(UPDATE_USER_INDICATORS_RESPONSE, OnIndicators);
        listeners.On<TwoIntMessage>(LOCATIONID_RESPONCE, OnLocation);
        listeners.On<NpcFacesResponseMessage>(NPC_FACES_LIST_RESPONSE, OnNpcFaces);
        listeners.On<EmptyMessage>(LEVELUP_MESSAGE, _ => UserData.Levelup = true);
        listeners.On<RefreshEnchantmentsPanelResponseMessage>(REFRESH_USER_ENCHANTMENTS_PANEL_RESPONSE, OnEnchantments);
        listeners.On<SingleLongMessage>(SERVER_DATETIME_RESPONSE, time => GameTime.SetServerTime(time.Value));
        listeners.On<GamersUpdateResponseMessage>(GAMERS_UPDATE, OnGamersUpdate);
        // GetUserList also sends a request if none was sent in the last 60 seconds; an answer 5
        // seconds after its request only replaces the rows. The list object stays the same, so a
        // view that holds it sees the new content. An unknown type gives null and is dropped.
        listeners.On<PlayerListResponseMessage>(TARVO3D_PLAYER_LIST_RESPONSE, list => Players.GetUserList((EUserListType)list.Type)?.Replace(list.UserInfo));
    }

    private void OnUserInfo(UserInfoResponceMessage message)
    {
        // The setters run before anyone can subscribe to the new object, so its change events
        // reach nobody here. Code that holds the previous object goes on seeing the old values.
        UserData.UserInfo = new()
        {
            UserId = message.UserId,
            Login = message.Login,
            Race = (ERaces)message.RaceId,
            Level = message.Level,
            Image = message.Image,
            Gender = (EGender)message.Gender,
            RpgClass = (ERPGClass)message.ClassId,
            Vip = message.Vip,
            InClan = message.InClan,
            NeedAddLinkToAccounts = message.NeedAddLinkToAccounts ?? false,
        };
        UserData.OstrelUserSettings = new()
        {
            MoveBydoubleclick = message.MoveByDoubleClick,
            PhaseAutocomplete = message.PhaseAutoComplete,
            ShowClanMsg = message.ShowClanMsg,
            ShowCommonMsg = message.ShowCommonMsg,
            ShowHint = message.ShowHint,
            ShowInfoMsg = message.ShowInfoMsg,
            ShowPrivateMsg = message.ShowPrivateMsg,
            ShowSysMsg = message.ShowSysMsg,
            DisableTutorial = message.DisableTutorial ?? false,
        };
        Stage.Resolve<Preloader>().NeedAddLinkToAccounts = UserData.UserInfo.NeedAddLinkToAccounts;
        Stage.Log.Info($"Player {message.UserId} (login: '{message.Login}') successfully logged");
    }

    private void OnUserPanel(UserPanelResponceMessage message)
    {
        if (UserData.UserInfo is { } user)
        {
            // A field left out of the message means no change: the old value is assigned again,
            // and the setter raises no event for an equal one.
            user.Login = message.Login ?? user.Login;
            user.Image = message.Avatar ?? user.Image;
            user.Level = message.Level ?? user.Level;
            // Experience and the next level's threshold are taken only as a pair; one without the
            // other is ignored.
            if (message is { Exp: { } now, NextLevelExp: { } next }) user.SetExperience(now, next);
        }
        // A currency that the player has none of is left out, but for gold and talls, which are only sent when they change.
        if (message.Cash is { } cash)
            UserData.Cash.Assign(cash.Talls ?? UserData.Cash.Talls, cash.Gold ?? UserData.Cash.Gold,
                cash.ArtCrystals ?? 0, cash.Warrior ?? 0, cash.Trophy ?? 0, cash.Relicts ?? 0);
    }

    private void OnChangeVip(ChangeVipResponseMessage message)
    {
        if (UserData.UserInfo is { } user) user.Vip = message.Vip;
        // Outside the null check, since the indicators exist even before the user info.
        UserData.Indicators.MaxExpower = message.MaxCharge;
    }

    /// <summary>Comes in every place, whenever the player's clan changes.</summary>
    private void OnClanRights(ClanRightsResponseMessage rights)
    {
        // No clan id means no clan.
        if (UserData.UserInfo is { } user) user.InClan = rights.ClanId is not null;
    }

    private void OnIndicators(UpdateUserIndicatorsResponseMessage message)
    {
        // Assign comes first because it restarts regeneration. The other way round, the setter
        // would first add the regenerated part to the old values and report them, just before they
        // are overwritten.
        if (message.Indicators is { } indicators) UserData.Indicators.Assign(indicators);
        // Without indicators in the message, the setter keeps what has regenerated so far. With
        // 100 of 200 life, a time of 60000 ms and 6 seconds gone, the share is 0.1, so 20 is added
        // and 120 becomes the base for the new time. An equal time changes nothing.
        UserData.Indicators.RegenerationTime = unchecked((int)message.RegenerationTime);
    }

    private void OnLocation(TwoIntMessage place)
    {
        (UserData.CurrentLocationId, UserData.MapId) = (place.Value1, place.Value2);
        // A map without data or without a sound name starts no music, and neither does a stage
        // without an AudioManager.
        if (Locations.GetData(place.Value2) is { BackgroundSound: { Length: > 0 } music } location)
            Stage.Find<AudioManager>()?.PlayBackgroundMusic(music, location.BgSoundVolume);
    }

    /// <summary>A face that is still blinking keeps its count.</summary>
    private void OnNpcFaces(NpcFacesResponseMessage message)
    {
        // Copied before Replace, because the Select below is lazy: it runs only while Replace
        // reads it, when the old faces may already be gone from the list.
        var before = UserData.NpcFaces.Content.Where(face => face.FaceMessage.Status == 0).ToArray();
        UserData.NpcFaces.Replace(message.Faces.Select(face =>
        {
            var shown = new NpcFaceMessageWrapper(face);
            // A face counted down from 60 to 42 goes on at 42, and one whose blinking was switched
            // off stays at 0. A person whose earlier face had another status is not in the copy
            // and starts at 60.
            if (face.Status == 0 && Array.Find(before, old => old.FaceMessage.NpcId == face.NpcId) is { } old) shown.BlinkCount = old.BlinkCount;
            return shown;
        }));
    }

    private void OnEnchantments(RefreshEnchantmentsPanelResponseMessage message)
    {
        var shown = UserData.GlobalEnchantments;
        shown.BeginUpdate();
        // The message holds changes, not the whole list, and they apply in the order sent.
        // Removing an id that is not shown does nothing.
        foreach (var change in message.Enchantments)
            if (change.Add) shown.AddItem(new(change.Id, (EHighlightingType)change.Frame));
            else if (shown.Content.Find(old => old.Id == change.Id) is { } gone) shown.RemoveItem(gone);
        shown.EndUpdate();
    }

    /// <summary>A player who comes while the place is still loading is sent twice: as a newcomer, and in the list of those who are there.</summary>
    private void OnGamersUpdate(GamersUpdateResponseMessage message)
    {
        var here = Players.PlayersOnLocation;
        here.BeginUpdate();
        // Any earlier row of the player goes first, whether he comes or leaves. If player 7 is in
        // the list and arrives again, the old row is replaced and he still stands there once.
        if (here.All.FirstOrDefault(player => player.UserId == (message.UserInfo?.UserId ?? message.UserId)) is { } known) here.RemoveItem(known);
        // An update of another type, or one without user info, ends with the removal.
        if (message is { Type: Arrived, UserInfo: { } player }) here.AddItem(player);
        here.EndUpdate();
    }
}
