/*
 * Puts together the scene from two canvases: one with the town and the preview of the hero, one
 * with the controls. Build hands each part to a CreateCharacterView, which runs the steps from
 * then on. The view sits on an object with the name under which CreationFeature registers it, so
 * the two names must stay the same.
 */
namespace Ostrel.Client.Entry;

/// <summary>Makes a new hero in three steps. The hero stands on a stone before the market of Windford.</summary>
public static class CreateCharacterScene
{
    private const float PreviewWidth = 800, GenderHeight = 48, TileHeight = 116, Gap = 12;

    public static void Build(Stage stage)
    {
        var preview = AddPreview(stage);
        var canvas = Canvas.Create(stage, "Canvas", order: 0).Object;
        canvas.Add<StaticCanvasFitter>();
        var holder = stage.Create(BaseControllerInitializer.ObjectName);
        var view = holder.Add<CreateCharacterView>();
        (view.Preview, view.StepCaption) = (preview, StepCaption.Build(canvas));
        AddChoices(canvas, view);
        (view.DescriptionPanel, view.LoginPanel) = (DescriptionPanel.Build(canvas), LoginPanel.Build(canvas));
        view.BackButton = canvas.BackButton(stage.Text("gui.create_new_character.navigate_buttons.back"), "BackButton");
        view.ForwardButton = canvas.ForwardButton(name: "ForwardButton");
        // Comes last, when the view has its parts: the controller calls Step1 as it starts, and
        // that uses the panels, tiles and buttons.
        holder.Add<CreateCharacterControllerInitializer>();
    }

    /// <summary>The genders stand above the tiles, so that these stay in place when the genders go.</summary>
    private static void AddChoices(SceneObject canvas, CreateCharacterView view)
    {
        var (skin, panel) = (canvas.Skin(), canvas.LeftPanel(name: "RaceClassSelectorPanel"));
        view.RaceClassSelectorPanel = panel;
        view.GenderSelector = Pair(panel, "GenderSelector", GenderHeight);
        var genders = view.GenderSelector.Add<ToggleGroup>();
        // The view reads these by index and takes [1] as female, so the order matters. The number
        // only picks the text, such as gender.1.
        view.Genders = [Gender(1, "male"), Gender(2, "female")];
        var choice = panel.Add<ToggleGroup>();
        // Tiles are numbered row by row: row 1 gives indexes 2 and 3. The arrow keys in the view
        // count on two to a row, and one group for all of them keeps a single choice across the
        // rows.
        view.Tiles = [.. Enumerable.Range(0, 3).SelectMany(row =>
        {
            var pair = Pair(panel, $"Row{row}", TileHeight);
            return new[] { CreateCharacterSelectorButton.Build(pair, choice, "Left"), CreateCharacterSelectorButton.Build(pair, choice, "Right") };
        })];

        Toggle Gender(int gender, string icon)
        {
            var button = view.GenderSelector.ToggleButton(canvas.Stage.Text($"gui.create_new_character.gender.{gender}"), skin.Icon(icon), icon);
            button.Group = genders;
            return button;
        }
    }

    /// <summary>Two things that share the width.</summary>
    private static SceneObject Pair(SceneObject panel, string name, float height)
    {
        var pair = panel.Add(name);
        pair.Add<LayoutItem>().PreferredHeight = height;
        var row = pair.Add<Row>();
        (row.Spacing, row.StretchesAlong) = (Gap, true);
        return pair;
    }

    private static CharacterPreview AddPreview(Stage stage)
    {
        // A canvas of its own, ordered below the controls: -1 against 0.
        var canvas = Canvas.Create(stage, "Ground", order: -1).Object;
        canvas.Add<StaticCanvasFitter>();
        var town = TownGround.Build(canvas);
        // Anchored to the middle at full height; the offsets of -400 and 400 make it 800 wide on a
        // canvas of any width.
        var window = canvas.Add("Preview");
        (window.Rect().AnchorMin, window.Rect().AnchorMax) = (new(0.5f, 0), new(0.5f, 1));
        (window.Rect().OffsetMin, window.Rect().OffsetMax) = (new(-PreviewWidth / 2, 0), new(PreviewWidth / 2, 0));
        var preview = CharacterPreview.Build(window);
        preview.Town = town;
        return preview;
    }
}
