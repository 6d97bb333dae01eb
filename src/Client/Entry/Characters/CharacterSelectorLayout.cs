/*
 * Lays out the form on which a hero is chosen and hands its parts to a new
 * CharacterSelectorComponent. The button to play stands on the form itself; the face with its
 * arrows, the name, the class, the time of the last visit and the button for a new hero stand one
 * after another in the right panel. Texts and pictures that depend on the hero stay empty here,
 * and the component fills them. Line and Room make strips of a given height for the panel.
 */
namespace Ostrel.Client.Entry;

public static class CharacterSelectorLayout
{
    private const float Face = 196, ArrowWidth = 48, ArrowHeight = 56, Badge = 44;

    internal static CharacterSelectorComponent Build(SceneObject canvas)
    {
        var (skin, stage) = (canvas.Skin(), canvas.Stage);
        var form = canvas.Add("CharacterSelectorComponent");
        form.Rect().Fill();
        var selector = form.Add<CharacterSelectorComponent>();
        selector.LoginButton = form.ForwardButton(stage.Text("scenes.launchscene.authorization.play_button"), "LoginButton");
        var panel = form.RightPanel();

        // The strip is as high as the face, 196, so the picture and its frame fill it from top to
        // bottom.
        var row = panel.Room("Faces", Face);
        selector.AvatarImage = row.Add("AvatarImage").Add<Picture>();
        selector.AvatarImage.TakesInput = false;
        selector.AvatarImage.Rect().Middle(Face, Face);
        // Has the size and the place of the avatar and is added after it, so that the frame
        // surrounds the face.
        row.Show(skin["picture-frame"], "Frame").Rect().Middle(Face, Face);
        selector.LeftSelectorArrow = row.PictureButton(skin.Icon("left"), 10, "LeftSelectorArrow");
        // Held at the middle of the left edge, as the other arrow is at the right one, so the two
        // stay at the ends of the strip whatever its width.
        selector.LeftSelectorArrow.Rect().At(new(0, 0.5f), Vector2.Zero, ArrowWidth, ArrowHeight);
        selector.RightSelectorArrow = row.PictureButton(skin.Icon("right"), 10, "RightSelectorArrow");
        selector.RightSelectorArrow.Rect().At(new(1, 0.5f), Vector2.Zero, ArrowWidth, ArrowHeight);

        selector.LoginText = panel.Write("", skin.Strong.At(22), AlignX.Middle, "LoginText");
        // The login is set as it came, without escaping, so signs in it must show as they are and
        // not act as tags.
        selector.LoginText.ReadsMarkup = false;
        var trade = panel.Line("Class", Badge, 12);
        // Has no sprite until a hero with a class is shown; without a class the component hides
        // it.
        selector.ClassImage = trade.Show(null, "ClassImage");
        selector.ClassImage.KeepsShape = true;
        // Fixes the width at 44, the height of the line, so that icons of different shapes get the
        // same square.
        selector.ClassImage.Object.FixWidth(Badge);
        selector.ClassAndLevelText = trade.WriteLong("", skin.Body, name: "ClassAndLevelText");
        // The text has two lines, and this centres them beside the icon.
        selector.ClassAndLevelText.AlignY = AlignY.Middle;
        var played = panel.Line("LastPlayed", 22, skin.Gap);
        played.Show(skin.Icon("clock"), "Clock").Object.Add<LayoutItem>().PreferredWidth = 20;
        selector.LastLoggedTimeDescriptionText = played.Write("", skin.Body, name: "LastLoggedTimeDescriptionText");

        selector.NewCharacterButton = panel.Button(stage.Text("scenes.launchscene.characterselect.new_character"), icon: skin.Icon("add friend"), name: "NewCharacterButton");
        selector.NewCharacterButton.Object.Add<LayoutItem>().PreferredHeight = skin.ButtonHeight;
        return selector;
    }

    /// <summary>Things side by side, in the middle.</summary>
    private static SceneObject Line(this SceneObject on, string name, float height, float spacing)
    {
        // Room gives the strip its height, and the row added to it puts the children side by side.
        var line = on.Room(name, height);
        var row = line.Add<Row>();
        (row.AlignX, row.AlignY, row.Spacing) = (AlignX.Middle, AlignY.Middle, spacing);
        return line;
    }

    private static SceneObject Room(this SceneObject on, string name, float height)
    {
        var room = on.Add(name);
        // The height is a wish to the layout of the parent, so a strip has to be put where a
        // layout reads it, as in the panel.
        room.Add<LayoutItem>().PreferredHeight = height;
        return room;
    }
}
