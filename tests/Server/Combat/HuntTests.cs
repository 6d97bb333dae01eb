using Ostrel.Server;

namespace Ostrel.Tests;

/// <summary>Whoever goes after an enemy reads when there is nobody left to go after.</summary>
public sealed class HuntTests
{
    [Fact]
    public void A_hunt_ends_with_the_hunted()
    {
        var ring = new Ring();
        var hero = new Visitor(ring.World);
        ring.Begin([hero], Ring.Sentry, Ring.Sentry);
        var duel = ring.Duel(hero);
        duel.Fight(() => duel.Round is not null);
        var hunted = FightsPart.FoesOf(hero.Hero).First().Fighter;
        hero.Say(HAUNTING_REQUEST, new SingleIntMessage(hunted.Id));
        Assert.Equal([true], Answers());

        hunted.Life = 0;
        duel.Fight(() => Answers().Count() == 2);
        Assert.Equal([true, false], Answers());

        IEnumerable<bool> Answers() => hero.Heard<BooleanStringMessage>(PLAYER_HAUNTING_RESPONCE).Select(static answer => answer.Success);
    }
}
