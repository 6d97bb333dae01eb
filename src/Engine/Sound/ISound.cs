namespace Ostrel.Engine.Sound;

/// <summary>A piece of music or a noise: QOA bytes and the name under which the game knows it.</summary>
public sealed record SoundClip(string Name, byte[] Data, float Seconds);

/// <summary>Where sound goes. Without a device it plays into nothing; only the log says so.</summary>
public interface ISound
{
    /// <summary>Starts the clip. Volume is from 0 to 1; a pan of -1 is left, 1 is right.</summary>
    IVoice Play(SoundClip clip, float volume = 1, float pitch = 1, bool loops = false, float pan = 0);
}

/// <summary>A clip that is being played.</summary>
public interface IVoice
{
    bool IsPlaying { get; }
    float Volume { get; set; }
    float Pan { get; set; }
    float Pitch { get; set; }
    void FadeTo(float volume, TimeSpan time);
    void Pause();
    void Resume();
    void Stop();
}
