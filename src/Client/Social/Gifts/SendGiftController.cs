/*
 * Leads a gift from the choice to the answer of the server. OpenDialog notes the recipient and
 * requests the gifts; their arrival opens the shelf, whose confirmed gift goes out as a request. A
 * refusal shows an error and leaves the shelf open, while success closes it.
 */
namespace Ostrel.Client.Social;

/// <summary>Lets the player choose a gift for another player, and sends it.</summary>
public sealed class SendGiftController : Controller
{
    /// <summary>
    /// Starts with id 0 and an empty name, so it is not null even before the first call of
    /// OpenDialog.
    /// </summary>
    private UserContextMenuData _target = new(0, "");
    private SendGiftDialog? _shelf;

    [Dependency] public Drafts Drafts { get; init; } = null!;

    protected override void OnStarted()
    {
        On<ShopTabContentResponseMessage>(SHOP_GIFT_CONTENT_RESPONSE, OnGiftContentResponse);
        On<BooleanStringMessage>(SEND_GIFT_RESPONSE, answer =>
        {
            if (!answer.Success)
            {
                Stage.ShowErrorNotification(answer.Message);
                return;
            }
            // The words are dropped only after success, so a refused gift can be tried again with
            // the same ones.
            Drafts[SendGiftDialog.DraftFor(_target.Login)] = "";
            _shelf.OrNull()?.Close();
            Stage.ShowSuccessNotification("gui.sendgift.sent", _target.Login);
        });
    }

    /// <summary>Asks for the shelf of gifts.</summary>
    public void OpenDialog(UserContextMenuData recipient)
    {
        _target = recipient;
        SendAndWait(new GiftContentRequest(), SHOP_GIFT_CONTENT_RESPONSE);
    }

    private void OnGiftContentResponse(ShopTabContentResponseMessage shelf)
    {
        var recipient = _target; // the target may change before the answer comes
        _shelf = Stage.Dialogs().Show<SendGiftDialog, SendGiftDialogParams>(new(new(shelf.Items), recipient.Login));
        _shelf.GiftConfirmedEvent += (thing, words) => SendAndWait(new SendGiftRequest(recipient.Id, thing, words), SEND_GIFT_RESPONSE);
    }
}

public sealed class GiftContentRequest() : BaseRequest(GIFT_CONTENT_REQUEST);

public sealed class SendGiftRequest(int userId, int thingId, string text) : BaseRequest(SEND_GIFT_REQUEST, new SendGiftRequestMessage(userId, thingId, text));
