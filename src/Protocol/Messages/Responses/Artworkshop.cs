namespace Transport.Messages.Responses.Artworkshop;

/// <summary>
/// What the art workshop can make of a thing: its price in crystals, the points to hand out and the most that each value may
/// get, and the values as they are. What does not fit the thing is unset.
/// </summary>
[ProtoContract]
public sealed class ArtefactInfoResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int OperationType { get; set; }
    [ProtoMember(2, IsRequired = true)] public int ThingSubtype { get; set; }
    [ProtoMember(3, IsRequired = true)] public int CurDurability { get; set; }
    [ProtoMember(4, IsRequired = true)] public int MaxDurability { get; set; }
    [ProtoMember(5, IsRequired = true)] public int ArtCrystalCost { get; set; }
    [ProtoMember(6, IsRequired = true)] public int PointsCount { get; set; }
    [ProtoMember(7, IsRequired = true)] public int MaxPointsByParam { get; set; }
    [ProtoMember(8, IsRequired = true)] public int MaxPointsByArmor { get; set; }
    [ProtoMember(9, IsRequired = true)] public int MaxPpointsByMagicProtection { get; set; }
    [ProtoMember(10, IsRequired = true)] public int MaxPointsByEnergy { get; set; }
    [ProtoMember(11, IsRequired = true)] public int Level { get; set; }
    [ProtoMember(12)] public int? DisassemblingArtifactReturnCrystal { get; set; }
    [ProtoMember(13, IsRequired = true)] public bool IsWeapon { get; set; }
    [ProtoMember(14)] public int? MinDamage { get; set; }
    [ProtoMember(15)] public int? MaxDamage { get; set; }
    [ProtoMember(16)] public int? Range { get; set; }
    [ProtoMember(17)] public int? Strength { get; set; }
    [ProtoMember(18)] public int? Dexterity { get; set; }
    [ProtoMember(19)] public int? Constitution { get; set; }
    [ProtoMember(20)] public int? Intelligence { get; set; }
    [ProtoMember(21)] public int? Wisdom { get; set; }
    [ProtoMember(22)] public int? Reaction { get; set; }
    [ProtoMember(23)] public int? Luck { get; set; }
    [ProtoMember(24)] public int? HeadArmor { get; set; }
    [ProtoMember(25)] public int? BodyArmor { get; set; }
    [ProtoMember(26)] public int? LeftHandArmor { get; set; }
    [ProtoMember(27)] public int? RightHandArmor { get; set; }
    [ProtoMember(28)] public int? LegsArmour { get; set; }
    [ProtoMember(29)] public int? Wmp { get; set; }
    [ProtoMember(30)] public int? Bmp { get; set; }
    [ProtoMember(31)] public int? Amp { get; set; }
    [ProtoMember(32)] public int? Energy { get; set; }
}
