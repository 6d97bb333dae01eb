/*
 * Builds the sounds of steps, doors, the forge and nature by laying noise, struck modes and
 * sliding sines on a Sketch. Short sounds end in Done, which fades their tail; ambient ones use an
 * endless Sketch and end in Loop, since that fade would leave a hole in the ring. Where there is a
 * Room, In comes after the last layer, because it answers only what is already laid down. Chance
 * draws follow the order of the code, so a draw added early shifts the later ones.
 */
using Ostrel.ContentBuilder.Sound.Instruments;
using Ostrel.ContentBuilder.Sound.Signal;

namespace Ostrel.ContentBuilder.Sound.Effects;

public static class WorldSounds
{
    private static readonly Room Yard = new(0.6, 0.35, 0.8, 0.01);
    private static readonly Room Hall = new(1.1, 0.4, 0.9, 0.008);
    private static readonly Mode[] Plank = [new(1, 1, 0.16), new(1.72, 0.6, 0.11), new(2.81, 0.35, 0.07), new(4.4, 0.18, 0.04)];
    private static readonly Mode[] Heel = [new(1, 1, 0.03), new(1.9, 0.5, 0.02)];
    private static readonly Mode[] Iron = [new(1, 0.6, 0.50), new(1.48, 0.5, 0.75), new(2.27, 0.55, 0.95), new(3.36, 0.35, 0.6), new(4.71, 0.2, 0.35), new(6.2, 0.08, 0.2)];

    public static Stereo StepOnStone(int seed) => BootOnStone(new Sketch(0.35, seed), 0).In(Yard, -15).Done(-29);

    /// <summary>Heel, then toe 70 ms later: one knock alone sounds like a box, not like a walker.</summary>
    public static Sketch BootOnStone(Sketch sketch, double at)
    {
        // Drawn anew for each step. Neither room nor loudness is set in here, so StepLoops can lay
        // many steps on one ring and StepOnStone can finish a single one.
        var toe = at + sketch.Chance.Between(0.055, 0.085);
        return sketch
            .Slide(at + 0.002, 0.045, 190, 105, 0.3).Hit(at + 0.002, sketch.Chance.Between(560, 680), 0.22, Heel).Air(at + 0.002, 0.03, 1700, 900, 0.7)
            .Air(toe, 0.06, sketch.Chance.Between(1900, 2700), 1500, 0.36, 0.008).Slide(toe, 0.03, 260, 170, 0.08);
    }

    public static Stereo StepOnGrass(int seed)
    {
        var sketch = new Sketch(0.35, seed).Slide(0.002, 0.06, 110, 70, 0.35, 0.01).Air(0, 0.15, 900, 600, 0.35, 0.03, 1.6);
        for (var i = 0; i < 9; i++)
            sketch.Air(sketch.Chance.Between(0.005, 0.15), 0.02, sketch.Chance.Between(1800, 4200), 1600, sketch.Chance.Between(0.08, 0.28), 0.004);
        return sketch.Done(-31);
    }

    public static Stereo DoorOpens(int seed)
    {
        var sketch = new Sketch(1.3, seed).Hit(0.003, 740, 0.4, Plank).Air(0.003, 0.015, 2500, 1500, 0.3).Hit(0.07, 520, 0.3, Plank);
        // The hinge follows the latch, from 0.16 s to 0.91 s: 34 knocks a second, quickening to 68
        // halfway and slowing again.
        Creak(sketch, 0.16, 0.75, 34, 68);
        return sketch.In(Hall, -12).Done(-24);
    }

    public static Stereo DoorCloses(int seed)
    {
        var sketch = new Sketch(1.2, seed);
        // Here the knocks slow down halfway, from 58 to 40 a second, and stop by 0.23 s, just
        // ahead of the slam at 0.26 s.
        Creak(sketch, 0.01, 0.22, 58, 40);
        return sketch.Slide(0.26, 0.16, 120, 62, 0.9).Hit(0.26, 155, 0.8, Plank).Air(0.26, 0.05, 700, 300, 0.6)
            .Hit(0.33, 690, 0.25, Plank).In(Hall, -11).Done(-21);
    }

    public static Stereo ForgeHammer(int seed)
    {
        var sketch = new Sketch(1.5, seed);
        // Drawn once for both blows, so the weak second one sounds like a rebound on the same
        // iron.
        var pitch = sketch.Chance.Between(820, 900);
        return sketch.Hit(0.003, pitch, 0.5, Iron).Air(0.002, 0.02, 3000, 1500, 0.7).Slide(0.003, 0.07, 210, 90, 0.6)
            .Hit(sketch.Chance.Between(0.17, 0.2), pitch, 0.10, Iron).In(Hall, -13).Done(-22);
    }

    /// <summary>A brook is a crowd of small bubbles; each rings and rises in pitch as it comes up.</summary>
    public static Stereo Water(int seed)
    {
        var sketch = new Sketch(14, seed, endless: true);
        Bed(sketch, 380, 900, 0.10);
        for (var i = 0; i < 1500; i++)
        {
            var pitch = 420 * Math.Pow(2, sketch.Chance.Next() * 2.2);
            // About 22 swings whatever the pitch: 52 ms at 420 Hz, 22 ms at 1000 Hz, before the
            // random stretch. Low bubbles ring longer, and the square root below makes them louder
            // too.
            var length = 22 / pitch * sketch.Chance.Between(0.7, 1.6);
            sketch.Slide(sketch.Chance.Between(0, 14), length, pitch, pitch * sketch.Chance.Between(1.05, 1.5),
                0.10 * sketch.Chance.Next() * Math.Sqrt(500 / pitch), 0.004, sketch.Chance.Between(-0.8, 0.8));
        }
        return sketch.In(Yard, -14).Loop(-32);
    }

    /// <summary>Gusts that come and go over a low hush. All highs are cut: hiss is what makes false wind tiring.</summary>
    public static Stereo Wind(int seed)
    {
        var sketch = new Sketch(24, seed, endless: true);
        Bed(sketch, 140, 300, 0.10);
        // Gusts last 6 s and start at most 3.4 s apart, so they overlap. One that starts near 23 s
        // runs past the 24 s end and relies on the endless sketch.
        for (var at = 0.0; at < 23; at += sketch.Chance.Between(1.6, 3.4))
        {
            // Squaring favours weak gusts: a draw of 0.5 gives 0.305. Strength also steers pitch:
            // above 0.2 the gust slides up, below it down.
            var (from, strength, pan) = (sketch.Chance.Between(240, 460), 0.08 + 0.9 * Math.Pow(sketch.Chance.Next(), 2), sketch.Chance.Between(-0.7, 0.7));
            sketch.Air(at, 6, from, from * (0.8 + strength), strength, sketch.Chance.Between(1.4, 2.6), 0.35, pan);
        }
        return sketch.Filter(Biquad.LowPass(900), Biquad.LowPass(1600)).Loop(-34);
    }

    /// <summary>Three birds with a habit each; long rests between them, for nothing tires like eager birds.</summary>
    public static Stereo Birds(int seed)
    {
        var sketch = new Sketch(28, seed, endless: true);
        // The longest call takes 0.75 s and starts are at least 2.2 s apart, so calls never
        // overlap; the last ends before the ring closes at 28 s.
        for (var at = 0.8; at < 27; at += sketch.Chance.Between(2.2, 4.6))
        {
            var pan = sketch.Chance.Between(-0.9, 0.9);
            var loud = sketch.Chance.Between(0.08, 0.3);
            var size = sketch.Chance.Between(0.85, 1.15); // another bird of the same kind
            switch ((int)(sketch.Chance.Next() * 3))
            {
                case 0: // a falling call of three whistles
                    for (var i = 0; i < 3; i++) sketch.Slide(at + i * 0.24, 0.2, (3300 - i * 330) * size, (2700 - i * 330) * size, loud, 0.05, pan);
                    break;
                case 1: // a trill
                    sketch.Slide(at, 0.75, 3500 * size, 3150 * size, loud * 0.7, 0.15, pan, 17, 0.07);
                    break;
                default: // quick chirps, upwards
                    var chirp = at;
                    for (var i = 0; i < 5; i++, chirp += sketch.Chance.Between(0.10, 0.16))
                        sketch.Slide(chirp, 0.07, 2700 * size, 3700 * size, loud * 0.8, 0.02, pan);
                    break;
            }
        }
        return sketch.In(new Room(1.6, 0.5, 1.2, 0.04), -5).Loop(-36);
    }

    public static Stereo Fire(int seed)
    {
        var sketch = new Sketch(14, seed, endless: true);
        Bed(sketch, 90, 240, 0.4);
        for (var i = 0; i < 420; i++)
        {
            var at = sketch.Chance.Between(0, 14);
            // The fifth power turns most crackles into faint ticks: 0.5 becomes 0.03. A log cracks
            // only when the draw is above about 0.944.
            var loud = Math.Pow(sketch.Chance.Next(), 5);
            var pitch = sketch.Chance.Between(800, 3400);
            sketch.Air(at, 0.004 + 0.018 * loud, pitch, pitch * 0.6, 0.12 + 1.0 * loud, 0.0008, 1.4, sketch.Chance.Between(-0.6, 0.6));
            if (loud > 0.75) sketch.Slide(at, 0.025, sketch.Chance.Between(260, 520), 150, 0.15 * loud); // a log cracks
        }
        return sketch.Filter(Biquad.HighShelf(5000, -5)).In(Yard, -18).Loop(-33);
    }

    /// <summary>Old hinges stick and slip: irregular small knocks, dense enough to make a tone, through the door's wood.</summary>
    private static void Creak(Sketch sketch, double at, double length, double from, double to)
    {
        var now = 0.0;
        while (now < length)
        {
            var part = now / length;
            // The 0.06 gives the first knock a strength of 0.03 instead of zero. Min keeps the
            // sine from turning negative near the end, where the knocks fall silent.
            var strength = 0.16 * Math.Sin(Math.PI * Math.Min(1, part + 0.06));
            sketch.Hit(at + now, 610 + 130 * Math.Sin(part * 5), strength, new(1, 1, 0.03), new(1.63, 0.7, 0.025), new(2.71, 0.4, 0.016));
            // The divisor is the knocks per second; it must stay above zero, or the loop would not
            // move on.
            now += sketch.Chance.Between(0.8, 1.25) / (from + (to - from) * Math.Sin(Math.PI * part));
        }
    }

    /// <summary>An even hush that closes into a ring: long overlapping swells of noise.</summary>
    private static void Bed(Sketch sketch, double low, double high, double gain)
    {
        // A 4 s swell every 0.7 s keeps five or six sounding at once. The last ones run over the
        // end, so the sketch must be endless.
        for (var at = 0.0; at < sketch.Seconds; at += 0.7)
            sketch.Air(at, 4, sketch.Chance.Between(low, high), sketch.Chance.Between(low, high), gain, 1.2, 1.5, sketch.Chance.Between(-0.8, 0.8));
    }
}
