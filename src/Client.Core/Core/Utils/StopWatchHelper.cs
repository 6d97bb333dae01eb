using System.Diagnostics;

namespace Ostrel.Client;

/// <summary>Measures how long something takes: <c>Start("map")</c> at one place, <c>Stop("map", log)</c> at another one, on any thread.</summary>
public static class StopWatchHelper
{
    public static Dictionary<string, Stopwatch> StopWatches { get; } = [];

    /// <exception cref="ArgumentException">This name is being measured already.</exception>
    public static void Start(string stopWatchName)
    {
        var watch = new Stopwatch();
        lock (StopWatches) StopWatches.Add(stopWatchName, watch);
        watch.Start();
    }

    /// <summary>Tells the log how long it took.</summary>
    public static void Stop(string stopWatchName, Log log)
    {
        Stopwatch? watch;
        lock (StopWatches) StopWatches.Remove(stopWatchName, out watch);
        watch?.Stop();
        if (watch is null) log.Error($"Stopwatch {stopWatchName} not found ");
        else log.Info($"Stopwatch {stopWatchName} stoped by {watch.ElapsedMilliseconds} ms");
    }
}
