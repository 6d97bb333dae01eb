/*
 * Listens for chat messages and, while the chat window is closed, shows those that pass the
 * filters in a single ChatCall, reused as long as it lives. OnMessage filters and hands on to
 * Show; the call's button comes back through AnswerEvent to Answer, which decides where the player
 * is led.
 */
using Ostrel.Client.World;

namespace Ostrel.Client.Social;

/// <summary>
/// Shows what the player has to hear although he doesn't look: what somebody writes to him alone or to his party, and what the
/// world has to tell.
/// </summary>
public sealed class ChatCallController : Controller
{
    private ChatCall? _call;

    [Dependency] public IUserData UserData { get; init; } = null!;
    [Dependency] public GameSettings Settings { get; init; } = null!;
    [Dependency] public OpenNow Now { get; init; } = null!;
    [Dependency] public ITroop Troop { get; init; } = null!;

    private ChatWindowController? Chat => Stage.ResolveController<ChatWindowController>();

    protected override void OnStarted()
    {
        On<ChatResponseMessage>(CHAT_RESPONCE, OnMessage);
    }

    /// <summary>The player reads it in the chat.</summary>
    public void Close() => _call.OrNull()?.Close();

    private void OnMessage(ChatResponseMessage message)
    {
        var isCompanion = Troop.Members?.Exists(member => member.Id == message.SenderId) == true;
        if (!ChatRoutes.Calls(message, UserData.UserInfo?.UserId, isCompanion) || Settings.IsIgnored(message.Sender) || Chat is not { } chat) return;
        if (!chat.IsWindowOpened)
        {
            Stage.ResolveController<LeftBottomMenuController>()?.Call(message);
            Show(message);
        }
        if (UserData.InCombat) return;
        // With the chat closed, the call just shown counts as seen unless something covers the
        // scene; with it open, only the message's own tab counts. Private and party messages get
        // no notification even when unseen.
        var isSeen = !Now.IsSceneCovered && (!chat.IsWindowOpened || chat.ActiveTab == ChatRoutes.GetMessageTab(message.Type));
        if (!isSeen && (EChatMessageType)message.Type is not (EChatMessageType.MSG_PRIVATE or EChatMessageType.MSG_TROOP))
            Stage.ShowInformationNotification(string.IsNullOrEmpty(message.Sender) ? message.Text : $"{message.Sender}: {message.Text}");
    }

    private void Show(ChatResponseMessage message)
    {
        // Answer is subscribed only to a new call; doing so for each message would run it several
        // times per click.
        if (_call.IsAlive()) _call.ShowMessage(message);
        else
        {
            _call = Stage.Dialogs().Unasked.Show<ChatCall, ChatResponseMessage>(message, ECanvasType.ModalWindowHigh);
            _call.AnswerEvent += Answer;
        }
        // ChatController already plays this sound for private messages, so playing it here too
        // would double it.
        if (message.Type != (int)EChatMessageType.MSG_PRIVATE) Stage.Find<AudioManager>()?.PlayUISound("PrivateMessageSound");
    }

    private void Answer(ChatResponseMessage message)
    {
        // The order matters: a message with links leads to registration even if it has a sender.
        // The call has closed itself by now, but _call still refers to it, so its Messages can be
        // read.
        if (message.Type == (int)EChatMessageType.MSG_PRIVATE) Chat?.WriteTo(new(message.SenderId, message.Sender ?? ""));
        else if (message.Urls.Count > 0) Stage.ResolveController<TournamentController>()?.MakeRegistration();
        else if (string.IsNullOrEmpty(message.Sender)) Chat?.OpenWithNews(ChatRoutes.GetMessageTab(message.Type), _call!.Messages);
        else Chat?.OpenToWrite(ChatRoutes.GetMessageTab(message.Type));
    }
}
