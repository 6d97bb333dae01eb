/*
 * Plays the whole story with a Wanderer, who takes one step at each GoOn until it returns false.
 * One test does so for six pairs of trade and race and wants the last quest done at the end. The
 * other stops whenever level or quest log has changed and wants at least one person to say what
 * comes next.
 */
using Ostrel.Server;

namespace Ostrel.Tests.Quests;

public sealed class StoryTests(ITestOutputHelper output)
{
    /// <summary>
    /// MostSteps ends a run that goes round in circles: it fails with level and finished quests in
    /// the message instead of running forever.
    /// </summary>
    private const int KingsChair = 1013, MostSteps = 2000;

    [Theory]
    [InlineData(ERPGClass.RANGER, ERaces.RACE_ELF)]
    [InlineData(ERPGClass.BARBARIAN, ERaces.RACE_ORK)]
    [InlineData(ERPGClass.SHIELD_MASTER, ERaces.RACE_HUMAN)]
    [InlineData(ERPGClass.JUGGERNAUT, ERaces.RACE_TROLL)]
    [InlineData(ERPGClass.PRIEST, ERaces.RACE_HUMAN)]
    [InlineData(ERPGClass.MAGE, ERaces.RACE_VAMPIRE)]
    public void Everybody_finds_his_way_from_the_cheese_to_the_kings_chair(ERPGClass trade, ERaces race)
    {
        var wanderer = new Wanderer(trade, race);
        var steps = 0;
        while (wanderer.GoOn()) Assert.True(++steps < MostSteps, $"After {wanderer.Fights} fights: level {wanderer.Hero.Level}, done {string.Join(", ", wanderer.Hero.Get<QuestLog>().Done)}");
        Assert.Contains(KingsChair, wanderer.Hero.Get<QuestLog>().Done);
    }

    /// <summary>Each time when a level or a quest is new, the player looks who wants something of him.</summary>
    [Fact]
    public void Until_the_kings_chair_somebody_always_says_what_comes_next()
    {
        var wanderer = new Wanderer(ERPGClass.JUGGERNAUT, ERaces.RACE_TROLL);
        var (hero, log, before) = (wanderer.Hero, wanderer.Hero.Get<QuestLog>(), "");
        do
        {
            var now = $"Level {hero.Level}, done {log.Done.LastOrDefault()}, taken {string.Join(", ", log.Taken.Keys)}";
            // In a do loop, continue jumps to the condition, so GoOn still takes its step. Asking
            // is skipped while nothing has changed, and once the last quest is done.
            if (now == before || log.Done.Contains(KingsChair)) continue;
            before = now;
            // Kept as an array because it is read twice, for the output and for the check, and
            // people should be asked once.
            var next = wanderer.AskAround().ToArray();
            output.WriteLine($"{now}. {string.Join(" | ", next)}");
            // One line with a name and words is enough. The split stops at the first ": ", so
            // "Iskra: Go: now" gives "Iskra" and "Go: now", while "Iskra: " has an empty second
            // half and doesn't count.
            Assert.True(next.Any(static words => words.Split(": ", 2) is [not "", not ""]), $"{now}: nobody says what to do");
        }
        while (wanderer.GoOn());
        Assert.Contains(KingsChair, log.Done);
    }
}
