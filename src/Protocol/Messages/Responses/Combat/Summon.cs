namespace Transport.Messages.Responses.Combat.Summon;

/// <summary>Fighters who can be called into the fight for money. Some fights take a horn for each call.</summary>
[ProtoContract]
public sealed class MercenaryListResponceMessage
{
    [ProtoMember(1, IsRequired = true)] public bool NeedHorn { get; set; }
    [ProtoMember(2)] public int? HornCount { get; set; }
    [ProtoMember(3)] public List<UserRowInfoMessage> Users { get; set; } = [];
}

/// <summary>A call to join another player's fight. Own: it is the player's own horn that is used.</summary>
[ProtoContract]
public sealed class NewMercenaryInvitationResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int InvitationId { get; set; }
    [ProtoMember(2)] public string? Invitator { get; set; }
    [ProtoMember(3, IsRequired = true)] public bool Own { get; set; }
}
