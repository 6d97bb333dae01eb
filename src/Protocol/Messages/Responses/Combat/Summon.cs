namespace Transport.Messages.Responses.Combat.Summon;

/// <summary>
/// MERCENARY_LIST_RESPONCE: The players whom the player may summon into the combat as mercenaries: whether summoning
/// needs a horn (NeedHorn), the number of horns (HornCount) and the candidates' user rows.
/// </summary>
[ProtoContract]
public sealed class MercenaryListResponceMessage
{
    [ProtoMember(1, IsRequired = true)] public bool NeedHorn { get; set; }
    [ProtoMember(2)] public int? HornCount { get; set; }
    [ProtoMember(3)] public List<UserRowInfoMessage> Users { get; set; } = [];
}

/// <summary>
/// NEW_MERCENARY_INVITATION_RESPONSE: An invitation to join a combat as a mercenary: its id, which the answer that
/// accepts it sends back, the name of the inviting player (Invitator) and the flag Own, which selects the wording about
/// whose horn the summoning uses.
/// </summary>
[ProtoContract]
public sealed class NewMercenaryInvitationResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int InvitationId { get; set; }
    [ProtoMember(2)] public string? Invitator { get; set; }
    [ProtoMember(3, IsRequired = true)] public bool Own { get; set; }
}
