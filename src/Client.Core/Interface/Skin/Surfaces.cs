using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>A window as its layout fills it.</summary>
/// <param name="Object">The whole window, to be placed and sized.</param>
/// <param name="Inside">The room for its contents.</param>
public sealed record WindowFrame(SceneObject Object, SceneObject Inside, Label Title, Button? Close);

/// <summary>The surfaces that hold everything else. Each call adds a child; where it lies is up to the caller.</summary>
public static class Surfaces
{
    /// <summary>A picture that only decorates: the pointer goes through it.</summary>
    public static Picture Show(this SceneObject on, Sprite? sprite, string name = "Picture")
    {
        var picture = on.Add(name).Add<Picture>();
        (picture.Sprite, picture.TakesInput, picture.KeepsShape) = (sprite, false, sprite is { Cuts: { Width: 0, Height: 0 } });
        return picture;
    }

    /// <summary>A line, veil or light of the skin, stretched over whatever place it is given.</summary>
    public static Picture Spread(this SceneObject on, string piece, string? name = null)
    {
        var picture = on.Add(name ?? piece).Add<Picture>();
        (picture.Sprite, picture.TakesInput) = (on.Skin()[piece], false);
        return picture;
    }

    /// <summary>A surface of the skin: "panel", "well", "paper", "card", "plate", "row"... It stops the pointer.</summary>
    public static SceneObject Surface(this SceneObject on, string piece, string? name = null)
    {
        var surface = on.Add(name ?? piece);
        surface.SurfaceOf(piece);
        return surface;
    }

    /// <summary>Gives an object that is there already a surface of the skin.</summary>
    public static void SurfaceOf(this SceneObject on, string piece)
    {
        on.Add<Picture>().Sprite = on.Skin()[piece];
        if (piece is "window") on.Add<Grain>().Lay(on.Skin()["grain"], rim: 5, on.Skin().Material("steel").Light.Fade(0.07f));
        if (piece is "paper" or "card") on.Add<Grain>().Lay(on.Skin()["grain"], rim: piece is "card" ? 6 : 2, on.Skin().Material("amber").Middle.Fade(0.16f));
    }

    /// <summary>A window of slate in a bronze rim, with its title on top and a cross to close it.</summary>
    public static WindowFrame Window(this SceneObject on, string title, bool hasCross = true, string name = "Window")
    {
        var skin = on.Skin();
        var window = on.Surface("window", name);
        var caption = window.Write(title, skin.Title, AlignX.Middle, "Title");
        var side = hasCross ? 58 : skin.Wide;
        caption.Rect().AlongTop(44, top: 8, left: side, right: side);
        window.Ornament().Rect().AlongTop(16, top: 50, left: skin.Wide, right: skin.Wide);
        var cross = hasCross ? window.Cross() : null;
        cross?.Rect().UpperRight(16, 14, 32, 32);
        var inside = window.Add("Inside");
        inside.Rect().Fill(new Edges(skin.Wide, 76, skin.Wide, 20));
        return new(window, inside, caption, cross);
    }

    /// <summary>
    /// Makes a window as high as its contents, which now stand one below the other. Its width is up to the caller.
    /// </summary>
    public static WindowFrame Grow(this WindowFrame frame, float minimumHeight = 0)
    {
        var skin = frame.Object.Skin();
        foreach (var part in frame.Object.Children)
            if (part != frame.Inside) part.Need<LayoutItem>().LeftOut = true;
        frame.Object.Add<Column>().Padding = new(skin.Wide, 76, skin.Wide, 20);
        frame.Object.Add<LayoutItem>().MinimumHeight = minimumHeight;
        frame.Object.Add<SizeFitter>().Height = Fit.Preferred;
        frame.Inside.Add<Column>().Spacing = skin.Space;
        frame.Inside.Add<LayoutItem>().ShareOfHeight = 1;
        return frame;
    }

    /// <summary>
    /// Puts a medal or cup onto the upper edge of a window that grows, half above it; the title stands below. The window has its place
    /// already, and makes room.
    /// </summary>
    public static Picture Crown(this WindowFrame frame, Sprite? picture, float height = 140, string name = "HeaderImage")
    {
        const float shape = 3, shareAbove = 0.58f, title = 44;
        var (above, column) = (height * shareAbove, frame.Object.Get<Column>()!);
        var crown = frame.Object.Show(picture, name);
        crown.KeepsShape = true;
        crown.Rect().Around(new(0.5f, 1), new(0, above - height / 2), height * shape, height);
        crown.Object.Add<LayoutItem>().LeftOut = true;
        frame.Title.Rect().AlongTop(title, height - above - 4, 24, 24);
        frame.Object.Child("Ornament")!.Active = false;
        column.Padding = column.Padding with { Top = height - above + title + 2 };
        frame.Object.Rect().AnchoredPosition -= new Vector2(0, above / 2);
        return crown;
    }

    /// <summary>A part of a window, with its caption above it. What is added stands below.</summary>
    /// <param name="caption">The key of a text.</param>
    public static SceneObject Section(this SceneObject on, string name, string caption)
    {
        var section = on.Add(name);
        section.Add<Column>().Spacing = on.Skin().Gap;
        section.Write(on.Stage.Text(caption), on.Skin().Heading, name: "Caption");
        return section;
    }

    /// <summary>Says that something is being waited for.</summary>
    public static Compass LoadingIndicator(this SceneObject on, float size)
    {
        var compass = Compass.Build(on, size);
        compass.Rect().Middle(size, size);
        return compass;
    }

    /// <summary>A thin line with a stone in the middle, between two groups of things.</summary>
    public static SceneObject Ornament(this SceneObject on)
    {
        var ornament = on.Add("Ornament");
        ornament.Spread("ornament-line").Rect().AlongTop(2, top: 7);
        ornament.Show(on.Skin()["ornament"]).Rect().Middle(16, 16);
        return ornament;
    }
}
