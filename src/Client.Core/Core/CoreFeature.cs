/*
 * Registers the common services, then puts on the stage what lives for the whole run.
 * DependencyContainer runs Register through all steps before it calls Boot, so Boot may resolve
 * what was registered. Register itself can count on nothing more than the instances the container
 * starts with and the INotes lists, into which it writes start tables and clean-ups for later use.
 */
using Ostrel.Client.Interface;
using Ostrel.Engine.Ui;

namespace Ostrel.Client;

/// <summary>What every feature stands on.</summary>
public sealed class CoreFeature : IFeature
{
    /// <summary>
    /// An exception here is caught and logged by DependencyContainer. What was added before it
    /// stays, what follows is skipped; the fatal error scene comes first.
    /// </summary>
    public void Boot(Stage stage)
    {
        stage.AddScene(ETarvoScene.FatalError, FatalErrorScene.Build);
        stage.AddPersistent<DebugMonitoring>();
        AddConsole(stage);
        stage.AddPersistent<PreferencesKeeper>();
        stage.AddPersistent<ClearActionsOnLoadLevel>();
        stage.AddPersistent<AssetLoader>();
        stage.AddPersistent<RemoteImageLoader>();
        stage.AddPersistent<AudioManager>();
    }

    private static void AddConsole(Stage stage)
    {
        var settings = stage.Resolve<ClientSettings>();
        // Either part can be forced alone: outside development, with just ForceFPSCounterEnabled
        // set, this gives (false, true), so DebugConsole is added with its counter but without
        // DebugRaycast.
        var (console, rate) = (settings.IsDevelopment || settings.ForceConsoleEnabled, settings.IsDevelopment || settings.ForceFPSCounterEnabled);
        if (!console && !rate || stage.Optional<Skin>() is null) return;
        var shown = stage.AddPersistent<DebugConsole>();
        (shown.ScreenConsoleEnabled, shown.ScreenFPSCounterEnabled) = (console, rate);
        if (console) shown.Object.Add<DebugRaycast>();
    }

    public void Register(Container container, Step step)
    {
        // Register is called once for each step. Without this check every further step would
        // replace the instances below and enter the tables and clean-ups again.
        if (step != Step.Common) return;
        var settings = container.Resolve<ClientSettings>();
        var preferences = Preferences.Of(settings, container.Stage.Log);
        // Without a KeysFolder, "keys" is the very same object as the unnamed preferences, and
        // "device" takes its path from DataFolder. Instances don't get their dependencies filled,
        // so these receive what they need through their constructors.
        container
            .RegisterInstance(preferences)
            .RegisterInstance(settings.KeysFolder is { } folder ? new(Preferences.PathIn(folder), container.Stage.Log) : preferences, "keys")
            .RegisterInstance(new Preferences(Preferences.DevicePathIn(settings.KeysFolder ?? settings.DataFolder), container.Stage.Log), "device")
            .RegisterInstance(new FileLocationConsts(settings))
            .RegisterInstance(new BuildVersionHolder(settings))
            .RegisterInstance(new Background())
            .RegisterSingleton<PlayerPrefsUtils>()
            .RegisterSingleton<GameSettings>()
            .RegisterSingleton<ResourceStrings>()
            .RegisterSingleton<Preloader>()
            .RegisterSingleton<SceneWorkFlow>()
            .RegisterSingleton<ApplicationStateCleaner>()
            .RegisterSingleton<TransportBetweenScenesHolder>()
            .RegisterSceneObject<IControllerContainer>(BaseControllerInitializer.ObjectName)
            .RegisterSceneObject<Canvas>("Canvas");
        RegisterContent(container);
    }

    private static void RegisterContent(Container container)
    {
        // ContentUpdate is made anew for each resolve; the others are shared.
        container
            .RegisterSingleton<TarvoWebRequestFactory>()
            .RegisterSingleton<HttpLoader>()
            .RegisterSingleton<CurrentVersionHelper>()
            .RegisterType<ContentUpdate>()
            .RegisterSingleton<IAssetBundleReader, ObbAssetBundleReader>()
            .RegisterSingleton<SpriteManager>()
            .RegisterSingleton<AtlasUtils>()
            .RegisterSingleton<AtlasesDatabase>()
            .RegisterSingleton<LocationsDatabase>()
            .RegisterSingleton<LootDatabase>()
            .RegisterSingleton<RaceDatabase>()
            .RegisterSingleton<IconNamesDatabase>();
        container.Resolve<StartTables>().Add<AtlasesDatabase>().Add<LocationsDatabase>().Add<LootDatabase>().Add<RaceDatabase>().Add<IconNamesDatabase>();
        // The actions are noted here, not run: the loaders they name come to the stage later, in
        // Boot. After a scene RemoteImageLoader gets DestroyOld, whereas the other two lists call
        // its Clear.
        var cleanUps = container.Resolve<CleanUps>();
        cleanUps.AfterScene.Add<AssetLoader>(loader => loader.Clear(), order: -2);
        cleanUps.AfterScene.Add<AtlasUtils>(atlases => atlases.ClearUnusedAtlases(), order: -1);
        cleanUps.ApplicationState.Add<AssetLoader>(loader => loader.Clear());
        cleanUps.BeforeOtherScene.Add<RemoteImageLoader>(loader => loader.Clear());
        cleanUps.AfterScene.Add<RemoteImageLoader>(loader => loader.DestroyOld());
        cleanUps.ApplicationState.Add<RemoteImageLoader>(loader => loader.Clear());
    }
}
