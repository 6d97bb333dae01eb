using Ostrel.Engine.Sound;

namespace Ostrel.Client;

/// <summary>
/// All that is heard: sounds at the player's sound volume, and one piece of music at a time, which fades out before the next
/// one fades in.
/// </summary>
public sealed class AudioManager : Component
{
    private static readonly TimeSpan FadeTime = TimeSpan.FromSeconds(0.5);
    private const float Silence = 0.0001f;
    private const string InterfaceSounds = "skin/sounds.assetbundle";

    private GameSettings _settings = null!;
    private ISound _sound = null!;
    private (SoundClip Clip, IVoice Voice)? _music;
    private float _bgSoundVolume = 1;
    private Routine? _change;
    private AssetBundle? _interfaceSounds;

    /// <summary>Plays one of the sounds that all windows use: "ButtonClickSound", "CoinsSound"...</summary>
    public void PlayUISound(string name) => PlayUISound((_interfaceSounds ??= AssetBundle.Load(this.Resolve<IAssetBundleReader>(), Stage.Log, InterfaceSounds))?.LoadAsset<SoundClip>(name));

    /// <summary>A sound of the interface. Without a clip nothing is heard.</summary>
    public void PlayUISound(SoundClip? audioClip) => PlaySound(audioClip);

    /// <summary>A sound of the world.</summary>
    /// <param name="pan">-1 is left, 1 is right.</param>
    public void PlayNonUISound(SoundClip? audioClip, float pan = 0) => PlaySound(audioClip, pan);

    /// <summary>Music by its name in the content. What plays already goes on.</summary>
    /// <param name="bgSoundVolume">How loud this piece is compared with others, from 0 to 1.</param>
    public void PlayBackgroundMusic(string? backgroundSound, float bgSoundVolume)
    {
        if (backgroundSound is null || _music?.Clip.Name != backgroundSound) Change(backgroundSound, null, bgSoundVolume);
    }

    /// <summary>Music that is at hand; null fades out what plays.</summary>
    public void PlayBackgroundMusic(SoundClip? backgroundMusic, float bgSoundVolume)
    {
        if (backgroundMusic is null || _music?.Clip.Name != backgroundMusic.Name) Change(null, backgroundMusic, bgSoundVolume);
    }

    protected override void OnCreated() => Stage.Container().RegisterInstance(this);

    protected override void OnStarted()
    {
        _settings = this.Resolve<GameSettings>();
        _sound = Stage.Service<ISound>();
        _settings.MusicSettingsChangedEvent += SetMusicVolume;
    }

    protected override void OnDestroyed()
    {
        _settings.MusicSettingsChangedEvent -= SetMusicVolume;
        StopMusic();
    }

    private void PlaySound(SoundClip? clip, float pan = 0)
    {
        if (clip is not null && _settings.SoundVolume > Silence) _sound.Play(clip, _settings.SoundVolume, pan: pan);
    }

    private void SetMusicVolume(float volume)
    {
        if (_music is { } music) music.Voice.Volume = _bgSoundVolume * volume;
    }

    private void Change(string? name, SoundClip? clip, float volume)
    {
        _bgSoundVolume = volume;
        _change?.Stop();
        _change = Run(ChangeMusic(name, clip));
    }

    private IEnumerator<Wait> ChangeMusic(string? name, SoundClip? clip)
    {
        var program = this.Resolve<IProgram>();
        if (name is not null) yield return Wait.Until(() => program.ShareMade(PackageOf(name)) is null); // on the first start it may still be composed
        var load = name is null ? null : Load(name);
        if (_music is not null)
        {
            _music.Value.Voice.FadeTo(0, FadeTime); // a name for it would keep the old piece in memory for as long as the new one plays
            yield return Wait.RealSeconds(FadeTime.TotalSeconds);
            StopMusic();
        }
        while (load is not null)
        {
            yield return load;
            clip = load.Assets[0].GetMainAsset<SoundClip>();
            load = load.Cancel ? Load(name!) : null; // a new scene drops what was loading, but not its music
        }
        if (clip is not null) StartMusic(clip);
        else if (name is not null) Stage.Log.Error($"Background music {name} not found");
    }

    private static string PackageOf(string name) => $"sounds/bgmusic/{name}.assetbundle";

    private AssetLoadResults Load(string name) =>
        this.Resolve<AssetLoader>().LoadAssets([new(PackageOf(name), EAssetType.Asset)], null);

    private void StartMusic(SoundClip clip)
    {
        StopMusic();
        var voice = _sound.Play(clip, 0, loops: true);
        voice.FadeTo(_bgSoundVolume * _settings.MusicVolume, FadeTime);
        _music = (clip, voice);
    }

    private void StopMusic()
    {
        _music?.Voice.Stop();
        _music = null;
    }
}
