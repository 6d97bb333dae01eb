namespace Transport.Messages.Responses.Quest.Dialog;

/// <summary>What a person says, and what the player can answer. Without a phrase the talk is over.</summary>
[ProtoContract]
public sealed class QuestDialogResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int QuestId { get; set; }
    [ProtoMember(2, IsRequired = true)] public int NpcId { get; set; }
    [ProtoMember(3)] public string? NpcPhrase { get; set; }
    [ProtoMember(4)] public List<QuestForward> Forwards { get; set; } = [];
}

/// <summary>An answer. Id -1 ends the talk without a word to the server. ForwardIcon is an <see cref="EForwardIcon"/>.</summary>
[ProtoContract]
public sealed class QuestForward
{
    [ProtoMember(1)] public string? ForwardText { get; set; }
    [ProtoMember(2, IsRequired = true)] public int ForwardId { get; set; }
    [ProtoMember(3, IsRequired = true)] public int ForwardType { get; set; }
    [ProtoMember(4)] public int? ForwardIcon { get; set; }
}
