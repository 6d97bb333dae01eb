namespace Transport.Messages.Requests.Payments.Steam;

[ProtoContract]
public sealed class BuyGoldBySteamRequestMessage
{
    public BuyGoldBySteamRequestMessage() { }

    public BuyGoldBySteamRequestMessage(ulong steamID, string? language, int buttonId)
    {
        SteamID = steamID;
        Language = language;
        ButtonId = buttonId;
    }

    [ProtoMember(1, IsRequired = true)] public ulong SteamID { get; set; }
    [ProtoMember(2)] public string? Language { get; set; }
    [ProtoMember(3, IsRequired = true)] public int ButtonId { get; set; }
}
