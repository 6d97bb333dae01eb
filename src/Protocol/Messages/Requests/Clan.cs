namespace Transport.Messages.Requests.Clan;

[ProtoContract]
public sealed class CreateClanPostRequestMessage
{
    public CreateClanPostRequestMessage() { }

    public CreateClanPostRequestMessage(int prestige, string? name)
    {
        Prestige = prestige;
        Name = name;
    }

    [ProtoMember(1, IsRequired = true)] public int Prestige { get; set; }
    [ProtoMember(2)] public string? Name { get; set; }
    [ProtoMember(3)] public List<int> Rights { get; set; } = [];
}
