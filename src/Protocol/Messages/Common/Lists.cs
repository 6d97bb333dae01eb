/*
 * Defines general-purpose protobuf messages that carry lists, pairs and triples of plain values,
 * some with a list message around them. Nothing here says what a value means; that is up to
 * whoever uses the message. The ProtoMember numbers identify the values on the line, so both ends
 * must agree on them.
 */
namespace Transport.Messages.Common.List;

[ProtoContract]
public sealed class KeyListIntMessage
{
    /// <summary>
    /// Needed by protobuf-net, which creates the message before it fills it, since the other
    /// constructor takes an argument.
    /// </summary>
    public KeyListIntMessage() { }

    public KeyListIntMessage(int key) => Key = key;

    [ProtoMember(1, IsRequired = true)] public int Key { get; set; }
    /// <summary>
    /// An empty list writes no field at all, so the reader keeps the empty list set here rather
    /// than null.
    /// </summary>
    [ProtoMember(2)] public List<int> Value { get; set; } = [];
}

[ProtoContract]
public sealed class ListIntMessage
{
    [ProtoMember(1)] public List<int> Value { get; set; } = [];
}

[ProtoContract]
public sealed class IntStringMessage
{
    [ProtoMember(1, IsRequired = true)] public int IntValue { get; set; }
    [ProtoMember(2)] public string? StringValue { get; set; }
}

[ProtoContract]
public sealed class ListIntStringMessage
{
    [ProtoMember(1)] public List<IntStringMessage> Value { get; set; } = [];
}

[ProtoContract]
public sealed class ListStringMessage
{
    [ProtoMember(1)] public List<string> Value { get; set; } = [];
}

[ProtoContract]
public sealed class ThreeIntMessage
{
    public ThreeIntMessage() { }

    public ThreeIntMessage(int value1, int value2, int value3)
    {
        Value1 = value1;
        Value2 = value2;
        Value3 = value3;
    }

    /// <summary>
    /// IsRequired writes a 0 too, which would otherwise be left out.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public int Value1 { get; set; }
    [ProtoMember(2, IsRequired = true)] public int Value2 { get; set; }
    [ProtoMember(3, IsRequired = true)] public int Value3 { get; set; }
}

[ProtoContract]
public sealed class ThreeIntMessageList
{
    [ProtoMember(1)] public List<ThreeIntMessage> Item { get; set; } = [];
}

[ProtoContract]
public sealed class TwoIntMessage
{
    public TwoIntMessage() { }

    public TwoIntMessage(int value1, int value2)
    {
        Value1 = value1;
        Value2 = value2;
    }

    [ProtoMember(1, IsRequired = true)] public int Value1 { get; set; }
    [ProtoMember(2, IsRequired = true)] public int Value2 { get; set; }
}

[ProtoContract]
public sealed class TwoIntMessageList
{
    [ProtoMember(1)] public List<TwoIntMessage> Item { get; set; } = [];
}

[ProtoContract]
public sealed class TwoStringMessage
{
    public TwoStringMessage() { }

    public TwoStringMessage(string? value1, string? value2)
    {
        Value1 = value1;
        Value2 = value2;
    }

    /// <summary>
    /// Null is left off the line and stays null for the reader; an empty string is written.
    /// </summary>
    [ProtoMember(1)] public string? Value1 { get; set; }
    [ProtoMember(2)] public string? Value2 { get; set; }
}
