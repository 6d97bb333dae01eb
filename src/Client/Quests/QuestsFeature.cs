/*
 * Wires quest talks, rewards and lessons into the client through two calls: Boot hands over the
 * builders for the dialogs and the arrow, and Register fills the container. Both lesson managers
 * are put on the start list and are cleared again by the clean-ups of the application state.
 */
namespace Ostrel.Client.Quests;

/// <summary>Talks and errands, what one gets for them, and the first steps of a newcomer.</summary>
public sealed class QuestsFeature : IFeature
{
    public void Boot(Stage stage)
    {
        var prefabs = stage.Prefabs();
        prefabs.Add(QuestDialogLayout.Build);
        prefabs.Add(QuestAwardDialog.Build);
        prefabs.Add(HelperArrow.Build);
    }

    public void Register(Container container, Step step)
    {
        // A call for any step but Common leaves the container untouched.
        if (step != Step.Common) return;
        container.RegisterController<QuestController>(ESceneKind.NonCombatLocation, order: 1);
        container.RegisterSingleton<HelperArrows>().RegisterSingleton<TutorialManager>().RegisterSingleton<UseClassSkillsTutorial>();
        container.Resolve<StartList>().Add<TutorialManager>(order: 5);
        container.Resolve<StartList>().Add<UseClassSkillsTutorial>(order: 5);
        container.Resolve<CleanUps>().ApplicationState.Add<TutorialManager>(static lessons => lessons.Clear());
        container.Resolve<CleanUps>().ApplicationState.Add<UseClassSkillsTutorial>(static lessons => lessons.Clear());
    }
}
