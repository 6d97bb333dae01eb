namespace Transport.Messages.Responses;

/// <summary>An order against a player. Cost is in talls.</summary>
[ProtoContract]
public sealed class Assassination
{
    [ProtoMember(1, IsRequired = true)] public int Id { get; set; }
    [ProtoMember(2, IsRequired = true)] public double Cost { get; set; }
    [ProtoMember(3)] public string? Bdate { get; set; }
    [ProtoMember(4)] public UserRowInfoMessage? Victim { get; set; }
}

[ProtoContract]
public sealed class AssassinationListResponseMessage
{
    [ProtoMember(1)] public List<Assassination> Assassinations { get; set; } = [];
}
