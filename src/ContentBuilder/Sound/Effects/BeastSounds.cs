using Ostrel.ContentBuilder.Sound.Instruments;
using Ostrel.ContentBuilder.Sound.Signal;

namespace Ostrel.ContentBuilder.Sound.Effects;

/// <summary>What the king's guard, wolves and stones sound like in a fight. Nobody of them is cruel, and it should be heard.</summary>
public static class BeastSounds
{
    private static readonly Room Field = new(0.8, 0.35, 0.9, 0.012);

    /// <summary>Dry and hollow: a wooden bar that has lost its ring.</summary>
    public static readonly Mode[] Bone = [new(1, 1, 0.055), new(2.62, 0.6, 0.035), new(4.9, 0.3, 0.02)];
    private static readonly Mode[] Rock = [new(1, 1, 0.07), new(1.47, 0.8, 0.06), new(2.23, 0.5, 0.04), new(3.4, 0.3, 0.02)];
    private static readonly Mode[] Helmet = [new(1, 0.6, 0.35), new(1.53, 0.6, 0.42), new(2.37, 0.5, 0.36), new(3.62, 0.3, 0.24), new(5.2, 0.15, 0.15)];

    /// <summary>An arm is lifted, and everything on it knocks once.</summary>
    public static Stereo BonesRattle(int seed)
    {
        var sketch = new Sketch(0.7, seed).Air(0.1, 0.3, 320, 1400, 0.35, 0.17, 0.6);
        Knocks(sketch, 9, 0.02, 0.30, 0.30);
        return sketch.In(Field, -16).Done(-22);
    }

    /// <summary>All of him comes down; last the helmet, which takes its time.</summary>
    public static Stereo BonesFall(int seed)
    {
        var sketch = new Sketch(2.2, seed).Slide(0.10, 0.10, 150, 60, 0.5);
        Knocks(sketch, 30, 0.05, 0.75, 0.45);
        double at = 0.75, gap = 0.24;
        for (var i = 0; i < 6; i++, at += gap, gap *= 0.72) sketch.Hit(at, 540, 0.30 * Math.Pow(0.68, i), Helmet);
        return sketch.In(Field, -14).Done(-20);
    }

    private static void Knocks(Sketch sketch, int count, double from, double length, double loud)
    {
        for (var i = 0; i < count; i++)
            sketch.Hit(from + length * Math.Pow((i + sketch.Chance.Next()) / count, 0.8), sketch.Chance.Between(520, 1900), loud * sketch.Chance.Between(0.3, 1), Bone);
    }

    public static Stereo Growl(int seed)
    {
        var sketch = new Sketch(1.1, seed);
        Throat(sketch, 0.01, 0.85, 62, 96, 0.5);
        return sketch.Air(0.05, 0.7, 500, 900, 0.10, 0.3, 0.8).In(Field, -17).Done(-22);
    }

    /// <summary>A short snarl, and teeth that meet.</summary>
    public static Stereo Bite(int seed)
    {
        var sketch = new Sketch(0.6, seed);
        Throat(sketch, 0.003, 0.20, 92, 120, 0.45);
        return sketch.Hit(0.17, 1500, 0.5, Bone).Hit(0.18, 1130, 0.4, Bone).Slide(0.17, 0.09, 180, 75, 0.7, 0.001).Air(0.17, 0.04, 1200, 500, 0.5).In(Field, -16).Done(-19);
    }

    /// <summary>Two whimpers, then he lies down.</summary>
    public static Stereo Whine(int seed) => new Sketch(1.7, seed)
        .Slide(0.01, 0.34, 760, 520, 0.30, 0.06, 0, 26, 0.015).Slide(0.01, 0.34, 1520, 1040, 0.10, 0.06, 0, 26, 0.015)
        .Slide(0.42, 0.50, 640, 370, 0.24, 0.08, 0, 22, 0.02).Slide(0.42, 0.50, 1280, 740, 0.07, 0.08, 0, 22, 0.02)
        .Slide(0.95, 0.16, 110, 52, 0.7, 0.004).Air(0.95, 0.16, 700, 350, 0.4, 0.01).In(Field, -14).Done(-22);

    /// <summary>A voice is a row of small bursts that the throat colours; an uneven row is a growl.</summary>
    private static void Throat(Sketch sketch, double at, double length, double from, double to, double loud)
    {
        for (var now = 0.0; now < length;)
        {
            var part = now / length;
            sketch.Hit(at + now, 310 + 90 * Math.Sin(Math.PI * part), loud * Math.Sin(Math.PI * Math.Min(1, part * 0.94 + 0.06)) * sketch.Chance.Between(0.7, 1), new(1, 1, 0.022), new(2.3, 0.55, 0.014), new(5.6, 0.15, 0.007));
            now += sketch.Chance.Between(0.88, 1.14) / (from + (to - from) * Math.Sin(Math.PI * part));
        }
    }

    /// <summary>Stone on stone, slowly: he is making up his mind.</summary>
    public static Stereo StoneGrinds(int seed)
    {
        var sketch = new Sketch(1.0, seed).Air(0.01, 0.75, 260, 420, 0.6, 0.3, 0.9);
        for (var i = 0; i < 26; i++) sketch.Hit(0.02 + 0.65 * sketch.Chance.Next(), sketch.Chance.Between(300, 800), sketch.Chance.Between(0.04, 0.16), Rock);
        return sketch.In(Field, -16).Done(-22);
    }

    public static Stereo StoneHits(int seed) => Thud(new Sketch(0.8, seed), 0.003, 1.5).In(Field, -15).Done(-17);

    /// <summary>One after the other, the smallest last.</summary>
    public static Stereo StoneFalls(int seed)
    {
        var sketch = new Sketch(2.2, seed);
        foreach (var (at, weight) in new[] { (0.01, 1.0), (0.26, 0.8), (0.42, 0.6), (0.70, 0.45), (0.86, 0.3), (1.02, 0.2) }) Thud(sketch, at, weight);
        return sketch.In(Field, -14).Done(-18);
    }

    /// <summary>A boulder comes to rest, and gravel finds its place.</summary>
    public static Sketch Thud(Sketch sketch, double at, double weight)
    {
        var pitch = 330 / Math.Sqrt(weight) * sketch.Chance.Between(0.9, 1.1);
        sketch.Slide(at, 0.16, 105, 44, 0.8 * weight, 0.002).Hit(at, pitch, 0.45 * Math.Sqrt(weight), Rock).Air(at, 0.06, 900, 350, 0.6 * weight);
        for (var i = 0; i < 5; i++) sketch.Air(at + sketch.Chance.Between(0.04, 0.20), 0.012, sketch.Chance.Between(1400, 3000), 1000, sketch.Chance.Between(0.08, 0.25) * weight, 0.001);
        return sketch;
    }
}
