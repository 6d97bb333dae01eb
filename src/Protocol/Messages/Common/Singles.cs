/*
 * Wraps single numbers and flags as protobuf messages, for bodies that consist of one value.
 */
namespace Transport.Messages.Common.Single;

[ProtoContract]
public sealed class OptionalIntMessage
{
    /// <summary>
    /// Null makes an empty body, while 0 is written, so the reader can tell them apart.
    /// </summary>
    [ProtoMember(1)] public int? Value { get; set; }
}

[ProtoContract]
public sealed class SingleBoolMessage
{
    public SingleBoolMessage() { }

    public SingleBoolMessage(bool value) => Value = value;

    /// <summary>
    /// Without IsRequired a false would be left out and the body would be empty.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public bool Value { get; set; }
}

[ProtoContract]
public sealed class SingleIntMessage
{
    public SingleIntMessage() { }

    public SingleIntMessage(int value) => Value = value;

    [ProtoMember(1, IsRequired = true)] public int Value { get; set; }
}

[ProtoContract]
public sealed class SingleLongMessage
{
    public SingleLongMessage() { }

    public SingleLongMessage(long value) => Value = value;

    [ProtoMember(1, IsRequired = true)] public long Value { get; set; }
}

/// <summary>Keeps small negative numbers short on the line. The server can't read it where it expects a SingleIntMessage.</summary>
[ProtoContract]
public sealed class SingleSignIntMessage
{
    public SingleSignIntMessage() { }

    public SingleSignIntMessage(int value) => Value = value;

    /// <summary>
    /// ZigZag maps 0, -1, 1, -2 to 0, 1, 2, 3, so -1 takes one byte where a plain int takes ten.
    /// </summary>
    [ProtoMember(1, IsRequired = true, DataFormat = DataFormat.ZigZag)] public int Value { get; set; }
}

[ProtoContract]
public sealed class SingleULongMessage
{
    public SingleULongMessage() { }

    public SingleULongMessage(ulong value) => Value = value;

    [ProtoMember(1, IsRequired = true)] public ulong Value { get; set; }
}
