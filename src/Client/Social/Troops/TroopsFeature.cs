/*
 * Registers the troop as a singleton and its controller in the Common step, along with a clean-up
 * that calls Clear on the troop. In StaticLocation it registers the panel's controller for two
 * scenes, each with its own order.
 */
namespace Ostrel.Client.Social;

/// <summary>Small parties of heroes.</summary>
public sealed class TroopsFeature : IFeature
{
    public void Register(Container container, Step step)
    {
        switch (step)
        {
            case Step.Common:
                container.RegisterSingleton<ITroop, Troop>().RegisterController<TroopController>(ESceneKind.PlayerLogged, order: 6);
                container.Resolve<CleanUps>().ApplicationState.Add<ITroop>(troop => troop.Clear());
                break;
            case Step.StaticLocation:
                container.RegisterController<TroopPanelController>(ETarvoScene.StaticLocation, order: 1).RegisterController<TroopPanelController>(ETarvoScene.GlobalMapLocation, order: 2);
                break;
        }
    }
}
