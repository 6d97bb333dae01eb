namespace Transport.Messages.Responses.Quest.Faces;

/// <summary>What is behind a face: the person when Status is 0, else the quest. With a TransferCost the player can travel to the person.</summary>
[ProtoContract]
public sealed class NpcFaceDetailResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int QuestId { get; set; }
    [ProtoMember(2, IsRequired = true)] public int Status { get; set; }
    [ProtoMember(3)] public string? Name { get; set; }
    [ProtoMember(4)] public string? Desc { get; set; }
    [ProtoMember(5)] public string? Avatar { get; set; }
    [ProtoMember(6)] public string? QuestName { get; set; }
    [ProtoMember(7)] public string? Goal { get; set; }
    [ProtoMember(9)] public int? TransferCost { get; set; }
    [ProtoMember(10)] public int? NpcLocation { get; set; }
    [ProtoMember(11)] public int? NpcId { get; set; }
    [ProtoMember(8)] public List<MonsterCounterMessage> Counters { get; set; } = [];
}

/// <summary>How far a part of a quest is done.</summary>
[ProtoContract]
public sealed class MonsterCounterMessage
{
    [ProtoMember(1)] public string? Name { get; set; }
    [ProtoMember(2, IsRequired = true)] public int Counter { get; set; }
    [ProtoMember(3, IsRequired = true)] public int Max { get; set; }
}

/// <summary>All faces, in place of those before.</summary>
[ProtoContract]
public sealed class NpcFacesResponseMessage
{
    [ProtoMember(1)] public List<NpcFaceMessage> Faces { get; set; } = [];
}

/// <summary>A person with a quest for the player. With Status 0 the face asks for attention.</summary>
[ProtoContract]
public sealed class NpcFaceMessage
{
    [ProtoMember(1, IsRequired = true)] public int QuestId { get; set; }
    [ProtoMember(2)] public string? Image { get; set; }
    [ProtoMember(3, IsRequired = true)] public int Status { get; set; }
    [ProtoMember(4, IsRequired = true)] public int Level { get; set; }
    [ProtoMember(5)] public int? NpcId { get; set; }
    [ProtoMember(6)] public int? Sid { get; set; }
}
