namespace Ostrel.Client.World;

/// <summary>Complaints about heroes, and the list from which others take them on.</summary>
public sealed class AssassinationsFeature : IFeature
{
    public void Boot(Stage stage)
    {
        var prefabs = stage.Prefabs();
        prefabs.Add(CreateAssassinationDialog.Build);
        prefabs.Add(AssassinationsListDialog.Build);
    }

    public void Register(Container container, Step step)
    {
        if (step == Step.StaticLocation) container.RegisterController<AssassinationsController>(ETarvoScene.Assassinations);
    }
}
