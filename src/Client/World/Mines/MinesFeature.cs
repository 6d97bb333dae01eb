namespace Ostrel.Client.World;

/// <summary>Mines, what clans build there, and who gets how much of them.</summary>
public sealed class MinesFeature : IFeature
{
    public void Boot(Stage stage)
    {
        var prefabs = stage.Prefabs();
        prefabs.Add(BuildingDialog.Build);
        prefabs.Add(BuildingDetailsDialog.Build);
        prefabs.Add(ResourceDistributionDialog.Build);
    }

    public void Register(Container container, Step step)
    {
        if (step == Step.StaticLocation) container.RegisterController<MineLocationController>(ETarvoScene.Mine);
    }
}
