using Ostrel.Client.Combat;
using Ostrel.Client.World;

namespace Ostrel.Client.Social;

/// <summary>
/// Opens the chat and fills its tabs; what the player writes there is the business of <see cref="ChatWriter"/>. A chat that was open opens
/// again in the next place, and goes on with the words that were being written.
/// </summary>
public sealed partial class ChatWindowController : Controller
{
    private const double SecondsOfTalk = 120;

    private ChatWriter _writer = null!;
    private ChatWindow? _window;
    private List<EChatTab> _tabs = [];
    private EChatTab _tab;

    [Dependency] public IUserData UserData { get; init; } = null!;
    [Dependency] public ITroop Troop { get; init; } = null!;
    [Dependency] public IChat Chat { get; init; } = null!;
    [Dependency] public PlayerLists Players { get; init; } = null!;
    [Dependency] public GameSettings Settings { get; init; } = null!;
    [Dependency] public ISceneLoader Loader { get; init; } = null!;
    [Dependency] public Preloader Preloader { get; init; } = null!;
    [Dependency] public Drafts Drafts { get; init; } = null!;
    [Dependency] public UnheardLines Unheard { get; init; } = null!;

    public bool IsWindowOpened => _window.IsAlive();

    /// <summary>Where the player writes; null while the chat is closed.</summary>
    public TextField? Line => _window.OrNull()?.ChatInputField;

    /// <summary>The tab that is open; 0 while the chat is closed. A tab that the player doesn't have can't be chosen.</summary>
    public EChatTab ActiveTab
    {
        get => _window.OrNull()?.Tabs.SelectedTab ?? 0;
        set
        {
            if (!_window.IsAlive()) return;
            _window.Tabs.SelectedTab = value;
            Choose();
        }
    }

    private UserContextMenuController People => Stage.ResolveController<UserContextMenuController>()!;

    protected override void OnStarted()
    {
        _writer = new(this, UserData, Chat, Unheard, Send);
        On<ChatResponseMessage>(CHAT_RESPONCE, ShowNews);
        On<ShowMessageBoxMessage>(SHOW_MESSAGE_BOX_RESPONSE, _ => Run(_writer.GiveBack()));
        Action<int> refresh = _ => RefreshTabs();
        Troop.MembersChangedEvent += refresh;
        AtEnd(() => Troop.MembersChangedEvent -= refresh);
        HearKeys();
        if (UserData.UserInfo is not { } user) return;
        user.InClanChangedEvent += RefreshTabs;
        AtEnd(() => user.InClanChangedEvent -= RefreshTabs);
    }

    /// <param name="tab">Without one it is the tab of last time.</param>
    public void Open(EChatTab? tab = null)
    {
        if (!IsWindowOpened) BuildWindow(tab);
        if (tab is { } other) ActiveTab = other;
    }

    /// <summary>
    /// Nobody has said them, so what the player writes about them is for those with whom he talks or travels, and not for everybody around. He reads
    /// them there, too.
    /// </summary>
    /// <param name="tab">Where they stand.</param>
    /// <param name="news">There may be others in that tab.</param>
    public void OpenWithNews(EChatTab tab, IReadOnlyCollection<ChatResponseMessage> news)
    {
        Open(tab == EChatTab.GENERAL ? null : tab);
        if (ActiveTab == EChatTab.GENERAL && Line!.Text == "" && _tabs.Contains(EChatTab.TROOP)) ActiveTab = EChatTab.TROOP;
        if (ActiveTab != tab)
            foreach (var line in Chat.GetChatContent(tab).Content.Where(line => news.Contains(line.Message)).ToArray()) Chat.GetChatContent(ActiveTab).Add(line);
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

    /// <summary>
    /// Gives the line the cursor. A chat that was closed opens where somebody has called, unless the player has begun to write to others. Who
    /// answers one alone has to say so: he may not have looked who has called.
    /// </summary>
    private void OpenByKey()
    {
        var wasOpen = IsWindowOpened;
        var call = Stage.ResolveController<LeftBottomMenuController>()?.Called;
        OpenToWrite();
        if (!wasOpen && call is not null) Answer(call);
    }

    /// <summary>He last spoke to one alone, and that is a while ago: what he says next is for those to whom he spoke before.</summary>
    private bool IsTalkOver => TabOfLastTime(TabsNow()) == EChatTab.PRIVATE && Drafts[ChatWindow.Draft] == "" && Stage.Time.RealNow - Chat.ClosedAt > SecondsOfTalk;

    /// <summary>Nobody is addressed any more. Gives the tab of those to whom he spoke before.</summary>
    private EChatTab LeaveTalk()
    {
        (Chat.Recipient, Chat.Companion) = (null, null);
        return Chat.Chosen([.. TabsNow().Where(static tab => tab != EChatTab.PRIVATE)]) ?? EChatTab.GENERAL;
    }

    private EChatTab TabOfLastTime(IReadOnlyList<EChatTab> tabs) => Chat.Chosen(tabs) ?? (EChatTab)Settings.Prefs.GetLastOpenedChatTab();

    /// <summary>In a fight or a party the player speaks to those beside him, whoever has written to him alone meanwhile.</summary>
    private void Answer(ChatResponseMessage call)
    {
        var (tab, isWriting) = (ChatRoutes.GetMessageTab(call.Type), _window!.ChatInputField.Text != "");
        var hasFriends = UserData.InCombat || Troop.Members is { Count: > 1 };
        if (tab == EChatTab.TROOP && !isWriting) ActiveTab = tab;
        else if (tab == EChatTab.PRIVATE && !isWriting && !hasFriends) _window.Tabs.SelectedTab = tab; // to read: he hasn't chosen it
        else if (!Chat.Unseen.ContainsKey(tab)) _window.Tabs.ShowNews(tab, isForReader: true);
    }

    /// <summary>Opens the chat for a message that only one player reads.</summary>
    /// <param name="words">Said at once.</param>
    public void WriteTo(UserContextMenuData data, string words = "")
    {
        OpenToWrite(EChatTab.PRIVATE);
        SetMessageRecipient(data);
        if (words == "") return;
        Line!.Text = words;
        _window!.SendChatMessage(isPrivate: false);
    }

    /// <summary>See <see cref="ChatWindow.GiveBack"/>.</summary>
    public void GiveBack(string text) => _window.OrNull()?.GiveBack(text);

    /// <summary>The next message is for him. Whoever reads the open tab reads it, too.</summary>
    public void SetMessageRecipient(UserContextMenuData data)
    {
        _window.OrNull()?.SetMessageRecipient(data, People.RecipientContextMenuResolver);
        if (ActiveTab == EChatTab.PRIVATE) Choose();
    }

    /// <summary>He may have closed the chat, or left the place, at that very moment.</summary>
    private void CallForUnseen()
    {
        var tabs = TabsNow();
        foreach (var (tab, message) in Chat.Unseen)
            if (tabs.Contains(tab)) Stage.ResolveController<LeftBottomMenuController>()?.Call(message);
    }

    /// <summary>On tabs that are new.</summary>
    private void MarkUnseen()
    {
        foreach (var tab in Chat.Unseen.Keys) _window!.Tabs.ShowNews(tab, isForReader: true);
    }

    private void BuildWindow(EChatTab? tab)
    {
        _tabs = TabsNow();
        Stage.ResolveController<ChatCallController>()?.Close();
        _window = Stage.Dialogs().Get<ChatWindow>();
        _window.Tabs.OnTabSelected += ShowTab;
        _window.Lines.OnContentLinkClick += Follow;
        _window.OnSendChatMessage += _writer.Say;
        _window.CloseButtonClicked += CloseWindow;
        _window.Frame.Moved += () => MakeRoom(_window.Frame.Beside);
        _window.OnDialogDestroy += () =>
        {
            Chat.ClosedAt = Stage.Time.RealNow;
            Stage.ResolveController<LeftBottomMenuController>()?.OnChatWindowDestroyed();
            CallForUnseen();
            Run(GiveRoomBack());
        };
        (Chat.IsOpen, _tab) = (true, 0);
        _window.ShowDialog(new(_tabs, tab ?? TabOfLastTime(_tabs)), ECanvasType.ModalWindowHigh);
        Run(_writer.GiveBack()); // the connection may have been lost
        MarkUnseen();
        if (Chat.Recipient is { } other) Address(other);
        Chat.Readers ??= _writer.ReadersOf(ActiveTab);
        _window.Tabs.Clicked += Choose;
        _window.Recipient.Changed += RememberRecipient;
        Players.GetUserList(EUserListType.PLAYER_LIST_FRIENDS); // menus tell friends from others
        Stage.ResolveController<LeftBottomMenuController>()?.OnChatWindowOpened();
    }

    /// <summary>In a fight it hides nobody: the field moves aside.</summary>
    private void MakeRoom((float From, float To) beside)
    {
        if (UserData.Combat() is not { } fight || Stage.Location<CombatLocationView>()?.Field is not { } field) return;
        field.Beside = beside;
        field.Follow([.. fight.Characters.Where(static fighter => !fighter.Dead)]);
    }

    /// <summary>The field comes back when the phase is over: whoever closes the chat may be about to click on something there, which has to stay where it is.</summary>
    private IEnumerator<Wait> GiveRoomBack()
    {
        do yield return Wait.Frame; while (UserData.Combat() is { IsPhaseOver: false });
        if (!IsWindowOpened) MakeRoom(beside: (0, 1));
    }

    private List<EChatTab> TabsNow() => ChatTabs.Of(UserData.UserInfo is { InClan: true }, UserData.InCombat,
        hasTroop: Troop.Members is { Count: > 1 }, hasFightStory: Chat.GetChatContent(EChatTab.COMBAT).Content.Count > 0);

    /// <summary>Tabs come and go while the chat is open: with a clan, a party, the first blow of a fight.</summary>
    private void RefreshTabs()
    {
        if (!IsWindowOpened || TabsNow() is var now && now.SequenceEqual(_tabs)) return;
        _tabs = now;
        _window!.Tabs.SetTabs(now, now.Contains(ActiveTab) ? ActiveTab : Chat.Chosen(now) ?? EChatTab.GENERAL);
        MarkUnseen();
    }

    /// <summary>The player has decided who reads him: those of the open tab.</summary>
    private void Choose()
    {
        Chat.Choose(ActiveTab, _writer.ReadersOf(ActiveTab));
        Settings.Prefs.SaveLastOpenedChatTab((int)ActiveTab);
    }

    private void Address(UserContextMenuData? other) => _window!.Recipient.SetRecipient(other, People.RecipientContextMenuResolver);

    private void RememberRecipient()
    {
        Chat.Recipient = _window!.Recipient.ContextMenuData;
        if (_tab == EChatTab.PRIVATE) Chat.Companion = Chat.Recipient ?? Chat.Companion;
    }

    private void ShowTab(EChatTab tab)
    {
        // A talk between two goes on where it was, and its name doesn't come along to where others read.
        if (tab == EChatTab.PRIVATE)
        {
            if (_window!.Recipient.ContextMenuData is null) Address(Chat.Companion);
            Chat.Companion = _window.Recipient.ContextMenuData ?? Chat.Companion;
        }
        else if (_tab == EChatTab.PRIVATE) Address(null);
        _tab = tab;
        Chat.Unseen.Remove(tab);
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
            if (player.PlayerId != UserData.UserInfo?.UserId) SetMessageRecipient(new(player.PlayerId, player.Login)); // nobody writes to himself
        }
        else if (link is TournamentChatLink) Stage.ResolveController<TournamentController>()?.MakeRegistration();
    }

    /// <summary>Until the player looks there. If that is another than the one with whom he has talked alone, he has to say which of them he means.</summary>
    private void Keep(ChatResponseMessage message, EChatTab tab)
    {
        Chat.Unseen[tab] = message;
        if (tab != EChatTab.PRIVATE || message.SenderId == Chat.Companion?.Id) return;
        Chat.Companion = null;
        if (!Chat.IsOpen) Chat.Recipient = null;
    }

    private void ShowNews(ChatResponseMessage message)
    {
        if (message.SenderId == UserData.UserInfo?.UserId) _writer.Hear(message.Text ?? "");
        if (Settings.IsIgnored(message.Sender)) return;
        var (tab, waits) = (ChatRoutes.GetMessageTab(message.Type), ChatRoutes.Waits(message, UserData.UserInfo?.UserId));
        if (waits && tab != ActiveTab) Keep(message, tab);
        if (!IsWindowOpened) return;
        RefreshTabs();
        _window!.Tabs.ShowNews(tab, isForReader:
            waits || message.ReceiverId == UserData.UserInfo?.UserId || ChatRoutes.Calls(message, UserData.UserInfo?.UserId, isCompanion: false));
    }
}
