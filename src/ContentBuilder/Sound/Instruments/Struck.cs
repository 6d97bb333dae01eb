using Ostrel.ContentBuilder.Sound.Signal;

namespace Ostrel.ContentBuilder.Sound.Instruments;

/// <summary>One way in which a struck body swings: pitch against the ground tone, strength, seconds to fade by 60 dB.</summary>
public readonly record struct Mode(double Ratio, double Strength, double Fade);

/// <summary>Bells, bars, anvils: every mode is a sine that fades on its own (modal synthesis).</summary>
public sealed class Struck(params Mode[] modes) : Instrument
{
    /// <summary>How much a soft blow loses in the high modes.</summary>
    public double Felt { get; init; } = 0.6;
    public double Width { get; init; } = 0.5;

    public override void Play(IReadOnlyList<Note> notes, Stereo track, Chance chance)
    {
        foreach (var note in notes)
            track.Add(note.Start, Ring(note.Hertz, note.Force, chance), 1, Math.Clamp((note.Key - 76) / 18.0, -1, 1) * Width);
    }

    public Span<float> Ring(double hertz, double force, Chance chance)
    {
        var pitchFade = Math.Pow(600 / hertz, 0.4);
        var sound = Fresh(modes.Max(m => m.Fade) * pitchFade * 0.85);
        foreach (var mode in modes)
        {
            var pitch = hertz * mode.Ratio;
            if (pitch > 14000) continue;
            var strength = force * mode.Strength * Math.Pow(0.35 + 0.65 * force, Felt * Math.Log2(Math.Max(1, mode.Ratio)));
            AddMode(sound, pitch, strength * chance.Between(0.92, 1.08), mode.Fade * pitchFade);
        }
        for (var i = 0; i < 44; i++) sound[i] *= i / 44f;
        var tail = Math.Min(sound.Length, Stereo.Rate / 20);
        for (var i = 1; i <= tail; i++) sound[^i] *= (float)i / tail;
        return sound;
    }

    /// <summary>A fading sine from its own two last samples: one multiplication each instead of a sine.</summary>
    public static void AddMode(Span<float> sound, double hertz, double strength, double fade, int from = 0)
    {
        var omega = 2 * Math.PI * hertz / Stereo.Rate;
        var shrink = Math.Pow(10, -3 / (fade * Stereo.Rate));
        double turn = 2 * shrink * Math.Cos(omega), loss = shrink * shrink;
        double before = 0, now = strength * Math.Sin(omega);
        var end = Math.Min(sound.Length, from + (int)(fade * Stereo.Rate * 1.2));
        for (var i = from; i < end; i++)
        {
            sound[i] += (float)now;
            (before, now) = (now, turn * now - loss * before);
        }
    }
}
