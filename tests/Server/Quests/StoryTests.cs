using Ostrel.Server;

namespace Ostrel.Tests.Quests;

public sealed class StoryTests
{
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
}
