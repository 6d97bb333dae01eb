using Ostrel.Client.World;

namespace Ostrel.Client.Combat;

/// <summary>The scene of every fight. The ground comes in a package, the fighters in messages.</summary>
public static class CombatLocationScene
{
    public static void Build(Stage stage)
    {
        stage.Create(BaseControllerInitializer.ObjectName).Add<CombatLocationControllerInitializer>();
        var canvas = Canvas.Create(stage, "Canvas", order: 10);
        var view = canvas.Object.Add<CombatLocationView>();
        view.MainCanvas = canvas;
        view.Interface = CombatInterfaceView.Build(canvas.Object);
        view.LeftBottomMenuScript = LeftBottomMenuScript.Build(canvas.Object);
    }
}

/// <summary>Adds what only fights have.</summary>
public sealed class CombatLocationControllerInitializer : BasePlayerLoggedControllerInitializer
{
    protected override void Init(Container container)
    {
        base.Init(container);
        AddControllers(container, ETarvoScene.CombatLocation);
    }
}
