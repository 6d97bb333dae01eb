namespace Ostrel.Client.World;

public enum EGlobalMapVertexType { SavePoint, Combat, Road }

/// <summary>What the hero can do at a place: go back to it, go there now, or nothing yet.</summary>
public enum EGlobalMapVertexState { Completed, Available, Closed }

/// <summary>A place on a travel map.</summary>
public abstract class GlobalMapVertex(int id, int locationId)
{
    /// <summary>The place's id, which is also its index among the vertices.</summary>
    public int Id { get; set; } = id;
    public int LocationId { get; set; } = locationId;
    /// <summary>The hero's home.</summary>
    public bool IsRoot { get; set; }

    public abstract EGlobalMapVertexType VertexType { get; }

    public EGlobalMapVertexState State { get; set; }

    /// <summary>The place's thing in the world; null until the map is built.</summary>
    public SceneObject? VertexGameObject { get; set; }

    public EGlobalMapVertexIcon Icon => (State, VertexType) switch
    {
        (EGlobalMapVertexState.Closed, _) => EGlobalMapVertexIcon.Lock,
        (_, EGlobalMapVertexType.Combat) => EGlobalMapVertexIcon.Combat,
        (EGlobalMapVertexState.Completed, EGlobalMapVertexType.Road) => EGlobalMapVertexIcon.Road,
        _ => IsRoot ? EGlobalMapVertexIcon.Root : EGlobalMapVertexIcon.SavePotint,
    };
}

/// <summary>A place that can be entered.</summary>
public sealed class SavePointVertex(int id, int locationId) : GlobalMapVertex(id, locationId)
{
    public override EGlobalMapVertexType VertexType => EGlobalMapVertexType.SavePoint;
}

/// <summary>A place that is guarded.</summary>
public sealed class CombatVertex(int id, int locationId) : GlobalMapVertex(id, locationId)
{
    public override EGlobalMapVertexType VertexType => EGlobalMapVertexType.Combat;
    public List<MonsterDescription> Monsters { get; } = [];

    /// <summary>Seconds until the guards are back; 0 when they are there.</summary>
    public int BackIn => Monsters is [var first, ..] ? first.BackIn : 0;
}

/// <summary>A crossing.</summary>
public sealed class RoadVertex(int id) : GlobalMapVertex(id, 0)
{
    public override EGlobalMapVertexType VertexType => EGlobalMapVertexType.Road;
}

/// <summary>Monsters of one kind, and how likely they are met.</summary>
public sealed class MonsterDescription
{
    public int Race { get; set; }
    public int Count { get; set; }
    public float Probability { get; set; }

    /// <summary>True when the list of a long press leaves them out.</summary>
    public bool Hiden { get; set; }

    /// <summary>Seconds until they are back; 0 when they are there.</summary>
    public int BackIn { get; set; }
}

/// <summary>Joins two vertices, whichever of them named it.</summary>
public sealed record Edge(int Time, int TerrainType);
