namespace Transport.Messages.Requests.Combat.Announces;

[ProtoContract]
public sealed class ChaoticAnnounceRequestMessage
{
    public ChaoticAnnounceRequestMessage() { }

    public ChaoticAnnounceRequestMessage(int timeout, int time, int fighterCount, bool elite)
    {
        Timeout = timeout;
        Time = time;
        FighterCount = fighterCount;
        Elite = elite;
    }

    [ProtoMember(1, IsRequired = true)] public int Timeout { get; set; }
    [ProtoMember(2, IsRequired = true)] public int Time { get; set; }
    [ProtoMember(3, IsRequired = true)] public int FighterCount { get; set; }
    [ProtoMember(4, IsRequired = true)] public bool Elite { get; set; }
}
