/*
 * Makes the hero's window known to the stage by name and registers the controllers around it, each
 * in its own step.
 */
namespace Ostrel.Client.Social;

/// <summary>What players may know of each other, and do with each other.</summary>
public sealed class PlayersFeature : IFeature
{
    public void Boot(Stage stage) => stage.Prefabs().Add(UserInfoWindow.Build, UserInfoWindow.Name);

    public void Register(Container container, Step step)
    {
        // The menu on a fighter's face belongs to the combat scene alone; the other two
        // controllers serve any scene with a logged-in player.
        if (step == Step.CombatLocation) container.RegisterController<FighterMenuController>(ETarvoScene.CombatLocation, order: 12);
        if (step != Step.Common) return;
        container.RegisterController<UserInfoWindowController>(ESceneKind.PlayerLogged, order: 4)
            .RegisterController<UserContextMenuController>(ESceneKind.PlayerLogged, order: 8);
    }
}
