using Ostrel.Client.Interface;

namespace Ostrel.Client.Quests;

/// <summary>A few small tasks for each day.</summary>
public sealed class DailyTasksFeature : IFeature
{
    public void Boot(Stage stage)
    {
        stage.Prefabs().Add(DailyTasksWindow.Build);
        stage.Prefabs().Add(DailyTasksProgressWidgetManager.Build);
    }
}
