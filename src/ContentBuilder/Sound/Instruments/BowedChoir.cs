/*
 * Plays each note as several slightly detuned copies of one waveform. Play makes one Wave per key,
 * has Bow render each player with its own pitch, phase and vibrato, and spreads the results across
 * the stereo field; Envelope shapes their level. The Colour filters are not applied here: the
 * caller runs Body over the finished track.
 */
using Ostrel.ContentBuilder.Sound.Signal;

namespace Ostrel.ContentBuilder.Sound.Instruments;

/// <summary>A few soft bows, or voices, on each note. They never agree fully in pitch or time, and that is the warmth.</summary>
public sealed class BowedChoir : Instrument
{
    public int Players { get; init; } = 3;
    public double Attack { get; init; } = 0.45;
    public double Release { get; init; } = 0.9;
    public double Cents { get; init; } = 4;
    /// <summary>No overtones above this.</summary>
    public double Top { get; init; } = 4500;
    /// <summary>How fast overtones weaken: 1 is a bright bow, 2 a hum.</summary>
    public double Slope { get; init; } = 1.25;
    public Biquad[] Colour { get; init; } = [];

    public override Biquad[] Body => Colour;

    public override void Play(IReadOnlyList<Note> notes, Stereo track, Chance chance)
    {
        var waves = new Dictionary<int, Wave>();
        foreach (var note in notes)
        {
            if (!waves.TryGetValue(note.Key, out var wave)) waves[note.Key] = wave = Wave.Bowed(note.Hertz, Top, Slope);
            for (var player = 0; player < Players; player++)
            {
                // Spreads players evenly from -1 to 1: three get -4, 0 and 4 cents by default. A
                // lone player stays in the middle, which avoids dividing by zero.
                var place = Players == 1 ? 0 : 2.0 * player / (Players - 1) - 1;
                var late = chance.Between(0, Attack * 0.15);
                track.Add(note.Start + late, Bow(note, wave, place * Cents, chance), 1.0 / Players, place * 0.75);
            }
        }
    }

    private Span<float> Bow(Note note, Wave wave, double cents, Chance chance)
    {
        var sound = Fresh(note.Length + Release);
        var hertz = note.Hertz * Math.Pow(2, cents / 1200);
        double phase = chance.Next(), vibrato = chance.Next(), speed = chance.Between(3.9, 5.3);
        // A short note gets a shorter attack, 0.12 s at most for 0.2 s, so it reaches full level
        // before its release.
        var attack = Math.Min(Attack, note.Length * 0.6);
        for (var i = 0; i < sound.Length;)
        {
            var now = (double)i / Stereo.Rate;
            var sway = Math.Sin(2 * Math.PI * (vibrato + speed * now));
            var step = hertz * (1 + 0.0022 * sway) / Stereo.Rate;
            // Sway and envelope are worked out once per 64 samples, with the level drawn straight
            // between; the inner loop is what advances i.
            var end = Math.Min(i + 64, sound.Length);
            var from = Envelope(now, attack, note.Length) * (1 + 0.05 * sway);
            var to = Envelope(now + 64.0 / Stereo.Rate, attack, note.Length) * (1 + 0.05 * sway);
            for (var k = 0; i < end; i++, k++)
            {
                phase += step;
                if (phase >= 1) phase -= 1;
                sound[i] = (float)(note.Force * (from + (to - from) * k / 64) * wave.At(phase));
            }
        }
        return sound;
    }

    private double Envelope(double now, double attack, double length)
    {
        var rise = now < attack ? Math.Sin(Math.PI / 2 * now / attack) : 1;
        // The fall fills the Release time that Bow adds to the buffer. Min holds it at zero when
        // Bow looks ahead past the end.
        var fall = now > length ? Math.Cos(Math.PI / 2 * Math.Min(1, (now - length) / Release)) : 1;
        return rise * rise * fall * fall;
    }
}
