namespace Ostrel.ContentBuilder.Sound.Signal;

/// <summary>The last touch on a finished mix: gentle compression, equal loudness, safe peaks.</summary>
public static class Master
{
    private const double Ceiling = 0.84; // -1.5 dB: the file format may add a little

    public static void Finish(Stereo mix, double loudness)
    {
        mix.Filter(Biquad.HighPass(32), Biquad.HighShelf(2600, 3.5));
        mix.Scale(Gain(loudness - Loudness.Of(mix)));
        Compress(mix, threshold: loudness + 4, ratio: 2);
        mix.Scale(Gain(loudness - Loudness.Of(mix)));
        Limit(mix);
    }

    /// <summary>Short sounds: no compression, loudness by the loudest moment, never above the ceiling.</summary>
    public static void FinishShort(Stereo sound, double loudest)
    {
        sound.Scale(Gain(loudest - Loudness.Loudest(sound)));
        Limit(sound);
    }

    public static double Gain(double decibels) => Math.Pow(10, decibels / 20);

    /// <summary>Soft knee of 8 dB, slow hands (15 ms down, 350 ms up): evens phrases, leaves plucks alone.</summary>
    private static void Compress(Stereo mix, double threshold, double ratio)
    {
        const double knee = 8;
        var attack = 1 - Math.Exp(-1 / (0.015 * Stereo.Rate));
        var release = 1 - Math.Exp(-1 / (0.350 * Stereo.Rate));
        var power = 0.0;
        var gain = 1.0;
        for (var step = -mix.WarmUp(2); step < mix.Frames; step++)
        {
            var i = step < 0 ? step + mix.Frames : step;
            double left = mix.Left[i], right = mix.Right[i];
            var now = left * left + right * right;
            power += (now - power) * (now > power ? attack : release);
            if ((step & 15) == 0)
            {
                var over = 10 * Math.Log10(power + 1e-12) - threshold;
                var bent = over <= -knee / 2 ? 0 : over >= knee / 2 ? over : (over + knee / 2) * (over + knee / 2) / (2 * knee);
                gain = Gain(-bent * (1 - 1 / ratio));
            }
            if (step < 0) continue;
            mix.Left[i] = (float)(left * gain);
            mix.Right[i] = (float)(right * gain);
        }
    }

    /// <summary>Looks 3 ms around each peak and ducks smoothly, so nothing is ever cut off flat.</summary>
    private static void Limit(Stereo mix)
    {
        const int reach = 132;
        var frames = mix.Frames;
        var ducks = new Dictionary<int, double>();
        for (var i = 0; i < frames; i++)
        {
            var peak = Math.Max(Math.Abs(mix.Left[i]), Math.Abs(mix.Right[i]));
            if (peak <= Ceiling) continue;
            for (var d = -reach; d <= reach; d++)
            {
                var at = (i + d + frames) % frames;
                var shape = 0.5 + 0.5 * Math.Cos(Math.PI * d / reach);
                var duck = 1 - (1 - Ceiling / peak) * shape;
                if (!ducks.TryGetValue(at, out var other) || duck < other) ducks[at] = duck;
            }
        }
        foreach (var (at, duck) in ducks)
        {
            mix.Left[at] *= (float)duck;
            mix.Right[at] *= (float)duck;
        }
    }
}
