namespace Transport.Messages.Common;

[ProtoContract]
public sealed class BooleanStringIntegerMessage
{
    [ProtoMember(1, IsRequired = true)] public bool Success { get; set; }
    [ProtoMember(2)] public string? Message { get; set; }
    [ProtoMember(3)] public int? Value { get; set; }
}

/// <summary>The usual answer to an action: whether it worked, and what the server says about it.</summary>
[ProtoContract]
public sealed class BooleanStringMessage
{
    public BooleanStringMessage() { }

    public BooleanStringMessage(bool success) => Success = success;

    [ProtoMember(1, IsRequired = true)] public bool Success { get; set; }
    [ProtoMember(2)] public string? Message { get; set; }
}

/// <summary>Has nothing to say. On the line it is no body at all.</summary>
[ProtoContract]
public sealed class EmptyMessage
{
}

[ProtoContract]
public sealed class IntegerStringMessage
{
    public IntegerStringMessage() { }

    public IntegerStringMessage(int value) => Value = value;

    [ProtoMember(1, IsRequired = true)] public int Value { get; set; }
    [ProtoMember(2)] public string? Message { get; set; }
}

[ProtoContract]
public sealed class ListIntegerStringMessage
{
    [ProtoMember(1)] public List<IntegerStringMessage> Items { get; set; } = [];
}

[ProtoContract]
public sealed class TextMessage
{
    public TextMessage() { }

    public TextMessage(string? value) => Value = value;

    [ProtoMember(1)] public string? Value { get; set; }
}
