using Ostrel.Engine.Sound;

namespace Ostrel.Engine.Space;

/// <summary>Sounds from where its object is: quieter from afar, and from the side on which the main camera sees it.</summary>
public sealed class SoundSource : Component
{
    private IVoice? _voice;

    public SoundClip? Clip { get; set; }
    public float Volume { get; set; } = 1;
    public float Pitch { get; set; } = 1;
    public bool Loops { get; set; }

    /// <summary>Up to here it is heard in full; from twice as far half as loud.</summary>
    public float FullUpTo { get; set; } = 20;

    public bool IsPlaying => _voice is { IsPlaying: true };

    /// <summary>Begins anew. Without a clip nothing is heard.</summary>
    public void Play()
    {
        Stop();
        if (Clip is null || Stage.Optional<ISound>() is not { } sound) return;
        var (volume, pan) = Heard();
        _voice = sound.Play(Clip, volume, Pitch, Loops, pan);
    }

    public void Stop()
    {
        _voice?.Stop();
        _voice = null;
    }

    protected internal override void OnLateUpdate()
    {
        if (_voice is not { IsPlaying: true } voice) return;
        var (volume, pan) = Heard();
        if (MathF.Abs(voice.Volume - volume) > 0.005f) voice.Volume = volume;
        if (MathF.Abs(voice.Pan - pan) > 0.01f) voice.Pan = pan;
    }

    protected internal override void OnDisabled() => Stop();

    private (float Volume, float Pan) Heard()
    {
        if (SpaceSystem.Of(Stage).Ear is not { } ear) return (Volume, 0);
        var way = Transform.Position - ear.Eye;
        var far = way.Length();
        var aside = far < 0.01f ? 0 : Vector3.Dot(way, ear.Right) / far;
        return (Volume * MathF.Min(1, FullUpTo / MathF.Max(far, 0.01f)), Math.Clamp(aside, -1, 1));
    }
}
