namespace Ostrel.Client.World;

/// <summary>Follows a way to another place.</summary>
/// <param name="isPaid">True if the hero is taken there at once, for money.</param>
public sealed class ChangeMapRequest(int mapId, bool isPaid = false) : BaseRequest(CHANGE_MAP_REQUEST, new TwoIntMessage(mapId, isPaid ? 1 : 0));

/// <summary>Leaves for the travel map behind an exit.</summary>
public sealed class LeaveTownRequest(int exitId) : BaseRequest(LEAVE_TOWN_REQUEST, new SingleIntMessage(exitId));

/// <summary>Asks for a person's name and face.</summary>
public sealed class GetNpcDetailRequest(int npcId) : BaseRequest(GET_NPC_FOR_DIALOG_INFO_REQUEST, new SingleIntMessage(npcId));

/// <summary>Speaks to a person, or answers.</summary>
/// <param name="fid">The answer that was chosen; 0 begins the conversation.</param>
public sealed class QuestDialogRequest(int npcId, int fid = 0, EForwardType forwardType = EForwardType.FORWARD_DIALOG, int questId = 0)
    : BaseRequest(QUEST_DIALOG_REQUEST, new QuestDialogRequestMessage(npcId, fid, (int)forwardType, questId));
