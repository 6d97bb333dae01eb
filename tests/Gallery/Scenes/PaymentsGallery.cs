/*
 * Shows the dialogs around paying, with offers and sums written here. PaymentsGallery fills the
 * purse, shows the dialog for Type and hands it Offers; most variants override just these two.
 * ConfirmPaymentGallery runs the same steps and then presses a button. The galleries for buying
 * premium, for thanks and for missing money do not use that path: each opens its own box with a
 * single call.
 */
using Ostrel.Client.Things;

namespace Ostrel.Tests.Gallery.Scenes;

/// <summary>Packs of gold, for play money.</summary>
public class PaymentsGallery : DialogGallery
{
    public override string Name => "payments";
    /// <summary>
    /// Follows Type, so the silver and premium galleries are left out without an override.
    /// SoldOutGallery keeps the gold type and therefore has to say no itself.
    /// </summary>
    public override bool AlsoLarge => Type == EPaymentDialogType.DIALOG_TYPE_GOLD;
    protected virtual EPaymentDialogType Type => EPaymentDialogType.DIALOG_TYPE_GOLD;

    protected override IEnumerator<Wait> Open(GalleryStage on)
    {
        on.Get<IUserData>().Cash.Assign(1860, 12, 30, 0, 0, 0);
        var dialog = on.Stage.Dialogs().Show<PaymentsDialog, EPaymentDialogType>(Type);
        // The offers come in a call of their own, after the dialog is shown. A null goes the same
        // way and stands for prices that are not known yet.
        dialog.UpdateView(Type, Offers(on));
        yield return Wait.Seconds(0.3);
    }

    /// <summary>
    /// Only an override that really returns null needs the nullable type; the others narrow it to
    /// an array that is there.
    /// </summary>
    protected virtual PaymentDialogButtonMessage[]? Offers(GalleryStage on) =>
    [
        new() { ButtonId = 1, Amount = 10, StrPrice = Price(on, 99) },
        new() { ButtonId = 2, Amount = 55, Bonus = 5, StrPrice = Price(on, 499) },
        new() { ButtonId = 3, Amount = 120, Bonus = 20, Popular = true, StrPrice = Price(on, 999) },
        new() { ButtonId = 4, Amount = 400, Bonus = 100, Action = true, StrPrice = Price(on, 2999) },
    ];

    /// <summary>
    /// The price is given in hundredths for dollars but in whole roubles: 499 becomes 4.99 USD or
    /// 499 RUB. As a decimal it is divided exactly.
    /// </summary>
    private static string Price(GalleryStage on, decimal price) => on.Get<ResourceStrings>().PaymentToString(on.Russian ? price : price / 100, on.Russian ? "RUB" : "USD");
}

/// <summary>Only the smallest pack is to be had today.</summary>
public sealed class SoldOutGallery : PaymentsGallery
{
    public override string Name => "payments-sold-out";
    public override bool AlsoLarge => false;

    /// <summary>
    /// Only the first offer has a StrPrice; the others leave it unset, and that is the whole
    /// difference between them and a pack on sale. The price is fixed text, so it is the same in
    /// both languages.
    /// </summary>
    protected override PaymentDialogButtonMessage[] Offers(GalleryStage on) =>
        [new() { ButtonId = 1, Amount = 1, StrPrice = "0.99 USD" }, new() { ButtonId = 2, Amount = 5 }, new() { ButtonId = 3, Amount = 20 }, new() { ButtonId = 4, Amount = 50 }];
}

/// <summary>Silver for gold. There are only three offers, and the purse is too small for the last.</summary>
public class SilverGallery : PaymentsGallery
{
    public override string Name => "payments-silver";
    protected override EPaymentDialogType Type => EPaymentDialogType.DIALOG_TYPE_TALLS;

    /// <summary>
    /// These offers cost game money, so they carry a number in Price and leave StrPrice unset; no
    /// currency text is made for them.
    /// </summary>
    protected override PaymentDialogButtonMessage[] Offers(GalleryStage on) =>
    [
        new() { ButtonId = 1, Amount = 200, Price = 2 }, new() { ButtonId = 2, Amount = 1100, Price = 10, Popular = true }, new() { ButtonId = 3, Amount = 5000, Bonus = 1000, Price = 45 },
    ];
}

public sealed class PremiumGallery : PaymentsGallery
{
    public override string Name => "payments-premium";
    protected override EPaymentDialogType Type => EPaymentDialogType.DIALOG_TYPE_PREMIUM;

    protected override PaymentDialogButtonMessage[] Offers(GalleryStage on) =>
        [new() { ButtonId = 1, Amount = 3, Price = 5 }, new() { ButtonId = 2, Amount = 10, Price = 12, Popular = true }, new() { ButtonId = 3, Amount = 30, Price = 30, Action = true }];
}

/// <summary>The store has not told its prices yet.</summary>
public sealed class WaitingPaymentsGallery : PaymentsGallery
{
    public override string Name => "payments-waiting";
    protected override PaymentDialogButtonMessage[]? Offers(GalleryStage on) => null;
}

public sealed class BuyPremiumGallery : DialogGallery
{
    public override string Name => "premium";

    protected override IEnumerator<Wait> Open(GalleryStage on)
    {
        on.Stage.Dialogs().ShowBuyPremiumDialog(on.Say("10 days", "10 дней"), new(ArtCrystals: 12), () => { });
        // Nothing is waited for, but the method needs a yield to be an iterator. The box is
        // therefore shown when the first step is asked for, not when Open is called.
        yield break;
    }
}

/// <summary>Thanks for a payment that was none.</summary>
public sealed class PaidGallery : DialogGallery
{
    public override string Name => "payments-done";

    protected override IEnumerator<Wait> Open(GalleryStage on)
    {
        on.Stage.Dialogs().ShowPaymentSuccess(new() { Result = new() { Success = true }, PaymentDialogType = (int)EPaymentDialogType.DIALOG_TYPE_GOLD, Amount = 140, Sandbox = true });
        yield break;
    }
}

/// <summary>Something costs more than there is, and the box knows where there is more.</summary>
public sealed class MissingMoneyGallery : DialogGallery
{
    public override string Name => "payments-short";

    protected override IEnumerator<Wait> Open(GalleryStage on)
    {
        // The missing sum is not whole, so the box has to cope with a fraction. The callback does
        // nothing.
        on.Stage.Dialogs().ShowInsufficientCash(new() { Currency = (int)ECurrencyType.Gold, InsufficientCash = 7.5f }, _ => { });
        yield break;
    }
}

/// <summary>The player has chosen, and is asked once more.</summary>
public sealed class ConfirmPaymentGallery : SilverGallery
{
    public override string Name => "payments-sure";

    protected override IEnumerator<Wait> Open(GalleryStage on)
    {
        // Runs the steps of the silver dialog to their end, for the button does not exist before
        // the offers are in.
        for (var before = base.Open(on); before.MoveNext();) yield return before.Current;
        // The button is found by the name of its object; if the dialog names its buttons
        // otherwise, this line throws.
        on.Stage.Find("PaymentDialogButton2")!.Get<Button>()!.Click();
    }
}
