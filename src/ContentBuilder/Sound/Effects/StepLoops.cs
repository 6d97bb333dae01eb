using Ostrel.ContentBuilder.Sound.Signal;

namespace Ostrel.ContentBuilder.Sound.Effects;

/// <summary>Steps that run in a ring for as long as somebody walks. No two steps of a ring are alike.</summary>
public static class StepLoops
{
    private static readonly Room Yard = new(0.6, 0.35, 0.8, 0.01);

    /// <summary>Two steps take as long as one round of the running clip.</summary>
    private const double Pace = 0.32;

    public static Stereo Boots(int seed) => Ring(seed, 6, Pace, -33, (sketch, at) => WorldSounds.BootOnStone(sketch, at));

    /// <summary>Bare feet of bone, and ribs that knock after them.</summary>
    public static Stereo Bones(int seed) => Ring(seed, 6, Pace, -34, (sketch, at) =>
    {
        sketch.Hit(at, sketch.Chance.Between(620, 760), 0.5, BeastSounds.Bone).Slide(at, 0.04, 170, 100, 0.25);
        for (var i = 0; i < 3; i++) sketch.Hit(at + sketch.Chance.Between(0.05, 0.2), sketch.Chance.Between(1000, 1900), sketch.Chance.Between(0.05, 0.16), BeastSounds.Bone);
    });

    /// <summary>Four soft feet in a canter, a claw here and there.</summary>
    public static Stereo Paws(int seed) => Ring(seed, 4, 0.44, -38, (sketch, at) =>
    {
        foreach (var beat in new[] { 0, 0.08, 0.17, 0.24 })
        {
            sketch.Slide(at + beat, 0.05, 130, 75, 0.4, 0.004).Air(at + beat, 0.04, 800, 450, 0.4, 0.004);
            if (sketch.Chance.Next() < 0.5) sketch.Air(at + beat + 0.01, 0.008, 3800, 2600, 0.12, 0.001);
        }
    });

    public static Stereo Stones(int seed) => Ring(seed, 4, 0.56, -30, (sketch, at) => BeastSounds.Thud(sketch, at, 1));

    private static Stereo Ring(int seed, int steps, double pace, double loudness, Action<Sketch, double> step)
    {
        var sketch = new Sketch(steps * pace, seed, endless: true);
        for (var i = 0; i < steps; i++) step(sketch, i * pace + sketch.Chance.Between(0.002, 0.02));
        return sketch.In(Yard, -15).Loop(loudness);
    }
}
