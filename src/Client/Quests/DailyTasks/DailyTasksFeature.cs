/*
 * Ties the daily tasks into the game. Boot adds the builders of the window and the progress cards;
 * Register sets up the controller in the Common step and leads the DailyQuests menu button to it
 * in StaticLocation.
 */
using Ostrel.Client.World;

namespace Ostrel.Client.Quests;

/// <summary>A few small tasks for each day.</summary>
public sealed class DailyTasksFeature : IFeature
{
    public void Boot(Stage stage)
    {
        stage.Prefabs().Add(DailyTasksWindow.Build);
        stage.Prefabs().Add(DailyTasksProgressWidgetManager.Build);
    }

    public void Register(Container container, Step step)
    {
        if (step == Step.Common)
        {
            container.RegisterSingleton<DailyTasksWindowController>();
            container.Resolve<StartList>().Add<DailyTasksWindowController>();
            // Has the controller cleared along with the application state.
            container.Resolve<CleanUps>().ApplicationState.Add<DailyTasksWindowController>(tasks => tasks.Clear());
        }
        else if (step == Step.StaticLocation)
            container.Resolve<Doors>().Lead<DailyTasksWindowController>(EMenuButton.DailyQuests, tasks => tasks.OpenByButton());
    }
}
