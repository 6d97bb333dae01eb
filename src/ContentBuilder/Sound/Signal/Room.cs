namespace Ostrel.ContentBuilder.Sound.Signal;

/// <summary>
/// A warm room: eight delay lines that feed each other (a feedback delay network).
/// <paramref name="Seconds"/> is the time the middle range needs to fade by 60 dB; highs fade in
/// <paramref name="Air"/> of that time, which is what makes a room sound of wood and cloth and not of tin.
/// </summary>
public sealed record Room(double Seconds, double Air = 0.35, double Size = 1, double PreDelay = 0.018)
{
    // Lengths without common factors: echoes never fall on the same spot and never ring at one pitch.
    private static readonly int[] Lengths = [1423, 1777, 2137, 2503, 2903, 3257, 3643, 3989];
    private const double HighsAt = 5000;

    /// <summary>The sound of the room alone, for one sound that closes into a ring.</summary>
    public Stereo Answer(Stereo source)
    {
        var frames = source.Frames;
        var answer = new Stereo(frames, source.Ring);
        var lines = Lengths.Select((length, i) => new Line((int)(length * Size), this, i, frames)).ToArray();
        var left = new Diffuser(113, 241, 557);
        var right = new Diffuser(131, 277, 613);
        var cut = (Biquad.HighPass(160), Biquad.HighPass(160));
        var delay = (int)(PreDelay * Stereo.Rate);
        var warmUp = source.WarmUp(Seconds * 1.6 + 0.3);
        Span<double> outs = stackalloc double[8];

        for (var step = -warmUp; step < frames; step++)
        {
            var at = step < 0 ? step + frames : step;
            var from = at - delay;
            if (from < 0 && source.Ring) from += frames;
            var inLeft = left.Run(cut.Item1.Run(from < 0 ? 0 : source.Left[from]));
            var inRight = right.Run(cut.Item2.Run(from < 0 ? 0 : source.Right[from]));

            for (var i = 0; i < 8; i++) outs[i] = lines[i].Read(at);
            if (step >= 0)
            {
                answer.Left[at] = (float)(0.35 * (outs[0] - outs[2] + outs[4] - outs[6] + 0.4 * (outs[1] - outs[5])));
                answer.Right[at] = (float)(0.35 * (outs[1] - outs[3] + outs[5] - outs[7] + 0.4 * (outs[2] - outs[6])));
            }
            Mix(outs);
            for (var i = 0; i < 8; i++) lines[i].Write(outs[i] + ((i & 1) == 0 ? inLeft : inRight));
        }
        return answer;
    }

    /// <summary>Spreads each line evenly over all eight (a Hadamard matrix): echoes grow into a hush within 0.15 s.</summary>
    private static void Mix(Span<double> x)
    {
        for (var reach = 1; reach < 8; reach *= 2)
            for (var i = 0; i < 8; i++)
                if ((i & reach) == 0) (x[i], x[i + reach]) = (x[i] + x[i + reach], x[i] - x[i + reach]);
        for (var i = 0; i < 8; i++) x[i] *= 0.35355339059327373;
    }

    /// <summary>One delay line with fading, darkening and a slow sway that hides its pitch.</summary>
    private sealed class Line
    {
        private const int Sway = 9;
        private readonly double[] _memory;
        private readonly double _gain, _dark, _swayStep, _swayStart;
        private double _low, _delay, _drift;
        private int _position;

        public Line(int length, Room room, int index, int frames)
        {
            _memory = new double[length + Sway + 2];
            _gain = Math.Pow(10, -3.0 * length / (room.Seconds * Stereo.Rate));
            var highGain = Math.Pow(10, -3.0 * length / (room.Seconds * room.Air * Stereo.Rate));
            _dark = Darkness(highGain / _gain);
            // A whole number of sways in the loop: the room is the same at its end and at its start.
            var cycles = Math.Max(1, Math.Round((0.31 + 0.07 * index) * frames / Stereo.Rate));
            _swayStep = 2 * Math.PI * cycles / frames;
            _swayStart = index * 0.8;
            _delay = Delay(0);
        }

        public double Read(int frame)
        {
            if ((frame & 63) == 0) _drift = (Delay(frame + 64) - _delay) / 64;
            _delay += _drift;
            var from = _position - _delay;
            if (from < 0) from += _memory.Length;
            var whole = (int)from;
            var next = whole + 1 == _memory.Length ? 0 : whole + 1;
            var x = _memory[whole] + (_memory[next] - _memory[whole]) * (from - whole);
            _low += (x - _low) * (1 - _dark);
            return _low * _gain;
        }

        public void Write(double x)
        {
            _memory[_position] = x + 1e-20;
            if (++_position == _memory.Length) _position = 0;
        }

        private double Delay(int frame) => _memory.Length - 2 - Sway * 0.5 * (1 + Math.Sin(_swayStart + _swayStep * frame));

        /// <summary>The one-pole low pass that lets <paramref name="ratio"/> of the highs through.</summary>
        private static double Darkness(double ratio)
        {
            var cos = Math.Cos(2 * Math.PI * HighsAt / Stereo.Rate);
            var r = ratio * ratio;
            var half = (1 - r * cos) / (1 - r);
            return half - Math.Sqrt(half * half - 1);
        }
    }

    /// <summary>Three all-pass filters that smear one click into many before it enters the lines.</summary>
    private sealed class Diffuser(int first, int second, int third)
    {
        private readonly double[] _a = new double[first], _b = new double[second], _c = new double[third];
        private int _i, _j, _k;

        public double Run(double x)
        {
            x = Smear(_a, ref _i, x);
            x = Smear(_b, ref _j, x);
            return Smear(_c, ref _k, x);
        }

        private static double Smear(double[] memory, ref int at, double x)
        {
            var held = memory[at];
            var y = held - 0.6 * x;
            memory[at] = x + 0.6 * y;
            if (++at == memory.Length) at = 0;
            return y;
        }
    }
}
