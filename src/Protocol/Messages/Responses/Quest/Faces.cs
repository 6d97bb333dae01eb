namespace Transport.Messages.Responses.Quest.Faces;

/// <summary>
/// DETAIL_INFO_FACE_RESPONSE: The details behind an NPC face. With Status 0 it describes the NPC itself (Name, Desc,
/// Avatar); and when NpcLocation is set and equals the location the player is in and NpcId is set, the client opens the
/// dialog with that NPC at once instead. With any other Status it describes the quest: QuestName, the NPC's Name and
/// Desc, the quest's Goal and the Counters of its targets. When TransferCost is set the client offers to travel to the
/// NPC.
/// </summary>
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

/// <summary>One target counter of a quest: its Name and the progress Counter out of Max.</summary>
[ProtoContract]
public sealed class MonsterCounterMessage
{
    [ProtoMember(1)] public string? Name { get; set; }
    [ProtoMember(2, IsRequired = true)] public int Counter { get; set; }
    [ProtoMember(3, IsRequired = true)] public int Max { get; set; }
}

/// <summary>
/// NPC_FACES_LIST_RESPONSE: The full list of NPC faces to show; it replaces the list that the client held before.
/// </summary>
[ProtoContract]
public sealed class NpcFacesResponseMessage
{
    [ProtoMember(1)] public List<NpcFaceMessage> Faces { get; set; } = [];
}

/// <summary>
/// One NPC face: the QuestId, the avatar picture's name (Image), the quest Status (which chooses the status icon; a face
/// with status 0 is animated to draw attention), the Level, and, when set, the NpcId (by which the client carries a
/// face's attention state over into a new list) and Sid.
/// </summary>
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
