/*
 * Shows the chosen thing large, with its name, a note and a row for the level. Build creates the
 * parts and ends in the empty state; after that ShowNothing and Show switch between an anvil in
 * dim light and the thing in bright light. Both set the same picture, labels and light, so neither
 * leaves anything of the other behind.
 */
namespace Ostrel.Client.Things;

/// <summary>The chosen thing in the light of the workshop, and the level that it is to have.</summary>
public sealed class ArtShowcase : Component
{
    private const float PictureSize = 144, Pop = 0.72f, SecondsToPop = 0.25f;

    private Picture _picture = null!, _light = null!;
    private Label _name = null!, _note = null!;

    public Label LevelLabelText { get; private set; } = null!;
    /// <summary>
    /// Nothing here fills the list or listens to it; that is left to whoever owns the showcase.
    /// </summary>
    public DropDown LevelDropdown { get; private set; } = null!;

    public static ArtShowcase Build(SceneObject on)
    {
        var skin = on.Skin();
        on.SurfaceOf("well");
        var showcase = on.Add<ArtShowcase>();
        showcase._light = on.Show(skin["glow"], "Light");
        showcase._light.Rect().Upper(-20, 290, 280);
        showcase._light.Colour = Colour.Clear;
        showcase._picture = on.Show(null, "Picture");
        showcase._picture.Rect().Upper(46, PictureSize, PictureSize);
        showcase._picture.KeepsShape = true;
        showcase._name = on.Write("", skin.Heading, AlignX.Middle, "Name");
        showcase._name.Rect().AlongTop(30, 212, 16, 16);
        showcase._note = on.WriteLong("", skin.Body.At(14).In(skin.Soft), AlignX.Middle, "Note");
        showcase._note.Rect().AlongTop(110, 322, 18, 18);
        var line = on.Add("Level").Add<Row>();
        (line.Spacing, line.AlignY) = (12, AlignY.Middle);
        line.Rect().AlongTop(skin.FieldHeight, 260, 48, 48);
        showcase.LevelLabelText = line.Object.Write(on.Stage.Text("dialogs.artworkshop.label.level"), skin.Body.In(skin.Muted), name: "LevelLabelText");
        // The label takes the spare width of the row, and the drop-down keeps its fixed 104.
        showcase.LevelLabelText.Object.Add<LayoutItem>().ShareOfWidth = 1;
        showcase.LevelDropdown = line.Object.DropDown("LevelDropdown");
        showcase.LevelDropdown.Object.FixWidth(104);
        // Must stay last, since it writes to the picture, the light and both labels. It also
        // replaces the clear colour given to the light above.
        showcase.ShowNothing("");
        return showcase;
    }

    /// <param name="note">The key of what the player should do.</param>
    public void ShowNothing(string note)
    {
        (_picture.Sprite, _picture.Colour, _name.Text, _note.Text) = (this.Skin().Icon("anvil"), Colour.White.Fade(0.22f), "", this.Text(note));
        _light.Colour = this.Skin().Tone("sunlight").Fade(0.06f);
    }

    /// <summary>
    /// The name is shown as it stands, while note is a key to be translated.
    /// </summary>
    public void Show(Sprite? picture, string name, string note)
    {
        (_picture.Sprite, _picture.Colour, _name.Text, _note.Text) = (picture, Colour.White, name, this.Text(note));
        _light.Colour = this.Skin().Tone("sunlight").Fade(0.34f);
        // Starts at 0.72 of full size and grows to 1 in a quarter of a second. Each call does
        // this, even when the picture is the same as before.
        _picture.Object.Transform.LocalScale = new(Pop, Pop, 1);
        _picture.Object.ScaleTo(1, SecondsToPop);
    }
}
