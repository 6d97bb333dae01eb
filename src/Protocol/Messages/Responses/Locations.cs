namespace Transport.Messages.Responses.Locations;

/// <summary>
/// MAP_RESPONCE: The location that the player is in, as the text of its location-map XML (LocationXml). When Delayed is
/// false the client builds and loads the location at once; when it is true the client keeps the message and loads that
/// location later, when it is asked to load the delayed location.
/// </summary>
[ProtoContract]
public sealed class LocationResponseMessage
{
    [ProtoMember(1)] public string? LocationXml { get; set; }
    [ProtoMember(2, IsRequired = true)] public bool Delayed { get; set; }
}
