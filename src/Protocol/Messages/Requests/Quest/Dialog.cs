namespace Transport.Messages.Requests.Quest.Dialog;

/// <summary>
/// The player's answer in a talk. ForwardType: 1 goes on talking, 2 is about a quest, 3 chooses one. A talk begins with type 1 and Fid 0.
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
