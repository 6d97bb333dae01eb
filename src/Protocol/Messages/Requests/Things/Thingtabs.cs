namespace Transport.Messages.Requests.Things.Thingtabs;

/// <summary>
/// GET_TAB_CONTENT_REQUEST: Asks for the content of one tab by its number, optionally for one window (zigzag).
/// </summary>
[ProtoContract]
public sealed class GetTabContentRequestMessage
{
    public GetTabContentRequestMessage() { }

    public GetTabContentRequestMessage(int tabNumber) => TabNumber = tabNumber;

    [ProtoMember(1, IsRequired = true)] public int TabNumber { get; set; }
    [ProtoMember(2, DataFormat = DataFormat.ZigZag)] public int? WindowId { get; set; }
}

/// <summary>
/// GET_THINGS_TABS_REQUEST: Asks for the thing tabs of the current location, optionally of one window (zigzag).
/// </summary>
[ProtoContract]
public sealed class GetThingsTabsByLocationRequestMessage
{
    [ProtoMember(1, DataFormat = DataFormat.ZigZag)] public int? WindowId { get; set; }
}
