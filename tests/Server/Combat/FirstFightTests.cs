/*
 * Plays the fight that FIRST_COMBAT_REQUEST starts. One scene lets a Duellist fight it to the end
 * and checks what the newcomer has gained. The other sets it beside a fight begun through a Ring,
 * to compare what two mages are told after MAP_LOADED_REQUEST.
 */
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

    [Fact]
    public void What_a_step_spoils_is_told_only_where_no_lesson_asks_for_one()
    {
        var ring = new Ring();
        Visitor[] mages = [new(ring.World, "Mila", trade: ERPGClass.MAGE), new(ring.World, "Yara", trade: ERPGClass.MAGE)];
        // Mila goes into the lesson and Yara into a common fight. Both are mages in one world and
        // send the same request, so the notice can differ only by the kind of fight.
        mages[0].Say(FIRST_COMBAT_REQUEST);
        ring.Begin([mages[1]], Ring.Sentry);
        foreach (var mage in mages) mage.Say(MAP_LOADED_REQUEST);
        Assert.Empty(mages[0].Heard<BooleanStringMessage>(COMBAT_NOTIFICATION_MESSAGE_RESPONSE));
        Assert.Contains("After a step", mages[1].Heard<BooleanStringMessage>(COMBAT_NOTIFICATION_MESSAGE_RESPONSE).Single().Message);
    }
}
