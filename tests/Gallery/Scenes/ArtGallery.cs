/*
 * Shows the dialog for creating or raising an artefact in several states, and the separate dialog
 * that explains artefacts. ArtKindGallery.Open does the common work: it fills the purse, sets the
 * user, shows the dialog, answers its request for data and then calls Play. Subclasses override
 * Play to bring the dialog to their own state, and ArtPointsGallery passes the handing out of
 * points on to Spend in the same way. The kind has to be chosen before NextStepButton is clicked,
 * and points can be pressed only after that.
 */
using Ostrel.Client.Things;

namespace Ostrel.Tests.Gallery.Scenes;

/// <summary>What shall it be? A kind is chosen.</summary>
public class ArtKindGallery : DialogGallery
{
    public override string Name => "art-kind";
    public override bool AlsoLarge => true;
    protected override string Place => "smithy";
    protected virtual int Operation => ArtefactConsts.OPERATION_CREATE_ART;

    protected override IEnumerator<Wait> Open(GalleryStage on)
    {
        TradeSamples.FillPurse(on);
        on.Get<IUserData>().UserInfo = new() { Level = 12, RpgClass = ERPGClass.MAGE };
        var dialog = on.Stage.Dialogs().ShowCreateArtDialog(Operation);
        // Answers the dialog's request on the spot. The artefact is stored before the panel is
        // shown, so the panel finds it there. The handler is attached before the first
        // ShowCurrentPanel below, so a request raised by that call is answered too.
        dialog.RequestArtInfoEvent += () =>
        {
            dialog.ArtefactInfo = TradeSamples.Artefact(dialog);
            dialog.ShowCurrentPanel();
        };
        dialog.ShowCurrentPanel();
        // Play looks up items and, in some scenes, clicks at fixed points, so the dialog gets time
        // to settle first.
        yield return Wait.Seconds(0.3);
        Play(on, dialog);
        yield return Wait.Seconds(1.5);
    }

    protected virtual void Play(GalleryStage on, CreateArtDialog dialog) => Choose(dialog, EThingSubType.NECKLACE);

    /// <summary>
    /// Single throws if the panel offers the kind twice or not at all, so the scene stops here
    /// instead of showing a wrong choice.
    /// </summary>
    protected static void Choose(CreateArtDialog dialog, EThingSubType kind) =>
        dialog.SelectThingSubtypePanel.Items.Single(item => item.ThingSubtype == kind).Toggle.IsOn = true;
}

/// <summary>Nothing is chosen yet.</summary>
public sealed class ArtStartGallery : ArtKindGallery
{
    public override string Name => "art-start";
    public override bool AlsoLarge => false;
    protected override void Play(GalleryStage on, CreateArtDialog dialog) { }
}

/// <summary>Its points: some are still to be handed out.</summary>
public class ArtPointsGallery : ArtKindGallery
{
    public override string Name => "art-points";

    protected override void Play(GalleryStage on, CreateArtDialog dialog)
    {
        Choose(dialog, EThingSubType.SWORD_ONE_HAND_CUT);
        dialog.NextStepButton.Click();
        Spend(dialog);
    }

    protected virtual void Spend(CreateArtDialog dialog) => Press(dialog, ("Strength", 6), ("Reaction", 3), ("BodyArmor", 9));

    /// <summary>
    /// Clicks the plus button of each named quality the given number of times: ("Strength", 6)
    /// makes six clicks. The name must match exactly one input, or Single throws. The input is
    /// looked up again for each click, so none found before an earlier click is reused.
    /// </summary>
    protected static void Press(CreateArtDialog dialog, params (string Name, int Times)[] keys)
    {
        foreach (var (name, times) in keys)
            for (var i = 0; i < times; i++) dialog.ChangeArtParamsPanel.Inputs.Single(input => input.Quality.Name == name).Input.IncrementButton.Click();
    }
}

/// <summary>What is quickness good for? The pointer rests on it.</summary>
public sealed class ArtHintGallery : ArtPointsGallery
{
    public override string Name => "art-hint";
    public override bool AlsoLarge => false;

    protected override void Spend(CreateArtDialog dialog)
    {
        base.Spend(dialog);
        // The point is fixed, so it has to follow when the layout of the panel changes. Without a
        // hand the pointer is not moved.
        dialog.Stage.Service<GalleryStage>().Hand?.Point(210, 397);
    }
}

/// <summary>An earring has energy, too. All points are spent.</summary>
public sealed class ArtDoneGallery : ArtPointsGallery
{
    public override string Name => "art-done";

    protected override void Play(GalleryStage on, CreateArtDialog dialog)
    {
        Choose(dialog, EThingSubType.EARING);
        dialog.NextStepButton.Click();
        Press(dialog, ("Energy", 1), ("Luck", 2), ("Wisdom", 5), ("AstralMagicProtection", 1), ("Intelligence", 4), ("WhiteMagicProtection", 3));
        // The click comes first so that the field under it can take the text typed next.
        on.Hand?.Click(990, 262);
        on.Hand?.Type(on.Say("Whisper of the Needle", "Шёпот Иглы"));
    }
}

/// <summary>One of the hero's own artefacts is to grow with him.</summary>
public class ArtRaiseGallery : ArtKindGallery
{
    public override string Name => "art-raise";
    protected override int Operation => ArtefactConsts.OPERATION_UPDATE_ART;

    protected override void Play(GalleryStage on, CreateArtDialog dialog)
    {
        // The things must be in the dialog before the click, which is aimed at a fixed point among
        // them.
        dialog.SetInventory(TradeSamples.Artefacts(on));
        on.Hand?.Click(200, 168);
    }
}

/// <summary>It keeps its name and what it has, and gets new points. There are too few crystals.</summary>
public sealed class ArtRaisePointsGallery : ArtRaiseGallery
{
    public override string Name => "art-raise-points";
    public override bool AlsoLarge => false;

    protected override IEnumerator<Wait> Open(GalleryStage on)
    {
        // Calling base.Open only creates the iterator, and its steps run as MoveNext is called.
        // Passing each wait on lets the artefact be picked before the next click.
        for (var choice = base.Open(on); choice.MoveNext();) yield return choice.Current;
        on.Hand?.Click(1066, 626);
        yield return Wait.Seconds(0.4);
    }
}

/// <summary>What artefacts are good for.</summary>
public sealed class ArtInfoGallery : DialogGallery
{
    public override string Name => "art-info";
    protected override string Place => "smithy";

    protected override IEnumerator<Wait> Open(GalleryStage on)
    {
        on.Stage.Dialogs().ShowArtInfoDialog();
        yield break;
    }
}
