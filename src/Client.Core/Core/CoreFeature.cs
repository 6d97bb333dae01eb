namespace Ostrel.Client;

/// <summary>What every feature stands on.</summary>
public sealed class CoreFeature : IFeature
{
    public void Register(Container container, Step step)
    {
        if (step != Step.Common) return;
        container
            .RegisterSceneObject<IControllerContainer>(BaseControllerInitializer.ObjectName)
            .RegisterSingleton<SceneWorkFlow>()
            .RegisterSingleton<TransportBetweenScenesHolder>()
            .RegisterSingleton<PlayerPrefsUtils>()
            .RegisterSingleton<GameSettings>()
            .RegisterSingleton<ResourceStrings>();
    }
}
