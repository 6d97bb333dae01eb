/*
 * Hooks places and travel into the client: Boot gives the stage its scene, hotkeys and dialogs,
 * while Register fills the container step by step and does nothing for steps it has no case for.
 */
namespace Ostrel.Client.World;

/// <summary>Places, and the way from one to another.</summary>
public sealed class WorldFeature : IFeature
{
    public void Boot(Stage stage)
    {
        stage.AddScene(ETarvoScene.StaticLocation, StaticLocationScene.Build);
        stage.AddPersistent<HotkeyDispatcher>();
        stage.Prefabs().Add(HotkeysDialog.Build);
        stage.Prefabs().Add(LevelupDialog.Build);
    }

    public void Register(Container container, Step step)
    {
        switch (step)
        {
            case Step.Common:
                container.RegisterSingleton<ISceneLoader, SceneLoader>();
                container.Resolve<StartList>().Add<ISceneLoader>();
                container.RegisterController<LeftBottomMenuController>(ESceneKind.PlayerLogged, order: 2);
                container.RegisterController<LevelupController>(ESceneKind.NonCombatLocation, order: 5);
                break;
            case Step.StaticLocation:
                // StaticLocationControllerInitializer adds the controllers of this kind to each
                // scene it serves, even one with a kind of its own.
                container.RegisterController<StaticLocationLoadController>(ETarvoScene.StaticLocation);
                break;
        }
    }
}
