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
        private readonly double[] memory;
        private readonly double gain, dark, swayStep, swayStart;
        private double low, delay, drift;
        private int position;

        public Line(int length, Room room, int index, int frames)
        {
            memory = new double[length + Sway + 2];
            gain = Math.Pow(10, -3.0 * length / (room.Seconds * Stereo.Rate));
            var highGain = Math.Pow(10, -3.0 * length / (room.Seconds * room.Air * Stereo.Rate));
            dark = Darkness(highGain / gain);
            // A whole number of sways in the loop: the room is the same at its end and at its start.
            var cycles = Math.Max(1, Math.Round((0.31 + 0.07 * index) * frames / Stereo.Rate));
            swayStep = 2 * Math.PI * cycles / frames;
            swayStart = index * 0.8;
            delay = Delay(0);
        }

        public double Read(int frame)
        {
            if ((frame & 63) == 0) drift = (Delay(frame + 64) - delay) / 64;
            delay += drift;
            var from = position - delay;
            if (from < 0) from += memory.Length;
            var whole = (int)from;
            var next = whole + 1 == memory.Length ? 0 : whole + 1;
            var x = memory[whole] + (memory[next] - memory[whole]) * (from - whole);
            low += (x - low) * (1 - dark);
            return low * gain;
        }

        public void Write(double x)
        {
            memory[position] = x + 1e-20;
            if (++position == memory.Length) position = 0;
        }

        private double Delay(int frame) => memory.Length - 2 - Sway * 0.5 * (1 + Math.Sin(swayStart + swayStep * frame));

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
        private readonly double[] a = new double[first], b = new double[second], c = new double[third];
        private int i, j, k;

        public double Run(double x)
        {
            x = Smear(a, ref i, x);
            x = Smear(b, ref j, x);
            return Smear(c, ref k, x);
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
