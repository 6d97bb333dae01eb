using Ostrel.Engine.Input;

namespace Ostrel.Client.Social;

/// <param name="Tabs">Those that the player has now, in their order.</param>
public sealed record ChatWindowParams(IReadOnlyList<EChatTab> Tabs, EChatTab SelectedTab);

/// <summary>
/// The chat: tabs, lines, who is there, and a line to write in. It lies over the world, which goes on around it. Its owner fills
/// <see cref="Lines"/> and <see cref="Users"/> when a tab is chosen, and sends what is written.
/// </summary>
public sealed class ChatWindow : BaseModalDialogWithCloseButton<ChatWindowParams>, IResizeHandler
{
    public const string Draft = "chat";

    public ChatWindowFrame Frame { get; internal set; } = null!;
    public ChatTabRow Tabs { get; internal set; } = null!;
    public ChatPanelContent Lines { get; internal set; } = null!;
    public ChatUserListPanelContent Users { get; internal set; } = null!;
    public RecipientPanel Recipient { get; internal set; } = null!;
    public TextField ChatInputField { get; internal set; } = null!;
    public Button SendMessageButton { get; internal set; } = null!;
    public Button SendPrivateMessageButton { get; internal set; } = null!;
    public Button UsersButton { get; internal set; } = null!;

    /// <summary>The part beside the list of players.</summary>
    internal SceneObject Talk { get; set; } = null!;

    /// <summary>He is about to say something, and there is still time to choose a tab.</summary>
    public event Action? Speaking;

    /// <summary>Told the addressee if there is one, the text, and whether nobody else may read it.</summary>
    public event Action<int?, string, bool>? OnSendChatMessage;

    /// <summary>The next message is for him alone, or for everybody again.</summary>
    public void SetMessageRecipient(UserContextMenuData? data, UserContextMenuResolver? menu)
    {
        Recipient.SetRecipient(data, menu);
        if (data is not null) ChatInputField.Select();
    }

    public void ShowUsersPanel(bool active)
    {
        Users.Object.Active = active;
        Talk.Rect().Fill(new Edges(0, 0, active ? ChatUserListPanelContent.Width + this.Skin().Gap : 0, 0));
        UsersButton.Object.Explain(active ? "gui.chat.users.hide" : "gui.chat.users.show");
    }

    public void SendChatMessage(bool isPrivate)
    {
        var text = ChatInputField.Text.Trim();
        ChatInputField.Select(); // whoever clicks a key beside the line goes on writing
        if (text == "") return;
        Speaking?.Invoke();
        var recipient = Recipient.ContextMenuData?.Id;
        if (recipient is null && (isPrivate || Tabs.SelectedTab == EChatTab.PRIVATE))
        {
            GiveBack(text);
            Stage.ShowInformationNotification("gui.chat.errors.recipient_needed");
            return;
        }
        ChatInputField.Text = "";
        // A talk between two goes on: without a name the next words would be for everybody.
        if (!isPrivate && Tabs.SelectedTab != EChatTab.PRIVATE) Recipient.SetRecipient(null, null);
        OnSendChatMessage?.Invoke(recipient, text, isPrivate);
    }

    /// <summary>Words that weren't said stand in the line again. What he writes next is a sentence of its own.</summary>
    public void GiveBack(string text) => ChatInputField.GoOnWith($"{text} ");

    void IResizeHandler.OnResized() => Frame.KeepOnScreen();

    protected override void InitializeDialog(ChatWindowParams dialogParams)
    {
        SendMessageButton.Clicked += () => SendChatMessage(isPrivate: false);
        SendPrivateMessageButton.Clicked += () => SendChatMessage(isPrivate: true);
        ChatInputField.Submitted += _ => SendChatMessage(isPrivate: false);
        UsersButton.Clicked += () =>
        {
            var settings = this.Resolve<GameSettings>();
            ShowUsersPanel(settings.ChatUsersPanelActive = !settings.ChatUsersPanelActive);
        };
        ChatInputField.Limit = TextLimits.Line;
        this.Resolve<Drafts>().Keep(Draft, ChatInputField);
        Tabs.OnTabSelected += _ => SayWhoReads();
        Tabs.Clicked += ChatInputField.GoOn; // or what he writes there would be hot keys
        Recipient.Changed += SayWhoReads;
        ShowUsersPanel(this.Resolve<GameSettings>().ChatUsersPanelActive);
        Tabs.SetTabs(dialogParams.Tabs, dialogParams.SelectedTab);
    }

    protected override void OnEnabled() => this.Resolve<OpenNow>().IsChatOpen = true;
    protected override void OnDisabled() => this.Resolve<OpenNow>().IsChatOpen = false;

    protected override void OnStarted()
    {
        base.OnStarted();
        GetDialogWindow()!.Need<Group>().Usable = true; // while it still grows he may be writing, and his first letters would be hot keys
    }

    protected override bool IsAutoCloseDialog() => true;

    /// <summary>It stays open while the player does other things.</summary>
    protected override bool TakesKeys => false;
    protected override void AddCloseDelegateToList() { }

    private void SayWhoReads()
    {
        var recipient = Recipient.ContextMenuData;
        // The story of a fight can be read after it, but then there is no side to speak to.
        var tab = Tabs.SelectedTab == EChatTab.COMBAT && !this.Resolve<IUserData>().InCombat ? EChatTab.GENERAL : Tabs.SelectedTab;
        ChatInputField.Hint = recipient is null ? this.Text($"gui.chat.write.{(int)tab}")
            : this.Text(Tabs.SelectedTab == EChatTab.PRIVATE ? "gui.chat.write.to" : "gui.chat.write.aloud", recipient.Login);
        SendPrivateMessageButton.Usable = recipient is not null;
        SendPrivateMessageButton.Object.Explain(recipient is null ? "gui.chat.errors.recipient_needed" : "gui.chat.send.private");
    }
}
