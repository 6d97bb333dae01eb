using Ostrel.Client.Combat;

namespace Ostrel.Client.Social;

/// <summary>Keeps every line that comes, whether the chat is open or not. Whoever is ignored is not heard.</summary>
public sealed class ChatController : IDependent
{
    private const double SecondsToRead = 30;

    /// <summary>When somebody has last answered the player before all others.</summary>
    private double _answeredAt = double.MinValue;

    [Dependency] public Stage Stage { get; init; } = null!;
    [Dependency] public INetworkConnection Connection { get; init; } = null!;
    [Dependency] public IUserData UserData { get; init; } = null!;
    [Dependency] public GameSettings Settings { get; init; } = null!;
    [Dependency] public IChat Chat { get; init; } = null!;

    public void OnInjected() => new MessageListeners(Connection).On<ChatResponseMessage>(CHAT_RESPONCE, ChatMessageReceived);

    /// <summary>
    /// What was said in a place or to a team stays there, and the next fight has a story of its own. An answer of the last moment goes along:
    /// the question whether to go in lay over it.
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
