using System.Diagnostics;
using Ostrel.Engine;
using Ostrel.Engine.Packages;
using Ostrel.Engine.Space;
using Ostrel.Engine.Window;
using Ostrel.Tests.Gallery;
using Ostrel.Tests.Play.Screen;

namespace Ostrel.Benchmarks;

/// <summary>
/// How long a player waits for a place, from its file to its first picture; how long the longest frame of the loading
/// screen takes meanwhile; and whether a hundred changes leave memory where it was.
/// </summary>
public sealed class PlaceChanges : IBenchmark
{
    private const int Changes = 100;

    public void Run(Table table)
    {
        using var screen = VirtualScreen.OpenIfNeeded();
        var stage = new Stage(new Log());
        using var loop = new GameLoop(stage, "Benchmark") { FramesPerSecond = 1000, FramesInBackground = 1000 };
        stage.AddScene("place", _ => { });
        string[] places = ["smithy", "windford"];
        var files = places.ToDictionary(name => name, name => File.ReadAllBytes(Content.PathOf("locations/" + name)!));

        for (var i = 0; i < 20; i++) Enter(loop, stage, files[places[i % places.Length]]); // until memory has found its size
        foreach (var name in places)
        {
            var (wait, longest) = Enter(loop, stage, files[name]);
            Console.WriteLine($"  {name,-10} {wait.TotalMilliseconds,6:0} ms until it is seen, longest frame {longest.TotalMilliseconds,4:0} ms");
        }

        var before = Memory();
        for (var i = 0; i < Changes; i++) Enter(loop, stage, files[places[i % places.Length]]);
        Console.WriteLine($"  {Changes} changes: {before:0} MB before, {Memory():0} MB after");
    }

    /// <summary>Leaves the present place and waits for the next one, as a loading screen would.</summary>
    private static (TimeSpan Wait, TimeSpan LongestFrame) Enter(GameLoop loop, Stage stage, byte[] file)
    {
        var (start, longest) = (Stopwatch.GetTimestamp(), TimeSpan.Zero);
        stage.LoadScene("place");
        loop.Turn();
        var reading = Task.Run(() =>
        {
            var package = Package.Read(new MemoryStream(file));
            return PlaceFormat.Read(package.Bytes(package.Main!));
        });
        for (PlaceDrawer? place = null; place is not { IsReady: true };)
        {
            var frame = Stopwatch.GetTimestamp();
            if (place is null && reading.IsCompleted) place = PlaceBuilder.Build(stage, reading.Result).Get<PlaceDrawer>();
            loop.Turn();
            if (Stopwatch.GetElapsedTime(frame) is var took && took > longest) longest = took;
        }
        return (Stopwatch.GetElapsedTime(start), longest);
    }

    internal static double Memory()
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        return Process.GetCurrentProcess().WorkingSet64 / 1e6;
    }
}
