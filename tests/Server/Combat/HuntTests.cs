using Ostrel.Server;

namespace Ostrel.Tests;

/// <summary>A hero who runs after an enemy reads when the enemy has fallen.</summary>
public sealed class HuntTests
{
    /// <summary>The enemy may fall by a blow, or by a flask while the hero still walks: then his steps are free for another one.</summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void A_hunt_ends_with_the_hunted(bool byFlask)
    {
        const int pepperFlask = 406;
        var ring = new Ring();
        var hero = new Visitor(ring.World);
        hero.Hero.Level = 8;
        ring.Begin([hero], Ring.Sentry, Ring.Sentry);
        var duel = ring.Duel(hero);
        duel.Fight(() => duel.Round is not null);
        var hunted = FightsPart.FoesOf(hero.Hero).First().Fighter;
        hero.Say(HAUNTING_REQUEST, new SingleIntMessage(hunted.Id));
        Assert.Equal([true], Answers());

        hero.Hero.Things.Give(pepperFlask);
        hunted.Life = byFlask ? 1 : 0;
        if (byFlask) FightsPart.In(hero.Hero.Player!, (fight, _) => hero.Say(USE_QUICK_SLOT_REQUEST, new UseQuickButtonRequestMessage(pepperFlask, fight.Number) { Target = hunted.Id }));
        else duel.Fight(() => Answers().Count() == 2);
        Assert.Equal([true, false], Answers());

        IEnumerable<bool> Answers() => hero.Heard<BooleanStringMessage>(PLAYER_HAUNTING_RESPONCE).Select(static answer => answer.Success);
    }
}
