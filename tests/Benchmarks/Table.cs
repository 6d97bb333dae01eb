using System.Diagnostics;

namespace Ostrel.Benchmarks;

/// <summary>Measures ways of doing the same thing side by side, so that whatever else the machine does hits all of them.</summary>
public sealed class Table
{
    private const int Rounds = 40;
    private static readonly TimeSpan WarmUpTime = TimeSpan.FromMilliseconds(600);
    private static readonly TimeSpan RoundTime = TimeSpan.FromMilliseconds(10);

    /// <summary>Prints a line for each way: the median time of a call, how that compares to the first way, and the bytes it allocates.</summary>
    public void Compare(string what, params (string Name, Action Run)[] ways)
    {
        Console.WriteLine($"  {what}");
        var calls = ways.Select(way => WarmUp(way.Run)).ToArray();
        var times = ways.Select(_ => new List<double>()).ToArray();
        for (var round = 0; round < Rounds; round++)
            for (var i = 0; i < ways.Length; i++) times[i].Add(Time(ways[i].Run, calls[i]));
        for (var i = 0; i < ways.Length; i++)
        {
            var (time, first) = (Median(times[i]), Median(times[0]));
            Console.WriteLine($"    {ways[i].Name,-34}{time,12:N2} us {time / first,8:N2} x {Allocated(ways[i].Run),12:N0} bytes");
        }
    }

    /// <summary>Bytes that one call allocates on this thread.</summary>
    public static long Allocated(Action run)
    {
        const int calls = 100;
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < calls; i++) run();
        return (GC.GetAllocatedBytesForCurrentThread() - before) / calls;
    }

    /// <summary>Runs until the compiler has done its best, and tells how many calls fill a round.</summary>
    private static int WarmUp(Action run)
    {
        var calls = 0;
        var watch = Stopwatch.StartNew();
        for (; watch.Elapsed < WarmUpTime; calls++) run();
        return Math.Max(1, (int)(calls * (RoundTime / watch.Elapsed)));
    }

    private static double Time(Action run, int calls)
    {
        var watch = Stopwatch.StartNew();
        for (var i = 0; i < calls; i++) run();
        return watch.Elapsed.TotalMicroseconds / calls;
    }

    private static double Median(List<double> times) => times.Order().ElementAt(times.Count / 2);
}
