namespace Transport.Messages.Responses.Authentication;

/// <summary>
/// AVAILABLE_CHARACTERS_RESPONCE: The characters of the signed-in account and whether the account may create another one.
/// </summary>
[ProtoContract]
public sealed class AvailableCharactersResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public bool CanCreateNewCharacters { get; set; }
    [ProtoMember(2)] public List<AvailableCharactersResponseMessageItem> Items { get; set; } = [];
}

/// <summary>
/// One character of the account: its user id, its name (Login), the name of its avatar picture, its level, its class id,
/// the time of its last entry (LastEnterTime, milliseconds since 1 January 1970, UTC) and whether it is banned.
/// </summary>
[ProtoContract]
public sealed class AvailableCharactersResponseMessageItem
{
    [ProtoMember(1, IsRequired = true)] public int UserId { get; set; }
    [ProtoMember(2)] public string? Login { get; set; }
    [ProtoMember(3)] public string? Avatar { get; set; }
    [ProtoMember(4, IsRequired = true)] public int Level { get; set; }
    [ProtoMember(5)] public int? ClassId { get; set; }
    [ProtoMember(6)] public long? LastEnterTime { get; set; }
    [ProtoMember(7)] public bool? Banned { get; set; }
}
