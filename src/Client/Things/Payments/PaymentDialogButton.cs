/*
 * Shows one offer as a card and turns a press on it into an event with the kind and number of the
 * offer. Build puts the parts together once and leaves them empty; Init then fills them from a
 * message, as often as new data comes, and Clear empties the place again. A press goes through
 * Buy, which asks the player first unless gold is bought, and only then raises the event. The card
 * sends nothing itself: PaymentsDialog passes the event on. PaymentLayout builds the line of icon
 * and number that the amount and the price share.
 */
using System.Globalization;

namespace Ostrel.Client.Things;

/// <summary>One offer: a heap of money or some days of premium, and what it costs. All of it can be pressed.</summary>
public sealed class PaymentDialogButton : Component
{
    public const float Width = 206, Height = 326;

    /// <summary>
    /// The scale from which the picture of a newly shown offer springs up to its full size.
    /// </summary>
    private const float SmallAtFirst = 0.75f;

    /// <summary>
    /// Holds all that belongs to an offer, while the pressable body stays outside of it. Its Active
    /// flag is also the only record of whether the place has an offer.
    /// </summary>
    private SceneObject _filled = null!;
    private EPaymentDialogType _type;
    private PaymentDialogButtonMessage _offer = new();

    public int Id { get; private set; }

    /// <summary>False for a place without an offer.</summary>
    public bool IsOffered => _filled.Active;

    public Button Button { get; private set; } = null!;
    public Picture MarketingBuyImage { get; private set; } = null!;
    public Picture AmountCurrencyImage { get; private set; } = null!;
    public Label AmountText { get; private set; } = null!;
    public Picture PriceCurrencyImage { get; private set; } = null!;
    public Label PriceText { get; private set; } = null!;
    public Picture Bonus { get; private set; } = null!;
    public Label BonusText { get; private set; } = null!;
    public Picture Popular { get; private set; } = null!;
    public SceneObject ActionWrapper { get; private set; } = null!;

    /// <summary>Says how much is missing in the purse.</summary>
    public Label MissingText { get; private set; } = null!;

    /// <summary>Raised when the player buys the offer, after a question where it costs something.</summary>
    public event Action<EPaymentDialogType, int>? OnPaymentButtonClickEvent;

    /// <summary>
    /// The price in the player's own money. It is empty for gold, which is paid with real money,
    /// and a price that the server left out counts as 0.
    /// </summary>
    private Cash Price => _type.PaidWith() switch
    {
        ECurrencyType.Gold => new(Gold: _offer.Price ?? 0),
        ECurrencyType.Artcrystal => new(ArtCrystals: _offer.Price ?? 0),
        _ => new(),
    };

    public static PaymentDialogButton Build(SceneObject on)
    {
        var (offer, skin) = (on.Add<PaymentDialogButton>(), on.Skin());
        var body = on.Add<Picture>();
        offer.Button = on.Add<Button>();
        offer.Button.Wear(body, skin.Looks.Button(Role.Secondary));
        on.Add<ButtonClickSound>();
        var filled = offer._filled = on.Add("Offer");
        filled.Rect().Fill();
        var light = filled.Spread("glow", "Light");
        light.Colour = skin.Tone("sunlight").Fade(0.34f);
        light.Rect().Upper(4, 190, 150);
        offer.MarketingBuyImage = filled.Show(null, "MarketingBuyImage");
        offer.MarketingBuyImage.KeepsShape = true;
        offer.MarketingBuyImage.Rect().Upper(24, 156, 112);
        (offer.AmountCurrencyImage, offer.AmountText) = PaymentLayout.Amount(filled, top: 146, skin.Strong.At(30).In(skin.Ivory), icon: 32);
        offer.AddMarks(filled, skin);
        offer.AddPrice(filled, skin);
        return offer;
    }

    public void Init(EPaymentDialogType dialogType, PaymentDialogButtonMessage button)
    {
        // Has to be worked out before the next lines overwrite Id, _type and the Active flag
        // behind IsOffered. The same offer filled in again, for example when store prices arrive,
        // compares equal and skips the animation; a place that was cleared counts as new.
        var isAsBefore = (Id, _type, IsOffered) == (button.ButtonId, dialogType, true);
        (Id, _type, _offer) = (button.ButtonId, dialogType, button);
        _filled.Active = true;
        // Offers for gold or crystals can always be pressed. A pack paid with real money needs a
        // price text, so without StrPrice it stays visible but can't be pressed, and says that it
        // isn't sold today.
        Button.Usable = dialogType.PaidWith() is not null || !string.IsNullOrEmpty(button.StrPrice);
        Button.Object.Explain(Button.Usable ? null : "gui.payment_dialog.not_today.help");
        var atlases = this.Resolve<AtlasUtils>();
        MarketingBuyImage.Sprite = atlases.GetPaymentDialogTopImage(dialogType, button.ButtonId);
        // AmountOf reads _type, so this has to come after the assignment above. 10000 gold becomes
        // "10,000", while premium gets the number and the fitting word for days.
        AmountText.Text = AmountOf(button.Amount);
        Show(AmountCurrencyImage, dialogType.Bought());
        // Three cases: the note that it isn't sold today, the store's own text for real money, or
        // the bare number, beside which the next line puts the icon of the currency.
        PriceText.Text = !Button.Usable ? this.Text("gui.payment_dialog.not_today") : dialogType.PaidWith() is null ? button.StrPrice! : $"{button.Price}";
        Show(PriceCurrencyImage, dialogType.PaidWith());
        Bonus.Object.Active = button.Bonus is not null;
        // Without a bonus this writes "+0", which isn't seen because the flag has just been
        // switched off.
        BonusText.Text = $"+{Grouped(button.Bonus ?? 0)}";
        ActionWrapper.Active = button.Action is not null;
        Popular.Object.Active = button.Popular is not null;
        MissingText.ShowPurseAfter(Price, onlyWhatIsMissing: true); // it can be pressed all the same: the way then leads to where the missing money is sold
        if (isAsBefore) return;
        // Set back to 0.75 first, so that the picture has something to grow from.
        MarketingBuyImage.Transform.LocalScale = new(SmallAtFirst);
        MarketingBuyImage.Object.ScaleTo(1, 0.3f).With(Ease.Spring);

        void Show(Picture picture, ECurrencyType? currency)
        {
            picture.Object.Active = currency is not null;
            if (currency is { } known) picture.Sprite = atlases.GetCurrency(known);
        }
    }

    /// <summary>
    /// Switches off both, since the button sits outside of the filled part and would otherwise
    /// still take a press. IsOffered turns false, by which the dialog knows to hide the card. Id
    /// and the old offer remain until the next Init.
    /// </summary>
    public void Clear() => _filled.Active = Button.Usable = false;

    protected override void OnCreated() => Button.Clicked += Buy;

    /// <summary>
    /// Gold goes on without a question here, because the store outside of the game takes over.
    /// Premium has a dialog of its own, and silver and crystals share a question about the price.
    /// All three ways end in FirePaymentButtonClickEvent.
    /// </summary>
    private void Buy()
    {
        if (_type == EPaymentDialogType.DIALOG_TYPE_GOLD) FirePaymentButtonClickEvent();
        else if (_type == EPaymentDialogType.DIALOG_TYPE_PREMIUM) Stage.Dialogs().ShowBuyPremiumDialog(AmountText.Text, Price, FirePaymentButtonClickEvent);
        else
        {
            // Whatever isn't gold, premium or silver gets the texts for crystals, so a new kind of
            // offer needs a case of its own here.
            var text = $"messages.paymentsystem.confirm.{(_type == EPaymentDialogType.DIALOG_TYPE_TALLS ? "talls" : "crystals")}";
            Stage.Dialogs().ShowPriceConfirmMessageBox($"{text}.caption", MarketingBuyImage.Sprite,
                answer => { if (answer == EMessageBoxResult.MB_OK) FirePaymentButtonClickEvent(); }, Price, $"{text}.message", _offer.Amount);
        }
    }

    private void FirePaymentButtonClickEvent() => OnPaymentButtonClickEvent?.Invoke(_type, Id);

    /// <summary>
    /// The word for days depends on the number, so it is looked up through Declination instead of
    /// standing fixed in a text.
    /// </summary>
    private string AmountOf(int amount) => _type != EPaymentDialogType.DIALOG_TYPE_PREMIUM ? Grouped(amount)
        : $"{amount} {this.Resolve<ResourceStrings>().Declination(amount, "declination.day")}";

    /// <summary>"10,000"</summary>
    private static string Grouped(int amount) => amount.ToString("#,0", CultureInfo.InvariantCulture);

    /// <summary>
    /// Builds the bonus flag, the popular mark and the action banner once. Which of them are seen
    /// is decided by Init each time, from the fields of the offer that are not null.
    /// </summary>
    private void AddMarks(SceneObject on, Skin skin)
    {
        var atlases = on.Stage.Resolve<AtlasUtils>();
        Bonus = on.Show(atlases.GetPaymentDialogSprite("bonusFlagFon"), "Bonus");
        Bonus.KeepsShape = false;
        Bonus.Rect().Upper(190, 150, 34);
        var words = Bonus.Object.Add("Words").Add<Row>();
        words.Rect().Fill(new Edges(4, 0, 22, 0)); // without the tail of the flag
        (words.Spacing, words.AlignX, words.AlignY) = (5, AlignX.Middle, AlignY.Middle);
        words.Object.Write(on.Stage.Text("messages.paymentsystem.bonus"), skin.Strong.At(13), name: "BonusLabelText");
        BonusText = words.Object.Write("", skin.Strong.At(15), name: "BonusText");
        Popular = on.Show(atlases.GetPaymentDialogSprite("bestSeller"), "Popular");
        Popular.KeepsShape = false;
        Popular.Rect().UpperLeft(-7, 12, 104, 30);
        Popular.Object.Write(on.Stage.Text("messages.paymentsystem.popular"), skin.Strong.At(13), AlignX.Middle, "PopularText").Rect().Fill(new Edges(4, 0, 16, 0)); // without the tail
        ActionWrapper = on.Surface("danger", "ActionWrapperImage");
        // The banner lies over the card, so it must not catch the press meant for the button
        // below.
        ActionWrapper.Get<Picture>()!.TakesInput = false;
        ActionWrapper.Rect().Upper(-13, 138, 28);
        ActionWrapper.Write(on.Stage.Text("messages.paymentsystem.action"), skin.Strong.At(14), AlignX.Middle, "ActionText").Rect().Fill(new Edges(6, 0));
    }

    private void AddPrice(SceneObject on, Skin skin)
    {
        const float margin = 13;
        MissingText = on.Write("", skin.Body.At(13).In(skin.Bad), AlignX.Middle, "MissingText");
        MissingText.Rect().AlongBottom(20, 62, margin, margin);
        var button = on.Add("Price").Add<Picture>();
        // The plate only looks like a button. It takes no input, so that a press on it reaches the
        // card's one button.
        button.TakesInput = false;
        button.Rect().AlongBottom(skin.ButtonHeight, margin, margin, margin);
        // The card's button now dresses the plate as well as the body, and further down the
        // letters of the price, so all of them follow its state.
        Button.Wear(button, skin.Looks.Button(Role.Primary));
        var letters = skin.Letters("button").At(18);
        (PriceCurrencyImage, PriceText) = PaymentLayout.Amount(button.Object, top: 0, letters, icon: 26);
        // The parent is the row that PaymentLayout made, 40 high and at the top. Filling the plate
        // with it brings the price to the middle of the plate.
        PriceText.Object.Parent!.Rect().Fill();
        Button.Wear(PriceText, skin.Looks.ButtonLetters(Role.Primary, letters));
    }
}

/// <summary>
/// Builds the line once for the heap of money and once for its price. Icon and text come back
/// empty, and the caller keeps them to fill them later.
/// </summary>
internal static class PaymentLayout
{
    /// <summary>A picture of money and a number, in the middle of a line.</summary>
    public static (Picture Icon, Label Text) Amount(SceneObject on, float top, TextStyle letters, float icon)
    {
        const float height = 40;
        var row = on.Add("Amount").Add<Row>();
        row.Rect().AlongTop(height, top);
        (row.Spacing, row.AlignX, row.AlignY, row.StretchesAcross) = (7, AlignX.Middle, AlignY.Middle, false);
        var picture = row.Object.Show(null, "Icon");
        picture.KeepsShape = true;
        picture.Rect().Size = new(icon);
        return (picture, row.Object.Write("", letters, name: "Value"));
    }
}
