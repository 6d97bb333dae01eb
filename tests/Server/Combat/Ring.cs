using Ostrel.Server;

namespace Ostrel.Tests;

/// <summary>The whole world, and a cellar in it where fights begin as soon as a test wants one.</summary>
public sealed class Ring
{
    public const int Cellar = 9002, Sentry = 31;

    private readonly HandClock _clock = new();

    public Ring()
    {
        World = new(_clock, _ => { }, dice: new LoadedDice());
        World.AddAll();
    }

    public World World { get; }

    /// <summary>How fights have ended, for each hero of a player.</summary>
    public List<(Hero Hero, FightEnd End)> Ends { get; } = [];

    public void Begin(Visitor[] heroes, params int[] monsters) => World.Part<FightsPart>().Begin(
        new(Cellar, [Side.Of([.. heroes.Select(hero => hero.Hero)]), Side.Of([.. monsters.Select(kind => new MonsterKind(World.Tables["monsters"].Find(kind)!))])])
        {
            After = (hero, end) => Ends.Add((hero, end)),
        });

    /// <summary>A duellist who fights for this visitor.</summary>
    public Duellist Duel(Visitor hero) => new(hero, _clock, World);

    public void Pass(TimeSpan time)
    {
        _clock.Pass(time);
        while (World.Step()) { }
    }
}
