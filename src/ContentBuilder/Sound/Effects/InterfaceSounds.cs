using Ostrel.ContentBuilder.Sound.Instruments;
using Ostrel.ContentBuilder.Sound.Signal;

namespace Ostrel.ContentBuilder.Sound.Effects;

/// <summary>
/// Sounds of windows and news. All pitches come from G A B D E: these five notes are in the scale of every piece of
/// music, so a message never clashes with what is playing.
/// </summary>
public static class InterfaceSounds
{
    private static readonly Room Cabinet = new(0.7, 0.4, 0.7, 0.006);
    private static readonly Mode[] Wood = [new(1, 1, 0.045), new(2.57, 0.45, 0.028), new(4.9, 0.2, 0.015)];
    /// <summary>A thumb piano: small, wooden, gone before it can annoy. The voice of the interface.</summary>
    private static Struck Thumb => new(new(1, 1, 0.42), new(2.02, 0.10, 0.2), new(5.9, 0.10, 0.05)) { Width = 0.2 };
    private static readonly Mode[] Coin = [new(1, 0.8, 0.20), new(1.51, 0.55, 0.15), new(2.13, 0.3, 0.10), new(2.9, 0.12, 0.06)];

    public static Stereo Click(int seed) => new Sketch(0.12, seed)
        .Hit(0.002, 880, 0.5, Wood).Air(0.001, 0.012, 2600, 1800, 0.25).Done(-27);

    public static Stereo Open(int seed) => new Sketch(0.5, seed)
        .Air(0, 0.24, 500, 1900, 0.4, 0.10, 0.9, -0.1).Hit(0.13, 587, 0.18, Wood).Notes(Thumb, 0.10, 0.06, 0.2, 0.4, "D5 A5", 0.25)
        .In(Cabinet, -14).Done(-27);

    public static Stereo Close(int seed) => new Sketch(0.5, seed)
        .Air(0, 0.20, 1700, 450, 0.4, 0.05, 0.9, 0.1).Hit(0.12, 392, 0.30, Wood).Notes(Thumb, 0.05, 0.06, 0.2, 0.4, "A5 D5", 0.22)
        .In(Cabinet, -14).Done(-27);

    public static Stereo Coins(int seed)
    {
        var sketch = new Sketch(0.8, seed);
        var at = 0.004;
        for (var i = 0; i < 7; i++)
        {
            sketch.Hit(at, sketch.Chance.Between(2300, 3500), 0.5 / (1 + 0.25 * i), Coin);
            sketch.Air(at, 0.008, 3800, 3000, 0.12);
            at += sketch.Chance.Between(0.028, 0.085);
        }
        return sketch.In(Cabinet, -16).Done(-25);
    }

    public static Stereo Message(int seed) => new Sketch(1.3, seed)
        .Notes(Thumb, 0.003, 0.12, 0.6, 0.6, "D5 A5").Notes(Band.Bells, 0.123, 0, 0.6, 0.25, "A5", 0.35).In(Cabinet, -13).Done(-25);

    /// <summary>Three rising notes that stop before the last step: a question waits for its answer.</summary>
    public static Stereo Invitation(int seed) => new Sketch(2.6, seed)
        .Notes(Band.Harp, 0.004, 0.15, 0.9, 0.55, "G4 D5 E5 A5").Notes(Band.Bells, 0.454, 0, 0.6, 0.3, "A5", 0.5).In(Cabinet, -12).Done(-23);

    /// <summary>Two muffled low knocks, falling: "no", but without scolding.</summary>
    public static Stereo Error(int seed) => new Sketch(0.6, seed)
        .Notes(Thumb, 0.003, 0.13, 0.1, 0.5, "B3 G3", 0.5).Hit(0.003, 247, 0.35, Wood).Hit(0.133, 196, 0.35, Wood).In(Cabinet, -16).Done(-24);

    public static Stereo Success(int seed) => new Sketch(2.2, seed)
        .Notes(Band.Harp, 0.003, 0.075, 0.8, 0.55, "G4 B4 D5 G5").Notes(Band.Bells, 0.23, 0, 0.6, 0.35, "G5", 0.5).In(Cabinet, -12).Done(-23);

    public static Stereo LevelUp(int seed) => new Sketch(4.2, seed)
        .Notes(Band.Harp, 0.003, 0.062, 1.4, 0.6, "G3 D4 G4 A4 B4 D5 E5 G5 A5 B5 D6")
        .Notes(Band.Bells, 0.70, 0.14, 1, 0.45, "G5 D6 G6", 0.45)
        .Notes(Band.Strings, 0.35, 0, 1.5, 0.5, "G3 D4 G4 B4", 0.55)
        .Notes(Band.Flute, 0.70, 0.28, 0.28, 0.5, "D5 E5", 0.35).Notes(Band.Flute, 1.26, 0, 1.0, 0.5, "G5", 0.35)
        .Notes(Band.GreatDrum, 0.70, 0, 1, 0.5, "C-1", 0.35)
        .In(new Room(2.2), -9).Done(-19);
}
