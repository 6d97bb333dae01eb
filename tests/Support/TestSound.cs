/*
 * Records each Play as a TestVoice, which counts as playing until Stop is called, since no clip
 * ends by itself.
 */
using Ostrel.Engine.Sound;

namespace Ostrel.Tests;

/// <summary>Keeps what would be heard.</summary>
public sealed class TestSound : ISound
{
    /// <summary>
    /// Stopped voices stay here, in the order they were started.
    /// </summary>
    public List<TestVoice> Voices { get; } = [];

    /// <summary>What plays at this moment.</summary>
    public IEnumerable<TestVoice> Playing => Voices.Where(voice => voice.IsPlaying);

    public IVoice Play(SoundClip clip, float volume = 1, float pitch = 1, bool loops = false, float pan = 0)
    {
        var voice = new TestVoice(clip) { Volume = volume, Loops = loops };
        Voices.Add(voice);
        return voice;
    }
}

public sealed class TestVoice(SoundClip clip) : IVoice
{
    public SoundClip Clip => clip;
    public bool Loops { get; init; }
    public bool IsPlaying { get; private set; } = true;
    public float Volume { get; set; }
    public float Pan { get; set; }
    public float Pitch { get; set; } = 1;
    /// <summary>
    /// Reaches the target at once, whatever the time; a fade to 0 leaves IsPlaying true.
    /// </summary>
    public void FadeTo(float volume, TimeSpan time) => Volume = volume;
    public void Pause() { }
    public void Resume() { }
    public void Stop() => IsPlaying = false;
}
