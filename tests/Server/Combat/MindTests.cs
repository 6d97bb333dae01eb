using Ostrel.Server;

namespace Ostrel.Tests;

public sealed class MindTests
{
    private static readonly Lore Lore = new(Tables.Read());

    /// <summary>One hero stands next to the wolf, the other three cells away.</summary>
    [Theory]
    [InlineData(100, 100, "near"), InlineData(60, 100, "near"), InlineData(40, 100, "far"), InlineData(0, 10, "far")]
    public void A_monster_goes_for_who_has_much_life_and_is_near(int near, int far, string goesFor)
    {
        var fight = new Fight(new(9, []), new Random(1));
        var wolf = new Muster(Lore).Monster(new(Lore.Tables["monsters"].Find(41)!), -1, 2);
        fight.Add(wolf, [new(4, 4)]);
        fight.Add(HeroWith(near, id: 1), [new(5, 4)]);
        fight.Add(HeroWith(far, id: 2), [new(7, 4)]);
        Assert.Equal(goesFor == "near" ? 1 : 2, new Mind(fight, new Random(1)).EnemyOf(wolf)!.Id);
    }

    private static Fighter HeroWith(int life, int id)
    {
        var hero = new Muster(Lore).Hero(LocalSheets.Of(Lore, ERaces.RACE_HUMAN, ERPGClass.RANGER, isWoman: false, level: 4), id, 1);
        hero.Life = life;
        return hero;
    }
}
