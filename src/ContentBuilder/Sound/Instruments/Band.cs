using Ostrel.ContentBuilder.Sound.Signal;

namespace Ostrel.ContentBuilder.Sound.Instruments;

/// <summary>The players of Ostrel. All pieces share them, so all places sound like one world.</summary>
public static class Band
{
    public static PluckedString Lute => new()
    {
        Ring = 3.4, RingOfHighs = 0.75, PluckAt = 0.17, Touch = 5600, PairCents = 2.4, Damping = 0.5,
        Wood = [Biquad.HighPass(75), Biquad.Peak(125, 2.5, 4), Biquad.Peak(230, 3, 4), Biquad.Peak(410, 3, 3), Biquad.Peak(900, 1.2, -2)],
    };

    public static PluckedString Harp => new()
    {
        Ring = 5.5, RingOfHighs = 1.1, PluckAt = 0.31, Touch = 4800, Damping = 2.6, Width = 0.6,
        Wood = [Biquad.HighPass(55), Biquad.Peak(180, 2, 3), Biquad.Peak(360, 2.5, 2)],
    };

    /// <summary>A hammered dulcimer: two strings struck by a small wooden hammer.</summary>
    public static PluckedString Dulcimer => new()
    {
        Ring = 4.2, RingOfHighs = 1.1, PluckAt = 0.12, Touch = 5600, PairCents = 3.2, Damping = 1.1, Width = 0.5,
        Wood = [Biquad.HighPass(110), Biquad.Peak(280, 2.5, 4), Biquad.Peak(620, 2, 2), Biquad.HighShelf(5500, -3)],
    };

    public static PluckedString Bass => new()
    {
        Ring = 3.2, RingOfHighs = 0.35, PluckAt = 0.3, Touch = 1100, Damping = 0.35, Width = 0.1,
        Wood = [Biquad.HighPass(40), Biquad.Peak(95, 1.5, 3), Biquad.Peak(210, 2, 2), Biquad.LowPass(2600)],
    };

    public static SoloLine Flute => new()
    {
        Soft = [1, 0.13, 0.07, 0.02, 0.01], Loud = [1, 0.48, 0.27, 0.12, 0.07, 0.035, 0.018, 0.008],
        Breath = 0.055, Attack = 0.055, Release = 0.11, VibratoCents = 13, VibratoHertz = 4.8,
        Tube = [Biquad.HighPass(180), Biquad.HighShelf(5000, -2)],
    };

    /// <summary>A soft double reed of apricot wood: hollow below, a little nasal around 1 kHz.</summary>
    public static SoloLine Reed => new()
    {
        Soft = [1, 0.35, 0.42, 0.12, 0.10, 0.04, 0.02], Loud = [1, 0.55, 0.70, 0.34, 0.30, 0.16, 0.11, 0.06, 0.03],
        Breath = 0.02, Attack = 0.07, Release = 0.13, Bite = 0.08, VibratoCents = 15, VibratoHertz = 5.1,
        Tube = [Biquad.HighPass(120), Biquad.Peak(950, 1.4, 3), Biquad.LowPass(4500)],
    };

    /// <summary>
    /// A bowed tenor viol for low and inward melodies. The narrow resonances of its body matter: vibrato moves every
    /// overtone up and down their slopes, so the colour shimmers as it does on wood.
    /// </summary>
    public static SoloLine Viol => new()
    {
        Soft = Enumerable.Range(1, 12).Select(n => 1 / Math.Pow(n, 1.7)).ToArray(),
        Loud = Enumerable.Range(1, 20).Select(n => 1 / Math.Pow(n, 1.2)).ToArray(),
        Breath = 0.018, Attack = 0.16, Release = 0.20, Bite = 0.03, VibratoCents = 14, VibratoHertz = 5.2,
        Tube =
        [
            Biquad.HighPass(70), Biquad.Peak(180, 6, 4), Biquad.Peak(285, 9, 6), Biquad.Peak(390, 9, -4), Biquad.Peak(470, 11, 6), Biquad.Peak(560, 11, 5),
            Biquad.Peak(760, 8, -6), Biquad.Peak(1010, 9, 5), Biquad.Peak(1350, 6, -6), Biquad.Peak(2200, 2, 3), Biquad.LowPass(5000),
        ],
    };

    public static BowedChoir Strings => new()
    {
        Players = 3, Attack = 0.5, Release = 0.9, Top = 8000, Slope = 1.2,
        Colour = [Biquad.HighPass(90), Biquad.Peak(300, 1.2, 2), Biquad.LowPass(5000, 0.5)],
    };

    /// <summary>Short bows for driving rhythms.</summary>
    public static BowedChoir ShortBows => new()
    {
        Players = 3, Attack = 0.03, Release = 0.16, Top = 7500, Slope = 1.15, Cents = 5,
        Colour = [Biquad.HighPass(70), Biquad.Peak(280, 1.5, 3), Biquad.LowPass(4000)],
    };

    /// <summary>Humming voices: the two low resonances of an open "oo".</summary>
    public static BowedChoir Voices => new()
    {
        Players = 4, Attack = 0.9, Release = 1.6, Top = 3600, Slope = 1.1, Cents = 7,
        Colour = [Biquad.HighPass(140), Biquad.Peak(420, 2.5, 7), Biquad.Peak(850, 3, 5), Biquad.LowPass(1500), Biquad.Peak(2600, 3, 4)],
    };

    /// <summary>Tuned like a bar and not like a church bell: its overtones are octaves and twelfths, so chords stay clean.</summary>
    public static Struck Bells => new(new(1, 1, 3.6), new(2, 0.22, 2.4), new(3, 0.16, 1.7), new(5.4, 0.10, 0.7), new(8.9, 0.04, 0.3));

    public static Struck Anvil => new(new(1, 0.7, 0.9), new(2.72, 0.5, 0.7), new(4.13, 0.3, 0.45), new(5.9, 0.2, 0.25)) { Felt = 1.2, Width = 0.1 };

    public static FrameDrum Drum => new();
    public static FrameDrum GreatDrum => new() { Hertz = 58, Ring = 0.95 };

    /// <summary>Higher and shorter than the great drum: at fighting pace that one would drone.</summary>
    public static FrameDrum WarDrum => new() { Hertz = 72, Ring = 0.32 };
}
