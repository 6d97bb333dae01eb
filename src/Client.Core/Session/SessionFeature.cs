/*
 * Puts the session into the program: Register makes its services singletons, names what is created
 * at the start and what is cleared with the application state, and Boot adds the two persistent
 * components.
 */
namespace Ostrel.Client;

/// <summary>The player's session and state.</summary>
public sealed class SessionFeature : IFeature
{
    public void Boot(Stage stage)
    {
        stage.AddPersistent<KeepAlive>();
        stage.AddPersistent<IndicatorsRegenerationScheduler>();
    }

    public void Register(Container container, Step step)
    {
        if (step != Step.Common) return;
        container
            .RegisterSingleton<IUserData, UserData>()
            .RegisterSingleton<GameTime>()
            .RegisterSingleton<PlayerLists>()
            .RegisterSingleton<Drafts>()
            .RegisterSingleton<StateUpdates>()
            .RegisterSingleton<SessionController>();
        var start = container.Resolve<StartList>();
        // Both classes add their message listeners in OnInjected, so neither hears the server
        // before it has been created.
        start.Add<SessionController>(order: -1);
        start.Add<StateUpdates>(order: -1);
        var cleanUps = container.Resolve<CleanUps>();
        cleanUps.ApplicationState.Add<IUserData>(user => user.Clear(), order: -1);
        cleanUps.ApplicationState.Add<PlayerLists>(lists => lists.Clear());
    }
}
