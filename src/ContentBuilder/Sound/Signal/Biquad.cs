namespace Ostrel.ContentBuilder.Sound.Signal;

/// <summary>The usual second-order filter. It is a struct: each copy has its own memory.</summary>
public struct Biquad
{
    private readonly double _b0, _b1, _b2, _a1, _a2;
    private double _z1, _z2;

    private Biquad(double b0, double b1, double b2, double a0, double a1, double a2)
    {
        _b0 = b0 / a0;
        _b1 = b1 / a0;
        _b2 = b2 / a0;
        _a1 = a1 / a0;
        _a2 = a2 / a0;
    }

    public double Run(double x)
    {
        var y = _b0 * x + _z1;
        _z1 = _b1 * x - _a1 * y + _z2;
        _z2 = _b2 * x - _a2 * y + 1e-24; // keeps the memory out of the very slow tiny numbers
        return y;
    }

    public static Biquad LowPass(double hertz, double q = 0.707)
    {
        var (cos, alpha) = Angle(hertz, q);
        return new((1 - cos) / 2, 1 - cos, (1 - cos) / 2, 1 + alpha, -2 * cos, 1 - alpha);
    }

    public static Biquad HighPass(double hertz, double q = 0.707)
    {
        var (cos, alpha) = Angle(hertz, q);
        return new((1 + cos) / 2, -1 - cos, (1 + cos) / 2, 1 + alpha, -2 * cos, 1 - alpha);
    }

    /// <summary>Passes one band; its middle keeps its level.</summary>
    public static Biquad Band(double hertz, double q)
    {
        var (cos, alpha) = Angle(hertz, q);
        return new(alpha, 0, -alpha, 1 + alpha, -2 * cos, 1 - alpha);
    }

    /// <summary>Lifts or lowers one band: one resonance of a wooden body.</summary>
    public static Biquad Peak(double hertz, double q, double decibels)
    {
        var (cos, alpha) = Angle(hertz, q);
        var a = Math.Pow(10, decibels / 40);
        return new(1 + alpha * a, -2 * cos, 1 - alpha * a, 1 + alpha / a, -2 * cos, 1 - alpha / a);
    }

    public static Biquad HighShelf(double hertz, double decibels)
    {
        var (cos, alpha) = Angle(hertz, 0.707);
        var a = Math.Pow(10, decibels / 40);
        var root = 2 * Math.Sqrt(a) * alpha;
        return new(
            a * (a + 1 + (a - 1) * cos + root), -2 * a * (a - 1 + (a + 1) * cos), a * (a + 1 + (a - 1) * cos - root),
            a + 1 - (a - 1) * cos + root, 2 * (a - 1 - (a + 1) * cos), a + 1 - (a - 1) * cos - root);
    }

    /// <summary>First half of the ear weighting of ITU-R BS.1770: the head lifts the highs by 4 dB.</summary>
    public static Biquad EarShelf()
    {
        var k = Math.Tan(Math.PI * 1681.974450955533 / Stereo.Rate);
        const double q = 0.7071752369554196, high = 1.584864701130855, band = 1.258720930232562;
        return new(high + band * k / q + k * k, 2 * (k * k - high), high - band * k / q + k * k,
            1 + k / q + k * k, 2 * (k * k - 1), 1 - k / q + k * k);
    }

    /// <summary>Second half of the ear weighting: deep bass counts less.</summary>
    public static Biquad EarHighPass()
    {
        var k = Math.Tan(Math.PI * 38.13547087602444 / Stereo.Rate);
        const double q = 0.5003270373238773;
        var a0 = 1 + k / q + k * k;
        return new(a0, -2 * a0, a0, a0, 2 * (k * k - 1), 1 - k / q + k * k);
    }

    private static (double Cos, double Alpha) Angle(double hertz, double q)
    {
        var omega = 2 * Math.PI * Math.Min(hertz, Stereo.Rate * 0.49) / Stereo.Rate;
        return (Math.Cos(omega), Math.Sin(omega) / (2 * q));
    }
}
