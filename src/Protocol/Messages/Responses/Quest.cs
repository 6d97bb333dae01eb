namespace Transport.Messages.Responses.Quest;

/// <summary>
/// GET_NPC_INFO_RESPONSE: The description of an NPC (NpcId, Name, Avatar, Description), which the client keeps per NPC id
/// for the dialogs with that NPC.
/// </summary>
[ProtoContract]
public sealed class NpcInfoResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int NpcId { get; set; }
    [ProtoMember(2)] public string? Name { get; set; }
    [ProtoMember(3)] public string? Avatar { get; set; }
    [ProtoMember(4)] public string? Description { get; set; }
}
