using Ostrel.ContentBuilder.Sound.Instruments;
using Ostrel.ContentBuilder.Sound.Signal;

namespace Ostrel.ContentBuilder.Sound.Effects;

/// <summary>A short sound in the making: every call lays one more layer on it. Times in seconds, pitches in hertz.</summary>
public sealed class Sketch(double seconds, int seed, bool endless = false)
{
    private readonly Stereo _sound = Stereo.OfSeconds(seconds, endless);

    public readonly Chance Chance = new(seed);
    public double Seconds => seconds;

    /// <summary>
    /// Air, cloth, gravel: noise through a resonance that slides from one pitch to another. It swells for
    /// <paramref name="rise"/> seconds and then fades; <paramref name="width"/> is the breadth of the band in octaves.
    /// </summary>
    public Sketch Air(double at, double length, double from, double to, double gain, double rise = 0.002, double width = 1.2, double pan = 0)
    {
        var layer = new float[(int)(length * Stereo.Rate)];
        double low = 0, band = 0, damp = Math.Clamp(width * 0.7, 0.08, 1.6);
        for (var i = 0; i < layer.Length; i++)
        {
            var part = (double)i / layer.Length;
            var tuned = Math.Tan(Math.PI * Math.Min(from * Math.Pow(to / from, part), 14000) / Stereo.Rate);
            var high = (Chance.Noise() - (damp + tuned) * band - low) / (1 + tuned * (damp + tuned));
            var middle = band + tuned * high;
            band = middle + tuned * high;
            var deep = low + tuned * middle;
            low = deep + tuned * middle;
            layer[i] = (float)(gain * damp * middle * Swell(i, rise, length));
        }
        _sound.Add(at, layer, 1, pan);
        return this;
    }

    /// <summary>Something solid that is hit: a few fading sines, each with its own pitch, strength and time.</summary>
    public Sketch Hit(double at, double hertz, double gain, params Mode[] modes)
    {
        var layer = new float[(int)(modes.Max(m => m.Fade) * 1.2 * Stereo.Rate)];
        foreach (var mode in modes)
            Struck.AddMode(layer, hertz * mode.Ratio, gain * mode.Strength * Chance.Between(0.85, 1.15), mode.Fade);
        for (var i = 0; i < 12; i++) layer[i] *= i / 12f;
        _sound.Add(at, layer, 1, Chance.Between(-0.12, 0.12));
        return this;
    }

    /// <summary>A sine that slides: drops, thuds, bird calls. It may warble <paramref name="trill"/> times a second.</summary>
    public Sketch Slide(double at, double length, double from, double to, double gain, double rise = 0.004, double pan = 0, double trill = 0, double depth = 0)
    {
        var layer = new float[(int)(length * Stereo.Rate)];
        double phase = 0;
        for (var i = 0; i < layer.Length; i++)
        {
            var hertz = from * Math.Pow(to / from, (double)i / layer.Length) * (1 + depth * Math.Sin(2 * Math.PI * trill * i / Stereo.Rate));
            phase += hertz / Stereo.Rate;
            layer[i] = (float)(gain * Math.Sin(2 * Math.PI * phase) * Swell(i, rise, length));
        }
        _sound.Add(at, layer, 1, pan);
        return this;
    }

    /// <summary>Notes of one of the band's players; keys as names: "G5 B5 D6".</summary>
    public Sketch Notes(Instrument player, double at, double gap, double length, double force, string keys, double gain = 1)
    {
        var track = new Stereo(_sound.Frames, endless);
        var notes = Music.Notation.Words(keys).Select((key, i) =>
            new Note(at + i * gap + Chance.Between(0, 0.006), length, Music.Notation.Key(key), force * Chance.Between(0.9, 1.05), player is SoloLine && i > 0)).ToList();
        player.Play(notes, track, Chance);
        track.Filter(player.Body);
        _sound.Add(track, gain);
        return this;
    }

    public Sketch Filter(params Biquad[] chain)
    {
        _sound.Filter(chain);
        return this;
    }

    public Sketch In(Room room, double level)
    {
        var answer = room.Answer(_sound);
        _sound.Add(answer, Master.Gain(Loudness.Loudest(_sound) + level - Loudness.Loudest(answer)));
        return this;
    }

    /// <summary>A single sound: fades out before its end and gets the loudness of its loudest tenth of a second.</summary>
    public Stereo Done(double loudest)
    {
        _sound.Filter(Biquad.HighPass(40));
        var fade = Math.Min(_sound.Frames / 3, Stereo.Rate);
        for (var i = 0; i < fade; i++)
        {
            var left = (float)i / fade;
            _sound.Left[^(i + 1)] *= left * left;
            _sound.Right[^(i + 1)] *= left * left;
        }
        Master.FinishShort(_sound, loudest);
        return _sound;
    }

    /// <summary>An endless sound: it already closes into a ring and only gets its loudness.</summary>
    public Stereo Loop(double loudness)
    {
        _sound.Filter(Biquad.HighPass(40));
        _sound.Scale(Master.Gain(loudness - Loudness.Of(_sound)));
        return _sound;
    }

    private static double Swell(int i, double rise, double length)
    {
        var now = (double)i / Stereo.Rate;
        if (now < rise) return Math.Pow(Math.Sin(Math.PI / 2 * now / rise), 2);
        var left = 1 - (now - rise) / Math.Max(1e-6, length - rise);
        return left * left * left;
    }
}
