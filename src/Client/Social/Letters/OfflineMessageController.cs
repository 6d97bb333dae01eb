using Ostrel.Client.Interface;

namespace Ostrel.Client.Social;

/// <summary>Sends a letter when the player has agreed to its price. What the post refuses can be changed and sent again.</summary>
public sealed class OfflineMessageController : IController, IDependent
{
    private const string Texts = "dialogs.offlinemessage.";

    private MessageListeners _listeners = null!;
    private OfflineMessageDialog? _dialog;

    [Dependency] public Stage Stage { get; init; } = null!;
    [Dependency] public INetworkConnection Connection { get; init; } = null!;

    public void OnInjected()
    {
        _listeners = new(Connection);
        _listeners.On<SingleIntMessage>(OFFLINE_MESSAGE_COST_RESPONSE, OnMessageCostResponse);
        _listeners.On<BooleanStringMessage>(OFFLINE_MESSAGE_RESPONSE, OnSendMessageResponse);
    }

    public void OnDestroy() => _listeners.Dispose();

    public void SendMessage()
    {
        _dialog = Stage.Dialogs().ShowOfflineMessageDialog();
        _dialog.SendMessageEvent += () => Connection.SendRequest(new OfflineMessageCostRequest(_dialog.Login));
        _dialog.InfoEvent += login => Stage.ResolveController<UserInfoWindowController>()?.ShowUserInfoDialog(0, login);
    }

    /// <summary>The price comes in hundredths of gold.</summary>
    private void OnMessageCostResponse(SingleIntMessage price)
    {
        if (!_dialog.IsAlive()) return;
        if (price.Value == 0) Send();
        else Stage.Dialogs().ShowPriceConfirmMessageBox(Texts + "caption", null, answer =>
        {
            if (answer == EMessageBoxResult.MB_OK) Send();
        }, new Cash(Gold: price.Value / 100f), Texts + "confirm");
    }

    private void Send()
    {
        if (_dialog.IsAlive()) Connection.SendRequest(new OfflineMessageRequest(_dialog.Login, _dialog.Message));
    }

    private void OnSendMessageResponse(BooleanStringMessage answer)
    {
        if (!answer.Success) Stage.ShowErrorNotification(answer.Message);
        else _dialog.OrNull()?.FlyAway();
    }
}

/// <summary>Asks what a letter to somebody costs.</summary>
public sealed class OfflineMessageCostRequest(string login) : BaseRequest(OFFLINE_MESSAGE_COST_REQUEST)
{
    public override object GenerateMessage() => new TextMessage(login);
}

public sealed class OfflineMessageRequest(string login, string letter) : BaseRequest(OFFLINE_MESSAGE_REQUEST)
{
    public override object GenerateMessage() => new TwoStringMessage(login, letter);
}
