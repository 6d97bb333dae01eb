using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>
/// What all screens before the world share. The way forward is the amber button at the lower right, the way back the slate button
/// at the lower left; panels stand above them and grow upwards, so that no button moves while the player is at it.
/// </summary>
public static class FirstScreen
{
    public const float Column = 380;
    private const float BackWidth = 200;

    /// <summary>A canvas over a place of the world, whose corners fall into cool shadow. A still of it stands there until it can be seen.</summary>
    public static SceneObject Create(Stage stage, string place, float edges = 0.75f)
    {
        var canvas = CreateStill(stage, place, out var still, edges);
        var backdrop = stage.Create("Backdrop").Add<Backdrop>();
        (backdrop.Name, backdrop.Cover) = (place, still);
        return canvas;
    }

    /// <summary>The same without the place: it costs next to nothing.</summary>
    public static SceneObject CreateStill(Stage stage, string place, out SceneObject still, float edges = 0.75f)
    {
        var canvas = Canvas.Create(stage, "Canvas", order: 0).Object;
        canvas.Add<StaticCanvasFitter>();
        still = AddStill(canvas, place);
        canvas.Shade("edges", edges).Fill();
        return canvas;
    }

    /// <summary>The place as it will be seen, from the first frame on.</summary>
    private static SceneObject AddStill(SceneObject canvas, string place)
    {
        var (skin, ground) = (canvas.Skin(), canvas.Add("Still").Add<Picture>());
        (ground.Colour, ground.TakesInput) = (skin.Tone("night"), false);
        ground.Rect().Fill();
        if (skin.View(place) is not { } view) return ground.Object;
        var still = ground.Object.Show(view, "View");
        still.FillsInShape = true;
        still.Rect().Fill();
        return ground.Object;
    }

    /// <summary>Shadow over the world, so that letters can stand on it: "edges", or "veil" from below.</summary>
    public static CanvasTransform Shade(this SceneObject canvas, string piece, float strength)
    {
        var shade = canvas.Show(canvas.Skin()[piece], piece);
        (shade.KeepsShape, shade.Colour) = (false, canvas.Skin().Tone("dusk").Fade(strength));
        return shade.Rect();
    }

    /// <summary>Return presses it, too.</summary>
    public static Button ForwardButton(this SceneObject canvas, string text = "", string name = "Forward")
    {
        var (skin, button) = (canvas.Skin(), canvas.BigButton(text, name: name));
        button.Rect().LowerRight(skin.Margin, skin.Margin, Column, skin.BigButtonHeight);
        button.TakesDoubleClickAsOne = true;
        button.TakeKeyboard();
        return button;
    }

    /// <summary>Whether keys are meant for the screen itself: a dialog over it keeps them.</summary>
    public static bool HasKeyboard(this Component screen) => screen.Resolve<ModalDialogList>().IsEmpty();

    /// <summary>Shows that Return presses this button, unless a dialog has the keyboard.</summary>
    public static void TakeKeyboard(this Button button)
    {
        if (button.HasKeyboard()) button.Stage.Optional<PointerSystem>()?.Keys.Focus(button.Object);
    }

    public static Button BackButton(this SceneObject canvas, string text = "", string name = "Back")
    {
        var (skin, button) = (canvas.Skin(), canvas.BigButton(text, Role.Secondary, name));
        button.Rect().LowerLeft(skin.Margin, skin.Margin, BackWidth, skin.BigButtonHeight);
        button.TakesDoubleClickAsOne = true;
        return button;
    }

    /// <summary>At the right, as high as what is put into it, one below the other: above the way forward or in its place.</summary>
    public static SceneObject RightPanel(this SceneObject canvas, bool aboveKey = true, string name = "Panel") => Panel(canvas, name, 1, aboveKey);

    /// <summary>The same at the left.</summary>
    public static SceneObject LeftPanel(this SceneObject canvas, bool aboveKey = true, string name = "Panel") => Panel(canvas, name, 0, aboveKey);

    private static SceneObject Panel(SceneObject canvas, string name, float side, bool aboveKey)
    {
        var (skin, panel) = (canvas.Skin(), canvas.Surface("window", name));
        var bottom = skin.Margin + (aboveKey ? skin.BigButtonHeight + skin.Space : 0);
        panel.Rect().At(new(side, 0), new(side > 0 ? -skin.Margin : skin.Margin, bottom), Column, 0);
        var rows = panel.Add<Column>();
        (rows.Padding, rows.Spacing) = (new(skin.Wide, 20), 12);
        panel.Add<SizeFitter>().Height = Fit.Preferred;
        return panel;
    }
}
