/*
 * Opens the dialog for sending a gift with goods made from the table of things, and in a second
 * scene goes on to choose one and write a note. The second scene runs the first one's steps before
 * its own, so its click meets a dialog that is already open.
 */
using Ostrel.Client.Social;
using Ostrel.Server;

namespace Ostrel.Tests.Gallery.Scenes;

/// <summary>What can be given to a friend.</summary>
public class GiftsGallery : DialogGallery
{
    public override string Name => "gifts";

    protected override IEnumerator<Wait> Open(GalleryStage on)
    {
        // Things with an empty gold column are left out before the price is read as a number. The
        // query is lazy and runs once, when the list for the dialog is built.
        var gifts = Tables.Read()["things"].Rows.Where(static thing => thing["gold"] != "").Select(thing => new ShopItemMessage
        {
            ThingInfo = new() { ThingId = thing.Id, Name = ThingSamples.Say(on, thing, "name"), Image = thing.Key }, Price = new() { Gold = (float)thing.Decimal("gold") },
        });
        on.Stage.Dialogs().Show<SendGiftDialog, SendGiftDialogParams>(new(new([.. gifts]), on.Say("Alda", "Алда")));
        yield return Wait.Seconds(0.4);
    }
}

/// <summary>A few words to go with it.</summary>
public sealed class GiftWordsGallery : GiftsGallery
{
    public override string Name => "gifts-words";

    protected override IEnumerator<Wait> Open(GalleryStage on)
    {
        for (var open = base.Open(on); open.MoveNext();) yield return open.Current;
        // The position has to match the dialog's layout. Without a Hand, both the click and the
        // typing are skipped and the scene looks like its base.
        on.Hand?.Click(560, 260);
        yield return Wait.Seconds(0.5);
        on.Hand?.Type(on.Say("It can be eaten, I think.", "Это, кажется, съедобно."));
    }
}
