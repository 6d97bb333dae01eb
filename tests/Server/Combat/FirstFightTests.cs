using Ostrel.Server;

namespace Ostrel.Tests;

public sealed class FirstFightTests
{
    [Theory]
    [InlineData(ERPGClass.MAGE, ERaces.RACE_HUMAN)]
    [InlineData(ERPGClass.RANGER, ERaces.RACE_ELF)]
    public void A_newcomer_fights_for_the_cheese_and_learns(ERPGClass trade, ERaces race)
    {
        var clock = new HandClock();
        var world = new World(clock, _ => { }, dice: new LoadedDice());
        world.AddAll();
        var newcomer = new Visitor(world, trade: trade, race: race);
        newcomer.Say(FIRST_COMBAT_REQUEST);
        var fight = new Duellist(newcomer, clock, world);
        fight.Fight();
        Assert.NotNull(fight.Result);
        Assert.Equal(1, newcomer.Hero.Level);
        Assert.Equal(100, newcomer.Hero.Experience);
        Assert.True(newcomer.Heard<LocationResponseMessage>(MAP_RESPONCE).Last().Delayed);
    }
}
