namespace Transport.Messages.Requests.System;

[ProtoContract]
public sealed class ClientVersionCheckRequestMessage
{
    public ClientVersionCheckRequestMessage() { }

    public ClientVersionCheckRequestMessage(int version) => Version = version;

    [ProtoMember(1, IsRequired = true)] public int Version { get; set; }
    [ProtoMember(2)] public int? PlatformType { get; set; }
}
