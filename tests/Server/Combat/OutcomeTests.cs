using Ostrel.Server;

namespace Ostrel.Tests;

public sealed class OutcomeTests(ITestOutputHelper output)
{
    [Fact]
    public void Table()
    {
        var battles = new Battles();
        foreach (var level in Battles.Met.Keys)
            output.WriteLine($"{level} " + string.Join(" ", Enumerable.Range(1, 6).Select(trade => { var (wins, rounds) = battles.Play(trade, level, 2000); return $"{wins:0.0},{rounds:0.0}"; })));
    }
}
