/*
 * Shows message boxes: an error, one box over another, a choice from a list, an amount to type and
 * a price to confirm. Each Open runs as a series of steps and yields a wait wherever the stage
 * needs time before the next one. PriceWaitGallery also enters the world first and calls Prepare
 * just before its box opens, and PriceGallery overrides that step to reach the other outcome.
 */
using Ostrel.Engine.Input;

namespace Ostrel.Tests.Gallery.Scenes;

/// <summary>Something that didn't work.</summary>
public sealed class BoxesGallery : DialogGallery
{
    public override string Name => "boxes";
    public override bool AlsoLarge => true;

    protected override IEnumerator<Wait> Open(GalleryStage on)
    {
        on.Stage.Dialogs().ShowErrorMessageBox("troop.error.invitation.4");
        // Nothing has to be waited for, but the method needs a yield to be an iterator at all.
        yield break;
    }
}

/// <summary>A box with a long text. The box below, which asked first, waits.</summary>
public sealed class LongBoxGallery : DialogGallery
{
    public override string Name => "boxes-long";

    protected override IEnumerator<Wait> Open(GalleryStage on)
    {
        on.Stage.Dialogs().ShowConfirmMessageBox("messages.shop.buy_confirm", null, "messages.shop.buy_canuse_item_confirm_msg");
        // The pause lets the first box come up before the second is laid over it.
        yield return Wait.Seconds(0.3);
        on.Stage.Dialogs().ShowMessageBox("admin.message.caption", null, null, on.Say(
            "Tonight the town hall gets a new roof. From midnight until the roosters wake, nobody can enter the world. Whoever is in a fight then should win it quickly, and whoever is in the tavern should pay first. The roofers ask you not to leave ladders where they were not.",
            "Сегодня ночью у ратуши будет новая крыша. С полуночи и до первых петухов войти в мир нельзя. Кто в это время дерётся, пусть побеждает побыстрее, а кто сидит в трактире, пусть сперва расплатится. Кровельщики просят не оставлять лестниц там, где их не было."));
    }
}

/// <summary>One of several people, with the list open.</summary>
public sealed class ChoiceGallery : DialogGallery
{
    public override string Name => "boxes-choice";
    protected override string Place => "magic_tower";

    protected override IEnumerator<Wait> Open(GalleryStage on)
    {
        // The callback does nothing, so a choice made here has no effect beyond the box.
        on.Stage.Dialogs().ShowConfirmMessageBoxWithDropDown("things.actions.clantreasurygive", (_, _) => { },
            [new(9004, on.Say("Neleya", "Нелея")), new(9002, on.Say("Grom", "Гром"))], "things.actions.clantreasurygive.recipient_promt");
        yield break;
    }
}

/// <summary>An amount that can't be read: the box stays, and a toast says why.</summary>
public sealed class AmountGallery : DialogGallery
{
    public override string Name => "boxes-amount";
    protected override string Place => "smithy";

    protected override IEnumerator<Wait> Open(GalleryStage on)
    {
        on.Stage.Dialogs().ShowConfirmMessageBoxWithCurrencyInput(
            "messages.clantreasury.clandotation.caption", ECurrencyType.Talls, (_, _) => { }, "messages.clantreasury.clandotation.promt");
        // No click precedes the typing, so the scene relies on the box having given its input the
        // focus by the end of this wait.
        yield return Wait.Seconds(0.3);
        on.Hand?.Type("1,500");
        on.Hand?.Push(Key.Enter);
    }
}

/// <summary>The server is still counting: only the way back is open.</summary>
public class PriceWaitGallery : DialogGallery
{
    public override string Name => "price-wait";
    protected override string Place => "smithy";

    protected override IEnumerator<Wait> Open(GalleryStage on)
    {
        // All steps of entering are passed on before Prepare runs, so what Prepare sets, such as
        // the cash, comes after anything that entering does to the user data.
        for (var enter = on.Enter(); enter.MoveNext();) yield return enter.Current;
        Prepare(on);
        on.Stage.Dialogs().ShowPriceConfirmMessageBox("messages.blacksmith.thingsrepair", null, null, EPriceKey.FullyRepartition, "messages.blacksmith.repairallthingsconfirm");
    }

    /// <summary>
    /// Leaves the price request without an answer, which keeps the box waiting. It has to happen
    /// before the box opens.
    /// </summary>
    protected virtual void Prepare(GalleryStage on) => on.World.Trouble.Ignore(BaseRequest.SYSTEM_PRICE_REQUEST);
}

/// <summary>The price has come.</summary>
public sealed class PriceGallery : PriceWaitGallery
{
    public override string Name => "price";
    /// <summary>
    /// The base method is not called, so the price request is not ignored and can be answered. The
    /// cash is set before the box opens.
    /// </summary>
    protected override void Prepare(GalleryStage on) => on.Get<IUserData>().Cash.Talls = 1860;
}
