using Ostrel.Engine.Sound;

namespace Ostrel.Engine.Window.Sound;

/// <summary>
/// One sound while it plays. The game may change it at any time; every change of loudness is spread over a hundredth of
/// a second at least, because a wave that jumps clicks.
/// </summary>
internal sealed class Voice(QoaReader reader, float volume, float pitch, bool loops, float pan) : IVoice
{
    private readonly Lock _lock = new();
    private readonly SampleStream _samples = new(reader, loops);
    private float _volume = volume, _wanted = volume, _changePerSecond, _pitch = pitch, _pan = pan;
    private float _left, _right; // as loud as the last block ended
    private bool _paused, _stopping;

    /// <summary>True until the sound's end or <see cref="Stop"/>; also while it pauses.</summary>
    public bool IsPlaying { get; private set; } = true;

    public float Volume
    {
        get { lock (_lock) return _volume; }
        set { lock (_lock) _volume = _wanted = Math.Max(value, 0); }
    }

    public float Pan
    {
        get { lock (_lock) return _pan; }
        set { lock (_lock) _pan = Math.Clamp(value, -1, 1); }
    }

    public float Pitch
    {
        get { lock (_lock) return _pitch; }
        set { lock (_lock) _pitch = Math.Clamp(value, 0.05f, 20); }
    }

    public void FadeTo(float volume, TimeSpan time)
    {
        lock (_lock) (_wanted, _changePerSecond) = (Math.Max(volume, 0), Math.Abs(volume - _volume) / (float)Math.Max(time.TotalSeconds, 0.001));
    }

    public void Pause() { lock (_lock) _paused = true; }
    public void Resume() { lock (_lock) _paused = false; }

    public void Stop()
    {
        lock (_lock) _stopping = true;
        IsPlaying = false;
    }

    /// <summary>Adds the next moment to a block of left and right samples. False when nothing will follow.</summary>
    public bool AddTo(Span<float> block, int rate)
    {
        lock (_lock)
        {
            var change = _changePerSecond * block.Length / 2 / rate;
            _volume += Math.Clamp(_wanted - _volume, -change, change);
            var loudness = _paused || _stopping ? 0 : _volume;
            float left = loudness * Math.Min(1 - _pan, 1), right = loudness * Math.Min(1 + _pan, 1);
            if (_paused && _left == 0 && _right == 0) return !_stopping;
            var more = Add(block, _pitch * reader.Rate / rate, left, right);
            (_left, _right) = (left, right);
            if (!more) IsPlaying = false;
            return more && !_stopping;
        }
    }

    private bool Add(Span<float> block, double step, float toLeft, float toRight)
    {
        var part = 2f / block.Length;
        float left = _left, right = _right, moreLeft = (toLeft - _left) * part, moreRight = (toRight - _right) * part;
        for (var i = 0; i < block.Length; i += 2)
        {
            if (!_samples.TryNext(step, out var leftSample, out var rightSample)) return false;
            block[i] += leftSample * (left += moreLeft);
            block[i + 1] += rightSample * (right += moreRight);
        }
        return true;
    }
}
