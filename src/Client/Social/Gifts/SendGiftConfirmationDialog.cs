/*
 * Asks the player to confirm a gift and to write the words that go with it. SendGiftDialog opens
 * it with the gift's name, picture, price, draft key and answer handler. Build lays out the parts,
 * and InitializeDialog fills in the price and ties the field to its draft. The dialog sends
 * nothing itself: the handler gets the answer and fetches the words through GetText.
 */
namespace Ostrel.Client.Social;

/// <param name="Price">In gold.</param>
/// <param name="Draft">Where its words are kept until it has been sent.</param>
public sealed record SendGiftConfirmationParams(Sprite? Icon, string Gift, float Price, string Draft, Action<EMessageBoxResult> Handler)
    : MessageBoxShowDialogParams("gui.sendgift.caption", Handler, "gui.sendgift.text", [Gift], Icon);

/// <summary>The gift, its price, and a card for a few words.</summary>
public sealed class SendGiftConfirmationDialog : BaseConfirmMessageBox<SendGiftConfirmationParams>
{
    private const float Width = 520, PictureSize = 108, CardHeight = 96;

    private Label _purse = null!;

    public PricePanel PricePanel { get; private set; } = null!;
    public TextField InputField { get; private set; } = null!;

    public static SendGiftConfirmationDialog Build(SceneObject on)
    {
        var skin = on.Skin();
        var dialog = on.Add<SendGiftConfirmationDialog>();
        var inside = on.Box(dialog, Width);
        var gift = inside.Add("Gift");
        (gift.Add<Row>().Spacing, gift.Get<Row>()!.AlignY) = (18, AlignY.Middle);
        dialog.MessageImage = gift.Sign("MessageImage", PictureSize);
        var texts = gift.Add("Texts");
        texts.Add<Column>().Spacing = 12;
        // The texts take the width that the picture leaves, so a long gift name has room to wrap.
        texts.Add<LayoutItem>().ShareOfWidth = 1;
        dialog.ContentText = texts.WriteLong("", skin.Body.At(16), name: "ContentText");
        dialog.PricePanel = texts.Price(skin.Strong.At(20), AlignX.Left);
        dialog.PricePanel.Object.Add<LayoutItem>().PreferredHeight = 30;
        dialog._purse = texts.Write("", skin.Small, name: "PurseText");
        dialog.InputField = inside.Sheet("Card").InkPage(CardHeight, "InputField");
        dialog.InputField.Hint = on.Stage.Text("gui.sendgift.words");
        return dialog;
    }

    /// <summary>
    /// SendGiftDialog calls this from its answer handler after OK, so the field must still hold its
    /// words at that moment.
    /// </summary>
    public string GetText() => InputField.Text;

    protected override void InitializeDialog(SendGiftConfirmationParams dialogParams)
    {
        base.InitializeDialog(dialogParams);
        PricePanel.UpdatePrice(new Cash(Gold: dialogParams.Price));
        // Gets the same sum as the price above; change both together, or the purse line no longer
        // fits the price shown.
        _purse.ShowPurseAfter(new Cash(Gold: dialogParams.Price));
        InputField.Limit = TextLimits.GiftNote;
        // Has to come before SelectAll, which can only select the kept words once they are in the
        // field.
        this.Resolve<Drafts>().Keep(dialogParams.Draft, InputField);
        InputField.SelectAll(); // other words take the place of those for a gift that was never sent
    }

    protected override TextField FirstField => InputField;
}
