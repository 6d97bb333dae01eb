namespace Ostrel.Tests;

/// <summary>For what takes real time: a file, a server, a machine that has other things to do.</summary>
public static class Patience
{
    private static readonly TimeSpan Longest = TimeSpan.FromMinutes(1);

    /// <summary>Takes steps until it is so.</summary>
    /// <param name="tell">What happened instead, for whoever has to find out why.</param>
    public static void Until(Func<bool> isSo, Action step, Func<string> tell)
    {
        for (var start = Environment.TickCount64; !isSo(); Thread.Yield())
        {
            if (Environment.TickCount64 - start > Longest.TotalMilliseconds) throw new TimeoutException($"This never happened: {tell()}");
            step();
        }
    }
}
