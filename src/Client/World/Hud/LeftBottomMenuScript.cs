namespace Ostrel.Client.World;

/// <summary>Buttons of the menu in the lower left corner, for <see cref="Doors"/>.</summary>
public enum EMenuButton { Chat = 1, Inventory, DailyQuests, Setup }

/// <summary>Chat, bag, settings and tasks of the day, in every place of the world.</summary>
public sealed class LeftBottomMenuScript : Component
{
    private const float Edge = 56, Margin = 9;

    public Button ChatMenuButton { get; private set; } = null!;
    public Button InventoryMenuButton { get; private set; } = null!;
    public Button SetupMenuButton { get; private set; } = null!;
    public Button DailyQuestsButton { get; private set; } = null!;
    private MessageRings _chatButtonAnimator = null!;

    public event Action? ChatButtonClickedEvent, InventoryButtonClickedEvent, SetupButtonClickedEvent, DailyQuestsButtonClickedEvent;

    public static LeftBottomMenuScript Build(SceneObject canvas)
    {
        var skin = canvas.Skin();
        var menu = canvas.Add("LeftBottomMenu").Add<LeftBottomMenuScript>();
        menu.Rect().LowerLeft(skin.Space, skin.Space, Edge * 4 + skin.Gap * 3, Edge);
        menu.ChatMenuButton = menu.Add("chat", 0, hint: 1).OnKey(EHotkeyActions.Chat);
        menu.InventoryMenuButton = menu.Add("bag", 1, hint: 2).OnKey(EHotkeyActions.Inventory);
        menu.SetupMenuButton = menu.Add("gear", 2);
        menu.SetupMenuButton.Object.Explain("initialize_game.setup_dialog.caption");
        menu.DailyQuestsButton = menu.Add("scroll", 3, hint: 3).OnKey(EHotkeyActions.DailyTasks);
        menu._chatButtonAnimator = MessageRings.Build(menu.ChatMenuButton.Object);
        return menu;
    }

    public void Show() => Object.Active = true;
    public void Hide() => Object.Active = false;

    /// <summary>The chat's button shows what it would do now.</summary>
    public void SetChatOpened(bool opened) => ChatMenuButton.Object.Child("Icon")!.Get<Picture>()!.Sprite = this.Skin().Icon(opened ? "end talk" : "chat");

    /// <summary>A message waits.</summary>
    public void SetAnimatorActive(bool active) => _chatButtonAnimator.Object.Active = active;

    /// <summary>For the first steps of a newcomer. The settings can always be reached.</summary>
    public void DisableChatAndInventory() => ChatMenuButton.Usable = InventoryMenuButton.Usable = DailyQuestsButton.Usable = false;

    protected override void OnStarted()
    {
        ChatMenuButton.Clicked += () => ChatButtonClickedEvent?.Invoke();
        InventoryMenuButton.Clicked += () => InventoryButtonClickedEvent?.Invoke();
        SetupMenuButton.Clicked += () => SetupButtonClickedEvent?.Invoke();
        DailyQuestsButton.Clicked += () => DailyQuestsButtonClickedEvent?.Invoke();
        foreach (var button in (Button[])[ChatMenuButton, InventoryMenuButton, DailyQuestsButton]) ShowKey(button);
    }

    private Button Add(string icon, int place, int hint = 0)
    {
        var button = Object.PictureButton(this.Skin().Icon(icon), Margin, icon);
        if (hint > 0) HintManager.InitHint(button.Object, EHintType.BUTTONS, hint).Platform = EPlatform.Standalone;
        button.Rect().LowerLeft((Edge + this.Skin().Gap) * place, 0, Edge, Edge);
        return button;
    }

    /// <summary>A letter in the corner that the picture leaves free, as on the buttons of a fight.</summary>
    private void ShowKey(Button button)
    {
        if (button.Object.Get<IHotkeyOwner>()?.KeyName is not { Length: > 0 } name) return;
        button.Object.Child("Icon")!.Rect().Fill(new Edges(Margin + 6, Margin + 6, Margin - 3, Margin - 3));
        var key = button.Object.Write(name, this.Skin().Small, name: "KeyName");
        key.Rect().UpperLeft(6, 3, 24, 18);
        key.Object.Add<HiddenWhileWriting>();
    }
}
