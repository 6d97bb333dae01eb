namespace Transport.Messages.Requests.Quest.Dialog;

/// <summary>
/// QUEST_DIALOG_REQUEST: One step of a dialog with a non-player character: the character's id, the forward's id (Fid),
/// the forward's type, a value of EForwardType (1 FORWARD_DIALOG, 2 FORWARD_QUEST, 3 FORWARD_QUEST_SELECTOR), and the
/// quest's id. Starting a conversation with a character sends FORWARD_DIALOG with Fid and QuestId 0.
/// </summary>
[ProtoContract]
public sealed class QuestDialogRequestMessage
{
    public QuestDialogRequestMessage() { }

    public QuestDialogRequestMessage(int npcId, int fid, int forwardType, int questId)
    {
        NpcId = npcId;
        Fid = fid;
        ForwardType = forwardType;
        QuestId = questId;
    }

    [ProtoMember(1, IsRequired = true)] public int NpcId { get; set; }
    [ProtoMember(2, IsRequired = true)] public int Fid { get; set; }
    [ProtoMember(3, IsRequired = true)] public int ForwardType { get; set; }
    [ProtoMember(4, IsRequired = true)] public int QuestId { get; set; }
}
