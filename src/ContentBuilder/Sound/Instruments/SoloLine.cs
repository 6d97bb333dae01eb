using Ostrel.ContentBuilder.Sound.Signal;

namespace Ostrel.ContentBuilder.Sound.Instruments;

/// <summary>
/// One player with one breath or one bow: flute, reed, viol. The whole melody is a single unbroken tone that is bent
/// from note to note; that is what makes slurs, tonguing and vibrato sound played and not typed.
/// </summary>
public sealed class SoloLine : Instrument
{
    private const int Step = 32; // samples between two looks at pitch and loudness

    public required double[] Soft { get; init; }
    public required double[] Loud { get; init; }
    /// <summary>Breath or bow noise against the tone.</summary>
    public double Breath { get; init; } = 0.05;
    public double Attack { get; init; } = 0.05;
    public double Release { get; init; } = 0.12;
    /// <summary>How much louder a tongued note starts.</summary>
    public double Bite { get; init; } = 0.14;
    public double VibratoCents { get; init; } = 12;
    public double VibratoHertz { get; init; } = 4.9;
    public Biquad[] Tube { get; init; } = [];

    public override Biquad[] Body => Tube;

    public override void Play(IReadOnlyList<Note> notes, Stereo track, Chance chance)
    {
        for (var first = 0; first < notes.Count;)
        {
            var last = first;
            while (last + 1 < notes.Count && notes[last + 1].Start - notes[last].End < 0.25) last++;
            track.Add(notes[first].Start, Phrase(notes, first, last, chance));
            first = last + 1;
        }
    }

    private Span<float> Phrase(IReadOnlyList<Note> notes, int first, int last, Chance chance)
    {
        var begin = notes[first].Start;
        var sound = Fresh(notes[last].End - begin + Release * 5);
        Wave soft = new(Soft), loud = new(Loud);
        var breath = new BreathNoise(chance);

        double phase = 0, vibrato = chance.Next(), pitch = notes[first].Key - 0.25, level = 0, flutter = 0;
        var index = first;
        for (var start = 0; start < sound.Length; start += Step)
        {
            var now = begin + (double)start / Stereo.Rate;
            if (index < last && now >= notes[index + 1].Start) index++;
            var note = notes[index];
            var age = now - note.Start;

            // Pitch: slurs glide within 25 ms, a new breath starts a shade flat and settles.
            pitch += (note.Key - pitch) * Ease(note.Slurred ? 0.014 : 0.009);
            vibrato += VibratoHertz * (1 + 0.06 * flutter) * Step / Stereo.Rate;
            var depth = Math.Clamp((age - 0.28) / 0.5, 0, 1);
            var sway = Math.Sin(2 * Math.PI * vibrato) * depth;
            var hertz = Tuning.Hertz(pitch + (sway * VibratoCents + flutter * 9) / 100);

            flutter += (chance.Noise() * 6 - flutter) * 0.01;
            var target = Shape(note, age, index == last) * (1 + 0.10 * sway + 0.04 * flutter);
            var before = level;
            var attack = index == first ? Attack * 1.8 : Attack; // the first note of a breath grows out of nothing
            level += (target - level) * Ease(target > level ? attack / 2.2 : Release / 2.2);

            var bright = Math.Clamp(level * 1.15, 0, 1);
            var onset = note.Slurred ? 0 : Math.Exp(-age / 0.03);
            breath.Tune(hertz);
            var count = Math.Min(Step, sound.Length - start);
            for (var i = 0; i < count; i++)
            {
                phase += hertz / Stereo.Rate;
                if (phase >= 1) phase -= 1;
                var loudness = before + (level - before) * i / Step;
                var tone = soft.At(phase) * (1 - bright) + loud.At(phase) * bright;
                sound[start + i] = (float)(loudness * (tone + Breath * (1 + 3 * onset) * breath.Next()));
            }
        }
        return sound;
    }

    /// <summary>Long notes swell a little and relax; a tongued note is set off by a short dip before it.</summary>
    private double Shape(Note note, double age, bool final)
    {
        if (age > note.Length) return final || age > note.Length + 0.06 ? 0 : note.Force * 0.15;
        var part = age / note.Length;
        var accent = note.Slurred ? 0 : Bite * Math.Exp(-age / 0.09);
        var swell = note.Length > 0.7 ? 0.74 + 0.32 * Math.Sin(Math.PI * Math.Pow(part, 0.7)) : 0.96 - 0.14 * part;
        return note.Force * (swell + accent) * (note.Slurred ? 0.93 : 1);
    }

    private static double Ease(double seconds) => 1 - Math.Exp(-Step / (seconds * Stereo.Rate));

    /// <summary>White noise through a resonance that follows the note, as air does in a pipe.</summary>
    private sealed class BreathNoise(Chance chance)
    {
        private double _low, _band, _tuned, _wide;

        public void Tune(double hertz) => _tuned = 2 * Math.Sin(Math.PI * Math.Min(hertz * 2, 6000) / Stereo.Rate);

        public double Next()
        {
            var noise = chance.Noise();
            _low += _tuned * _band;
            _band += _tuned * (noise - _low - 0.5 * _band);
            _wide += 0.35 * (noise - _wide);
            return _band * 0.8 + _wide * 0.35;
        }
    }
}
