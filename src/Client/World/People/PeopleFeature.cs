namespace Ostrel.Client.World;

/// <summary>The people who speak to the player, and Iskra, who helps him with his first steps and wherever he is at a loss.</summary>
public sealed class PeopleFeature : IFeature
{
    public void Boot(Stage stage)
    {
        var prefabs = stage.Prefabs();
        prefabs.Add(HelperSmall.Build);
        prefabs.Add(static on => HelperBig.Build(on, canSkip: false));
        prefabs.Add(static on => HelperBig.Build(on, canSkip: true), HelperFactory.WithSkip);
        prefabs.Add(Spotlight.Build);
    }

    public void Register(Container container, Step step)
    {
        if (step != Step.Common) return;
        container.RegisterSingleton<HelperFactory>();
    }
}
