namespace Transport.Messages.Responses.Locations.Mines;

[ProtoContract]
public sealed class MineInfoResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public bool IsOwner { get; set; }
    [ProtoMember(2, IsRequired = true)] public int ResourceCount { get; set; }
    [ProtoMember(3, IsRequired = true)] public long CurrentDate { get; set; }
    [ProtoMember(4)] public long? BeginAttack { get; set; }
    [ProtoMember(5)] public long? EndAttack { get; set; }
    [ProtoMember(6)] public string? OwnerClanName { get; set; }
}

/// <summary>What a clan has built at its mine, and what it could build.</summary>
[ProtoContract]
public sealed class ResourceBuildingsResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public bool CanBuild { get; set; }
    [ProtoMember(2)] public List<Building> Buildings { get; set; } = [];
}

/// <summary>
/// BuildingStatus: 4 can be built, 5 stands, 6 is being built, from StartTime to EndTime. Level is its tab in the dialog and
/// DialogOrder its place there. BuildingType is what its bonus is asked for by.
/// </summary>
[ProtoContract]
public sealed class Building
{
    [ProtoMember(1, IsRequired = true)] public int Id { get; set; }
    [ProtoMember(2)] public long? StartTime { get; set; }
    [ProtoMember(3)] public long? EndTime { get; set; }
    [ProtoMember(4)] public long? CurrentTime { get; set; }
    [ProtoMember(5)] public string? Name { get; set; }
    [ProtoMember(6, IsRequired = true)] public int BaseTime { get; set; }
    [ProtoMember(7, IsRequired = true)] public int AddTime { get; set; }
    [ProtoMember(8, IsRequired = true)] public int Crystal { get; set; }
    [ProtoMember(9, IsRequired = true)] public int Level { get; set; }
    [ProtoMember(10, IsRequired = true)] public int BuildingStatus { get; set; }
    [ProtoMember(11, IsRequired = true)] public int BuildingType { get; set; }
    [ProtoMember(12, IsRequired = true)] public int Carpenter { get; set; }
    [ProtoMember(13, IsRequired = true)] public int Bricklayer { get; set; }
    [ProtoMember(14, IsRequired = true)] public int Digger { get; set; }
    [ProtoMember(15, IsRequired = true)] public int ProfessionIncrease { get; set; }
    [ProtoMember(16, IsRequired = true)] public double Cost { get; set; }
    [ProtoMember(17)] public string? Clip { get; set; }
    [ProtoMember(18)] public string? StatusText { get; set; }
    [ProtoMember(19)] public string? NeedBuildingName { get; set; }
    [ProtoMember(20, IsRequired = true)] public int DialogOrder { get; set; }
    [ProtoMember(21)] public string? Description { get; set; }
    [ProtoMember(22, IsRequired = true)] public bool HasBonus { get; set; }
}

/// <summary>What each player has got from a mine.</summary>
[ProtoContract]
public sealed class ResourceDistributionResponseMessage
{
    [ProtoMember(1)] public List<DistributionMessage> Distr { get; set; } = [];
}

[ProtoContract]
public sealed class DistributionMessage
{
    [ProtoMember(1)] public string? Login { get; set; }
    [ProtoMember(2, IsRequired = true)] public int Count { get; set; }
}
