namespace Transport.Messages.Responses.Quest.Dialog;

/// <summary>
/// QUEST_DIALOG_RESPONCE: One step of a dialog with an NPC. QuestId and NpcId name the quest and the NPC (the NPC's name
/// and avatar come from the NPC description that the client keeps, see NpcInfoResponseMessage), NpcPhrase is what the NPC
/// says and Forwards are the answers offered to the player, in the order shown. When NpcPhrase is absent the client
/// closes the dialog. Choosing an answer whose ForwardId is -1 closes the dialog; any other answer is sent back to the
/// server as a quest dialog request with the NpcId, the answer's ForwardId and ForwardType, and the QuestId.
/// </summary>
[ProtoContract]
public sealed class QuestDialogResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int QuestId { get; set; }
    [ProtoMember(2, IsRequired = true)] public int NpcId { get; set; }
    [ProtoMember(3)] public string? NpcPhrase { get; set; }
    [ProtoMember(4)] public List<QuestForward> Forwards { get; set; } = [];
}

/// <summary>
/// One answer: its text (ForwardText), its ForwardId, its kind (ForwardType, an EForwardType value) and, when set, its
/// icon (ForwardIcon, an EForwardIcon value).
/// </summary>
[ProtoContract]
public sealed class QuestForward
{
    [ProtoMember(1)] public string? ForwardText { get; set; }
    [ProtoMember(2, IsRequired = true)] public int ForwardId { get; set; }
    [ProtoMember(3, IsRequired = true)] public int ForwardType { get; set; }
    [ProtoMember(4)] public int? ForwardIcon { get; set; }
}
