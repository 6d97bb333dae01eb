/*
 * Shows a skill's icon, level, name and description on a card of fixed width. Build makes the
 * parts with empty texts, and InitializeDialog fills them through the shared _skill component.
 * SkillHintProvider sets the position and the source on the finished object before it calls
 * ShowDialog.
 */
using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>
/// Label may hold several lines: the provider puts the mastery level under the name.
/// </summary>
public sealed record SkillHintDialogParams(Sprite? Icon, int Counter, string Label, string Description);

/// <summary>A skill with its level, and what it does. The next click beside it closes it.</summary>
public sealed class SkillHintDialog : BaseModalDialog<SkillHintDialogParams>
{
    private const float Width = 400, IconSize = 64;

    private CounteredIconWithDetailDescription _skill = null!;

    internal static SkillHintDialog Build(SceneObject on)
    {
        var skin = on.Skin();
        on.SurfaceOf("card");
        var column = on.Add<Column>();
        (column.Padding, column.Spacing) = (new(20), 10);
        // Only the height follows the content; the width stays at Width, so a longer description
        // makes the card taller.
        on.Add<SizeFitter>().Height = Fit.Preferred;
        // Starts far outside the screen, until HintPositioner has a place for it.
        on.Rect().At(new(0, 1), new(-10_000, -10_000), Width, 0);
        var dialog = on.Add<SkillHintDialog>();
        dialog._skill = on.Add<CounteredIconWithDetailDescription>();

        var head = on.Add("Head").Add<Row>();
        (head.Spacing, head.AlignY, head.StretchesAcross) = (12, AlignY.Middle, false);
        dialog._skill.InteractiveIcon = head.Object.Cell();
        dialog._skill.InteractiveIcon.Object.Fix(IconSize);
        dialog._skill.LabelText = head.Object.WriteLong("", skin.Letters("card-name"), name: "Label");
        // The label takes the width that the icon leaves.
        dialog._skill.LabelText.Object.Add<LayoutItem>().ShareOfWidth = 1;
        dialog._skill.DetailDescriptionText = on.WriteLong("", skin.Letters("card-body"), name: "DetailDescription");
        on.Add<HintPositioner>();
        on.Add<WindowAutoclose>();
        return dialog;
    }

    protected override void InitializeDialog(SkillHintDialogParams skill)
    {
        _skill.Initialize(skill.Icon, skill.Counter, forceShowCounter: true, skill.Label, skill.Description);
        // The cell is only a picture here, so it must not answer clicks.
        _skill.InteractiveIcon.SetInteractable(false);
    }

    protected override bool NeedShowAnimation() => false;
    protected override bool TakesKeys => false;

    /// <summary>Unlike other dialogs it keeps its own size, and its positioner places it.</summary>
    protected override void OnStarted() { }
}
