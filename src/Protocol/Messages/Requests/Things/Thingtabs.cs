namespace Transport.Messages.Requests.Things.Thingtabs;

/// <summary>WindowId is an <see cref="EThingContextWindow"/>.</summary>
[ProtoContract]
public sealed class GetTabContentRequestMessage
{
    public GetTabContentRequestMessage() { }

    public GetTabContentRequestMessage(int tabNumber) => TabNumber = tabNumber;

    [ProtoMember(1, IsRequired = true)] public int TabNumber { get; set; }
    [ProtoMember(2, DataFormat = DataFormat.ZigZag)] public int? WindowId { get; set; }
}

/// <summary>Asks for the tabs of a window, an <see cref="EThingContextWindow"/>, or of the place where the player is.</summary>
[ProtoContract]
public sealed class GetThingsTabsByLocationRequestMessage
{
    [ProtoMember(1, DataFormat = DataFormat.ZigZag)] public int? WindowId { get; set; }
}
