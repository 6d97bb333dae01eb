namespace Ostrel.ContentBuilder.Sound.Instruments;

/// <summary>One period of a steady tone, read at any pitch.</summary>
public sealed class Wave
{
    private const int Size = 2048;
    private readonly float[] _samples = new float[Size + 1];

    /// <summary>Builds the period from the strengths of its overtones, first the ground tone.</summary>
    public Wave(IEnumerable<double> overtones)
    {
        var number = 0;
        foreach (var strength in overtones)
        {
            number++;
            // Each overtone starts elsewhere: without that the peaks pile up and sound buzzy.
            var start = number * number * 0.7;
            for (var i = 0; i < Size; i++)
                _samples[i] += (float)(strength * Math.Sin(2 * Math.PI * (i * number % Size) / Size + start));
        }
        _samples[Size] = _samples[0];
    }

    /// <summary>A bowed string at this pitch: overtones fall off and end below the harsh range.</summary>
    public static Wave Bowed(double hertz, double top, double slope) =>
        new(Enumerable.Range(1, Math.Clamp((int)(top / hertz), 1, 60)).Select(n =>
        {
            var edge = Math.Clamp((top - n * hertz) / (top * 0.5), 0, 1);
            return edge / Math.Pow(n, slope);
        }));

    public double At(double phase)
    {
        var place = phase * Size;
        var whole = (int)place;
        return _samples[whole] + (_samples[whole + 1] - _samples[whole]) * (place - whole);
    }
}
