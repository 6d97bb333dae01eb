using Ostrel.Engine.Sound;

namespace Ostrel.Engine.Window.Sound;

/// <summary>
/// Plays any number of sounds at once, on a thread of its own, so that music goes on while the game loads, and the game doesn't wait for a
/// slow sound system. The thread sleeps while all is silent.
/// </summary>
public sealed class Mixer(Log log) : ISound, IDisposable
{
    internal const int Rate = 48000;
    private const int BlockFrames = Rate / 100;

    private readonly Lock _lock = new();
    private readonly List<Voice> _voices = [];
    private readonly HashSet<string> _damaged = [];
    private readonly AutoResetEvent _wake = new(false);
    private Thread? _thread;
    private volatile bool _closing;

    /// <summary>Off for tests, which call <see cref="Mix"/> themselves.</summary>
    internal bool UsesDevice { get; init; } = true;

    public IVoice Play(SoundClip clip, float volume = 1, float pitch = 1, bool loops = false, float pan = 0)
    {
        Voice voice;
        try { voice = new(new QoaReader(clip.Data), volume, pitch, loops, pan); }
        catch (InvalidDataException fault)
        {
            if (_damaged.Add(clip.Name)) log.Warning($"The sound \"{clip.Name}\" can't be played: {fault.Message}");
            return new SilentVoice();
        }
        lock (_lock) _voices.Add(voice);
        if (_thread is null && UsesDevice)
        {
            _thread = new Thread(Feed) { IsBackground = true, Name = "Sound" };
            _thread.Start();
        }
        _wake.Set();
        return voice;
    }

    public void Dispose()
    {
        _closing = true;
        _wake.Set();
        _thread?.Join(TimeSpan.FromSeconds(1)); // a sound system that hangs must not keep the window open
    }

    /// <summary>Mixes the next moment of all voices. False when there are none.</summary>
    internal bool Mix(Span<float> block)
    {
        block.Clear();
        lock (_lock)
        {
            if (_voices.Count == 0) return false;
            for (var i = _voices.Count - 1; i >= 0; i--)
                if (!_voices[i].AddTo(block, Rate)) _voices.RemoveAt(i);
        }
        foreach (ref var sample in block) sample = Soften(sample);
        return true;
    }

    private void Feed()
    {
        using var output = new SoundOutput(log);
        var block = new float[BlockFrames * 2];
        while (!_closing)
        {
            var sounds = true;
            while (output.NeedsSamples && (sounds = Mix(block))) output.Add(block);
            _wake.WaitOne(sounds ? 5 : Timeout.Infinite);
        }
    }

    /// <summary>Many loud sounds together are pressed into the range instead of being cut off, which would rasp.</summary>
    private static float Soften(float sample)
    {
        const float bend = 0.8f;
        var size = Math.Abs(sample);
        return size <= bend ? sample : MathF.CopySign(bend + (1 - bend) * MathF.Tanh((size - bend) / (1 - bend)), sample);
    }
}
