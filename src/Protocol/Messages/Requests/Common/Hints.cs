namespace Transport.Messages.Requests.Common.Hints;

/// <summary>
/// CONTEXT_THING_HINT_REQUEST, CONTEXT_INVENTORY_THING_HINT_REQUEST, CONTEXT_QUICK_BUTTON_HINT_REQUEST: The hint's type,
/// a value of EHintType, the id, the window the hint is asked from (zigzag) and an optional sub-id.
/// </summary>
[ProtoContract]
public sealed class ContextHintRequestMessage
{
    public ContextHintRequestMessage() { }

    public ContextHintRequestMessage(int hintType, int id, int contextWindow)
    {
        HintType = hintType;
        Id = id;
        ContextWindow = contextWindow;
    }

    [ProtoMember(1, IsRequired = true)] public int HintType { get; set; }
    [ProtoMember(2, IsRequired = true)] public int Id { get; set; }
    [ProtoMember(3, IsRequired = true, DataFormat = DataFormat.ZigZag)] public int ContextWindow { get; set; }
    [ProtoMember(4)] public int? SubId { get; set; }
}
