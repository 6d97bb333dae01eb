/*
 * Builds the first screen in code. Build, which EntryFeature registers for the launch scene, calls
 * Show for everything visible and then adds the initializer that brings the controllers to life.
 * Greet draws only a still of the same place with the emblem.
 */
namespace Ostrel.Client.Entry;

/// <summary>Where every run begins: Windford in the evening, with the name of the game over it.</summary>
public static class LaunchScene
{
    private const string Place = "windford_dusk";
    private const float Edges = 0.5f;

    public static void Build(Stage stage) => Show(stage).Object.Add<LaunchSceneControllerInitializer>();

    /// <summary>The first sight of it, before there is a client.</summary>
    public static void Greet(Stage stage) => ShowName(FirstScreen.CreateStill(stage, Place, out _, Edges));

    /// <summary>Builds all that can be seen, without the controllers.</summary>
    public static LaunchSceneView Show(Stage stage)
    {
        var canvas = FirstScreen.Create(stage, Place, Edges);
        var skin = canvas.Skin();
        ShowName(canvas);

        // The container looks up LaunchSceneView by this object name, as registered in
        // EntryFeature, so holder and registration must keep using the same constant.
        var holder = stage.Create(BaseControllerInitializer.ObjectName);
        var view = holder.Add<LaunchSceneView>();
        view.Canvas = canvas;
        view.GameUpdaterComponent = holder.Add<GameUpdaterComponent>();
        view.SettingsButton = canvas.Button(stage.Text("initialize_game.setup_dialog.caption"), icon: skin.Icon("gear"), name: "SettingsButton");
        view.SettingsButton.Rect().UpperRight(skin.Margin, skin.Margin, 170, skin.ButtonHeight);
        view.NewsView = NewsView.Build(canvas);
        var version = canvas.Write(stage.Text("initialize_game.version", stage.Resolve<BuildVersionHolder>().GetVersionForPlay()), skin.Small.In(skin.Soft), name: "VersionText");
        version.Rect().LowerLeft(skin.Margin, 8, 300, 24);
        // Must be set before the view starts, because the view then hangs this delegate on the
        // updater's Changed event.
        view.ShowUpdate = UpdatePanel.Build(canvas);
        return view;
    }

    private static void ShowName(SceneObject canvas)
    {
        var skin = canvas.Skin();
        var shade = canvas.Spread("glow");
        shade.Colour = skin.Tone("dusk").Fade(0.6f);
        shade.Rect().UpperLeft(-260, -160, 1000, 520);
        canvas.Show(skin["emblem"], "Emblem").Rect().UpperLeft(skin.Margin, skin.Margin, 382, 113);
    }
}
