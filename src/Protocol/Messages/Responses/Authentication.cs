namespace Transport.Messages.Responses.Authentication;

/// <summary>The characters of the account that has signed in.</summary>
[ProtoContract]
public sealed class AvailableCharactersResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public bool CanCreateNewCharacters { get; set; }
    [ProtoMember(2)] public List<AvailableCharactersResponseMessageItem> Items { get; set; } = [];
}

/// <summary>LastEnterTime counts milliseconds since 1970, UTC.</summary>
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
