/*
 * Adds the three mine buttons to the bottom panel on construction and exposes them, so that
 * MineLocationController can attach what a click does. Only Build depends on ownership, which
 * ShowOwner applies.
 */
namespace Ostrel.Client.World;

/// <summary>What can be done at a mine, as buttons of the bottom panel. Only its owner builds.</summary>
public sealed class MineButtons
{
    private const int AttackHint = 57, ResourcesHint = 58, BuildHint = 71;

    public MineButtons(Stage stage, IBottomPanel panel)
    {
        Attack = Add("mines_attack", "attack", AttackHint);
        Resources = Add("mines_resources", "res", ResourcesHint);
        Build = Add("construction_btn", "build", BuildHint);

        Button Add(string sprite, string text, int hint) => panel.AddButton(EBottomPanelButtonType.General,
            stage.Resolve<AtlasUtils>().GetBottomPanelSprite(EBottomPanelAtlas.BottomPanel, sprite), stage.Text($"bottompanel.mine.{text}"), EObjectType.Custom, hint);
    }

    public Button Attack { get; }
    public Button Resources { get; }
    public Button Build { get; }

    /// <summary>
    /// Runs when the castle info arrives; until then Build stays as AddButton made it. Someone who
    /// is not the owner gets an explanation in place of the building hint.
    /// </summary>
    public void ShowOwner(bool isOwner)
    {
        Build.Usable = isOwner;
        if (isOwner) HintManager.InitHint(Build.Object, EHintType.BUTTONS, BuildHint).Platform = EPlatform.Standalone;
        else Build.Object.Explain("bottompanel.mine.notowner");
    }
}
