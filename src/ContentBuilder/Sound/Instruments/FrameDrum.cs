using Ostrel.ContentBuilder.Sound.Signal;

namespace Ostrel.ContentBuilder.Sound.Instruments;

/// <summary>
/// A hand drum of skin on a wooden hoop. Keys choose the stroke: 0 deep (thumb in the middle), 1 rim (finger at the
/// edge), 2 brush (a ghost of a stroke).
/// </summary>
public sealed class FrameDrum : Instrument
{
    public const int Deep = 0, Rim = 1, Brush = 2;

    /// <summary>Ground tone of the skin.</summary>
    public double Hertz { get; init; } = 92;
    public double Ring { get; init; } = 0.55;

    // A round skin swings in these ratios; in the middle only the first kinds are woken, at the edge the others.
    private static readonly Mode[] Middle = [new(1, 1, 1), new(2.30, 0.28, 0.55), new(3.60, 0.10, 0.3)];
    private static readonly Mode[] Edge = [new(1, 0.22, 0.5), new(1.59, 0.5, 0.5), new(2.14, 0.5, 0.42), new(2.92, 0.42, 0.36), new(4.15, 0.3, 0.25)];

    public override void Play(IReadOnlyList<Note> notes, Stereo track, Chance chance)
    {
        foreach (var note in notes)
            track.Add(note.Start, Stroke(note.Key, note.Force, chance), 1, note.Key == Deep ? 0 : 0.12);
    }

    public Span<float> Stroke(int kind, double force, Chance chance)
    {
        var sound = Fresh(Ring * 1.3);
        var skin = Hertz * chance.Between(0.99, 1.01);
        var whole = force * (kind == Brush ? 0.35 : 1);
        var modes = kind == Deep ? Middle : Edge;
        AddSkin(sound, skin, modes[0].Strength * whole, Ring * modes[0].Fade, force);
        foreach (var mode in modes[1..]) Struck.AddMode(sound, skin * mode.Ratio, mode.Strength * whole, Ring * mode.Fade);
        AddHand(sound, kind, force, chance);
        for (var i = 1; i <= 2000; i++) sound[^i] *= i / 2000f;
        return sound;
    }

    /// <summary>A hard blow stretches the skin: the tone starts up to 12 % sharp and falls within 50 ms.</summary>
    private static void AddSkin(Span<float> sound, double hertz, double strength, double fade, double force)
    {
        double phase = 0, level = strength, shrink = Math.Pow(10, -3 / (fade * Stereo.Rate));
        double stretch = 0.12 * force, relax = Math.Exp(-1 / (0.022 * Stereo.Rate));
        for (var i = 0; i < sound.Length && level > 1e-5; i++)
        {
            phase += hertz * (1 + stretch) / Stereo.Rate;
            stretch *= relax;
            level *= shrink;
            sound[i] += (float)(level * Math.Min(1, i / 60.0) * Math.Sin(2 * Math.PI * phase));
        }
    }

    private static void AddHand(Span<float> sound, int kind, double force, Chance chance)
    {
        var band = Biquad.Band(kind == Deep ? 420 : kind == Rim ? 2600 : 3400, 0.6);
        var fade = Math.Exp(-1 / ((kind == Brush ? 0.022 : 0.009) * Stereo.Rate));
        var level = force * (kind == Deep ? 0.9 : kind == Rim ? 0.8 : 0.35);
        for (var i = 0; i < sound.Length && level > 1e-4; i++, level *= fade)
            sound[i] += (float)(level * Math.Min(1, i / 30.0) * band.Run(chance.Noise()));
    }
}
