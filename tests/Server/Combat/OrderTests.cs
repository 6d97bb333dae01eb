/*
 * Gives orders straight to the rules of a running fight, through Orders.Accept and Orders.Carry
 * instead of messages. Begin sets up the fight in the world of a Village and hands out the fight
 * and the hero's fighter.
 */
using Ostrel.Server;
using Ostrel.Tests.Social;

namespace Ostrel.Tests;

/// <summary>What a player can order in a phase of blows.</summary>
public sealed class OrderTests
{
    private readonly Village _village = new();

    private (RunningFight Fight, Fighter Fighter) Begin(Visitor who, params IReadOnlyList<Hero> friends)
    {
        var sentry = new MonsterKind(_village.World.Tables["monsters"].Find(31)!);
        _village.World.Part<FightsPart>().Begin(new(9002, [Side.Of([who.Hero, .. friends]), Side.Of(sentry)]));
        (RunningFight Fight, Fighter Fighter)? begun = null;
        // The fight can be reached only inside the callback, so it is carried out through a
        // variable. The round is then begun by hand, before any order is given.
        FightsPart.In(who.Hero.Player!, (fight, hero) => begun = (fight, hero.Fighter));
        begun!.Value.Fight.Rules.BeginRound();
        return begun.Value;
    }

    /// <summary>Clients cover with the left hand first, even if both hold one weapon.</summary>
    [Theory]
    [InlineData(ERPGClass.JUGGERNAUT, 4)]
    [InlineData(ERPGClass.BARBARIAN, 4)]
    public void Both_hands_cover_whatever_they_hold(ERPGClass trade, int units)
    {
        var (_, fighter) = Begin(new(_village.World, trade: trade, race: ERaces.RACE_ORK));
        Assert.Equal(units, fighter.ActingUnits);
        Orders.Accept(fighter, new(1) { Blocks = new() { Blockhead = 1, Blocklegs = 2 } });
        Assert.Equal([1, 5], fighter.Covered.Order());
    }

    [Fact]
    public void Nobody_strikes_his_friends()
    {
        var friend = _village.Join("Boris").Hero;
        var (fight, fighter) = Begin(_village.Join("Anna"), friend);
        // The friends stand on neighbouring cells, so distance can't be what saves the target.
        var target = fight.Rules.Find(friend.UserId)!;
        (fighter.Cell, target.Cell) = (new(5, 5), new(5, 6));
        var before = target.Life;
        // One blow might miss by chance; twenty without a scratch show that friends aren't struck.
        for (var i = 0; i < 20; i++) Orders.Carry(fight.Rules, fighter, new(1) { Kicks = [new(3, target.Id)] });
        Assert.Equal(before, target.Life);
    }
}
