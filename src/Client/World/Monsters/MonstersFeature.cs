/*
 * Registers the monster window's prefab at boot, under the name that its controller asks for, and
 * the controller itself in the common step.
 */
namespace Ostrel.Client.World;

/// <summary>What can be read about monsters.</summary>
public sealed class MonstersFeature : IFeature
{
    public void Boot(Stage stage) => stage.Prefabs().Add(MonsterInfoWindowController.BuildWindow, "MonsterInfoWindowPrefab");

    public void Register(Container container, Step step)
    {
        if (step == Step.Common) container.RegisterController<MonsterInfoWindowController>(ESceneKind.PlayerLogged, order: 12);
    }
}
