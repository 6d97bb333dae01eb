namespace Ostrel.Client.World;

/// <summary>
/// Leads from the menu's buttons to their features (see <see cref="EMenuButton"/>), and lets the chat's button call when somebody speaks
/// to the player while the chat is closed.
/// </summary>
public sealed class LeftBottomMenuController : Controller
{
    private LeftBottomMenuScript? _menu;
    private bool _chatIsOpen;

    [Dependency] public IUserData UserData { get; init; } = null!;
    [Dependency] public Doors Doors { get; init; } = null!;
    [Dependency] public GameSettings Settings { get; init; } = null!;

    /// <summary>The message for which the chat's button calls; null while it is quiet.</summary>
    public ChatResponseMessage? Called { get; private set; }

    protected override void OnStarted()
    {
        On<ChatResponseMessage>(CHAT_RESPONCE, ChatMessageReceived);
        _menu = Stage.Location()?.LeftBottomMenuScript;
        if (_menu is null) return;
        _menu.ChatButtonClickedEvent += () => Enter(EMenuButton.Chat);
        _menu.InventoryButtonClickedEvent += () => Enter(EMenuButton.Inventory);
        _menu.SetupButtonClickedEvent += () => Enter(EMenuButton.Setup);
        _menu.DailyQuestsButtonClickedEvent += () => Enter(EMenuButton.DailyQuests);
    }

    /// <summary>Whoever opens the chat's window says so.</summary>
    public void OnChatWindowOpened()
    {
        _chatIsOpen = true;
        _menu?.SetChatOpened(true);
        _menu?.SetAnimatorActive(false);
    }

    public void OnChatWindowDestroyed()
    {
        (_chatIsOpen, Called) = (false, null);
        if (_menu.IsAlive()) _menu.SetChatOpened(false);
    }

    /// <summary>Features are looked for at the click: other controllers of the scene may come later than this one.</summary>
    private void Enter(EMenuButton key) => Doors.Open(key)();

    /// <summary>A message waits to be read. What a friend has written isn't forgotten over the world's news.</summary>
    public void Call(ChatResponseMessage message)
    {
        if (_chatIsOpen || !_menu.IsAlive()) return;
        if (Called is null || IsFromFriends(message)) Called = message;
        _menu.SetAnimatorActive(true);
    }

    private void ChatMessageReceived(ChatResponseMessage message)
    {
        var self = UserData.UserInfo?.UserId;
        if (Settings.IsIgnored(message.Sender) || message.SenderId == self) return; // his own last words may come after he has closed the chat
        if (IsFromFriends(message) || message.ReceiverId is { } receiver && receiver == self) Call(message);
    }

    private static bool IsFromFriends(ChatResponseMessage message) => (EChatMessageType)message.Type is EChatMessageType.MSG_PRIVATE or EChatMessageType.MSG_TROOP;
}
