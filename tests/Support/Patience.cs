using System.Diagnostics;

namespace Ostrel.Tests;

/// <summary>For what takes real time: a file, a server, a machine that has other things to do.</summary>
public static class Patience
{
    private static readonly TimeSpan Long = TimeSpan.FromMinutes(1), Longest = TimeSpan.FromMinutes(10);

    /// <summary>So many have to be taken, too: on a busy machine a minute can be short.</summary>
    private const int ManySteps = 10_000;

    /// <summary>Takes steps until it is so.</summary>
    /// <param name="tell">What happened instead, for the error's text.</param>
    public static void Until(Func<bool> isSo, Action step, Func<string> tell)
    {
        var start = Stopwatch.GetTimestamp();
        for (var steps = 0; !isSo(); steps++, Thread.Yield())
        {
            if (Stopwatch.GetElapsedTime(start) > (steps < ManySteps ? Longest : Long)) throw new TimeoutException($"This never happened: {tell()}");
            step();
        }
    }
}
