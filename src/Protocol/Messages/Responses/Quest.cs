namespace Transport.Messages.Responses.Quest;

/// <summary>A person in the town. It is described once; later messages name only the id.</summary>
[ProtoContract]
public sealed class NpcInfoResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int NpcId { get; set; }
    [ProtoMember(2)] public string? Name { get; set; }
    [ProtoMember(3)] public string? Avatar { get; set; }
    [ProtoMember(4)] public string? Description { get; set; }
}
