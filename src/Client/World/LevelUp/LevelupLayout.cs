using Ostrel.Client.Interface;
using Ostrel.Client.Things;
using Ostrel.Engine.Ui;

namespace Ostrel.Client.World;

/// <summary>A medal in the sun over a window as high as what there is to tell.</summary>
internal sealed class LevelupLayout
{
    private const float Width = 528, SkillHeight = 62, CardRim = 16;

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
        StatsPanel = inside.Surface("card", "StatsPanel");
        StatsPanel.AddPairs(Width - 2 * skin.Wide - 2 * CardRim, CharacterParamRow.Height).Padding = new(CardRim, 12);
        var skills = inside.Add("MandatorySkills");
        skills.AddPairs(Width - 2 * skin.Wide, SkillHeight);
        MandatorySkills = skills.Add<CounteredIconWithDescriptionWidgetManager>();
        MandatorySkills.WidgetPrefab = one => Fill<CounteredIconWithDescription>(one);
        OptionalSkillText = inside.Write(on.Stage.Text("gui.levelup.optionalskill.caption"), skin.Heading, AlignX.Middle, "OptionalSkillText");
        var choices = inside.Add("OptionalSkills");
        choices.Add<Column>().Spacing = skin.Gap;
        OptionalSkills = choices.Add<TwoColumnSelectableWidgetManager>();
        OptionalSkills.WidgetPrefab = BuildChoice;
        AdviceText = inside.WriteLong("", skin.Body.In(skin.Soft), AlignX.Middle, "AdviceText");
        ConfirmButton = inside.BigKey(on.Stage.Text("dialog.button.ok"), name: "ConfirmButton");
        ConfirmButton.Object.Add<LayoutItem>().PreferredHeight = 54;
    }

    public WindowFrame Frame { get; }
    public Label LevelText { get; }
    public SceneObject StatsPanel { get; }
    public CounteredIconWithDescriptionWidgetManager MandatorySkills { get; }
    public Label OptionalSkillText { get; }
    public TwoColumnSelectableWidgetManager OptionalSkills { get; }
    public Label AdviceText { get; }
    public Button ConfirmButton { get; }

    private static T Fill<T>(SceneObject on) where T : CounteredIconWithDescription, new()
    {
        const float icon = 50;
        var widget = on.Add<T>();
        on.Need<LayoutItem>().PreferredHeight = SkillHeight;
        widget.InteractiveIcon = on.Cell();
        widget.InteractiveIcon.Rect().At(new(0, 0.5f), new(8, 0), icon, icon);
        widget.LabelText = on.WriteLong("", on.Skin().Body, name: "Label");
        widget.LabelText.AlignY = AlignY.Middle;
        widget.LabelText.Rect().Fill(new Edges(icon + 20, 4, 6, 4));
        return widget;
    }

    private static SelectableCounteredIconWithDescription BuildChoice(SceneObject on)
    {
        var plate = on.Add<Picture>();
        var key = on.Add<Button>();
        on.Add<ButtonClickSound>();
        on.Add<LayoutItem>().PreferredWidth = 0;
        var choice = Fill<SelectableCounteredIconWithDescription>(on);
        (choice.Plate, choice.SelectableButton) = (plate, key);
        choice.Deselect();
        return choice;
    }
}

internal static class Pairs
{
    /// <summary>Two by two, as high as they take.</summary>
    public static Tiles AddPairs(this SceneObject on, float width, float height)
    {
        var tiles = on.Add<Tiles>();
        (tiles.Columns, tiles.Spacing) = (2, new(on.Skin().Gap, 0));
        tiles.Tile = new((width - tiles.Spacing.X) / 2, height);
        return tiles;
    }
}
