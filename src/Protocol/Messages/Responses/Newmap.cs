namespace Transport.Messages.Responses.Newmap;

/// <summary>One leg of a move: from vertex Source to vertex Target, taking Time.</summary>
[ProtoContract]
public sealed class Transition
{
    [ProtoMember(1, IsRequired = true)] public int Source { get; set; }
    [ProtoMember(2, IsRequired = true)] public int Target { get; set; }
    [ProtoMember(3, IsRequired = true)] public int Time { get; set; }
}

/// <summary>
/// BEGIN_MOVE_RESPONSE: The path of a move on the global map, as its legs in the order in which they are travelled. When
/// the first leg has equal Source and Target, the character does not move and is placed at that vertex; otherwise the
/// client moves it along the vertices of the legs, over a time taken from the sum of the legs' Time, and the last leg's
/// Target is the destination. The client expects at least one leg.
/// </summary>
[ProtoContract]
public sealed class BeginMoveResponseMessage
{
    [ProtoMember(1)] public List<Transition> Transitions { get; set; } = [];
}

/// <summary>
/// GLOBAL_POSITION_RESPONSE: Where the character stands on the global map (Position, a vertex) and which vertices are
/// completed. Completed is the storage of a bit set over the vertices: vertex i is completed when bit i mod 64 (counted
/// from the least significant bit) of element i div 64 is set. RootPosition is carried but not used by the client.
/// </summary>
[ProtoContract]
public sealed class GlobalPositionResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int RootPosition { get; set; }
    [ProtoMember(2, IsRequired = true)] public int Position { get; set; }
    [ProtoMember(3)] public List<long> Completed { get; set; } = [];
}

/// <summary>
/// One mine: the mine's LocationId (the map vertex of that location shows the owner's mark), the owner's icon by name
/// (OwnerIcon) or, when no name is given, by the code of a clan emblem (OwnerIconCode), and a ResourceId that the client
/// does not use.
/// </summary>
[ProtoContract]
public sealed class MineInfo
{
    [ProtoMember(1, IsRequired = true)] public int LocationId { get; set; }
    [ProtoMember(2)] public string? OwnerIcon { get; set; }
    [ProtoMember(3)] public int? OwnerIconCode { get; set; }
    [ProtoMember(4)] public int? ResourceId { get; set; }
}

/// <summary>MINES_INFO_RESPONCE: The owners of the mines shown on the global map.</summary>
[ProtoContract]
public sealed class MinesInfoResponseMessage
{
    [ProtoMember(1)] public List<MineInfo> Mines { get; set; } = [];
}

/// <summary>
/// SCOUTING_RESPONSE: The result of scouting a place, shown in the scouting dialog with its attack button: the Rating,
/// the Monsters there by race and count, the experience (Exp) and cash (Cash) shown, the Opponent player and the
/// Teammates.
/// </summary>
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

/// <summary>A count of monsters of one race (Race, a race id; Count).</summary>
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

/// <summary>SPYGLASS_RESPONCE: The players seen through the spyglass, shown as a list in the spyglass dialog.</summary>
[ProtoContract]
public sealed class SpyGlassResponseMessage
{
    [ProtoMember(1)] public List<SpyGlassInfoMessage> Users { get; set; } = [];
}

/// <summary>
/// One player seen: the player's row (User), whether the player is fighting (InCombat) and whether the player is in a
/// team (HasTeam).
/// </summary>
[ProtoContract]
public sealed class SpyGlassInfoMessage
{
    [ProtoMember(1)] public UserRowInfoMessage? User { get; set; }
    [ProtoMember(2, IsRequired = true)] public bool InCombat { get; set; }
    [ProtoMember(3, IsRequired = true)] public bool HasTeam { get; set; }
}
