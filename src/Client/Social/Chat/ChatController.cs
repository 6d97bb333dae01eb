using Ostrel.Client.Combat;

namespace Ostrel.Client.Social;

/// <summary>Keeps every line that comes, whether the chat is open or not. Lines of ignored players are dropped.</summary>
public sealed class ChatController : IDependent
{
    private const double SecondsToRead = 30;

    /// <summary>When a line for all to read was last addressed to the player.</summary>
    private double _answeredAt = double.MinValue;

    [Dependency] public Stage Stage { get; init; } = null!;
    [Dependency] public INetworkConnection Connection { get; init; } = null!;
    [Dependency] public IUserData UserData { get; init; } = null!;
    [Dependency] public GameSettings Settings { get; init; } = null!;
    [Dependency] public IChat Chat { get; init; } = null!;

    public void OnInjected() => new MessageListeners(Connection).On<ChatResponseMessage>(CHAT_RESPONCE, ChatMessageReceived);

    /// <summary>
    /// Empties the general tab and the team's for a new place, and the fight's before a new fight. An answer that came in the last seconds stays:
    /// the question whether to leave may have covered it.
    /// </summary>
    public void ForgetPlace()
    {
        var general = Chat.GetChatContent(EChatTab.GENERAL);
        general.Clear(but: Stage.Time.RealNow - _answeredAt < SecondsToRead ? general.Content.LastOrDefault(static line => line.IsForReader) : null);
        Chat.GetChatContent(EChatTab.TEAM).Clear();
        if (UserData.InCombat) Chat.GetChatContent(EChatTab.COMBAT).Clear();
    }

    private void ChatMessageReceived(ChatResponseMessage message)
    {
        if (Settings.IsIgnored(message.Sender)) return;
        if (message.ReceiverId == UserData.UserInfo?.UserId && ChatRoutes.GetMessageTab(message.Type) == EChatTab.GENERAL) _answeredAt = Stage.Time.RealNow;
        if (UserData is { LoggedIn: true, UserInfo: { } user })
        {
            var tab = Chat.GetChatContent(ChatRoutes.GetMessageTab(message.Type));
            tab.AddMessage(message, new(user.UserId, user.Login, UserData.Combat() is { MyCharacter: not null } fight ? fight.IsAlly : null));
            if (tab.Content[^1].Text is null) Stage.Log.Error($"Unknown chat content {message.Type}");
        }
        if (message.Type == (int)EChatMessageType.MSG_PRIVATE) Stage.Find<AudioManager>()?.PlayUISound("PrivateMessageSound");
    }
}
