using Ostrel.Client.Combat;
using Ostrel.Engine.Input;

namespace Ostrel.Client.Social;

/// <param name="Tabs">Those that the player has now, in their order.</param>
public sealed record ChatWindowParams(IReadOnlyList<EChatTab> Tabs, EChatTab SelectedTab);

/// <summary>
/// The chat: tabs, lines, who is there, and a line to write in. It lies over the world, which goes on around it, and over all other windows
/// while the player is at it. Its owner fills <see cref="Lines"/> and <see cref="Users"/> when a tab is chosen, and sends what is written.
/// </summary>
public sealed class ChatWindow : BaseModalDialogWithCloseButton<ChatWindowParams>, IResizeHandler, IKeyHandler
{
    public const string Draft = "chat";

    public ChatWindowFrame Frame { get; internal set; } = null!;
    public ChatTabRow Tabs { get; internal set; } = null!;
    public ChatPanelContent Lines { get; internal set; } = null!;
    public ChatUserListPanelContent Users { get; internal set; } = null!;
    public RecipientPanel Recipient { get; internal set; } = null!;

    /// <summary>Says who will read the message. It stands before the name of the addressee.</summary>
    public Label Readers { get; internal set; } = null!;

    public TextField ChatInputField { get; internal set; } = null!;
    public Button SendMessageButton { get; internal set; } = null!;
    public Button SendPrivateMessageButton { get; internal set; } = null!;
    public Button UsersButton { get; internal set; } = null!;

    private bool _isInFront, _isWriting;

    /// <summary>The part beside the list of players.</summary>
    internal SceneObject Talk { get; set; } = null!;

    /// <summary>Raised with the addressee's id or null, the text, and whether the message is private.</summary>
    public event Action<int?, string, bool>? OnSendChatMessage;

    /// <summary>Sets the addressee of the next message; null for none.</summary>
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

    /// <summary>Gives the line the cursor, and brings the chat out if a large window has hidden it.</summary>
    public void Write()
    {
        Canvas!.Object.Active = Frame.Object.Need<Group>().Usable = true; // also while it still grows, or the first letters would be lost
        ChatInputField.GoOn();
        ShowInUse();
    }

    public void SendChatMessage(bool isPrivate)
    {
        var text = ChatInputField.Text.Trim();
        ChatInputField.Select(); // also behind a click on a button beside the line
        if (text == "") return;
        var recipient = Recipient.ContextMenuData?.Id;
        if (recipient is null && isPrivate)
        {
            Stage.ShowInformationNotification("gui.chat.errors.recipient_needed");
            return;
        }
        ChatInputField.Text = "";
        if (!isPrivate && Tabs.SelectedTab != EChatTab.PRIVATE) Recipient.SetRecipient(null, null); // a talk between two goes on
        OnSendChatMessage?.Invoke(recipient, text, isPrivate);
        if (this.Resolve<IUserData>().InCombat) Keys?.Select(null); // they are the fight's again
    }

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
        Tabs.Clicked += () =>
        {
            if (ChatInputField.Text != "" || !this.Resolve<IUserData>().InCombat) ChatInputField.GoOn();
        };
        Recipient.Changed += SayWhoReads;
        ShowUsersPanel(this.Resolve<GameSettings>().ChatUsersPanelActive);
        Tabs.SetTabs(dialogParams.Tabs, dialogParams.SelectedTab);
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        Keys?.Listen(this, Frame.Object);
    }

    protected override void OnUpdate()
    {
        ShowInUse();
        if (_isWriting != ChatInputField.IsSelected) SayWhoReads();
    }

    /// <summary>Esc first takes the cursor out of the line, and then closes the chat, unless another window lies over it.</summary>
    bool IKeyHandler.OnKey(InputEvent e)
    {
        if (e is not KeyPressed { Repeated: false, Key: Key.Escape } || ChatInputField.IsSelected || !(IsInUse || this.Resolve<ModalDialogList>().Top is null)) return false;
        CloseByKey();
        return true;
    }

    /// <summary>True while the cursor is in the chat, or the last click was.</summary>
    private bool IsInUse => Stage.Optional<PointerSystem>() is { } pointer && (pointer.Keys.Selected ?? pointer.LastPressed)?.IsWithin(Object) == true;

    /// <summary>Over all other windows while it is in use, and else where it was: below them, or hidden with the scene by a large one.</summary>
    private void ShowInUse()
    {
        var (isInUse, order) = (IsInUse, Object.Need<Canvas>());
        if (isInUse == _isInFront) return;
        _isInFront = isInUse;
        order.Order = isInUse ? Stage.Canvases().GetOrderBelow(ECanvasType.TutorialHigh) : 0;
        if (isInUse) Keys?.Listen(this, Frame.Object);
        else BackgroundScreenshotMaker.AddCanvasOrCanvasGroupToDisable(Canvas!.Object);
    }

    protected override bool IsAutoCloseDialog() => true;

    /// <summary>False, because the chat stays open while the player does other things.</summary>
    protected override bool TakesKeys => false;
    protected override void AddCloseDelegateToList() { }

    /// <summary>Beside the line, where it can be read while one writes. The empty line names the key that leads into it.</summary>
    private void SayWhoReads()
    {
        var (recipient, fight) = (Recipient.ContextMenuData, this.Resolve<IUserData>().Combat());
        Readers.Text = this.Text($"gui.chat.readers.{(int)ChatRoutes.Of(Tabs.SelectedTab, isPrivate: false, recipient?.Id, fight is null ? null : fight.IsAlly).Tab}");
        _isWriting = ChatInputField.IsSelected;
        ChatInputField.Hint = !_isWriting && ReturnToChat.KeyName(this) is { } key ? this.Text("gui.chat.write", key) : "";
        SendPrivateMessageButton.Usable = recipient is not null;
        SendPrivateMessageButton.Object.Explain(recipient is null ? "gui.chat.errors.recipient_needed" : "gui.chat.send.private");
    }
}
