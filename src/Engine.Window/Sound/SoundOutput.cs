namespace Ostrel.Engine.Window.Sound;

/// <summary>The sound device. Without one it takes sound at the same speed, and plays nothing.</summary>
internal sealed unsafe class SoundOutput : IDisposable
{
    private const int Ahead = Mixer.Rate / 20 * 2 * sizeof(float); // bytes that wait to be heard: a twentieth of a second

    private readonly SDL_AudioStream* _stream;

    public SoundOutput(Log log)
    {
        if (!Directory.Exists("/dev/snd") && OperatingSystem.IsLinux())
            SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "pipewire,pulseaudio"u8); // ALSA would only complain at length
        _stream = Open();
        if (_stream != null) return;
        log.Warning($"The game is silent, there is no sound device: {SDL_GetError()}");
        SDL_SetHintWithPriority(SDL_HINT_AUDIO_DRIVER, "dummy"u8, SDL_HintPriority.SDL_HINT_OVERRIDE);
        _stream = Open();
    }

    public bool NeedsSamples => SDL_GetAudioStreamQueued(_stream) < Ahead;

    public void Add(ReadOnlySpan<float> samples)
    {
        fixed (float* first = samples) SDL_PutAudioStreamData(_stream, (nint)first, samples.Length * sizeof(float));
    }

    public void Dispose()
    {
        SDL_DestroyAudioStream(_stream);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    private static SDL_AudioStream* Open()
    {
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO)) return null;
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = Mixer.Rate };
        var stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, null, 0);
        if (stream == null) SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        else SDL_ResumeAudioStreamDevice(stream);
        return stream;
    }
}
