using System.Diagnostics;
using System.Numerics;
using Ostrel.Client.World;
using Ostrel.Engine;
using Ostrel.Engine.Space;
using Ostrel.Engine.Window;
using Ostrel.Server;
using Ostrel.Tests.Gallery;
using Ostrel.Tests.Gallery.Scenes;
using Ostrel.Tests.Play.Screen;

namespace Ostrel.Benchmarks;

/// <summary>
/// How fluent a fight is with more and more people in it, a town full of people, and the travel map while the player drags it. Beside
/// each stands the same picture at rest: what window, place and panels cost alone. A thirtieth of a second passes in each frame, so that
/// a slow machine has the same to draw as a quick one. The heaviest three go on for a minute: a player notices the slow frames.
/// </summary>
public sealed class LivingFrames : IBenchmark
{
    private const int Rounds = 3, Frames = 60;
    private static readonly TimeSpan Minute = TimeSpan.FromMinutes(1);

    public void Run(Table table)
    {
        using var screen = VirtualScreen.OpenIfNeeded();
        Console.WriteLine("                                  frames a second   processor time a frame   at rest");
        foreach (var fighters in (ReadOnlySpan<int>)[0, 2, 8, 12]) Measure($"{fighters} fighters breathe", new Battle(fighters, acts: false));
        Measure("12 fight", new Battle(12, acts: true), forAMinute: true);
        Measure("a town full of people", new Crowd(), forAMinute: true);
        Measure("a room with its people", new RoomGallery());
        var map = new Dragged();
        Measure("the map is dragged", map, map.Drag, forAMinute: true);
    }

    private static void Measure(string what, GalleryScene scene, Action? beforeFrame = null, bool forAMinute = false)
    {
        var stage = new Stage(new Log());
        using var loop = new GameLoop(stage, "Benchmark");
        using var on = new GalleryStage(stage, loop.Surface, russian: false, scene.MakeWorld());
        scene.Build(on);
        on.Play(scene);
        while (on.IsPlaying) Turn();

        var (moving, resting) = (new List<(double Wall, double Processor)>(), new List<(double Wall, double Processor)>());
        for (var round = 0; round <= Rounds; round++)
        {
            stage.Time.Scale = 1;
            moving.Add(Time(() => { beforeFrame?.Invoke(); Turn(); }));
            for (var i = 0; i < 40; i++) Turn(); // until a moved camera has its still
            stage.Time.Scale = 0;
            resting.Add(Time(Turn));
        }
        // The first round is for the compiler. Of the others the best one tells most: the rest had the machine for less.
        Console.WriteLine($"  {what,-30}{1000 / moving.Skip(1).Min(time => time.Wall),16:0}{moving.Skip(1).Min(time => time.Processor),22:0.0} ms{resting.Skip(1).Min(time => time.Processor),10:0.0} ms");
        if (forAMinute) MeasureForAMinute();

        void MeasureForAMinute()
        {
            var (start, frames) = (Stopwatch.GetTimestamp(), new List<double>());
            stage.Time.Scale = 1;
            while (Stopwatch.GetElapsedTime(start) < Minute)
            {
                var frame = Stopwatch.GetTimestamp();
                beforeFrame?.Invoke();
                Turn();
                frames.Add(Stopwatch.GetElapsedTime(frame).TotalSeconds);
            }
            frames.Sort();
            Console.WriteLine($"  {"  median of a minute",-30}{1 / frames[frames.Count / 2],16:0}   (one frame in twenty is slower than {1 / frames[frames.Count * 19 / 20]:0}, one in a hundred than {1 / frames[frames.Count * 99 / 100]:0})");
        }

        void Turn()
        {
            loop.Surface.Begin();
            stage.Turn(1 / 30.0);
            loop.Surface.End();
        }
    }

    /// <summary>Milliseconds of a frame.</summary>
    private static (double Wall, double Processor) Time(Action frame)
    {
        var (start, processor) = (Stopwatch.GetTimestamp(), Process.GetCurrentProcess().TotalProcessorTime);
        for (var i = 0; i < Frames; i++) frame();
        return (Stopwatch.GetElapsedTime(start).TotalMilliseconds / Frames, (Process.GetCurrentProcess().TotalProcessorTime - processor).TotalMilliseconds / Frames);
    }

    /// <summary>As many on each side. They breathe on the bare field, or strike, shoot and cast without a pause, with all that lies over a fight.</summary>
    private sealed class Battle(int fighters, bool acts) : FightGallery
    {
        private const int Shieldman = 105, Priest = 106, Corporal = -5, Hound = -6;

        protected override void Gather(GalleryStage on)
        {
            var make = new Fighters(on);
            (AbstractCharacter Who, int X, int Y)[] all =
            [
                (make.Hero, 7, 5), (make.Monster("sentry", (900, 900), Sentry), 8, 5),
                (Player("Alda", ERaces.RACE_ELF, EGender.MALE, ERPGClass.RANGER, Archer), 5, 7), (make.Monster("bowman", (900, 900), Bowman), 11, 7),
                (Player("Neleya", ERaces.RACE_HUMAN, EGender.FEMALE, ERPGClass.MAGE, Mage), 5, 4), (make.Monster("milestone", (900, 900), Stone), 10, 5),
                (Player("Pip", ERaces.RACE_DWARF, EGender.MALE, ERPGClass.BARBARIAN, Axeman), 6, 3), (make.Monster("grey_wolf", (900, 900), Wolf), 9, 3),
                (Player("Dara", ERaces.RACE_ELF, EGender.FEMALE, ERPGClass.JUGGERNAUT, Shieldman), 7, 7), (make.Monster("corporal", (900, 900), Corporal), 8, 7),
                (Player("Osk", ERaces.RACE_HUMAN, EGender.MALE, ERPGClass.PRIEST, Priest), 5, 9), (make.Monster("royal_hound", (900, 900), Hound), 9, 9),
            ];
            foreach (var (who, x, y) in all.Take(fighters)) Add(on, who, x, y);

            PlayerCharacter Player(string name, ERaces race, EGender gender, ERPGClass trade, int id) => make.Player(name, race, gender, trade, 6, (900, 900), (40, 40), id);
        }

        protected override IEnumerator<Wait> Fight(GalleryStage on) => acts ? base.Fight(on) : Rest();

        protected override IEnumerator<Wait> Act(GalleryStage on, Fighters fighters)
        {
            Processor.AnimationFinishedEvent += _ => Strike();
            Strike();
            yield break;
        }

        private static IEnumerator<Wait> Rest()
        {
            yield return Wait.Seconds(1);
        }

        private void Strike()
        {
            foreach (var fighter in All) fighter.Indicators.CurrentLife = fighter.Indicators.MaxLife; // so that no fighter falls
            Play(
                Scripts.Hit(Swordsman, Sentry, 16), Scripts.Hit(Archer, Bowman, 9, "attack4"), Scripts.Cast(Mage, Stone, 13, 22, "cast_2"),
                Scripts.Hit(Axeman, Wolf, 14, "attack13"), Scripts.Hit(Shieldman, Corporal, 12, critical: true), Scripts.Cast(Priest, Hound, 16, 27),
                Scripts.Hit(Sentry, Swordsman, 7), Scripts.Hit(Bowman, Archer, 7, "attack4"), Scripts.Cast(Mage, Stone, 27, 8),
                Scripts.Hit(Wolf, Axeman, 5), Scripts.Block(Corporal, Shieldman), Scripts.Evade(Hound, Priest));
        }
    }

    /// <summary>Windford with ten of its heroes in the square.</summary>
    private sealed class Crowd : JourneyGallery
    {
        private const int People = 10, Row = 5;

        public override string Name => "crowd";

        protected override IEnumerator<Wait> LookAround(GalleryStage on)
        {
            var (make, camera) = (new Fighters(on), Camera.Main(on.Stage)!);
            PlayerCharacter[] all = [.. Tables.Read()["people"].Rows.Where(row => row.Id > 9000).Take(People).Select((row, i) =>
            {
                var ray = camera.ToRay(new(340 + i % Row * 150, 190 + i / Row * 70));
                var at = ray.At(-ray.From.Y / ray.Way.Y);
                return Fighters.Stand(on, make.Known(row.Key, (50, 50), (20, 20)), at.X, at.Z, i * 36);
            })];
            yield return Wait.Until(() => all.All(one => one.Initialized));
        }
    }

    private sealed class Dragged : TravelGallery
    {
        private int _frame;

        public void Drag() => Map.CameraControl.Pan(new(_frame++ / 50 % 2 == 0 ? 10 : -10, 0));

        protected override IEnumerator<Wait> Act(GalleryStage on)
        {
            yield return Wait.Seconds(1);
        }
    }
}
