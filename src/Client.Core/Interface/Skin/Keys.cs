using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>Everything that is pressed.</summary>
public static class Keys
{
    /// <summary>A key with words on it, and a picture before them if there is one.</summary>
    public static Button Key(this SceneObject on, string text, Role role = Role.Secondary, Sprite? icon = null, TextStyle? letters = null, string name = "Key")
    {
        var (key, _) = on.Body(on.Skin().Looks.Key(role), name);
        key.Rect().Height = on.Skin().KeyHeight;
        Inscribe(key, text, role, icon, letters);
        return key;
    }

    /// <summary>A key that stays down, as one of several choices: give them one <see cref="ToggleGroup"/>.</summary>
    public static Toggle ToggleKey(this SceneObject on, string text, Sprite? icon = null, string name = "Key")
    {
        var body = on.Add(name).Add<Picture>();
        var key = body.Object.Add<Toggle>();
        key.Wear(body, on.Skin().Looks.Key(Role.Secondary));
        key.Rect().Height = on.Skin().KeyHeight;
        key.Object.Add<ButtonClickSound>();
        Inscribe(key, text, Role.Secondary, icon, null);
        return key;
    }

    private static Button OfHeight(this Button key, float height)
    {
        key.Rect().Height = height;
        return key;
    }

    private static void Inscribe(Control key, string text, Role role, Sprite? icon, TextStyle? letters)
    {
        var skin = key.Skin();
        var line = key.Object.Add("Line").Add<Row>();
        line.Rect().Fill(new Edges(10, 4));
        (line.AlignX, line.AlignY, line.Spacing) = (AlignX.Middle, AlignY.Middle, skin.Gap);
        if (icon != null)
        {
            var picture = line.Object.Show(icon, "Icon");
            picture.Object.FixWidth(30);
            key.Wear(picture, skin.Looks.KeyPicture);
        }
        var label = line.Object.Write(text, letters ?? skin.Letters("button"), AlignX.Middle);
        key.Wear(label, skin.Looks.KeyLetters(role, label.Style));
    }

    /// <summary>The main key of a first screen or dialog.</summary>
    public static Button BigKey(this SceneObject on, string text, Role role = Role.Primary, string name = "Key") =>
        on.Key(text, role, letters: on.Skin().Letters("big-button").At(role == Role.Primary ? 28 : 22), name: name).OfHeight(on.Skin().BigKeyHeight);

    /// <summary>The last line of a dialog. Its answers share the width: add them with <see cref="Answer"/>.</summary>
    public static SceneObject Answers(this SceneObject on, string name = "Buttons") => on.Line(name, height: 52, spacing: 12);

    /// <param name="text">The key of its words.</param>
    public static Button Answer(this SceneObject answers, string text, Role role, string name, string? icon = null) =>
        answers.LineKey(text, name, role, icon, answers.Skin().Letters("big-button"));

    /// <summary>A line of several keys that share the width: add them with <see cref="LineKey"/>.</summary>
    public static SceneObject KeyLine(this SceneObject on, string name = "Buttons") => on.Line(name, on.Skin().KeyHeight, on.Skin().Gap);

    /// <param name="text">The key of its words.</param>
    public static Button LineKey(this SceneObject line, string text, string name, Role role = Role.Secondary, string? icon = null, TextStyle? letters = null)
    {
        var key = line.Key(line.Stage.Text(text), role, icon is null ? null : line.Skin().Icon(icon), letters, name);
        key.Object.Need<LayoutItem>().PreferredWidth = 0;
        return key;
    }

    private static SceneObject Line(this SceneObject on, string name, float height, float spacing)
    {
        var line = on.Add(name);
        line.Add<LayoutItem>().PreferredHeight = height;
        var row = line.Add<Row>();
        (row.Spacing, row.StretchesAlong) = (spacing, true);
        return line;
    }

    /// <summary>A square key with a picture only.</summary>
    public static Button PictureKey(this SceneObject on, Sprite? icon, float margin = 8, string name = "Key")
    {
        var skin = on.Skin();
        var (key, _) = on.Body(skin.Looks.Key(Role.Secondary), name);
        var picture = key.Object.Show(icon, "Icon");
        picture.Rect().Fill(margin);
        key.Wear(picture, skin.Looks.KeyPicture);
        return key;
    }

    /// <summary>A small key with a mark of the skin on it: "chevron-down", "plus"...</summary>
    public static Button SmallKey(this SceneObject on, string mark, string name = "Key")
    {
        var skin = on.Skin();
        var (key, _) = on.Body(skin.Looks.SmallKey, name);
        var picture = key.Object.Show(skin[mark], "Mark");
        picture.Rect().Fill(4);
        key.Wear(picture, skin.Looks.KeyPicture);
        return key;
    }

    /// <summary>Closes a window: a cross without a body.</summary>
    /// <param name="colour">Gold without one.</param>
    public static Button Cross(this SceneObject on, Colour? colour = null)
    {
        var area = on.Add("CloseButton").Add<Picture>();
        area.Colour = Colour.Clear;
        var key = area.Object.Add<Button>();
        key.Object.Add<ButtonClickSound>();
        var cross = key.Object.Show(on.Skin()["cross"], "Cross");
        cross.Rect().Middle(16, 16);
        var plain = colour ?? on.Skin().Gold;
        key.Wear(cross, new(new(Colour: plain)) { Hover = new(Colour: colour is null ? Colour.White : on.Skin().Ink), Pressed = new(Colour: plain, Lower: 1) });
        return key;
    }

    /// <summary>A surface that can be pressed, dressed by its state.</summary>
    internal static (Button Key, Picture Body) Body(this SceneObject on, Look look, string name)
    {
        var body = on.Add(name).Add<Picture>();
        var key = body.Object.Add<Button>();
        key.Wear(body, look);
        key.Object.Add<ButtonClickSound>();
        return (key, body);
    }
}
