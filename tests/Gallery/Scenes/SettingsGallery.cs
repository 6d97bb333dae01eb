/*
 * Shows the settings during a game and before signing in, and the letter form that opens over
 * them. Two scenes show the dialog directly with the status Logged; FirstSettingsGallery plays the
 * sign-in scene first and then asks SetupDialogController to open it.
 */
using Ostrel.Client.Entry;
using Ostrel.Client.Settings;

namespace Ostrel.Tests.Gallery.Scenes;

/// <summary>The settings during a game. The mouse rests on the button that writes to the support.</summary>
public sealed class SettingsGallery : DialogGallery
{
    public override string Name => "settings";
    public override bool AlsoLarge => true;

    protected override IEnumerator<Wait> Open(GalleryStage on)
    {
        // ShowAttached takes a mask of networks: here Google alone, in FeedbackGallery 0 for none.
        on.Stage.Dialogs().Show<SetupDialog, SetupDialogParams>(new(ESetupDialogStatus.Logged))
            .ShowAttached(ESocialNetworkExtention.GetMaskBySocialNetwork(ESocialNetwork.GOOGLE));
        yield return Wait.Seconds(0.3);
        on.Hand?.Point(510, 564);
        yield return Wait.Seconds(1);
    }
}

/// <summary>The settings before signing in.</summary>
public sealed class FirstSettingsGallery : SignInGallery
{
    public override string Name => "settings-first";
    public override bool AlsoLarge => false;

    protected override IEnumerator<Wait> Show(GalleryStage on)
    {
        // The base steps run only as they are drawn from, so each of their waits is handed on
        // before the settings open on top.
        for (var steps = base.Show(on); steps.MoveNext();) yield return steps.Current;
        on.Get<SetupDialogController>().ShowSetupDialog();
        yield return Wait.Seconds(0.5);
    }
}

/// <summary>A letter to the support.</summary>
public sealed class FeedbackGallery : DialogGallery
{
    public override string Name => "feedback";

    protected override IEnumerator<Wait> Open(GalleryStage on)
    {
        on.Stage.Dialogs().Show<SetupDialog, SetupDialogParams>(new(ESetupDialogStatus.Logged)).ShowAttached(0);
        yield return Wait.Seconds(0.3);
        on.Stage.Dialogs().ShowFeedbackFormDialog(_ => { });
        // The words are typed by the hand and not set on the form, so the form has to be open
        // before the typing starts.
        yield return Wait.Seconds(0.3);
        on.Hand?.Type(on.Say("The lost caravan walks in circles, as it should. But since this morning it walks backwards.",
            "Пропавший караван ходит кругами, как ему и положено. Но с сегодняшнего утра он ходит задом наперёд."));
    }
}
