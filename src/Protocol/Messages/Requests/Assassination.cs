namespace Transport.Messages.Requests;

/// <summary>
/// CREATE_ASSASSINATION_REQUEST: Orders an assassination: the victim's name, the duration and the injuries wanted. The
/// client sends it first with Cost true, and the server's answer is shown to the player for confirmation; once the player
/// confirms, it sends it again with Cost false.
/// </summary>
[ProtoContract]
public sealed class CreateAssassinationRequestMessage
{
    public CreateAssassinationRequestMessage() { }

    public CreateAssassinationRequestMessage(string? victim, bool cost, int duration)
    {
        Victim = victim;
        Cost = cost;
        Duration = duration;
    }

    [ProtoMember(1)] public string? Victim { get; set; }
    [ProtoMember(2, IsRequired = true)] public bool Cost { get; set; }
    [ProtoMember(3, IsRequired = true)] public int Duration { get; set; }
    [ProtoMember(4)] public List<int> Injury { get; set; } = [];
}
