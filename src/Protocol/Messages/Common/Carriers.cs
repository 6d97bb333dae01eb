namespace Transport.Messages.Common;

/// <summary>
/// CREATE_CHARACTER_RESPONCE, ATTACH_SOCIAL_NETWORK_RESPONSE, TARVO3D_SOCIAL_AUTH_LONG_POLLING_RESPONSE: A success flag,
/// the server's text and an optional integer.
/// </summary>
[ProtoContract]
public sealed class BooleanStringIntegerMessage
{
    [ProtoMember(1, IsRequired = true)] public bool Success { get; set; }
    [ProtoMember(2)] public string? Message { get; set; }
    [ProtoMember(3)] public int? Value { get; set; }
}

/// <summary>A success flag and the server's text, the usual answer to an action.</summary>
[ProtoContract]
public sealed class BooleanStringMessage
{
    public BooleanStringMessage() { }

    public BooleanStringMessage(bool success) => Success = success;

    [ProtoMember(1, IsRequired = true)] public bool Success { get; set; }
    [ProtoMember(2)] public string? Message { get; set; }
}

/// <summary>The body of requests and responses that carry nothing but their id.</summary>
[ProtoContract]
public sealed class EmptyMessage
{
}

/// <summary>
/// CREATE_CLAN_REQUEST, DECLARE_ATTACK_REQUEST, TARVO3D_USER_INFO_REQUEST, GENERATE_RANDOM_LOGIN_RESPONSE,
/// TARVO3D_TROOP_INVITE_USER_RESPONSE: An integer and a text.
/// </summary>
[ProtoContract]
public sealed class IntegerStringMessage
{
    public IntegerStringMessage() { }

    public IntegerStringMessage(int value) => Value = value;

    [ProtoMember(1, IsRequired = true)] public int Value { get; set; }
    [ProtoMember(2)] public string? Message { get; set; }
}

/// <summary>A list of IntegerStringMessage.</summary>
[ProtoContract]
public sealed class ListIntegerStringMessage
{
    [ProtoMember(1)] public List<IntegerStringMessage> Items { get; set; } = [];
}

/// <summary>One text.</summary>
[ProtoContract]
public sealed class TextMessage
{
    public TextMessage() { }

    public TextMessage(string? value) => Value = value;

    [ProtoMember(1)] public string? Value { get; set; }
}
