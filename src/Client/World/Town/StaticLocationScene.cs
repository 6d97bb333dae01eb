namespace Ostrel.Client.World;

/// <summary>The scene of all places where one only looks around. The place itself comes in packages.</summary>
public static class StaticLocationScene
{
    public static void Build(Stage stage) => Build(stage, ETarvoScene.StaticLocation);

    /// <param name="scene">The kind of scene, for places that have controllers of their own.</param>
    public static void Build(Stage stage, ETarvoScene scene)
    {
        stage.Create(BaseControllerInitializer.ObjectName).Add<StaticLocationControllerInitializer>().Scene = scene;
        var canvas = Canvas.Create(stage, "Canvas", order: 10);
        canvas.Object.Add<StaticCanvasFitter>();
        canvas.Object.Shade("edges", 0.42f).Fill();
        var view = canvas.Object.Add<StaticLocationView>();
        view.MainCanvas = canvas;
        TopPanelView.Build(canvas.Object);
        EnchantmentsPanel.Build(canvas.Object);
        NpcFaceWidgetManager.Build(canvas.Object);
        TroopPanelView.Build(canvas.Object);
        view.LeftBottomMenuScript = LeftBottomMenuScript.Build(canvas.Object);
        BottomPanel.Build(canvas.Object);
        NpcMarks.Build(stage);
    }
}

/// <summary>Adds what only such places have. Features register theirs with <see cref="ETarvoScene.StaticLocation"/>.</summary>
public sealed class StaticLocationControllerInitializer : BaseNonCombatLocationControllerInitializer
{
    public ETarvoScene Scene { get; set; }

    protected override void Init(Container container)
    {
        base.Init(container);
        AddControllers(container, ETarvoScene.StaticLocation);
        if (Scene != ETarvoScene.StaticLocation) AddControllers(container, Scene);
    }
}
