namespace Transport.Messages.Requests.Hints;

/// <summary>
/// DYNAMIC_HINT_REQUEST, DYNAMIC_HINT_LIST_REQUEST: Asks for a hint by its type, a value of EHintType, and its id, with
/// an optional sub-id.
/// </summary>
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
