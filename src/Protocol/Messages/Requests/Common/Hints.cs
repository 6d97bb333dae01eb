namespace Transport.Messages.Requests.Common.Hints;

/// <summary>Asks what can be done with something in the window where it is shown, an <see cref="EThingContextWindow"/>.</summary>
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
