namespace Ostrel.Client;

/// <summary>Cleans up after each scene change, before the new scene's objects start and ask for anything.</summary>
internal sealed class ClearActionsOnLoadLevel : Component
{
    protected override void OnCreated() => Stage.SceneLoaded += OnLevelLoaded;
    protected override void OnDestroyed() => Stage.SceneLoaded -= OnLevelLoaded;

    private void OnLevelLoaded(string name)
    {
        var flow = this.Resolve<SceneWorkFlow>();
        flow.SceneLoaded();
        if (!flow.IsCurrentScene(ETarvoScene.Boot)) this.Resolve<CleanUps>().AfterScene.Run();
    }
}
