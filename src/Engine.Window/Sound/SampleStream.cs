namespace Ostrel.Engine.Window.Sound;

/// <summary>A clip's samples as a curve that can be read at any speed. It is unpacked as it is read, so long music takes no memory to speak of.</summary>
internal sealed class SampleStream(QoaReader reader, bool loops)
{
    private const int Reach = 4; // samples around a point that shape the curve there
    private static readonly short[] Silence = new short[2 * Reach];

    private short[] _samples = new short[reader.Channels * (QoaReader.FrameSamples + 2 * Reach)];
    private int _count = 1; // the curve needs one before the first
    private double _at;
    private bool _read;

    /// <summary>The next point, and a step forward by so many samples. False after the last one.</summary>
    public bool TryNext(double step, out float left, out float right)
    {
        var first = (int)_at;
        if (first + Reach > _count)
        {
            if (!Unpack(first)) { left = right = 0; return false; }
            first = (int)_at;
        }
        var share = (float)(_at - first);
        left = Point(first, 0, share);
        right = reader.Channels == 1 ? left : Point(first, 1, share);
        _at += step;
        return true;
    }

    /// <summary>Brings the next part behind what is still needed. A high pitch may step over a part at once.</summary>
    private bool Unpack(int first)
    {
        while (first + Reach > _count)
        {
            if (_read) return false;
            var next = reader.Next(loops);
            _read = next.IsEmpty;
            if (_read) next = Silence.AsSpan(0, (Reach - 1) * reader.Channels); // the curve ends at zero, too
            var kept = Math.Max(_count - first, 0);
            Array.Copy(_samples, (_count - kept) * reader.Channels, _samples, 0, kept * reader.Channels);
            next.CopyTo(_samples.AsSpan(kept * reader.Channels));
            _at -= _count - kept;
            _count = kept + next.Length / reader.Channels;
            first = (int)_at;
        }
        return true;
    }

    /// <summary>A smooth curve through the second and third of four samples.</summary>
    private float Point(int first, int channel, float share)
    {
        int at = first * reader.Channels + channel, next = reader.Channels;
        float a = _samples[at], b = _samples[at + next], c = _samples[at + 2 * next], d = _samples[at + 3 * next];
        var curve = b + 0.5f * share * (c - a + share * (2 * a - 5 * b + 4 * c - d + share * (3 * (b - c) + d - a)));
        return curve / short.MaxValue;
    }
}
