using Ostrel.ContentBuilder.Sound.Signal;

namespace Ostrel.ContentBuilder.Sound.Instruments;

/// <summary>
/// A plucked or struck string: a pulse runs along a delay line, loses a little at each end and a little more in the
/// highs (extended Karplus-Strong). The losses follow from two fading times, the length from the exact delay of all
/// filters in the loop, so each note is in tune to a fraction of a cent.
/// </summary>
public sealed class PluckedString : Instrument
{
    /// <summary>Seconds to fade by 60 dB for A3; higher strings fade sooner.</summary>
    public double Ring { get; init; } = 4;
    /// <summary>The same for the overtones near 3 kHz.</summary>
    public double RingOfHighs { get; init; } = 0.7;
    /// <summary>Where the string is plucked: 0.5 is the middle (round), 0.1 near the bridge (thin).</summary>
    public double PluckAt { get; init; } = 0.27;
    /// <summary>Softness of finger or hammer: overtones above this many hertz are weak at full force.</summary>
    public double Touch { get; init; } = 3200;
    /// <summary>Second string of a pair, this many cents away; 0 for a single string.</summary>
    public double PairCents { get; init; }
    /// <summary>Seconds a string rings on after its note ends; large for harps, which nobody damps.</summary>
    public double Damping { get; init; } = 0.5;
    /// <summary>Low strings to the left, high ones to the right, as the player sees them.</summary>
    public double Width { get; init; } = 0.35;
    public Biquad[] Wood { get; init; } = [];

    public override Biquad[] Body => Wood;

    public override void Play(IReadOnlyList<Note> notes, Stereo track, Chance chance)
    {
        foreach (var note in notes)
        {
            var pan = Math.Clamp((note.Key - 62) / 24.0, -1, 1) * Width;
            if (PairCents == 0)
            {
                track.Add(note.Start, Pluck(note, 0, chance), 1, pan);
                continue;
            }
            track.Add(note.Start, Pluck(note, -PairCents / 2, chance), 0.6, pan - 0.06);
            track.Add(note.Start + chance.Between(0.002, 0.006), Pluck(note, PairCents / 2, chance), 0.5, pan + 0.06);
        }
    }

    private Span<float> Pluck(Note note, double cents, Chance chance)
    {
        var hertz = note.Hertz * Math.Pow(2, cents / 1200);
        var ring = Ring * Math.Pow(220 / hertz, 0.55);
        var period = Stereo.Rate / hertz;
        var omega = 2 * Math.PI / period;

        var dark = FindDarkness(hertz, period, ring);
        var gain = Math.Pow(10, -3 * period / (ring * Stereo.Rate)) / Through(dark, omega);
        var filterDelay = Math.Atan2(dark * Math.Sin(omega), 1 - dark * Math.Cos(omega)) / omega;
        var whole = (int)(period - filterDelay - 0.3);
        var fraction = period - filterDelay - whole;
        var allPass = Math.Sin(omega * (1 - fraction) / 2) / Math.Sin(omega * (1 + fraction) / 2);

        var line = Pulse(whole, note.Force, chance);
        var sound = Fresh(Math.Min(ring * 0.85, note.Length + Damping));
        double low = 0, passedIn = 0, passedOut = 0;
        for (int i = 0, at = 0; i < sound.Length; i++)
        {
            var x = line[at];
            low = x + dark * (low - x);
            var y = low * gain;
            passedOut = allPass * (y - passedOut) + passedIn;
            passedIn = y;
            line[at] = passedOut;
            sound[i] = (float)x;
            if (++at == whole) at = 0;
        }
        for (var i = 0; i < 24; i++) sound[i] *= i / 24f; // skin leaves the string in half a millisecond, not at once
        Release(sound, note.Length);
        return sound;
    }

    /// <summary>The shape the finger leaves on the string: a flat step at the plucking point, rounded by soft skin.</summary>
    private double[] Pulse(int length, double force, Chance chance)
    {
        var pulse = new double[length];
        var point = Math.Max(1, (int)(length * (PluckAt + chance.Bell(0.015))));
        for (var i = 0; i < length; i++)
            pulse[i] = (i < point ? 1 - (double)point / length : -(double)point / length) + 0.10 * chance.Noise();

        var touch = Touch * (0.35 + 0.65 * force);
        var smooth = Math.Exp(-2 * Math.PI * touch / Stereo.Rate);
        double low = 0, mean = 0;
        for (var round = 0; round < 2; round++)
            for (var i = 0; i < length; i++)
                pulse[i] = low = pulse[i] + smooth * (low - pulse[i]);
        foreach (var x in pulse) mean += x / length;
        for (var i = 0; i < length; i++) pulse[i] = (pulse[i] - mean) * force;
        return pulse;
    }

    /// <summary>Finds by halving the loop filter that gives the highs their own fading time.</summary>
    private double FindDarkness(double hertz, double period, double ring)
    {
        var highHertz = Math.Max(3000, hertz * 3);
        var highRing = Math.Min(RingOfHighs, ring * 0.8);
        var wanted = Math.Pow(10, -3 * period / Stereo.Rate * (1 / highRing - 1 / ring));
        double omega = 2 * Math.PI / period, highOmega = 2 * Math.PI * highHertz / Stereo.Rate;
        double low = 0, high = 0.95;
        for (var i = 0; i < 24; i++)
        {
            var middle = (low + high) / 2;
            if (Through(middle, highOmega) / Through(middle, omega) > wanted) low = middle;
            else high = middle;
        }
        return (low + high) / 2;
    }

    private static double Through(double dark, double omega) =>
        (1 - dark) / Math.Sqrt(1 - 2 * dark * Math.Cos(omega) + dark * dark);

    private static void Release(Span<float> sound, double length)
    {
        var from = Math.Min((int)(length * Stereo.Rate), sound.Length / 2);
        for (var i = from; i < sound.Length; i++)
        {
            var left = (double)(sound.Length - i) / (sound.Length - from);
            sound[i] *= (float)(left * left * (3 - 2 * left));
        }
    }
}
