using Ostrel.Engine.Sound;

namespace Ostrel.Client.Entry;

public sealed class LaunchSceneControllerInitializer : BaseControllerInitializer
{
    private const string BackgroundMusic = "skin/music.assetbundle";

    protected override void Init(Container container)
    {
        AddController(container.Resolve<LaunchSceneController>());
        Run(PlayMusic());
    }

    /// <summary>The music ships with the game, and is read beside it.</summary>
    private IEnumerator<Wait> PlayMusic()
    {
        SoundClip? music = null;
        var program = this.Resolve<IProgram>();
        yield return Wait.Until(() => program.ShareMade(BackgroundMusic) is null); // on the first start it may still be composed
        var (reader, log) = (this.Resolve<IAssetBundleReader>(), Stage.Log);
        var reading = this.Resolve<Background>().Run(() => music = AssetBundle.Load(reader, log, BackgroundMusic)?.MainAsset as SoundClip);
        yield return Wait.Until(() => reading.IsCompleted);
        if (music is not null) this.Resolve<AudioManager>().PlayBackgroundMusic(music, 1);
    }
}
