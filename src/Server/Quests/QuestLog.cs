namespace Ostrel.Server;

/// <summary>What a hero has promised, and what he has done.</summary>
[Saved("quests")]
public sealed class QuestLog
{
    /// <summary>The ids of the running quests, each with how much of the task is done.</summary>
    public Dictionary<int, int> Taken { get; init; } = [];

    /// <summary>The oldest first.</summary>
    public List<int> Done { get; init; } = [];
}

public static class PromisesOfHero
{
    extension(Hero hero)
    {
        /// <summary>Whether a thing belongs to a quest that runs: it is neither sold nor given away.</summary>
        public bool HasPromised(ThingKind kind) => kind.IsErrand || hero.Get<QuestLog>().Taken.Keys.Select(hero.World.Tables["quests"].Find)
            .Any(quest => quest is not null && quest.Amounts("hands_over").Any(given => given.Id == kind.Id));
    }
}
