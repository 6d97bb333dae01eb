namespace Ostrel.Server;

/// <summary>
/// Chance without streaks: <c>hero.Get&lt;Luck&gt;().Comes("find 1103", 0.9, dice)</c>. Only the first time is a throw of the dice, or a
/// success where it begins well. From then on the odds of each try shorten the wait for the next success, so what was promised at 90 in 100
/// never fails twice running, and comes 9 times in 10 tries.
/// </summary>
[Saved("luck")]
public sealed class Luck
{
    /// <summary>What is still to come before each thing succeeds again, in tries that can't fail: from 0 to 1.</summary>
    public Dictionary<string, double> Waits { get; init; } = [];

    /// <param name="what">What is tried: each has a wait of its own.</param>
    /// <param name="odds">From 0 to 1; they may differ from time to time.</param>
    /// <param name="beginsWell">The first try of something likely succeeds, and a later one fails instead: nobody goes home at once without what he was nearly promised.</param>
    public bool Comes(string what, double odds, Random dice, bool beginsWell = false)
    {
        odds = Math.Min(1, odds);
        if (!Waits.TryGetValue(what, out var wait)) wait = beginsWell ? (1 - odds) / 2 : dice.NextDouble();
        wait -= odds;
        var comes = wait < 0;
        Waits[what] = comes ? wait + 1 : wait;
        return comes;
    }
}
