namespace Ostrel.Client.Social;

/// <summary>Sends a letter, once the player has agreed to its price. A refused one can be changed and sent again.</summary>
public sealed class OfflineMessageController : Controller
{
    private const string Texts = "dialogs.offlinemessage.";

    private OfflineMessageDialog? _dialog;

    protected override void OnStarted()
    {
        On<SingleIntMessage>(OFFLINE_MESSAGE_COST_RESPONSE, OnMessageCostResponse);
        On<BooleanStringMessage>(OFFLINE_MESSAGE_RESPONSE, OnSendMessageResponse);
    }

    public void SendMessage()
    {
        var dialog = _dialog = Stage.Dialogs().ShowOfflineMessageDialog();
        dialog.SendMessageEvent += () => SendAndWait(new OfflineMessageCostRequest(dialog.Login), OFFLINE_MESSAGE_COST_RESPONSE, OFFLINE_MESSAGE_RESPONSE);
        dialog.InfoEvent += login => Stage.ResolveController<UserInfoWindowController>()?.ShowUserInfoDialog(0, login);
    }

    /// <summary>The price comes in hundredths of gold.</summary>
    private void OnMessageCostResponse(SingleIntMessage price)
    {
        if (!_dialog.IsAlive()) return;
        if (price.Value == 0) SendAndWait(Letter(), OFFLINE_MESSAGE_RESPONSE);
        else Stage.Dialogs().ShowPriceConfirmMessageBox(Texts + "caption", null, answer =>
        {
            if (answer == EMessageBoxResult.MB_OK && _dialog.IsAlive()) SendAndWait(Letter(), OFFLINE_MESSAGE_RESPONSE);
        }, new Cash(Gold: price.Value / 100f), Texts + "confirm");
    }

    private OfflineMessageRequest Letter() => new(_dialog!.Login, _dialog.Message);

    private void OnSendMessageResponse(BooleanStringMessage answer)
    {
        if (!answer.Success) Stage.ShowErrorNotification(answer.Message);
        else if (_dialog.IsAlive())
        {
            _dialog.FlyAway();
            _dialog = null; // a price that comes now is for nothing
        }
        else Stage.ShowSuccessNotification(Texts + "sent"); // the dialog was closed too early to fly
    }
}

/// <summary>Asks what a letter to this player costs.</summary>
public sealed class OfflineMessageCostRequest(string login) : BaseRequest(OFFLINE_MESSAGE_COST_REQUEST, new TextMessage(login));

public sealed class OfflineMessageRequest(string login, string letter) : BaseRequest(OFFLINE_MESSAGE_REQUEST, new TwoStringMessage(login, letter));
