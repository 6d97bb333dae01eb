using System.Diagnostics;
using Ostrel.Client;
using Ostrel.Engine;
using Ostrel.Engine.Space;
using Ostrel.Engine.Ui;
using Ostrel.Engine.Window;
using Ostrel.Server;
using Ostrel.Tests;
using Ostrel.Tests.Gallery;
using Ostrel.Tests.Play.Screen;

namespace Ostrel.Benchmarks;

/// <summary>
/// The real client in the whole world, with a window: how long a hero is on the way into the town, how many frames a second
/// the town has with its people in it, and whether a hundred ways to the smithy and back leave memory where it was.
/// </summary>
public sealed class Journeys : IBenchmark
{
    private const int Ways = 100, Frames = 300;

    private GameLoop _loop = null!;
    private GalleryStage _on = null!;
    private int _arrivals;

    public void Run(Table table)
    {
        using var screen = VirtualScreen.OpenIfNeeded();
        var stage = new Stage(new Log());
        using var loop = _loop = new(stage, "Benchmark") { FramesPerSecond = 1000, FramesInBackground = 1000 };
        var beside = new WorldBeside();
        beside.World.AddAll();
        using var on = _on = new(stage, loop.Surface, russian: false, beside);
        for (var ready = on.IsReady; !ready.IsOver;) loop.Turn();
        on.Get<ISceneLoader>().OnComplete += () => _arrivals++;

        var (way, longest) = Arrive(() => Newcomer.Enter(on.Get<INetworkConnection>()));
        Console.WriteLine($"  {way.TotalMilliseconds:0} ms from the first word to the world until the town is seen; the longest frame took {longest.TotalMilliseconds:0} ms");
        Console.WriteLine($"  {FramesPerSecond():0} frames a second with {CountPeople()} people");

        for (var i = 0; i < 20; i++) GoOn(); // until memory has found its size
        var before = PlaceChanges.Memory();
        for (var i = 0; i < Ways; i++) GoOn();
        Console.WriteLine($"  {Ways} ways: {before:0} MB before, {PlaceChanges.Memory():0} MB after");
    }

    private void GoOn()
    {
        var door = _on.Stage.Find("blacksmith") ?? _on.Stage.Find(Client.World.BottomPanel.ReturnButton)!.Child("Button")!;
        Arrive(() => _on.Pointer.Click(door));
    }

    private (TimeSpan Way, TimeSpan LongestFrame) Arrive(Action depart)
    {
        var (start, longest, before) = (Stopwatch.GetTimestamp(), TimeSpan.Zero, _arrivals);
        depart();
        while (_arrivals == before)
        {
            var frame = Stopwatch.GetTimestamp();
            _loop.Turn();
            if (Stopwatch.GetElapsedTime(frame) is var took && took > longest) longest = took;
        }
        return (Stopwatch.GetElapsedTime(start), longest);
    }

    private double FramesPerSecond()
    {
        for (var i = 0; i < 60; i++) _loop.Turn();
        var start = Stopwatch.GetTimestamp();
        for (var i = 0; i < Frames; i++) _loop.Turn();
        return Frames / Stopwatch.GetElapsedTime(start).TotalSeconds;
    }

    private int CountPeople()
    {
        var people = new List<FigureDrawer>();
        foreach (var root in _on.Stage.Roots) root.GetAllInTree(people);
        return people.Count;
    }
}
