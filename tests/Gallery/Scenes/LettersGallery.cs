/*
 * Opens the post's dialogs in different states: filled in, empty, a herald's message, and a letter
 * on its way. What a dialog depends on, such as the purse or the player, is set up before it
 * opens, and its fields are filled after a short wait. The scenes don't send anything through the
 * dialog's button.
 */
using Ostrel.Client.Social;

namespace Ostrel.Tests.Gallery.Scenes;

/// <summary>A letter that is nearly ready.</summary>
public sealed class PostGallery : DialogGallery
{
    public override string Name => "post";

    protected override IEnumerator<Wait> Open(GalleryStage on)
    {
        // The purse is filled first, so the dialog finds money for the postage when it opens.
        TradeSamples.FillPurse(on);
        var letter = on.Stage.Dialogs().ShowOfflineMessageDialog();
        yield return Wait.Seconds(0.3);
        letter.LoginInputField.Text = on.Say("Grom", "Гром");
        letter.MessageInputField.Text = on.Say(
            "Dear Grom,\nthe door has arrived. It is larger than the house. We have decided to keep the door.\nYours, Ratibor",
            "Дорогой Гром!\nДверь привезли. Она больше дома. Решили оставить дверь.\nТвой Ратибор");
    }
}

/// <summary>Nothing has been written yet: the button says what is missing.</summary>
public sealed class EmptyPostGallery : DialogGallery
{
    public override string Name => "post-empty";

    protected override IEnumerator<Wait> Open(GalleryStage on)
    {
        on.Stage.Dialogs().ShowOfflineMessageDialog();
        yield return Wait.Seconds(0.3);
        // Only rests on the button and doesn't click. The longer wait afterwards lets the
        // explanation open.
        on.Hand?.Point(700, 540);
        yield return Wait.Seconds(0.7);
    }
}

/// <summary>What the herald will cry out.</summary>
public sealed class HeraldGallery : DialogGallery
{
    public override string Name => "post-herald";

    protected override IEnumerator<Wait> Open(GalleryStage on)
    {
        // The dialog is opened in a player's name, so there has to be one before it is made.
        on.BeSomebody();
        TradeSamples.FillPurse(on);
        var dialog = on.Stage.Dialogs().ShowGlobalMessageDialog();
        yield return Wait.Seconds(0.3);
        dialog.MessageInputField.Text = on.Say("Whoever took my hat: it bites.", "Кто взял мою шапку: она кусается.");
    }
}

/// <summary>The post has just taken a letter.</summary>
public sealed class SentPostGallery : DialogGallery
{
    public override string Name => "post-sent";
    public override bool HasWords => false;

    protected override IEnumerator<Wait> Open(GalleryStage on)
    {
        var letter = on.Stage.Dialogs().ShowOfflineMessageDialog();
        yield return Wait.Seconds(0.5);
        // The wait above runs at normal speed, so the letter has opened before it leaves.
        letter.FlyAway();
        // Slowed to a tenth only after the flight has begun, so that the picture catches the
        // letter on its way. Set earlier, it would also stretch the opening.
        on.Stage.Time.Scale = 0.1f;
    }
}
