namespace Ostrel.Client;

/// <summary>
/// Starts the client. It waits for one fixed step, so that all that lives for the whole run has started; then it makes the
/// services that listen to the server, before there is a connection.
/// </summary>
internal sealed class Bootstrap : Component
{
    protected override void OnStarted() => Run(Initialize());

    private IEnumerator<Wait> Initialize()
    {
        yield return Wait.FixedStep;
        this.Resolve<PlayerPrefsUtils>().GetDeviceUID();
        this.Resolve<StartList>().ResolveAll();
        this.Resolve<GameSettings>().Initialize();
        this.Resolve<ResourceStrings>().InitializeInlineStringResources();
        this.Resolve<SceneWorkFlow>().LoadScene(ETarvoScene.Launch);
    }
}
