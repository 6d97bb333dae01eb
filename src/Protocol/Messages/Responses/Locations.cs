namespace Transport.Messages.Responses.Locations;

/// <summary>
/// The place where the player is, as a map in XML. After a fight it is delayed: it waits until the player has seen the
/// result.
/// </summary>
[ProtoContract]
public sealed class LocationResponseMessage
{
    [ProtoMember(1)] public string? LocationXml { get; set; }
    [ProtoMember(2, IsRequired = true)] public bool Delayed { get; set; }
}
