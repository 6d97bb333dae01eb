namespace Transport.Messages.Responses;

/// <summary>
/// One assassination order: its id, its amount in talls (Cost, shown as a price in that currency), its date as a text
/// (Bdate) and the victim's user row.
/// </summary>
[ProtoContract]
public sealed class Assassination
{
    [ProtoMember(1, IsRequired = true)] public int Id { get; set; }
    [ProtoMember(2, IsRequired = true)] public double Cost { get; set; }
    [ProtoMember(3)] public string? Bdate { get; set; }
    [ProtoMember(4)] public UserRowInfoMessage? Victim { get; set; }
}

/// <summary>ASSASSINATIONS_LIST_RESPONCE: The list of assassination orders.</summary>
[ProtoContract]
public sealed class AssassinationListResponseMessage
{
    [ProtoMember(1)] public List<Assassination> Assassinations { get; set; } = [];
}
