namespace Ostrel.Server;

/// <summary>A newcomer's first fight: a wolf has got into the Fair, after the cheese. It doesn't hurry, and teaches whatever happens.</summary>
public sealed class FirstFight(World world) : IWorldPart
{
    private const int Market = 9001, CheeseThief = 40, Lesson = 100;

    [Saved("first fight")]
    private sealed class Memory
    {
        public bool IsOver { get; set; }
    }

    public void Answer(RequestTable requests) => requests.On<EmptyMessage>(FIRST_COMBAT_REQUEST, (player, _, _) =>
    {
        if (player.Hero.Get<Memory>().IsOver) world.Part<PlacesPart>().Enter(player.Hero, PlacesPart.Windford);
        else Begin(player.Hero);
    }).NotInFights();

    /// <summary>Leaves the first fight out for a hero who skips the lessons. He gets its experience all the same.</summary>
    public static void Skip(Hero hero)
    {
        if (hero.Get<Memory>().IsOver) return;
        hero.Get<Memory>().IsOver = true;
        hero.Learn(Lesson);
    }

    private void Begin(Hero hero)
    {
        var thief = new MonsterKind(world.Tables["monsters"].Find(CheeseThief)!);
        world.Part<FightsPart>().Begin(new(Market, [Side.Of(hero) with { FirstCell = HoldsOneThing(hero) ? 1 : 0 }, Side.Of(thief)])
        {
            IsPatient = true, AllowsHelp = false,
            After = (_, end) =>
            {
                end.Place = PlacesPart.Windford;
                if (end.IsUndone) return;
                end.Experience = hero.Get<Memory>().IsOver ? 0 : Lesson; // the player may have skipped the lessons during the fight
                hero.Get<Memory>().IsOver = true;
            },
        });
    }

    /// <summary>True for classes with one weapon for both hands: they begin a step farther away.</summary>
    private bool HoldsOneThing(Hero hero) => world.Tables["classes"].Find((int)hero.Class)!.List(hero.Gender == EGender.FEMALE ? "wears_woman" : "wears_man").Length == 1;
}
