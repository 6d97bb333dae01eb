namespace Transport.Messages.Requests.System;

/// <summary>
/// CLIENT_VERSION_CHECK_REQUEST: The client's version number and the number of the platform it runs on; the client always
/// sets PlatformType.
/// </summary>
[ProtoContract]
public sealed class ClientVersionCheckRequestMessage
{
    public ClientVersionCheckRequestMessage() { }

    public ClientVersionCheckRequestMessage(int version) => Version = version;

    [ProtoMember(1, IsRequired = true)] public int Version { get; set; }
    [ProtoMember(2)] public int? PlatformType { get; set; }
}
