namespace Ostrel.ContentBuilder.Sound.Signal;

/// <summary>
/// Two channels of samples. Music and ambience close into a ring: what is written past the end lands at the start,
/// so the last notes of a piece ring on into its first bar and the loop has no seam. Single sounds simply end.
/// </summary>
public sealed class Stereo(int frames, bool ring = true)
{
    public const int Rate = 44100;

    public readonly float[] Left = new float[frames];
    public readonly float[] Right = new float[frames];

    public int Frames => Left.Length;
    public bool Ring => ring;

    public static Stereo OfSeconds(double seconds, bool ring = true) => new((int)Math.Round(seconds * Rate), ring);

    /// <summary>How many frames before the start a filter or a room must have heard: none for a single sound.</summary>
    public int WarmUp(double seconds) => ring ? Math.Min(Frames, (int)(seconds * Rate)) : 0;

    /// <summary>Adds a mono sound. <paramref name="pan"/> runs from -1 (left) to 1 (right), at equal power.</summary>
    public void Add(double seconds, ReadOnlySpan<float> sound, double gain = 1, double pan = 0)
    {
        var angle = (Math.Clamp(pan, -1, 1) + 1) * Math.PI / 4;
        var left = (float)(gain * Math.Cos(angle));
        var right = (float)(gain * Math.Sin(angle));
        var at = Wrap((long)Math.Round(seconds * Rate));
        foreach (var sample in sound)
        {
            Left[at] += sample * left;
            Right[at] += sample * right;
            if (++at < Left.Length) continue;
            if (!ring) return;
            at = 0;
        }
    }

    /// <summary><paramref name="balance"/> from -1 to 1 turns the far channel down.</summary>
    public void Add(Stereo other, double gain, double balance = 0)
    {
        var left = (float)(gain * Math.Min(1, 1 - balance));
        var right = (float)(gain * Math.Min(1, 1 + balance));
        for (var i = 0; i < Left.Length; i++)
        {
            Left[i] += other.Left[i] * left;
            Right[i] += other.Right[i] * right;
        }
    }

    public void Scale(double gain)
    {
        var factor = (float)gain;
        for (var i = 0; i < Left.Length; i++)
        {
            Left[i] *= factor;
            Right[i] *= factor;
        }
    }

    public void Clear()
    {
        Array.Clear(Left);
        Array.Clear(Right);
    }

    /// <summary>Runs filters around the ring. They first hear the end of the loop, so that they enter its start already warm.</summary>
    public void Filter(params Biquad[] chain)
    {
        foreach (var channel in new[] { Left, Right })
            foreach (var filter in chain)
                FilterChannel(channel, filter, WarmUp(0.5));
    }

    private static void FilterChannel(float[] samples, Biquad filter, int warmUp)
    {
        for (var i = samples.Length - warmUp; i < samples.Length; i++) filter.Run(samples[i]);
        for (var i = 0; i < samples.Length; i++) samples[i] = (float)filter.Run(samples[i]);
    }

    private int Wrap(long frame) => (int)((frame % Left.Length + Left.Length) % Left.Length);
}
