using Ostrel.ContentBuilder.Sound.Instruments;
using Ostrel.ContentBuilder.Sound.Signal;

namespace Ostrel.ContentBuilder.Sound.Effects;

public static class FightSounds
{
    private static readonly Room Field = new(0.8, 0.35, 0.9, 0.012);
    private static readonly Room Magic = new(2.6, 0.45, 1.2, 0.02);

    // A breastplate is a bent sheet: many close modes without order, the low ones short because a body stands behind it.
    private static readonly Mode[] Plate =
    [
        new(1, 0.7, 0.10), new(1.37, 0.6, 0.14), new(1.93, 0.6, 0.20), new(2.41, 0.5, 0.26), new(3.17, 0.45, 0.30),
        new(3.83, 0.35, 0.26), new(4.94, 0.28, 0.20), new(6.1, 0.2, 0.15), new(7.7, 0.1, 0.10),
    ];
    private static readonly Mode[] Blade = [new(1, 0.5, 0.40), new(2.76, 0.35, 0.32), new(5.4, 0.12, 0.18)];
    /// <summary>A bowstring is a plucked string that the bow stops at once.</summary>
    private static PluckedString Cord => new() { Ring = 0.7, RingOfHighs = 0.2, PluckAt = 0.45, Touch = 4000, Damping = 0.12 };
    private static readonly Mode[] Shield = [new(1, 1, 0.13), new(1.59, 0.7, 0.11), new(2.30, 0.5, 0.08), new(3.5, 0.3, 0.05)];

    public static Stereo SwordOnArmour(int seed)
    {
        var sketch = new Sketch(0.9, seed);
        return sketch.Air(0, 0.07, 700, 2200, 0.25, 0.05, 0.8)
            .Hit(0.06, sketch.Chance.Between(460, 560), 0.42, Plate).Hit(0.06, sketch.Chance.Between(1150, 1350), 0.26, Blade)
            .Air(0.058, 0.03, 3200, 1200, 0.9, 0.001).Slide(0.06, 0.08, 200, 80, 0.45, 0.002).In(Field, -14).Done(-17);
    }

    /// <summary>Two beats and an open fifth: hats off, weapons up.</summary>
    public static Stereo FightBegins(int seed) => new Sketch(2.4, seed)
        .Notes(Band.GreatDrum, 0.02, 0.30, 1, 0.8, "C-1 C-1", 0.8).Notes(Band.Reed, 0.34, 0.20, 0.20, 0.65, "E4", 0.5).Notes(Band.Reed, 0.54, 0, 0.9, 0.7, "B4", 0.5)
        .Notes(Band.Viol, 0.34, 0, 1.1, 0.6, "E3", 0.5).In(new Room(1.6), -11).Done(-19);

    /// <summary>The next phase: a tap and a small bell, for it is heard often.</summary>
    public static Stereo PhaseBegins(int seed) => new Sketch(1.0, seed)
        .Notes(Band.Drum, 0.003, 0.11, 1, 0.5, "C#-1 C#-1", 0.6).Notes(Band.Bells, 0.113, 0, 0.5, 0.25, "B5", 0.35).In(Field, -14).Done(-26);

    /// <summary>Any weapon on its way, before anybody knows whether it will meet something.</summary>
    public static Stereo Swing(int seed) => new Sketch(0.5, seed).Air(0, 0.30, 320, 1500, 0.6, 0.17, 0.6, -0.3).Air(0.14, 0.18, 1500, 600, 0.35, 0.03, 0.6, 0.3).In(Field, -18).Done(-25);

    /// <summary>Wood and iron without an edge: a dull blow with cloth around it.</summary>
    public static Stereo ClubHits(int seed) => new Sketch(0.6, seed)
        .Slide(0.003, 0.13, 165, 58, 0.9, 0.001).Hit(0.003, 235, 0.5, Shield).Air(0.002, 0.05, 900, 350, 0.8).In(Field, -15).Done(-18);

    public static Stereo Bow(int seed)
    {
        var sketch = new Sketch(0.7, seed);
        return sketch.Notes(Cord, 0.003, 0, 0.04, 0.9, "B2", 0.8).Hit(0.004, 380, 0.35, Shield).Air(0.003, 0.02, 1900, 900, 0.6)
            .Air(0.02, 0.26, 2600, 1100, 0.75, 0.03, 0.5, 0.3).In(Field, -16).Done(-21);
    }

    public static Stereo ArrowHits(int seed) => new Sketch(0.5, seed)
        .Slide(0.003, 0.08, 230, 90, 0.9, 0.001).Air(0.002, 0.03, 1900, 700, 0.8).Hit(0.004, 210, 0.4, Shield)
        .Slide(0.01, 0.28, 96, 88, 0.18, 0.01, 0, 24, 0.05).In(Field, -16).Done(-20);

    /// <summary>A breath is drawn in, notes climb, and it is let go with a soft low push.</summary>
    public static Stereo SpellCast(int seed)
    {
        var sketch = new Sketch(2.4, seed).Air(0, 0.62, 350, 2600, 0.45, 0.56, 0.5).Air(0.58, 0.7, 2400, 300, 0.6, 0.01, 1.1)
            .Slide(0.58, 0.5, 150, 52, 0.8, 0.008);
        string[] ladder = ["E5", "G5", "A5", "B5", "D6", "E6", "G6", "A6"];
        for (var i = 0; i < ladder.Length; i++)
            sketch.Notes(Band.Bells, 0.08 + 0.062 * i, 0, 0.5, 0.2 + 0.03 * i, ladder[i], 0.35);
        return sketch.Notes(Band.Voices, 0.3, 0, 0.5, 0.6, "E4 B4", 0.35).In(Magic, -9).Done(-19);
    }

    public static Stereo Heal(int seed) => new Sketch(2.8, seed)
        .Notes(Band.Harp, 0.02, 0.10, 1.2, 0.45, "G4 B4 D5 G5 B5 D6").Notes(Band.Voices, 0.05, 0, 0.9, 0.5, "G4 D5", 0.45)
        .Notes(Band.Bells, 0.62, 0.13, 0.8, 0.22, "D6 G6", 0.4).Air(0.05, 1.3, 900, 1700, 0.06, 0.6, 0.5).In(Magic, -9).Done(-21);

    public static Stereo Block(int seed)
    {
        var sketch = new Sketch(0.6, seed);
        var pitch = sketch.Chance.Between(250, 300);
        return sketch.Slide(0.003, 0.10, 170, 75, 0.5, 0.001).Hit(0.003, pitch, 0.8, Shield).Air(0.002, 0.03, 1300, 500, 0.8)
            .Hit(0.004, pitch * 4.7, 0.12, Blade).In(Field, -14).Done(-19);
    }

    public static Stereo Dodge(int seed)
    {
        var sketch = new Sketch(0.55, seed);
        return sketch.Air(0, 0.26, 420, 1500, 0.6, 0.11, 0.6, -0.4).Air(0.07, 0.24, 1300, 500, 0.4, 0.06, 0.6, 0.4)
            .Slide(0.25, 0.05, 130, 80, 0.25).Air(0.25, 0.06, 1100, 700, 0.15).In(Field, -18).Done(-24);
    }

    public static Stereo Death(int seed) => new Sketch(2.8, seed)
        .Notes(Band.Viol, 0.02, 0.30, 0.30, 0.55, "E4 D4 B3", 0.5).Notes(Band.Voices, 0.1, 0, 0.9, 0.5, "E3 B3", 0.3)
        .Slide(0.62, 0.22, 120, 48, 0.9, 0.003).Air(0.62, 0.12, 600, 250, 0.6).Slide(0.80, 0.12, 100, 55, 0.35).Air(0.80, 0.10, 1500, 700, 0.15, 0.02)
        .In(new Room(1.8), -9).Done(-20);

    /// <summary>The call of Ostrel - ground note, fifth, sixth - led home to the octave.</summary>
    public static Stereo Victory(int seed) => new Sketch(6.5, seed)
        .Notes(Band.Reed, 0.02, 0.24, 0.24, 0.7, "G4 D5 E5 D5", 0.5).Notes(Band.Reed, 0.98, 0, 1.9, 0.75, "G5", 0.5)
        .Notes(Band.Viol, 0.02, 0.24, 0.24, 0.7, "G3 D4 E4 D4", 0.5).Notes(Band.Viol, 0.98, 0, 1.9, 0.7, "B4", 0.4)
        .Notes(Band.Strings, 0.75, 0, 2.1, 0.7, "G3 D4 G4 B4", 0.8).Notes(Band.Harp, 0.98, 0.07, 1.5, 0.6, "G3 D4 G4 B4 D5 G5", 0.6)
        .Notes(Band.Bells, 0.98, 0.24, 1, 0.4, "G5 D6", 0.3)
        .Notes(Band.GreatDrum, 0.02, 0.96, 1, 0.8, "C-1 C-1", 0.7).Notes(Band.Drum, 0.50, 0.12, 1, 0.5, "C#-1 C#-1 C#-1 C#-1", 0.4)
        .In(new Room(2.2), -9).Done(-17);

    /// <summary>The same call upside down, and no beat under it.</summary>
    public static Stereo Defeat(int seed) => new Sketch(6.5, seed)
        .Notes(Band.Viol, 0.02, 0.62, 0.62, 0.55, "E4 D4 B3 A3", 0.55).Notes(Band.Viol, 2.50, 0, 1.6, 0.5, "E3", 0.55)
        .Notes(Band.Harp, 0.02, 0.31, 1.6, 0.45, "E3 B3 E4 G4 D4 B3 A3 G3 E3", 0.6).Notes(Band.Strings, 0.5, 0, 3.2, 0.5, "E3 B3 G4", 0.5)
        .Notes(Band.GreatDrum, 2.50, 0, 1, 0.4, "C-1", 0.4).In(new Room(2.8), -8).Done(-20);
}
