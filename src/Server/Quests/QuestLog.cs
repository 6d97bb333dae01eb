namespace Ostrel.Server;

/// <summary>What a hero has promised, and what he has done.</summary>
[Saved("quests")]
public sealed class QuestLog
{
    /// <summary>The quests that he has taken, each with what he has beaten or made for it since.</summary>
    public Dictionary<int, int> Taken { get; init; } = [];

    /// <summary>The oldest first.</summary>
    public List<int> Done { get; init; } = [];
}
