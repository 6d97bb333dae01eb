using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>Everything that is pressed.</summary>
public static class Buttons
{
    /// <summary>A button with words on it, and a picture before them if there is one. Main buttons have the letters of titles.</summary>
    public static Button Button(this SceneObject on, string text, Role role = Role.Secondary, Sprite? icon = null, TextStyle? letters = null, string name = "Button")
    {
        var (button, _) = on.Body(on.Skin().Looks.Button(role), name);
        button.Rect().Height = on.Skin().ButtonHeight;
        Inscribe(button, text, role, icon, letters);
        return button;
    }

    /// <summary>A button that stays down, as one of several choices: give them one <see cref="ToggleGroup"/>.</summary>
    public static Toggle ToggleButton(this SceneObject on, string text, Sprite? icon = null, string name = "Button")
    {
        var body = on.Add(name).Add<Picture>();
        var button = body.Object.Add<Toggle>();
        button.Wear(body, on.Skin().Looks.Button(Role.Secondary));
        button.Rect().Height = on.Skin().ButtonHeight;
        button.Object.Add<ButtonClickSound>();
        Inscribe(button, text, Role.Secondary, icon, null);
        return button;
    }

    /// <summary>The label of a button or a tab, also while it is hidden.</summary>
    public static Label Caption(this Control control) => control.Object.GetInTree<Label>(alsoInactive: true)!;

    private static Button OfHeight(this Button button, float height)
    {
        button.Rect().Height = height;
        return button;
    }

    private static void Inscribe(Control button, string text, Role role, Sprite? icon, TextStyle? letters)
    {
        var skin = button.Skin();
        var line = button.Object.Add("Line").Add<Row>();
        line.Rect().Fill(new Edges(10, 4));
        (line.AlignX, line.AlignY, line.Spacing) = (AlignX.Middle, AlignY.Middle, skin.Gap);
        if (icon != null)
        {
            var picture = line.Object.Show(icon, "Icon");
            picture.Object.FixWidth(30);
            button.Wear(picture, skin.Looks.ButtonPicture);
        }
        var label = line.Object.Write(text, letters ?? skin.Letters(role == Role.Primary ? "big-button" : "button"), AlignX.Middle);
        button.Wear(label, skin.Looks.ButtonLetters(role, label.Style));
    }

    /// <summary>The main button of a first screen or dialog.</summary>
    public static Button BigButton(this SceneObject on, string text, Role role = Role.Primary, string name = "Button") =>
        on.Button(text, role, letters: on.Skin().Letters("big-button").At(role == Role.Primary ? 28 : 22), name: name).OfHeight(on.Skin().BigButtonHeight);

    /// <summary>The last line of a dialog. Its answers share the width: add them with <see cref="Answer"/>.</summary>
    public static SceneObject Answers(this SceneObject on, string name = "Buttons") => on.Line(name, height: 52, spacing: 12);

    /// <param name="text">The key of its words.</param>
    public static Button Answer(this SceneObject answers, string text, Role role, string name, string? icon = null) =>
        answers.LineButton(text, name, role, icon, answers.Skin().Letters("big-button"));

    /// <summary>Keys come to the buttons of the window first. What can be read in this part of it follows.</summary>
    public static void ComeAfterButtons(this SceneObject part)
    {
        var keys = part.Add<KeyGroup>();
        (keys.StopsAtEach, keys.IsLast) = (true, true);
    }

    /// <summary>A line of several buttons that share the width: add them with <see cref="LineButton"/>.</summary>
    public static SceneObject ButtonLine(this SceneObject on, string name = "Buttons") => on.Line(name, on.Skin().ButtonHeight, on.Skin().Gap);

    /// <param name="text">The key of its words.</param>
    public static Button LineButton(this SceneObject line, string text, string name, Role role = Role.Secondary, string? icon = null, TextStyle? letters = null)
    {
        var button = line.Button(line.Stage.Text(text), role, icon is null ? null : line.Skin().Icon(icon), letters, name);
        button.Object.Need<LayoutItem>().PreferredWidth = 0;
        return button;
    }

    private static SceneObject Line(this SceneObject on, string name, float height, float spacing)
    {
        var line = on.Add(name);
        line.Add<LayoutItem>().PreferredHeight = height;
        var row = line.Add<Row>();
        (row.Spacing, row.StretchesAlong) = (spacing, true);
        return line;
    }

    /// <summary>A square button with a picture only.</summary>
    public static Button PictureButton(this SceneObject on, Sprite? icon, float margin = 8, string name = "Button")
    {
        var skin = on.Skin();
        var (button, _) = on.Body(skin.Looks.Button(Role.Secondary), name);
        var picture = button.Object.Show(icon, "Icon");
        picture.Rect().Fill(margin);
        button.Wear(picture, skin.Looks.ButtonPicture);
        return button;
    }

    /// <summary>A small button with a mark of the skin on it: "chevron-down", "plus"...</summary>
    public static Button SmallButton(this SceneObject on, string mark, string name = "Button")
    {
        var skin = on.Skin();
        var (button, _) = on.Body(skin.Looks.SmallButton, name);
        var picture = button.Object.Show(skin[mark], "Mark");
        picture.Rect().Fill(4);
        button.Wear(picture, skin.Looks.ButtonPicture);
        return button;
    }

    /// <summary>Closes a window: a cross without a body.</summary>
    /// <param name="colour">Gold without one.</param>
    public static Button Cross(this SceneObject on, Colour? colour = null)
    {
        var area = on.Add("CloseButton").Add<Picture>();
        area.Colour = Colour.Clear;
        var button = area.Object.Add<Button>();
        button.TakesTab = false; // Esc does the same, and the first control of a window is what it is for
        button.Object.Add<ButtonClickSound>();
        var cross = button.Object.Show(on.Skin()["cross"], "Cross");
        cross.Rect().Middle(16, 16);
        var plain = colour ?? on.Skin().Gold;
        button.Wear(cross, new(new(Colour: plain)) { Hover = new(Colour: colour is null ? Colour.White : on.Skin().Ink), Pressed = new(Colour: plain, Lower: 1) });
        return button;
    }

    /// <summary>A surface that can be pressed, dressed by its state.</summary>
    internal static (Button Key, Picture Body) Body(this SceneObject on, Look look, string name)
    {
        var body = on.Add(name).Add<Picture>();
        var button = body.Object.Add<Button>();
        button.Wear(body, look);
        button.Object.Add<ButtonClickSound>();
        return (button, body);
    }
}
