/*
 * Makes the travel screens known to the client: Boot gives the stage its dialogs and the map
 * scene, and Register gives the container the hero's figure and the controllers bound to that same
 * scene.
 */
namespace Ostrel.Client.Travel;

/// <summary>Travel maps: who waits on them, who else travels there, and the large map.</summary>
public sealed class TravelFeature : IFeature
{
    public void Boot(Stage stage)
    {
        var prefabs = stage.Prefabs();
        prefabs.Add(ScoutingLayout.Build, ScoutingDialog.ObjectName);
        prefabs.Add(SpyglassDialog.Build);
        prefabs.Add(GlobalMapDialog.Build);
        stage.AddScene(ETarvoScene.GlobalMapLocation, GlobalMapScene.Build);
    }

    public void Register(Container container, Step step)
    {
        // Any other step leaves the container untouched.
        if (step != Step.GlobalMap) return;
        container.RegisterType<TravellerFigure>();
        container.RegisterController<GlobalMapLocationLoadController>(ETarvoScene.GlobalMapLocation);
        // The load controller above keeps the default order; these three state theirs, 1 to 3.
        container.RegisterController<GlobalMapController>(ETarvoScene.GlobalMapLocation, order: 1);
        container.RegisterController<OverviewMapController>(ETarvoScene.GlobalMapLocation, order: 2);
        container.RegisterController<GlobalMapQuickslotController>(ETarvoScene.GlobalMapLocation, order: 3);
    }
}
