namespace Transport.Messages.Responses.Newmap;

/// <summary>From one vertex of the travel map to the next.</summary>
[ProtoContract]
public sealed class Transition
{
    [ProtoMember(1, IsRequired = true)] public int Source { get; set; }
    [ProtoMember(2, IsRequired = true)] public int Target { get; set; }
    [ProtoMember(3, IsRequired = true)] public int Time { get; set; }
}

/// <summary>The way of a journey, and how long each part of it takes. A way from a vertex to itself puts the player there.</summary>
[ProtoContract]
public sealed class BeginMoveResponseMessage
{
    [ProtoMember(1)] public List<Transition> Transitions { get; set; } = [];
}

/// <summary>Completed has a bit for each vertex, 64 in a number, the lowest first.</summary>
[ProtoContract]
public sealed class GlobalPositionResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int RootPosition { get; set; }
    [ProtoMember(2, IsRequired = true)] public int Position { get; set; }
    [ProtoMember(3)] public List<long> Completed { get; set; } = [];
}

/// <summary>The owner of a mine: the name of a picture, or the code of a clan's emblem.</summary>
[ProtoContract]
public sealed class MineInfo
{
    [ProtoMember(1, IsRequired = true)] public int LocationId { get; set; }
    [ProtoMember(2)] public string? OwnerIcon { get; set; }
    [ProtoMember(3)] public int? OwnerIconCode { get; set; }
    [ProtoMember(4)] public int? ResourceId { get; set; }
}

[ProtoContract]
public sealed class MinesInfoResponseMessage
{
    [ProtoMember(1)] public List<MineInfo> Mines { get; set; } = [];
}

/// <summary>What scouting has found: monsters or another player, who would stand by the player, and what there is to win.</summary>
[ProtoContract]
public sealed class ScoutingResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int Rating { get; set; }
    [ProtoMember(3, IsRequired = true)] public int Exp { get; set; }
    [ProtoMember(4, IsRequired = true)] public float Cash { get; set; }
    [ProtoMember(5)] public UserRowInfoMessage? Opponent { get; set; }
    [ProtoMember(2)] public List<RaceInfo> Monsters { get; set; } = [];
    [ProtoMember(6)] public List<UserRowInfoMessage> Teammates { get; set; } = [];
}

[ProtoContract]
public sealed class RaceInfo
{
    public RaceInfo() { }

    public RaceInfo(int race, int count)
    {
        Race = race;
        Count = count;
    }

    [ProtoMember(1, IsRequired = true)] public int Race { get; set; }
    [ProtoMember(3, IsRequired = true)] public int Count { get; set; }
}

/// <summary>The players whom the spyglass shows.</summary>
[ProtoContract]
public sealed class SpyGlassResponseMessage
{
    [ProtoMember(1)] public List<SpyGlassInfoMessage> Users { get; set; } = [];
}

[ProtoContract]
public sealed class SpyGlassInfoMessage
{
    [ProtoMember(1)] public UserRowInfoMessage? User { get; set; }
    [ProtoMember(2, IsRequired = true)] public bool InCombat { get; set; }
    [ProtoMember(3, IsRequired = true)] public bool HasTeam { get; set; }
}
