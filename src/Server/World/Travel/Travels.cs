namespace Ostrel.Server;

/// <summary>What is remembered of a hero's journeys.</summary>
[Saved("travels")]
public sealed class Travels
{
    public const int SlowestPace = -2, FastestPace = 2;

    /// <summary>The vertex that the hero has reached last, for each travel map.</summary>
    public Dictionary<int, int> Positions { get; init; } = [];

    /// <summary>The vertex from which he came there, for each travel map.</summary>
    public Dictionary<int, int> CameFrom { get; init; } = [];

    /// <summary>Stops where the hero has been, by the ids of their places.</summary>
    public HashSet<int> Reached { get; init; } = [];

    /// <summary>From creeping, <see cref="SlowestPace"/>, to running.</summary>
    public int Pace { get; set; }
}

/// <summary>A way that a hero is walking.</summary>
public sealed class Trek
{
    /// <summary>The hero's arrivals at the places on it, one after the other.</summary>
    public List<Appointment> Steps { get; } = [];

    /// <summary>True when the client has asked what happens at the end of the way before the world's clock has reached it: the answer follows then.</summary>
    public bool IsExpected { get; set; }

    /// <summary>The camp that will attack the hero on his arrival; null for none.</summary>
    public TableRow? Ambush { get; set; }

    /// <summary>Shows the guards of a camp when they are back.</summary>
    public Appointment? Waiting { get; set; }

    /// <summary>What the hero's player was told of the camp where he stands.</summary>
    public Meeting? Scouted { get; set; }

    /// <summary>True once the hero was told that he fights, too, when a companion attacks beside him.</summary>
    public bool IsWarned { get; set; }
}
