namespace Transport.Messages.Requests;

/// <summary>With Cost true the server only names the price. The order itself has Cost false.</summary>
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
