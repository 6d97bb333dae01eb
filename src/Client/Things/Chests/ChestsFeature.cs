/*
 * Hooks the daily chests into the client: the window's build function joins the stage's prefabs,
 * and the Common step alone registers the table, loader and controller, then lists them for
 * start-up and clean-up.
 */
namespace Ostrel.Client.Things;

/// <summary>A chest for every day on which the player comes.</summary>
public sealed class ChestsFeature : IFeature
{
    public void Boot(Stage stage) => stage.Prefabs().Add(DailyBonusWindow.Build);

    public void Register(Container container, Step step)
    {
        if (step != Step.Common) return;
        container.RegisterSingleton<ChestThingDatabase>().RegisterSingleton<ChestThings>().RegisterSingleton<DailyBonusWindowController>();
        container.Resolve<StartTables>().Add<ChestThingDatabase>();
        container.Resolve<StartList>().Add<DailyBonusWindowController>();
        container.Resolve<CleanUps>().ApplicationState.Add<DailyBonusWindowController>(chests => chests.Clear());
    }
}
