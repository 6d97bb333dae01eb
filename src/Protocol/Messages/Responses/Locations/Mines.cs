namespace Transport.Messages.Responses.Locations.Mines;

/// <summary>
/// MINE_INFO_RESPONCE: A flag IsOwner, a count ResourceCount, a date CurrentDate, the optional dates BeginAttack and
/// EndAttack of an attack, and the owning clan's name OwnerClanName. The mine location listens for this response but uses
/// none of its fields.
/// </summary>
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

/// <summary>
/// CASTLE_BUILDINGS_RESPONCE: The buildings of a mine for the building dialog, and CanBuild, which tells whether the
/// player may build there.
/// </summary>
[ProtoContract]
public sealed class ResourceBuildingsResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public bool CanBuild { get; set; }
    [ProtoMember(2)] public List<Building> Buildings { get; set; } = [];
}

/// <summary>
/// One building of a mine. Id identifies it (the request to build it names it by this id); Name and Description are shown
/// texts and StatusText a further text, Clip names its picture and NeedBuildingName names the building that it requires.
/// Level groups the buildings (the building dialog shows one tab per level) and DialogOrder is a building's position
/// within its level. BuildingStatus is its state: 4 means that it can be built now, 5 that it stands (its bonus can then
/// be used when HasBonus is true), 6 that it is under construction, with StartTime, EndTime and CurrentTime (all three
/// set, on one time scale) giving the progress of the work. BaseTime, AddTime, Crystal, Cost (shown with two decimals),
/// Carpenter, Bricklayer, Digger and ProfessionIncrease are listed among its properties in the building's details;
/// BuildingType is the kind of building, by which the request to use a bonus names it.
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

/// <summary>
/// DISTR_INFO_RESPONCE: The resource distribution of a mine, shown as a list of players, each with a count.
/// </summary>
[ProtoContract]
public sealed class ResourceDistributionResponseMessage
{
    [ProtoMember(1)] public List<DistributionMessage> Distr { get; set; } = [];
}

/// <summary>One entry of the distribution: a player's Login and the Count shown beside it.</summary>
[ProtoContract]
public sealed class DistributionMessage
{
    [ProtoMember(1)] public string? Login { get; set; }
    [ProtoMember(2, IsRequired = true)] public int Count { get; set; }
}
