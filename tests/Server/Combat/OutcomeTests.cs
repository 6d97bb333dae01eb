namespace Ostrel.Tests;

public sealed class OutcomeTests
{
    private const int Fights = 160;

    /// <summary>
    /// Victories in 100 over the monsters of a level with the attack button alone: ranger, brawler, shieldbearer, vanguard, bellringer, mage.
    /// After a change of rules or tables on purpose, the new numbers belong here.
    /// </summary>
    private static readonly Dictionary<int, double[]> Victories = new()
    {
        [1] = [98.5, 98.6, 99.4, 98.6, 98.2, 100.0],
        [2] = [88.7, 97.9, 98.1, 98.5, 98.3, 98.3],
        [3] = [75.8, 89.7, 89.4, 93.0, 89.2, 95.7],
        [4] = [79.9, 74.9, 86.6, 83.4, 89.7, 82.5],
        [5] = [96.3, 97.1, 97.6, 97.5, 99.4, 96.5],
        [6] = [76.8, 82.7, 89.0, 80.9, 88.3, 87.5],
        [7] = [88.5, 91.9, 96.0, 91.4, 89.1, 93.7],
        [8] = [87.3, 89.0, 92.6, 89.8, 90.1, 86.8],
        [9] = [87.8, 90.2, 94.7, 89.8, 90.7, 92.3],
        [10] = [87.1, 78.8, 91.0, 82.2, 93.1, 84.4],
    };

    [Fact]
    public void Every_class_wins_as_often_as_was_planned()
    {
        var battles = new Battles();
        var now = Victories.ToDictionary(level => level.Key, level => level.Value.Select((_, trade) => battles.Play(trade + 1, level.Key, Fights).Wins).ToArray());
        var differences = Victories.SelectMany(level => level.Value.Zip(now[level.Key], (planned, wins) => wins - planned)).ToArray();
        Assert.True(Math.Abs(differences.Average()) <= 1.5 && Array.TrueForAll(differences, difference => Math.Abs(difference) <= 12),
            $"On average {differences.Average():+0.0;-0.0} victories in 100 against the plan. Now they are:\n{string.Join('\n', now.Select(level => $"[{level.Key}] = [{string.Join(", ", level.Value.Select(wins => $"{wins:0.0}"))}],"))}");
    }
}
