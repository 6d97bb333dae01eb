namespace Ostrel.Server;

/// <summary>What is remembered of a hero's journeys.</summary>
[Saved("travels")]
public sealed class Travels
{
    public const int SlowestPace = -2, FastestPace = 2;

    /// <summary>The place on each travel map that he has reached last, by its vertex.</summary>
    public Dictionary<int, int> Positions { get; init; } = [];

    /// <summary>The place on each travel map from which he came there.</summary>
    public Dictionary<int, int> CameFrom { get; init; } = [];

    /// <summary>Stops where he has been, by the ids of their places.</summary>
    public HashSet<int> Reached { get; init; } = [];

    /// <summary>From creeping, <see cref="SlowestPace"/>, to running.</summary>
    public int Pace { get; set; }
}

/// <summary>A way that a hero is walking.</summary>
public sealed class Trek
{
    /// <summary>When he reaches the places on it, one after the other.</summary>
    public List<Appointment> Steps { get; } = [];

    /// <summary>True when the client has asked what happens at the end of the way before the world's clock has reached it: the answer follows then.</summary>
    public bool IsExpected { get; set; }

    /// <summary>The camp that lies in wait for him: its fight begins as soon as he is there.</summary>
    public TableRow? Ambush { get; set; }

    /// <summary>Shows the guards of a camp when they are back.</summary>
    public Appointment? Waiting { get; set; }

    /// <summary>What his player has been told of the camp where he stands.</summary>
    public Meeting? Scouted { get; set; }

    /// <summary>True once the hero was told that he fights, too, when a companion attacks beside him.</summary>
    public bool IsWarned { get; set; }
}
