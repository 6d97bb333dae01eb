/*
 * Shows the level-up dialog in several states, each fed by a message written here and not by a
 * server. LevelupGallery enters the stage, shows the dialog with whatever Message returns and
 * waits half a second. Its subclasses replace only the name, the size flag and the message, so
 * another state of the dialog needs no steps of its own. LevelupButtonGallery goes another way: it
 * opens no dialog and builds only the button, in a menu on the canvas.
 */
using Ostrel.Client.World;

namespace Ostrel.Tests.Gallery.Scenes;

/// <summary>A new level, and one skill of two to choose.</summary>
public class LevelupGallery : DialogGallery
{
    public override string Name => "levelup";
    public override bool AlsoLarge => true;

    protected virtual UserLevelUpGetDialogResponseMessage Message => new()
    {
        Level = 5, DialogType = 2, DIntelligence = 3, DConstitution = 1, DWisdom = 2, ForceMasteries = [Skill(1, 2)], SelectableMasteries = [Skill(39, 1), Skill(41, 1)],
    };

    protected override IEnumerator<Wait> Open(GalleryStage on)
    {
        // Passes on the waits of Enter one by one, so the dialog is shown only after that sequence
        // has run out.
        for (var entering = on.Enter(); entering.MoveNext();) yield return entering.Current;
        on.Stage.Dialogs().Show<LevelupDialog, UserLevelUpGetDialogResponseMessage>(Message);
        yield return Wait.Seconds(0.5);
    }

    /// <summary>
    /// One number serves as both MasteryId and SkillId: Skill(39, 1) is mastery 39 with skill 39 at
    /// level 1.
    /// </summary>
    protected static UserMasteryMessage Skill(int skill, int level) => new() { MasteryId = skill, SkillId = skill, SkillLevel = level };
}

/// <summary>Only numbers have grown.</summary>
public sealed class PlainLevelupGallery : LevelupGallery
{
    public override string Name => "levelup-plain";
    public override bool AlsoLarge => false;
    protected override UserLevelUpGetDialogResponseMessage Message => new() { Level = 13, DialogType = 2, DStrength = 3, DConstitution = 2 };
}

/// <summary>An even level: one skill of all that there are, and everything has grown.</summary>
public sealed class ChoiceLevelupGallery : LevelupGallery
{
    public override string Name => "levelup-choice";
    public override bool AlsoLarge => false;

    protected override UserLevelUpGetDialogResponseMessage Message => new()
    {
        Level = 4, DialogType = 2, DStrength = 3, DConstitution = 2, DDexterity = 1, DReaction = 1, DLuck = 1,
        ForceMasteries = [Skill(39, 2)], SelectableMasteries = [Skill(1, 2), Skill(2, 1), Skill(3, 2), Skill(6, 2), Skill(7, 1), Skill(8, 1)],
    };
}

/// <summary>The player has closed the dialog: the button waits for him.</summary>
public sealed class LevelupButtonGallery : DialogGallery
{
    public override string Name => "levelup-button";

    protected override IEnumerator<Wait> Open(GalleryStage on)
    {
        LevelupButton.Build(LeftBottomMenuScript.Build(on.Stage.Find("Canvas")!));
        yield return Wait.Seconds(0.3);
    }
}
