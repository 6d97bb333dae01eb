/*
 * Measures how loud a sound is, in decibels, so that Master can scale it to a target. Blocks
 * filters both channels, adds up their squares by tenths of a second and averages runs of tenths;
 * Level turns such a power into decibels. Of averages the blocks that pass two gates, while
 * Loudest takes the strongest single tenth.
 */
namespace Ostrel.ContentBuilder.Sound.Signal;

/// <summary>Loudness as ears weigh it (LUFS after ITU-R BS.1770), in blocks of 0.4 s with silence left out.</summary>
public static class Loudness
{
    private const int Hop = Stereo.Rate / 10;

    public static double Of(Stereo sound)
    {
        var blocks = Blocks(sound, 4).Where(power => Level(power) > -70).ToList();
        if (blocks.Count == 0) return -100;
        // Averages are taken over power, not decibels. If the blocks above -70 average -20, those
        // at -30 or lower drop out as well.
        var gate = Level(blocks.Average()) - 10;
        return Level(blocks.Where(power => Level(power) > gate).DefaultIfEmpty(1e-10).Average());
    }

    /// <summary>The loudest tenth of a second: the measure for short sounds.</summary>
    public static double Loudest(Stereo sound) => Level(Blocks(sound, 1).Max());

    private static List<double> Blocks(Stereo sound, int hops)
    {
        var tenths = new double[(sound.Frames + Hop - 1) / Hop];
        foreach (var channel in new[] { sound.Left, sound.Right })
        {
            Biquad shelf = Biquad.EarShelf(), high = Biquad.EarHighPass();
            for (var i = 0; i < channel.Length; i++)
            {
                var x = high.Run(shelf.Run(channel[i]));
                tenths[i / Hop] += x * x;
            }
        }
        var blocks = new List<double>();
        // Blocks overlap and move on by one tenth: 10 tenths with 4 hops give 7 blocks.
        for (var i = 0; i + hops <= tenths.Length; i++)
            blocks.Add(tenths.AsSpan(i, hops).ToArray().Sum() / (hops * Hop));
        if (blocks.Count == 0) blocks.Add(tenths.Sum() / (tenths.Length * Hop));
        return blocks;
    }

    private static double Level(double power) => -0.691 + 10 * Math.Log10(power + 1e-12);
}
