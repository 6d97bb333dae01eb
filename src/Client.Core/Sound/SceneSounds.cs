using Ostrel.Engine.Sound;

namespace Ostrel.Client;

/// <summary>Sounds of great moments. They are fetched when their moment has come.</summary>
public static class SceneSounds
{
    private const string Package = "sounds/scenes.assetbundle";

    public static void PlaySceneSound(this Stage stage, string name)
    {
        var sound = $"assets/assetbundlesources/sounds/scenes/{name}.mp3";
        stage.Resolve<AssetLoader>().LoadAssets([new(Package, EAssetType.Asset, sound)],
            loaded => stage.Resolve<AudioManager>().PlayUISound(loaded.Assets[0].LoadAsset<SoundClip>(sound)));
    }
}
