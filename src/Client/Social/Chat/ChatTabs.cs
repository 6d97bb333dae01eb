namespace Ostrel.Client.Social;

/// <summary>The tabs that the player has at the moment.</summary>
public static class ChatTabs
{
    public static List<EChatTab> Of(bool isInClan, bool isInCombat, bool hasTroop, bool hasFightStory)
    {
        List<EChatTab> tabs = [EChatTab.GENERAL, EChatTab.PRIVATE, EChatTab.FIND_GROUP];
        if (isInClan) tabs.AddRange([EChatTab.CLAN, EChatTab.ALIANCE]);
        if (isInCombat) tabs.Add(EChatTab.TEAM);
        if (hasTroop) tabs.Add(EChatTab.TROOP);
        if (hasFightStory) tabs.Add(EChatTab.COMBAT);
        return tabs;
    }

    /// <summary>The players who belong to a tab; null for those who are in the same place.</summary>
    public static EUserListType? PlayersOf(EChatTab tab) => tab switch
    {
        EChatTab.CLAN => EUserListType.PLAYER_LIST_CLAN,
        EChatTab.ALIANCE => EUserListType.PLAYER_LIST_ALIANCE,
        EChatTab.TEAM => EUserListType.PLAYER_LIST_TEAM,
        EChatTab.PRIVATE => EUserListType.PLAYER_LIST_FRIENDS,
        EChatTab.TROOP => EUserListType.PLAYER_LIST_TROOP,
        _ => null,
    };
}
