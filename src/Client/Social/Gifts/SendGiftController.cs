namespace Ostrel.Client.Social;

/// <summary>Lets the player choose a gift for somebody, and sends it.</summary>
public sealed class SendGiftController : Controller
{
    private UserContextMenuData _target = new(0, "");

    protected override void OnStarted()
    {
        On<ShopTabContentResponseMessage>(SHOP_GIFT_CONTENT_RESPONSE, OnGiftContentResponse);
        On<BooleanStringMessage>(SEND_GIFT_RESPONSE, answer =>
        {
            if (!answer.Success) Stage.ShowErrorNotification(answer.Message);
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
        var recipient = _target; // the next gift may be for somebody else
        Stage.Dialogs().Show<SendGiftDialog, SendGiftDialogParams>(new(new(shelf.Items), recipient.Login)).GiftConfirmedEvent +=
            (thing, words) => Send(new SendGiftRequest(recipient.Id, thing, words));
    }
}

public sealed class GiftContentRequest() : BaseRequest(GIFT_CONTENT_REQUEST);

public sealed class SendGiftRequest(int userId, int thingId, string text) : BaseRequest(SEND_GIFT_REQUEST, new SendGiftRequestMessage(userId, thingId, text));
