namespace Ostrel.Server;

/// <summary>The mine with all that was built there. Both stay, whoever holds it.</summary>
[Saved("mine")]
public sealed class Mine
{
    /// <summary>Rows of the table of buildings that stand.</summary>
    public HashSet<int> Standing { get; init; } = [];

    /// <summary>What is being built.</summary>
    public Work? Present { get; set; }

    /// <summary>What everybody got this morning, by his id.</summary>
    public Dictionary<int, int> Shares { get; set; } = [];

    /// <summary>Who has not fetched his share yet.</summary>
    public Dictionary<int, int> Due { get; init; } = [];

    public sealed record Work(int Building, DateTimeOffset Since, DateTimeOffset Until);
}
