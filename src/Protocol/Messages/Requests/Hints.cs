namespace Transport.Messages.Requests.Hints;

/// <summary>Asks for what only the server knows about a skill or an action. The answer repeats the question.</summary>
[ProtoContract]
public sealed class DynamicHintRequestMessage
{
    public DynamicHintRequestMessage() { }

    public DynamicHintRequestMessage(int hintType, int id)
    {
        HintType = hintType;
        Id = id;
    }

    [ProtoMember(1, IsRequired = true)] public int HintType { get; set; }
    [ProtoMember(2, IsRequired = true)] public int Id { get; set; }
    [ProtoMember(3)] public int? SubId { get; set; }
}
