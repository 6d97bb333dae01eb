using Ostrel.ContentBuilder.Sound.Signal;

namespace Ostrel.ContentBuilder.Sound.Instruments;

/// <summary>A note as it is played. Times in seconds; key 69 is A4 (440 Hz); force from 0 to 1.</summary>
public readonly record struct Note(double Start, double Length, int Key, double Force, bool Slurred = false)
{
    public double Hertz => Tuning.Hertz(Key);
    public double End => Start + Length;
}

public static class Tuning
{
    public static double Hertz(double key) => 440 * Math.Pow(2, (key - 69) / 12);
}

public abstract class Instrument
{
    private float[] _paper = [];

    public abstract void Play(IReadOnlyList<Note> notes, Stereo track, Chance chance);

    /// <summary>Silence to write the next note on. The memory is used again for every note: thousands of them would choke the collector.</summary>
    protected Span<float> Fresh(double seconds)
    {
        var length = (int)(seconds * Stereo.Rate);
        if (_paper.Length < length) _paper = new float[length * 3 / 2];
        var note = _paper.AsSpan(0, length);
        note.Clear();
        return note;
    }

    /// <summary>The body that every note of the instrument sounds through.</summary>
    public virtual Biquad[] Body => [];
}
