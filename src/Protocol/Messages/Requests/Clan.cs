namespace Transport.Messages.Requests.Clan;

/// <summary>
/// CREATE_CLAN_POST_REQUEST: A new post in the clan: its prestige, its name and the numbers of the rights it grants.
/// </summary>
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
