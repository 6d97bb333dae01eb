/*
 * Adds five places to the game, three with boards and two for waiting, and gives them their
 * controllers. Boot makes all the scenes with the same builder as ordinary places; what sets them
 * apart comes from the controllers that Register adds, step by step.
 */
using Ostrel.Client.World;

namespace Ostrel.Client.Combat;

/// <summary>The boards where fights are announced, and the benches where one waits for them. They are places like others, with more in them.</summary>
public sealed class ArenasFeature : IFeature
{
    private static readonly ETarvoScene[] Scenes =
        [ETarvoScene.ChaoticAnnounceLocation, ETarvoScene.TeamAnnounceLocation, ETarvoScene.QuestAnnounceLocation, ETarvoScene.ChaoticWait, ETarvoScene.QuestCombatWait];

    public void Boot(Stage stage)
    {
        foreach (var scene in Scenes) stage.AddScene(scene, stage => StaticLocationScene.Build(stage, scene));
    }

    public void Register(Container container, Step step)
    {
        // Each step registers only its own places, and a step not named here adds nothing.
        switch (step)
        {
            case Step.ChaoticLocation:
                // Both waiting places share WaitCombatController and add one of their own with
                // order 1.
                container.RegisterController<ChaoticEnterFightController>(ETarvoScene.ChaoticAnnounceLocation)
                    .RegisterController<WaitCombatController>(ETarvoScene.ChaoticWait).RegisterController<ChaoticWaitController>(ETarvoScene.ChaoticWait, order: 1);
                break;
            case Step.TeamLocation:
                container.RegisterController<TeamEnterFightController>(ETarvoScene.TeamAnnounceLocation);
                break;
            case Step.QuestCombat:
                container.RegisterController<QuestEnterFightController>(ETarvoScene.QuestAnnounceLocation)
                    .RegisterController<WaitCombatController>(ETarvoScene.QuestCombatWait).RegisterController<QuestWaitCombatController>(ETarvoScene.QuestCombatWait, order: 1);
                break;
        }
    }
}
