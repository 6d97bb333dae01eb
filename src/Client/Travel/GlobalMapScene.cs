namespace Ostrel.Client.Travel;

/// <summary>The scene of all travel maps. The land itself comes in packages.</summary>
public static class GlobalMapScene
{
    public static void Build(Stage stage)
    {
        stage.Create(BaseControllerInitializer.ObjectName).Add<GlobalMapControllerInitialized>();
        GlobalMapLocationView.Build(Canvas.Create(stage, "Canvas", order: 10).Object);
    }
}

/// <summary>Adds what only travel maps have. Features register theirs with <see cref="ETarvoScene.GlobalMapLocation"/>.</summary>
public sealed class GlobalMapControllerInitialized : BaseNonCombatLocationControllerInitializer
{
    protected override void Init(Container container)
    {
        base.Init(container);
        AddControllers(container, ETarvoScene.GlobalMapLocation);
    }
}
