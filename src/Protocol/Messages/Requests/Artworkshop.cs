namespace Transport.Messages.Requests.Artworkshop;

/// <summary>
/// What the art workshop is to make, or to make of a thing. The workshop gives no credit in this game, so the fields for it
/// stay unset.
/// </summary>
[ProtoContract]
public sealed class ArtefactCreateRequestMessage
{
    public ArtefactCreateRequestMessage() { }

    public ArtefactCreateRequestMessage(int thingSubtype, int level, bool wantCredit)
    {
        ThingSubtype = thingSubtype;
        Level = level;
        WantCredit = wantCredit;
    }

    [ProtoMember(1, IsRequired = true)] public int ThingSubtype { get; set; }
    [ProtoMember(2, IsRequired = true)] public int Level { get; set; }
    [ProtoMember(3)] public int? Strength { get; set; }
    [ProtoMember(4)] public int? Dexterity { get; set; }
    [ProtoMember(5)] public int? Constitution { get; set; }
    [ProtoMember(6)] public int? Intelligence { get; set; }
    [ProtoMember(7)] public int? Wisdom { get; set; }
    [ProtoMember(8)] public int? Reaction { get; set; }
    [ProtoMember(9)] public int? Luck { get; set; }
    [ProtoMember(10)] public int? HeadArmor { get; set; }
    [ProtoMember(11)] public int? BodyArmor { get; set; }
    [ProtoMember(12)] public int? LeftHandArmor { get; set; }
    [ProtoMember(13)] public int? RightHandArmor { get; set; }
    [ProtoMember(14)] public int? LegsArmour { get; set; }
    [ProtoMember(15)] public int? Wmp { get; set; }
    [ProtoMember(16)] public int? Bmp { get; set; }
    [ProtoMember(17)] public int? Amp { get; set; }
    [ProtoMember(18)] public int? Energy { get; set; }
    [ProtoMember(19)] public string? Name { get; set; }
    [ProtoMember(20)] public string? DrawInstructions { get; set; }
    [ProtoMember(21, IsRequired = true)] public bool WantCredit { get; set; }
    [ProtoMember(22)] public int? CreditSum { get; set; }
    [ProtoMember(23)] public int? CreditTerm { get; set; }
    [ProtoMember(24)] public int? InventoryId { get; set; }
}
