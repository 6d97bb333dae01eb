using Ostrel.Client.Combat;
using Ostrel.Client.World;

namespace Ostrel.Client.Social;

/// <summary>
/// Opens the chat, fills its tabs and sends what is written there. A chat that was open opens again in the next place, with the cursor and the
/// draft that were in its line.
/// </summary>
public sealed class ChatWindowController : Controller
{
    /// <summary>The key under which the draft's addressee is kept. It lies among the drafts, so both come back or neither.</summary>
    private const string DraftRecipient = "chat recipient";

    private ChatWindow? _window;
    private List<EChatTab> _tabs = [];
    private EChatTab _tab;

    [Dependency] public IUserData UserData { get; init; } = null!;
    [Dependency] public ITroop Troop { get; init; } = null!;
    [Dependency] public IChat Chat { get; init; } = null!;
    [Dependency] public PlayerLists Players { get; init; } = null!;
    [Dependency] public GameSettings Settings { get; init; } = null!;
    [Dependency] public ISceneLoader Loader { get; init; } = null!;
    [Dependency] public Drafts Drafts { get; init; } = null!;

    public bool IsWindowOpened => _window.IsAlive();

    /// <summary>Where the player writes; null while the chat is closed.</summary>
    public TextField? Line => _window.OrNull()?.ChatInputField;

    /// <summary>The tab that is open; 0 while the chat is closed. A tab that the player doesn't have can't be chosen.</summary>
    public EChatTab ActiveTab
    {
        get => _window.OrNull()?.Tabs.SelectedTab ?? 0;
        set => _window.OrNull()?.Tabs.SelectedTab = value;
    }

    private Keyboard? Keys => Stage.Optional<PointerSystem>()?.Keys;
    private UserContextMenuController People => Stage.ResolveController<UserContextMenuController>()!;
    private LeftBottomMenuController? Menu => Stage.ResolveController<LeftBottomMenuController>();

    protected override void OnStarted()
    {
        On<ChatResponseMessage>(CHAT_RESPONCE, OnChatResponse);
        On<LocationResponseMessage>(MAP_RESPONCE, _ => Chat.IsWriting = Line is { IsSelected: true });
        Action<int> refresh = _ => RefreshTabs();
        Troop.MembersChangedEvent += refresh;
        Loader.OnComplete += RestoreChat;
        AtEnd(() =>
        {
            Troop.MembersChangedEvent -= refresh;
            Loader.OnComplete -= RestoreChat;
        });
        if (Stage.Location()?.LeftBottomMenuScript is { } menu)
        {
            menu.ChatMenuButton.Object.Get<HotkeyHandler>()!.Instead = OpenByKey;
            Keys?.Listen(Stage.Create(nameof(ReturnToChat)).Add<ReturnToChat>());
        }
        if (UserData.UserInfo is not { } user) return;
        user.InClanChangedEvent += RefreshTabs;
        AtEnd(() => user.InClanChangedEvent -= RefreshTabs);
    }

    /// <param name="tab">Without one it is the tab of last time.</param>
    public void Open(EChatTab? tab = null)
    {
        if (!IsWindowOpened) BuildWindow(tab ?? (EChatTab)Settings.Prefs.GetLastOpenedChatTab());
        else if (tab is { } other) ActiveTab = other;
    }

    /// <summary>Opens the chat if it is closed, and gives its line the cursor.</summary>
    public void OpenToWrite(EChatTab? tab = null)
    {
        Open(tab);
        _window!.Write();
    }

    public void CloseWindow()
    {
        Chat.IsOpen = false;
        _window.OrNull()?.Close();
    }

    /// <summary>What the chat's button does.</summary>
    public void Toggle()
    {
        if (IsWindowOpened) CloseWindow();
        else OpenByKey();
    }

    /// <summary>Opens the chat for a message to one player. One that is closed opens on the private tab.</summary>
    public void WriteTo(UserContextMenuData data)
    {
        OpenToWrite(IsWindowOpened ? null : EChatTab.PRIVATE);
        SetMessageRecipient(data);
    }

    /// <summary>Addresses the next message to this player. It is still read by all readers of the open tab.</summary>
    public void SetMessageRecipient(UserContextMenuData data) => _window.OrNull()?.SetMessageRecipient(data, People.RecipientContextMenuResolver);

    /// <summary>A closed chat opens on the tab for which its button pulses.</summary>
    private void OpenByKey() => OpenToWrite(IsWindowOpened || Chat.Calling == 0 ? null : Chat.Calling);

    private void RestoreChat()
    {
        if (Chat.IsWriting) OpenToWrite();
        else if (Chat.IsOpen) Open();
        else if (Chat.Calling != 0) Menu?.CallToChat();
        Chat.IsWriting = false;
    }

    private void BuildWindow(EChatTab tab)
    {
        (_tabs, _tab, Chat.IsOpen, Chat.Calling) = (TabsNow(), 0, true, 0);
        _window = Stage.Dialogs().Get<ChatWindow>();
        _window.Tabs.OnTabSelected += OnChatTabSelected;
        _window.Lines.OnContentLinkClick += Follow;
        _window.OnSendChatMessage += OnSendChatMessage;
        _window.CloseButtonClicked += CloseWindow;
        _window.OnDialogDestroy += () => Menu?.OnChatWindowDestroyed();
        _window.ShowDialog(new(_tabs, tab), ECanvasType.ModalWindowHigh);
        _window.Recipient.Changed += () => Drafts[DraftRecipient] = _window.Recipient.ContextMenuData is { } to ? $"{to.Id} {to.Login}" : "";
        Address(Drafts[ChatWindow.Draft] != "" && Drafts[DraftRecipient].Split(' ', 2) is [var id, var login] ? new(int.Parse(id), login) : null);
        Players.GetUserList(EUserListType.PLAYER_LIST_FRIENDS); // menus tell friends from others
        Menu?.OnChatWindowOpened();
    }

    private void OnSendChatMessage(int? recipientId, string text, bool isPrivate)
    {
        var route = ChatRoutes.Of(ActiveTab, isPrivate, recipientId, UserData.Combat() is { } fight ? fight.IsAlly : null);
        ActiveTab = route.Tab;
        Send(route.IsForClans
            ? new ClanChatRequest(recipientId, route.Type == EChatMessageType.MSG_ALLIANCE, text)
            : new ChatRequest(recipientId, route.Type, text));
    }

    private List<EChatTab> TabsNow() => ChatTabs.Of(UserData.UserInfo is { InClan: true }, UserData.InCombat,
        hasTroop: Troop.Members is { Count: > 1 }, hasFightStory: Chat.GetChatContent(EChatTab.COMBAT).Content.Count > 0);

    /// <summary>Tabs come and go while the chat is open: with a clan, a party, the first blow of a fight.</summary>
    private void RefreshTabs()
    {
        if (!IsWindowOpened || TabsNow() is var now && now.SequenceEqual(_tabs)) return;
        _tabs = now;
        _window!.Tabs.SetTabs(now, ActiveTab);
    }

    private void Address(UserContextMenuData? other) => _window!.Recipient.SetRecipient(other, People.RecipientContextMenuResolver);

    private void OnChatTabSelected(EChatTab tab)
    {
        if (_tab == EChatTab.PRIVATE && tab != _tab) Address(null); // the next words are for those of the other tab
        _tab = tab;
        Settings.Prefs.SaveLastOpenedChatTab((int)tab);
        _window!.Lines.SetChatContent(Chat.GetChatContent(tab), tab switch
        {
            EChatTab.PRIVATE => "gui.chat.empty.private",
            EChatTab.GENERAL => "gui.chat.empty.general",
            _ => "gui.chat.empty",
        });
        var players = ChatTabs.PlayersOf(tab) is { } type ? Players.GetUserList(type)! : Players.PlayersOnLocation;
        _window.Users.Initialize(players, People.UserContextMenuResolver, ChatTabButton.KeyOfPlayers(tab));
    }

    private void Follow(BaseChatLink link)
    {
        if (link is PlayerChatLink player)
        {
            if (player.PlayerId != UserData.UserInfo?.UserId) SetMessageRecipient(new(player.PlayerId, player.Login)); // not the player himself
        }
        else if (link is TournamentChatLink) Stage.ResolveController<TournamentController>()?.MakeRegistration();
    }

    /// <summary>Marks the tab of a line for the player, or lets the button of the closed chat pulse. A notice tells what he would miss otherwise.</summary>
    private void OnChatResponse(ChatResponseMessage message)
    {
        RefreshTabs();
        var (self, tab) = (UserData.UserInfo?.UserId, ChatRoutes.GetMessageTab(message.Type));
        if (message.SenderId == self || Settings.IsIgnored(message.Sender) || ActiveTab == tab && _window!.Canvas is { Object.ActiveInTree: true }) return;
        if (ChatRoutes.IsForReader(message, self))
        {
            if (IsWindowOpened) _window!.Tabs.ShowNews(tab);
            else
            {
                Chat.Calling = tab;
                Menu?.CallToChat();
            }
        }
        if (ChatRoutes.IsNews(message)) Stage.ShowInformationNotification(message.Text);
        else if (tab == EChatTab.PRIVATE) Stage.ShowInformationNotification("gui.chat.whispers", message.Sender);
    }
}
