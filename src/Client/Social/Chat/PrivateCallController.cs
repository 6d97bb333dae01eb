namespace Ostrel.Client.Social;

/// <summary>Shows what somebody writes to the player alone while the chat is closed. In a fight only the chat's button calls.</summary>
public sealed class PrivateCallController : Controller
{
    private PrivateMessageCall? _call;

    [Dependency] public IUserData UserData { get; init; } = null!;
    [Dependency] public GameSettings Settings { get; init; } = null!;

    private ChatWindowController? Chat => Stage.ResolveController<ChatWindowController>();

    protected override void OnStarted()
    {
        On<ChatResponseMessage>(CHAT_RESPONCE, OnMessage);
    }

    /// <summary>The player reads it in the chat.</summary>
    public void Close() => _call.OrNull()?.Close();

    private void OnMessage(ChatResponseMessage message)
    {
        var isForPlayer = message.Type == (int)EChatMessageType.MSG_PRIVATE && message.ReceiverId == UserData.UserInfo?.UserId && message.SenderId != message.ReceiverId;
        if (!isForPlayer || UserData.InCombat || Settings.IsIgnored(message.Sender) || Chat is not { IsWindowOpened: false }) return;
        if (_call.IsAlive()) _call.ShowMessage(message);
        else
        {
            _call = Stage.Dialogs().Show<PrivateMessageCall, ChatResponseMessage>(message, ECanvasType.ModalWindowHigh);
            _call.AnswerEvent += sender => Chat?.SetMessageRecipient(sender);
        }
    }
}
