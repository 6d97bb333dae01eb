/*
 * Describes the members of a troop, each with current and highest life, mana and stamina. These
 * are required fields, so a member whose life is 0 still has that zero written.
 */
namespace Transport.Messages.Responses.User.Troop;

[ProtoContract]
public sealed class TroopMember
{
    [ProtoMember(1, IsRequired = true)] public int Id { get; set; }
    [ProtoMember(2)] public string? Login { get; set; }
    [ProtoMember(3, IsRequired = true)] public int CurrentLife { get; set; }
    [ProtoMember(4, IsRequired = true)] public int CurrentMana { get; set; }
    [ProtoMember(5, IsRequired = true)] public int CurrentStamina { get; set; }
    [ProtoMember(6, IsRequired = true)] public int MaxLife { get; set; }
    [ProtoMember(7, IsRequired = true)] public int MaxMana { get; set; }
    [ProtoMember(8, IsRequired = true)] public int MaxStamina { get; set; }
    [ProtoMember(9, IsRequired = true)] public long RegenerationTime { get; set; }
    [ProtoMember(10)] public string? AvatarImage { get; set; }
}

/// <summary>
/// A troop without members gives a body of no bytes, which reads back as an empty list.
/// </summary>
[ProtoContract]
public sealed class TroopMembersResponceMessage
{
    [ProtoMember(1)] public List<TroopMember> TroopMember { get; set; } = [];
}
