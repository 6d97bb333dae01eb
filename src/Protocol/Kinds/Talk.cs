namespace Ostrel.Protocol;

public enum EChatTab { GENERAL = 1, CLAN, ALIANCE, COMBAT, TEAM, PRIVATE, FIND_GROUP, TROOP }

/// <summary>The lists of players beside the chat.</summary>
public enum EUserListType { PLAYER_LIST_CLAN = 1, PLAYER_LIST_FRIENDS, PLAYER_LIST_ALIANCE, PLAYER_LIST_TROOP, PLAYER_LIST_TEAM }

public enum EQuestStatus { QUEST_NOT_FOUND, QUEST_ACTIVE, QUEST_SUCCESS, QUEST_FAILED }

/// <summary>What an answer in a talk leads to.</summary>
public enum EForwardType { FORWARD_DIALOG = 1, FORWARD_QUEST, FORWARD_QUEST_SELECTOR }

/// <summary>The sign before an answer that leads to or belongs to a quest.</summary>
public enum EForwardIcon { NONE, NEW_QUEST, ACTIVE_QUEST }

/// <summary>What a line of a reward or result is.</summary>
public enum EDialogDescriptionItemType
{
    ITEM_TYPE_CLAN_RATING = 1, ITEM_TYPE_KARMA, ITEM_TYPE_THING, ITEM_TYPE_PROFESSION, ITEM_TYPE_ENCHANTMENT,
}

/// <summary>What a place on the travel map is.</summary>
public enum EGlobalMapVertexIcon { Combat, Root, SavePotint, Lock, Road }

/// <summary>What a line of the chat is.</summary>
public enum EChatMessageType
{
    MSG_COMMON, MSG_ADMIN, MSG_PRIVATE, MSG_SYSTEM, MSG_CLAN, MSG_INFO, MSG_ALLIANCE, MSG_GLOBAL, MSG_TEST, MSG_TEAM, MSG_OFFLINE, MSG_FIND_GROUP, MSG_TROOP,
}
