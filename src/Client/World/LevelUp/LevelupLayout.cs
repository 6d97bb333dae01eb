/*
 * Builds the level-up window and hands its parts to the code that fills them. The constructor lays
 * out the column from top to bottom, keeps the two grids whose tiles depend on the window's width,
 * and ends with SetWidth. MakeRoomFor is for a level with many skills to choose from: it sets more
 * columns and runs SetWidth again. Mandatory skills and choices share Fill for icon and text, and
 * BuildChoice adds what makes a choice clickable. Pairs holds the grid arithmetic.
 */
namespace Ostrel.Client.World;

/// <summary>A medal in the sun over a window as high as what there is to tell.</summary>
internal sealed class LevelupLayout
{
    private const float Width = 528, SkillHeight = 58, CardRim = 16;
    private const float LargeWidth = 880;
    private const int FewChoices = 4, InLargeRow = 3;

    private readonly Tiles _stats, _skills;

    public LevelupLayout(SceneObject on)
    {
        var skin = on.Skin();
        on.Rect().Fill();
        DialogGround.AddTo(on);
        Frame = on.Window(on.Stage.Text("gui.levelup.caption"));
        Frame.Grow();
        Frame.Object.Rect().Middle(Width, 0);
        TurningRays.Behind(Frame.Crown(on.Stage.Resolve<AtlasUtils>().GetDialogHeader(EDialogHeaderType.LevelUpHeader)));
        var inside = Frame.Inside;
        inside.Get<Column>()!.Spacing = 12;
        LevelText = inside.Write("", skin.Strong.At(30) with { LineHeight = 1.2f }, AlignX.Middle, "LevelText");
        AdviceText = inside.WriteLong("", skin.Body.In(skin.Soft), AlignX.Middle, "AdviceText");
        StatsPanel = inside.Surface("card", "StatsPanel");
        _stats = StatsPanel.AddPairs(CharacterParamRow.Height);
        _stats.Padding = new(CardRim, 12);
        var skills = inside.Add("MandatorySkills");
        _skills = skills.AddPairs(SkillHeight);
        MandatorySkills = skills.Add<CounteredIconWithDescriptionWidgetManager>();
        MandatorySkills.WidgetPrefab = one => Fill<CounteredIconWithDescription>(one);
        OptionalSkillText = inside.WriteLong(on.Stage.Text("gui.levelup.optionalskill.caption"), skin.Heading, AlignX.Middle, "OptionalSkillText");
        var choices = inside.Add("OptionalSkills");
        choices.Add<Column>().Spacing = skin.Gap;
        OptionalSkills = choices.Add<TwoColumnSelectableWidgetManager>();
        OptionalSkills.WidgetPrefab = BuildChoice;
        ConfirmButton = inside.BigButton(on.Stage.Text("dialog.button.ok"), name: "ConfirmButton");
        ConfirmButton.Object.Add<LayoutItem>().PreferredHeight = 54;
        // Has to come after both grids are made: until now their tiles are 0 wide, as AddPairs
        // leaves them.
        SetWidth(Width);
    }

    public WindowFrame Frame { get; }
    public Label LevelText { get; }
    public SceneObject StatsPanel { get; }
    /// <summary>
    /// Two until MakeRoomFor widens the window, then three, so read it after that call.
    /// </summary>
    public int StatsInRow => _stats.Columns;
    public CounteredIconWithDescriptionWidgetManager MandatorySkills { get; }

    /// <summary>The heading of the choice. Once a skill is chosen, it tells what that does.</summary>
    public Label OptionalSkillText { get; }
    public TwoColumnSelectableWidgetManager OptionalSkills { get; }
    public Label AdviceText { get; }
    public Button ConfirmButton { get; }

    /// <summary>Many choices stand three in a row in a wider window, which would else be higher than a small screen.</summary>
    public void MakeRoomFor(int choices)
    {
        // Four choices keep the narrow window, a fifth widens it. Nothing here makes it narrow
        // again.
        if (choices <= FewChoices) return;
        // The columns are set before SetWidth, because Share divides by them. The mandatory skills
        // stay two in a row and only get wider.
        OptionalSkills.MaxColumns = _stats.Columns = InLargeRow;
        SetWidth(LargeWidth);
    }

    private void SetWidth(float width)
    {
        Frame.Object.Rect().Width = width;
        var inside = width - 2 * Frame.Object.Skin().Wide;
        // The stats lie inside a card with a rim of 16 on both sides, so they have 32 less to
        // share than the skills.
        _stats.Share(inside - 2 * CardRim);
        _skills.Share(inside);
    }

    private static T Fill<T>(SceneObject on) where T : CounteredIconWithDescription, new()
    {
        const float icon = 50;
        var widget = on.Add<T>();
        on.Need<LayoutItem>().PreferredHeight = SkillHeight;
        widget.InteractiveIcon = on.Cell();
        widget.InteractiveIcon.Rect().At(new(0, 0.5f), new(8, 0), icon, icon);
        widget.LabelText = on.WriteLong("", on.Skin().Body, name: "Label");
        widget.LabelText.AlignY = AlignY.Middle;
        // The icon starts 8 from the edge and is 50 wide, so an inset of 50 + 20 = 70 leaves 12
        // between it and the text.
        widget.LabelText.Rect().Fill(new Edges(icon + 20, 4, 6, 4));
        return widget;
    }

    private static SelectableCounteredIconWithDescription BuildChoice(SceneObject on)
    {
        var plate = on.Add<Picture>();
        var button = on.Add<Button>();
        on.Add<ButtonClickSound>();
        on.Add<LayoutItem>().PreferredWidth = 0;
        var choice = Fill<SelectableCounteredIconWithDescription>(on);
        (choice.Plate, choice.SelectableButton) = (plate, button);
        choice.Deselect();
        return choice;
    }
}

internal static class Pairs
{
    /// <summary>Two by two, as high as they take.</summary>
    public static Tiles AddPairs(this SceneObject on, float height)
    {
        var tiles = on.Add<Tiles>();
        (tiles.Columns, tiles.Spacing, tiles.Tile) = (2, new(on.Skin().Gap, 0), new(0, height));
        return tiles;
    }

    /// <summary>
    /// Each column is counted with one gap, so the width gets one extra gap first. For 400 with a
    /// gap of 10 and two columns: 410 / 2 - 10 = 195, and 195 + 10 + 195 is 400 again. Call it
    /// again whenever Columns changes.
    /// </summary>
    public static void Share(this Tiles tiles, float width) => tiles.Tile = tiles.Tile with { X = (width + tiles.Spacing.X) / tiles.Columns - tiles.Spacing.X };
}
