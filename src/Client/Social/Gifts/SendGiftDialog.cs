using Ostrel.Client.Things;

namespace Ostrel.Client.Social;

/// <param name="Recipient">The name of the player who gets the gift.</param>
public sealed record SendGiftDialogParams(ListWrapper<ShopItemMessage> Gifts, string Recipient);

/// <summary>
/// The shelf of gifts. A click asks for a few words to go with the gift; until they are written, the shelf can't be closed. It stays open
/// until the gift is sent, so the choice and the words aren't lost when gold is missing.
/// </summary>
public sealed class SendGiftDialog : BaseModalDialogWithCloseButton<SendGiftDialogParams>
{
    private const float BesideTitle = 170;

    private Label _caption = null!;

    /// <summary>Where words for this recipient are kept.</summary>
    private string _draft = "";

    public Grid<ShopItemMessage> Grid { get; private set; } = null!;
    public bool CanClose { get; private set; } = true;

    /// <summary>Told the thing and the words that go with it.</summary>
    public event Action<int, string>? GiftConfirmedEvent;

    public static SendGiftDialog Build(SceneObject on)
    {
        var dialog = on.Add<SendGiftDialog>();
        on.Rect().Fill();
        DialogGround.AddTo(on);
        var frame = on.Window("");
        frame.Object.Rect().Middle(SendGiftItemRenderer.Size.X * 4 + 3 * 10 + 18 + 48, 490);
        (dialog.CloseButton, dialog._caption) = (frame.Close, frame.Title);
        frame.Object.Build("Purse", UserCurrencyPanel.BuildMoney).Rect().UpperLeft(on.Skin().Wide - 2, 13, BesideTitle, 34);
        frame.Title.Rect().AlongTop(44, top: 8, left: BesideTitle, right: BesideTitle);
        dialog.Grid = frame.Inside.Grid(SendGiftItemRenderer.Size, new(10), SendGiftItemRenderer.Build);
        return dialog;
    }

    public static string DraftFor(string recipient) => $"gift for {recipient}";

    public override void Close()
    {
        if (CanClose) base.Close();
    }

    protected override void InitializeDialog(SendGiftDialogParams dialogParams)
    {
        _draft = DraftFor(dialogParams.Recipient);
        _caption.Text = this.Text("gui.sendgift.shelf", Markup.Escape(dialogParams.Recipient));
        Grid.DataProvider = dialogParams.Gifts;
        Grid.OnItemClick += Ask;
    }

    protected override bool IsAutoCloseDialog() => true;

    private void Ask(IItemRenderer<ShopItemMessage> cell)
    {
        var thing = cell.Data!.ThingInfo!;
        SendGiftConfirmationDialog box = null!;
        CanClose = false;
        box = Stage.Dialogs().Show<SendGiftConfirmationDialog, SendGiftConfirmationParams>(
            new(((SendGiftItemRenderer)cell).GetSprite(), thing.Name ?? "", cell.Data.Price?.Gold ?? 0, _draft, Answer), ECanvasType.MessageBox);

        void Answer(EMessageBoxResult answer)
        {
            CanClose = true;
            if (answer == EMessageBoxResult.MB_OK) GiftConfirmedEvent?.Invoke(thing.ThingId, box.GetText());
        }
    }
}
